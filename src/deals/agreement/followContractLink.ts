import { jump, pop, push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { showFail, showInfo } from '#/platform/dialogs';
import { DealContractService } from '#/services/api/DealContractService';
import { contractTarget, hasWatchedRiskVideo } from '#/services/contractTarget';

/** Leads from a link's landing page to its contract, by way of the login if need be. */
export function followContractLink(visit: ScreenVisit, guid: string | undefined): void {
  if (nimStore.currentUserInfo.accountGuid) {
    visit.after(500, () => lookUp(visit, guid));
    return;
  }
  const listenerFun = () => {
    pop();
    lookUp(visit, guid);
  };
  // Not while the page is still being rendered.
  visit.after(0, () => push('otherMobileLogin', { listenerFun }));
}

async function lookUp(visit: ScreenVisit, guid: string | undefined): Promise<void> {
  function giveUp(show: typeof showFail, text: string | undefined, seconds: number) {
    show(text, seconds);
    visit.after(seconds * 1000, () => visit.isFront && jump('homePage'));
  }

  if (!guid) return giveUp(showFail, '合同guid不存在', 1);
  const [failure, reply] = await to(DealContractService.getContractStatusByGuid(guid));
  const status = reply?.data ?? {};
  const target = contractTarget(status, await hasWatchedRiskVideo(status.guid), { params: { isTransfer: true } });
  if (!visit.isFront) return;
  if (failure) giveUp(showFail, failure.msg, 1);
  else if (target && 'refusal' in target) giveUp(showInfo, target.refusal, 2);
  else if (target) push(target.route, target.params);
}
