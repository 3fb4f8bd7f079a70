import { nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { getCompanyConfig } from '#/core/settings/editions';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { to } from '#/core/to';
import { VisitShareService } from '#/services/api/VisitShareService';
import { uuidV4 } from '#/services/guid';
import { companyGuidOf } from '#/services/place';
import { shareLink, shareMiniToWeChat } from '#/services/share';
import { askToBindWechat } from '#/ui/detail/share/askToBindWechat';
import type { ShopDetailsModel } from './ShopDetails.model';

/** A mini-program card to a chat. */
export async function shareWechat(page: ShopDetailsModel): Promise<void> {
  const { data, agent, tradeType, params } = page;
  const path = `/pages/house/secondHouseDetails?houseGuid=${data.guid ?? ''}&tradeType=${tradeType}&agentGuid=${agent?.guid ?? ''}`;
  if (params.activityHouse) void to(VisitShareService.addShareLog({ activityGuid: '', houseNo: data.houseNo }));
  const card = {
    about: data,
    title: data.title,
    description: data.title,
    webpageUrl: path,
    path,
    img_small: thumbnailOf(page),
  };
  await shareMiniToWeChat(card);
}

/** A link to Moments. That of an activity is recorded once WeChat has taken it. */
export async function shareTimeLine(page: ShopDetailsModel): Promise<void> {
  const { data, agent, tradeType, params } = page;
  const site = `${HttpConfig.CORVEL_TO_WEIXIN}/#`;
  const company = `&companyGuid=${companyGuidOf(data)}`;
  const agentGuid = agent?.guid || 0;
  if (!params.activityHouse) {
    await shareToMoments(page, `${site}/reservationPage/${agentGuid}/${data.guid || 0}/${tradeType}/0${company}`);
    return;
  }
  if (!nimStore.account.appOpenId) {
    askToBindWechat(page.share);
    return;
  }

  const shareGuid = uuidV4(true);
  const query = `?sessionGuid=${uuidV4(true)}&shareGuid=${shareGuid}&mode=${getCompanyConfig().mode}${company}`;
  const link = `${site}/HouseDetail/${params.activityHouseGuid || 0}/${agentGuid}/1/${data.houseNo || 0}/0/${shareGuid}${query}`;
  if (!(await shareToMoments(page, link))) return;
  void to(
    VisitShareService.addShareLog({
      agentGuid: data.agentGuid,
      deep: 0,
      houseGuid: params.activityHouseGuid,
      shareCatalog: 1,
      parentShareGuid: '',
      sharePath: link,
      shareType: 5,
      shareAssistGuid: shareGuid,
      activityGuid: '',
      houseNo: data.houseNo,
    }),
  );
}

function shareToMoments(page: ShopDetailsModel, link: string): Promise<boolean> {
  return shareLink('moments', { title: page.data.title, link, picture: thumbnailOf(page) });
}

function thumbnailOf({ media }: ShopDetailsModel): string {
  return media.imageList[0]?.objUrl || Constants.DEFAULT_HOUSE;
}
