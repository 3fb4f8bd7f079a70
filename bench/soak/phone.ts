import { nimStore } from '#/core/nimStore';
import type { Customer } from '#/core/records/customer';
import { messaging } from '#/core/session/messaging';
import { storage } from '#/core/storage';
import { connectMessaging } from '#/im/messaging';

// The app's messaging without its screens. Its stores exist once, so every customer runs a copy of this bundle.

export { imSdk } from '#/im/imSdk';
export { imStore } from '#/im/imStore';

export async function logIn(token: string, customer: Customer) {
  connectMessaging();
  await storage.save({ key: 'token', data: token });
  nimStore.update({ currentUserInfo: customer });
  messaging.login(token, customer.accountGuid ?? '');
  messaging.loadAgentSessions('login');
}

export function logOut() {
  messaging.end(nimStore.currentUserInfo.accountGuid);
}
