import { log } from '#/core/log';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import { RENT, SALE } from '#/core/records/house';
import type { OwnerHouse } from '#/core/records/owner';
import { consult } from '#/im/consult';
import { RealHouseService } from '#/services/api/RealHouseService';
import { companion } from '#/services/herAgents';
import { TASK } from './tasks';

const REQUEST = '我想参加朋友圈分享房源领津贴活动，快给我推荐分享房源吧！';

/** Leads an owner to the house to share: those for sale come first, and a single one opens at once. */
export function shareOwnHouse(houses: readonly OwnerHouse[], cityCode: string | undefined): void {
  const forSale = houses.filter((house) => house.tradeType !== RENT);
  const [tradeType, choice] = forSale.length > 0 ? [SALE, forSale] : [RENT, houses];
  if (choice.length === 1) push('houseDetail', { guid: choice[0]?.guid, tradeType, ...companion() });
  else push('myBusinessList', { tradeType, welfareAllowanceType: TASK.shareHouse, cityCode });
}

/** Asks an agent for houses to share, and opens the chat. */
export function chatForShareHouses(agent: Agent): void {
  consult(agent, { question: REQUEST });
  const request = RealHouseService.getIMRecommendHouse({ agentGuid: agent.guid });
  request.catch((error) => log.info('No houses were recommended', error));
}
