/*
 * Joins the chosen city, the filters and the paged list into the state of one screen. Each city
 * that arrives runs through `enter`, which loads that city's filters, renews the red envelope and
 * begins the list with the estate lookup. The trade is settled once, in the constructor, and
 * decides the kind of filters, the agent row and the fallback title.
 */
import { makeModel } from '#/core/model';
import { isLoggedIn } from '#/core/nimStore';
import { marks } from '#/core/onceADay';
import type { ChosenCity } from '#/core/records/city';
import { RENT, SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { getSellParams } from '#/ui/filter/builders';
import { type FollowedCity, followChosenCity } from '#/ui/useChosenCity';
import { DailyConsult } from '../lists/DailyConsult';
import { HouseList } from '../lists/HouseList';
import { RedEnvelope } from '../lists/RedEnvelope';
import { openingOf, tradeOf } from './presets';

/** The houses of one trade: for rent, unless it is opened for those for sale. */
export class RentHouseListModel {
  readonly tradeType: number;
  readonly list: HouseList;
  readonly redEnvelope = new RedEnvelope();
  readonly consult = new DailyConsult(marks.consultCard('RENT_HOUSE'));
  private readonly followed: FollowedCity;
  private readonly estateLookup: Promise<unknown>;

  constructor(
    visit: ScreenVisit,
    private readonly params: RouteParams['rentHouseList'],
  ) {
    this.tradeType = tradeOf(params);
    // `enter` uses `list` and `estateLookup`, which are assigned further down, so no city may be
    // reported before the constructor has finished.
    this.followed = followChosenCity(visit, (city, previous) => this.enter(city, previous));
    this.list = new HouseList(visit, {
      tradeType: this.tradeType,
      text: params.searchKey,
      opening: openingOf(params),
      cityCode: () => this.followed.city?.city_code,
      asksAgent: isLoggedIn,
      hasPinned: !params.estateGuid,
      agentRow: this.isRentHouse ? 'none' : 'afterPinned',
      onPage: this.consult.onPage,
    });
    makeModel(this);
    this.estateLookup = params.estateGuid ? this.list.loadEstate(params.estateGuid) : Promise.resolve();
  }

  get isRentHouse(): boolean {
    return this.tradeType === RENT;
  }

  /**
   * A title from the route counts only while the filter is as it was opened. For 成都市 and the title
   * 急售 this gives 成都市-急售, and after a change of filter 成都市-二手房 if the trade is sale.
   */
  get title(): string {
    const given = this.list.filter.isAsOpened && this.params.title;
    return `${this.followed.city?.city ?? '乐山市'}-${given || (this.isRentHouse ? '租房' : '二手房')}`;
  }

  get showSearchBar(): boolean {
    const { items, presets } = this.list.filter;
    return items.length + presets.length > 0;
  }

  refresh(): void {
    this.redEnvelope.renew();
    this.list.paging.pull();
    // Filters that are already there are kept; only an empty set is asked for again, and only once
    // a city is known.
    if (this.followed.city && this.list.filter.items.length === 0) this.loadFilters(this.followed.city);
  }

  private loadFilters({ city_code }: ChosenCity): void {
    const trade = this.isRentHouse ? RENT : SALE;
    this.list.filter.load(() => getSellParams(city_code, trade, true, [], { showRentType: this.isRentHouse }));
  }

  private enter(city: ChosenCity, previous?: ChosenCity): void {
    const { list } = this;
    if (previous) list.leaveCity();
    this.loadFilters(city);
    this.redEnvelope.renew();
    list.begin(this.estateLookup);
  }
}
