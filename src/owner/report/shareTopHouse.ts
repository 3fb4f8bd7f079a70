import { log } from '#/core/log';
import { RENT, SALE } from '#/core/records/house';
import type { HouseWeekReport } from '#/core/records/owner';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { VisitShareService } from '#/services/api/VisitShareService';
import { getCityCompany } from '#/services/chosenCity';
import { shareMiniToWeChat, shareToTimeline } from '#/services/share';

/** Shares the house of a report, and posts the record of that without waiting. Nothing happens without the house. */
export function shareTopHouse({ detail: house, agent }: HouseWeekReport, target: 'chat' | 'moments'): void {
  if (!house) return;
  const agentGuid = agent?.[0]?.guid ?? '0';
  const trade = house.tradeType === RENT ? RENT : SALE;
  const link = `${HttpConfig.CORVEL_TO_WEIXIN}/#/secondHouseDetails/${agentGuid}/${house.guid}/${trade}/0?companyGuid=${getCityCompany().companyGuid ?? ''}`;

  VisitShareService.addShareLog({
    agentGuid,
    deep: 0,
    houseGuid: house.guid,
    shareCatalog: 1,
    parentShareGuid: '',
    sharePath: link,
    shareType: 5,
    shareAssistGuid: '',
    activityGuid: '',
    houseNo: house.houseNo,
  }).catch((error) => log.info('The share was not recorded', error));

  const card = { title: `置顶管理：${house.title ?? ''}`, img_small: house.coverImage || Constants.DEFAULT_HOUSE };
  const page = `/pages/house/secondHouseDetails?houseGuid=${house.guid}&tradeType=${trade}&agentGuid=${agentGuid}`;
  const sharing =
    target === 'moments'
      ? shareToTimeline({ ...card, description: `置顶管理： ${house.title ?? ''}`, webpageUrl: link, path: link })
      : shareMiniToWeChat({ ...card, description: card.title, webpageUrl: page, path: page });
  sharing.catch((error) => log.info('The house was not shared', error));
}
