/*
 * Shows what the search page offers while the input is empty: the history as chips that can be
 * folded, then the discoveries and up to two cards of ranked estates. The data comes from the
 * page's model, and a tap on a chip or a ranked row hands the whole entry to the model's `choose`,
 * which decides where it leads. Only the two folding switches are kept here. The history shows at
 * once, while the lower part waits until the suggestions have loaded.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { SearchSuggestion } from '#/core/records/estate';
import { rowsOf } from '#/core/rows';
import { Constants } from '#/core/settings/Constants';
import { IMAGE_ICON_URL, IMAGE_OTHER_URL } from '#/core/settings/config';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { Chips, SearchChip } from './rows';
import type { SearchPageModel } from './SearchPage.model';

/**
 * Exactly two rows of chips: 5 of padding, 30 for a chip, a gap of 10, another 30 and 5 again make
 * 80. A change to the chip height, the gap or the padding has to change this too, or a row is cut
 * through.
 */
const FOLDED = 80;
/**
 * Still a limit: by the same sum n rows take 40n, so 24 of them need 960 and fit.
 */
const UNFOLDED = 999;
/**
 * Parts of the picture names for the first three places, in order. From the fourth on a row shows
 * its number instead.
 */
const MEDALS = ['one', 'two', 'three'];

/** What the page offers before anything is typed. It stays mounted, so that what was folded or hidden stays so. */
export const Suggestions = observer(function Suggestions({ page }: { page: SearchPageModel }) {
  // Both states are declared before the return for a typed text, since React needs the same hooks
  // in the same order on each render.
  const [isUnfolded, setIsUnfolded] = useState(false);
  const [isShowFind, setIsShowFind] = useState(true);
  const { historyList, choose } = page;
  // Asks the loader itself and not `page.suggested`, which is an empty object both before the load
  // and under a search without suggestions. The shortcuts therefore appear under shops and offices
  // too, once the load is done.
  const isLoaded = page.suggestions.value !== undefined;
  // Returning null hides the content but keeps the component mounted, so both switches stand as
  // they were when the text is cleared.
  if (page.searchText) return null;

  return (
    <View>
      <View style={styles.titleRow}>
        <Text style={styles.title}>搜索历史</Text>
        {historyList.length > 0 && (
          <Tap label="清空搜索历史" hitSlop={13} onPress={page.clearHistory}>
            <Picture source={`${Constants.IMAGE_URL_APP}app_icon_delete_gray.png`} style={styles.icon} />
          </Tap>
        )}
      </View>
      {historyList.length === 0 ? (
        <Text style={styles.hint}>试试搜索小区，楼盘等名称去寻找心仪房源吧</Text>
      ) : (
        <View testID="history" style={styles.history}>
          <Chips style={[styles.historyChips, { maxHeight: isUnfolded ? UNFOLDED : FOLDED }]}>
            {historyList.map((entry) => (
              <SearchChip key={entry.name} text={entry.name} onPress={() => choose(entry)} />
            ))}
          </Chips>
          <SearchChip
            text={isUnfolded ? '收起' : '展开'}
            color={CColor.CommonPurple}
            onPress={() => setIsUnfolded(!isUnfolded)}
            style={styles.fold}
          />
        </View>
      )}

      {isLoaded && (
        <Tap aria-expanded={isShowFind} onPress={() => setIsShowFind(!isShowFind)} style={styles.titleRow}>
          <Text style={styles.title}>搜索发现</Text>
          <Picture source={`${IMAGE_ICON_URL}/app_icon_${isShowFind ? 'show' : 'hide'}.png`} style={styles.icon} />
        </Tap>
      )}
      {isLoaded && isShowFind && (
        <>
          <Chips style={styles.margins}>
            {page.discoveries.map((entry, place) => (
              <SearchChip key={place} text={entry.name} onPress={() => choose(entry)} {...(place === 0 && hotLook)} />
            ))}
          </Chips>
          <ScrollView
            horizontal
            keyboardShouldPersistTaps="handled"
            showsHorizontalScrollIndicator={false}
            contentContainerStyle={styles.cards}
          >
            <HotList title="热门房源" entries={rowsOf(page.suggested.hotEstate)} onChoose={choose} />
            <HotList title="热搜" entries={rowsOf(page.suggested.mostSearchedEstate)} onChoose={choose} />
          </ScrollView>
        </>
      )}
    </View>
  );
});

interface HotListProps {
  title: string;
  entries: SearchSuggestion[];
  /**
   * Gets the whole entry, because `choose` looks at its guid, page and params besides the name.
   */
  onChoose: (entry: SearchSuggestion) => void;
}

/**
 * The order of `entries` is the ranking: the index picks the medal, and index 3 reads as 4.
 */
function HotList({ title, entries, onChoose }: HotListProps) {
  // No card at all without entries, as under a search whose suggestions are withheld, so no empty
  // frame with a title is left.
  if (entries.length === 0) return null;
  return (
    <View style={styles.card}>
      <Picture source={`${IMAGE_OTHER_URL}/app_other_search_hot_bg.png`} fit="fill" style={styles.cardGround} />
      <Text style={[styles.title, styles.cardTitle]}>{title}</Text>
      {entries.map((entry, place) => (
        <Tap key={place} onPress={() => onChoose(entry)} style={styles.hotRow}>
          {place < MEDALS.length ? (
            <Picture source={`${IMAGE_ICON_URL}/app_icon_${MEDALS[place]}.png`} style={styles.medal} />
          ) : (
            <Text style={styles.place}>{place + 1}</Text>
          )}
          <Text numberOfLines={1} style={styles.hotName}>
            {entry.name}
          </Text>
        </Tap>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  titleRow: { ...CFlex.row, ...CFlex.sb, height: 46, marginTop: 6, paddingHorizontal: 15 },
  title: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonBlack },
  icon: { width: 18, height: 18 },
  hint: { marginHorizontal: 15, marginBottom: 6, fontSize: 13, color: CColor.CommonDarkGray },
  margins: { marginHorizontal: 15 },
  history: { ...CFlex.row, ...CFlex.se, marginHorizontal: 15, gap: 10 },
  historyChips: { flex: 1, overflow: 'hidden', paddingVertical: 5 },
  fold: { marginBottom: 5, backgroundColor: CColor.PalePurple },
  hotChip: { backgroundColor: '#fdedee' },
  flame: { width: 14, height: 14 },
  cards: { alignItems: 'flex-start', paddingHorizontal: 15, paddingTop: 20, gap: 10 },
  card: {
    width: 200,
    paddingBottom: 6,
    overflow: 'hidden',
    borderRadius: 10,
    borderWidth: 1,
    borderColor: CColor.CommonBackground,
  },
  cardGround: { position: 'absolute', width: '100%', height: '50%' },
  cardTitle: { margin: 14, marginBottom: 4, color: '#e87154' },
  hotRow: { ...CFlex.row, ...CFlex.sc, height: 44, paddingHorizontal: 14, gap: 8 },
  medal: { width: 20, height: 20 },
  place: { width: 20, textAlign: 'center', fontSize: 14, fontWeight: 'bold', color: CColor.CommonDarkGray },
  hotName: { flex: 1, fontSize: 14, color: CColor.CommonBlack },
});

/**
 * Spread over the first discovery alone, whichever that is. It reads `styles` while the module
 * loads and so has to stand below it; the component above needs it only when it renders.
 */
const hotLook = {
  icon: <Picture source={`${IMAGE_ICON_URL}/app_icon_live_hot.png`} style={styles.flame} />,
  color: '#e87154',
  style: styles.hotChip,
};
