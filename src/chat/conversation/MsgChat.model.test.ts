/*
 * Runs the chat and cloud history models without drawing them, against a scene whose api and
 * socket can hold, answer, refuse or drop requests. The tests act through navigation, app events,
 * delivered messages and the passing of time, then look at the models, the toasts and what was
 * sent. The stores are shared between cases, so a new scene is set up and logged in before each
 * test, and the event listeners are removed after it.
 */
import { emit, removeAllListeners } from '#/core/events';
import { pop, push } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { imSdk } from '#/im/imSdk';
import { imStore } from '#/im/imStore';
import { openDialogs } from '#/platform/dialogs';
import { toasts } from '#test/dialogs';
import { agentOf, type MessagingScene, messageFrom, messagingScene, pass } from '#test/messagingScene';
import { answerCallRequest } from '../bubbles/bubbleTaps';
import { CloudHistoryMsgModel } from './CloudHistoryMsg.model';
import { MsgChatModel } from './MsgChat.model';

/**
 * The empty object merely lets the destructuring run; the variables are undefined until
 * `beforeEach` has filled them.
 */
let { api, socket, screens, logIn } = {} as MessagingScene;
beforeEach(async () => {
  ({ api, socket, screens, logIn } = await messagingScene());
  await logIn();
});
afterEach(removeAllListeners);

async function openChat(params: RouteParams['msgChat'] = { agentAccountGuid: 'a' }) {
  const chat = new MsgChatModel(screens.visit('msgChat', params), params);
  await pass(0);
  return chat;
}

async function openHistory(agentAccountGuid = 'a') {
  const history = new CloudHistoryMsgModel(screens.visit('cloudHistoryMsg', { agentAccountGuid }), {
    agentAccountGuid,
  });
  // The model opens on the next tick; without this wait its list and flags would still be as the
  // constructor left them.
  await pass(0);
  return history;
}

/**
 * The number given to `messageFrom` comes back as the text in `data`, so message 1 is shown as
 * '1'.
 */
const shown = ({ messages }: MsgChatModel | CloudHistoryMsgModel) => messages.map(({ data }) => data);

describe('opening', () => {
  test('a new agent is bound under a toast', async () => {
    api.answer(HttpConfig.GET_AGENT_BYGUID, agentOf('c'));
    // Held back so that the toast can be seen while the binding is still under way.
    const bindings = api.hold(HttpConfig.ADD_AGENT_CUSTOMER);
    const chat = await openChat({ agentGuid: 'agent-c' });
    expect(toasts()).toEqual(['信息拉取中...']);
    await bindings[0]?.answer(true);
    expect([toasts(), chat.agentInfo?.agentName, imSdk.isChatOnScreen('c')]).toEqual([[], '经纪人c', true]);
  });

  test('a notification leads to the chat of whoever wrote, which can do what others can', async () => {
    const chat = await openChat({ agentAccountGuid: 'c', roles: '' });
    expect([chat.agentGuid, chat.isRobot]).toEqual(['agent-c', false]);
    // With no sessions left, the name of the notice chat cannot come from the session list.
    imStore.update({ sessionList: [] });
    const notices = await openChat({ agentAccountGuid: 'corvelrobot', roles: 'robot' });
    expect([notices.agentInfo?.agentName, notices.agentGuid]).toEqual(['通知中心', undefined]);
  });

  test.each([
    ['corvelrobot', 'robot', '暂无消息'],
    ['a', '', undefined],
  ])('once the history of %s is there, an empty chat says: %s %s', async (agentAccountGuid, roles, none) => {
    // Holding the pull allows a look at the chat before the answer, when it must not yet claim to
    // be empty.
    socket.hold('PULL HISTORY');
    const chat = await openChat({ agentAccountGuid, roles });
    await pass(0);
    expect(chat.none).toBeUndefined();
    for (const pull of socket.heard('PULL HISTORY')) await pull.answer({ records: [] });
    await pass(0);
    expect(chat.none).toBe(none);
  });

  // The first case names nobody and the second an agent who cannot be found. That only 'main' is
  // left on the stack shows that the chat closed itself.
  test.each([{}, { agentGuid: 'unknown' }])('with %j it closes', async (params) => {
    await openChat(params);
    expect([screens.keys(), toasts()]).toEqual([['main'], []]);
  });
});

