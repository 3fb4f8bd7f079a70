import { push } from '#/core/navigation';
import type { FundListItem } from '#/core/records/escrow';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail } from '#/platform/dialogs';
import { FundCustodyService } from '#/services/api/FundCustodyService';

/** The item of an account that may be transferred early. */
export const HOUSE_MONEY = '房款';

/** Opens the form for an early transfer, unless the account has an application that is still open. */
export function startFundTransfer(visit: ScreenVisit, id: FundListItem['Id']): Promise<void> {
  return visit.once('transfer', async () => {
    const [failure, reply] = await to(
      withLoading('加载中...', FundCustodyService.GetExistapply({ fundGuid: id }), { visit }),
    );
    if (!visit.isFront) return;
    if (failure) {
      showFail(failure.msg);
      return visit.close();
    }
    if (!reply.data) return push('priceMore', { id, showInput: true });
    await leadToTransfers(visit, id);
  });
}

/** An application that exists is told and shown in place of another. */
export async function leadToTransfers(visit: ScreenVisit, id: FundListItem['Id']): Promise<void> {
  showFail('已存在待处理任务，请前往待办事项查看');
  await visit.pause(1000);
  if (visit.isFront) push('waitingMatter', { id });
}
