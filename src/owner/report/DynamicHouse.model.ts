/*
 * Loads an owner's report on one house and decides which offers, charts and screens follow from
 * it. The report is requested first under a loading dialog; its arrival starts the detail
 * requests, some of which need its city and estate. The data on the top placement loads apart from
 * that. The getters work on whatever has arrived, so they hold before, during and after loading,
 * and the open methods turn the same data into routes.
 */
import { isKnown, Loader, type RecordRequest } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { RENT, SALE } from '#/core/records/house';
import type { HouseTopReport, HouseWeekReport, OwnerHouse } from '#/core/records/owner';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { withLoading } from '#/core/withLoading';
import { OwnerService } from '#/services/api/OwnerService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { companion } from '#/services/herAgents';
import { servicesOf } from '#/services/place';
import { canBeOnTop } from '#/ui/house/ownerActions';
import { LOADING } from '../dialogs';
import { LISTED_HOUSES } from '../ownHouses';
import { areAllUpgraded, type ChartColumn, chartColumns } from './figures';

/** An owner's weekly report on a house, or the same house while it is set to the top. */
export class DynamicHouseModel {
  /**
   * Fixed when the screen opens: a `type` of 1 or "1" gives the top view, and a missing one
   * becomes NaN and gives the weekly view.
   */
  readonly isTopView: boolean;
  readonly report: Loader<HouseWeekReport>;
  readonly top: Loader<HouseTopReport>;
  /** What is requested once the report has named the house's city and estate. */
  readonly details: ReturnType<typeof detailLoaders>;
  showShare = false;

  constructor(
    visit: ScreenVisit,
    private readonly params: RouteParams['dynamicHouse'],
  ) {
    const { houseGuid = '', type } = params;
    this.isTopView = Number(type) === 1;
    // `report` is assigned only after this line, so it is passed as a function. Each request then
    // reads the report as it stands at that moment, or `{}` if there is none.
    this.details = detailLoaders(visit, houseGuid, () => this.report.value ?? {});
    this.report = new Loader(visit, () => RealHouseService.weekHouseDetail({ houseGuid }), {
      lazy: true,
      ages: 'slowly',
      // Each new report reloads all the details, also those that need nothing but the house's
      // guid.
      onValue: () => Promise.all(Object.values(this.details).map((loader) => loader.reload())),
    });
    // The report is lazy, so this call is what starts it, and with it the details.
    withLoading(LOADING, this.report.reload(), { seconds: 99, visit });
    this.top = new Loader(visit, () => OwnerService.getHouseTOPDetail({ houseGuid }), { ages: 'fast' });
    makeModel(this);
    // A change of the top placement affects both: `top` holds its details, and the list of own
    // houses decides what `setToTop` opens.
    visit.listen('houseTopEmit', () => Promise.all([this.top.reload(), this.details.ownHouses.reload()]));
  }

  get house(): HouseWeekReport {
    return this.report.value ?? {};
  }

  get isMember(): boolean {
    return !!this.details.vip.value;
  }

  get isRental(): boolean {
    return this.house.detail?.tradeType === RENT;
  }

  /** Only a home for sale can become a good house, where its company has them. */
  get showsOffer(): boolean {
    if (this.isRental || !servicesOf(this.house).goodRoomSwitch) return false;
    // The weekly view makes the offer whatever the tags say. The top view drops it once the first
    // tag is among the good-room tags.
    return !this.isTopView || !Constants.GOOD_ROOM_TAG.includes(this.house.tags?.[0] ?? '');
  }

  /** Last week of the house beside that of its estate; nothing until both are known. */
  get chart(): ChartColumn[] | undefined {
    const { counts, estateCounts } = this.details;
    // `counts` may be known and still have no value, hence the `?.` below, whereas the estate must
    // have one.
    if (!isKnown(counts) || !estateCounts.value) return undefined;
    return chartColumns(counts.value?.lastWeekStatistics, estateCounts.value.lastWeekStatistics);
  }

  private get ownHouse(): OwnerHouse | undefined {
    // Without the test for `guid`, a house that lacks one would match a report that has not come
    // yet, as both are undefined.
    return rowsOf(this.details.ownHouses.value).find(({ guid }) => guid && guid === this.house.detail?.guid);
  }

  setShowShare(showShare: boolean): void {
    this.showShare = showShare;
  }

  openHouse(): void {
    // Until the report is there, no guid is known and a tap does nothing.
    if (this.report.value) {
      // Any trade but rent, a missing one included, opens as a sale.
      const tradeType = this.isRental ? RENT : SALE;
      push('houseDetail', { guid: this.house.guid, tradeType, ...companion() });
    }
  }

  get canSetToTop(): boolean {
    // A house already at the top counts as well, since `setToTop` then has its top view to show.
    return !!this.ownHouse && (!!this.ownHouse.houseTop || canBeOnTop(this.ownHouse));
  }

  setToTop(): void {
    const { ownHouse: house } = this;
    // Opens this same screen with type 1, which makes `isTopView` true there. A house not yet at
    // the top goes to the page for placing it, and without an own house nothing opens.
    if (house?.houseTop) push('dynamicHouse', { houseGuid: house.guid, type: 1 });
    else if (house) push('houseSetToTop', { house });
  }

  renewTop(): void {
    // Takes the house from the report, so renewing does not depend on the list of own houses.
    if (this.house.detail) push('houseSetToTop', { house: this.house.detail });
  }

  openVip(): void {
    // Only when all her listed houses are upgraded does she get the list; otherwise she lands on
    // the page that `openActivity` opens.
    if (areAllUpgraded(rowsOf(this.details.ownHouses.value))) push('citySaleHouseList', { type: 3 });
    else push('citySaleHouseDetail', { type: 1 });
  }

  openActivity(): void {
    push('citySaleHouseDetail', { type: 1 });
  }

  openFeedback(): void {
    push('takeLookFeedback', { type: 1, houseGuid: this.params.houseGuid, cardFor: null });
  }

  openEstateReport(): void {
    const { cityCode, estateGuid } = this.house;
    push('houseSaleWeekly', { pageData: { cityCode, estateGuid, houseGuid: this.params.houseGuid } });
  }
}

function detailLoaders(visit: ScreenVisit, houseGuid: string, report: () => HouseWeekReport) {
  // Lazy, because a request sent before the report would go out without city or estate.
  const later = <Value>(request: RecordRequest<Value>) => new Loader(visit, request, { lazy: true });
  return {
    counts: later(() => RealHouseService.weekCount({ houseGuid })),
    vip: later(() => OwnerService.getIsVIP({ houseGuid })),
    activity: later(() => OwnerService.getCitySellActivity(report().cityCode)),
    estateCounts: later(() => RealHouseService.weekChart({ estateGuid: report().estateGuid })),
    neighbours: later(() => {
      // Read inside the request and not when the loader is made, so a reload uses the city and
      // estate of the latest report.
      const { cityCode, estateGuid } = report();
      return RealHouseService.listRealHouseV2({ cityCode, estateGuid, itemsPerPage: 3, page: 1, tradeType: SALE });
    }),
    events: later(() => RealHouseService.getWeekDynamic({ houseGuid })),
    feedback: later(() => RealHouseService.getTakeLookFeedback({ houseGuid, page: 1, itemPage: 1 })),
    ownHouses: later(() => OwnerService.getCustomerOwnerHouse2({ ...LISTED_HOUSES, cityCode: report().cityCode })),
  };
}
