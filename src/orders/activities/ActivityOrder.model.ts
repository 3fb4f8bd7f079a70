/*
 * Holds the state of a list of homes with two kinds, of which one is shown at a time. The paging
 * asks the current kind for its pages and adds the current filter's query, both read when a
 * request is made. Changing the kind therefore means replacing the filter and restarting the same
 * paging.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { ActivityTicker } from '#/core/records/order';
import type { ScreenVisit } from '#/core/screen';
import { OnlineOrderService } from '#/services/api/OnlineOrderService';
import { afterLogin } from '#/services/loginGuard';
import { CHOSEN_CITY } from '#/services/place';
import { KeptCity } from '#/ui/city/KeptCity';
import { ListFilter } from '#/ui/filter/ListFilter';
import { Paging } from '#/ui/paging';
import { HOUSES, OFFERS_PER_PAGE, type OfferedHome, type OfferKind } from './offers';

/** The landing page of ordering with earnest money. */
export class ActivityOrderModel {
  kind = HOUSES;
  filter: ListFilter;
  readonly paging: Paging<OfferedHome>;
  readonly ticker: Loader<ActivityTicker>;
  private readonly kept = new KeptCity();

  constructor(private readonly visit: ScreenVisit) {
    this.ticker = new Loader(visit, requestTicker, { ages: 'slowly' });
    this.paging = new Paging(visit, {
      request: (page) => this.kind.list({ ...page, ...this.filter.query }),
      itemsPerPage: OFFERS_PER_PAGE,
    });
    // Must come before the first refresh, whose request reads `this.filter`.
    this.filter = this.newFilter();
    makeModel(this);
    this.paging.refresh();
  }

  async switchTo(kind: OfferKind): Promise<void> {
    if (kind === this.kind) return;
    // The kind is set first because `newFilter` takes its query writer and its items from it.
    this.kind = kind;
    this.filter = this.newFilter();
    await this.paging.restart();
  }

  /** Calling and chatting are done on the home's own page. */
  consult(home: OfferedHome): void {
    // Taken before the login, so a change of tab in the meantime cannot pair this home with the
    // other kind.
    const { kind } = this;
    afterLogin(() => kind.open(home));
  }

  order(home: OfferedHome): void {
    const { kind } = this;
    afterLogin(() => kind.order(home));
  }

  private newFilter(): ListFilter {
    const filter = new ListFilter(this.visit, {
      subject: () => this.kept.place(),
      write: this.kind.queryOf,
      nameField: null,
      restart: () => this.paging.restart(),
    });
    filter.load(this.kind.filters);
    return filter;
  }
}

/** The city's configuration is requested only to learn that it has the activity. */
async function requestTicker() {
  await OnlineOrderService.loadConfig(CHOSEN_CITY);
  return OnlineOrderService.loadSign();
}
