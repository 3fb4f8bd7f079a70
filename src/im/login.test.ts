/*
 * Drives the real messaging code against a scripted server and a clock moved by hand, and judges
 * it by `imStore`, by the frames the server heard and by the toasts shown. `beforeEach` builds a
 * new scene for each test. A test then sets how the server behaves, logs in, moves time on with
 * `pass` and looks at the outcome. The times follow from `login.ts`: a check every 3 s and a limit
 * of 12 s for one attempt.
 */
import { on } from '#/core/events';
import { logout } from '#/core/session/logout';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { network } from '#/platform/network';
import { toasts } from '#test/dialogs';
import { conversation, type MessagingScene, messageFrom, messagingScene, pass } from '#test/messagingScene';
import { imSdk } from './imSdk';
import { imStore } from './imStore';
import { serverFrames } from './wire/codec';

jest.mock('#/platform/network', () => ({ network: { isConnected: jest.fn() } }));
jest.mock('#/core/session/pushAlias');

let { api, socket, screens, logIn } = {} as MessagingScene;
beforeEach(async () => {
  // Set anew each time, because some tests leave the device offline.
  jest.mocked(network.isConnected).mockResolvedValue(true);
  ({ api, socket, screens, logIn } = await messagingScene());
});

test('logs in once, in the role of the edition', async () => {
  await logIn();
  const onLoggedIn = jest.fn();
  // `loginIM` returns early while `loginStaus` is set, so neither the other token nor the callback
  // is kept.
  await imSdk.loginIM('other', 'me', onLoggedIn);
  await pass(10_000);
  expect(socket.heard('LOGIN')).toMatchObject([{ payload: { token: 'token-me', fromGuid: 'me', role: 4 } }]);
  expect(imStore).toMatchObject({ loginStaus: true, inited: true, logining: false, retryNumber: 5 });
  expect(onLoggedIn).not.toHaveBeenCalled();
});

// The number is how long the next login may take. A failure that is noticed at once is mended by
// the check at 3 s. A silent one keeps `logining` set until the 12 s limit, and `loginIM` ignores
// the checks until then, hence 15 s.
test.each<[string, (scene: MessagingScene['socket']) => void, number]>([
  ['the socket is refused', (server) => server.connections('refuse'), 3000],
  ['the socket never opens', (server) => server.connections('hang'), 15_000],
  ['the login gets no answer', (server) => server.hold('LOGIN'), 15_000],
  ['the server has trouble', (server) => server.answer('LOGIN', { code: 500 }), 3000],
  ['the device is offline', () => jest.mocked(network.isConnected).mockResolvedValue(false), 3000],
])('when %s at the first login, the checks log in later', async (_name, breakIt, ms) => {
  breakIt(socket);
  await logIn();
  expect(imStore.loginStaus).toBe(false);

  socket.connections('open');
  socket.answer('LOGIN');
  jest.mocked(network.isConnected).mockResolvedValue(true);
  await pass(ms);
  expect(imStore).toMatchObject({ loginStaus: true, retryNumber: 5 });
  expect(socket.lines.map(({ state }) => state)).toEqual(['closed', 'open']);
});

test('a server that stays down is told of once, and again after a tap on the reconnect bar', async () => {
  socket.connections('refuse');
  await logIn();
  expect(toasts()).toEqual(['[连接服务器失败]']);
  await pass(9000);
  expect(toasts()).toEqual([]);
  // Three checks alone would bring 5 down to 2; the rest comes from `ondisconnect`, which counts
  // too.
  expect(imStore.retryNumber).toBeLessThanOrEqual(0);

  await imSdk.reLogin();
  // `reLogin` does not wait for the login it starts, so the refusal comes only after this.
  await pass(0);
  expect(toasts()).toEqual(['[连接服务器失败]']);
});

test('a drop counts against the retries, and a check that finds the device offline uses them up', async () => {
  await logIn();
  await socket.cut();
  expect(imStore).toMatchObject({ loginStaus: false, retryNumber: 4 });
  jest.mocked(network.isConnected).mockResolvedValue(false);
  await pass(3000);
  expect(imStore.retryNumber).toBe(-1);
  // An offline check never reaches `loginIM`, so no second connection is tried.
  expect(socket.lines).toHaveLength(1);
});

test('a heartbeat follows 15 s after the last answer; one without an answer brings a new connection', async () => {
  socket.hold('HEARBEAT');
  await logIn();
  await pass(3000);
  // Answered 3 s late on purpose: the next heartbeat is due 15 s after this answer, not after the
  // sending.
  await socket.heard('HEARBEAT')[0]?.answer();
  await pass(14_999);
  expect(socket.heard('HEARBEAT')).toHaveLength(1);
  await pass(1);
  expect(socket.heard('HEARBEAT')).toHaveLength(2);

  // After 12 s without an answer the client reports `heartbeatdisconnect`; the next check, within
  // 3 s, logs in with a new client.
  await pass(12_000);
  expect(imStore.loginStaus).toBe(false);
  await pass(3000);
  expect(imStore.loginStaus).toBe(true);
  expect(socket.lines.map(({ state }) => state)).toEqual(['closed', 'open']);
});

