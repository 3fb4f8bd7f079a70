/*
 * Holds the form with which a customer rates a chat with an agent: a verdict, a remark and the
 * agent being rated. onSubmit checks the remark, sends the rating and, once it is accepted,
 * reports success and ends the form. A request with an unclear outcome is settled by asking
 * whether the customer may still rate.
 */
import { emit } from '#/core/events';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { Agent } from '#/core/records/agent';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { withLoading } from '#/core/withLoading';
import { showInfo } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { OwnerService } from '#/services/api/OwnerService';
import { submit, succeed } from '#/ui/form/submit';

/**
 * The first entry is the verdict chosen at the start. The icon is only the stem of a file name;
 * the screen adds the ending for chosen or not chosen.
 */
export const VERDICTS = [
  { title: '好评', score: 5, icon: 'app_icon_praise' },
  { title: '差评', score: 0, icon: 'app_icon_bad' },
] as const;

export type Verdict = (typeof VERDICTS)[number];

const SHORTEST_REMARK = 10;
const TOAST_SECONDS = 1.5;

export class ChatCommentModel {
  readonly agent: Loader<Agent>;
  verdict: Verdict = VERDICTS[0];
  remark = '';

  constructor(
    private readonly visit: ScreenVisit,
    private readonly agentGuid: string | undefined,
  ) {
    this.agent = new Loader(visit, () =>
      withLoading('加载中···', AgentCustomerService.getAgentByGuid(agentGuid), { seconds: 999, visit }),
    );
    // The screen passes choose, write and onSubmit on without their object, so they rely on this
    // call for their `this`.
    makeModel(this);
  }

  choose(verdict: Verdict): void {
    this.verdict = verdict;
  }

  write(remark: string): void {
    this.remark = remark;
  }

  onSubmit(): Promise<void> {
    const { visit, agentGuid, remark } = this;
    // Returning false leaves the action open for another press; returning true closes it for this
    // visit.
    return visit.onceForGood('rate', async () => {
      if (remark.length < SHORTEST_REMARK) {
        showInfo('您的评价太少啦~', TOAST_SECONDS);
        return false;
      }
      const comment = { agentGuid, remark, score: this.verdict.score };
      const request = sendOnce({
        form: this.visit,
        about: ['chat rating', agentGuid],
        content: comment,
        send: () => OwnerService.postChatComment(comment),
        // If rating is no longer allowed, the earlier request must have arrived, and this stands
        // in for its reply. If it is still allowed, false says that it did not.
        findOut: async () => {
          const { data: mayRate } = await OwnerService.getChatCommentStatus(agentGuid);
          return !mayRate && { data: true };
        },
      });
      // However the page is left, the chat must hear of the rating.
      visit.onEnd(() => emit('refreshChatCommentStatus'));
      const reply = await submit('提交中···', request, { visit, failSeconds: TOAST_SECONDS });
      // Covers both a missing reply and one whose data is false; the customer keeps the form and
      // can press again.
      if (!reply?.data) return false;
      succeed(visit, '评价成功,即将离开~', TOAST_SECONDS);
      return true;
    });
  }
}
