/*
 * Waits half a second, asks for the contract's status and replaces the landing page with the
 * screen that contractTarget picks. What cannot be followed ends in giveUp, which shows the reason
 * and later jumps home.
 */
import { jump } from '#/core/navigation';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { showFail, showInfo } from '#/platform/dialogs';
import { DealContractService } from '#/services/api/DealContractService';
import { contractTarget, hasWatchedRiskVideo, NO_CONTRACT } from '#/services/contractTarget';

/**
 * Leads from a link's landing page to its contract, which takes the page's place: whoever comes back would find it
 * waiting for nothing.
 */
export function followContractLink(visit: ScreenVisit, guid: string | undefined): void {
  visit.after(500, () => lookUp(visit, guid));
}

async function lookUp(visit: ScreenVisit, guid: string | undefined): Promise<void> {
  function giveUp(show: typeof showFail, text: string | undefined, seconds: number) {
    // The message shows only if the page is in front now; the jump is put off by the same number
    // of seconds, so 2 means 2000 ms.
    if (visit.isFront) show(text, seconds);
    visit.after(seconds * 1000, () => visit.whenInFront(() => jump('homePage')));
  }

  if (!guid) return giveUp(showFail, '合同guid不存在', 1);
  const [failure, reply] = await to(DealContractService.getContractStatusByGuid(guid));
  if (failure) return giveUp(showFail, failure.msg, 1);
  const status = reply.data ?? {};
  const target = contractTarget(status, await hasWatchedRiskVideo(status), { params: { isTransfer: true } });
  // The test for a missing target must come first, as "in" throws on undefined.
  if (!target || 'refusal' in target) giveUp(showInfo, target?.refusal ?? NO_CONTRACT, 2);
  else visit.replace(target.route, target.params);
}
