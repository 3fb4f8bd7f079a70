/*
 * Lays out the list of house videos: the header, the filter bar with its chips, and below them the
 * tabs on the left beside the rows. The state lives in one MoreVideoModel, made for the visit and
 * passed down to the parts. These are observers that read the model and call its methods when
 * tapped, so a tap shows its effect only once the model has changed.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { push } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { FilterBar } from '#/ui/filter/FilterBar';
import { Icon } from '#/ui/Icon';
import { PageList } from '#/ui/list/PageList';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { Loading } from '#/ui/page/states/Loading';
import { CColor, CFlex, CStyle } from '#/ui/style';
import { Tap } from '#/ui/Tap';
import { Text } from '#/ui/Text';
import { isOn } from '../isOn';
import { MoreVideoModel, OTHER_CITY, VIDEO_TABS } from './MoreVideo.model';
import { VideoRow } from './VideoRow';

type Props = { page: MoreVideoModel };

export default observer(function MoreVideoScreen(params: RouteParams['moreVideo']) {
  const page = useModel((visit) => new MoreVideoModel(visit, params));
  const { paging, videos, chooseLocation } = page;
  // An empty list is never ended here; it shows its empty text instead of the closing line.
  const isEnded = paging.noMore && videos.length > 0;
  // data follows the spread of listProps so that the filtered videos win over the raw rows. The
  // videos getter returns either paging.rows itself or a new empty array, so comparing by identity
  // tells whether rows are being held back; in that case there is no footer.
  return (
    <RenderRoot>
      {isOn(params.showHeader) && <PageHeader title="更多直播" />}
      {page.showSearchBar && (
        <>
          <FilterBar {...page.filter.barProps} />
          <Chips page={page} />
        </>
      )}
      <View style={styles.columns}>
        <Tabs page={page} />
        <View style={styles.list}>
          {page.current === OTHER_CITY && chooseLocation && <CityRow name={chooseLocation.city || '选择城市'} />}
          <PageList
            {...paging.listProps}
            data={videos}
            isWaiting={page.isWaiting}
            onLoadMore={page.loadMore}
            renderItem={({ item }) => <VideoRow house={item} page={page} />}
            emptyComponentText="没有更多推荐了~"
            showFooterComponent={
              isEnded ? (
                <Loading noMore text="没有更多啦~" />
              ) : videos === paging.rows ? (
                <PagingFooter paging={paging} />
              ) : null
            }
          />
        </View>
      </View>
    </RenderRoot>
  );
});

/**
 * A chip is 28 high, and the slop of 8 above and below makes 44 to press.
 */
const Chips = observer(function Chips({ page }: Props) {
  return (
    <View role="radiogroup" style={styles.chips}>
      {page.chips.map(({ chip, label }) => (
        <Tap
          key={chip}
          role="radio"
          aria-checked={chip === page.chip}
          hitSlop={{ top: 8, bottom: 8 }}
          onPress={() => page.onClickTab(chip)}
          style={[styles.chip, chip === page.chip && styles.chosenChip]}
        >
          <Text style={[styles.chipText, chip === page.chip && styles.chosenText]}>{label}</Text>
        </Tap>
      ))}
    </View>
  );
});

/**
 * The marked tab follows page.current and not the tap: 我的关注 is not marked while its login is still
 * open.
 */
const Tabs = observer(function Tabs({ page }: Props) {
  return (
    <View role="tablist" style={styles.tabs}>
      {VIDEO_TABS.map(({ key, label }) => (
        <Tap
          key={key}
          role="tab"
          aria-selected={key === page.current}
          onPress={() => page.handleTab(key)}
          style={[styles.tab, key === page.current && styles.currentTab]}
        >
          <Text style={[styles.tabText, key === page.current && styles.chosenText]}>{label}</Text>
        </Tap>
      ))}
    </View>
  );
});

/**
 * Only opens the screen for choosing a city. The choice comes back through the chooseLocation of
 * the model, which changes the name here and reloads the list.
 */
function CityRow({ name }: { name?: string }) {
  return (
    <Tap feedback="shade" onPress={() => push('location')} style={styles.city}>
      <Icon filled name="environment" size={16} color={CColor.CommonPurple} />
      <Text style={styles.cityName}>{name}</Text>
      <Icon name="right" size={13} color={CColor.CommonDarkGray} />
    </Tap>
  );
}

/**
 * The tabs keep a fixed width of 84 and the list takes the rest. The city row is 54 high like a
 * tab, so it lines up with the first one. chosenText serves both chips and tabs.
 */
const styles = StyleSheet.create({
  chips: { ...CFlex.row, ...CStyle.border_bottom, gap: 10, paddingHorizontal: 12, paddingVertical: 8 },
  chip: { ...CFlex.cc, height: 28, paddingHorizontal: 14, borderRadius: 14, backgroundColor: CColor.CommonBackground },
  chosenChip: { backgroundColor: CColor.PalePurple },
  chipText: { fontSize: 13, color: CColor.CommonGeneralGray },
  chosenText: { fontWeight: 'bold', color: CColor.CommonPurple },
  columns: { ...CFlex.row, flex: 1 },
  tabs: { width: 84, borderRightWidth: 1, borderRightColor: CColor.CommonBackground },
  tab: { ...CFlex.cc, height: 54 },
  currentTab: { backgroundColor: CColor.CommonBackground },
  tabText: { fontSize: 16, color: CColor.CommonBlack },
  list: { flex: 1, overflow: 'hidden' },
  city: { ...CFlex.row, ...CFlex.sc, ...CStyle.border_bottom, gap: 6, height: 54, paddingHorizontal: 12 },
  cityName: { ...CStyle.weightFont, flex: 1, fontSize: 15 },
});
