/*
 * Pages through the deals of one estate and narrows them by filters. List and filter need each
 * other: the filter is given `paging.restart`, and each request reads `filter.query`, so `paging`
 * is made first, the filter second, and the first page is asked for last.
 */
import type { EstateDealRecord } from '#/core/records/house';
import { RENT, SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { RealHouseService } from '#/services/api/RealHouseService';
import { getSellParams, getSellSearchParams } from '#/ui/filter/builders';
import { ListFilter } from '#/ui/filter/ListFilter';
import { createSearchObject } from '#/ui/filter/writers';
import { Paging } from '#/ui/paging';

const FILTER_KEYS = ['price', 'rentprice', 'room', 'area'];

/** The deals of one estate in one trade, and the three filters over them. */
export class HouseFinishListModel {
  readonly paging: Paging<EstateDealRecord>;
  readonly filter: ListFilter;

  constructor(visit: ScreenVisit, { estateGuid = '', cityCode, type }: RouteParams['houseFinishList']) {
    // Any type other than RENT, a missing one included, counts as SALE.
    const trade = Number(type) === RENT ? RENT : SALE;
    this.paging = new Paging(visit, {
      request: (page) =>
        withLoading('加载中...', RealHouseService.getHistoryDealV3({ ...page, ...this.filter.query }), {
          seconds: 999,
          visit,
        }),
    });
    this.filter = new ListFilter(visit, {
      subject: () => ({ estateGuid, type: trade }),
      write: createSearchObject,
      nameField: null,
      restart: this.paging.restart,
    });
    this.filter.load(async () => {
      const items = await (cityCode ? getSellParams(cityCode, trade) : getSellSearchParams(trade));
      return items.filter(({ key }) => FILTER_KEYS.includes(key));
    });
    // The first page doesn't wait for the filter items, whose load isn't awaited above.
    this.paging.refresh();
  }
}
