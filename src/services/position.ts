import { alertOn } from '#/core/alertOn';
import { isRecord } from '#/core/isRecord';
import { getAndroidAuthListByName } from '#/core/permission';
import { readJson } from '#/core/readJson';
import type { CurrentLocation } from '#/core/records/city';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { TencentMapConfig } from '#/core/settings/config';
import { setItem } from '#/core/storedItems';
import { to } from '#/core/to';
import { ISANDROID } from '#/platform/device';
import { showModal } from '#/platform/dialogs';
import { type Fix, location, type PositionOptions } from '#/platform/location';
import { CustomerService } from './api/CustomerService';
import { gcj2bd, type Point, wgs2gcj } from './coordinates';
import { openAppSettings } from './phone';

/** In GCJ-02, as maps take it. */
type Position = Pick<Fix, 'coords'>;

/** What the reverse geocoder knows about a position. */
export interface Whereabouts {
  location?: Point;
  ad_info: CurrentLocation;
  formatted_addresses?: { recommend?: string };
}

const FRESH_POSITION: PositionOptions = {
  timeout: 10_000,
  maximumAge: 0,
  enableHighAccuracy: true,
  distanceFilter: 0,
  useSignificantChanges: false,
};

const RETRY_MS = 2000;

/** The geocoder counts 峨眉山市 as a district; for the brokerage it is a city of its own. */
const CORRECTED_CITY_CODES = [
  ['峨眉山市', '156511181'],
  ['眉山市', '156511700'],
] as const;

/** Reads the phone's position once. Rejects with a text for the customer. */
export async function getCurrentPosition(options = FRESH_POSITION): Promise<Position> {
  const position = await (ISANDROID ? readOnAndroid(options) : read(options));
  const { lat, lng } = wgs2gcj(position.coords.latitude, position.coords.longitude);
  return { coords: { ...position.coords, latitude: lat, longitude: lng } };
}

/** The customer's position in BD-09; nothing after a refusal or 10 s, also when the system's question stays open. */
export function findMe(): Promise<Point | undefined> {
  return new Promise((resolve) => {
    const timer = setTimeout(() => resolve(undefined), FRESH_POSITION.timeout);
    getCurrentPosition()
      .then(
        ({ coords }) => resolve(gcj2bd(coords.latitude, coords.longitude)),
        () => resolve(undefined),
      )
      .finally(() => clearTimeout(timer));
  });
}

/** Finds the city in which the phone is, and remembers it. Rejects with a text for the customer. */
export async function getLocation(): Promise<{ city: CurrentLocation; result: Whereabouts }> {
  const { latitude, longitude } = (await getCurrentPosition()).coords;
  // The API server adds the service's key and asks on the app's behalf.
  const address = `${TencentMapConfig.BASE_URL}/geocoder/v1/?location=${latitude},${longitude}`;
  const reply = await CustomerService.getLocalByCoordinate({ location: address });

  const result = readWhereabouts(reply.data?.result);
  processCityCode(result.ad_info);
  setItem(Constants.CURRENTLOCATION, result.ad_info);
  return { city: result.ad_info, result };
}

export function processCityCode(place: CurrentLocation): void {
  const correction = CORRECTED_CITY_CODES.find(([name]) => place.city === name || place.district === name);
  if (correction) place.city_code = correction[1];
}

/** Offers the way to the system's settings, where the customer can allow locating. */
export async function openGPSAlert(message: string, onCancel?: () => void): Promise<void> {
  const [cancelled] = await showModal(message, 2, '温馨提示', { confirmButton: '去开启' });
  if (cancelled) onCancel?.();
  else openAppSettings();
}

/**
 * Where the customer is, for a screen that sends it along. After a failure it tries again every two seconds, less
 * exactly, until a position comes or, with `keepsAsking`, until the screen closes. The second failure is told, once.
 */
export function trackPosition(visit: ScreenVisit, options: { alertTitle?: string; keepsAsking?: boolean }) {
  let point: Point = { lat: 0, lng: 0 };
  let failures = 0;
  let stopRetries: (() => void) | undefined;

  // One request at a time: on Android each may ask for the permission.
  const request = (enableHighAccuracy = true) =>
    visit.once('position', async () => {
      const [error, fix] = await to(getCurrentPosition({ ...FRESH_POSITION, enableHighAccuracy }));
      if (visit.ended) return;
      if (error) return fail(error.msg);
      point = gcj2bd(fix.coords.latitude, fix.coords.longitude);
      if (options.keepsAsking) return;
      stopRetries?.();
      stopRetries = undefined;
    });

  function fail(reason = '') {
    stopRetries ??= visit.every(RETRY_MS, () => request(false));
    if (++failures !== 2) return;
    const buttons = [{ text: '取消', style: 'cancel' } as const, { text: '确认', onPress: openAppSettings }];
    alertOn(visit, `请打开定位权限，保持网络畅通!(${reason})`, buttons, options.alertTitle);
  }

  return {
    request: () => void request(),
    /** In BD-09; 0 and 0 until a position has come. */
    last: () => point,
  };
}

async function readOnAndroid(options: PositionOptions): Promise<Fix> {
  await new Promise((resolve) => setTimeout(resolve, 200));
  const granted = await getAndroidAuthListByName(['ACCESS_FINE_LOCATION', 'ACCESS_COARSE_LOCATION']);
  if (!granted) throw { msg: '您已拒绝定位授权' };
  return read(options, '授权定位权限出现意外，相关功能可能无法使用');
}

/** Without `complaint` the phone's own reason is told. */
function read(options: PositionOptions, complaint?: string): Promise<Fix> {
  return location.current({ ...options }).catch(({ message }: Error) => {
    throw { msg: complaint ?? message };
  });
}

function readWhereabouts(text: unknown): Whereabouts {
  const answer = readJson(text);
  if (!isRecord(answer)) throw { msg: '定位失败' };
  if (answer.message !== 'Success') throw { msg: answer.message || '定位失败' };
  if (!isRecord(answer.result) || !isRecord(answer.result.ad_info)) throw { msg: '定位失败' };
  return { ...answer.result, ad_info: answer.result.ad_info };
}
