/*
 * Draws the list of houses for rent or for sale from a single model. The model's trade picks
 * between one column of rent rows and a two-column grid, while the header, filter bar and floating
 * cards are common to both. Either list reads its rows from `page.list` and hands a pull to
 * refresh back to the model, whose changes then redraw the observers that read them.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import type { RealHouse } from '#/core/records/house';
import { RENT } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { userInfo } from '#/services/userInfo';
import { AgentItemHorizontal } from '#/ui/agent/listKit';
import { FilterBar } from '#/ui/filter/FilterBar';
import { HouseItemHorizontal } from '#/ui/house/listKit';
import { cardGrid } from '#/ui/list/cardGrid';
import { drawMixedRow } from '#/ui/list/doGroupList';
import { ConsultCard } from '#/ui/list/floating/ConsultCard';
import { RedEnvelopeFloat } from '#/ui/list/floating/RedEnvelopeFloat';
import { PageList } from '#/ui/list/PageList';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { TwoColumnList } from '#/ui/list/TwoColumnList';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { CityButton, MessageButton } from '#/ui/page/topBar';
import { CColor } from '#/ui/style';
import { LiveEntry } from '../lists/LiveEntry';
import { RentHouseListModel } from './RentHouseList.model';

/**
 * `LiveEntry` sits in the same branch as the filter bar, so `showLive` has no effect while the
 * filter has neither items nor presets.
 */
export default observer(function RentHouseList(params: RouteParams['rentHouseList']) {
  const page = useModel((visit) => new RentHouseListModel(visit, params));
  return (
    <RenderRoot style={styles.page}>
      <PageHeader
        noSplit
        leftCallback={() => userInfo.removeAppExtention()}
        centerComponent={<CityButton text={page.title} textStyle={styles.title} />}
        rightComponent={<MessageButton />}
      />
      {page.showSearchBar && (
        <>
          <FilterBar {...page.list.filter.barProps} searchType={1} placeholder="请输入小区名进行查询" />
          {params.showLive ? <LiveEntry /> : null}
        </>
      )}
      {page.isRentHouse ? <RentRows page={page} /> : <SaleGrid page={page} />}
      <RedEnvelopeFloat {...page.redEnvelope.floatProps} />
      <ConsultCard {...page.consult.cardProps} />
    </RenderRoot>
  );
});

/**
 * An observer of its own: what it reads from the list redraws these rows without the whole page.
 */
const RentRows = observer(function RentRows({ page }: { page: RentHouseListModel }) {
  const { paging, recommendAgent } = page.list;
  return (
    <PageList
      {...paging.listProps}
      startsAtTop
      header={recommendAgent && <AgentItemHorizontal recommendAgent={recommendAgent} />}
      renderItem={({ item }) => <HouseItemHorizontal item={item as RealHouse} tradeType={RENT} />}
      showFooterComponent={<PagingFooter paging={paging} />}
      onRefresh={page.refresh}
      style={styles.ground}
      contentContainerStyle={styles.content}
    />
  );
});

const SaleGrid = observer(function SaleGrid({ page }: { page: RentHouseListModel }) {
  const { list, tradeType } = page;
  // Read here and not inside `renderItem`: MobX tracks what an observer reads during its own
  // render, and the list may call `renderItem` outside of it.
  const { recommendAgent } = list;
  const grid = cardGrid(list);
  // `contentContainerStyle` comes after the spread and would replace the grid's own, so both are
  // put into one array. The later entry wins, which makes the top padding 12.
  return (
    <TwoColumnList
      {...grid}
      renderItem={({ item }) => drawMixedRow({ item, recommendAgent, tradeType })}
      onRefresh={page.refresh}
      contentContainerStyle={[grid.contentContainerStyle, styles.content]}
    />
  );
});

const styles = StyleSheet.create({
  page: { backgroundColor: CColor.CommonWhite },
  title: { fontSize: 17, fontWeight: 'bold' },
  ground: { backgroundColor: CColor.CommonBackground },
  content: { paddingTop: 12 },
});
