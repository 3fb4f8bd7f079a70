/*
 * Turns what a banner, card or shortcut says into an opening filter choice, and pages through the
 * projects that match it. The filter builds its query from the subject, and request() joins that
 * query with the page asked for. Where the route names no city the kept one is needed, so no
 * request goes out before it has been read. Best sellers run through the same paging, but to
 * another endpoint and without loading filter items.
 */
import type { HouseSearchQuery } from '#/core/records/filters';
import type { NewEstate } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit, Stop } from '#/core/screen';
import { NewEstateService } from '#/services/api/NewEstateService';
import { KeptCity } from '#/ui/city/KeptCity';
import { getNewEstateParams } from '#/ui/filter/builders';
import { ListFilter } from '#/ui/filter/ListFilter';
import type { Presets } from '#/ui/filter/presets';
import { createNewEstateSearch } from '#/ui/filter/writers';
import { type PageRequest, Paging } from '#/ui/paging';
import { agentScope, NOT_SOLD_OUT, presetOf, readListOptions } from './projectQuery';

const NO_BOUND = 999_999_999;
const FULL_PAGE = 10;
const RELOAD_MS = 1000;

export class NewEstateListModel {
  /** The best sellers: one page, without filters. */
  readonly isHotSale: boolean;
  readonly filter: ListFilter;
  readonly paging: Paging<NewEstate>;
  private readonly givenTitle?: string;
  private readonly kept: KeptCity;
  private hasReloaded = false;
  private dropReload?: Stop;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['newEstateList'],
  ) {
    const { title, tag, activityType, activityEstate, type } = readListOptions(params.params) ?? {};
    const { preset, bounds } = presetOf(params, NO_BOUND);
    const { firstTime } = params;
    // firstTime joins the preset of the same label, so sort '4' and firstTime 3 open as one choice
    // that holds both.
    const presets: Presets = { ...preset, ...(firstTime && { 最近开盘: { ...preset.最近开盘, firstTime } }) };
    // A title equal to the preset's label shares its entry: 在售 with the tag 江景房 asks for sellState
    // '1' and the tag together.
    const name = title || tag || '活动楼盘';
    this.givenTitle = title;
    this.isHotSale = Boolean(type);
    this.kept = new KeptCity();
    this.paging = new Paging(visit, {
      request: (page) => this.request(page),
      onPage: (projects, page) => this.received(projects, page),
    });
    this.filter = new ListFilter(visit, {
      subject: () => ({
        sellState: NOT_SOLD_OUT,
        sort: 0,
        firstTime: 0,
        ...bounds,
        ...this.place(),
      }),
      opening: {
        ...presets,
        [name]: {
          ...presets[name],
          ...(tag && { tag }),
          ...(activityType && { activityType }),
          ...(activityEstate && { activityEstate }),
        },
      },
      text: params.searchKey,
      write: createNewEstateSearch,
      nameField: 'name',
      // Without the reset only the first search would get its second load.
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

  get title(): string {
    return (this.filter.isAsOpened && this.givenTitle) || '楼盘列表';
  }

  private async request(page: PageRequest) {
    // A reload that is still waiting would start page 1 again after a later request.
    this.dropReload?.();
    await this.kept.isRead;
    // Read after the wait, because place() may take its city from the kept one.
    const query = { ...this.filter.query, ...page };
    return this.isHotSale ? NewEstateService.getHotSale(query) : NewEstateService.getNewEstatePageV2(query);
  }

  private place(): HouseSearchQuery {
    const cityCode = this.params.cityCode || this.kept.city?.city_code;
    return { cityCode, ...agentScope({ cityCode }) };
  }

  /** The first full page of a search is loaded once more, unless the customer has asked for anything by then. */
  private received(projects: NewEstate[], page: number): void {
    if (this.isHotSale) this.paging.noMore = true;
    if (page > 1 || projects.length < FULL_PAGE || this.hasReloaded) return;
    // Set before the reload runs: its full first page comes back through here too, and would
    // schedule the next one.
    this.hasReloaded = true;
    this.dropReload = this.visit.after(RELOAD_MS, this.paging.refresh);
  }
}
