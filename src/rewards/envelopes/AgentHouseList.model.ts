/*
 * Holds the rows of an activity's houses and the agent they belong with, each loaded on its own.
 * Opening a house passes the login guard, then looks up the house's guid by its number and the
 * agent's company, and only then pushes its page. A tap before the agent has arrived therefore
 * does nothing.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { AgentActivityHouse } from '#/core/records/rewards';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { showInfo } from '#/platform/dialogs';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { agentFields } from '#/services/herAgents';
import { afterLogin } from '#/services/loginGuard';
import type { Paging } from '#/ui/paging';
import { activityPaging } from './activityPaging';

/** The houses of one red-envelope activity. The cash is earned by sharing one from its page. */
export class AgentHouseListModel {
  readonly houses: Paging<AgentActivityHouse>;
  readonly agent: Loader<Agent>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['agentHouseList'],
  ) {
    const { agentGuid, activityGuid = '' } = params;
    this.houses = activityPaging(visit, (page) => RealHouseService.getActivityHouseList({ ...page, activityGuid }));
    this.agent = new Loader(visit, () => AgentCustomerService.getAgentByGuid(agentGuid));
    makeModel(this);
  }

  openHouse(house: AgentActivityHouse): void {
    afterLogin(() => this.findHouse(house));
  }

  private async findHouse({ guid, houseNo, tradeType }: AgentActivityHouse): Promise<void> {
    const agent = this.agent.value;
    if (!agent?.companyGuid) return;

    const lookUp = to(RealHouseService.getHouseGuidByHouseNo({ houseNo, companyGuid: agent.companyGuid }));
    const [, reply] = (await this.visit.latest('house', lookUp)) ?? [];
    // A look-up without a reply ends quietly, as does one answered after the user has moved on,
    // which would otherwise push a page over another screen. A reply without data is a different
    // case and is told to the user.
    if (!reply || !this.visit.isFront) return;
    if (!reply.data) return void showInfo('该房源还在认证中！');
    // The row's own guid goes under `acitvityGuid`, a spelling that the route's parameters share,
    // because `guid` is taken by the looked-up house.
    const activity = { acitvityGuid: guid, activityShare: true, award: this.params.award };
    push('houseDetail', { tradeType, guid: reply.data, ...activity, ...agentFields(agent) });
  }

  chat(): void {
    if (this.agent.value) push('msgChat', { agentGuid: this.agent.value.guid });
  }
}
