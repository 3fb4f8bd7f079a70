import type { Agent } from '#/core/records/agent';
import type { HouseMsgCard } from '#/core/records/chat';
import type { RealHouse } from '#/core/records/house';
import { Constants } from '#/core/settings/Constants';
import { houseMsgCard } from '#/im/houseMsgCard';
import { miniProgramPath, recordHouseShare, type SharedHouse } from '#/services/houseShare';
import { callMerchant, pushCallInfo } from '#/services/phone';
import { shareMiniToWeChat } from '#/services/share';

// How the house on a page goes to an agent or to WeChat.

export const NO_AGENT = '0';

export function coverOf(house: RealHouse): string {
  return house.coverImage || house.images?.[0]?.serverPath || Constants.DEFAULT_HOUSE;
}

export function chatCardOf(house: RealHouse, agent: Agent): HouseMsgCard {
  const { tradeType, rentPrice } = house;
  return houseMsgCard(house, agent, { tradeType, rentPrice, coverImage: coverOf(house), nextAccountGuids: '' });
}

export function callAbout(house: RealHouse, agent: Agent): void {
  void callMerchant(agent);
  void pushCallInfo(agent.guid, house.estateGuid, house.guid);
}

export interface HouseShare extends SharedHouse {
  house: RealHouse;
  title: string | undefined;
}

/** A card of the mini program to a chat. Unlike the link, its path leaves a missing agent empty. */
export function shareToChat(share: HouseShare): void {
  const { house, agentGuid, title } = share;
  recordHouseShare(share);
  const path = miniProgramPath({ ...share, agentGuid: agentGuid === NO_AGENT ? '' : agentGuid });
  const card = { about: house, title, description: title, img_small: coverOf(house), path, webpageUrl: path };
  void shareMiniToWeChat(card);
}
