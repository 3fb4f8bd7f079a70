import type { WechatKit } from './wechat';

/** A browser has no WeChat; in development a stand-in plays its part. */
export const wechatKit: WechatKit | undefined = __LOCAL__ ? require('./wechatStandIn.web').wechatStandIn : undefined;
