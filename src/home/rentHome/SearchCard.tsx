/*
 * Draws the card on which the customer sets the kind of rent, the place and the rooms, then opens
 * the matching list. It holds no state: the parts read the page model handed down to them, taps
 * call that model's methods, and the observers redraw with the result. The place is not typed
 * here; tapping it leads to the search page.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { RENT } from '#/core/records/house';
import { Constants } from '#/core/settings/Constants';
import { isLS } from '#/services/chosenCity';
import { holds } from '#/ui/filter/filterItem';
import { ClearButton } from '#/ui/form/SearchField';
import { Icon } from '#/ui/Icon';
import { UnderlinedTab } from '#/ui/list/UnderlinedTab';
import { Picture } from '#/ui/Picture';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import type { RentHouseListNewModel } from './RentHouseListNew.model';
import { RENT_TABS, SEARCH_HINT } from './tables';

interface Props {
  page: RentHouseListNewModel;
}

/** Kind of rent, place and rooms, over the button that tells how many houses match. */
export const SearchCard = observer(function SearchCard({ page }: Props) {
  // The current tab is found by identity, so page.tab must be the very entry of RENT_TABS; an
  // equal copy would leave every tab unmarked. The methods openList, clearPlace and findNearby are
  // passed as bare functions and must work without their object.
  return (
    <View style={styles.card}>
      <View role="tablist" style={styles.tabs}>
        {RENT_TABS.map((tab) => (
          <UnderlinedTab
            key={tab.name}
            name={tab.name}
            isCurrent={tab === page.tab}
            onPress={() => page.chooseTab(tab)}
            style={styles.fill}
          />
        ))}
      </View>
      <View style={styles.panel}>
        <PlaceRow page={page} />
        <RoomChips page={page} />
        <Tap onPress={page.openList} style={CStyle.button}>
          <Text style={styles.count}>{page.countText}</Text>
        </Tap>
      </View>
    </View>
  );
});

const PlaceRow = observer(function PlaceRow({ page }: Props) {
  const { estateName } = page;
  // An empty estate name counts as no place: the hint and an arrow appear, and the clear button
  // goes. That button is chosen with a ternary because && would hand the empty string itself to
  // the View, and React Native wants text inside a Text.
  return (
    <View style={[CFlex.row, CStyle.border_bottom]}>
      <Tap onPress={() => push('searchPage', { tradeType: RENT })} style={[styles.inRow, styles.fill]}>
        <Icon name="search" size={17} color={CColor.CommonDarkGray} />
        <Text numberOfLines={1} style={[styles.place, estateName ? CStyle.weightFont : null]}>
          {estateName || SEARCH_HINT}
        </Text>
        {!estateName && <Icon name="right" size={11} color={CColor.CommonDarkGray} />}
      </Tap>
      {estateName ? <ClearButton onPress={page.clearPlace} /> : null}
      {isLS() && (
        <Tap onPress={page.findNearby} style={[styles.inRow, styles.nearby]}>
          <Icon name="aim" size={16} color={CColor.CommonPurple} />
          <Text style={styles.nearbyText}>附近</Text>
        </Tap>
      )}
    </View>
  );
});

const RoomChips = observer(function RoomChips({ page }: Props) {
  const { roomData, room } = page;
  // The last option gets a plus sign, so names 1, 2, 3 and 4 read 1, 2, 3 and 4+. This relies on
  // the order of roomData: its last entry must be the open-ended one.
  return (
    <View style={styles.rooms}>
      {roomData.map((option, index) => {
        // Each option is tested against the chosen rooms by itself, which is why the chips are
        // checkboxes and not radio buttons.
        const isChosen = holds(room, option);
        return (
          <Tap
            key={String(option.value)}
            role="checkbox"
            aria-checked={isChosen}
            onPress={() => page.toggleRoom(option)}
            style={styles.inRow}
          >
            {isChosen ? (
              <Picture source={`${Constants.IMAGE_URL}app_icon_choose.png`} style={styles.mark} />
            ) : (
              <View style={[styles.mark, styles.emptyMark]} />
            )}
            <Text style={styles.roomName}>{`${option.name ?? ''}${index === roomData.length - 1 ? '+' : ''}`}</Text>
          </Tap>
        );
      })}
    </View>
  );
});

/**
 * The chosen and the empty mark share a size of 16, so the names do not shift when a room is
 * toggled. The minimum height keeps a little space under the place row while there are no room
 * options.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  card: {
    marginHorizontal: 12,
    borderRadius: 12,
    backgroundColor: '#F7F7FE',
    boxShadow: '0 2px 10px rgba(40,40,90,0.08)',
  },
  tabs: CFlex.row,
  panel: { padding: 16, paddingTop: 2, borderRadius: 12, backgroundColor: CColor.CommonWhite },
  inRow: { ...CFlex.row, ...CFlex.sc, height: 50, gap: 6 },
  place: { flexShrink: 1, fontSize: 16, color: CColor.CommonDarkGray },
  nearby: { paddingLeft: 8, gap: 4 },
  nearbyText: { fontSize: 14, color: CColor.CommonPurple },
  rooms: { ...CFlex.row, ...CFlex.sb, minHeight: 12, marginBottom: 2 },
  mark: { width: 16, height: 16 },
  emptyMark: { borderRadius: 8, borderWidth: 1, borderColor: CColor.CommonWhiteGray },
  roomName: { fontSize: 14, color: CColor.CommonBlack },
  count: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonWhite },
});
