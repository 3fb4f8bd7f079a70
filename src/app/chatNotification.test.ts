import { SessionStorage } from '#/core/session/SessionStorage';
import { storage } from '#/core/storage';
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

test.each([
  ['a customer whose sessions have not come', { accountGuid: 'me' }, { agentAccountGuid: 'a', roles: 'robot' }],
  ['a guest', undefined, null],
])('%s: the chat is kept for later only for whom the notification is', async (_, customer, kept) => {
  await removeItem('TOMSGCHAT');
  await SessionStorage.clearInfo();
  if (customer) storage.save({ key: 'customer', data: customer });
  imStore.reset();
  gotoPage({ extras: { key: 'msg', val: 'a', sessionType: '2' } });
  await jest.runAllTimersAsync();
  expect(await getItem('TOMSGCHAT')).toEqual(kept);
});
