import { fillPath } from '#/core/http/address';
import { log } from '#/core/log';
import type { Customer } from '#/core/records/customer';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { hash } from '#/platform/hash';
import { Base64Encode } from '#/services/files/uploadToken';
import { uuid } from '#/services/guid';

/** The page of the live-video service that shows a channel, signed for this viewer and this moment. */
export function watchAddress(
  channelId: string,
  viewer: Pick<Customer, 'guid' | 'name' | 'avatar'>,
): string | undefined {
  if (!channelId) return undefined;
  const key = Constants.POLYV_SECRETKEY;
  const userid = viewer.guid || uuid();
  const ts = Date.now();
  const sign = hash.md5(`${key}${userid}${key}${ts}`);
  const nickname = Base64Encode(viewer.name || '匿名用户');
  // The service reads these values as they are, the avatar's address too.
  const query = `userid=${userid}&ts=${ts}&sign=${sign}&nickname=${nickname}&avatar=${viewer.avatar || Constants.DEFAULT_AVATAR}`;
  try {
    return `${HttpConfig.LIVE_WATCH_ROOT}${fillPath('/watch/{channelId}', { channelId })}?${query}`;
  } catch (error) {
    log.info('That is no channel', error);
    return undefined;
  }
}
