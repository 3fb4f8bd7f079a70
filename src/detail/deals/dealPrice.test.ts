/*
 * Checks what askDealPrice sends and shows, using a messaging scene with a logged-in customer that
 * beforeEach sets up afresh. Requests are let through with pass before the sent messages and the
 * front screen are read.
 */
import { nimStore } from '#/core/nimStore';
import { toasts } from '#test/dialogs';
import { agentOf, type MessagingScene, messagingScene, pass, sentTo } from '#test/messagingScene';
import { askDealPrice } from './dealPrice';

const deal = {
  guid: 'sold',
  estateName: '嘉州长卷',
  room: 3,
  contractDate: '2024-05-01',
  agentSimpleInfoVo: agentOf('a'),
};
const sent = () => sentTo('a');
/**
 * Spreads the current info so that the phone alone changes. Called with undefined it overwrites
 * the key, which makes the user a guest.
 */
const givePhone = (phone?: string) => nimStore.update({ currentUserInfo: { ...nimStore.currentUserInfo, phone } });

let scene: MessagingScene;
beforeEach(async () => {
  scene = await messagingScene();
  await scene.logIn();
  givePhone('13800138000');
});

// The two texts differ just in the space: before 在 from the house page, after the date from the
// deal history. The deal has no buildingArea, hence the '--'.
test.each([
  ['housePage', '您好，我想咨询【嘉州长卷3室0厅--平米】 在2024.05.01成交的这套房源的成交价？'],
  ['dealHistory', '您好，我想咨询【嘉州长卷3室0厅--平米】在2024.05.01 成交的这套房源的成交价？'],
] as const)('from the %s: the dealt house, the question, the chat', async (page, question) => {
  askDealPrice(deal, page);
  await pass(1000);
  const [card = '', text] = sent();
  expect(JSON.parse(card)).toMatchObject({ guid: 'sold', traded: true, agentGuid: 'agent-a' });
  expect(text).toBe(question);
  expect(scene.screens.front()).toEqual({ key: 'msgChat', params: { agentGuid: 'agent-a' } });
});

test.each([
  ['housePage', []],
  ['dealHistory', ['暂无经纪人！']],
] as const)('from the %s, a deal whose agent has no account', (page, told) => {
  // This agent has a guid but no accountGuid, and the account is what decides.
  askDealPrice({ ...deal, agentSimpleInfoVo: { guid: 'gone' } }, page);
  expect(toasts()).toEqual(told);
});

test('a guest meets the login and sends nothing', async () => {
  givePhone(undefined);
  askDealPrice(deal, 'dealHistory');
  await pass(1000);
  expect(scene.screens.front().key).toBe('otherMobileLogin');
  expect(sent()).toEqual([]);
});
