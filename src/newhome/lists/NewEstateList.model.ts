import type { HouseSearchQuery } from '#/core/records/filters';
import type { NewEstate } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit, Stop } from '#/core/screen';
import { NewEstateService } from '#/services/api/NewEstateService';
import { CHOSEN_CITY } from '#/services/place';
import { KeptCity } from '#/ui/city/KeptCity';
import { getNewEstateParams } from '#/ui/filter/builders';
import { ListFilter } from '#/ui/filter/ListFilter';
import { createNewEstateSearch } from '#/ui/filter/writers';
import { type PageRequest, Paging } from '#/ui/paging';
import { agentScope, NOT_SOLD_OUT, presetOf, readListOptions } from './projectQuery';

const NO_BOUND = 999_999_999;
const FULL_PAGE = 10;
const RELOAD_MS = 1000;

export class NewEstateListModel {
  readonly title: string;
  /** The best sellers: one page, without filters. */
  readonly isHotSale: boolean;
  readonly filter: ListFilter;
  readonly paging: Paging<NewEstate>;
  private readonly kept: KeptCity;
  private hasReloaded = false;
  private dropReload?: Stop;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['newEstateList'],
  ) {
    const { title, tag, activityType, activityEstate, type } = readListOptions(params.params) ?? {};
    this.title = title || '楼盘列表';
    this.isHotSale = Boolean(type);
    this.kept = new KeptCity(visit);
    this.paging = new Paging(visit, {
      request: (page) => this.request(page),
      onPage: (projects, page) => this.received(projects, page),
    });
    this.filter = new ListFilter(visit, {
      query: {
        sellState: NOT_SOLD_OUT,
        sort: 0,
        ...(tag && { tag }),
        ...(activityType && { activityType }),
        ...(activityEstate && { activityEstate }),
        ...presetOf(params, NO_BOUND),
        firstTime: params.firstTime || 0,
        ...(params.searchKey && { name: params.searchKey }),
      },
      // The bar writes only the price tab that is open, so what the other one wrote before must go.
      write: ({ price: _total, avgPrice: _unit, ...query }, items) => createNewEstateSearch(query, items),
      nameField: 'name',
      restart: () => {
        this.hasReloaded = false;
        void this.paging.restart();
      },
    });

    if (!this.isHotSale) {
      void this.filter.load(() =>
        this.kept.isRead.then((city) => getNewEstateParams(params.cityCode || city.city_code)),
      );
    }
    void this.paging.refresh();
  }

  private async request(page: PageRequest) {
    this.dropReload?.();
    await this.kept.isRead;
    const query = { ...this.filter.query, ...page, ...this.place() };
    return this.isHotSale ? NewEstateService.getHotSale(query) : NewEstateService.getNewEstatePageV2(query);
  }

  private place(): HouseSearchQuery {
    const { cityCode } = this.params;
    if (cityCode) return { cityCode, ...agentScope({ cityCode }) };
    const { cityCode: kept, ...company } = this.kept.place();
    // After a change of city the customer's agent is one of the other city.
    return { cityCode: kept, ...agentScope(CHOSEN_CITY), ...(this.kept.isLeft && company) };
  }

  /** The first full page of a search is loaded once more, unless the customer has asked for anything by then. */
  private received(projects: NewEstate[], page: number): void {
    if (this.isHotSale) this.paging.noMore = true;
    if (page > 1 || projects.length < FULL_PAGE || this.hasReloaded) return;
    this.hasReloaded = true;
    this.dropReload = this.visit.after(RELOAD_MS, this.paging.refresh);
  }
}
