import { Loader } from '#/core/loader';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { openFromOutside, push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { ChosenCity } from '#/core/records/city';
import type { Estate, SearchSuggestion, SearchSuggestions } from '#/core/records/estate';
import { RENT, SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit, Stop } from '#/core/screen';
import { to, unpaired } from '#/core/to';
import { showInfo } from '#/platform/dialogs';
import { EstateService } from '#/services/api/EstateService';
import { VisitShareService } from '#/services/api/VisitShareService';
import { Paging } from '#/ui/paging';
import { type FollowedCity, followChosenCity } from '#/ui/useChosenCity';
import { type HistoryEntry, SearchHistory } from './history';

const TYPING_PAUSE_MS = 500;
const DISCOVERIES = 4;
const ESTATE_VISIT = 6;

const SHORTCUTS: SearchSuggestion[] = [
  { name: '购房赚津贴', page: 'activityHouse', params: { index: 1, weightsType: 5 } },
  { name: '直播选房', page: 'videoList' },
];

export class SearchPageModel {
  /** Any other than rent searches like buying, with a history of its own. */
  tradeType: number;
  searchText = '';
  readonly suggestions: Loader<SearchSuggestions>;
  readonly results: Paging<Estate>;
  private readonly history = new SearchHistory();
  private readonly followed: FollowedCity;
  private stopWaiting?: Stop;

  constructor(
    private readonly visit: ScreenVisit,
    { tradeType }: RouteParams['searchPage'],
  ) {
    this.tradeType = tradeType ?? SALE;
    this.results = new Paging(visit, {
      request: (page) =>
        EstateService.listEstateByName({
          ...page,
          cityCode: this.location?.city_code,
          estateName: this.searchText.trimEnd(),
        }),
      itemsPerPage: 20,
    });
    this.suggestions = new Loader(
      visit,
      () => unpaired(EstateService.loadSearchPageEstate({ cityCode: this.location?.city_code })),
      { lazy: true },
    );
    this.followed = followChosenCity(visit, (_, previous) => {
      if (previous) this.type('');
      this.suggestions.restart();
    });
    makeModel(this);
    this.history.load();
  }

  get location(): ChosenCity | undefined {
    return this.followed.city;
  }

  get historyList(): HistoryEntry[] {
    return this.history.listOf(this.tradeType);
  }

  get discoveries(): SearchSuggestion[] {
    return [...SHORTCUTS, ...rowsOf(this.suggestions.value?.searchDiscovery).slice(0, DISCOVERIES)];
  }

  get noMore(): boolean {
    return this.searchText ? this.results.noMore : !this.suggestions.isPending;
  }

  /** What has failed: the search, or what the page offers before one. */
  get retry(): (() => unknown) | undefined {
    const { suggestions, results } = this;
    if (this.searchText) return results.hasFailed ? results.retry : undefined;
    return suggestions.failure && !suggestions.value ? suggestions.restart : undefined;
  }

  countOf({ rentCount, saleCount }: Estate): string {
    return this.tradeType === RENT ? `${rentCount ?? 0}套在租` : `${saleCount ?? 0}套在售`;
  }

  type(text: string): void {
    this.searchText = text.trimStart();
    this.results.clear();
    this.stopWaiting?.();
    if (this.searchText) this.stopWaiting = this.visit.after(TYPING_PAUSE_MS, this.search);
  }

  /** The search key leads on like the row of the typed text. */
  searchTyped(): void {
    if (this.searchText) this.choose({ name: this.searchText });
  }

  /** The loss of focus and a pull. A tap on a row takes the focus too, so the rows must stay. */
  submit(): void {
    this.search();
    this.history.record(this.tradeType, { name: this.searchText.trimEnd() });
  }

  switchTrade(tradeType: number): void {
    this.type('');
    this.tradeType = tradeType;
    this.history.load();
  }

  choose({ name, guid, page, params }: SearchSuggestion): void {
    if (page === 'videoList' && !nimStore.companyConfig.live) {
      showInfo('当前城市暂未启用该功能!');
    } else if (page) {
      openFromOutside(page, params || {});
    } else {
      this.history.record(this.tradeType, { name, guid });
      if (guid) this.logVisit(guid, name);
      this.openList(name);
    }
  }

  openList(name?: string): void {
    push(this.tradeType === RENT ? 'rentHouseList' : 'sellHouseList', { searchKey: name || this.searchText.trimEnd() });
  }

  clearHistory(): void {
    this.history.clear(this.tradeType);
  }

  /** A changed text has dropped the load under way, so one that still runs is for this very text. */
  private search(): void {
    this.stopWaiting?.();
    if (this.searchText && !this.results.isLoading && !this.visit.ended) this.results.refresh();
  }

  private async logVisit(estateGuid: string, estateName: string | undefined): Promise<void> {
    const { city, city_code, lat, lng } = this.location ?? {};
    const where = { locationCity: city ?? '', cityCode: city_code ?? '', lat: lat ?? '', lng: lng ?? '' };
    const [error] = await to(
      VisitShareService.doStoreVisit({ actionType: ESTATE_VISIT, estateGuid, estateName, ...where }),
    );
    if (error) log.info('The visit could not be logged', error);
  }
}
