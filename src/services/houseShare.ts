import { log } from '#/core/log';
import type { RealHouse } from '#/core/records/house';
import type { ShareLog } from '#/core/records/logs';
import type { ScreenVisit } from '#/core/screen';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showInfo } from '#/platform/dialogs';
import { VisitShareService } from './api/VisitShareService';
import { companyQuery } from './share';

const HOUSE_SHARE = 5;

export interface SharedHouse {
  house: Pick<RealHouse, 'guid' | 'houseNo' | 'companyGuid'>;
  /** As the link names it, also when there is no agent. */
  agentGuid: string;
  tradeType: number;
}

/**
 * Records a share before it goes out, and gives the record's guid: whatever the share earns is credited by a link that
 * carries it. Nothing when the record was refused, which she has been told, or when the page has closed.
 */
export async function askShareGuid(visit: ScreenVisit, record: ShareLog): Promise<string | undefined> {
  const recording = withLoading('提交中...', VisitShareService.addShareLog(record), { visit });
  const [error, reply] = (await visit.latest('share', to(recording))) ?? [];
  if (error) showInfo(error.msg, 1.5);
  return reply && (reply.data ?? '');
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
