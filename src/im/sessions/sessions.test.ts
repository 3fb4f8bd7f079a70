/*
 * Drives the messaging SDK against a scripted socket and a scripted API, and checks what ends up
 * in imStore: session rows and their order, unread counts, read receipts and joined history. Each
 * test starts from a new scene that is logged in. It scripts an answer before the step that asks
 * for it, then delivers messages or calls imSdk, lets time go by with pass, and reads the store or
 * the frames that the socket heard.
 */
import { on } from '#/core/events';
import { messaging } from '#/core/session/messaging';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { agentOf, conversation, type MessagingScene, messageFrom, messagingScene, pass } from '#test/messagingScene';
import { messageGuid } from '#test/scriptedSocket';
import type { ChatMessage } from '../chatRecords';
import { tell } from '../consult';
import { imSdk } from '../imSdk';
import { imStore } from '../imStore';
import { messagesOf } from '../messages/conversation';
import { historyCursor } from '../messages/messageList';
import { sessionWith } from './sessionList';

const top = (count: number) => imStore.sessionList.slice(0, count).map(({ agentAccountGuid }) => agentAccountGuid);

/**
 * Empty until beforeEach fills them, so they can be used inside a test but not while the tables of
 * cases are built.
 */
let { api, socket, logIn } = {} as MessagingScene;
beforeEach(async () => {
  ({ api, socket, logIn } = await messagingScene());
  await logIn();
});

