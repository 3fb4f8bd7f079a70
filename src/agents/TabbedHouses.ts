import { makeModel } from '#/core/model';
import type { RealHouse } from '#/core/records/house';
import type { PageData } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { type PageRequest, Paging } from '#/ui/paging';

type HouseRequest<Tab> = (tab: Tab, page: PageRequest) => Promise<{ data?: PageData<RealHouse> }>;

/** Houses under tabs. The rows of the old tab stay until those of the new one come, and keep their trade meanwhile. */
export class TabbedHouses<Tab> {
  /** None after a failed first load, so that a tap on either tab tries again. */
  marked?: Tab;
  /** The tab that the rows were requested for; before any have come, the one being requested. */
  shown: Tab;
  readonly paging: Paging<RealHouse>;
  private requested: Tab;

  constructor(visit: ScreenVisit, first: Tab, request: HouseRequest<Tab>) {
    this.marked = first;
    this.shown = first;
    this.requested = first;
    this.paging = new Paging(visit, {
      request: (page) => request(this.requested, page),
      onPage: () => this.arrive(),
      onFailure: () => this.keepTab(),
    });
    makeModel(this);
  }

  /** Tells whether the tab was another than the marked one. */
  choose(tab: Tab): boolean {
    if (tab === this.marked) return false;
    this.marked = tab;
    this.requested = tab;
    if (this.paging.page === 0) this.shown = tab;
    this.paging.refresh();
    return true;
  }

  private arrive(): void {
    this.marked = this.requested;
    this.shown = this.requested;
  }

  private keepTab(): void {
    this.marked = this.paging.page === 0 ? undefined : this.shown;
    this.requested = this.shown;
  }
}
