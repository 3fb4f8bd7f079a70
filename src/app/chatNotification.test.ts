import { getItem, removeItem } from '#/core/storedItems';
import type { ChatSession } from '#/im/chatRecords';
import { imStore } from '#/im/imStore';
import { openDialogs } from '#/platform/dialogs';
import { toasts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { gotoPage } from './chatNotification';

jest.useFakeTimers();
jest.mock('#/im/messaging', () => ({ isChatOnScreen: (peer: string) => peer === 'on-screen' }));

beforeEach(() => imStore.update({ sessionList: [{} as ChatSession] }));

test.each<[extras: unknown, chat: object | undefined]>([
  [
    { key: 'msg', val: 'a', sessionType: 2 },
    { agentAccountGuid: 'a', roles: 'robot' },
  ],
  [
    { key: 'msg', val: 'a' },
    { agentAccountGuid: 'a', roles: '' },
  ],
  [{ key: 'msg', val: 'on-screen' }, undefined],
  [{ key: 'msg', val: '' }, undefined],
  [{ key: 'news', val: 'a' }, undefined],
  ['msg', undefined],
])('a tapped notification with %j opens the chat %j', (extras, chat) => {
  const screens = openScreens();
  gotoPage({ extras });
  jest.advanceTimersByTime(1499);
  expect([screens.keys(), toasts()]).toEqual([['main'], chat ? ['跳转中'] : []]);

  jest.advanceTimersByTime(1);
  expect([screens.front().params, openDialogs.toasts.length]).toEqual([chat, 0]);
});

test('before the sessions have come, the chat is kept for later', async () => {
  await removeItem('TOMSGCHAT');
  imStore.reset();
  gotoPage({ extras: { key: 'msg', val: 'a', sessionType: '2' } });
  await jest.runAllTimersAsync();
  expect(await getItem('TOMSGCHAT')).toEqual({ agentAccountGuid: 'a', roles: 'robot' });
});
