import { log } from '#/core/log';
import type { Agent } from '#/core/records/agent';
import type { RealHouse } from '#/core/records/house';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { type HouseMsgCard, houseCard } from '#/im/houseCard';
import { VisitShareService } from '#/services/api/VisitShareService';
import { getCityCompany } from '#/services/chosenCity';
import { callMerchant, pushCallInfo } from '#/services/phone';
import { shareMiniToWeChat } from '#/services/share';

// How the house on a page goes to an agent or to WeChat.

const HOUSE_SHARE = 5;
export const NO_AGENT = '0';

export function coverOf(house: RealHouse): string {
  return house.coverImage || house.images?.[0]?.serverPath || Constants.DEFAULT_HOUSE;
}

export function chatCardOf(house: RealHouse, agent: Agent): HouseMsgCard {
  const { tradeType, rentPrice } = house;
  return houseCard(house, agent, { tradeType, rentPrice, coverImage: coverOf(house), nextAccountGuids: '' });
}

export function callAbout(house: RealHouse, agent: Agent): void {
  void callMerchant(agent);
  void pushCallInfo(agent.guid, house.estateGuid, house.guid);
}

export interface HouseShare {
  house: RealHouse;
  /** As the link names it, also when there is no agent. */
  agentGuid: string;
  tradeType: number;
  title: string | undefined;
}

/** Posts the record of a share and gives the house's link. */
export function recordShare({ house, agentGuid, tradeType }: HouseShare): string {
  const page = `secondHouseDetails/${agentGuid}/${house.guid}/${tradeType}/0`;
  const sharePath = `${HttpConfig.CORVEL_TO_WEIXIN}/#/${page}?companyGuid=${getCityCompany().companyGuid ?? ''}`;
  VisitShareService.addShareLog({
    agentGuid,
    deep: 0,
    houseGuid: house.guid,
    shareCatalog: 1,
    parentShareGuid: '',
    sharePath,
    shareType: HOUSE_SHARE,
    shareAssistGuid: '',
    activityGuid: '',
    houseNo: house.houseNo,
  }).catch((error) => log.info('The share was not recorded', error));
  return sharePath;
}

/** A card of the mini program to a chat. */
export function shareToChat(share: HouseShare): void {
  const { house, agentGuid, tradeType, title } = share;
  recordShare(share);
  const path = `/pages/house/secondHouseDetails?houseGuid=${house.guid}&tradeType=${tradeType}&agentGuid=${agentGuid === NO_AGENT ? '' : agentGuid}`;
  shareMiniToWeChat({ title, description: title, img_small: coverOf(house), path, webpageUrl: path }).catch(
    logUnshared,
  );
}

export function logUnshared(error: unknown): void {
  log.info('The house was not shared', error);
}
