import { emit } from '#/core/events';
import type { BoundAgent } from '#/core/records/agent';
import { AccountService } from './api/AccountService';
import { getChooseCityInfo } from './chosenCity';
import { setCompanyByCityCode } from './scope';
import { userInfo } from './userInfo';

/** Ends the binding to a promoting agent. Rejects when the server refuses; what follows is not waited for. */
export async function unbindAgent({ agentGuid, cityCode }: BoundAgent): Promise<void> {
  await AccountService.removeRecommendAgent({ agentGuid });
  void returnToCityCompany(String(cityCode));
}

/** The lists of the chosen city were those of the agent's company. */
async function returnToCityCompany(cityCode: string): Promise<void> {
  if (String((await getChooseCityInfo()).city_code) !== cityCode) return;
  await setCompanyByCityCode({ cityCode });
  userInfo.setRecommedAgent(undefined);
  emit('refrenshHomeList', '');
}
