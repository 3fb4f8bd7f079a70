import { nativeModule } from './nativeModule';
import type { WechatKit } from './wechat';

/** Present only in a shell that was built with the vendor's kit. */
export const wechatKit = nativeModule<WechatKit>('WeChat');