test('a refused heartbeat ends the heartbeat and leaves the connection', async () => {
  socket.answer('HEARBEAT', { code: 500 });
  await logIn();
  await pass(60_000);
  expect(socket.heard('HEARBEAT')).toHaveLength(1);
  expect(imStore.loginStaus).toBe(true);
});

test('an invalid token throws the customer out for good', async () => {
  socket.answer('LOGIN', { code: 400 });
  await logIn();
  // Long enough for about ten checks, none of which may try the refused token again.
  await pass(30_000);
  expect(screens.keys()).toEqual(['otherMobileLogin']);
  expect(socket.frames.map(({ subject }) => subject)).toEqual(['LOGIN', 'LOGINOUT']);
  expect(imStore).toMatchObject({ imObject: null, sessionList: [] });
});

test('a login that is answered after the logout counts for nothing', async () => {
  socket.hold('LOGIN');
  await logIn();
  await logout();
  // The attempt's client is no longer `imObject`, so `logIn` returns before it sets `loginStaus`.
  await socket.heard('LOGIN')[0]?.answer();
  await pass(30_000);
  expect(imStore.loginStaus).toBe(false);
  expect(socket.frames.at(-1)?.subject).toBe('LOGINOUT');
});

test('nothing of one customer reaches the next', async () => {
  await logIn();
  await socket.deliver(messageFrom('a', 1));
  // Leaves two things of the first customer pending across the logout: the agent lookup for `c`,
  // and a text that waits for its guid.
  const lookups = api.hold(HttpConfig.GET_AGENT_BYACCOUNTGUID);
  await socket.deliver(messageFrom('c', 2));
  socket.hold('GUID');
  imSdk.sendTextMsg('me', 'a', '秘密');

  await logout();
  await socket.heard('GUID')[0]?.answer();
  await logIn('next');
  await lookups[0]?.answer({ accountGuid: 'c' });
  // The first customer's line still speaks. Were its callbacks not bound to the current client,
  // the message would land in `sessionMap` and the close would clear `loginStaus`.
  socket.lines[0]?.events.message(serverFrames.encode('MSG', { data: [messageFrom('a', 3)] }));
  socket.lines[0]?.events.close();
  await imSdk.getHistory('next', 'a', '');
  await pass(0);

  expect(socket.heard('MSG')).toEqual([]);
  expect(imStore.sessionMap.values().flat()).toEqual([]);
  expect(imStore.friendsGuid).not.toContain('c');
  expect(imStore.loginStaus).toBe(true);
  expect(socket.lines[0]?.state).toBe('closed');
});

test('after a cut the open chat gets what it missed, the others their counts, and open order pages their news', async () => {
  await logIn();
  // `a` is opened last and so stays on screen, while `b` is a chat in the background.
  for (const peer of ['b', 'a']) {
    imSdk.setCurrentSession(peer);
    await pass(200);
  }
  await socket.cut();
  // Forgets the frames sent while the chats were opened, so that `CLEAR_UNREAD` below can only
  // come from the catching up.
  socket.frames.length = 0;
  socket.answer('PULL OFFLINE', { records: [messageFrom('a', 1)] });
  socket.answer('UNREAD', { GlobalUnread: 2, data: ['{"fromGuid":"b","unReadCount":2}'] });
  const reloadOrder = jest.fn();
  const stop = on('refreshOrderDetail', reloadOrder);
  await pass(3000);
  stop();

  expect(conversation('a')).toEqual(['1']);
  expect(reloadOrder.mock.calls).toEqual([['news']]);
  expect(socket.heard('CLEAR_UNREAD')).toMatchObject([{ payload: { friends: ['a'] } }]);
  expect(imStore.globalUnread).toBe(2);
  // The cut marks every session; `b` keeps its mark because only the chat on screen was pulled.
  expect(imStore.pulloffMsgStates.get('b')).toBe(true);
});

test('agents that could not be loaded are asked for again after the next login', async () => {
  api.drop(HttpConfig.CUSTOMER_AGENT_SHIP);
  socket.connections('refuse');
  await logIn();
  api.answer(HttpConfig.CUSTOMER_AGENT_SHIP, { records: [] });
  socket.connections('open');
  await pass(3200);
  expect(imStore.sessionList).toHaveLength(7);
  // `catchUp` asks for no counts while `sessionList` is empty, since they follow the sessions; a
  // second request would mean that both had asked.
  expect(socket.heard('UNREAD')).toHaveLength(1);
});

test('unreadable frames are counted and stop nothing', async () => {
  await logIn();
  await socket.push(Uint8Array.from([1, 2, 3]));
  await socket.deliver(messageFrom('a', 1));
  expect(imStore.imObject?.clientStater.droppedFrames).toBe(1);
  expect(conversation('a')).toEqual(['1']);
});

test('a chat that was first opened during a cut gets its past after it', async () => {
  await logIn();
  await socket.cut();
  imSdk.setCurrentSession('a');
  // Only the history pull is given the message, so it cannot have come as an offline one.
  socket.answer('PULL HISTORY', { records: [messageFrom('a', 1)] });
  await pass(3200);
  expect(conversation('a')).toEqual(['1']);
});

test('agents that are no list leave the system accounts', async () => {
  api.answer(HttpConfig.CUSTOMER_AGENT_SHIP, { records: {} });
  await logIn();
  expect(imStore.sessionList).toHaveLength(7);
});
