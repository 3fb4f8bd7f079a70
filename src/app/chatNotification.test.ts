/*
 * Checks which notifications lead to a chat, with which params, and at what moment. A case sets
 * the shared stores, opens the test screens, calls gotoPage and reads the screens back. The stores
 * outlive a case, so the signed-in customer is set anew before each one.
 */
import { nimStore } from '#/core/nimStore';
import { imStore } from '#/im/imStore';
import { openScreens } from '#test/screens';
import { settle } from '#test/scriptedServer';
import { gotoPage } from './chatNotification';

const CUSTOMER = { accountGuid: 'me', phone: '13800138000' };
beforeEach(() => nimStore.update({ isLoginKnown: true, currentUserInfo: CUSTOMER }));

// The number 2 gives the role 'robot' because gotoPage compares its text form; without a
// sessionType the role is ''. An undefined chat means that nothing was pushed and the front screen
// has no params.
test.each<[extras: unknown, chat: object | undefined]>([
  [
    { key: 'msg', val: 'a', sessionType: 2 },
    { agentAccountGuid: 'a', roles: 'robot' },
  ],
  [
    { key: 'msg', val: 'a' },
    { agentAccountGuid: 'a', roles: '' },
  ],
  [{ key: 'msg', val: '' }, undefined],
  [{ key: 'news', val: 'a' }, undefined],
  ['msg', undefined],
])('a tapped notification with %j opens the chat %j', async (extras, chat) => {
  const screens = openScreens();
  await gotoPage({ extras });
  expect(screens.front().params).toEqual(chat);
});

test('the chat that is in front is not opened a second time', async () => {
  const screens = openScreens();
  screens.visit('msgChat', {});
  imStore.update({ currentSessionCustomerGuid: 'a' });
  await gotoPage({ extras: { key: 'msg', val: 'a' } });
  expect(screens.keys()).toEqual(['main', 'msgChat']);
  // beforeEach resets only nimStore, so this id would otherwise leak into later cases.
  imStore.update({ currentSessionCustomerGuid: '' });
});

test.each([
  ['a customer', CUSTOMER, ['main', 'msgChat']],
  ['a guest', {}, ['main']],
])('at the start of the app the chat waits until it is known that she is %s', async (_, currentUserInfo, keys) => {
  nimStore.update({ isLoginKnown: false, currentUserInfo: {} });
  const screens = openScreens();
  // Not awaited: the promise stays pending until isLoginKnown turns true below, so awaiting it
  // here would hang the test.
  void gotoPage({ extras: { key: 'msg', val: 'a' } });
  await settle();
  expect(screens.keys()).toEqual(['main']);
  await settle(() => nimStore.update({ isLoginKnown: true, currentUserInfo }));
  expect(screens.keys()).toEqual(keys);
});
