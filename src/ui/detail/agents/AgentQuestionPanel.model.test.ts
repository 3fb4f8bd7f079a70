import { nimStore } from '#/core/nimStore';
import { messaging } from '#/core/session/messaging';
import { toasts } from '#test/dialogs';
import { agentOf, type MessagingScene, messagingScene, pass, sentTo } from '#test/messagingScene';
import { AgentQuestionPanelModel, DEFAULT_QUESTION } from './AgentQuestionPanel.model';

const [a, b, stranger] = [agentOf('a'), agentOf('b'), agentOf('c')];
const houseInfo = { guid: 'shop', agentGuid: 'its own agent' };

const counts = () => ['a', 'b', 'c'].map((peer) => sentTo(peer).length).join('');

let scene: MessagingScene;
let panel: AgentQuestionPanelModel;
beforeEach(async () => {
  scene = await messagingScene();
  await scene.logIn();
  nimStore.update({ recommendAgentInfo: null, currentUserInfo: { ...nimStore.currentUserInfo, phone: '13800138000' } });
  panel = new AgentQuestionPanelModel();
});

test('everybody gets the question, a second apart, and then the house; a second tap adds nothing', async () => {
  const subject = { agents: [a, { guid: 'no account' }, b, a], agent: stranger, houseInfo };
  panel.type('能做餐饮吗');
  panel.toQuestion(subject);
  panel.toQuestion(subject);
  await pass(500);
  const bySecond = [counts()];
  while (bySecond.length < 6) {
    await pass(1000);
    bySecond.push(counts());
  }

  expect(bySecond).toEqual(['100', '110', '111', '211', '221', '222']);
  const [question, card = ''] = sentTo('c');
  expect(question).toBe('能做餐饮吗');
  expect(JSON.parse(card)).toEqual({ ...houseInfo, tradeType: 2, price: null, realHouse: true, agent: stranger });
  expect(toasts()).toEqual(['发送成功,请等待经纪人回复']);
  expect(panel).toMatchObject({ text: '', isSending: false });
});

test("the customer's own agent is asked alone, and an empty box asks the usual question", async () => {
  nimStore.update({ recommendAgentInfo: b });
  panel.toQuestion({ agents: [a], agent: a, houseInfo });
  await pass(1000);
  expect(counts()).toBe('020');
  expect(sentTo('b')[0]).toBe(DEFAULT_QUESTION);
});

test('with nobody to reach it says so at once', () => {
  panel.toQuestion({ agents: [{ guid: 'no account' }], houseInfo });
  expect(toasts()).toEqual(['暂无经纪人']);
});

test('a question that went to nobody is no success, and stays in the box', async () => {
  scene.socket.hold('GUID');
  panel.askReadyMade('小区有车位吗?', [b]);
  panel.type('能做餐饮吗');
  panel.toQuestion({ agents: [a], houseInfo });
  await pass(2000);
  expect(toasts()).toEqual(['网络连接失败，请稍后再试']);
  expect(panel.text).toBe('能做餐饮吗');
});

test("the next customer does not send the rest of the last one's questions", async () => {
  panel.toQuestion({ agents: [a, b], houseInfo });
  messaging.end(undefined);
  await scene.logIn('next');
  await pass(5000);
  expect(sentTo('b')).toEqual([]);
});

test('a ready-made question is sent once, and only the first tap asks the chat for the house', async () => {
  for (const sendHouseMsg of [true, false]) {
    panel.askReadyMade('小区有车位吗?', [a, b]);
    await pass(1000);
    expect(scene.screens.front()).toEqual({ key: 'msgChat', params: { agentGuid: a.guid, sendHouseMsg } });
  }
  expect(sentTo('a')).toEqual(['小区有车位吗?']);
});
