/*
 * Shows one ranking board as a filtered, paged list under a banner, with a strip of tabs to change
 * the board. The model owns the board, the filters and the paging; the screen adds only what
 * follows from scrolling. The tab strip lies over the top of the list rather than in it, so the
 * banner and the list's inset leave room for its height. A tapped tab goes to the model's
 * choose(), and the new board comes back to recolour the strip and bring its tab into view.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { now } from '#/core/now';
import type { Estate } from '#/core/records/estate';
import type { RealHouse } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { formatDateTime } from '#/services/dates';
import { ShareButton } from '#/ui/detail/sections/HeaderButtons';
import { FilteredList } from '#/ui/filter/FilteredList';
import { BackToTopButton } from '#/ui/list/floating/BackToTopButton';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { ShareModal } from '#/ui/sheet/ShareSheet';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { useListHandle } from '../useListHandle';
import { BOARDS, type Board } from './boards';
import { HouseNewListModel } from './HouseNewList.model';
import { RankedEstate, RankedHouse } from './rankedRows';

/**
 * Shared by the strip, its tabs, the banner's top padding and the list's inset, which must agree
 * or the strip covers content.
 */
const STRIP_HEIGHT = 50;
/**
 * The width of a tab and also the step for scrolling to one, so tabs must keep this fixed width
 * with no gap between them.
 */
const TAB_PITCH = 120;
const PINNED_GROUNDS = { houses: '#F0544A', estates: '#3D84F0' };

export default observer(function HouseNewList(params: RouteParams['houseNewList']) {
  const page = useModel((visit) => new HouseNewListModel(visit, params));
  const { board, filter, paging } = page;
  const { list, onRef } = useListHandle(paging);
  // Turns true with the first bit of scrolling and gives the strip its own ground. isStuck is
  // reported by the list and brings up the back-to-top button.
  const [isScrolled, setIsScrolled] = useState(false);
  const [isStuck, setIsStuck] = useState(false);
  // The strip waits for the first filter options. A change of board keeps the items and only
  // clears their choices, so the strip stays while new options load.
  const hasStrip = filter.items.length > 0;

  // The casts in renderItem rest on board.lists: it must name the kind of row that the board's
  // request returns. A board without a metric passes undefined to its rows.
  return (
    <RenderRoot style={styles.page}>
      <PageHeader title={page.title} rightComponent={<ShareButton onPress={() => page.setShowShare(true)} />} noSplit />
      <View style={styles.fill}>
        <FilteredList
          {...paging.listProps}
          onRef={onRef}
          onRefresh={page.refresh}
          onScroll={({ nativeEvent }) => setIsScrolled(nativeEvent.contentOffset.y > 0)}
          startsAtTop
          above={
            <View style={styles.banner}>
              <Picture source={page.banner} fit="cover" style={StyleSheet.absoluteFill} />
              <Text style={styles.headline}>{`${page.region || page.city.city || ''}\n${page.title}`}</Text>
              <Text style={styles.date}>{`最近更新日期 ${formatDateTime(new Date(now()), 'yyyy-MM-dd')}`}</Text>
            </View>
          }
          bar={filter.barProps}
          scrollsToBar={false}
          topInset={STRIP_HEIGHT}
          onStick={setIsStuck}
          showFooterComponent={<PagingFooter paging={paging} />}
          renderItem={({ item, index }) =>
            board.lists === 'houses' ? (
              <RankedHouse house={item as RealHouse} index={index} metric={board.metric?.(item)} />
            ) : (
              <RankedEstate estate={item as Estate} index={index} metric={board.metric?.(item)} />
            )
          }
        />
        {hasStrip && <BoardStrip chosen={board} isPinned={isScrolled} onChoose={page.choose} />}
      </View>
      {isStuck && <BackToTopButton list={list} />}
      <ShareModal
        show={page.showShare}
        showShareTimeLine={false}
        shareWechat={page.share}
        closeModal={() => page.setShowShare(false)}
      />
    </RenderRoot>
  );
});

interface StripProps {
  chosen: Board;
  /** The banner has scrolled away under it, so it needs a ground of its own. */
  isPinned: boolean;
  onChoose: (board: Board) => void;
}

function BoardStrip({ chosen, isPinned, onChoose }: StripProps) {
  const strip = useRef<ScrollView>(null);
  // Scrolls one tab short of the chosen one, so that its left neighbour stays visible and can be
  // tapped. The fourth board has index 3 and gives (3 - 1) * 120 = 240; the first would give -120
  // and is held at 0.
  const showChosen = () => strip.current?.scrollTo({ x: Math.max(BOARDS.indexOf(chosen) - 1, 0) * TAB_PITCH });
  // Follows a change of board. The same function runs on a change of content size, because a
  // scroll made before the tabs are laid out has nowhere to go.
  useEffect(() => void showChosen(), [chosen]);

  return (
    <ScrollView
      ref={strip}
      role="tablist"
      horizontal
      showsHorizontalScrollIndicator={false}
      onContentSizeChange={showChosen}
      style={[styles.strip, isPinned && { backgroundColor: PINNED_GROUNDS[chosen.lists] }]}
    >
      {BOARDS.map((board) => (
        <Tap
          key={board.value}
          role="tab"
          aria-selected={board === chosen}
          onPress={() => onChoose(board)}
          style={styles.tab}
        >
          <Text style={[styles.label, board === chosen && styles.chosenLabel]}>{board.label ?? board.name}</Text>
          {board === chosen && <View style={styles.underline} />}
        </Tap>
      ))}
    </ScrollView>
  );
}

/**
 * The strip is positioned absolutely and takes no space of its own. The banner's top padding of 50
 * - 10 = 40 pushes its centred text down from under the tabs.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  fill: { flex: 1 },
  banner: {
    backgroundColor: CColor.CommonDarkGray,
    justifyContent: 'center',
    gap: 10,
    height: 220,
    paddingTop: STRIP_HEIGHT - 10,
    paddingHorizontal: 24,
  },
  headline: { fontSize: 30, lineHeight: 40, fontWeight: 'bold', color: CColor.CommonWhite },
  date: { fontSize: 12, color: CColor.CommonWhite },
  strip: { position: 'absolute', top: 0, left: 0, right: 0, height: STRIP_HEIGHT },
  tab: { ...CFlex.cc, width: TAB_PITCH, height: STRIP_HEIGHT },
  label: { fontSize: 15, color: 'rgba(255,255,255,0.85)' },
  chosenLabel: { fontWeight: 'bold', color: CColor.CommonWhite },
  underline: {
    position: 'absolute',
    bottom: 6,
    width: 24,
    height: 3,
    borderRadius: 2,
    backgroundColor: CColor.CommonWhite,
  },
});
