/*
 * Holds the entries of the feedback form and sends them off. Edits go through change, which
 * replaces data as a whole; a submit first looks for missing entries, then starts the delivery and
 * thanks the customer.
 */
import { makeModel } from '#/core/model';
import type { ScreenVisit } from '#/core/screen';
import { showInfo, showSuccess } from '#/platform/dialogs';
import type { Feedback } from '#/services/feedback';
import { toggled } from '#/ui/form/toggled';
import { deliverFeedback } from './deliverFeedback';

export const FEEDBACK_REASONS = ['应用经常闪退', '应用卡顿', '页面白屏', '微信无法登录', '图片无法加载', '其他'];

export class FeedbackModel {
  data: Feedback = { tag: [], supplementary: '', name: '' };

  constructor(private readonly visit: ScreenVisit) {
    makeModel(this);
  }

  change(fields: Partial<Feedback>): void {
    this.data = { ...this.data, ...fields };
  }

  choose(reason: string): void {
    this.change({ tag: toggled(this.data.tag, reason, FEEDBACK_REASONS) });
  }

  async onSubmit(): Promise<void> {
    const fault = verification(this.data);
    if (fault) return void showInfo(fault, 1);
    await this.visit.onceForGood('send', async () => {
      // Not awaited: the entry is stored on the device before it is posted, and a failed one goes
      // out with the next feedback.
      void deliverFeedback(this.data);
      showSuccess('感谢反馈', 0.5, () => {
        showInfo('我们将根据您提供的信息进行审核，若预留联系方式，具体问题将会联系您', 3);
        this.visit.close();
      });
      // True keeps 'send' shut from here on, so another press during the half second of thanks
      // sends nothing.
      return true;
    });
  }
}

/** The first thing that the form lacks, if any. */
function verification({ tag, supplementary }: Feedback): string | undefined {
  if (tag.length === 0) return '请选择反馈原因！';
  return supplementary ? undefined : '请填写补充说明！';
}
