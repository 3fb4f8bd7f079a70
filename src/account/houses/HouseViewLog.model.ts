/*
 * Pages through the houses the customer has looked at, for sale or for rent, and turns them into
 * rows with day headings.
 */
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { RealHouse } from '#/core/records/house';
import { RENT, SALE } from '#/core/records/house';
import type { ScreenVisit } from '#/core/screen';
import { ViewLogService } from '#/services/api/ViewLogService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { Paging } from '#/ui/paging';
import { filterData, type HistoryRow } from './historyRows';

export const HISTORY_TABS = [
  { title: '二手房', tradeType: SALE, list: 'sellHouseList' },
  { title: '租房', tradeType: RENT, list: 'rentHouseList' },
] as const;

type Tab = (typeof HISTORY_TABS)[number];

export class HouseViewLogModel {
  tab: Tab = HISTORY_TABS[0];
  readonly paging: Paging<RealHouse>;

  constructor(visit: ScreenVisit) {
    // The city is asked for once, and each page request awaits the same promise.
    const city = getChooseCityInfo();
    this.paging = new Paging(visit, {
      request: async (page) =>
        ViewLogService.getRealHouseViewlog({
          ...page,
          tradeType: this.tab.tradeType,
          customerGuid: '',
          cityCode: (await city).city_code,
        }),
      // The view's own guid gives way to the house's, so the rest of the app can treat the row as
      // a house.
      arrange: (views) => views.map((view) => ({ ...view, guid: view.houseGuid })),
    });
    makeModel(this);
    this.paging.restart();
  }

  /**
   * Derived from all loaded rows together, so a day that runs over two pages gets one heading.
   */
  get rows(): HistoryRow[] {
    return filterData(this.paging.rows);
  }

  handleNav(tab: Tab): Promise<void> {
    // Set before the restart, because the request reads the tab.
    this.tab = tab;
    return this.paging.restart();
  }

  goLooking(): void {
    push(this.tab.list);
  }
}
