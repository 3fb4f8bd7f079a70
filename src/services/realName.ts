import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showAlert, showFail } from '#/platform/dialogs';
import { AgentCustomerService } from './api/AgentCustomerService';
import { DealContractService } from './api/DealContractService';

type SignStatus = NonNullable<Awaited<ReturnType<typeof AgentCustomerService.loadSignStatus>>['data']>;

/** Whether the customer has passed the real-name check. She does so in the phone's browser, and is asked about when she comes back. */
export class RealName {
  private readonly record: Loader<{ mobile?: string }>;

  constructor(private readonly visit: ScreenVisit) {
    const ask = () => DealContractService.getUserRealNamePhone({ customerGuid: nimStore.currentUserInfo.guid });
    this.record = new Loader(visit, ask, { lazy: true, ages: 'fast' });
    makeModel(this);
  }

  /** The number under which she has passed it. */
  get phone(): string | undefined {
    return this.record.value?.mobile;
  }

  load(): void {
    void withLoading('加载中···', this.record.reload(), { seconds: 9, visit: this.visit });
  }
}

/** Asks whether to go on with the real-name check, and opens it for a customer who has not passed it yet. */
export function offerRealNameCheck(visit: ScreenVisit, onStatus?: (status: SignStatus) => void): void {
  async function goOn() {
    const [failure, reply] = await to(AgentCustomerService.loadSignStatus());
    if (failure) return void showFail(failure.msg, 1.5);
    if (!reply.data) return;
    onStatus?.(reply.data);
    if (!reply.data.verifyStatus && visit.isFront) push('selectDocumentType');
  }

  askForRealNameCheck(() => visit.once('realName', goOn));
}

export function askForRealNameCheck(onYes: () => unknown): void {
  showAlert('温馨提示', '是否继续个人实名认证?', [
    { text: '取消', style: 'cancel' },
    { text: '确定', onPress: onYes },
  ]);
}
