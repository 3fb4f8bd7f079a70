/*
 * Holds the state of the deal schedule and decides when the contract may be opened for signing.
 * The deal loads first, and its arrival starts the promises and the risk film, whose requests need
 * the company and city found in it. Whether the film is required or already watched then settles
 * if the page leads on to signing or lifts its cover. The contract's status is loaded beside the
 * deal and consulted for withdrawal and refusals. Steps that follow a wait check that the page is
 * still in front or its visit still running, since she may have moved on meanwhile.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { currentScene, pop, push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { DealContract, RiskVideo, ServicePromise, ServicePromiseGroup } from '#/core/records/deal';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit, Stop } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail, showInfo } from '#/platform/dialogs';
import { DealContractService } from '#/services/api/DealContractService';
import {
  contractTarget,
  hasWatchedRiskVideo,
  isWithdrawn,
  markRiskVideoWatched,
  RISK_VIDEO_TAB,
  WITHDRAWN,
} from '#/services/contractTarget';
import { AGREEMENT_TABS } from '../agreement/agreementTabs';
import { allPromises } from '../promises/allPromises';
import { backOfficeDeal, type Deal, onlineDeal } from './deal';

const FORWARD_SECONDS = 2;

export class DealScheduleModel {
  tab: number;
  /** The video tab shows only its cover while it is unknown whether the video must be watched. */
  isCovered: boolean;
  /**
   * Her choice of money over steps; kept here, it outlives the deal tab when another tab takes its
   * place.
   */
  wantsFunds = false;
  readonly deal: Loader<Deal>;
  readonly video: Loader<RiskVideo>;
  readonly promiseGroups: Loader<ServicePromiseGroup[]>;
  private readonly status: Loader<DealContract>;
  private stopForward?: Stop;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['dealSchedule'],
  ) {
    const { guid } = params;
    this.tab = this.firstTab;
    // A page that opens on the deal itself has nothing to hide; the other tabs start covered until
    // loadServices or showNoServices decides.
    this.isCovered = this.tab !== 0;
    this.deal = new Loader(visit, () => withLoading('加载中...', this.requestDeal(), { seconds: 999, visit }), {
      required: true,
      onValue: () => (guid ? this.loadServices() : this.showNoServices()),
    });
    this.status = new Loader(visit, () => (guid ? DealContractService.getContractStatusByGuid(guid) : undefined));
    // Lazy, like the promises below: before the deal is there, company would give empty ids.
    this.video = new Loader(visit, () => DealContractService.getRiskVideo(this.company), { lazy: true });
    this.promiseGroups = new Loader(visit, () => DealContractService.getAllPromise(this.company), { lazy: true });
    makeModel(this);
    visit.listen('refreshOrderDetail', this.catchUp);
  }

  get promises(): ServicePromise[] {
    return allPromises(this.promiseGroups.value);
  }

  /**
   * A back-office deal carries no contract and so gets no bar, nor does a lease.
   */
  get hasTabBar(): boolean {
    return !!this.deal.value?.contract && !this.deal.value.isLease;
  }

  /**
   * The tab asked for by the route, not the one now shown: '2' gives 2, while 7 or a missing index
   * gives 0. It stays the same when she changes tabs, so it still tells later why the page was
   * opened.
   */
  private get firstTab(): number {
    const tab = Number(this.params.chooesTabIndex);
    return [1, 2, 3].includes(tab) ? tab : 0;
  }

  private get company() {
    return { companyGuid: this.deal.value?.companyGuid ?? '', cityCode: this.deal.value?.cityCode ?? '' };
  }

  showTab(tab: number): void {
    this.tab = tab;
  }

  showFunds(wantsFunds: boolean): void {
    this.wantsFunds = wantsFunds;
  }

  loadData(): void {
    this.deal.reload();
    this.status.reload();
  }

  async enterAgreementDetail(): Promise<void> {
    const { guid, contractId } = this.params;
    const deal = this.deal.value;
    if (!deal) return;
    const { progress, promises, schedule } = AGREEMENT_TABS;
    // The progress tab needs an online contract and the schedule tab needs steps. An online deal
    // with one step gets all three keys, a back-office deal without steps gets the promises alone.
    const tabKeys = [...(guid ? [progress] : []), promises, ...(deal.steps.length ? [schedule] : [])].map(
      ({ key }) => key,
    );
    if (!guid)
      return push('agreementDetail', { signUrl: deal.documentUrl, offlineContract: true, contractId, tabKeys });

    // Uses the status already loaded and asks again if there is none; a failed request leaves an
    // empty status, and its message is preferred below to the general refusal.
    const status = this.status.value ?? (await this.status.reload()) ?? {};
    // A loaded film that is not required counts as watched. With no film loaded, the stored mark
    // decides.
    const isWatched =
      (this.video.value && !this.video.value.switchRiskVideo) || (await hasWatchedRiskVideo(deal.contract ?? { guid }));
    const params = { tabKeys, cityCode: deal.cityCode };
    const target = contractTarget(status, isWatched, { contract: deal.contract, params });
    if (!target || !this.visit.isFront) return;
    if ('refusal' in target) showFail(this.status.failure?.msg ?? target.refusal);
    else if (target.route === 'dealSchedule') this.showTab(RISK_VIDEO_TAB);
    else push('agreementDetail', target.params);
  }

  async enterVideoPlay(): Promise<void> {
    const contract = this.deal.value?.contract;
    if (!contract) return void showFail('当前合同信息有误,请重试');
    const isWatched = await hasWatchedRiskVideo(contract);
    if (isWatched === undefined || !this.visit.isFront) return;

    const player = { videoUrl: this.video.value?.content, screenType: 0 };
    // A contract that is still being drafted has nothing to sign yet.
    if (isWatched || !contract.signUrl) push('videoPlayScreen', player);
    else if (!this.video.value?.switchRiskVideo) this.onPlayEnd();
    else push('videoPlayScreen', { ...player, isShowProgress: false, onPlayEnd: this.onPlayEnd });
  }

  /**
   * Reached from the player, from a skipped film and from the timer of forwardToSigning.
   */
  private onPlayEnd(): void {
    const contract = this.deal.value?.contract;
    if (!contract || this.visit.ended) return;
    // Either record may carry the withdrawal: the contract comes with the deal, the status from
    // its own request.
    if (isWithdrawn(contract) || isWithdrawn(this.status.value)) {
      showFail(WITHDRAWN);
      return;
    }
    const { signUrl, contractId, guid, contractTrade } = contract;
    // Marked before the signing link is checked, so the film counts as watched even when there is
    // nothing to sign.
    markRiskVideoWatched(contract);
    if (!signUrl) return;
    const { cityCode } = this.company;
    const way = { isPlayEnd: this.firstTab === 0, isTransfer: this.params.isTransfer, cityCode };
    // Behind the contract lies its deal, not the film that has ended.
    if (currentScene() === 'videoPlayScreen') pop();
    push('agreementDetail', { signUrl, contractId, guid, contractTrade, ...way });
  }

  /** Perhaps under the signing page, so without a toast and without leading on to it again. */
  private async catchUp(): Promise<void> {
    if (!this.deal.value) return;
    this.status.reload();
    const [, reply] = await to(this.requestDeal());
    // A failed or empty reply keeps the deal that is already on show.
    if (reply?.data) this.deal.set(reply.data);
  }

  private async requestDeal(): Promise<{ data?: Deal }> {
    const { guid, contractId } = this.params;
    if (guid) {
      const { data } = await DealContractService.getContractStep(guid);
      return { data: data && onlineDeal(data) };
    }
    const query = { Mobile: nimStore.currentUserInfo.phone, ContractId: contractId };
    const { data } = await DealContractService.getOfflineContractDetail(query);
    return { data: data && backOfficeDeal(data) };
  }

  private async loadServices(): Promise<void> {
    // The deal tab does not depend on the film, so it need not wait for the reply below.
    if (this.tab === 0) this.uncover();
    this.promiseGroups.reload();
    await this.video.reload();
    const { value, failure, isPending } = this.video;
    if (isPending || this.visit.ended) return;
    // A failed request does not make the film optional; the page then stays on its tab unless the
    // stored mark says she has watched it.
    const isOptional = !failure && !value?.switchRiskVideo;
    // Whoever leads her here may not know that she has watched it from her order.
    const isDone = isOptional || (this.isCovered && (await hasWatchedRiskVideo(this.deal.value?.contract ?? {})));
    if (this.firstTab === RISK_VIDEO_TAB && isDone) this.forwardToSigning();
    else this.uncover();
  }

  /** A deal of the back office has neither film nor promises. */
  private showNoServices(): void {
    this.video.set(undefined);
    this.promiseGroups.set(undefined);
    this.uncover();
  }

  private forwardToSigning(): void {
    if (this.visit.isFront) showInfo('跳转中...', FORWARD_SECONDS);
    this.stopForward?.();
    // Two seconds, as long as the toast. With another screen in front by then nothing is pushed,
    // but the cover is lifted all the same, so she finds the tab usable on her return.
    this.stopForward = this.visit.after(FORWARD_SECONDS * 1000, () => {
      if (this.visit.isFront) this.onPlayEnd();
      this.uncover();
    });
  }

  private uncover(): void {
    this.isCovered = false;
  }
}
