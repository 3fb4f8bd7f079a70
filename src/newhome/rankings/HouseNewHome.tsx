/*
 * Shows the ranking landing page: a grid of tiles for the boards, then previews of three of them.
 * The model loads the three previews as one record, and nothing below the page header depends on a
 * part of it. The newly listed houses are the rows of the page's single vertical list, while the
 * tiles and the other two previews sit in that list's header and scroll with it. Tiles and preview
 * headings both lead to the full list through the model's open().
 */
import { observer } from 'mobx-react-lite';
import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { RealHouse } from '#/core/records/house';
import { useModel } from '#/core/screen';
import { IMAGE_NAV_URL } from '#/core/settings/config';
import { getWindow } from '#/platform/device';
import { BlockTitle } from '#/ui/detail/Block';
import { BackToTopButton } from '#/ui/list/floating/BackToTopButton';
import { PageList, type PageListHandle } from '#/ui/list/PageList';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { MessageButton } from '#/ui/page/topBar';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { BARGAINS, BOARDS, type Board, MOST_SEARCHED, NEWLY_LISTED } from './boards';
import { HouseNewHomeModel } from './HouseNewHome.model';
import { RankedHouse, UprightHouse } from './rankedRows';

/**
 * The cut for the two previews in the header. The newly listed rows are not cut and show whatever
 * the model's first page holds, which asks for 10.
 */
const PREVIEWED = 4;

export default observer(function HouseNewHome() {
  const page = useModel((visit) => new HouseNewHomeModel(visit));
  // Shared by refresh() and the back-to-top button. It is null until the list mounts inside
  // WhenLoaded, hence the optional calls below.
  const list = useRef<PageListHandle>(null);
  // True once the list is scrolled by more than half the window height: in a window 800 high, from
  // just over 400.
  const [isFarDown, setIsFarDown] = useState(false);

  async function refresh() {
    list.current?.setRefreshing();
    await page.previews.reload();
    list.current?.setRefreshDone();
  }

  // The title is this page's own wording; the opened list gets the board's name instead, so 精选房源
  // leads to 热搜房源榜. Leave out rows where the list itself draws the houses under the heading: then
  // only the heading appears, or the empty text when there are none.
  const preview = (title: string, board: Board, houses: RealHouse[], rows?: ReactNode) => (
    <>
      <BlockTitle title={title} more="查看全部" onPress={() => page.open(board)} style={styles.heading} />
      {houses.length > 0 ? rows : <Text style={styles.empty}>{`暂无${title}房源`}</Text>}
    </>
  );

  // The list's own empty component is a blank View because the last preview in the header already
  // says that there are no houses.
  return (
    <RenderRoot style={styles.page}>
      <PageHeader title="排行榜" rightComponent={<MessageButton />} />
      <WhenLoaded record={page.previews} none={null}>
        {(previews) => (
          <PageList
            isLoaded
            data={previews.newHouse}
            onRef={(handle) => (list.current = handle)}
            onRefresh={refresh}
            onScroll={({ nativeEvent }) => setIsFarDown(nativeEvent.contentOffset.y > getWindow().HEIGHT / 2)}
            header={
              <>
                <View style={styles.tiles}>
                  {BOARDS.map((board) => (
                    <Tile key={board.value} board={board} onPress={() => page.open(board)} />
                  ))}
                </View>
                {preview(
                  '捡漏榜',
                  BARGAINS,
                  previews.miss,
                  previews.miss
                    .slice(0, PREVIEWED)
                    .map((house, index) => <RankedHouse key={house.guid} house={house} index={index} isPreview />),
                )}
                {preview(
                  '精选房源',
                  MOST_SEARCHED,
                  previews.hot,
                  <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
                    {previews.hot.slice(0, PREVIEWED).map((house) => (
                      <UprightHouse key={house.guid} house={house} />
                    ))}
                  </ScrollView>,
                )}
                {preview('新上榜房源', NEWLY_LISTED, previews.newHouse)}
              </>
            }
            showEmptyComponent={<View />}
            renderItem={({ item, index }) => <RankedHouse house={item} index={index} isPreview />}
          />
        )}
      </WhenLoaded>
      {isFarDown && <BackToTopButton list={list} />}
    </RenderRoot>
  );
});

function Tile({ board, onPress }: { board: Board; onPress: () => void }) {
  return (
    <Tap onPress={onPress} style={styles.tile}>
      <Text style={styles.name}>{board.name}</Text>
      <Text style={styles.slogan}>{board.slogan}</Text>
      <Picture source={`${IMAGE_NAV_URL}/${board.icon}`} style={styles.icon} />
    </Tap>
  );
}

/**
 * Three tiles of 30% fit in a row and a fourth does not: of an inner width of 336, three take
 * 302.4 plus 20 for the gaps, and flexGrow shares out the rest.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  tiles: { ...CFlex.row, ...CFlex.warp, gap: 10, padding: 12, paddingBottom: 0 },
  tile: {
    flexBasis: '30%',
    flexGrow: 1,
    justifyContent: 'center',
    gap: 3,
    height: 56,
    paddingHorizontal: 10,
    borderRadius: 8,
    backgroundColor: CColor.PaleGray,
  },
  name: { fontSize: 14, fontWeight: 'bold', color: CColor.CommonBlack },
  slogan: { fontSize: 11, color: '#B3B3B3' },
  icon: { position: 'absolute', right: 6, bottom: 6, width: 18, height: 18 },
  heading: { marginHorizontal: 12, marginTop: 22, marginBottom: 6 },
  strip: { gap: 10, paddingHorizontal: 12, paddingTop: 7 },
  empty: { paddingVertical: 20, textAlign: 'center', fontSize: 12, color: CColor.CommonDarkGray },
});
