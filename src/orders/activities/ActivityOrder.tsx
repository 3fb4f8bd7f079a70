/*
 * Shows the earnest-money offers as one long list whose header carries the banner, the ticker, the
 * tabs and the filters. The tabs exist twice: once in the header, and once in a bar laid over the
 * list as soon as the header's own tabs reach the top inset. Both call the model, which changes
 * the kind and restarts the list, and the observers redraw from it. A row takes its wording and
 * its actions from the current kind.
 */
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { RealHouse } from '#/core/records/house';
import type { NewEstate } from '#/core/records/newHome';
import { useModel } from '#/core/screen';
import { IMAGE_OTHER_URL } from '#/core/settings/config';
import { useWindow } from '#/platform/device';
import { FilterBar } from '#/ui/filter/FilterBar';
import { PageList, type PageListHandle } from '#/ui/list/PageList';
import { openEarnestMoneyRules } from '#/ui/order/earnestPayment';
import { Picture } from '#/ui/Picture';
import { FloatingBackButton } from '#/ui/page/FloatingBackButton';
import { Loading } from '#/ui/page/states/Loading';
import { EmptyPicture } from '#/ui/page/states/RenderEmpty';
import { SkeletonList } from '#/ui/page/states/Skeleton';
import { WhenLoaded } from '#/ui/page/states/WhenLoaded';
import { CColor, CFlex } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { ActivityOrderModel } from './ActivityOrder.model';
import { RulesTab, TickerStrip } from './bannerParts';
import { OfferRow } from './OfferRow';
import { HOUSES, type OfferedHome, PROJECTS } from './offers';
import { activityHouseTexts, activityProjectTexts } from './offerTexts';

const COVER = { width: 120, height: 85 };
/**
 * This height and the next are used in the styles as well as in `PINNED_FROM`, so the point of
 * pinning follows when either is changed here.
 */
const BANNER_HEIGHT = 333;
const TICKER_HEIGHT = 60;
/**
 * 333 + 60 = 393, the distance from the top of the list's content to the block of tabs.
 */
const PINNED_FROM = BANNER_HEIGHT + TICKER_HEIGHT;
/**
 * The model compares kinds by identity, so these must be the very objects it uses. The keys are
 * both the labels and the order of the tabs.
 */
const TABS = { 二手房: HOUSES, 新房: PROJECTS };

type Props = { page: ActivityOrderModel };

export default observer(function ActivityOrderScreen() {
  const page = useModel((visit) => new ActivityOrderModel(visit));
  const { paging } = page;
  const { top } = useSafeAreaInsets();
  const { HEIGHT } = useWindow();
  const [isPinned, setIsPinned] = useState(false);
  const list = useRef<PageListHandle>(null);
  // The handle has two users: the paging, which drives the list, and the ref, through which the
  // pinned tabs scroll it.
  const attach = (handle: PageListHandle) => {
    list.current = handle;
    paging.attach(handle);
  };
  // The rows of the other tab begin under the pinned tabs.
  const toFirstRow = () => list.current?.scrollToOffset({ offset: PINNED_FROM - top + 1, animated: false });
  // Given to `WhenLoaded` both as `none` and as the loaded child, so the offers do not depend on
  // there being a ticker to show.
  const content = (
    <>
      <Picture
        source={`${IMAGE_OTHER_URL}/app_other_activity_order_bg.png`}
        fit="fill"
        style={StyleSheet.absoluteFill}
      />
      <PageList
        {...paging.listProps}
        onRef={attach}
        isLoaded
        style={styles.list}
        header={<Head page={page} />}
        renderItem={({ item }) => <Row page={page} home={item} />}
        placeholder={
          <View style={[styles.card, { height: HEIGHT, overflow: 'hidden' }]}>
            <SkeletonList row={10} />
          </View>
        }
        showEmptyComponent={<EmptyPicture text="暂无可订房源" style={[styles.card, styles.empty]} />}
        showFooterComponent={
          <View style={[styles.card, styles.foot]}>
            <Loading noMore={paging.noMore} />
          </View>
        }
        onScroll={({ nativeEvent }) => setIsPinned(nativeEvent.contentOffset.y + top > PINNED_FROM)}
      />
      {isPinned && (
        <View style={[styles.pinned, { paddingTop: top }]}>
          <TabPill page={page} onChosen={toFirstRow} />
        </View>
      )}
    </>
  );
  return (
    <View style={styles.page}>
      <WhenLoaded
        record={page.ticker}
        waiting={
          <View style={{ flex: 1, marginTop: top + 56 }}>
            <SkeletonList />
          </View>
        }
        none={content}
      >
        {() => content}
      </WhenLoaded>
      <FloatingBackButton look="small" />
    </View>
  );
});

