import type { ChosenCity } from '#/core/records/city';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { cityOf } from '#/services/cityOf';
import { CHOSEN_CITY } from '#/services/place';

/** Where an agent works, which need not be the chosen city. Rejects when that cannot be found out. */
export async function cityOfAgent(agentGuid: string | undefined): Promise<ChosenCity> {
  const agent = agentGuid ? (await AgentCustomerService.getAgentByGuid(agentGuid)).data : undefined;
  return cityOf(agent ?? CHOSEN_CITY);
}
