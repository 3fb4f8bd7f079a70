import { emit, on } from '#/core/events';
import { isRecord } from '#/core/isRecord';
import { nimStore } from '#/core/nimStore';
import { forgetDrafts } from '#/core/session/drafts';
import { onLoginEnd, onLogout } from '#/core/session/logout';
import { messaging } from '#/core/session/messaging';
import { forgetPersonalItems } from '#/core/session/personalItems';
import { setPushAlias } from '#/core/session/pushAlias';
import { SessionStorage } from '#/core/session/SessionStorage';
import { Constants } from '#/core/settings/Constants';
import { PUSH_APP_KEY } from '#/core/settings/config';
import { checkVersion, getCompanyConfig } from '#/core/settings/editions';
import { LOCAL_BROKERAGE } from '#/core/settings/environment';
import { to } from '#/core/to';
import { imStore } from '#/im/imStore';
import { connectMessaging, loginIm } from '#/im/messaging';
import { loadUnread } from '#/im/sessions/unread';
import { appState } from '#/platform/appState';
import { device, ISANDROID, ISIOS } from '#/platform/device';
import { orientation } from '#/platform/orientation';
import { preferences } from '#/platform/preferences';
import { push } from '#/platform/push';
import { scriptUpdate } from '#/platform/scriptUpdate';
import { splash } from '#/platform/splash';
import { wechat } from '#/platform/wechat';
import { CustomerService } from '#/services/api/CustomerService';
import { userInfo } from '#/services/userInfo';
import { gotoPage } from './chatNotification';

/** Starts the app when its root first shows. The returned function ends all that listens. */
export function startUp(): () => void {
  let stopListening: (() => void) | undefined;
  let hasEnded = false;
  const start = () => {
    if (!hasEnded) stopListening ??= initFun();
  };

  splash.hide();
  connectMessaging();
  onLogout(forgetDrafts);
  onLoginEnd(forgetPersonalItems);
  if (ISIOS) orientation('');
  const stopWaiting = ISANDROID ? afterConsent(start) : start();

  // Only what this root has begun: Android may have made the next one by then.
  return () => {
    hasEnded = true;
    stopWaiting?.();
    stopListening?.();
  };
}

/** On Android neither the login nor a vendor's kit may start before the customer has accepted the privacy terms. */
function afterConsent(start: () => void): () => void {
  const stopWaiting = on('initAppStatus', start);
  void to(preferences.getItem(Constants.SHOW_HOME_TIP)).then(([, hasAccepted]) => {
    if (hasAccepted) start();
    else nimStore.update({ isLoginKnown: true });
  });
  return stopWaiting;
}

/** The steps begin in this order, and none waits for the one before. */
function initFun(): () => void {
  checkSystemVersion();

  const { appId, iosId } = getCompanyConfig();
  wechat.register(appId, ISIOS ? iosId : undefined);

  const stopPush = push.onOpened(gotoPage);
  push.start({ appKey: PUSH_APP_KEY, channel: 'default', production: true, localBrokerage: LOCAL_BROKERAGE });

  checkLogin();
  const stopAppState = appState.onChange(changeActive);

  return () => {
    stopPush();
    stopAppState();
  };
}

async function checkSystemVersion(): Promise<void> {
  const [, reply] = await to(CustomerService.getVersion(ISIOS ? 1 : 2, getCompanyConfig().versionKey));
  const offer = reply?.data;
  // A browser has no installed version, so nothing counts as newer there.
  if (offer && checkVersion(offer.version, device.version())) setTimeout(() => emit('toUpdateEmit', offer), 1000);
  else scriptUpdate.sync();
}

/** Restores a saved login, when all three of its pieces are there. */
async function checkLogin(): Promise<void> {
  const { getAccessToken, getCustomer, getAccount } = SessionStorage;
  const [, saved] = await to(Promise.all([getAccessToken(), getCustomer(), getAccount()]));
  nimStore.update({ isLoginKnown: true });
  if (!saved?.[0] || !saved.slice(1).every(isRecord)) return;

  const [, customer, account] = saved;
  userInfo.updateCurrentAccount(account);
  userInfo.updateCurrentUserInfo(customer);
  loginIm();
  messaging.loadAgentSessions('restore');
  userInfo.updateCustomerStatis();
  setPushAlias(customer.accountGuid);
  // After Android's consent the home tab is there first, and has loaded as for a guest: without her agent.
  emit('refrenshHomeList', '');
}

function changeActive(state: string): void {
  if (state === 'background') emit('APP_BG', {});
  if (state !== 'active') return;

  scriptUpdate.sync();
  emit('APP_ACTIVE', {});
  // Where the line has held, she may have read on another phone.
  if (imStore.loginStaus) void loadUnread();
  else if (imStore.inited) loginIm();
}
