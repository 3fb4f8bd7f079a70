import { emit } from '#/core/events';
import { log } from '#/core/log';
import { nimStore } from '#/core/nimStore';
import { Constants } from '#/core/settings/Constants';
import { Setting } from '#/core/settings/config';
import { getCompanyConfig, isDev } from '#/core/settings/editions';
import { showFail } from '#/platform/dialogs';
import { NOT_AVAILABLE, type ShareCard, wechat } from '#/platform/wechat';
import { getCityCompany } from './chosenCity';

// A share that resolves has been handed to WeChat; whether the customer sent it is never known.
// Without WeChat the customer is told so here, and the share rejects.

export interface ShareRequest {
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

const DEFAULT_DESCRIPTION = '收录全国各楼盘渠道在售户型/分销政策，帮助用户快速找房';

/** A link card to Moments. */
export async function shareToTimeline(request: ShareRequest): Promise<true> {
  if (!shareCard('moments', cardOf(withCompany(request)))) throw false;
  return true;
}

/** A link card to a chat. */
export async function shareToWeChat(request: ShareRequest): Promise<true> {
  if (!shareCard('chat', cardOf(request))) throw false;
  emit('renderItemType', '');
  return true;
}

/** A card of the edition's mini program to a chat. */
export async function shareMiniToWeChat({ isCompress = true, ...request }: ShareRequest): Promise<true> {
  const { wechatId, appName } = getCompanyConfig();
  if (!wechatId) {
    log.warn(`No mini program is set for ${appName}`);
    throw new Error('微信小程序ID配置缺失');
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
  if (!shareCard('chat', card)) throw new Error(NOT_AVAILABLE);
  return true;
}

/** Hands a finished card over as it is, without company or default texts. Tells whether WeChat took it. */
export function shareCard(target: 'chat' | 'moments', card: ShareCard): boolean {
  try {
    if (target === 'chat') wechat.shareToChat(card);
    else wechat.shareToMoments(card);
    return true;
  } catch {
    showFail(NOT_AVAILABLE);
    return false;
  }
}

/** The same for a screen that waits for the customer to come back from WeChat. Tells whether the card was sent. */
export async function shareCardAndWait(target: 'chat' | 'moments', card: ShareCard): Promise<boolean> {
  try {
    return await (target === 'chat' ? wechat.shareToChat(card) : wechat.shareToMoments(card));
  } catch {
    showFail(NOT_AVAILABLE);
    return false;
  }
}

interface Link {
  title: string | undefined;
  description?: string;
  link: string;
  picture: string | undefined;
}

/** The link is finished: the usual shares would add the company to it once more. */
export function shareLink(target: 'chat' | 'moments', { title, description = title, link, picture }: Link): boolean {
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

export function companyQuery(): string {
  return `?companyGuid=${getCityCompany().companyGuid ?? ''}`;
}

function cardOf({ title, description, webpageUrl, img_small, path }: ShareRequest): ShareCard {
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
  const { companyGuid } = getCityCompany();
  if (!companyGuid) return request;
  const company = `&companyGuid=${companyGuid}`;
  return { ...request, webpageUrl: request.webpageUrl + company, path: (request.path ?? '') + company };
}
