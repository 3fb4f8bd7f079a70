/*
 * Decides which questions are shown, which answers are open and which agent can be called. With an
 * agent in the store it waits only for the owner flag; otherwise it searches for one nearby and
 * later reminds the customer that she can call. Open answers are kept outside the model, so they
 * outlast a visit.
 */
import { observable, runInAction } from 'mobx';
import { alertOn } from '#/core/alertOn';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import { isDue, markDone, marks } from '#/core/onceADay';
import type { Agent } from '#/core/records/agent';
import type { ScreenVisit } from '#/core/screen';
import { showToast } from '#/platform/dialogs';
import { OwnerService } from '#/services/api/OwnerService';
import { findNearbyAgent } from '../nearbyAgent';
import { type CoinQuestionItem, GENERAL_QUESTIONS, OWNER_QUESTIONS } from './questions';

const REMINDER_AFTER_MS = 60_000;
const CALL_ASKED_FOR = marks.tip('QUESTION');

/** An expanded answer stays so until the app ends. */
const expanded = observable.set<CoinQuestionItem>([], { deep: false });

export class CoinQuestionModel {
  /** Follows the header's button only, not taps on single rows. */
  expandsAll = false;
  agent: Agent | undefined = nimStore.recommendAgentInfo ?? undefined;
  showsCall = false;
  /**
   * Fixed at opening, so an agent found later does not change which request isLoading follows.
   */
  private readonly hasOwnAgent = Boolean(nimStore.recommendAgentInfo);
  private isFindingAgent = true;
  private readonly isOwner: Loader<boolean>;

  constructor(private readonly visit: ScreenVisit) {
    this.isOwner = new Loader(visit, () => OwnerService.getIsOwner({}));
    makeModel(this);
    if (!this.hasOwnAgent) this.loadQuestionAgent();
  }

  get isLoading(): boolean {
    // Without a search isFindingAgent stays true, so it must not be read when there is an own
    // agent.
    return this.hasOwnAgent ? this.isOwner.isPending : this.isFindingAgent;
  }

  get questions(): CoinQuestionItem[] {
    return this.isOwner.value ? [...GENERAL_QUESTIONS, ...OWNER_QUESTIONS] : GENERAL_QUESTIONS;
  }

  get expanded(): Pick<ReadonlySet<CoinQuestionItem>, 'has'> {
    return expanded;
  }

  toggle(item: CoinQuestionItem): void {
    // delete tells whether the item was there. Items are compared by identity, so callers must
    // pass the objects from the question lists.
    if (!expanded.delete(item)) expanded.add(item);
  }

  toggleAll(): void {
    this.expandsAll = !this.expandsAll;
    expanded.replace(this.expandsAll ? this.questions : []);
  }

  contactAgent(): void {
    // Marked before the agent is checked, so asking in vain also ends the reminders for the day.
    markDone(CALL_ASKED_FOR);
    if (this.agent?.guid) this.showsCall = true;
    else showToast('暂无推荐经纪人');
  }

  closeCall(): void {
    this.showsCall = false;
  }

  private async loadQuestionAgent(): Promise<void> {
    const { agent } = await findNearbyAgent();
    runInAction(() => {
      this.agent = agent;
      this.isFindingAgent = false;
    });
    // The minute starts when the search ends, whether or not it found an agent.
    this.visit.after(REMINDER_AFTER_MS, this.offerCall);
  }

  private async offerCall(): Promise<void> {
    // The front is read after the wait for isDue, as the screen may have changed meanwhile.
    if (!(await isDue(CALL_ASKED_FOR)) || !this.visit.isFront) return;
    alertOn(this.visit, '问题没解决？联系经纪人服务您', [{ text: '联系经纪人', onPress: this.contactAgent }]);
  }
}
