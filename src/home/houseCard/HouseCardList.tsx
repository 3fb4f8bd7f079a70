/*
 * Draws the house card page: a two-column list of matching houses whose header carries the title,
 * the tabs, the card and the agents. All data and actions come from `HouseCardListModel`, and the
 * parts that observe it redraw themselves. The screen adds only scroll state. It measures the
 * upper part of the header and, once the list has scrolled past that, lays a copy of the house
 * count over the list and offers the way back to the top.
 */
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { useModel } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { HouseItemCard } from '#/ui/house/homeKit';
import { BackToTopButton } from '#/ui/list/floating/BackToTopButton';
import type { PageListHandle } from '#/ui/list/PageList';
import { TwoColumnList } from '#/ui/list/TwoColumnList';
import { Picture } from '#/ui/Picture';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot, SafeBottom } from '#/ui/page/RenderRoot';
import { RenderEmpty } from '#/ui/page/states/RenderEmpty';
import { CityButton } from '#/ui/page/topBar';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { AgentsBlock } from './AgentsBlock';
import { blocks, CardBlock } from './CardBlock';
import { CoinTip } from './CoinTip';
import { CARD_TABS, HouseCardListModel } from './HouseCardList.model';

/**
 * The list pads its content by this much and the header takes it back with a negative margin, so
 * the header's blocks span the full width while the houses stay inset.
 */
const LIST_PADDING = 6;
/** How far the matches have to scroll under the header before their count sticks to it. */
const STICKS_AFTER = 20;

export default observer(function HouseCardListScreen() {
  const page = useModel((visit) => new HouseCardListModel(visit));
  const list = useRef<PageListHandle>(null);
  // `BackToTopButton` expects a ref to something with `scrollTo`, while the list offers
  // `scrollToOffset`. This stands between them and looks up the handle only when called, so it
  // also works if the list was not ready at this render.
  const toTop = { current: { scrollTo: () => list.current?.scrollToOffset({ offset: 0, animated: true }) } };
  // A ref and not state, because a new height needs no redraw: it is read at the next scroll.
  const matchesTop = useRef(0);
  const [showTopSearch, setShowTopSearch] = useState(false);
  const { house, agent, tab } = page;
  // With an upper part 300 high, the count sticks from just beyond 320. With neither houses nor
  // agents the limit is 0. It is a function so that each scroll uses the latest height.
  const searchBarHeight = () => (house.length + agent.length > 0 ? matchesTop.current + STICKS_AFTER : 0);

  // The count has its place in the header only when there are houses, and the agents likewise, so
  // an empty result leaves no bare headings.
  const header = (
    <View style={styles.header}>
      <View
        onLayout={({ nativeEvent }) => {
          // Only the title and the card are measured. The agents and the heading of the houses lie
          // below the measured part and do not raise the limit.
          matchesTop.current = nativeEvent.layout.height;
        }}
      >
        <TopBlock page={page} />
        <CardBlock page={page} />
      </View>
      {agent.length > 0 && <AgentsBlock agents={agent} />}
      {house.length > 0 && <HouseCount matches={page.matches} style={[blocks.heading, styles.housesHeading]} />}
    </View>
  );

  // The empty text waits for `noMore`, because an empty list may simply not have been answered
  // yet; until then a blank view stands in. `onRetry` is passed only after a failure. A house
  // without a guid is drawn as nothing but keeps its entry in the data.
  return (
    <RenderRoot>
      <PageHeader
        noSplit
        rightComponent={
          <View style={styles.city}>
            <CityButton text={page.chooseLocation?.city} ground={CColor.CommonBackground} />
          </View>
        }
      />
      <View style={styles.page}>
        <TwoColumnList
          data={house}
          renderItem={({ item }) => (item.guid ? <HouseItemCard item={item} tradeType={tab.tradeType} /> : null)}
          header={header}
          isWaiting={page.isWaitingForCard}
          onRetry={page.hasFailed ? page.loadData : undefined}
          onLoadMore={page.matches.loadMore}
          showEmptyComponent={page.matches.noMore ? <RenderEmpty emptyComponentText="暂无符合条件的房源" /> : <View />}
          showFooterComponent={<SafeBottom />}
          style={styles.page}
          contentContainerStyle={styles.list}
          onRef={(handle) => {
            // Kept for the button that leads to the top, which reaches the list through this
            // handle.
            list.current = handle;
          }}
          onScroll={({ nativeEvent }) => setShowTopSearch(nativeEvent.contentOffset.y > searchBarHeight())}
        />
        {showTopSearch && <HouseCount matches={page.matches} style={styles.stickyCount} />}
      </View>
      {showTopSearch && <BackToTopButton list={toTop} />}
      <CoinTip show={page.isShowCorvelCoinTip} onOpen={page.followCoinTip} onClose={page.closeCoinTip} />
    </RenderRoot>
  );
});

