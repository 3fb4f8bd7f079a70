/*
 * Draws the home tab from one HomePageModel: a two-column feed whose scrolling header holds the
 * carousel, the city's blocks and the feed tabs, with a search header, an envelope and dialogs
 * floating above it. Scroll offsets and the header's measured height go down into the model, which
 * answers with what should float. The list's handle comes back through state, and is used to jump
 * to the top, to jump to the tabs, and to share the list through nimStore. If the model ends up
 * with no city, a failure page with a retry takes the place of everything else.
 */
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import { isLoggedIn, nimStore } from '#/core/nimStore';
import { useModel } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { userInfo } from '#/services/userInfo';
import { HeaderSwiper } from '#/ui/layout/banners';
import { HomeTabNav } from '#/ui/layout/HomeTabNav';
import { LayoutView } from '#/ui/layout/LayoutView';
import { BlankCards, GRID_MARGIN } from '#/ui/list/BlankCards';
import { RedEnvelopeFloat } from '#/ui/list/floating/RedEnvelopeFloat';
import type { PageListHandle } from '#/ui/list/PageList';
import { TwoColumnList } from '#/ui/list/TwoColumnList';
import type { ScrollEvent } from '#/ui/list/useScrollRest';
import { StatusBarComp } from '#/ui/page/StatusBarComp';
import { LoadFailure } from '#/ui/page/states/LoadFailure';
import { Loading } from '#/ui/page/states/Loading';
import { whenNeeded } from '#/ui/page/whenNeeded';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { DemandAndLive } from './blocks/DemandAndLive';
import { FeedItem } from './blocks/FeedItem';
import { FEED_TABS_HEIGHT, FeedTabs } from './blocks/FeedTabs';
import { FloatingHeader, SearchRow, useFloatingHeaderHeight } from './blocks/SearchHeader';
import type { FeedTab } from './feed/HomeFeed';
import { HomePageModel } from './HomePage.model';

// Not needed for the first picture. A browser that cannot fetch them keeps its home tab.
const PopUps = whenNeeded(() => import('./PopUps'));

/** How far the search row hangs below the carousel. */
const SEARCH_OVERHANG = 34;

export default observer(function HomePage() {
  // Building the model already sends the company request, since its constructor ends with a
  // reload.
  const home = useModel((visit) => new HomePageModel(visit));
  const { feed, offers, consent } = home;
  // State, not a ref: the arrival of the handle has to cause a render, so that the effects below
  // run with it.
  const [list, setList] = useState<PageListHandle>();
  const headerHeight = useFloatingHeaderHeight();

  // A logout empties the store, and the tab bar's home icon must still find the list.
  const isListKnown = nimStore.homePageScrollRef !== null;
  // The body never reads isListKnown, yet it must stay a dependency. When the stored handle goes
  // back to null the flag flips and the same list is written again; with the list alone, it would
  // be written once and then stay lost.
  useEffect(() => {
    if (list) userInfo.updateNimStore({ homePageScrollRef: list });
  }, [list, isListKnown]);

  // Another city begins at its top, however far down she has been.
  useEffect(() => list?.scrollToOffset({ offset: 0, animated: false }), [feed.cityCode]);

  // The tabs in the floating header show only from tabsFloatAt on, so that offset is a finite
  // number by the time this runs. Jumping exactly there starts the new feed at its first rows and
  // keeps the floating tabs in view, as the model compares with >=. A tap that leaves the tab as
  // it was must not move the list. The tabs inside the page call the feed directly and do not
  // scroll.
  function chooseFloatingTab(tab: FeedTab) {
    const before = feed.tab;
    feed.handleTabNav(tab);
    if (feed.tab !== before) list?.scrollToOffset({ offset: home.tabsFloatAt, animated: false });
  }

  // The list tells of its end only once, so a page that has failed is asked for when the scrolling rests there.
  function onRest({ nativeEvent: { contentOffset, layoutMeasurement, contentSize } }: ScrollEvent) {
    // The 5 points are slack for rounding. With content 5000 high and a window of 700, an offset
    // of 4295 still loads more and 4294 does not.
    if (contentOffset.y + layoutMeasurement.height >= contentSize.height - 5) feed.loadMore();
  }

  // Told by the height of all that scrolls with them: a browser reports new sizes, but no new positions.
  const placeTabs = ({ nativeEvent }: LayoutChangeEvent) =>
    home.placeTabs(nativeEvent.layout.height - FEED_TABS_HEIGHT - headerHeight);

  // FeedTabs has to stay last in here, because placeTabs finds their top by taking their height
  // off the whole. A header 900 high, less 48 for the tabs and 84 for the floating search row,
  // gives 768: at that offset the tabs touch the lower edge of the search row.
  const header = (
    <View onLayout={placeTabs} style={styles.header}>
      <TopOfPage home={home} />
      <HomeTabNav cityCode={home.chooseLocation?.city_code ?? Constants.DEFAULT_CITY_CODE} />
      <DemandAndLive content={home.content} />
      <LayoutView source={home.content.layout} updateStateByType={home.content.updateStateByType} />
      <FeedTabs selected={feed.tab} onChoose={feed.handleTabNav} />
    </View>
  );

  // This early return must stay below all the hooks, or their order would change between renders.
  // A retry that succeeds lets the model follow a city, which ends this state.
  if (home.hasNoCity) {
    return (
      <View style={[styles.page, CFlex.cc]}>
        <LoadFailure failure={home.company.failure} onRetry={home.company.restart} />
      </View>
    );
  }
  // Later siblings draw over earlier ones, so the order inside the frame is also the stacking
  // order. An empty feed shows blank cards while pages may still come, and nothing once there are
  // no more. The envelope gives way to the coin invitation. The login bar waits for isLoginKnown,
  // so that it does not flash up before the login state has been read.
  return (
    <View style={styles.page}>
      {/* What floats keeps to this frame, and so above the login bar. */}
      <View style={styles.page}>
        <TwoColumnList
          data={feed.data}
          renderItem={({ item }) => <FeedItem row={item} weight={feed.tab.key} />}
          getItemType={(row) => row.type}
          header={header}
          showEmptyComponent={feed.noMore ? <View /> : <BlankCards />}
          showFooterComponent={<Loading noMore={feed.noMore} />}
          style={styles.page}
          contentContainerStyle={styles.list}
          onRetry={feed.retry}
          onRef={setList}
          onRefresh={home.pull}
          onLoadMore={feed.loadMore}
          onScroll={({ nativeEvent }) => home.onScroll(nativeEvent.contentOffset.y)}
          onMomentumScrollEnd={onRest}
        />
        <View style={styles.statusBar}>
          <StatusBarComp />
        </View>
        <FloatingHeader home={home} onChooseTab={chooseFloatingTab} />
        <RedEnvelopeFloat
          index={0}
          isShowRedEnvelope={offers.isShowRedEnvelope && !offers.isShowCoinInvitation}
          callback={offers.openRedEnvelope}
          updateState={offers.closeRedEnvelope}
        />
        {(consent.isAsking || offers.hasPopUp) && <PopUps home={home} />}
      </View>
      {nimStore.isLoginKnown && !isLoggedIn() && <LoginBar />}
    </View>
  );
});

