import { emit } from '#/core/events';
import { AgentCustomerService } from './api/AgentCustomerService';
import { NewEstateService } from './api/NewEstateService';
import { RealHouseService } from './api/RealHouseService';
import { userInfo } from './userInfo';

// Each follows, or with `follows` false stops following, and rejects when the server refuses.

/** The personal centre has one count for followed houses, whatever their trade. */
export async function followHouse(houseGuid: string | undefined, tradeType: number | undefined, follows: boolean) {
  await (follows ? RealHouseService.addCollection : RealHouseService.cancelCollection)(houseGuid, tradeType);
  userInfo.updateCustomerSellHouseCount(follows ? 1 : -1);
  emit('homeFollowChanged', { guid: houseGuid, follows });
}

export async function followAgent(agentGuid: string | undefined, follows: boolean) {
  await (follows ? AgentCustomerService.addCollection : AgentCustomerService.cancelCollection)(agentGuid);
  userInfo.updateCustomerAgentCount(follows ? 1 : -1);
  emit('agentFollowChanged', { agentGuid, follows });
}

/** The server only has a switch for projects, so it is asked first where the switch stands. */
export async function followProject(estateGuid: string | undefined, follows: boolean, statisType?: number) {
  const { data: isFollowed } = await NewEstateService.isEstateAttention({ estateGuid });
  if (Boolean(isFollowed) !== follows) await NewEstateService.estateAttention({ estateGuid, statisType });
  emit('homeFollowChanged', { guid: estateGuid, follows });
}
