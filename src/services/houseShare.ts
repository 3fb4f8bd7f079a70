import { log } from '#/core/log';
import type { RealHouse } from '#/core/records/house';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { VisitShareService } from './api/VisitShareService';
import { companyQuery } from './share';

const HOUSE_SHARE = 5;

export interface SharedHouse {
  house: Pick<RealHouse, 'guid' | 'houseNo' | 'companyGuid'>;
  /** As the link names it, also when there is no agent. */
  agentGuid: string;
  tradeType: number;
}

/** Posts the record of a share without waiting, and gives the house's page in the H5 site. */
export function recordHouseShare({ house, agentGuid, tradeType }: SharedHouse): string {
  const page = `secondHouseDetails/${agentGuid}/${house.guid}/${tradeType}/0`;
  const sharePath = `${HttpConfig.CORVEL_TO_WEIXIN}/#/${page}${companyQuery(house)}`;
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

export function miniProgramPath({ house, agentGuid, tradeType }: SharedHouse): string {
  return `/pages/house/secondHouseDetails?houseGuid=${house.guid}&tradeType=${tradeType}&agentGuid=${agentGuid}`;
}
