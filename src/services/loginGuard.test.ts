/*
 * Checks that a guest's action is kept while the login screen is open and runs once she is in,
 * both through afterLogin and for a screen that itself needs a customer. Each test starts on
 * `aboutUs` above `main`, and compares the whole stack of screens.
 */
import { pop, push, replace } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { openScreens } from '#test/screens';
import { afterLogin } from './loginGuard';

let screens: ReturnType<typeof openScreens>;

function logIn() {
  nimStore.update({ currentUserInfo: { phone: '13800138000' } });
  screens.finishLogin();
}

beforeEach(() => {
  // A guid alone does not make her logged in; logIn() below adds the phone that does.
  nimStore.update({ currentUserInfo: { guid: 'a customer without a phone' }, isLoginKnown: true });
  screens = openScreens();
  push('aboutUs');
});

test('a guarded action waits for the login, and then runs on the screen that asked', () => {
  afterLogin(() => push('feedback'));
  expect(screens.keys()).toEqual(['main', 'aboutUs', 'otherMobileLogin']);
  logIn();
  expect(screens.keys()).toEqual(['main', 'aboutUs', 'feedback']);
});

// `below` is what stays under the login screen: a push keeps `aboutUs`, a replace has already
// removed it.
test.each([
  ['pushed', () => push('msgChat', { agentGuid: 'a' }), ['main', 'aboutUs']],
  ['put in the place of another', () => replace('msgChat', { agentGuid: 'a' }), ['main']],
])("a customers' screen that a guest has %s opens after the login", (_, open, below) => {
  open();
  expect(screens.keys()).toEqual([...below, 'otherMobileLogin']);
  logIn();
  expect(screens.keys()).toEqual([...below, 'msgChat']);
  expect(screens.front().params).toEqual({ agentGuid: 'a' });
});

test('who gives up the login is back where she was', () => {
  push('msgChat', { agentGuid: 'a' });
  pop();
  expect(screens.keys()).toEqual(['main', 'aboutUs']);
});
