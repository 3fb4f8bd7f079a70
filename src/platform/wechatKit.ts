import * as sdk from 'expo-native-wechat';
import { appState } from './appState';
import { legalAddress } from './legalAddress';
import type { ShareCard, WechatKit } from './wechat';

const SCENES = { chat: 0, moments: 1 };
const FAILED = -1;
const CANCELLED = { code: -2, message: '已取消' };
const NOT_INSTALLED = { code: FAILED, message: '未安装微信' };
/** WeChat's answer follows the app's return to the front within this time. */
const ANSWER_FOLLOWS_MS = 3000;

let registration: Promise<unknown> | undefined;

/** WeChat's open kit. Without an app id it is never started, and WeChat counts as not installed. */
export const wechatKit: WechatKit | undefined = {
  async register(appid, universalLink) {
    if (!appid || registration) return;
    registration = sdk.registerApp({ appid, universalLink: universalLink ?? '' });
    await registration;
  },

  isInstalled,

  async authorise(request) {
    const { data } = await unlessAbandoned(handOver(() => sdk.sendAuthRequest(request)));
    return { code: data.code };
  },

  shareToChat: (card) => share(card, SCENES.chat),
  shareToMoments: (card) => share(card, SCENES.moments),

  /** Stays open when the customer comes back without an answer: the money may still have moved, and be reported late. */
  async pay({ partnerId, prepayId, nonceStr, timeStamp, sign }) {
    await handOver(() => sdk.requestPayment({ partnerId, prepayId, nonceStr, timeStamp: String(timeStamp), sign }));
    return { errCode: 0 };
  },
};

async function isInstalled(): Promise<boolean> {
  if (!registration) return false;
  await registration;
  return succeeded(await sdk.isWechatInstalled());
}

async function handOver<Answer>(request: () => Promise<Answer>): Promise<Answer> {
  if (!(await isInstalled())) throw NOT_INSTALLED;
  return request().catch(({ message }: Error) => {
    // The library keeps WeChat's code only in its text.
    throw { code: Number(/\((-?\d+)\)/.exec(message)?.[1] ?? FAILED), message };
  });
}

/** A customer who leaves WeChat by the app switcher brings no answer back. */
function unlessAbandoned<Answer>(answer: Promise<Answer>): Promise<Answer> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let hasLeft = false;
  let stopListening = () => {};
  return new Promise<Answer>((resolve, reject) => {
    answer.then(resolve, reject);
    stopListening = appState.onChange((state) => {
      clearTimeout(timer);
      hasLeft ||= state === 'background';
      if (hasLeft && state === 'active') timer = setTimeout(reject, ANSWER_FOLLOWS_MS, CANCELLED);
    });
  }).finally(() => {
    clearTimeout(timer);
    stopListening();
  });
}

async function share(card: ShareCard, scene: number): Promise<void> {
  if (!(await isInstalled())) throw NOT_INSTALLED;
  const isSent =
    (await isTaken(card, scene)) || (card.thumbImage && (await isTaken({ ...card, thumbImage: undefined }, scene)));
  if (!isSent) throw { code: FAILED, message: '分享失败' };
}

async function isTaken(card: ShareCard, scene: number): Promise<boolean> {
  return succeeded(await send(card, scene).catch(() => undefined));
}

/** Fails also when only the thumbnail cannot be loaded, and rejects on Android when its address is none. */
function send(card: ShareCard, scene: number): Promise<unknown> {
  const { title, description = '', webpageUrl = '', userName = '', path = '', miniprogramType = 0 } = card;
  const link = {
    title,
    description,
    webpageUrl,
    coverUrl: card.thumbImage ? legalAddress(card.thumbImage) : undefined,
    scene,
  };
  switch (card.type) {
    case 'text':
      return sdk.shareText({ text: description, scene });
    case 'imageUrl':
      return sdk.shareImage({ src: legalAddress(card.imageUrl ?? ''), scene });
    case 'news':
      return sdk.shareWebpage(link);
    case 'miniProgram': {
      // Its types ask for the one spelling and its native side reads the other. Android crashes without the ticket flag.
      const kind = { miniprogramType, miniProgramType: miniprogramType };
      return sdk.shareMiniProgram({ ...link, ...kind, userName, path, withShareTicket: !!card.withShareTicket });
    }
  }
}

/** The library's types promise a boolean where it gives a record. */
function succeeded(reply: unknown): boolean {
  return (reply as { success?: boolean } | undefined)?.success === true;
}
