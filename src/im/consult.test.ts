import { messaging } from '#/core/session/messaging';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { agentOf, conversation, type MessagingScene, messagingScene, pass } from '#test/messagingScene';
import { consult, ensureSession, initMsgPage, pushVoiceMsg, sendMsg } from './consult';
import { dealtHouseMsgCard, houseMsgCard, wholeHouseMsgCard } from './houseMsgCard';
import { imStore } from './imStore';

const card = { guid: 'house' };
const CARD_AND_QUESTION = ['{"guid":"house"}: success', '还在吗: success'];

let { api, socket, screens, logIn } = {} as MessagingScene;
beforeEach(async () => {
  ({ api, socket, screens, logIn } = await messagingScene());
  await logIn();
});

test('card at the tap, question after half a second, chat after a second', async () => {
  consult(agentOf('a'), { toast: '咨询中...', card, question: '还在吗' });
  await pass(499);
  expect(conversation('a')).toHaveLength(1);
  await pass(500);
  expect(conversation('a')).toEqual(CARD_AND_QUESTION);
  expect(toasts()).toEqual(['咨询中...']);
  await pass(1);
  expect(screens.front()).toEqual({ key: 'msgChat', params: { agentGuid: 'agent-a' } });
  expect(toasts()).toEqual([]);
});

test('a double tap asks once; another question, or the same one later, is asked', async () => {
  const agent = agentOf('a');
  for (const question of ['还在吗', '还在吗', '几楼']) consult(agent, { question });
  await pass(1000);
  consult(agent, { question: '几楼' });
  await pass(1000);
  expect(conversation('a')).toEqual(['还在吗: success', '几楼: success', '几楼: success']);
});

test('on a slow line the question waits for the card, where a plain text is dropped', async () => {
  socket.hold('GUID');
  consult(agentOf('a'), { card, question: '还在吗' });
  await pass(4000);
  expect(sendMsg('a', '喂')).toBe(false);
  socket.answer('GUID');
  await socket.heard('GUID')[0]?.answer();
  expect(conversation('a')).toEqual(CARD_AND_QUESTION);
});

test('card and question for a stranger share one slow binding', async () => {
  const bindings = api.hold(HttpConfig.ADD_AGENT_CUSTOMER);
  consult(agentOf('c'), { card, question: '还在吗', binds: true, chatAt: 'never' });
  await pass(2000);
  expect(bindings).toHaveLength(1);
  await bindings[0]?.answer(true);
  expect(conversation('c')).toEqual(CARD_AND_QUESTION);
  expect(imStore.sessionList.filter(({ agentGuid }) => agentGuid === 'agent-c')).toHaveLength(1);
});

test('a failed binding leaves no session, no message and no callback', async () => {
  const done = jest.fn();
  api.refuse(HttpConfig.ADD_AGENT_CUSTOMER);
  await initMsgPage(agentOf('c'), '你好', done);
  await pass(1000);
  expect(imStore.sessionMap.has('c')).toBe(false);
  expect(done).not.toHaveBeenCalled();
});

test('the session that a chat makes keeps what a consult has just sent', async () => {
  api.answer(HttpConfig.GET_AGENT_BYGUID, agentOf('c'));
  sendMsg('c', '你好');
  expect(await ensureSession({ agentGuid: 'agent-c' })).toBe(imStore.sessionList.at(-1));
  await pass(0);
  expect(conversation('c')).toEqual(['你好: success']);
  expect(await ensureSession({ agentAccountGuid: 'd' })).toBeUndefined();
});

test('a logout ends a consult, and its toast still goes', async () => {
  consult(agentOf('a'), { toast: '咨询中...', question: '还在吗' });
  messaging.end('me');
  await logIn('next');
  await pass(1000);
  expect([socket.heard('GUID'), toasts(), screens.keys()]).toEqual([[], [], ['main']]);
});

test('an agent is reminded once a day, also after a double tap', async () => {
  const remind = () => pushVoiceMsg({ agent: agentOf('a'), houseNo: 'LS1', left: '秒杀' });
  await Promise.all([remind(), remind()]);
  await pass(500);
  expect(conversation('a')).toEqual(['秒杀活动咨询提醒: success']);
  expect(JSON.parse(imStore.currentSessionList[0]?.extension ?? '')).toMatchObject({
    header: '小林向您发起单边房源咨询',
    no: 'LS1',
    action: 'voice',
  });

  jest.setSystemTime(Date.now() + 86_400_000);
  await remind();
  await pass(500);
  expect(conversation('a')).toHaveLength(2);
});

test.each([
  [houseMsgCard({ price: 100.07 }, agentOf('a')), 1_000_700],
  [houseMsgCard({}, agentOf('a')), 0],
  [houseMsgCard({}, agentOf('a'), { price: null }), null],
  [wholeHouseMsgCard({ price: 88 }, agentOf('a'), { tradeType: 2 }), 880_000],
  [dealtHouseMsgCard({ price: 88 }, agentOf('a')), 88],
])('house card %# carries the right price', (built, price) => {
  expect(built.price).toBe(price);
});
