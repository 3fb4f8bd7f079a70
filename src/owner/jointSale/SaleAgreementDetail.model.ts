/*
 * Keeps the state of one agreement's page while the owner is invited, signs and is done. A poll
 * that the constructor starts writes the state, and the buttons, isSigned and the way back are
 * derived from it. The signing address comes with the route or, after accept, from the server.
 * Signing tells this model nothing directly, so a signature shows here with the next poll that is
 * answered.
 */
import type { Loader } from '#/core/loader';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { popThrough, push, returnTo } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { showFail } from '#/platform/dialogs';
import { OwnerService } from '#/services/api/OwnerService';
import { submit } from '#/ui/form/submit';
import { agentLoader } from '../agentLoader';
import { bindBackKey, LOADING } from '../dialogs';

const POLL_MS = 3000;
/**
 * Compared with the number that the status request returns. One outside the table, such as 4,
 * counts as unsigned and leaves the invitation as the main button.
 */
const STATE = { drawnUp: 1, offered: 2, signed: 3, finished: 6 };

type FooterButton = [text: string, run: () => unknown];

export class SaleAgreementDetailModel {
  readonly agent: Loader<Agent>;
  showsInvitation: boolean;
  private state = STATE.drawnUp;
  private fetchedSignUrl = '';
  /**
   * Once true it stays true, even if a later poll reports a state that is not signed.
   */
  private hasBeenSigned = false;
  private polls = 0;
  private lastTakenPoll = 0;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['saleAgreementDetail'],
  ) {
    this.agent = agentLoader(visit, () => params.agentGuid);
    this.showsInvitation = !!params.signUrl;
    makeModel(this);
    visit.every(POLL_MS, this.poll);
    bindBackKey(visit, this.goBack);
  }

  get signUrl(): string {
    return this.params.signUrl || this.fetchedSignUrl;
  }

  get isSigned(): boolean {
    return this.state === STATE.signed || this.state === STATE.finished;
  }

  /** There are none while the owner is signing. */
  get buttons(): { secondary?: FooterButton; main?: FooterButton } {
    // The two addresses follow different rules: one from the route stops hiding the buttons after
    // the first signed state, while a fetched one hides them whenever the current state is
    // unsigned.
    if ((this.params.signUrl && !this.hasBeenSigned) || (this.fetchedSignUrl && !this.isSigned)) return {};
    const secondary: FooterButton = [this.state === STATE.drawnUp ? '修改信息' : '浏览我的房源', this.goBack];
    const main: FooterButton =
      this.state === STATE.signed ? ['查看协议', this.readAgreement] : ['发起签约', this.invite];
    return {
      secondary: this.params.showEdit || this.hasBeenSigned ? secondary : undefined,
      main: this.state === STATE.finished ? undefined : main,
    };
  }

  goBack(): void {
    // Once the agreement is offered or signed, back skips the survey and lands on the house list.
    // Before that, closing reveals the page below.
    if (this.isSigned || this.state === STATE.offered) {
      popThrough('saleAgreementSurvey');
      returnTo('citySaleHouseList');
    } else {
      this.visit.close();
    }
  }

  accept(): Promise<void> {
    this.showsInvitation = false;
    return this.visit.once('sign', async () => {
      // The route's address is already on show, so hiding the invitation was enough.
      if (this.params.signUrl) return;
      const { ContractId, HouseGuid, PdfUrl } = this.params;
      // Signing is requested only after the upload has succeeded; a failed upload rejects the
      // whole chain.
      const request = OwnerService.uploadContract({ ContractId, HouseGuid, PdfUrl }).then(() =>
        OwnerService.signContract({ Id: ContractId, HouseGuid }),
      );
      const reply = await submit('提交中···', request, { visit: this.visit });
      // Without an address '' is stored, so the buttons stay and the owner can be invited again.
      this.showSigningPage(reply?.data?.CustomerSignUrl ?? '');
    });
  }

  decline(): void {
    this.showsInvitation = false;
    this.visit.close();
  }

  private invite(): void {
    // While accept is still running the invitation stays hidden, so it cannot be answered twice.
    this.showsInvitation = !this.visit.isBusy('sign');
  }

  private showSigningPage(address: string): void {
    this.fetchedSignUrl = address;
  }

  private readAgreement(): Promise<void> {
    return this.visit.once('read', async () => {
      const request = OwnerService.loadProtocalURL({ houseGuid: this.params.HouseGuid });
      const reply = await submit(LOADING, request, { visit: this.visit, failSeconds: 1.5 });
      // The owner may have left during the request, and the web page must not open over another
      // screen.
      if (!reply || !this.visit.isFront) return;
      if (reply.data) push('myWebView', { title: '全城联卖', url: reply.data });
      else showFail('当前房源联卖协议有误!', 1.5);
    });
  }

  /** Polls overlap when the server is slow, so each counts unless a later one has been answered. */
  private async poll(): Promise<void> {
    // Numbered before the request goes out: if poll 2 is answered first, lastTakenPoll is 2 and
    // poll 1 is dropped, since 1 > 2 fails. A failed poll leaves lastTakenPoll alone, so an older
    // one may still count.
    const turn = ++this.polls;
    const [failure, reply] = await to(OwnerService.getContractStatus({ contractId: this.params.ContractId }));
    if (failure) log.info("The agreement's state could not be loaded", failure);
    else if (turn > this.lastTakenPoll) this.take(turn, Number(reply.data));
  }

  private take(turn: number, state: number): void {
    this.lastTakenPoll = turn;
    this.state = state;
    this.hasBeenSigned ||= this.isSigned;
  }
}
