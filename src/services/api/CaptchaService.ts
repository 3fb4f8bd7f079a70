/*
 * Fetches a captcha picture as a `Captcha` record, from a literal path.
 */
import type { Captcha } from '#/core/records/customer';
import { get, PATH_API } from '../call';
import type { AnyFields } from './params';

export const CaptchaService = {
  getCodeImg: get<AnyFields, Captcha>('/wechat/captcha/image', PATH_API),
};
