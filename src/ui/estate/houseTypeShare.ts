import type { EstateHouseType } from '#/core/records/newHome';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import type { MediaLists } from '#/ui/detail/media/MediaTabs';
import { labelled } from '#/ui/row/wording';

// What the page of a house type and its deposit page show and share alike.

/** The project's name, then the rooms if all are known, else the price. */
export function houseTypeTitle(estateName: string | undefined, { room, hall, bathRoom, price }: EstateHouseType) {
  const what = room && hall && bathRoom ? `${room}室${hall}厅${bathRoom}卫` : labelled('约 ', price, ' 万/套');
  return `${estateName ?? ''}${what}`;
}

/** The house type's page in the mini program. */
export function houseTypePath({ guid = '', estateGuid = '' }: EstateHouseType, agentGuid = ''): string {
  return `/pages/house/realHouseTypeDetail?guid=${guid}&estateGuid=${estateGuid}&agentGuid=${agentGuid}`;
}

/** Its page on the H5 site, without a query. */
export function houseTypeLink({ guid = '', estateGuid = '' }: EstateHouseType): string {
  return `${HttpConfig.CORVEL_TO_WEIXIN}/#/realhouseTypeDetail/${guid}/${estateGuid}`;
}

/** The cover stands for the tour and the video too. */
export function houseTypeMedia({ coverImage, vrUrl, videoUrl }: EstateHouseType): MediaLists {
  const cover = [{ objUrl: coverImage || Constants.DEFAULT_HOUSE }];
  return { VR: vrUrl ? cover : [], Images: coverImage ? cover : [], VideoImage: videoUrl ? cover : [] };
}
