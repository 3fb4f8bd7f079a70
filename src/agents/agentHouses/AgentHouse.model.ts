/*
 * Holds one agent's houses of a single trade, with the agent taken from the route and not fetched.
 * The houses are requested by the route's agentGuid, whatever the agent record holds.
 */
import type { Agent } from '#/core/records/agent';
import { type RealHouse, SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { RealHouseService } from '#/services/api/RealHouseService';
import type { Paging } from '#/ui/paging';
import { startPaging } from '../pagingWithToast';
import { openVerifiedHouse } from './openVerifiedHouse';

export class AgentHouseModel {
  readonly agent: Agent;
  readonly tradeType: number;
  readonly paging: Paging<RealHouse>;

  constructor(
    private readonly visit: ScreenVisit,
    { agentGuid, agent, tradeType }: RouteParams['agentHouse'],
  ) {
    this.agent = agent ?? {};
    // A numeric string becomes a number, '2' giving 2; a missing, zero or unreadable trade falls
    // back to SALE. It is set before paging starts, because the request reads it.
    this.tradeType = Number(tradeType) || SALE;
    this.paging = startPaging(visit, (page) =>
      AgentCustomerService.getAgentPersonalHouse({ ...page, tradeType: this.tradeType, agentGuid }),
    );
  }

  open(house: RealHouse): Promise<void> {
    // The constructor puts an empty object in place of a missing agent, so one without a guid is
    // passed on as undefined.
    return openVerifiedHouse(this.visit, {
      house,
      agent: this.agent.guid ? this.agent : undefined,
      // The answer serves only as a yes or no here: any data lets the listed guid through, and no
      // data means not verified.
      verify: async (query) => ((await RealHouseService.getRealHouse(house, query)).data ? house.guid : undefined),
      unverified: '真房源认证中',
    });
  }
}