describe('the session list', () => {
  test('orders by the last message, skips what cannot be read, and gains the peers that the server knows', async () => {
    // b has the highest number and leads; a and corvelrobot tie at 5. The second message is her
    // own, so it belongs to the row of its target, b, and not to one of its sender.
    const last = [
      messageFrom('a', 5),
      messageFrom('me', 9, { targetGuid: 'b', contentType: 2 }),
      messageFrom('corvelrobot', 5),
    ];
    // '{broken' does not parse, and 'null' parses to something that is no record. Each is dropped
    // alone, so the three good entries behind them still count.
    socket.answer('PULL_LASTMSG', { data: ['{broken', 'null', ...last.map((message) => JSON.stringify(message))] });
    socket.answer('UNREAD', { GlobalUnread: 3, data: ['[', '{"fromGuid":"a","unReadCount":3}'] });
    socket.answer('SYNC_FRIENDS', { data: ['a', 'c'] });
    // For a peer that is new, such as c, loadUnread runs once more with sync off, which keeps it
    // from going round again. The global count is the sum over the rows, here a's 3.
    await imSdk.loadUnread();

    expect(top(5)).toEqual(['b', 'corvelrobot', 'a', 'c', 'corvelhouseaction']);
    expect(sessionWith('b')).toMatchObject({ lastMsg: '[图片消息]', agentAvatar: Constants.DEFAULT_AVATAR });
    expect(sessionWith('a')).toMatchObject({ lastMsg: '5', unreadCount: 3 });
    expect(imStore.globalUnread).toBe(3);
  });

  test('a row keeps what is only now going out after a break of the line, unless he has written since', async () => {
    socket.hold('MSG');
    void imSdk.sendTextMsg('me', 'a', '在吗');
    await pass(0);
    await socket.cut();
    void imSdk.sendTextMsg('me', 'b', '在吗');
    // Both texts are still unanswered. The one to a is neither provisional nor above 2000 by guid,
    // so the server's message takes the row; the one to b is newer than 5 and keeps it. The pulled
    // message changes only the row, not the conversation.
    const last = [messageFrom('a', 2000), messageFrom('b', 5)];
    socket.answer('PULL_LASTMSG', { data: last.map((message) => JSON.stringify(message)) });
    socket.hold('GUID');
    await pass(3000);
    expect(conversation('a')).toEqual(['在吗: sending']);
    expect(sessionWith('a')?.lastMsg).toBe('2000');
    expect(sessionWith('b')?.lastMsg).toBe('在吗');
  });

  test('a refused count is shown, one lost with the line is not', async () => {
    socket.hold('UNREAD');
    void imSdk.loadUnread();
    await pass(0);
    await socket.cut();
    await pass(3000);
    expect(toasts()).toEqual([]);
    // The request that the cut ended was no refusal, so it stayed silent. The latest UNREAD is the
    // one asked after the reconnect, and a code with a text is a refusal, which shows.
    await socket.heard('UNREAD').at(-1)?.answer({ code: 500, msg: '服务器开小差了' });
    expect(toasts()).toEqual(['服务器开小差了']);
  });

  test('of a packet, the sender who began last ends on top', async () => {
    // Senders rank by their first message in the packet: a began at 1 and b at 2, so b ends on top
    // although a's 3 is the latest.
    await socket.deliver(messageFrom('a', 1), messageFrom('b', 2), messageFrom('a', 3));
    expect(top(2)).toEqual(['b', 'a']);
  });

  test.each([
    ['a', { data: '订单状态提醒' }, 1],
    ['a', { actions: 'serviceInform' }, 1],
    ['a', { extension: '{"action":"signingMsg"}' }, 1],
    ['corvelrobot', { data: '您的订单已过期' }, 1],
    ['a', { data: '你好' }, 0],
  ])('when %s writes %j, open order pages load again: %d', async (sender, message, times) => {
    const reload = jest.fn();
    const stop = on('refreshOrderDetail', reload);
    await socket.deliver(messageFrom(sender, 1, message));
    // Stops listening before the check, so a failing case leaves no listener behind for the next
    // one.
    stop();
    expect(reload.mock.calls).toEqual(Array(times).fill(['news']));
  });

  test('two packets of a stranger make one session with both messages', async () => {
    const lookups = api.hold(HttpConfig.GET_AGENT_BYACCOUNTGUID);
    await socket.deliver(messageFrom('c', 1));
    // Arrives while the first lookup is still open. It must join that lookup and not start
    // another, and the repeated 1 must not show twice.
    await socket.deliver(messageFrom('c', 2), messageFrom('c', 1));
    expect(lookups).toHaveLength(1);
    await lookups[0]?.answer({ accountGuid: 'c' });
    expect(top(2)).toEqual(['c', 'corvelhouseaction']);
    expect(conversation('c')).toEqual(['1', '2']);
  });

  test('a stranger who was not found is looked up again with the next message', async () => {
    // The lookup fails, yet message 1 has to be kept: it appears together with 2 once the second
    // lookup succeeds.
    api.drop(HttpConfig.GET_AGENT_BYACCOUNTGUID);
    await socket.deliver(messageFrom('c', 1));
    api.answer(HttpConfig.GET_AGENT_BYACCOUNTGUID, { accountGuid: 'c' });
    await socket.deliver(messageFrom('c', 2));
    expect(top(1)).toEqual(['c']);
    expect(conversation('c')).toEqual(['1', '2']);
  });

  test('what a stranger wrote while the line was down shows, though a live message has come since', async () => {
    socket.answer('SYNC_FRIENDS', { data: ['c'] });
    await imSdk.syncFridends();
    await socket.deliver(messageFrom('c', 2));
    // The pull brings 1, which is older than the live 2, and 2 again. The result is in order and
    // without the duplicate.
    socket.answer('PULL OFFLINE', { records: [messageFrom('c', 1), messageFrom('c', 2)] });
    imSdk.setCurrentSession('c');
    await pass(200);
    expect(conversation('c')).toEqual(['1', '2']);
  });

  test('an agent who has left keeps his conversation and his name; without an answer he is looked up again', async () => {
    imSdk.getFriends([{ agentAccountGuid: 'gone', agentName: '老王' }]);
    await pass(0);
    // Takes the rows away, so the name of 'gone' has to come from what was remembered outside the
    // list. 'unknown' was never named and gets the general title.
    imStore.update({ sessionList: [] });
    imSdk.getFriends([]);
    api.refuse(HttpConfig.GET_AGENT_BYACCOUNTGUID, 404);
    await socket.deliver(messageFrom('gone', 1), messageFrom('unknown', 2));
    await pass(0);
    expect(['gone', 'unknown'].map((peer) => sessionWith(peer)?.agentName)).toEqual(['老王', '经纪人']);
  });
});

