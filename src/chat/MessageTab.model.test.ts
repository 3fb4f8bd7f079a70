/*
 * Checks the message tab's model without rendering it: the badge text, the choice of what the tab
 * shows, and the guard against opening two chats at once. The stores are filled directly, and
 * `openScreens` supplies the visit whose timers and returns to the front the guard depends on.
 */
import { pop } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { imStore } from '#/im/imStore';
import { openScreens } from '#test/screens';
import { badgeText, MessageTabModel } from './MessageTab.model';

const sessionOf = (peer: string) => ({
  agentAccountGuid: peer,
  agentGuid: `agent-${peer}`,
  agentName: peer,
  agentAvatar: '',
});

test.each([
  [undefined, ''],
  [0, ''],
  [99, '99'],
  [100, '···'],
])('%p unread messages show as %p', (count, badge) => {
  expect(badgeText(count)).toBe(badge);
});

test.each([
  ['', [sessionOf('a')], 'login'],
  ['me', [], 'nobody'],
  ['me', [sessionOf('a')], 'sessions'],
])('account %p with the sessions %j sees %p', (accountGuid, sessionList, shown) => {
  // The first row keeps a session in the list on purpose: without an account the login must still
  // win.
  nimStore.update({ currentUserInfo: { accountGuid } });
  imStore.update({ sessionList });
  expect(new MessageTabModel(openScreens().visit('messageList', {})).shows).toBe(shown);
});

test('for two seconds after a chat was opened no other opens, unless she is back before', () => {
  jest.useFakeTimers();
  const screens = openScreens();
  const tab = new MessageTabModel(screens.visit('messageList', {}));

  tab.gotoChat(sessionOf('a'));
  jest.advanceTimersByTime(1999);
  tab.gotoChat(sessionOf('b'));
  // `toEqual` ignores undefined properties, so the `roles` that these sessions lack do not matter.
  expect(screens.front()?.params).toEqual({ agentAccountGuid: 'a', agentGuid: 'agent-a' });

  // This completes the 2000 ms, and the guard lifts.
  jest.advanceTimersByTime(1);
  tab.gotoChat(sessionOf('b'));
  expect(screens.front()?.params).toMatchObject({ agentAccountGuid: 'b' });

  // Two chats lie on top of the list by now. Once both are gone the list is in front again, which
  // lifts the second guard with no time passed.
  pop();
  pop();
  tab.gotoChat(sessionOf('c'));
  expect(screens.front()?.params).toMatchObject({ agentAccountGuid: 'c' });
});
