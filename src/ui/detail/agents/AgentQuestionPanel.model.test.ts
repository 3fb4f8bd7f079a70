/*
 * Runs the question panel's model against a messaging scene and checks who receives what, and
 * which toasts appear. Each test starts logged in with a fresh panel.
 */
import { nimStore } from '#/core/nimStore';
import { toasts } from '#test/dialogs';
import { agentOf, conversation, type MessagingScene, messagingScene, pass, sentTo } from '#test/messagingScene';
import { AgentQuestionPanelModel, DEFAULT_QUESTION } from './AgentQuestionPanel.model';

const [a, b] = [agentOf('a'), agentOf('b')];
const houseInfo = { guid: 'shop', agentGuid: 'its own agent' };

/**
 * One digit per agent: '22' means two messages each for a and b, the house card and the question.
 */
const counts = () => ['a', 'b'].map((peer) => sentTo(peer).length).join('');

let scene: MessagingScene;
let panel: AgentQuestionPanelModel;
beforeEach(async () => {
  scene = await messagingScene();
  await scene.logIn();
  nimStore.update({ currentUserInfo: { ...nimStore.currentUserInfo, phone: '13800138000' } });
  panel = new AgentQuestionPanelModel();
});

test('everybody gets the house and the question; a second tap adds nothing', async () => {
  // Of four entries two remain: one has no account to write to, and the second a is a duplicate.
  const subject = { agents: [a, { guid: 'no account' }, b, a], agent: a, houseInfo };
  panel.type('能做餐饮吗');
  panel.toQuestion(subject);
  panel.toQuestion(subject);
  await pass(0);
  expect(counts()).toBe('22');
  const [card = '', question] = sentTo('b');
  expect(question).toBe('能做餐饮吗');
  // The house has no price, so the card states null. Its own `agentGuid` stays, although others
  // are asked.
  expect(JSON.parse(card)).toEqual({ ...houseInfo, tradeType: 2, price: null, realHouse: true, agent: a });
  expect(toasts()).toEqual(['发送成功,请等待经纪人回复']);
  expect(panel).toMatchObject({ text: '', isSending: false });
});

test("an agent of the customer's own is asked alone, and an empty box asks the usual question", async () => {
  // b is not the first of the listed agents, so b counts as the customer's own and a gets nothing.
  panel.toQuestion({ agents: [a], agent: b, houseInfo });
  await pass(0);
  expect(counts()).toBe('02');
  expect(sentTo('b')[1]).toBe(DEFAULT_QUESTION);
});

test('with nobody to reach it says so at once', () => {
  panel.toQuestion({ agents: [{ guid: 'no account' }], houseInfo });
  expect(toasts()).toEqual(['暂无经纪人']);
});

test('a question that has reached nobody is no success, and goes out when the line is back', async () => {
  await scene.socket.cut();
  panel.type('能做餐饮吗');
  panel.toQuestion({ agents: [a], houseInfo });
  await pass(0);
  expect(toasts()).toEqual(['网络连接失败，请稍后再试']);
  // Nothing is asked again here: the message already stands in the chat and goes out by itself.
  await pass(3100);
  expect(conversation('a')[1]).toBe('能做餐饮吗: success');
});

test('a ready-made question is sent once, behind the house, and every tap opens the chat', async () => {
  for (const _tap of [1, 2]) {
    panel.askReadyMade('小区有车位吗?', { agents: [a, b], agent: a, houseInfo });
    await pass(1000);
    expect(scene.screens.front()).toEqual({
      key: 'msgChat',
      params: { agentGuid: a.guid, houseInfo: { guid: 'shop' } },
    });
  }
  // Two taps leave just one card and one question, in that order.
  expect(sentTo('a')).toEqual([expect.stringContaining('"guid":"shop"'), '小区有车位吗?']);
});
