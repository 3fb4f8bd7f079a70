/*
 * Drives the page on which a contract is signed and later read. With a `guid` it asks for the
 * state every second until the contract is signed or a request fails, then swaps the signing
 * address for the signed document, which also brings out the tabs. Back asks once more, because a
 * signature may be younger than the last poll. Both ways go through `requestStatus`, so the order
 * list is reloaded whichever hears of the signature first.
 */
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { popThrough, push } from '#/core/navigation';
import type { DealContract, SigningParty } from '#/core/records/deal';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit, Stop } from '#/core/screen';
import { to } from '#/core/to';
import { showInfo } from '#/platform/dialogs';
import { DealContractService } from '#/services/api/DealContractService';
import { SIGNED } from '#/services/contractTarget';
import { reloadOrders } from '#/services/pay';
import { AGREEMENT_TABS, type AgreementTab, agreementTabs } from './agreementTabs';

const POLL_MS = 1000;
/** The signing page's own word of success stays so long. */
const SWITCH_AFTER_MS = 2000;
/** Whoever wants to leave does not wait longer to hear whether she has signed. */
const LONGEST_WAIT_MS = 2000;

export class AgreementDetailModel {
  address?: string;
  current: AgreementTab;
  /** The progress sheet is open while there are any. */
  parties: SigningParty[] = [];
  /**
   * Says that the signature is known, while `hasShownSigned` says that the document has replaced
   * the signing page. Between the two lie up to two seconds in which back still has to show it.
   */
  private isSigned: boolean;
  private hasShownSigned = false;
  private wasBackPressed = false;
  private readonly stopPolling?: Stop;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['agreementDetail'],
  ) {
    this.address = params.signUrl || params.contractUrl;
    this.isSigned = !!params.contractUrl;
    this.current = params.offlineContract ? AGREEMENT_TABS.promises : AGREEMENT_TABS.progress;
    this.stopPolling = params.guid ? visit.every(POLL_MS, () => this.poll()) : undefined;
    makeModel(this);
    visit.onBackKey(() => {
      this.goBack();
      return true;
    });
  }

  get tabs(): AgreementTab[] {
    const { contractUrl, offlineContract } = this.params;
    return this.hasShownSigned || contractUrl || offlineContract ? agreementTabs(this.params) : [];
  }

  /** Who has just signed sees the signed document before they leave. */
  async goBack(): Promise<void> {
    const { offlineContract, contractUrl } = this.params;
    this.wasBackPressed = true;
    if (offlineContract) return this.visit.close();
    if (contractUrl) return this.leave();

    await this.visit.once('back', async () => {
      // If the pause wins there is no status and the page is left. The request runs on, and a late
      // word of the signature still reloads the orders.
      const status = await Promise.race([this.requestStatus(), this.visit.pause(LONGEST_WAIT_MS)]);
      if (status?.signStatusDesc === SIGNED && !this.hasShownSigned) this.showSigned(status);
      else this.leave();
    });
  }

  changeBottomNav(tab: AgreementTab): void {
    const { guid, contractId, cityCode } = this.params;
    if (tab === AGREEMENT_TABS.progress) this.visit.once('progress', this.loadParties);
    else if (tab === AGREEMENT_TABS.promises) push('servicePromise', { cityCode });
    else push('dealSchedule', { guid, contractId });
    this.current = tab;
  }

  showParties(parties: SigningParty[]): void {
    this.parties = parties;
  }

  private async poll(): Promise<void> {
    const status = await this.requestStatus();
    // An unsigned contract keeps the polling alive. A failure, which gives undefined, goes on to
    // stop it without showing anything.
    if (status && status.signStatusDesc !== SIGNED) return;
    this.stopPolling?.();
    // Once back has been pressed, `goBack` decides whether to show the document or leave.
    if (status && !this.wasBackPressed) this.visit.after(SWITCH_AFTER_MS, () => this.showSigned(status));
  }

  /** Gives nothing when the request fails. */
  private async requestStatus(): Promise<DealContract | undefined> {
    const [failure, reply] = await to(DealContractService.getContractStatusByGuid(this.params.guid));
    if (failure) log.info('The state of a contract could not be read', failure);
    if (reply?.data?.signStatusDesc === SIGNED) this.tellSigned();
    // The empty object keeps a reply without data apart from a failure: it counts as not signed,
    // so polling goes on.
    return reply && (reply.data ?? {});
  }

  /** The screens underneath still show the contract as it was. */
  private tellSigned(): void {
    // Polling and back can both hear of the signature; the flag lets the first one reload.
    if (!this.isSigned) reloadOrders();
    this.isSigned = true;
  }

  private showSigned({ contractUrl }: DealContract): void {
    this.address = contractUrl || this.address;
    this.hasShownSigned = true;
  }

  private leave(): void {
    // Back may have waited for the server, and another screen may have come to the front
    // meanwhile. Moving on now would disturb that one.
    if (!this.visit.isFront) return;
    // The transfer case pushes the list without closing this page, so the polling has to be ended
    // by hand.
    this.stopPolling?.();
    if (this.params.isTransfer) push('dealOrderList');
    else if (this.params.isPlayEnd) popThrough('dealSchedule');
    else this.visit.close();
  }

  private async loadParties(): Promise<void> {
    const [failure, reply] = await to(DealContractService.getContractDetail(this.params.contractId));
    if (failure) log.info('The signing progress could not be loaded', failure);
    else if (rowsOf(reply.data).length > 0) this.showParties(rowsOf(reply.data));
    else if (this.visit.isFront) showInfo('暂无进度相关信息', 1);
  }
}
