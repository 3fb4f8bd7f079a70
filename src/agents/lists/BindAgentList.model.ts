/*
 * Loads the agents bound to the customer and lets one be unbound or a new one invited. The list
 * reloads on an event, but after an unbinding it just drops the row.
 */
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { BoundAgent } from '#/core/records/agent';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { showFail, showInfo } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { unbindAgent } from '#/services/unbindAgent';
import type { Paging } from '#/ui/paging';
import { startPaging } from '../pagingWithToast';

export class BindAgentListModel {
  readonly paging: Paging<BoundAgent>;

  constructor(private readonly visit: ScreenVisit) {
    this.paging = startPaging(visit, AgentCustomerService.loadBindAgent);
    makeModel(this);
    // The event name is matched as spelt, so it must change together with its emitters.
    visit.listen('refrenshBindAgentList', () => this.paging.refresh());
  }

  add(): void {
    push('agentInvite');
  }

  async unbind(agent: BoundAgent): Promise<void> {
    await this.visit.once(`unbind ${agent.agentGuid}`, async () => {
      // `to` turns a rejection into the first element, so a refusal shows its message and the row
      // stays.
      const [failure] = await to(unbindAgent(this.visit, agent));
      if (failure) return void showFail(failure.msg);
      this.paging.remove(({ agentGuid }) => agentGuid === agent.agentGuid);
      showInfo('解绑成功', 1);
    });
  }
}
