import { log } from '#/core/log';
import { returnTo } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { Located } from '#/core/records/city';
import { Constants } from '#/core/settings/Constants';
import { Setting } from '#/core/settings/config';
import { getCompanyConfig, isDev } from '#/core/settings/editions';
import { to } from '#/core/to';
import { showFail } from '#/platform/dialogs';
import { CANCELLED, type ShareCard, wechat } from '#/platform/wechat';
import { companyGuidOf } from './place';
import { userInfo } from './userInfo';

// Each share tells whether WeChat has taken its card; if not, the customer has been told. Whether she then sends it is
// never known.

export interface ShareRequest {
  /** What is shared: the link names its company. */
  about: Located;
  /** The address of the thumbnail. */
  img_small?: string;
  title?: string;
  description?: string;
  /** The H5 page. It must have a query already, since the company is appended with "&". */
  webpageUrl: string;
  /** The mini program's page with its query. */
  path?: string;
  /** Mini-program cards only: false for a thumbnail that the picture host cannot shrink. */
  isCompress?: boolean;
}

const DEFAULT_DESCRIPTION = '收录全国各楼盘在售户型，帮助用户快速找房';
const BACK_TO_TASKS_AFTER_MS = 500;

/** A link card to Moments. */
export function shareToTimeline(request: ShareRequest): Promise<boolean> {
  return shareCard('moments', cardOf(withCompany(request)));
}

/** A link card to a chat. */
export function shareToWeChat(request: Omit<ShareRequest, 'about'>): Promise<boolean> {
  return shareCard('chat', cardOf(request));
}

/** A card of the edition's mini program to a chat. */
export async function shareMiniToWeChat({ isCompress = true, ...request }: ShareRequest): Promise<boolean> {
  const { wechatId, appName } = getCompanyConfig();
  if (!wechatId) {
    log.warn(`No mini program is set for ${appName}`);
    showFail('微信小程序ID配置缺失');
    return false;
  }

  const { img_small } = request;
  const card: ShareCard = {
    ...cardOf(withCompany(request)),
    type: 'miniProgram',
    thumbImage: img_small && isCompress ? img_small + Constants.IMAGE_THUMBNAIL : img_small,
    userName: wechatId,
    miniprogramType: isDev() ? 2 : 0,
  };
  log.info(JSON.stringify(card));
  return shareCard('chat', card);
}

/** Hands a finished card over as it is, without company or default texts. */
export async function shareCard(target: 'chat' | 'moments', card: ShareCard): Promise<boolean> {
  const [failure] = await to(target === 'chat' ? wechat.shareToChat(card) : wechat.shareToMoments(card));
  if (failure) {
    if (failure.code !== CANCELLED) showFail(failure);
    return false;
  }
  if (userInfo.takeAppExtention('showShareTip')) setTimeout(() => returnTo('welfareAllowance'), BACK_TO_TASKS_AFTER_MS);
  return true;
}

interface Link {
  title: string | undefined;
  description?: string;
  link: string;
  picture: string | undefined;
}

/** The link is finished: the usual shares would add the company to it once more. */
export function shareLink(target: 'chat' | 'moments', { title, description = title, link, picture }: Link) {
  return shareCard(target, {
    type: 'news',
    title,
    description,
    webpageUrl: link,
    path: link,
    thumbImage: picture || Constants.DEFAULT_HOUSE,
    userName: Setting.APPID,
  });
}

export function companyQuery(thing: Located): string {
  return `?companyGuid=${companyGuidOf(thing)}`;
}

function cardOf({ title, description, webpageUrl, img_small, path }: Omit<ShareRequest, 'about'>): ShareCard {
  return {
    type: 'news',
    title: title || nimStore.appName,
    description: description || DEFAULT_DESCRIPTION,
    webpageUrl,
    thumbImage: img_small,
    path,
    userName: Setting.APPID,
    withShareTicket: false,
  };
}

function withCompany(request: ShareRequest): ShareRequest {
  const companyGuid = companyGuidOf(request.about);
  if (!companyGuid) return request;
  const company = `&companyGuid=${companyGuid}`;
  return { ...request, webpageUrl: request.webpageUrl + company, path: (request.path ?? '') + company };
}