const TopOfPage = observer(function TopOfPage({ home }: { home: HomePageModel }) {
  const { carousel, isAwaitingLayout } = home.content;
  const headerHeight = useFloatingHeaderHeight();
  // Most companies have a carousel: its place is kept, so that the page does not jump when it comes.
  if (isAwaitingLayout) return <View style={styles.carouselToCome} />;
  // The floating header covers this spot when the carousel is empty, so the gap is at least as
  // high as it is. An inset of 24 makes that header 84 and the gap stays 100; an inset of 47 makes
  // both 107.
  if (!carousel?.length) return <View style={{ height: Math.max(100, headerHeight) }} />;
  return (
    <View style={styles.carousel}>
      <HeaderSwiper carousel={carousel} />
      <SearchRow home={home} style={styles.searchOverCarousel} />
    </View>
  );
});

/**
 * It follows the flexible frame in the column, so its 44 points are taken from the list's height
 * and cover no rows.
 */
function LoginBar() {
  const logIn = () => push('otherMobileLogin', { isHomePage: true });
  return (
    <View style={styles.loginBar}>
      <Text style={styles.loginText}>登录后享受专属经纪人服务</Text>
      <Tap hitSlop={8} onPress={logIn} style={styles.loginButton}>
        <Text style={[styles.loginText, styles.bold]}>立即登录</Text>
      </Tap>
    </View>
  );
}

/**
 * The header's negative margin undoes the list's side padding, which is meant for the cards.
 * SEARCH_OVERHANG is used for both the placeholder and the carousel, so that what follows keeps
 * its place. The search row is 44 high and sits at the bottom of that 34-point padding, so its
 * upper 10 points lie over the carousel.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: CColor.CommonBackground },
  list: { paddingHorizontal: GRID_MARGIN },
  header: { marginHorizontal: -GRID_MARGIN },
  statusBar: { position: 'absolute' },
  carouselToCome: { height: 170, marginBottom: SEARCH_OVERHANG, backgroundColor: '#E9E9F4' },
  carousel: { paddingBottom: SEARCH_OVERHANG },
  searchOverCarousel: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  loginBar: { ...CFlex.row, ...CFlex.sb, height: 44, paddingHorizontal: 14, backgroundColor: '#33333D' },
  loginText: { fontSize: 13, color: CColor.CommonWhite },
  loginButton: {
    ...CFlex.cc,
    height: 28,
    paddingHorizontal: 14,
    borderRadius: 14,
    backgroundColor: CColor.CommonPurple,
  },
  bold: { fontWeight: 'bold' },
});
