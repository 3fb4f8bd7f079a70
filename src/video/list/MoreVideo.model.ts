/*
 * Keeps the choices behind a list of house videos (tab, chip, filters and city) and turns them
 * into requests for pages. A change of these leads to loadData, which restarts the paging; request
 * then asks for followed houses, nearby videos or recommended ones. Without an estate the first
 * list waits for the position, whose search runs alongside the arrival of the city. When nothing
 * is found nearby, the list moves on to the recommended houses by itself.
 */
import { runInAction } from 'mobx';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { isLoggedIn } from '#/core/nimStore';
import { number } from '#/core/readers';
import type { ChosenCity } from '#/core/records/city';
import type { HouseSearchQuery } from '#/core/records/filters';
import { RENT, SALE } from '#/core/records/house';
import type { HouseVideo } from '#/core/records/video';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { LiveVideoService } from '#/services/api/LiveVideoService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { companion, HerAgents } from '#/services/herAgents';
import { afterLogin } from '#/services/loginGuard';
import { servicesOf } from '#/services/place';
import { getRecommedAgent } from '#/services/scope';
import { getSellParams } from '#/ui/filter/builders';
import { ListFilter } from '#/ui/filter/ListFilter';
import { createSearchObject } from '#/ui/filter/writers';
import { type PageRequest, Paging } from '#/ui/paging';
import { type FollowedCity, followChosenCity } from '#/ui/useChosenCity';
import { findPosition, NOWHERE, RECOMMENDED_FIRST } from '../videoQuery';

/**
 * These share one range of numbers with RENT and SALE, because the key of a tab is also sent as
 * tradeType. OTHER_CITY is turned into ALL before it gets there.
 */
export const [FOLLOWED, ALL, OTHER_CITY] = [0, 3, 4];

export const VIDEO_TABS = [
  { key: ALL, label: '全部视频' },
  { key: SALE, label: '二手视频' },
  { key: RENT, label: '租房视频' },
  { key: FOLLOWED, label: '我的关注' },
  { key: OTHER_CITY, label: '其他城市' },
];

/**
 * The order of the keys is the order in which the chips are shown.
 */
const CHIPS = { sameEstate: '同小区', nearby: '周边楼盘', recommended: '推荐房源' };
type Chip = keyof typeof CHIPS;

/**
 * Filters with other keys are dropped from the bar in loadSearchItems.
 */
const FILTER_KEYS = ['city', 'rentprice', 'price', 'room'];

