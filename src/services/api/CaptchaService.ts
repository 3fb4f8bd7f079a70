import type { Captcha } from '#/core/records/customer';
import { pathGet } from '../call';
import type { AnyFields } from './params';

export const CaptchaService = {
  getCodeImg: pathGet<AnyFields, Captcha>('/wechat/captcha/image'),
};