/**
 * Observes the model itself, so a change of tab recolours the tabs even when the screen around it
 * does not redraw.
 */
const TopBlock = observer(function TopBlock({ page }: { page: HouseCardListModel }) {
  return (
    <View style={styles.top}>
      <Picture source={`${IMAGE_OTHER_URL}/house_card_list.png`} fit="cover" style={StyleSheet.absoluteFill} />
      <Text role="heading" style={styles.title}>
        我的找房卡
      </Text>
      <Text style={styles.subtitle}>一键发送需求，帮您高效找房</Text>
      <View role="tablist" style={styles.tabs}>
        {CARD_TABS.map((tab) => {
          // Border and text share the colour. Comparing objects works because the model's `tab` is
          // one of the entries of `CARD_TABS`.
          const color = tab === page.tab ? CColor.CommonBlue : CColor.CommonBlack;
          return (
            <Tap
              key={tab.houseType}
              role="tab"
              aria-selected={tab === page.tab}
              hitSlop={5}
              onPress={() => page.chooseTab(tab)}
              style={[styles.tab, { borderColor: color }, tab === page.tab && styles.chosenTab]}
            >
              <Text style={[styles.tabText, { color }]}>{tab.title}</Text>
            </Tap>
          );
        })}
      </View>
    </View>
  );
});

/**
 * The pager is passed whole instead of its numbers, so they are read inside `HouseCount`, which
 * then follows each new page by itself. The style tells the heading in the list from the copy that
 * sticks.
 */
interface CountProps {
  matches: HouseCardListModel['matches'];
  style: StyleProp<TextStyle>;
}

/** With a "+" as long as more may follow. */
const HouseCount = observer(function HouseCount({ matches, style }: CountProps) {
  // With 20 rows loaded it reads "20+", and just "20" once the last page is in.
  return (
    <Text style={style}>
      为您找到<Text style={styles.count}>{`${matches.rows.length}${matches.noMore ? '' : '+'}`}</Text>套房源
    </Text>
  );
});

/**
 * `stickyCount` is positioned absolutely, so its coming and going does not shift the houses
 * beneath it. Its white ground hides those that scroll under it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: CColor.CommonBackground },
  list: { paddingHorizontal: LIST_PADDING },
  header: { marginHorizontal: -LIST_PADDING },
  city: { position: 'absolute', right: 15, width: 120, alignItems: 'flex-end' },
  top: { height: 180, justifyContent: 'center', paddingHorizontal: 20, paddingBottom: 10 },
  title: { fontSize: 24, lineHeight: 32, fontWeight: 'bold', color: CColor.CommonBlack },
  subtitle: { marginTop: 4, fontSize: 14, color: CColor.CommonGeneralGray },
  tabs: { ...CFlex.row, gap: 12, marginTop: 18 },
  tab: { ...CFlex.cc, width: 60, height: 35, borderRadius: 6, borderWidth: 1 },
  chosenTab: { backgroundColor: CColor.CommonWhite },
  tabText: { fontSize: 14, fontWeight: '500' },
  housesHeading: { marginHorizontal: 15, marginTop: 20, marginBottom: 12 },
  stickyCount: {
    position: 'absolute',
    width: '100%',
    paddingHorizontal: 15,
    fontSize: 15,
    lineHeight: 40,
    fontWeight: 'bold',
    color: CColor.CommonBlack,
    backgroundColor: CColor.CommonWhite,
    boxShadow: '0 4px 6px rgba(0,0,0,0.04)',
  },
  count: { color: CColor.CommonBlue },
});
