/*
 * Decides what the result page offers after a finished task and where its two ways out lead. The
 * `type` from the route steers both `goOn`, for the main button, and `goBack`, which the back key
 * shares. Beside that it loads houses of the same estate for the marked tab, and puts the tab back
 * when a load fails. Suggestions come ready with the route and are not requested here.
 */
import { alertOn } from '#/core/alertOn';
import { emit } from '#/core/events';
import { isRecord } from '#/core/isRecord';
import { Loader } from '#/core/loader';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { jump, popThrough, push, returnTo } from '#/core/navigation';
import { RENT, type RealHouse, SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import type { Failure } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { RealHouseService } from '#/services/api/RealHouseService';
import { companion } from '#/services/herAgents';
import { platformName } from '#/services/text/companyTexts';
import { bindBackKey, LOADING } from '../dialogs';
import { STATUS } from '../listing/modes';
import { RESULT } from './resultKinds';

/** `tradeType` is text here: "出租" marks a house for rent. */
export type SuggestedHouse = Omit<RealHouse, 'tradeType'> & { tradeType?: string | number };

/**
 * Handed to `showOwnHouses` in the place of a trade.
 */
const TAKEN_DOWN_TAB = 3;

export class HouseDetailEditSuccessModel {
  readonly type: number;
  readonly suggestions: SuggestedHouse[];
  /** The marked tab; the rows keep the trade with which they were loaded. */
  tab = SALE;
  readonly neighbours: Loader<{ tradeType: number; houses: RealHouse[] }>;
  showAgent = false;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['houseDetailEditSuccess'],
  ) {
    // The route may carry text. A missing or unreadable type becomes NaN, which equals no
    // `RESULT`, so `goOn` then ends in `goBack`.
    this.type = Number(params.type);
    this.suggestions = Array.isArray(params.guessLikeList) ? params.guessLikeList.filter(isRecord) : [];
    // Being lazy, it waits for a `reload`, which the constructor gives only when there is an
    // estate to ask about.
    this.neighbours = new Loader(visit, () => this.requestNeighbours(), {
      lazy: true,
      ages: 'slowly',
      onFailure: (failure) => this.revertTab(failure),
    });
    makeModel(this);
    if (params.estateGuid) this.neighbours.reload();
    // `goBack` is passed on without its object, so it has to be bound by now; this line therefore
    // stays below `makeModel`.
    bindBackKey(visit, this.goBack);
  }

  chooseTab(tradeType: number): void {
    if (tradeType === this.tab) return;
    // The tab must change before the reload, since `requestNeighbours` reads the trade from it.
    this.tab = tradeType;
    this.neighbours.reload();
  }

  /**
   * Leaves for the list of own houses after an owner's own edit. Otherwise it closes the page and
   * tells the page concerned to refresh; types without an event of their own send
   * `updateVerifyDetail`.
   */
  goBack(): void {
    if (this.leadsToOwnHouses) return void showOwnHouses(this.tradeType);
    this.visit.close();
    if (this.type === RESULT.booked) emit('updateHouseConfirmInfo');
    else if (this.type === RESULT.demandConfirmed) emit('updateCustomerVerifyDetail');
    else emit('updateVerifyDetail');
  }

  /**
   * A recommended house leads to its detail page unless the owner edited it. That case falls
   * through to `goBack`, which opens the list of own houses, as does `verified`, which just closes
   * the page.
   */
  goOn(): void {
    if (this.type === RESULT.booked || this.type === RESULT.demandConfirmed) jump('homePage');
    else if (this.type === RESULT.takenDown) showOwnHouses(TAKEN_DOWN_TAB);
    else if (this.type === RESULT.activated) showOwnHouses(this.tradeType);
    else if (this.type === RESULT.recommended && !this.leadsToOwnHouses) this.openPublishedHouse();
    else this.goBack();
  }

  setShowAgent(showAgent: boolean): void {
    this.showAgent = showAgent;
  }

  private get tradeType(): number {
    return this.params.Trade === '出租' ? RENT : SALE;
  }

  private get leadsToOwnHouses(): boolean {
    return this.type === RESULT.recommended && this.params.ownerConfirmStatus === STATUS.ownEdit;
  }

  private openPublishedHouse(): void {
    const { houseGuid, agent } = this.params;
    if (houseGuid) {
      push('houseDetail', { guid: houseGuid, tradeType: this.tradeType, ...companion() });
      return;
    }
    // Without a guid there is no detail page to open. The second button shows the agent only if
    // the agent has a guid.
    alertOn(this.visit, `您的房源还未发布到${platformName()}平台,请联系经纪人确认房源发布情况。`, [
      { text: '残忍拒绝', style: 'cancel' },
      { text: '联系经纪人', onPress: () => this.setShowAgent(!!agent?.guid) },
    ]);
  }

  private async requestNeighbours() {
    // Read once before waiting, so the houses stay paired with the trade they were requested for
    // even if the tab changes meanwhile.
    const tradeType = this.tab;
    const request = RealHouseService.getSameHouseByEstate(this.params.estateGuid, tradeType, 0, 999_999, 1, 5);
    const { data } = await withLoading(LOADING, request, { visit: this.visit });
    return { data: { tradeType, houses: rowsOf(data) } };
  }

  private revertTab(failure: Failure): void {
    log.info("The estate's houses could not be loaded", failure);
    // Goes back to the trade of the rows still held. With sale houses loaded and a failed switch
    // to rent, the mark returns to `SALE`, as it does when nothing has loaded yet.
    this.tab = this.neighbours.value?.tradeType ?? SALE;
  }
}

/** The form whose result this is has done its work: the way back from the list leads past it. */
function showOwnHouses(tradeType: number): void {
  popThrough('houseDetailEdit');
  returnTo('myBusinessList', { tradeType });
}