const Head = observer(function Head({ page }: Props) {
  // Names the banner picture and is also the key of the filter bar. A change of kind thus mounts a
  // new bar, and nothing the old one held in its own state is carried over to the new filter.
  const mode = page.kind.isNewHouse ? 'estate' : 'house';
  return (
    <>
      <Picture
        source={`${IMAGE_OTHER_URL}/app_other_activity_order_header_bg_${mode}.png`}
        fit="cover"
        style={styles.banner}
      />
      <RulesTab top={150} onPress={() => openEarnestMoneyRules('诚意金规则')} />
      <TickerStrip ticker={page.ticker.value} style={styles.ticker} />
      <TabPill page={page} />
      <View style={[styles.card, styles.filters]}>
        <FilterBar key={mode} {...page.filter.barProps} />
      </View>
    </>
  );
});

/**
 * The header's copy gets no `onChosen` and leaves the scroll position alone; the pinned copy
 * passes `toFirstRow`.
 */
const TabPill = observer(function TabPill({ page, onChosen }: Props & { onChosen?: () => void }) {
  return (
    <View role="tablist" style={styles.pill}>
      {Object.entries(TABS).map(([name, kind]) => (
        <Tap
          key={name}
          role="tab"
          aria-selected={kind === page.kind}
          onPress={() => {
            // Not awaited, so the scroll follows at once and not after the new rows have come. A
            // tap on the current tab changes nothing in the model, yet in the pinned bar it still
            // scrolls to the first row.
            page.switchTo(kind);
            onChosen?.();
          }}
          style={[styles.tab, kind === page.kind && styles.currentTab]}
        >
          <Text style={[styles.tabText, kind === page.kind && styles.red]}>{name}</Text>
        </Tap>
      ))}
    </View>
  );
});

function Row({ page, home }: Props & { home: OfferedHome }) {
  const { kind } = page;
  // The casts take the shape of the record from the page's kind, not from the record itself, so
  // rows and kind have to belong together.
  const texts = kind.isNewHouse ? activityProjectTexts(home as NewEstate) : activityHouseTexts(home as RealHouse);
  return (
    <View style={[styles.card, styles.row]}>
      <OfferRow home={home} texts={texts} coverSize={COVER} onPress={() => kind.open(home)} />
      <View style={styles.buttons}>
        <OfferButton text="电话咨询" onPress={() => page.consult(home)} />
        <OfferButton text="在线咨询" onPress={() => page.consult(home)} />
        <OfferButton text="优惠订购" strong onPress={() => page.order(home)} />
      </View>
    </View>
  );
}

/**
 * The slop of 6 above and below brings the 32 high button to a touch height of 44. There is none
 * at the sides, where the neighbours are only 10 apart.
 */
function OfferButton({ text, strong, onPress }: { text: string; strong?: boolean; onPress: () => void }) {
  return (
    <Tap hitSlop={{ top: 6, bottom: 6 }} onPress={onPress} style={[styles.button, strong && styles.strong]}>
      <Text style={[styles.buttonText, strong && styles.white]}>{text}</Text>
    </Tap>
  );
}

const ACCENT = CColor.CommonOrginRed;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: CColor.CommonWhite },
  list: { backgroundColor: 'transparent' },
  banner: { width: '100%', height: BANNER_HEIGHT },
  ticker: { height: TICKER_HEIGHT },
  pill: {
    ...CFlex.row,
    alignSelf: 'center',
    marginVertical: 12,
    borderRadius: 20,
    backgroundColor: 'rgba(0,0,0,0.18)',
  },
  tab: { ...CFlex.cc, width: 104, height: 40, borderRadius: 20 },
  currentTab: { backgroundColor: CColor.CommonWhite },
  tabText: { fontSize: 16, fontWeight: 'bold', color: CColor.CommonWhite },
  pinned: { position: 'absolute', top: 0, right: 0, left: 0, backgroundColor: ACCENT },
  card: { marginHorizontal: 10, backgroundColor: CColor.CommonWhite },
  filters: { overflow: 'hidden', borderTopLeftRadius: 12, borderTopRightRadius: 12 },
  row: { borderBottomWidth: 1, borderBottomColor: CColor.CommonBackground },
  empty: { paddingTop: 40 },
  foot: { marginBottom: 30, borderBottomLeftRadius: 12, borderBottomRightRadius: 12 },
  buttons: { ...CFlex.row, gap: 10, paddingHorizontal: 12, paddingBottom: 14 },
  button: { ...CFlex.cc, flex: 1, height: 32, borderRadius: 16, backgroundColor: '#FFF0EF' },
  strong: { backgroundColor: ACCENT },
  buttonText: { fontSize: 13, fontWeight: '500', color: ACCENT },
  red: { color: ACCENT },
  white: { color: CColor.CommonWhite },
});
