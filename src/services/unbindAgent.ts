import { emit } from '#/core/events';
import type { BoundAgent } from '#/core/records/agent';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { AccountService } from './api/AccountService';
import { AgentCustomerService } from './api/AgentCustomerService';
import { getChooseCityInfo } from './chosenCity';
import { setCompanyByCityCode } from './scope';
import { userInfo } from './userInfo';

/** Ends the binding to a promoting agent. Rejects when the server refuses; what follows is not waited for. */
export async function unbindAgent(form: ScreenVisit, { agentGuid, cityCode }: BoundAgent): Promise<void> {
  await sendOnce({
    form,
    about: ['unbinding', agentGuid],
    send: () => AccountService.removeRecommendAgent({ agentGuid }),
    findOut: async () => {
      const { data: bound } = await AgentCustomerService.loadBindAgent({ page: 1, itemsPerPage: 10 });
      return !rowsOf(bound).some((agent) => agent.agentGuid === agentGuid) && {};
    },
  });
  void returnToCityCompany(String(cityCode));
}

/** The lists of the chosen city were those of the agent's company. */
async function returnToCityCompany(cityCode: string): Promise<void> {
  if (String((await getChooseCityInfo()).city_code) !== cityCode) return;
  await setCompanyByCityCode({ cityCode });
  userInfo.setRecommedAgent(undefined);
  emit('refrenshHomeList', '');
}
