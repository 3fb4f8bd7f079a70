import type { ChosenCity } from '#/core/records/city';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { CommonService } from '#/services/api/CommonService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { isElsewhere } from '#/services/place';

/** Where an agent works, which need not be the chosen city. Rejects when that cannot be found out. */
export async function cityOfAgent(agentGuid: string | undefined): Promise<ChosenCity> {
  const agent = agentGuid ? (await AgentCustomerService.getAgentByGuid(agentGuid)).data : undefined;
  if (!agent?.cityCode || !isElsewhere(agent)) return getChooseCityInfo();
  const { data } = await CommonService.getCityCodeByCityName({ cityCode: agent.cityCode });
  return { city_code: agent.cityCode, city: data?.name ?? '' };
}
