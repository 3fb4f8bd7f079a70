/*
 * Holds the state behind three paged agent lists and a dialog for binding an agent by code. The
 * chosen tab names the list to load, so opening a tab fetches its list when there is nothing in it
 * yet, and events from elsewhere reload or trim the lists later. A removed row goes after its
 * request has succeeded, while a bound code refreshes the bound list and tells the home list by an
 * event.
 */
import { runInAction } from 'mobx';
import { emit } from '#/core/events';
import { makeModel } from '#/core/model';
import type { Agent, AgentServiceGroup, BoundAgent } from '#/core/records/agent';
import type { ScreenVisit } from '#/core/screen';
import { type Failure, to } from '#/core/to';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { followAgent } from '#/services/follow';
import { unbindAgent } from '#/services/unbindAgent';
import { submit } from '#/ui/form/submit';
import { type PageRequest, Paging } from '#/ui/paging';
import { bindByCode } from './bindByCode';

/**
 * `list` names a `Paging` field of the model; `as const` keeps it a literal type, so that
 * `this[tab.list]` type-checks.
 */
export const AGENT_TABS = [
  { list: 'serving', title: '服务我的经纪人', notice: '' },
  { list: 'bound', title: '推广经纪人', notice: '向左滑动可解除绑定，一个账号只能绑定一个经纪人哦' },
  { list: 'followed', title: '关注经纪人', notice: '向左滑动可取消关注' },
] as const;

type Tab = (typeof AGENT_TABS)[number];

export class MyAgentListModel {
  tab: Tab = AGENT_TABS[0];
  readonly serving: Paging<AgentServiceGroup>;
  /** How many there are, of which `serving` holds the first pages. */
  servingTotal = 0;
  readonly bound: Paging<BoundAgent>;
  readonly followed: Paging<Agent>;
  isDialogOpen = false;
  code = '';
  /** Why the last code was not taken. */
  refusal?: Failure;

  constructor(private readonly visit: ScreenVisit) {
    this.serving = new Paging(visit, { request: (page) => this.requestServing(page) });
    this.bound = new Paging(visit, { request: AgentCustomerService.loadBindAgent });
    this.followed = new Paging(visit, { request: AgentCustomerService.pageCollection });
    makeModel(this);
    // Reads `tab` when the event arrives, so the list restarted is the one open then, not the one
    // open at the start.
    visit.listen('refreshServiceAgentEmit', () => this[this.tab.list].restart());
    // An agent's page, opened from here, can change who is followed.
    visit.listen('agentFollowChanged', ({ agentGuid, follows }) => {
      // An unfollowed agent can be taken out in place, but a new one needs her record from the
      // server. A list not yet loaded is left alone, as opening its tab fetches it.
      if (!follows) this.followed.remove(({ guid }) => guid === agentGuid);
      else if (this.followed.isLoaded) this.followed.refresh();
    });
    this.serving.restart();
  }

  selectTab(tab: Tab): void {
    this.tab = tab;
    const list = this[tab.list];
    // An empty list whose end was reached is not asked for again, nor is one that is still
    // loading.
    if (list.rows.length === 0 && !list.noMore && !list.isLoading) list.restart();
  }

  unbind(agent: BoundAgent): Promise<void> {
    return this.remove(this.bound, agent, () => unbindAgent(this.visit, agent));
  }

  unfollow(agent: Agent): Promise<void> {
    return this.remove(this.followed, agent, () => followAgent(agent.guid, false));
  }

  showDialog(isOpen: boolean): void {
    this.isDialogOpen = isOpen;
    this.refusal = undefined;
  }

  typeCode(code: string): void {
    this.code = code;
  }

  async submitCode(): Promise<void> {
    if (!this.code) return;
    await this.visit.once('bind', async () => {
      // A type of 1 makes `bindByCode` send the code as `invitedCode` instead of `value`.
      const [refusal] = await to(bindByCode(this.visit, this.code, 1));
      // Without an answer the agent may be bound all the same.
      if (!refusal || refusal.isUnanswered) this.bound.refresh();
      // Leaves the dialog open with its code for another try.
      if (refusal) return void runInAction(() => (this.refusal = refusal));
      emit('refrenshHomeList', '');
      this.showDialog(false);
    });
  }

  private async requestServing(page: PageRequest) {
    const reply = await AgentCustomerService.getServiceCommentPage(page);
    // Each page's reply sets the total anew; a reply without data makes it 0.
    runInAction(() => (this.servingTotal = reply.data?.total ?? 0));
    return reply;
  }

  private async remove<Row extends Agent>(list: Paging<Row>, { guid }: Row, request: () => Promise<void>) {
    // The guid in the key keeps the removals of different agents from blocking each other.
    const isGone = await this.visit.once(`remove ${guid}`, () => submit('删除中...', request()));
    if (isGone) list.remove((row) => row.guid === guid);
  }
}
