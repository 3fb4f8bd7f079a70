/*
 * Holds the data behind the sales report of one estate: a paged list of houses for sale and two
 * sets of summary figures. The route parameters choose city and estate once, in the constructor,
 * and the list is refreshed there at once. The chosen tab then decides which loader the summary is
 * read from.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { type RealHouse, SALE } from '#/core/records/house';
import type { EstateDealStatistics, WeekComparison } from '#/core/records/owner';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { RealHouseService } from '#/services/api/RealHouseService';
import { Paging } from '#/ui/paging';

/**
 * The order carries meaning: the first entry is the opening tab, and counts compares with the
 * second.
 */
export const TABS = ['房源分享数据', '房源成交分享'] as const;

type Tab = (typeof TABS)[number];

export class HouseSaleWeeklyModel {
  tab: Tab = TABS[0];
  readonly houses: Paging<RealHouse>;
  private readonly week: Loader<WeekComparison>;
  private readonly deals: Loader<EstateDealStatistics>;

  constructor(visit: ScreenVisit, { pageData }: RouteParams['houseSaleWeekly']) {
    const { cityCode = Constants.DEFAULT_CITY_CODE, estateGuid } = pageData ?? {};
    this.houses = new Paging(visit, {
      request: (page) =>
        RealHouseService.listRealHouseV2({ cityCode, estateGuid: estateGuid ?? '', ...page, tradeType: SALE }),
    });
    this.houses.refresh();
    const ages = { ages: 'slowly' } as const;
    this.week = new Loader(visit, () => RealHouseService.weekChart({ estateGuid, estateAverageData: false }), ages);
    this.deals = new Loader(visit, () => RealHouseService.weekListCount({ estateGuid }), ages);
    makeModel(this);
  }

  get counts(): [label: string, count?: number][] {
    if (this.tab === TABS[1]) {
      const { value } = this.deals;
      // Until the answer is there the counts stay undefined, which FigureRow shows as '--'. Once
      // it is there, a figure it lacks counts as 0.
      return [
        ['成交均价(元/平)', value && (value.contractPrice ?? 0)],
        ['平均成交天数', value && (value.contractDay ?? 0)],
        ['平均调价次数', value && (value.contractPriceAdjust ?? 0)],
      ];
    }
    const week = this.week.value?.currentWeekStatistics;
    // Unlike the deal figures, a figure missing here stays undefined even after loading, so it
    // appears as '--' and not as 0.
    return [
      ['浏览总量', week?.visitOfWeek],
      ['关注总量', week?.attentionOfWeek],
      ['带看总量', week?.takeLookOfWeek],
    ];
  }

  chooseTab(tab: Tab): void {
    this.tab = tab;
  }
}
