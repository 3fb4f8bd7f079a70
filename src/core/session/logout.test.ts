/*
 * Runs logins to their end, by a 401 from a scripted server or by `logout`, and checks what is
 * left on the device, in the store and on the screen. Each test starts with a saved customer and
 * token and a `register` page on top. `settle` lets the work that a refused request has set off
 * finish before anything is checked.
 */
import { openDialogs, showAlert } from '#/platform/dialogs';
import { keyValueStore } from '#/platform/keyValueStore';
import { push } from '#/platform/push';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { emit } from '../events';
import { HttpClient } from '../http/HttpClient';
import { pop, push as pushScreen } from '../navigation';
import { nimStore } from '../nimStore';
import { TencentMapConfig } from '../settings/config';
import { HttpConfig } from '../settings/HttpConfig';
import { storage } from '../storage';
import { to } from '../to';
import { logout } from './logout';
import { signUpMessaging } from './messaging';
import { SessionStorage } from './SessionStorage';

jest.mock('#/platform/push');
jest.useFakeTimers();

const customer = { accountGuid: 'ann', phone: '13800138000' };
const endMessaging = jest.fn();
const ask = (base: string = HttpConfig.BASEURL) => to(HttpClient.doRequest(base, '/x', 'GET'));

let server: ReturnType<typeof scriptServer>;
let screens: ReturnType<typeof openScreens>;

beforeEach(async () => {
  server = scriptServer();
  server.respond('/x', 401);
  screens = openScreens();
  pushScreen('register');
  signUpMessaging({ login() {}, loadAgentSessions() {}, end: endMessaging });
  await storage.save({ key: 'token', data: 'first' });
  await storage.save({ key: 'customer', data: customer });
  // A `resetLogin` left true by an earlier test would make `forceLogout` return before it ends
  // anything.
  nimStore.update({ currentUserInfo: customer, resetLogin: false });
});

test('many 401 answers at once end the login once, with its open question, and open one login page', async () => {
  showAlert('是否支付？');
  const answers = await Promise.all([ask(), ask(), ask()]);
  await settle();
  jest.runOnlyPendingTimers();

  expect(answers.map(([error]) => error?.code)).toEqual([401, 401, 401]);
  expect(push.deleteAlias).toHaveBeenCalledWith({ sequence: 7, alias: 'ann' });
  // The first call sets `resetLogin` before it waits for anything, so the other two stop there and
  // messaging ends once.
  expect(endMessaging.mock.calls).toEqual([['ann']]);
  expect(openDialogs.alerts).toHaveLength(0);
  expect(screens.keys()).toEqual(['otherMobileLogin']);
  expect(screens.front().params).toEqual(undefined);
  expect(await keyValueStore.getItem('token')).toBeNull();
  expect(nimStore.currentUserInfo).toEqual({});
  expect(nimStore.resetLogin).toBe(true);
  expect(Object.keys(nimStore.companyConfig)).toEqual(['agreementUrl', 'privacyPolicyUrl']);
});

test('to a guest, a 401 offers the login once over her page until she taps there, and hides the phone behind a random push alias', async () => {
  // This first 401 still ends the customer's login and leaves the login page alone on the stack.
  // The later ones come to a guest.
  await ask();
  await settle();
  pushScreen('register');
  await ask();
  await settle();
  expect(screens.keys()).toEqual(['otherMobileLogin', 'register', 'otherMobileLogin']);
  pop();
  await ask();
  await settle();
  // The page is remembered as already asked from, so coming back to it and being refused again
  // opens nothing. Only the press clears that.
  expect(screens.front().key).toBe('register');
  emit('press');
  await ask();
  await settle();

  // With no saved customer there is no alias to delete. The random one lies between 0 and 99999,
  // hence one to five digits.
  expect(push.setAlias).toHaveBeenCalledWith({ sequence: 7, alias: expect.stringMatching(/^\d{1,5}$/) });
  expect(screens.front().key).toBe('otherMobileLogin');
});

test('a 401 of the map service, or to a request of an earlier login, ends no login', async () => {
  await ask(TencentMapConfig.BASE_URL);
  const late = ask();
  // Not awaited, so that the new token is saved while the request is still out. Its header,
  // checked below, shows that it left with the first.
  storage.save({ key: 'token', data: 'second' });
  await late;
  await settle();

  expect(server.requests[1]?.headers.Authorization).toBe('first');
  expect(nimStore.currentUserInfo).toBe(customer);
  expect(push.deleteAlias).not.toHaveBeenCalled();
});

test('the login page opens even when the device will not forget', async () => {
  // `forceLogout` swallows this failure and does not try again; the page must open regardless.
  jest.spyOn(SessionStorage, 'clearInfo').mockRejectedValueOnce(new Error('disk'));
  await ask();
  await settle();
  expect(screens.front().key).toBe('otherMobileLogin');
});

test('a voluntary logout tries the removal twice, and forgets the customer only after leaving', async () => {
  // Only the first call fails, so the second try inside `logout` really removes the login.
  jest.spyOn(SessionStorage, 'clearInfo').mockRejectedValueOnce(new Error('disk'));
  let whileLeaving: unknown;
  await logout({
    async farewell() {
      whileLeaving = [await keyValueStore.getItem('customer'), nimStore.currentUserInfo];
    },
  });

  // The saved customer is already gone during the farewell, while the store keeps her until the
  // new tabs are in place.
  expect(whileLeaving).toEqual([null, customer]);
  expect(endMessaging).toHaveBeenCalledWith('ann');
  expect(push.deleteAlias).toHaveBeenCalledWith({ sequence: 7, alias: 'ann' });
  expect(nimStore.currentUserInfo).toEqual({});
});