test('without servers the conversations on the phone are listed, the latest first, and can be read', async () => {
  await socket.deliver(messageFrom('a', 1), messageFrom('corvelrobot', 2));
  await imSdk.sendTextMsg('me', 'b', '在吗');
  // Wipes the store, so with the agents' request dropped as well, the rows and texts below can
  // only come from what the phone has stored.
  imStore.reset();
  api.drop(HttpConfig.CUSTOMER_AGENT_SHIP);
  messaging.loadAgentSessions('restore');
  await pass(0);
  expect(top(4)).toEqual(['b', 'corvelrobot', 'a', 'corvelhouseaction']);
  expect(sessionWith('a')).toMatchObject({ agentGuid: 'agent-a', lastMsg: '1' });

  imSdk.setCurrentSession('a');
  await pass(200);
  expect(conversation('a')).toEqual(['1']);

  // The late answer lacks a and adds c. It must neither remove a nor disturb the order; c stands
  // somewhere below the first four.
  api.answer(HttpConfig.CUSTOMER_AGENT_SHIP, { records: [{ agentAccountGuid: 'b' }, { agentAccountGuid: 'c' }] });
  messaging.loadAgentSessions('login');
  await pass(0);
  expect(top(4)).toEqual(['b', 'corvelrobot', 'a', 'corvelhouseaction']);
  expect(sessionWith('c')).toBeDefined();
});

// The columns are the api method that scripts the agents' request, the argument of
// loadAgentSessions, and the agents that the server returns.
test.each([
  ['answer', 'restore', []],
  ['drop', 'restore', []],
  ['answer', 'login', [{ agentAccountGuid: 'c', agentName: '经纪人c', agentAvatar: 'new', unreadCount: 2 }]],
] as const)(
  'whom she has only written to without reception is listed with her words (%s, %s)',
  async (agents, after, records) => {
    await socket.cut();
    api.drop(HttpConfig.ADD_AGENT_CUSTOMER);
    await tell(agentOf('c'), { question: '在吗' });
    await pass(0);
    imStore.reset();
    api[agents](HttpConfig.CUSTOMER_AGENT_SHIP, { records });
    messaging.loadAgentSessions(after);
    await pass(600);
    // Without records the spread adds nothing, and the name must come from the earlier tell. With
    // one, the server's avatar and count are expected too, but her words stay the last message.
    expect(sessionWith('c')).toMatchObject({ agentName: '经纪人c', ...records[0], lastMsg: '在吗' });
  },
);

describe('what counts as read', () => {
  // Steps are functions, since the table is built before any scene exists.
  const cover = () => imSdk.coverCurrentSession('a');
  const open = (peer: string) => () => imSdk.setCurrentSession(peer);

  // A receipt tells the sender, while clearing resets the server's count. A system chat gets only
  // the second; a chat that is covered or merely current through a send gets neither.
  test.each([
    ['its chat is on the screen', 'a', [open('a')], { receipts: 1, cleared: 1 }],
    ['a system chat is on the screen', 'corvelrobot', [open('corvelrobot')], { receipts: 0, cleared: 1 }],
    ['another chat is on the screen', 'a', [open('b')], { receipts: 0, cleared: 0 }],
    ['only a send made it current', 'a', [() => imSdk.sendTextMsg('me', 'a', '在吗')], { receipts: 0, cleared: 0 }],
    ['its chat is covered', 'a', [open('a'), cover], { receipts: 0, cleared: 0 }],
    ['its chat is in front again', 'a', [open('a'), cover, open('a')], { receipts: 1, cleared: 1 }],
  ])('a message comes while %s', async (_name, peer, steps, expected) => {
    for (const step of steps) step();
    await pass(200);
    // Forgets the frames that the steps caused, so that only those following the delivery are
    // counted.
    socket.frames.length = 0;
    await socket.deliver(messageFrom(peer, 1));
    const receipts = socket.heard('MSG_READ_STATUS').length;
    expect({ receipts, cleared: socket.heard('CLEAR_UNREAD').length }).toEqual(expected);
    expect(imStore.sessionMap.get(peer)?.[0]?.readStatus).toBe(receipts ? 2 : 0);
  });

  test('no receipt covers a missed message before that has been pulled', async () => {
    // 2 is missing between 1 and 3. While the pull for it fails, no receipt goes out at all, not
    // even for what has arrived.
    await socket.deliver(messageFrom('a', 3), messageFrom('a', 1));
    socket.answer('PULL OFFLINE', { code: 500 });
    imSdk.setCurrentSession('a');
    await pass(200);
    expect(socket.heard('MSG_READ_STATUS')).toEqual([]);

    // Leaves the chat, so that setting it again counts as a new opening and repeats the pull.
    imSdk.clearCurrentSession();
    socket.answer('PULL OFFLINE', { records: [1, 2, 3].map((number) => messageFrom('a', number)) });
    imSdk.setCurrentSession('a');
    await pass(200);
    expect(imStore.currentSessionList).toMatchObject(['1', '2', '3'].map((data) => ({ data, readStatus: 2 })));
  });
});

