/*
 * Holds the state of the estate list: the filter, the pages and the city the list belongs to. A
 * change of filter restarts the paging, whose request waits for the city, loads the recommended
 * estates for a first page and then asks for the page itself. The recommended estates lead the
 * rows only while the filter is not narrowed. One loading toast is shared by all requests and goes
 * with the answer, a failure or the end of the visit.
 */
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import type { Estate } from '#/core/records/estate';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { removeLoading, showLoading } from '#/platform/dialogs';
import { EstateService } from '#/services/api/EstateService';
import { KeptCity } from '#/ui/city/KeptCity';
import { getEstateParams } from '#/ui/filter/builders';
import { ListFilter } from '#/ui/filter/ListFilter';
import { createEstateSearchObject } from '#/ui/filter/writers';
import { type PageRequest, Paging } from '#/ui/paging';

/** The strip that leads every first page. */
export const RANKING_HEADER = 'rankingHeader';

export class EstateListModel {
  readonly filter: ListFilter;
  readonly paging: Paging<Estate, Estate | typeof RANKING_HEADER>;
  private readonly kept: KeptCity;
  private recommendEstate: Estate[] = [];
  /**
   * Undefined while no toast of this model is open.
   */
  private toast?: number;

  constructor(
    private readonly visit: ScreenVisit,
    { searchKey }: RouteParams['estateList'],
  ) {
    // The order matters: the filter reads paging.restart at once, so paging has to exist by then.
    // Paging reaches the filter only inside callbacks, which is why refresh comes last.
    this.kept = new KeptCity();
    this.paging = new Paging(visit, {
      request: (page) => this.request(page),
      arrange: (estates, page) => (page === 1 ? [RANKING_HEADER, ...this.leadingEstates(), ...estates] : estates),
      onPage: () => this.removeToast(),
      onFailure: (error) => {
        log.info('The estates could not be loaded', error);
        this.removeToast();
      },
    });
    this.filter = new ListFilter(visit, {
      subject: () => this.kept.place(),
      text: searchKey,
      write: createEstateSearchObject,
      restart: this.paging.restart,
    });
    makeModel(this);

    visit.onEnd(this.removeToast);
    this.filter.load(getEstateParams);
    this.paging.refresh();
  }

  /** A city that was chosen by position has "市" in its name already. */
  get rankingTitle(): string {
    // Strips a final "市" before adding one, so 乐山 and 乐山市 both give 乐山市人气小区榜单. Without a city only
    // the fixed part remains.
    return `${this.kept.city?.city?.replace(/市$/, '') ?? ''}市人气小区榜单`;
  }

  private async request(page: PageRequest) {
    await this.kept.isRead;
    // The screen may have closed during the wait; a toast opened now would come after the clean-up
    // at the visit's end.
    if (this.visit.ended) return undefined;
    // Removing the former toast first keeps overlapping requests down to one.
    this.removeToast();
    this.toast = showLoading('加载中...', 999);
    // Has to finish before the guids are collected below, or the first page would be asked for
    // with the former recommendations. An overtaken request leaves the toast alone, as it now
    // belongs to the newer one.
    if (page.page === 1 && !(await this.loadRecommended())) return undefined;
    const estateGuids = this.leadingEstates().map(({ guid }) => guid);
    return EstateService.listEstateByPageV3({ ...this.filter.query, ...page, estateGuids });
  }

  /** False when a newer first page has taken over. After a failure the former estates stay. */
  private async loadRecommended(): Promise<boolean> {
    const answer = await this.visit.latest('recommended', to(EstateService.listEstateByPageV2(this.kept.place())));
    if (!answer) return false;
    const [error, reply] = answer;
    if (error) log.info('The recommended estates could not be loaded', error);
    else this.recommendEstate = rowsOf(reply.data);
    return true;
  }

  /**
   * Used for both the request's guids and the first page's rows, so what is sent matches what is
   * shown.
   */
  private leadingEstates(): Estate[] {
    return this.filter.isNarrowed ? [] : this.recommendEstate;
  }

  private removeToast(): void {
    if (this.toast !== undefined) removeLoading(this.toast);
    this.toast = undefined;
  }
}
