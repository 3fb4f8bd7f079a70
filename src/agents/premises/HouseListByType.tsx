/*
 * Draws the filtered house list, with one kind of row for dwellings and another for the remaining
 * premises. The model owns the filter and the paging; the screen spreads their props into the bar
 * and the list.
 */
import { observer } from 'mobx-react-lite';
import { SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { useModel } from '#/core/screen';
import { FilterBar } from '#/ui/filter/FilterBar';
import { HouseListCard } from '#/ui/house/HouseListCard';
import { PageList } from '#/ui/list/PageList';
import { PageHeader } from '#/ui/page/PageHeader';
import { RenderRoot } from '#/ui/page/RenderRoot';
import { HouseListByTypeModel } from './HouseListByType.model';
import { isDwelling } from './premisesTexts';
import { ShopItem } from './ShopItem';

export default observer(function HouseListByTypeScreen(params: RouteParams['houseListByType']) {
  const { filter, paging, tradeType } = useModel((visit) => new HouseListByTypeModel(visit, params));
  // `getItemType` gives 1 for a dwelling and 0 otherwise, by the same test that `renderItem` uses,
  // so the two must change together. Without a trade type a dwelling is drawn as for sale, while
  // `ShopItem` receives undefined.
  return (
    <RenderRoot>
      <PageHeader title={params.title || '房源列表'} noSplit />
      <FilterBar {...filter.barProps} searchType={params.searchKey ? 1 : 0} placeholder="请输入小区名进行查询" />
      <PageList
        {...paging.listProps}
        getItemType={(item) => Number(isDwelling(item))}
        renderItem={({ item }) =>
          isDwelling(item) ? (
            <HouseListCard item={item} tradeType={tradeType ?? SALE} />
          ) : (
            <ShopItem item={item} tradeType={tradeType} />
          )
        }
      />
    </RenderRoot>
  );
});
