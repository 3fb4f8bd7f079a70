import { push } from '#/core/navigation';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { showAlert, showFail } from '#/platform/dialogs';
import { AgentCustomerService } from './api/AgentCustomerService';

type SignStatus = NonNullable<Awaited<ReturnType<typeof AgentCustomerService.loadSignStatus>>['data']>;

/** Asks whether to go on with the real-name check, and opens it for a customer who has not passed it yet. */
export function offerRealNameCheck(visit: ScreenVisit, onStatus?: (status: SignStatus) => void): void {
  async function goOn() {
    const [failure, reply] = await to(AgentCustomerService.loadSignStatus());
    if (failure) return void showFail(failure.msg, 1.5);
    if (!reply.data) return;
    onStatus?.(reply.data);
    if (!reply.data.verifyStatus && visit.isFront) push('selectDocumentType');
  }

  showAlert('温馨提示', '是否继续个人实名认证?', [
    { text: '取消', style: 'cancel' },
    { text: '确定', onPress: () => visit.once('realName', goOn) },
  ]);
}
