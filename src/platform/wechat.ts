import { systemLog } from './systemLog';
import { wechatKit } from './wechatKit';

export interface ShareCard {
  type: 'news' | 'miniProgram' | 'imageUrl' | 'text';
  title?: string;
  description?: string;
  webpageUrl?: string;
  thumbImage?: string;
  imageUrl?: string;
  /** The page of the mini program, with its query. */
  path?: string;
  /** The account of the mini program. */
  userName?: string;
  withShareTicket?: boolean;
  /** 0 opens the released mini program, 2 its preview. */
  miniprogramType?: 0 | 2;
}

interface AuthorisationRequest {
  scope: string;
  state: string;
}

interface PayRequest {
  partnerId: string;
  prepayId: string;
  nonceStr: string;
  timeStamp: number;
  package: string;
  sign: string;
}

export interface PayReply {
  errCode: number;
}

/** What the phones' kit, or the stand-in of the browser, offers. A request that ends badly rejects with a `code`. */
export interface WechatKit {
  register(appId: string, universalLink?: string): Promise<unknown>;
  isInstalled(): Promise<boolean>;
  authorise(request: AuthorisationRequest): Promise<{ code: string }>;
  shareToChat(card: ShareCard): Promise<unknown>;
  shareToMoments(card: ShareCard): Promise<unknown>;
  pay(request: PayRequest): Promise<PayReply>;
}

/** The `code` of a request that the customer broke off in WeChat. */
export const CANCELLED = -2;
/** That of a login which she has refused there. */
export const REFUSED = -4;

export const NOT_AVAILABLE = '当前设备无法使用微信';

export const wechat = {
  register(appId: string, universalLink?: string): void {
    wechatKit?.register(appId, universalLink).catch((error) => systemLog.warn('WeChat refused the app id', error));
  },

  isInstalled: async (): Promise<boolean> => (await wechatKit?.isInstalled().catch(() => false)) === true,

  authorise: async (request: AuthorisationRequest) => kit().authorise(request),

  shareToChat: async (card: ShareCard) => kit().shareToChat(card),

  shareToMoments: async (card: ShareCard) => kit().shareToMoments(card),

  pay: async (request: PayRequest) => kit().pay(request),
};

function kit(): WechatKit {
  if (!wechatKit) throw new Error(NOT_AVAILABLE);
  return wechatKit;
}
