/*
 * Tests what an agent receives through consult, tell and pushVoiceMsg, and the prices on house
 * cards. Before each test a new scene is set up and the customer logs in, and the tests then cut
 * the line, hold answers or move the time. Most expectations compare the whole conversation as
 * message data with its status, so a message sent twice shows up as well as a missing one.
 */
import { messaging } from '#/core/session/messaging';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { agentOf, conversation, type MessagingScene, messageFrom, messagingScene, pass } from '#test/messagingScene';
import { consult, pushVoiceMsg, tell } from './consult';
import { dealtHouseMsgCard, houseMsgCard, wholeHouseMsgCard } from './houseMsgCard';
import { imStore } from './imStore';

const card = { guid: 'house' };
const CARD_AND_QUESTION = ['{"guid":"house"}: success', '还在吗: success'];

let { api, socket, screens, logIn } = {} as MessagingScene;
beforeEach(async () => {
  ({ api, socket, screens, logIn } = await messagingScene());
  await logIn();
});

test('the chat opens with card and question; neither is said twice, but another house is another matter', async () => {
  const agent = agentOf('a');
  // Three calls leave three messages: the card once, the repeated question once, and the new
  // question.
  for (const question of ['还在吗', '还在吗', '几楼']) consult(agent, { card, question });
  expect(screens.front()).toEqual({ key: 'msgChat', params: { agentGuid: 'agent-a', houseInfo: card } });
  await pass(0);
  expect(conversation('a')).toEqual([...CARD_AND_QUESTION, '几楼: success']);

  consult(agent, { card: { guid: 'other' }, question: '几楼' });
  await socket.deliver(messageFrom('a', 2000, { contentType: 4, data: '{"guid":"offered"}' }));
  // The latest card is no longer this house's, so its card goes out again although it stands
  // further up. The question follows it, because only what was said since a matching card counts.
  consult(agent, { card, question: '几楼' });
  await pass(0);
  expect(conversation('a').slice(3)).toEqual([
    '{"guid":"other"}: success',
    '几楼: success',
    '{"guid":"offered"}',
    '{"guid":"house"}: success',
    '几楼: success',
  ]);
});

test('what she types herself goes out each time, but what has failed only once more', async () => {
  const ask = () => tell(agentOf('a'), { card, words: '能便宜点吗' });
  expect([await ask(), await ask()]).toEqual([true, true]);
  expect(conversation('a')).toEqual(['{"guid":"house"}: success', '能便宜点吗: success', '能便宜点吗: success']);

  await socket.cut();
  // The first attempt leaves a failed message, and the second resends that one instead of adding
  // another. So one new entry remains once the line is back.
  expect([await ask(), await ask()]).toEqual([false, false]);
  await pass(3100);
  expect(conversation('a').slice(3)).toEqual(['能便宜点吗: success']);
});

test('a stranger is told without a line: all goes out when it is back, and the session is there at once', async () => {
  api.drop(HttpConfig.ADD_AGENT_CUSTOMER);
  await socket.cut();
  const told = tell(agentOf('c'), { card, question: '还在吗' });
  // False means only that nothing has arrived yet; the messages stay and go out later.
  expect(await told).toBe(false);
  expect(imStore.sessionList[0]).toMatchObject({ agentAccountGuid: 'c', agentName: '经纪人c' });
  await pass(3100);
  expect(conversation('c')).toEqual(CARD_AND_QUESTION);
});

test('an agent without a known account is looked up first', async () => {
  api.answer(HttpConfig.GET_AGENT_BYGUID, agentOf('c'));
  expect(await tell({ guid: 'agent-c' }, { question: '还在吗' })).toBe(true);
  // Without an account there is no session, and tell stops before it sends anything.
  api.refuse(HttpConfig.GET_AGENT_BYGUID);
  expect(await tell({ guid: 'agent-d' }, { question: '还在吗' })).toBe(false);
  expect(conversation('c')).toEqual(['还在吗: success']);
});

test('what is said during a login waits for it', async () => {
  socket.hold('LOGIN');
  messaging.end('me');
  await logIn('next');
  void tell(agentOf('a'), { card, question: '还在吗' });
  await pass(2000);
  expect(conversation('a')).toEqual(['{"guid":"house"}: sending', '还在吗: sending']);
  // The login from beforeEach was answered long ago; the last one heard is the one held.
  await socket.heard('LOGIN').at(-1)?.answer();
  expect(conversation('a')).toEqual(CARD_AND_QUESTION);
});

test('an agent is reminded once a day', async () => {
  const remind = () => pushVoiceMsg({ agent: agentOf('a'), houseNo: 'LS1', left: '秒杀' });
  for (const _tap of [1, 2]) await remind();
  await pass(500);
  expect(conversation('a')).toEqual(['秒杀活动咨询提醒: success']);
  expect(JSON.parse(imStore.currentSessionList[0]?.extension ?? '')).toMatchObject({
    header: '小林向您发起单边房源咨询',
    no: 'LS1',
    action: 'voice',
  });

  // One day in milliseconds, after which the mark no longer holds the reminder back.
  jest.setSystemTime(Date.now() + 86_400_000);
  await remind();
  await pass(500);
  expect(conversation('a')).toHaveLength(2);
});

// The comparison is exact, so 100.07 times 10,000 must give 1,000,700 without a rounding
// remainder. A missing price becomes 0, an explicit null stays null, and the card of a dealt house
// keeps its 88 unmultiplied.
test.each([
  [houseMsgCard({ price: 100.07 }, agentOf('a')), 1_000_700],
  [houseMsgCard({}, agentOf('a')), 0],
  [houseMsgCard({}, agentOf('a'), { price: null }), null],
  [wholeHouseMsgCard({ price: 88 }, agentOf('a'), { tradeType: 2 }), 880_000],
  [dealtHouseMsgCard({ price: 88 }, agentOf('a')), 88],
])('house card %# carries the right price', (built, price) => {
  expect(built.price).toBe(price);
});
