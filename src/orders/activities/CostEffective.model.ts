/*
 * Holds a list of homes of one kind, fixed by the route, which can be narrowed to a single coupon.
 * The city's configuration, the ticker and the coupons load beside the list, each in its own
 * loader. A coupon reaches the list by way of `productGuid`, which the filter's subject reads,
 * followed by a restart of the paging.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { ActivityDiscount, ActivityTicker, OnlineOrderCityConfig } from '#/core/records/order';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { OnlineOrderService } from '#/services/api/OnlineOrderService';
import { CHOSEN_CITY } from '#/services/place';
import { KeptCity } from '#/ui/city/KeptCity';
import { ListFilter } from '#/ui/filter/ListFilter';
import { Paging } from '#/ui/paging';
import { HOUSES, OFFERS_PER_PAGE, type OfferedHome, type OfferKind, PROJECTS } from './offers';

const NEW_HOMES = 2;
const FILTER_KEYS = ['city', 'region', 'price', 'sort'];

/** The weekly deals: coupons, and the homes for which they hold. */
export class CostEffectiveModel {
  readonly kind: OfferKind;
  readonly filter: ListFilter;
  readonly paging: Paging<OfferedHome>;
  readonly ticker: Loader<ActivityTicker>;
  /** The coupon to which the list is narrowed. */
  productGuid = '';
  /** The coupon whose window is open. */
  offered?: ActivityDiscount;
  private readonly kept = new KeptCity();
  private readonly config: Loader<OnlineOrderCityConfig>;
  private readonly coupons: Loader<ActivityDiscount[]>;

  constructor(visit: ScreenVisit, { orderType }: RouteParams['costEffective']) {
    // `Number` accepts the parameter as text or number: '2' gives projects. Anything else, also a
    // missing value, which becomes NaN, gives houses.
    const kind = Number(orderType) === NEW_HOMES ? PROJECTS : HOUSES;
    this.kind = kind;
    this.filter = new ListFilter(visit, {
      // A function, so the coupon and the place are read afresh at each call and not fixed when
      // the filter is made.
      subject: () => ({ productGuid: this.productGuid, ...this.kept.place() }),
      write: kind.queryOf,
      nameField: null,
      restart: () => this.paging.restart(),
    });
    this.filter.load(() => kind.filters().then((items) => items.filter(({ key }) => FILTER_KEYS.includes(key))));
    const ages = { ages: 'slowly' } as const;
    this.config = new Loader(visit, () => OnlineOrderService.loadConfig(CHOSEN_CITY), ages);
    this.ticker = new Loader(visit, () => OnlineOrderService.loadSign(), ages);
    this.coupons = new Loader(visit, () => OnlineOrderService.loadDiscounts({ type: kind.isNewHouse ? 2 : 1 }), ages);
    this.paging = new Paging(visit, {
      request: (page) => kind.list({ ...page, ...this.filter.query }),
      itemsPerPage: OFFERS_PER_PAGE,
    });
    makeModel(this);
    this.paging.refresh();
  }

  /** A pull also asks for the coupons again, when they have not come. */
  pull(): Promise<void> {
    // Only loaders that have failed are reloaded; those with a value or still under way are left
    // alone.
    for (const record of [this.config, this.ticker, this.coupons]) if (record.failure) record.reload();
    return this.paging.pull();
  }

  get startTime(): string | undefined {
    const config = this.config.value;
    return (this.kind.isNewHouse ? config?.onlineResolutionEstateConfig : config?.onlineResolutionHouseConfig)
      ?.startTime;
  }

  get discounts(): ActivityDiscount[] {
    return rowsOf(this.coupons.value);
  }

  offer(coupon?: ActivityDiscount): void {
    this.offered = coupon;
  }

  takeOffered(): Promise<void> {
    // Read before the next line clears it. Clearing `offered` is also what closes the window.
    const productGuid = this.offered?.productGuid ?? '';
    this.offered = undefined;
    return this.narrowTo(productGuid);
  }

  toggleChip({ productGuid = '' }: ActivityDiscount): Promise<void> {
    // A second tap on the chosen coupon lifts the narrowing: with A chosen, tapping A clears it
    // and tapping B changes to B.
    return this.narrowTo(productGuid === this.productGuid ? '' : productGuid);
  }

  private narrowTo(productGuid: string): Promise<void> {
    // Set before the restart, so that the new requests can already see it.
    this.productGuid = productGuid;
    return this.paging.restart();
  }
}
