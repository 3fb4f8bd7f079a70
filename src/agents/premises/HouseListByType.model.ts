/*
 * Lists houses of one trade and house type in the kept city, narrowed by a filter bar. The filter
 * builds the query and restarts the paging when it changes; the paging reads that query anew for
 * each page.
 */
import { RENT, type RealHouse, SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { ViewLogService } from '#/services/api/ViewLogService';
import { KeptCity } from '#/ui/city/KeptCity';
import { getShopSearchParams } from '#/ui/filter/builders';
import { type FilterItem, optionsOf } from '#/ui/filter/filterItem';
import { ListFilter } from '#/ui/filter/ListFilter';
import { createShopSearchParam } from '#/ui/filter/writers';
import { Paging } from '#/ui/paging';

export class HouseListByTypeModel {
  readonly tradeType?: number;
  readonly filter: ListFilter;
  readonly paging: Paging<RealHouse>;

  constructor(visit: ScreenVisit, { tradeType, houseType, searchKey }: RouteParams['houseListByType']) {
    // Missing, 0 and non-numeric values all become undefined.
    this.tradeType = Number(tradeType) || undefined;
    const kept = new KeptCity();
    this.filter = new ListFilter(visit, {
      subject: () => ({ tradeType: this.tradeType, houseType, sort: 0, ...kept.place() }),
      text: searchKey,
      write: createShopSearchParam,
      // An arrow function, because `paging` is assigned only further down.
      restart: () => this.paging.restart(),
    });
    this.paging = new Paging(visit, {
      request: async (page) => {
        // The query contains the city from `kept.place()`, so it must not be read before the kept
        // city is there.
        await kept.isRead;
        const request = ViewLogService.getRealHouseList({ ...this.filter.query, ...page });
        return withLoading('加载中...', request, { mask: true, visit });
      },
    });
    this.paging.refresh();
    // Without a trade type the filter options are those for sale.
    this.filter.load(() => getShopSearchParams(this.tradeType === RENT ? RENT : SALE), presetSort);
  }
}

/** The query takes a sort's `code`, which the server gives as its `value`. The default order is 0. */
function presetSort(items: FilterItem[]): void {
  const sort = items.find(({ key }) => key === 'sort');
  if (!sort) return;
  sort.data = optionsOf(sort).map((option) => ({ ...option, code: option.value }));
  // Picked from the new `data`, so the preset option carries its `code` too: value 0 gets code 0.
  // If there is no such option, the sort starts as an empty object.
  sort.value = sort.data.find(({ value }) => value === 0) ?? {};
}
