/*
 * Holds an owner's rating of an interview until it is sent. The comment is also a draft under the
 * interview's id, read back on construction and saved at each change. Submitting checks score and
 * comment, posts them, and on success drops the draft before it celebrates and goes to the home
 * page. A refusal that means a rating exists drops the draft too; other failures keep it.
 */
import type { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { jump } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import { means } from '#/core/refusals';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { EARLIER_STANDS } from '#/core/sendOnce';
import { Draft } from '#/core/session/drafts';
import type { Failure } from '#/core/to';
import { showInfo } from '#/platform/dialogs';
import { OwnerService } from '#/services/api/OwnerService';
import { callMerchant } from '#/services/phone';
import { submit } from '#/ui/form/submit';
import { agentLoader } from '../agentLoader';
import { celebrate } from '../dialogs';

const SHORTEST_COMMENT = 5;

export class FaceEvaluationModel {
  score?: number;
  comment = '';
  isVisibleToAgent = false;
  readonly agent: Loader<Agent>;
  private readonly draft: Draft<string>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['faceEvaluation'],
  ) {
    this.agent = agentLoader(visit, () => params.agentGuid);
    this.draft = new Draft(`interview/${params.id}`);
    makeModel(this);
    // Going through type saves the restored text again; an empty or missing draft changes nothing.
    this.draft.read().then((comment) => comment && this.type(comment));
  }

  toggleScore(score: number): void {
    // Choosing the current score again clears it: with 100 set, 100 gives undefined and 0 gives 0.
    this.score = score === this.score ? undefined : score;
  }

  type(comment: string): void {
    this.comment = comment;
    this.draft.save(comment);
  }

  toggleVisibility(): void {
    this.isVisibleToAgent = !this.isVisibleToAgent;
  }

  callManager(): void {
    callMerchant({ fixTel: this.params.ShopOwnerContact });
  }

  submit(): Promise<void> {
    return this.visit.once('submit', async () => {
      // The test is for undefined because 0 is a real score.
      if (this.score === undefined) return void showInfo('记得给经纪人评分哦~', 1);
      if (this.comment.length < SHORTEST_COMMENT) return void showInfo('您的评价太少啦~', 1);
      const request = OwnerService.postInterviewComment({
        Id: this.params.id ?? '',
        OwnerComment: this.comment,
        OwnerCommentIsVisible: this.isVisibleToAgent,
        ScoreFromOwner: this.score,
      });
      // The catch comes before submit sees the request, so submit gets the failure that fail
      // throws, not the server's own.
      const reply = await submit('提交中···', request.catch(this.fail), { visit: this.visit, failSeconds: 1.5 });
      if (!reply?.data) return;
      this.draft.discard();
      await celebrate(this.visit, '评价成功,即将离开···', 1.5);
      jump('homePage');
    });
  }

  private fail(failure: Failure): never {
    // The server gives the first rating to nobody to read.
    if (!means(failure, 'interviewIsRated')) throw failure;
    this.draft.discard();
    throw EARLIER_STANDS;
  }
}
