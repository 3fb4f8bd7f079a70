/*
 * Leads a complaint from the choice of the way through the prompt to the feedback service.
 * chooseWay opens the action sheet, its entry opens the prompt through ask, and submit posts the
 * reason together with the peer's name and guids.
 */
import { makeModel } from '#/core/model';
import type { ScreenVisit } from '#/core/screen';
import type { ChatSession } from '#/im/chatRecords';
import { showFail, showInfo, showSuccess } from '#/platform/dialogs';
import { postFeedback } from '#/services/feedback';
import { showActionSheet } from '#/ui/sheet/showActionSheet';

const ONLINE_REPORT = '在线举报';
const THANKS = '我们将根据您提供的信息进行审核，若经纪人有违规现象将禁言处理，感谢您为净化网络空间提供帮助';

/** A complaint about the peer of a chat. It goes to whoever receives the feedback. */
export class ReportModel {
  isAsking = false;
  reason = '';

  constructor(
    private readonly visit: ScreenVisit,
    private readonly peer: () => ChatSession | undefined,
  ) {
    makeModel(this);
  }

  chooseWay(): void {
    showActionSheet([ONLINE_REPORT], '选择举报方式', this.ask);
  }

  type(reason: string): void {
    this.reason = reason;
  }

  close(): void {
    this.isAsking = false;
    this.reason = '';
  }

  /** The prompt stays, with what was typed, until the complaint has arrived. */
  async submit(): Promise<void> {
    // Stands outside the 'report' guard, so an empty reason is answered with a hint and no
    // request.
    if (!this.reason) return void showInfo('请输入举报理由', 1);
    await this.visit.once('report', async () => {
      // The peer is looked up at the time of sending. Without a session the three fields are
      // undefined, and the complaint goes out all the same.
      const { agentName, agentGuid, agentAccountGuid } = this.peer() ?? {};
      const peer = { agentName, agentGuid, agentAccountGuid };
      const hasArrived = await postFeedback([{ tag: [ONLINE_REPORT], supplementary: this.reason, name: '', ...peer }]);
      if (!hasArrived) return void showFail('请求失败，请检查网络', 1);
      this.close();
      showSuccess('举报成功', 1);
      // Waits a second, so that the notice of success is seen before the longer thanks.
      this.visit.after(1000, () => showInfo(THANKS, 5));
    });
  }

  private ask(): void {
    this.isAsking = true;
  }
}
