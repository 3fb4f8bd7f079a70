import { when } from 'mobx';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { ScreenVisit } from '#/core/screen';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { followAgent } from '#/services/follow';

/** Whether the customer follows one agent, wherever she changes it and whoever logs in meanwhile. */
export class AgentFollow {
  private readonly status: Loader<number | boolean>;

  constructor(
    visit: ScreenVisit,
    private readonly agentGuid: string,
  ) {
    this.status = new Loader(visit, () => AgentCustomerService.getCollectionStatus(agentGuid));
    makeModel(this);
    visit.onLogin(this.status.restart);
    visit.listen('agentFollowChanged', (change) => change.agentGuid === agentGuid && this.status.set(change.follows));
  }

  get isFollowed(): boolean {
    return Boolean(this.status.value);
  }

  /** Rejects when the server refuses. Following twice would count twice, so the known state decides. */
  async set(follows: boolean): Promise<void> {
    await when(() => !this.status.isPending);
    if (follows !== this.isFollowed) await followAgent(this.agentGuid, follows);
  }
}
