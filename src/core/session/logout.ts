import { replace, reset } from '../navigation';
import { nimStore } from '../nimStore';
import { to } from '../to';
import { messaging } from './messaging';
import { clearJpushAlias } from './pushAlias';
import { SessionStorage } from './SessionStorage';

interface Parting {
  /** Runs once the saved login is gone, and is waited for, while the screens still know the customer. */
  farewell?: () => unknown;
  /** By default to new main tabs. */
  leave?: () => void;
}

/** Ends the login at the customer's wish. Rejects when the device will not forget. */
export async function logout({ farewell, leave = () => reset('main') }: Parting = {}): Promise<void> {
  messaging.end(nimStore.currentUserInfo.accountGuid);
  clearJpushAlias();
  await SessionStorage.clearInfo().catch(SessionStorage.clearInfo);
  await farewell?.();
  // In one step: tabs drawn in between would load as the former customer.
  leave();
  nimStore.reset();
}

/** Ends a login that a server no longer accepts. However many calls come at once, one login page opens. */
export async function forceLogout(): Promise<void> {
  clearJpushAlias();
  if (nimStore.resetLogin) return;
  nimStore.update({ resetLogin: true });

  messaging.end(nimStore.currentUserInfo.accountGuid);
  await to(SessionStorage.clearInfo());
  nimStore.reset();
  replace('otherMobileLogin', { listenerFun: '', event: { datail: 'replace' } });
}
