/*
 * Draws the rental landing page: a two-column grid of houses under a header with an optional
 * banner, the search card, shortcuts and the filter bar. One model, made from the route
 * parameters, feeds the header, the grid, the pinned bar and the floating cards, and the observer
 * components redraw when what they read from it changes. Scrolling comes back as one local state,
 * which decides how much of the header is repeated over the page. Both filter bars work on the
 * same filter, so a search in either changes the same list; the pinned one also moves the scroll
 * position.
 */
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { RealHouse } from '#/core/records/house';
import { RENT } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { brand } from '#/platform/brand';
import { FilterBar } from '#/ui/filter/FilterBar';
import type { SearchHandler } from '#/ui/filter/FilterBar.model';
import { HouseItemVertical } from '#/ui/house/listKit';
import { openBanner } from '#/ui/layout/layoutTargets';
import { NavButton } from '#/ui/layout/NavButton';
import { GRID_MARGIN } from '#/ui/list/BlankCards';
import { cardGrid } from '#/ui/list/cardGrid';
import { drawMixedRow } from '#/ui/list/doGroupList';
import { BackToTopButton } from '#/ui/list/floating/BackToTopButton';
import { ConsultCard } from '#/ui/list/floating/ConsultCard';
import { RedEnvelopeFloat } from '#/ui/list/floating/RedEnvelopeFloat';
import type { PageListHandle } from '#/ui/list/PageList';
import { TwoColumnList } from '#/ui/list/TwoColumnList';
import type { ScrollEvent } from '#/ui/list/useScrollRest';
import { Picture } from '#/ui/Picture';
import { RenderRoot, SafeTop } from '#/ui/page/RenderRoot';
import { DetailEmpty } from '#/ui/page/states/Skeleton';
import { CityButton, MessageButton, SearchEntry, TOP_BAR_HEIGHT, TopBar } from '#/ui/page/topBar';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { LiveEntry } from '../lists/LiveEntry';
import { MapButton } from '../lists/MapButton';
import { RentHouseListNewModel } from './RentHouseListNew.model';
import { SearchCard } from './SearchCard';
import { RENT_SHORTCUTS, SEARCH_HINT } from './tables';

/** How much of the header is pinned over the page. */
type Pinned = 'nothing' | 'search' | 'filters';

export default observer(function RentHouseListNew(params: RouteParams['rentHouseListNew']) {
  const page = useModel((visit) => new RentHouseListNewModel(visit, params));
  const { filter, paging, recommendAgent } = page.list;
  // Filled by onRef once the grid exists. Until then it is null, and showFirstHouses quietly does
  // nothing.
  const list = useRef<PageListHandle>(null);
  // Height of all that stands above the filter bar in the header. It is a ref because a new height
  // needs no redraw; it is read only at the moment of scrolling.
  const barTop = useRef(0);
  const [pinned, setPinned] = useState<Pinned>('nothing');
  const statusBarHeight = useSafeAreaInsets().top;

  // Stands after all the hooks, so that they run in the same order before and after the first page
  // has loaded.
  if (!paging.isLoaded) return <Waiting />;

  function onScroll({ nativeEvent: { contentOffset } }: ScrollEvent) {
    // With a banner the filters are pinned beyond 580, without one beyond 400, as the header is
    // then shorter. Without a banner and with a status bar of 47, an offset of 47 pins nothing, 48
    // the search row and 401 the filters too. Setting the same value again causes no redraw of the
    // page's content, so this may run on every scroll event.
    if (contentOffset.y > (page.homeCarousel?.image ? 580 : 400)) setPinned('filters');
    else setPinned(contentOffset.y > statusBarHeight ? 'search' : 'nothing');
  }

  // The new houses begin far above where the customer has scrolled to.
  const showFirstHouses = () =>
    list.current?.scrollToOffset({ offset: barTop.current - statusBarHeight - TOP_BAR_HEIGHT, animated: false });
  // The search is started first, then the list jumps. With a barTop of 700, a status bar of 47 and
  // a top bar of, say, 44, the jump goes to 609, which leaves the filter bar right below the
  // pinned search row and not hidden behind it.
  const searchFromPinnedBar: SearchHandler = (...report) => {
    filter.onSearch(...report);
    showFirstHouses();
  };
  // The search card clears the place through the same model method, but without the jump, since
  // whoever taps there is already at the top.
  const clearFromPinnedBar = () => {
    page.clearPlace();
    showFirstHouses();
  };

  const header = (
    <View style={styles.header}>
      <View
        onLayout={({ nativeEvent: { layout } }) => {
          // The measured view starts at the top of the header, so its height is the distance down
          // to the filter bar. A layout of zero width is passed over, and the last real height
          // stays in use.
          if (layout.width > 0) barTop.current = layout.height;
        }}
      >
        <TopOfPage page={page} statusBarHeight={statusBarHeight} />
      </View>
      <FilterBar {...filter.barProps} />
    </View>
  );

  // Rows of type 'agent' go to the mixed-row drawing; whatever else the list holds is cast to a
  // house. A further kind of row would therefore need its own branch here.
  return (
    <View style={styles.page}>
      <TwoColumnList
        {...cardGrid(page.list)}
        header={header}
        renderItem={({ item }) =>
          item.type === 'agent' ? (
            drawMixedRow({ item, recommendAgent })
          ) : (
            <HouseItemVertical item={item as RealHouse} tradeType={RENT} />
          )
        }
        onRef={(handle) => {
          // The handle is needed twice: here for the jump and the back-to-top button, and in
          // paging, which gets the same one.
          list.current = handle;
          paging.attach(handle);
        }}
        onRefresh={page.refresh}
        onScroll={onScroll}
      />
      {pinned !== 'nothing' && (
        <>
          <View testID="pinned-header" style={styles.pinned}>
            <SafeTop />
            <TopBar>
              <SearchEntry tradeType={RENT} text={filter.text} hint={SEARCH_HINT} onClear={clearFromPinnedBar} />
              <MapButton style={styles.map} />
            </TopBar>
            {pinned === 'filters' && (
              <>
                <FilterBar {...filter.barProps} onSearch={searchFromPinnedBar} />
                <LiveEntry />
              </>
            )}
          </View>
          <BackToTopButton list={list} />
        </>
      )}
      <RedEnvelopeFloat {...page.redEnvelope.floatProps} />
      <ConsultCard {...page.consult.cardProps} />
    </View>
  );
});

