/*
 * Lists houses for sale in the chosen city, with a filter bar, paging and a button that switches
 * between a one-column list and a grid. A change of city or filter restarts the paging, whose
 * request merges the filter's current query with the page asked for. The model holds filter and
 * paging, so switching the layout leaves both in place.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { View } from 'react-native';
import type { RealHouse } from '#/core/records/house';
import { SALE } from '#/core/records/house';
import { type ScreenVisit, useModel } from '#/core/screen';
import { RealHouseService } from '#/services/api/RealHouseService';
import { getSellParams } from '#/ui/filter/builders';
import { FilteredList } from '#/ui/filter/FilteredList';
import { ListFilter } from '#/ui/filter/ListFilter';
import { createSearchObject } from '#/ui/filter/writers';
import { HouseListCard } from '#/ui/house/HouseListCard';
import { HouseItemCard } from '#/ui/house/homeKit';
import { PagingFooter } from '#/ui/list/PagingFooter';
import { HeaderButton } from '#/ui/page/HeaderFrame';
import { LAYOUT } from '#/ui/page/LAYOUT';
import { Paging } from '#/ui/paging';
import { CColor } from '#/ui/style';
import { followChosenCity } from '#/ui/useChosenCity';

/**
 * Spread over the list's props only in the grid layout; otherwise `false` is spread, which adds
 * nothing.
 */
const GRID = {
  masonry: true,
  numColumns: 2,
  header: <View style={{ height: 12 }} />,
  style: { backgroundColor: CColor.CommonBackground },
  contentContainerStyle: { paddingHorizontal: 6 },
};

/** All that a filtered, paged list takes: the houses for sale in the chosen city. */
export default observer(function ListExample() {
  const { filter, paging } = useModel(housesForSale);
  const [isGrid, setIsGrid] = useState(false);
  const Card = isGrid ? HouseItemCard : HouseListCard;
  const layoutButton = (
    <HeaderButton
      label="切换布局"
      icon={isGrid ? 'bars' : 'appstore'}
      color={CColor.CommonBlack}
      onPress={() => setIsGrid(!isGrid)}
    />
  );
  // The key changes with the layout, so React mounts a new list instead of turning the old one
  // from one column into two.
  return (
    <LAYOUT.RenderView>
      <LAYOUT.RenderHeader title="二手房" showSplit rightComponent={layoutButton} />
      <FilteredList
        key={String(isGrid)}
        {...(isGrid && GRID)}
        above={<LAYOUT.HeaderToast title="向上滑动，筛选栏会停在页头下方" />}
        bar={filter.barProps}
        {...paging.listProps}
        renderItem={({ item }) => <Card item={item} tradeType={SALE} />}
        showFooterComponent={<PagingFooter paging={paging} />}
      />
    </LAYOUT.RenderView>
  );
});

function housesForSale(visit: ScreenVisit) {
  // The request reads `filter` only when it runs, after the constant below is set. As paging and
  // filter refer to each other, the type is written out to break the circle of inference.
  const paging: Paging<RealHouse> = new Paging(visit, {
    request: (page) => RealHouseService.listRealHouseV2({ ...filter.query, ...page }),
  });
  const filter = new ListFilter(visit, { query: {}, write: createSearchObject, restart: paging.restart });
  // The order matters: the query gets the new city first, and the paging restarts last, so that
  // its request asks for that city and not the one before.
  followChosenCity(visit, ({ city_code }) => {
    filter.query = { tradeType: SALE, cityCode: city_code };
    filter.load(getSellParams(city_code, SALE, true));
    paging.restart();
  });
  return { filter, paging };
}
