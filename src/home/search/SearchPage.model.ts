/*
 * Holds the state behind the search page: the typed text, the chosen search, the results by pages,
 * the suggestions for the city, and the history. Typing clears the results and starts a pause,
 * after which `find` refreshes the paging, which in turn calls `ask` with the text and city of
 * that moment. A submit takes the same way without the pause. Taps go through `choose` or `pick`,
 * which record the entry and open a screen, and a change of city empties the text and restarts the
 * suggestions.
 */
import { Loader } from '#/core/loader';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { openFromOutside, push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { ChosenCity } from '#/core/records/city';
import type { SearchSuggestion, SearchSuggestions } from '#/core/records/estate';
import type { RouteParams } from '#/core/routes';
import { type PageData, rowsOf } from '#/core/rows';
import type { ScreenVisit, Stop } from '#/core/screen';
import { to } from '#/core/to';
import { showInfo } from '#/platform/dialogs';
import { EstateService } from '#/services/api/EstateService';
import { VisitShareService } from '#/services/api/VisitShareService';
import { companion } from '#/services/herAgents';
import { type PageRequest, Paging } from '#/ui/paging';
import { type FollowedCity, followChosenCity } from '#/ui/useChosenCity';
import type { FoundEstate } from '../map/tabs';
import { type HistoryEntry, SearchHistory } from './history';
import { findProjects } from './projects';
import { type Search, searchesOf } from './searches';

const TYPING_PAUSE_MS = 500;
/**
 * Limits the discoveries the server sends; the shortcuts come on top, so the page shows at most 2
 * + 4 = 6.
 */
const DISCOVERIES = 4;
const ESTATE_VISIT = 6;

/**
 * The `page` makes `choose` open a screen by name instead of listing houses, and keeps the
 * shortcut out of the history.
 */
const PROMOTED_HOMES = { name: '购房赚津贴', page: 'activityHouse', params: { index: 1, weightsType: 5 } };
const LIVES = { name: '直播选房', page: 'videoList' };

export class SearchPageModel {
  readonly searches: Search[];
  search: Search;
  searchText = '';
  readonly suggestions: Loader<SearchSuggestions>;
  readonly results: Paging<FoundEstate>;
  private readonly history = new SearchHistory();
  private readonly followed: FollowedCity;
  /**
   * Cancels the search that waits for the typing pause; missing until something has been typed.
   */
  private stopWaiting?: Stop;

  constructor(
    private readonly visit: ScreenVisit,
    params: RouteParams['searchPage'],
  ) {
    const { all, first } = searchesOf(params);
    this.searches = all;
    this.search = first;
    this.results = new Paging(visit, {
      request: (page) => this.ask(page),
      itemsPerPage: 20,
    });
    // The city is read when the load runs, so a restart after a move asks for the new one.
    this.suggestions = new Loader(
      visit,
      () => EstateService.loadSearchPageEstate({ cityCode: this.location?.city_code }),
      { lazy: true, ages: 'slowly' },
    );
    // The callback uses both `results` and `suggestions`, so they are built before it is handed
    // over. Without a previous city there is nothing outdated, and a text already typed is kept.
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
    return this.history.listOf(this.search.tradeType);
  }

  get suggested(): SearchSuggestions {
    // The suggestions stay loaded under a search that has none of its own, but show as empty
    // there; switching back needs no new request.
    return (this.search.hasSuggestions && this.suggestions.value) || {};
  }

  get discoveries(): SearchSuggestion[] {
    const shortcuts = nimStore.companyConfig.goodRoomSwitch ? [PROMOTED_HOMES, LIVES] : [LIVES];
    return [...shortcuts, ...rowsOf(this.suggested.searchDiscovery).slice(0, DISCOVERIES)];
  }

  get noMore(): boolean {
    // Before any text there are no pages to load, so the end is reached once the suggestions are
    // no longer pending.
    return this.searchText ? this.results.noMore : !this.suggestions.isPending;
  }

  /** What has failed: the search, or what the page offers before one. */
  get retry(): (() => unknown) | undefined {
    const { suggestions, results } = this;
    if (this.searchText) return results.hasFailed ? results.retry : undefined;
    // A failed reload offers no retry as long as an earlier value is there to show.
    return suggestions.failure && !suggestions.value ? suggestions.restart : undefined;
  }

  /**
   * Leading blanks are cut, so blanks alone count as no text; a trailing one stays, since the
   * input shows this value and a next word may follow. The old timer is stopped before a new one
   * starts, which leaves at most one search waiting.
   */
  type(text: string): void {
    this.searchText = text.trimStart();
    this.results.clear();
    this.stopWaiting?.();
    if (this.searchText) this.stopWaiting = this.visit.after(TYPING_PAUSE_MS, this.find);
  }

  /** The search key leads on like the row of the typed text. */
  searchTyped(): void {
    if (this.searchText) this.choose({ name: this.name });
  }

  /** The loss of focus and a pull. A tap on a row takes the focus too, so the rows must stay. */
  submit(): void {
    // With an empty input neither call has an effect on what is shown: `find` returns without
    // asking, and an entry without a name leaves the history as it was.
    this.find();
    this.history.record(this.search.tradeType, { name: this.name });
  }

  /** What has been typed stays, and is searched for anew where the other search finds something else. */
  switchTo(search: Search): void {
    // Compared before `search` is replaced. Sale and rent both have no `isNewHomes`, so they are
    // equal and the rows stay; from sale to new homes it is undefined against true, and the text
    // is searched for again after the pause.
    const findsOthers = search.isNewHomes !== this.search.isNewHomes;
    this.search = search;
    this.history.load();
    if (findsOthers) this.type(this.searchText);
  }

  /**
   * A suggestion with a `page` opens that screen and is not recorded. Otherwise the entry is
   * recorded, its visit is logged if it has a guid, and the list opens without waiting for either.
   * One without a name falls back to the typed text.
   */
  choose({ name, guid, page, params }: SearchSuggestion): void {
    if (page === 'videoList' && !nimStore.companyConfig.live) {
      showInfo('当前城市暂未启用该功能!');
    } else if (page) {
      openFromOutside(page, params || {});
    } else {
      const { tradeType, list } = this.search;
      this.history.record(tradeType, { name, guid });
      if (guid) this.logVisit(guid, name);
      list(name || this.name);
    }
  }

  /** One of the results. A project opens, an estate leads to its houses. */
  pick(found: FoundEstate): void {
    const { tradeType, isNewHomes } = this.search;
    if (isNewHomes) {
      // Recorded without the guid, so choosing this entry from the history later lists the
      // projects of that name and logs no estate visit.
      this.history.record(tradeType, { name: found.name });
      push('newEstateDetail', { estateGuid: found.guid, cityCode: this.location?.city_code, ...companion() });
    } else {
      this.choose(found);
    }
  }

  /** The row of the typed text. */
  listTyped(): void {
    // Records nothing itself: the tap takes the focus from the input, and the submit that follows
    // does so.
    this.search.list(this.name);
  }

  clearHistory(): void {
    this.history.clear(this.search.tradeType);
  }

  /** The typed text without the blank that a next word would follow. */
  private get name(): string {
    return this.searchText.trimEnd();
  }

  private ask(page: PageRequest): Promise<{ data?: PageData<FoundEstate> }> {
    const cityCode = this.location?.city_code;
    if (this.search.isNewHomes) return findProjects(this.name, page, cityCode);
    return EstateService.listEstateByName({ ...page, cityCode, estateName: this.name });
  }

  /** A changed text has dropped the load under way, so one that still runs is for this very text. */
  private find(): void {
    // A submit may come before the pause is over, and the timer would then ask a second time. A
    // visit that has ended starts no load, as the input can lose its focus while the page closes.
    this.stopWaiting?.();
    if (this.searchText && !this.results.isLoading && !this.visit.ended) this.results.refresh();
  }

  private async logVisit(estateGuid: string, estateName: string | undefined): Promise<void> {
    const { city, city_code, lat, lng } = this.location ?? {};
    const where = { locationCity: city ?? '', cityCode: city_code ?? '', lat: lat ?? '', lng: lng ?? '' };
    // The caller does not wait for this, so a failure is caught here and ends in the log. Missing
    // parts of the city are sent as empty strings, while a coordinate of 0 is kept.
    const [error] = await to(
      VisitShareService.doStoreVisit({ actionType: ESTATE_VISIT, estateGuid, estateName, ...where }),
    );
    if (error) log.info('The visit could not be logged', error);
  }
}