/** The houses that have a video, by tab, chip and filters. */
export class MoreVideoModel {
  current: number;
  chip: Chip;
  readonly filter: ListFilter;
  readonly paging: Paging<HouseVideo>;
  /** The rows name a house's agent only while the customer has chosen none of his company. */
  hers: HerAgents;
  private readonly followed: FollowedCity;
  private estateGuid: string;
  /**
   * Compared by identity in onClickTab: as long as it is NOWHERE, no position has been found.
   */
  private position = NOWHERE;
  /**
   * True until an empty first page proves otherwise. Another tab, another city or a found position
   * makes it true again.
   */
  private hasNearby = true;
  /** The first list waits for the position, unless the customer chooses another one meanwhile. */
  private awaitsPosition = false;
  /**
   * Total taken from the latest answer for followed houses; onPage needs it to know the last page.
   */
  private followedPages = 0;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['moreVideo'],
  ) {
    this.hers = new HerAgents(visit, params.appointAgent);
    // The key of FOLLOWED is 0, so ?? is needed here: || would turn it into ALL. An unknown type
    // becomes ALL, and so does FOLLOWED for someone not logged in.
    const asked = VIDEO_TABS.find(({ key }) => key === number(params.type))?.key ?? ALL;
    this.current = asked === FOLLOWED && !isLoggedIn() ? ALL : asked;
    this.estateGuid = params.estateGuid ?? '';
    this.chip = params.estateGuid ? 'sameEstate' : 'nearby';
    this.filter = new ListFilter(visit, {
      // A function, so that each query sees the tab, city and chip of that moment.
      subject: () => ({
        tradeType: this.current === OTHER_CITY ? ALL : this.current,
        cityCode: this.chooseLocation?.city_code,
        ...this.about,
      }),
      write: (items) => this.narrow(createSearchObject(items)),
      nameField: null,
      restart: () => this.loadData(),
    });
    this.paging = new Paging(visit, {
      request: (page) => this.request(page),
      arrange: (houses) => (this.current === FOLLOWED ? houses.filter(({ videoUrl }) => videoUrl) : houses),
      onPage: (houses, page) => this.onPage(houses, page),
      onFailure: (error) => {
        log.info('The videos could not be loaded', error);
        // Only an empty, unfiltered nearby list gives way after a failure; rows already shown and
        // filters already chosen are kept.
        if (this.isNearby && this.paging.rows.length === 0 && !this.filter.isNarrowed) this.recommend();
      },
    });
    const { cityCode } = params;
    // Only the code is known here, so the name stays empty and the screen shows 选择城市 in its place.
    const first = cityCode ? { city_code: cityCode, city: '' } : undefined;
    this.followed = followChosenCity(visit, (city, previous) => this.onCity(city, previous), first);
    makeModel(this);
    visit.listen('homeFollowChanged', this.onFollow);
    if (!params.estateGuid) void this.loadLocation();
  }

  get chooseLocation(): ChosenCity | undefined {
    return this.followed.city;
  }

  /** The followed houses have no bar, and those of another city have that city's. */
  get showSearchBar(): boolean {
    return this.chooseLocation !== undefined && this.current !== FOLLOWED && this.current !== OTHER_CITY;
  }

  /** Followed houses are listed also where the city's company runs no videos. */
  get videos(): HouseVideo[] {
    const { live } = servicesOf({ cityCode: this.chooseLocation?.city_code });
    return this.current === FOLLOWED || live ? this.paging.rows : [];
  }

  get isWaiting(): boolean {
    const { isLoading, page, hasFailed } = this.paging;
    // Page 0 without a failure means that nothing has been answered yet, for instance while the
    // city is unknown, so the list must not count as empty.
    return this.awaitsPosition || isLoading || (page === 0 && !hasFailed);
  }

  get chips(): { chip: Chip; label: string }[] {
    // An empty estateGuid is falsy and hides its chip. Without an estate and with nothing nearby,
    // only 推荐房源 is left.
    const isShown = { sameEstate: this.estateGuid, nearby: this.hasNearby, recommended: true };
    return (Object.keys(CHIPS) as Chip[]).filter((chip) => isShown[chip]).map((chip) => ({ chip, label: CHIPS[chip] }));
  }

  isRent(house: HouseVideo): boolean {
    return this.current === RENT || house.tradeType === RENT;
  }

  handleTab(tab: number): void {
    if (tab === this.current) return;
    // The tab changes only after the login, so the old one stays current if the customer gives up.
    if (tab === FOLLOWED) afterLogin(() => this.switchTab(tab));
    else this.switchTab(tab);
  }

  onClickTab(chip: Chip): void {
    if (chip === this.chip) return;
    this.chip = chip;
    // Without a position the old rows are cleared and the search for it starts again; loadLocation
    // then loads the list.
    if (chip === 'nearby' && this.position === NOWHERE) {
      this.paging.clear();
      void this.loadLocation();
    } else this.loadData();
  }

  loadMore(): void {
    // Asks videos rather than the paging, so rows that are hidden in this city do not draw further
    // pages.
    if (this.videos.length > 0) void this.paging.loadMore();
  }

  openFeed(house: HouseVideo): void {
    const { guid: houseGuid, cityCode } = house;
    push('videoList', { houseGuid, cityCode, isRentHouse: this.isRent(house), ...companion() });
  }

  private get isNearby(): boolean {
    return this.current !== FOLLOWED && this.current !== OTHER_CITY && this.chip === 'nearby';
  }

  /** What the chip says. Another city is listed whole. */
  private get about(): HouseSearchQuery {
    if (this.isNearby) return { ...this.position };
    // Under OTHER_CITY the estate is left out even while its chip is still the chosen one.
    const isWhole = this.chip !== 'sameEstate' || this.current === OTHER_CITY;
    return isWhole ? { estateGuid: '', sort: RECOMMENDED_FIRST } : { estateGuid: this.estateGuid };
  }

  /** The prices of the bar under all videos are those of homes for sale. What no bar shows must not narrow the list. */
  private narrow(choices: HouseSearchQuery): HouseSearchQuery {
    if (this.current === OTHER_CITY) return {};
    // A price of 150-99999 under ALL thus goes out with tradeType SALE in place of ALL.
    return this.current === ALL && choices.price ? { ...choices, tradeType: SALE } : choices;
  }

  private switchTab(tab: number): void {
    // Every tab but RENT uses the filters for sale, so going from ALL to SALE keeps the bar, while
    // SALE to RENT rebuilds it.
    const needsOtherFilters = (tab === RENT) !== (this.current === RENT);
    this.hasNearby = true;
    this.current = tab;
    if (needsOtherFilters) this.loadSearchItems();
    this.loadData();
  }

  private onFollow({ guid, follows }: { guid?: string; follows: boolean }): void {
    if (this.current !== FOLLOWED) return;
    // A newly followed house is not among the rows and has to be fetched; one no longer followed
    // can simply be taken out.
    if (follows) void this.paging.refresh();
    else this.paging.remove((house) => house.guid === guid);
  }

  /**
   * Without a previous city this is the first one, and its list is left to loadLocation if that is
   * still waiting. A later city means a move.
   */
  private onCity(city: ChosenCity, previous?: ChosenCity): void {
    if (previous) this.filter.leaveCity();
    this.loadSearchItems();
    if (previous) void this.moveTo(city);
    else if (!this.awaitsPosition) this.loadData();
  }

  private async moveTo(city: ChosenCity): Promise<void> {
    this.estateGuid = '';
    this.hasNearby = true;
    if (this.chip === 'sameEstate') this.chip = 'recommended';
    // Cleared before the wait, so the old city's rows do not stand under the new city.
    this.paging.clear();
    await to(getRecommedAgent({ cityCode: city.city_code }));
    // Another city may have been chosen during the wait; its own call of moveTo then does the
    // loading.
    if (this.chooseLocation !== city || this.visit.ended) return;
    runInAction(() => (this.hers = new HerAgents(this.visit, this.params.appointAgent)));
    this.loadData();
  }

  private async loadLocation(): Promise<void> {
    this.awaitsPosition = true;
    const position = await findPosition();
    if (this.visit.ended) return;
    runInAction(() => {
      // A late position is kept for the nearby chip even when the customer has already chosen
      // another list, but then the chip and rows stay as they are.
      if (position) Object.assign(this, { position, hasNearby: true });
      if (!this.awaitsPosition) return;
      // Also reached without a position: the nearby list is then asked for with NOWHERE, and an
      // empty answer leads on to the recommended houses.
      this.chip = 'nearby';
      this.loadData();
    });
  }

  private loadSearchItems(): void {
    if (!this.chooseLocation) return;
    const { city_code } = this.chooseLocation;
    const trade = this.current === RENT ? RENT : SALE;
    const build = async () =>
      (await getSellParams(city_code, trade)).filter(({ key }) => FILTER_KEYS.includes(key ?? ''));
    void this.filter.load(build);
  }

  private loadData(): void {
    // Cleared even when the city is still missing: onCity then sees that nobody waits and loads
    // the list itself.
    this.awaitsPosition = false;
    if (this.chooseLocation) void this.paging.restart();
  }

  private request(page: PageRequest) {
    const toast = this.isNearby ? '加载中...' : '数据加载中···';
    const request = this.current === FOLLOWED ? this.attentionHouse(page) : this.loadVideos(page);
    return withLoading(toast, request, { seconds: 999, visit: this.visit });
  }

  private loadVideos(page: PageRequest) {
    // The page fields come last so that no filter can replace them.
    const query = { ...this.filter.query, ...page };
    return this.isNearby ? LiveVideoService.getNearByVideo(query) : LiveVideoService.getRecommendVideoList(query);
  }

  private async attentionHouse(page: PageRequest): Promise<{ data?: HouseVideo[] }> {
    const query = { ...page, estateGuid: this.estateGuid, tradeType: FOLLOWED };
    const { data } = await RealHouseService.pageCollection(query);
    // Set before the page is returned, as onPage compares against it. An answer without data gives
    // 0, which ends the list.
    runInAction(() => (this.followedPages = data?.pages ?? 0));
    return { data: data?.records };
  }

  private onPage(houses: HouseVideo[], page: number): void {
    if (this.current === FOLLOWED) {
      // Must precede loadMore, so the paging knows its end. With 4 pages and none filmed, pages 1
      // to 3 each ask for the next and page 4 stops the chain.
      this.paging.noMore = page >= this.followedPages;
      if (!houses.some(({ videoUrl }) => videoUrl)) void this.paging.loadMore();
    } else if (page === 1 && houses.length === 0 && this.isNearby && !this.filter.isNarrowed) {
      this.hasNearby = false;
      this.recommend();
    }
  }

  private recommend(): void {
    this.chip = 'recommended';
    this.loadData();
  }
}