describe('stacked chats', () => {
  test('a covered chat reads nothing, keeps its list under another chat, and catches up on the return', async () => {
    const first = await openChat();
    push('aboutUs');
    await socket.deliver(messageFrom('a', 1));
    expect([shown(first), imSdk.isChatOnScreen('a')]).toEqual([['1'], false]);

    const second = await openChat({ agentGuid: 'agent-b' });
    // Message 2 is for the covered chat, so it must be missing from that list now and appear after
    // the return.
    await socket.deliver(messageFrom('a', 2), messageFrom('b', 3));
    expect([shown(first), shown(second)]).toEqual([['1'], ['3']]);

    // The first pop closes the second chat and the next one 'aboutUs', which brings the first chat
    // back on screen.
    pop();
    pop();
    expect([shown(first), imSdk.isChatOnScreen('a')]).toEqual([['1', '2'], true]);
    pop();
    expect(imStore.currentSessionCustomerGuid).toBe('');
  });

  test('what comes while the app is in the background is read on the return, also when the line was lost', async () => {
    // The same arguments give the same guid, so it can be noted here and matched with the receipt
    // at the end.
    const { guid } = messageFrom('a', 1);
    await openChat();
    await pass(200);
    emit('APP_BG', {});
    // Forgets the frames sent during the opening, so that whatever is heard below was sent after
    // the app left the foreground.
    socket.frames.length = 0;
    await socket.deliver(messageFrom('a', 1));
    await pass(200);
    expect([socket.heard('MSG_READ_STATUS'), socket.heard('CLEAR_UNREAD')]).toEqual([[], []]);

    // With the line cut, the receipt can go out only after a reconnection, for which the 4000 ms
    // leave time. One message was unread, so the range starts and ends with the same guid.
    await socket.cut();
    emit('APP_ACTIVE', {});
    await pass(4000);
    expect(socket.heard('MSG_READ_STATUS')).toMatchObject([{ payload: { startMsgGuid: guid, endMsgGuid: guid } }]);
    expect(socket.heard('CLEAR_UNREAD')).not.toEqual([]);
  });

  test('closing the upper of two chats with one agent leaves the lower one on screen', async () => {
    const lower = await openChat();
    // 'agent-a' is the agent behind account 'a', so both chats share one conversation, and closing
    // the upper one must not take it off the screen.
    await openChat({ agentGuid: 'agent-a' });
    pop();
    await socket.deliver(messageFrom('a', 1));
    expect([shown(lower), imSdk.isChatOnScreen('a')]).toEqual([['1'], true]);
  });
});

test('only what she writes brings the list to its end', async () => {
  const chat = await openChat();
  // Lets a scroll from the opening run out, as `ListScroll` waits 200 ms, before the mock takes
  // the list's place.
  await pass(200);
  const scrollToEnd = jest.fn();
  chat.scroll.list = { scrollToEnd };
  // The second message is her own but is delivered by the server instead of being written in this
  // chat, so it must not scroll either.
  await socket.deliver(messageFrom('a', 1), messageFrom('me', 2, { targetGuid: 'a' }));
  await socket.cut();
  await pass(4000);
  expect(scrollToEnd).not.toHaveBeenCalled();

  void imSdk.sendTextMsg('me', 'a', '在吗');
  // Longer than the 200 ms delay, so a burst of calls has ended in its single scroll.
  await pass(1000);
  expect(scrollToEnd).toHaveBeenCalledTimes(1);
});

test('messages close the panels only once the list has been touched', async () => {
  const chat = await openChat();
  const close = jest.fn();
  chat.onClosePanels(close);
  await socket.deliver(messageFrom('a', 1));
  expect(close).not.toHaveBeenCalled();

  chat.touchList();
  await pass(100);
  expect(close).toHaveBeenCalledTimes(1);
  // Clears the count from the touch, so the next call can only come from the new message.
  close.mockClear();
  await socket.deliver(messageFrom('a', 2));
  expect(close).toHaveBeenCalled();
});

test('an offer takes figures only, goes out once, outlives the chat, and stays when it is refused', async () => {
  const offers = api.hold(HttpConfig.DEMAND_HOUSE_FORM);
  const { bidding } = (await openChat()).overlays;
  // The price is in yuan and the form works in 万: 1,240,000 becomes 124, and an offer of 150.8
  // goes out as 1,508,000.
  const house = { price: 1_240_000, houseNo: 'LS1', tradeType: 2, agent: { departmentGuid: 'shop' } };
  bidding.open(house);
  // The first entry is accepted; the other three are refused and leave '150.8' in place.
  for (const typed of ['150.8', '150.8.', '.5', '1e3']) bidding.type(typed);
  expect([bidding.ownersPrice, bidding.biddingPrice, toasts()[0]]).toEqual([124, '150.8', '请输入正确的数字']);

  // Called twice without waiting, like a double tap. `toMatchObject` also compares the length of
  // an array, so the check below proves that one request went out.
  void bidding.doBiddingPrice();
  void bidding.doBiddingPrice();
  pop();
  await pass(0);
  expect(offers).toMatchObject([{ body: { type: 3, totalPrice: 1_508_000, houseNo: 'LS1', departmentGuid: 'shop' } }]);
  // The refusal arrives after the chat has closed; the house and the typed price must survive it.
  await offers[0]?.refuse(500, '该房源已下架');
  expect([toasts(), bidding.houseData, bidding.biddingPrice]).toEqual([['该房源已下架'], house, '150.8']);
});