/** With its back arrow, so that a slow line holds nobody here. */
function Waiting() {
  return (
    <RenderRoot style={styles.page}>
      <TopBar>
        <Title color={CColor.CommonBlack} />
      </TopBar>
      <DetailEmpty />
    </RenderRoot>
  );
}

/**
 * An observer of its own, so that a banner or city arriving later redraws this part without
 * redrawing the grid.
 */
const TopOfPage = observer(function TopOfPage(props: { page: RentHouseListNewModel; statusBarHeight: number }) {
  const { page, statusBarHeight } = props;
  // A carousel entry without an image counts as no banner. The title and buttons are then black on
  // the white page instead of white on the picture.
  const banner = page.homeCarousel?.image ? page.homeCarousel : undefined;
  const color = banner ? CColor.CommonWhite : CColor.CommonBlack;
  // Banner and title row are positioned absolutely and take up no room, so this padding makes it.
  // The banner is 200 high and the padding 160, which lets the search card cover its lowest 40;
  // without a banner a status bar of 47 gives 102. Among the shortcuts below, one without isShown
  // is shown, as ?? replaces only a missing answer and leaves false alone.
  return (
    <View style={{ paddingTop: banner ? 160 : statusBarHeight + 55 }}>
      {banner && (
        <Tap label={banner.title || '活动'} feedback="none" onPress={() => openBanner(banner)} style={styles.banner}>
          {/* The search card covers its foot, so what is cut in a wide window must be its top. */}
          <Picture source={banner.image} fit="cover" contentPosition="bottom" style={StyleSheet.absoluteFill} />
        </Tap>
      )}
      <View style={styles.overBanner}>
        <SafeTop />
        <TopBar color={color} style={null}>
          <Title color={color} />
          <CityButton text={page.city?.city} color={color} />
          <View style={styles.spring} />
          <MessageButton color={color} />
        </TopBar>
      </View>
      <SearchCard page={page} />
      <View style={styles.shortcuts}>
        {RENT_SHORTCUTS.filter(({ isShown }) => isShown?.() ?? true).map(({ name, icon, open }) => (
          <NavButton key={name} title={name} icon={icon} onPress={open} />
        ))}
      </View>
    </View>
  );
});

function Title({ color }: { color: string }) {
  return (
    <Text role="heading" style={[styles.title, { color }]}>
      {`${brand()}租房`}
    </Text>
  );
}

/**
 * The negative margin of the header cancels the side margin of the grid, so the banner and the
 * filter bar reach the edges of the screen.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: CColor.CommonWhite },
  header: { marginHorizontal: -GRID_MARGIN, marginBottom: 12 },
  banner: { backgroundColor: CColor.CommonDarkGray, position: 'absolute', top: 0, right: 0, left: 0, height: 200 },
  overBanner: { position: 'absolute', top: 0, right: 0, left: 0 },
  title: { fontSize: 18, fontWeight: 'bold' },
  spring: { flex: 1 },
  shortcuts: { ...CFlex.row, paddingHorizontal: 12, paddingVertical: 6 },
  pinned: { position: 'absolute', top: 0, right: 0, left: 0, backgroundColor: CColor.CommonWhite },
  map: { width: 54, height: TOP_BAR_HEIGHT },
});
