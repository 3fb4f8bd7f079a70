import type { EstateHouseType } from '#/core/records/newHome';
import { Setting } from '#/core/settings/config';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { getCityCompany } from '#/services/chosenCity';
import { shareCard } from '#/services/share';
import { labelled } from '#/ui/row/wording';

/** The project's name, then the rooms if all are known, else the price. */
export function houseTypeTitle(estateName: string | undefined, { room, hall, bathRoom, price }: EstateHouseType) {
  const what = room && hall && bathRoom ? `${room}室${hall}厅${bathRoom}卫` : labelled('约 ', price, ' 万/套');
  return `${estateName ?? ''}${what}`;
}

/** The house type's page in the mini program. */
export function houseTypePath({ guid = '', estateGuid = '' }: EstateHouseType, agentGuid = ''): string {
  return `/pages/house/realHouseTypeDetail?guid=${guid}&estateGuid=${estateGuid}&agentGuid=${agentGuid}`;
}

export function shareHouseTypeToMoments(houseType: EstateHouseType, title: string, thumbImage: string): void {
  const page = `/#/realhouseTypeDetail/${houseType.guid ?? ''}/${houseType.estateGuid ?? ''}`;
  const address = `${HttpConfig.CORVEL_TO_WEIXIN}${page}?companyGuid=${getCityCompany().companyGuid ?? ''}`;
  shareCard('moments', {
    type: 'news',
    title,
    description: title,
    webpageUrl: address,
    path: address,
    thumbImage,
    userName: Setting.APPID,
  });
}
