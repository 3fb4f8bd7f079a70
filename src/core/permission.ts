import { device, ISANDROID, ISIOS } from '#/platform/device';
import { showAlert, showInfo } from '#/platform/dialogs';
import { links } from '#/platform/links';
import { type PermissionName, permissions, type Rationale } from '#/platform/permissions';
import { log } from './log';
import { nimStore } from './nimStore';
import { to } from './to';

// Only Android lets the app ask beforehand. Elsewhere the system asks at the first use, so everything counts as granted.

const ALERT_TITLE = '温馨提示';
const ANDROID_12 = 31;
const ANDROID_13 = 33;

/** Asks for a permission; while the system's dialog is up, the banner says what it is for. */
export async function askPermission(name: PermissionName, rationale?: Rationale): Promise<boolean> {
  return !mustAsk(name) || withPermissionBanner(name, () => requestPermission(name, rationale));
}

/** The same banner over any work that asks for the permission on its way. */
export async function withPermissionBanner<T>(name: PermissionName, work: () => Promise<T>): Promise<T> {
  if (!mustAsk(name)) return work();

  const [error, isHeld] = await to(permissions.check(name));
  if (error) log.warn(`The permission ${name} could not be checked`, error);
  else nimStore.update({ showPermissionsAndroid: !isHeld, permissionsKey: name });

  return work().finally(() => nimStore.update({ showPermissionsAndroid: false }));
}

/** Asks without the banner. A request that fails counts as refused. */
export async function requestPermission(name: PermissionName, rationale?: Rationale): Promise<boolean> {
  if (!mustAsk(name)) return true;
  const [, answer] = await to(permissions.request(name, rationale));
  return answer === 'granted';
}

/** Asks unless the permission is held; a refusal shows `message` in an alert. */
export async function getAndroidAuthByName(name: PermissionName, message: string): Promise<boolean> {
  if (!mustAsk(name)) return true;
  try {
    if ((await permissions.check(name)) || (await permissions.request(name)) === 'granted') return true;
    showAlert(ALERT_TITLE, message, [{ text: '确认' }]);
  } catch (error) {
    log.warn(`The permission ${name} could not be asked for`, error);
  }
  return false;
}

/** Asks for several permissions, of which one is enough. With a `message`, a refusal shows it in an alert. */
export async function getAndroidAuthListByName(names: readonly PermissionName[], message?: string): Promise<boolean> {
  if (!names.every(mustAsk)) return true;
  const [, answers] = await to(permissions.requestAll(names));
  if (answers?.includes('granted')) return true;
  if (message) showAlert(ALERT_TITLE, message, [{ text: '确认' }]);
  return false;
}

/** Asks before a picker opens. The answer does not matter: the picker opens anyway and speaks for itself. */
export async function checkAndroidPermissions(name: PermissionName): Promise<void> {
  if (!mustAsk(name)) return;
  const [error, isHeld] = await to(permissions.check(name));
  if (error) showInfo(error);
  else if (!isHeld && (name === 'CAMERA' || name === 'READ_EXTERNAL_STORAGE')) await requestPermission(name);
}

/** On iOS: tells that a permission is missing and leads to the app's page in the settings. */
export function getIosAuth(message: string): void {
  if (ISIOS) showAlert(ALERT_TITLE, message, [{ text: '确认', onPress: () => to(links.open('app-settings:')) }]);
}

function mustAsk(name: PermissionName): boolean {
  if (!ISANDROID) return false;
  const level = device.androidLevel();
  // An unknown permission is refused unseen.
  if (name === 'BLUETOOTH_CONNECT') return level >= ANDROID_12;
  if (name === 'POST_NOTIFICATIONS') return level >= ANDROID_13;
  return !name.endsWith('_EXTERNAL_STORAGE') || level < ANDROID_13;
}
