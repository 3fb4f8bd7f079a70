/*
 * Keeps the list of followed agents in step with follow changes. `unfollow` sends the request but
 * leaves the rows alone; a row goes when `agentFollowChanged` reports it.
 */
import { makeModel } from '#/core/model';
import type { Agent } from '#/core/records/agent';
import type { ScreenVisit } from '#/core/screen';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { followAgent } from '#/services/follow';
import { submit } from '#/ui/form/submit';
import type { Paging } from '#/ui/paging';
import { startPaging } from '../pagingWithToast';

export class AttentionAgentModel {
  readonly paging: Paging<Agent>;

  constructor(private readonly visit: ScreenVisit) {
    this.paging = startPaging(visit, (page) => AgentCustomerService.pageCollection({ ...page, name: '', sort: false }));
    makeModel(this);
    // A new follow needs a reload, since the handler gets an id but no row to insert.
    visit.listen('agentFollowChanged', ({ agentGuid, follows }) => {
      if (follows) this.paging.refresh();
      else this.paging.remove(({ guid }) => guid === agentGuid);
    });
  }

  /**
   * The key holds the guid, so different agents don't block one another.
   */
  unfollow({ guid }: Agent) {
    const { visit } = this;
    return visit.once(`unfollow ${guid}`, () => submit('提交中...', followAgent(guid, false), { visit }));
  }
}