test('a report names the peer and the reason, and is thanked for only when it has arrived', async () => {
  const reports = api.hold('/feedback');
  const { report } = await openChat();
  report.chooseWay();
  openDialogs.sheets[0]?.choose(0);
  // No reason has been typed yet, so this has to end in a toast with no request sent.
  await report.submit();
  expect([toasts(), reports]).toEqual([['请输入举报理由'], []]);

  report.type('发广告');
  void report.submit();
  await pass(1000);
  // A lost request leaves the form open with its text, so the second `submit` needs no new typing.
  await reports[0]?.drop();
  expect([toasts(), report.isAsking]).toEqual([['请求失败，请检查网络'], true]);

  void report.submit();
  await pass(1000);
  await reports[1]?.answer(true);
  expect(reports[1]?.body).toEqual([
    expect.objectContaining({ supplementary: '发广告', agentGuid: 'agent-a', agentAccountGuid: 'a' }),
  ]);
  expect([toasts(), report.isAsking]).toEqual([['举报成功'], false]);
  await pass(1000);
  expect(toasts()).toEqual([expect.stringContaining('我们将根据您提供的信息进行审核')]);
});

test('a call request stays open when the server refuses, and is answered in chat and history alike', async () => {
  const request = messageFrom('a', 1, { contentType: 6, extension: '{"action":"authCall","agentGuid":"agent-a"}' });
  // Chat and history both pull this record, so each holds the request and the answer can be
  // checked in both.
  socket.answer('PULL HISTORY', { records: [request] });
  const chat = await openChat();
  const history = await openHistory();
  // The answer is kept as `authMsg` in the JSON of the message's `extension`; undefined means that
  // the request is still open.
  const answers = () => [chat, history].map(({ messages }) => JSON.parse(messages[0]?.extension ?? '').authMsg);

  api.refuse(HttpConfig.CALL_APPLY_FOR);
  await answerCallRequest(history.visit, request, { allowed: true });
  expect([toasts(), answers()]).toEqual([['授权失败！'], [undefined, undefined]]);

  api.answer(HttpConfig.CALL_APPLY_FOR, true);
  await answerCallRequest(history.visit, request, { allowed: true });
  expect(answers()).toEqual(['您已授权', '您已授权']);
});

describe('cloud history', () => {
  const page = (...numbers: number[]) => ({ records: numbers.map((number) => messageFrom('a', number)) });

  test('older pages land in front; one that does not come is told of', async () => {
    socket.answer('PULL HISTORY', page(3, 4));
    const history = await openHistory();
    // Replaces the answer after the first page was loaded, so the next pull receives the older
    // messages.
    socket.answer('PULL HISTORY', page(1, 2));
    await history.loadMore();
    expect([shown(history), history.refreshing]).toEqual([['1', '2', '3', '4'], false]);
    // The second pull must continue from the oldest message held, which is 3.
    expect(socket.heard('PULL HISTORY')[1]?.payload).toMatchObject({ lastMsgGuid: messageFrom('a', 3).guid });

    socket.answer('PULL HISTORY', { code: 500 });
    await history.loadMore();
    // `hasFailed` stays false because four messages are still shown; the toast alone reports the
    // failure.
    expect([toasts(), history.hasFailed]).toEqual([['当前网络状况不佳，请稍后再试'], false]);
  });

  test('a first page that cannot come says so, and loads when messaging is back', async () => {
    await socket.cut();
    const history = await openHistory();
    expect([history.hasFailed, history.refreshing, toasts()]).toEqual([true, false, []]);
    socket.answer('PULL HISTORY', page(1));
    // Gives the connection time to return. Nobody calls `loadMore` here: the model's reaction to
    // the login status fetches the page.
    await pass(3100);
    expect([history.hasFailed, shown(history)]).toEqual([false, ['1']]);
  });

  test("a late page does not land in the next opening's list", async () => {
    socket.hold('PULL HISTORY');
    await openHistory('a');
    pop();
    const next = await openHistory('b');
    // Answers the pull of the closed opening while that of 'b' is still waiting, which is why
    // `refreshing` stays true below.
    await socket.heard('PULL HISTORY')[0]?.answer(page(1));
    await pass(0);
    expect([shown(next), next.refreshing]).toEqual([[], true]);
  });

  test('without a session it closes', async () => {
    // No session belongs to 'stranger', so `open` closes the visit before it asks the server for
    // anything.
    await openHistory('stranger');
    expect(screens.keys()).toEqual(['main']);
  });
});
