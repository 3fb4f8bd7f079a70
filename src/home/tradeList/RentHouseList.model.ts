import { runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import { isLoggedIn } from '#/core/nimStore';
import { marks } from '#/core/onceADay';
import type { ChosenCity } from '#/core/records/city';
import { RENT, SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit, Stop } from '#/core/screen';
import { getSellParams } from '#/ui/filter/builders';
import type { FilterItem } from '#/ui/filter/filterItem';
import { type FollowedCity, followChosenCity } from '#/ui/useChosenCity';
import { DailyConsult } from '../lists/DailyConsult';
import { HouseList } from '../lists/HouseList';
import { RedEnvelope } from '../lists/RedEnvelope';
import { firstQuery, presetFilters, tradeOf } from './presets';

const SECOND_LOAD_MS = 1000;

/** The houses of one trade: for rent, unless it is opened for those for sale. */
export class RentHouseListModel {
  readonly tradeType: number;
  /** The first text of the search box; missing while the estate's name is being looked up. */
  searchKey?: string = undefined;
  readonly list: HouseList;
  readonly redEnvelope = new RedEnvelope();
  readonly consult = new DailyConsult(marks.consultCard('RENT_HOUSE'));
  private readonly followed: FollowedCity;
  private readonly estateLookup: Promise<void>;
  /** Set once the second load of this query has been scheduled. */
  private stopSecondLoad?: Stop;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['rentHouseList'],
  ) {
    this.tradeType = tradeOf(params);
    this.followed = followChosenCity(visit, (city, previous) => this.enter(city, previous));
    this.list = new HouseList(visit, {
      query: firstQuery(params),
      place: () => ({ cityCode: this.followed.city?.city_code }),
      asksAgent: isLoggedIn,
      agentRow: this.isRentHouse ? 'none' : 'afterPinned',
      hasSearchBox: true,
      onPage: (page) => this.onPage(page),
      onSearch: () => {
        this.stopSecondLoad?.();
        this.stopSecondLoad = undefined;
      },
    });
    // Pinned houses are of any estate.
    this.list.isAddHouseTop = !params.estateGuid && !params.searchKey;
    makeModel(this);
    this.estateLookup = this.findSearchKey();
  }

  get isRentHouse(): boolean {
    return this.tradeType === RENT;
  }

  get title(): string {
    return `${this.followed.city?.city ?? '乐山市'}-${this.params.title || '租房'}`;
  }

  /** The bar reads its search text only once, so it waits for the estate's name too. */
  get showSearchBar(): boolean {
    return this.list.filter.items.length > 0 && this.searchKey !== undefined;
  }

  /** A pull goes back to the order with which the list opened. */
  refresh(): void {
    this.redEnvelope.renew();
    this.list.filter.query.sort = this.params.defaultSort || 0;
    this.list.paging.pull();
    if (this.followed.city && this.list.filter.items.length === 0) this.loadFilters(this.followed.city);
  }

  private async findSearchKey(): Promise<void> {
    const { estateGuid, searchKey } = this.params;
    const name = estateGuid ? await this.list.loadEstate(estateGuid) : searchKey;
    runInAction(() => {
      this.searchKey = name || '';
    });
  }

  private loadFilters({ city_code }: ChosenCity, previous?: ChosenCity): void {
    const { list, params } = this;
    const build = () => getSellParams(city_code, this.isRentHouse ? RENT : SALE, true, params.defaultTags);
    const preset = (items: FilterItem[]) => presetFilters(items, params);
    if (previous) list.filter.moveTo(build, preset);
    else list.filter.load(build, preset);
  }

  private enter(city: ChosenCity, previous?: ChosenCity): void {
    const { list } = this;
    this.loadFilters(city, previous);
    this.redEnvelope.renew();
    list.begin(this.estateLookup.then(() => (list.isAddHouseTop ? list.loadHouseTopList() : undefined)));
  }

  private onPage(page: number): void {
    this.consult.onPage(page);
    if (page > 1 || this.list.paging.noMore) return;
    this.stopSecondLoad ??= this.visit.after(SECOND_LOAD_MS, this.loadAgain);
  }

  /** A full first page is loaded a second time, unless the customer has moved on. */
  private async loadAgain(): Promise<void> {
    const { paging } = this.list;
    if (paging.page !== 1 || paging.isLoading) return;
    this.redEnvelope.renew();
    await paging.refresh();
  }
}
