import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import type { Agent } from '#/core/records/agent';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { followAgent } from '#/services/follow';
import type { Paging } from '#/ui/paging';
import { startPaging } from '../pagingWithToast';

export class AttentionAgentModel {
  readonly paging: Paging<Agent>;

  constructor(private readonly visit: ScreenVisit) {
    this.paging = startPaging(visit, (page) => AgentCustomerService.pageCollection({ ...page, name: '', sort: false }));
    makeModel(this);
    visit.listen('agentFollowChanged', ({ agentGuid, follows }) => {
      if (follows) this.paging.refresh();
      else this.paging.remove(({ guid }) => guid === agentGuid);
    });
  }

  async unfollow({ guid }: Agent): Promise<void> {
    const [failure] = await to(this.visit.once(`unfollow ${guid}`, () => followAgent(guid, false)));
    if (failure) log.info('The agent is still followed', failure);
  }
}
