import { jump, replace } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { showFail, showInfo } from '#/platform/dialogs';
import { DealContractService } from '#/services/api/DealContractService';
import { contractTarget, hasWatchedRiskVideo, NO_CONTRACT } from '#/services/contractTarget';

/**
 * Leads from a link's landing page to its contract, by way of the login if need be. Whatever opens takes the page's
 * place: whoever comes back, or does not log in, would find it waiting for nothing.
 */
export function followContractLink(visit: ScreenVisit, guid: string | undefined): void {
  const listenerFun = () => replace('contractTransferTemp', { guid });
  if (nimStore.currentUserInfo.accountGuid) visit.after(500, () => lookUp(visit, guid));
  // Not while the page is still being rendered.
  else visit.after(0, () => visit.replace('otherMobileLogin', { listenerFun }));
}

async function lookUp(visit: ScreenVisit, guid: string | undefined): Promise<void> {
  function giveUp(show: typeof showFail, text: string | undefined, seconds: number) {
    if (visit.isFront) show(text, seconds);
    visit.after(seconds * 1000, () => visit.whenInFront(() => jump('homePage')));
  }

  if (!guid) return giveUp(showFail, '合同guid不存在', 1);
  const [failure, reply] = await to(DealContractService.getContractStatusByGuid(guid));
  if (failure) return giveUp(showFail, failure.msg, 1);
  const status = reply.data ?? {};
  const target = contractTarget(status, await hasWatchedRiskVideo(status.guid), { params: { isTransfer: true } });
  if (!target || 'refusal' in target) giveUp(showInfo, target?.refusal ?? NO_CONTRACT, 2);
  else visit.replace(target.route, target.params);
}
