/*
 * Shares a listing as a mini-program card in a chat or as a link to Moments. Either way a share
 * guid is asked for first and then built into the link; if none comes back, nothing is shared. The
 * link to Moments has two forms, one for a house in an activity and one for any other, chosen by
 * the parameters the page was opened with.
 */
import { nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { getCompanyConfig } from '#/core/settings/editions';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { uuidV4 } from '#/services/guid';
import { askShareGuid } from '#/services/houseShare';
import { companyGuidOf } from '#/services/place';
import { shareLink, shareMiniToWeChat } from '#/services/share';
import { askToBindWechat } from '#/ui/detail/share/askToBindWechat';
import type { ShopDetailsModel } from './ShopDetails.model';

/** A mini-program card to a chat. */
export async function shareWechat(page: ShopDetailsModel): Promise<void> {
  const { data, agent, tradeType } = page;
  const shareGuid = await askShareGuid(page.visit, { activityGuid: '', houseNo: data.houseNo });
  // Only undefined stops the share; an empty guid passes and leaves the parameter empty.
  if (shareGuid === undefined) return;
  const listing = `houseGuid=${data.guid ?? ''}&tradeType=${tradeType}&agentGuid=${agent?.guid ?? ''}`;
  const path = `/pages/house/secondHouseDetails?${listing}&shareGuid=${shareGuid}`;
  const img_small = thumbnailOf(page);
  await shareMiniToWeChat({
    about: data,
    title: data.title,
    description: data.title,
    webpageUrl: path,
    path,
    img_small,
  });
}

/** A link to Moments. */
export async function shareTimeLine(page: ShopDetailsModel): Promise<void> {
  const { data, params } = page;
  const { activityHouse: isInActivity, activityHouseGuid } = params;
  // An activity share needs a bound WeChat account. This attempt ends here; page.share is handed
  // over so that the share sheet can be opened again.
  if (isInActivity && !nimStore.account.appOpenId) {
    askToBindWechat(page.share);
    return;
  }

  // Built once and used for both links below, so the recorded path and the shared link carry the
  // same sessionGuid.
  const linkWith = isInActivity ? activityLink(page) : reservationLink(page);
  const shareAssistGuid = isInActivity ? uuidV4(true) : '';
  // The share guid is not known yet, so the recorded path is made with the assist guid in its
  // place, which is empty outside an activity.
  const shareGuid = await askShareGuid(page.visit, {
    agentGuid: data.agentGuid,
    deep: 0,
    houseGuid: isInActivity ? activityHouseGuid : data.guid,
    shareCatalog: 1,
    parentShareGuid: '',
    sharePath: linkWith(shareAssistGuid),
    shareType: 5,
    shareAssistGuid,
    activityGuid: '',
    houseNo: data.houseNo,
  });
  if (shareGuid === undefined) return;
  await shareLink('moments', { title: data.title, link: linkWith(shareGuid), picture: thumbnailOf(page) });
}

/** The link of a share, by the share's guid. */
type ShareLink = (shareGuid: string) => string;

/**
 * A missing guid becomes 0, because the parts of the path are told apart by their place and an
 * empty one would be lost. With the share guid 'G' the link ends in '&shareGuid=G'; with an empty
 * one that parameter is left out.
 */
function reservationLink({ data, agent, tradeType }: ShopDetailsModel): ShareLink {
  const page = `reservationPage/${agent?.guid || 0}/${data.guid || 0}/${tradeType}/0&companyGuid=${companyGuidOf(data)}`;
  return (shareGuid) => `${HttpConfig.CORVEL_TO_WEIXIN}/#/${page}${shareGuid && `&shareGuid=${shareGuid}`}`;
}

/**
 * The session guid is drawn here, outside the returned function, so that calling it twice gives
 * links of one session. The share guid goes into both the path and the query.
 */
function activityLink({ data, agent, params }: ShopDetailsModel): ShareLink {
  const page = `HouseDetail/${params.activityHouseGuid || 0}/${agent?.guid || 0}/1/${data.houseNo || 0}/0`;
  const session = `sessionGuid=${uuidV4(true)}`;
  const place = `mode=${getCompanyConfig().mode}&companyGuid=${companyGuidOf(data)}`;
  return (shareGuid) =>
    `${HttpConfig.CORVEL_TO_WEIXIN}/#/${page}/${shareGuid}?${session}&shareGuid=${shareGuid}&${place}`;
}

/**
 * Falls back to the default picture when there are no images, or when the first has no address.
 */
function thumbnailOf({ media }: ShopDetailsModel): string {
  return media.imageList[0]?.objUrl || Constants.DEFAULT_HOUSE;
}