describe('older messages', () => {
  // Empties only the memory; the rows in the phone's table remain.
  const forgetMemory = () => imStore.sessionMap.set('a', []);

  const numbers = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index);
  const texts = (from: number, to: number) => numbers(from, to).map(String);
  const written = (from: number, to: number) => numbers(from, to).map((number) => messageFrom('a', number));

  test('nothing that was said elsewhere is missing, wherever the gaps are', async () => {
    // The phone holds 41 to 42 and later 92 to 93, with gaps around them. Opening must not stop at
    // the first known message: 34 to 93 are 60 in a row, reaching below 41 and including her own
    // 91.
    await socket.deliver(...written(41, 42));
    socket.know(...written(1, 90), messageFrom('me', 91, { targetGuid: 'a' }));
    await socket.deliver(...written(92, 93));
    imSdk.setCurrentSession('a');
    await pass(200);
    expect(conversation('a')).toEqual(texts(34, 93));

    const pulls = socket.heard('PULL HISTORY').length;
    imSdk.clearCurrentSession();
    await socket.deliver(...written(94, 95));
    imSdk.setCurrentSession('a');
    await pass(200);
    // One pull is enough to join 94 and 95 to a stretch that is already whole.
    expect(socket.heard('PULL HISTORY')).toHaveLength(pulls + 1);
  });

  test('an answer in the open chat brings the question that she has written on another phone', async () => {
    imSdk.setCurrentSession('a');
    await pass(200);
    const answer = messageFrom('a', 3);
    socket.know(messageFrom('a', 1), messageFrom('me', 2, { targetGuid: 'a' }), answer);
    await socket.deliver(answer);
    expect(conversation('a')).toEqual(['1', '2', '3']);
  });

  test('the phone shows what it has until the server answers, and joins it on', async () => {
    await socket.deliver(...written(1, 12));
    forgetMemory();
    socket.hold('PULL HISTORY');
    imSdk.setCurrentSession('a');
    await pass(0);
    expect(conversation('a')).toEqual(texts(3, 12));

    // Awaited only after pass, because the held pull gives no answer and time must run before the
    // phone's own rows are used. Those below 3 are 1 and 2.
    const older = imSdk.getHistory('me', 'a', messageGuid(3));
    await pass(3000);
    expect([await older, conversation('a')]).toEqual([true, texts(1, 12)]);
    socket.know(...written(13, 40));
    socket.answer('PULL HISTORY');
    await socket.cut();
    await pass(3200);
    expect(conversation('a')).toEqual(texts(1, 40));
  });

  test('are all found although the clocks of their senders disagree', async () => {
    // Every third message bears a tiny time while its guid still rises in step. Paging by time
    // would misplace or skip these, so all 55 appear only if the cursor follows the guid.
    const withSlowClock = (number: number) => messageFrom('a', number, number % 3 ? {} : { time: number });
    socket.know(...numbers(1, 55).map(withSlowClock));
    for (let page = 0; page < 3; page++) await imSdk.getHistory('me', 'a', historyCursor(messagesOf('a')));
    expect(conversation('a')).toHaveLength(55);
  });

  test.each([
    ['in memory', () => {}],
    ['only in the table', forgetMemory],
  ])('the answer to a call request outlives the copy of the server when it is %s', async (_name, prepare) => {
    const request = messageFrom('a', 1, { contentType: 6, extension: '{"action":"authCall"}' });
    const extension = '{"action":"authCall","authorization":true}';
    await socket.deliver(request);
    // Changes the phone's copy only. The server goes on sending the request without the
    // authorization, and neither the store nor the callback may fall back to that.
    imSdk.replaceCallApplyForSessionMsg({ ...request, extension });
    prepare();

    const handed: ChatMessage[] = [];
    socket.answer('PULL HISTORY', { records: [request] });
    await imSdk.getHistory('me', 'a', '', (message) => handed.push(message));
    expect(handed).toMatchObject([{ extension }]);
    expect(imStore.sessionMap.get('a')).toMatchObject([{ extension }]);
  });
});
