/*
 * Holds what the customer enters while rating one service and sends it once. The service is loaded
 * first, by comment or by order, and a service whose status is set sends the visitor on to the
 * list of agents. Its kind and the chosen level decide which tags are on offer. After a successful
 * submit the lists are told by events and the success is shown.
 */
import { runInAction } from 'mobx';
import { emit } from '#/core/events';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { AgentServiceComment } from '#/core/records/agent';
import { ratingTags, ServiceStatus } from '#/core/records/ratings';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { keyboard } from '#/platform/keyboard';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { submit, succeed } from '#/ui/form/submit';
import { toggled } from '#/ui/form/toggled';

export class EvaluateAgentModel {
  readonly record: Loader<AgentServiceComment>;
  level?: number;
  chosenTags: string[] = [];
  content = '';
  isKeyboardUp = false;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['evaluateAgent'],
  ) {
    this.record = new Loader(visit, () => AgentCustomerService.getServiceComment(this.query), {
      required: true,
      // A status of 0 or none leaves the form open; any other value replaces the screen.
      onValue: ({ status }) => status && visit.replace('myAgentList'),
    });
    makeModel(this);
    // The listener is tied to the visit through onEnd, so it does not outlive the screen. It is
    // called from outside any action, hence runInAction.
    visit.onEnd(keyboard.listen((isShown) => runInAction(() => (this.isKeyboardUp = isShown))));
  }

  get service(): AgentServiceComment | undefined {
    return this.record.value;
  }

  get tags(): string[] {
    return ratingTags(this.service?.typeCode, this.level);
  }

  chooseLevel(level: number): void {
    // Tags belong to a level, so a new level empties the choice. Tapping the same level again
    // keeps it.
    if (level !== this.level) this.chosenTags = [];
    this.level = level;
  }

  toggleTag(tag: string): void {
    this.chosenTags = toggled(this.chosenTags, tag);
  }

  write(content: string): void {
    this.content = content;
  }

  async submit(): Promise<void> {
    const { service, level, content } = this;
    // Nothing is sent until the service has loaded and a level is chosen.
    if (!service || !level) return;
    // Fixed before sending, so later typing cannot change it. The tags travel as one JSON string:
    // two tags A and B become '["A","B"]', and none become '[]'.
    const rating = { content, guid: service.guid, level, tag: JSON.stringify(this.chosenTags), type: service.typeCode };
    await this.visit.onceForGood('submit', async () => {
      const request = sendOnce({
        form: this.visit,
        about: ['service rating', service.guid],
        content: rating,
        send: () => AgentCustomerService.postServiceComment(rating),
        // Tells whether the rating did arrive by reading the service again: once its status is
        // rated, an empty object stands for the reply.
        findOut: async () => {
          const { data } = await AgentCustomerService.getServiceComment({ guid: service.guid });
          return data?.status === ServiceStatus.rated && {};
        },
      });
      if (!(await submit('提交中...', request, { onEarlier: this.record.reload }))) return false;
      // The full list of services reloads on the customer event, which is the one sent when
      // showAll is not set.
      emit(this.params.showAll ? 'refreshServiceAgentEmit' : 'refreshServiceCustomerEmit');
      emit('refreshEmit');
      succeed(this.visit, '评价成功');
      return true;
    });
  }

  /**
   * A comment guid wins. Without one the service is found by the current user as critic and the
   * order as reference.
   */
  private get query() {
    const { commentGuid, orderGuid } = this.params;
    return commentGuid
      ? { guid: commentGuid }
      : { criticsGuid: nimStore.currentUserInfo.accountGuid, refGuid: orderGuid };
  }
}
