import { log } from '#/core/log';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import { RENT, SALE } from '#/core/records/house';
import type { OwnerHouse } from '#/core/records/owner';
import { initMsgPage } from '#/im/consult';
import { imStore } from '#/im/imStore';
import { RealHouseService } from '#/services/api/RealHouseService';
import { TASK } from './tasks';

const REQUEST = '我想参加朋友圈分享房源领津贴活动，快给我推荐分享房源吧！';
const CHAT_AFTER_MS = 200;

/** Leads an owner to the house to share: those for sale come first, and a single one opens at once. */
export function shareOwnHouse(houses: readonly OwnerHouse[]): void {
  const forSale = houses.filter((house) => house.tradeType !== RENT);
  const [tradeType, choice] = forSale.length > 0 ? [SALE, forSale] : [RENT, houses];
  if (choice.length === 1) push('houseDetail', { guid: choice[0]?.guid, tradeType });
  else push('myBusinessList', { tradeType, welfareAllowanceType: TASK.shareHouse });
}

/** Asks an agent for houses to share and opens the chat. It outlives the coin centre; only a logout ends it. */
export async function chatForShareHouses(agent: Agent): Promise<void> {
  const isSameCustomer = imStore.watchCustomer();
  const agentGuid = agent.guid;
  await initMsgPage(agent, REQUEST);
  if (!isSameCustomer()) return;
  RealHouseService.getIMRecommendHouse({ agentGuid }).catch((error) => log.info('No houses were recommended', error));
  setTimeout(() => isSameCustomer() && push('msgChat', { agentGuid }), CHAT_AFTER_MS);
}
