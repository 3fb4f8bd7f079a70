/*
 * Tests the model behind the input box: texts and their moderation, drafts, emoji, voice messages,
 * the house card and the tags. openBox builds a messaging scene with a logged-in customer and a
 * stand-alone chat object, then opens an ImChatBoxModel on it. Requests to the moderation are
 * held, so a test decides when and how each is answered, and pass moves the time on. What has gone
 * out is read back through sent.
 */
import { observable, runInAction } from 'mobx';
import { emit } from '#/core/events';
import { pop } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { RealHouse } from '#/core/records/house';
import { forgetDrafts } from '#/core/session/drafts';
import { logout, onLoginEnd } from '#/core/session/logout';
import { HttpConfig } from '#/core/settings/HttpConfig';
import type { ChatMessage } from '#/im/chatRecords';
import { imSdk } from '#/im/imSdk';
import { imStore } from '#/im/imStore';
import { keyValueStore } from '#/platform/keyValueStore';
import { doUploadFileQiQiu } from '#/services/upload';
import { toasts } from '#test/dialogs';
import { conversation, messageFrom, messagingScene, pass, sentTo } from '#test/messagingScene';
import { ImChatBoxModel } from './ImChatBox.model';

jest.mock('#/services/upload');
jest.mock('#/core/session/pushAlias');

// Registered here so that logout clears the drafts, which the test of half-written texts relies
// on.
onLoginEnd(forgetDrafts);

const MODERATION = '/textCensorUserDefined';
const BUSY = '当前有消息发送中，请稍后再试';
const CARD = { guid: 'card', minBudget: 60, maxBudget: 90 };

/**
 * Without an agentGuid the chat starts as one whose agent is not known. A test can set it later.
 */
async function openBox(agentGuid?: string) {
  const { api, screens, logIn } = await messagingScene();
  api.answer(HttpConfig.GET_SENTENCES, { records: [] });
  api.answer(HttpConfig.HOUSE_CARD, CARD);
  // Collects the moderation requests unanswered, in the order in which they come.
  const moderations = api.hold(MODERATION);
  await logIn();

  // Observable, so that the model notices when a test changes the messages, the house or the agent
  // in the middle of a chat.
  const chat = observable({
    customerAccountGuid: 'me',
    agentAccountGuid: 'a',
    agentGuid,
    houseInfo: '' as RealHouse | '',
    estateGuid: '',
    messages: [] as ChatMessage[],
    houseCard: false,
    setHouseCard(open: boolean) {
      this.houseCard = open;
    },
    // The box can register and unregister as usual, but no panel is closed from here.
    onClosePanels: () => () => {},
    scrollToEnd() {},
  });
  // Builds a new model over the same chat, as when she comes back. What it shows beyond the chat's
  // own fields must have been kept outside the earlier model.
  const reopen = async () => {
    const opened = new ImChatBoxModel(screens.visit('msgChat', { agentAccountGuid: 'a' }), chat);
    // Lets the answers prepared above arrive before the test goes on.
    await pass(0);
    return opened;
  };
  const box = await reopen();

  async function send(text: string) {
    box.type(text);
    await box.sendWhenOnline();
    await pass(0);
  }
  return { api, screens, chat, box, reopen, moderations, send };
}

const sent = () => sentTo('a');

afterEach(() => {
  // Timers left over from one test must not fire in the next.
  jest.clearAllTimers();
  jest.restoreAllMocks();
});

test('a text leaves the field at once and goes as typed when the moderation lets it, also from a closed chat', async () => {
  const { box, moderations, send } = await openBox();
  await send(' 在吗 ');
  // The moderation has not answered yet: the field is already empty and the notice is up, but
  // nothing has been sent.
  expect([box.state.msgText, toasts(), sent()]).toEqual(['', ['发送中'], []]);
  expect(moderations[0]?.body).toEqual({ value: ' 在吗 ' });

  // Leaves the chat while the request is still open. The answer must send the text nonetheless,
  // with its spaces kept.
  pop();
  await moderations[0]?.answer(true);
  expect(sent()).toEqual([' 在吗 ']);
});

// The columns are the code of the answer, the texts sent, the toasts and what is left in the
// field. Only the 403 counts as a verdict on the text; the 500 is a failure of the service and
// does not hold her up.
test.each([
  ['refuses gives the text back', 403, [], ['不行'], '在吗'],
  ['fails lets it pass', 500, ['在吗'], [], ''],
])('a moderation that %s', async (_, code, messages, shown, left) => {
  const { box, moderations, send } = await openBox();
  await send('在吗');
  await moderations[0]?.refuse(code, '不行');
  expect([sent(), toasts(), box.state.msgText]).toEqual([messages, shown, left]);
});

test('a silent moderation holds up a second text, and lets the first go after ten seconds', async () => {
  const { box, moderations, send } = await openBox();
  await send('一');
  await send('二');
  expect(toasts()).toContain(BUSY);
  expect(box.state.msgText).toBe('二');

  // The wait runs out, so the first text goes without a verdict. The answer that follows comes too
  // late and must not send it again.
  await pass(10_000);
  await moderations[0]?.answer(true);
  expect(sent()).toEqual(['一']);
  await send('二');
  // A second request shows that the box is no longer busy.
  expect(moderations).toHaveLength(2);
});

test.each([
  [' \n ', true, '不能发送空消息'],
  ['在吗', false, '网络异常'],
])('%j stays in the field when the line is up: %s', async (text, loginStaus, toast) => {
  const { box, moderations, send } = await openBox();
  imStore.update({ loginStaus });
  await send(text);
  // The empty list of moderations shows that such a text is turned down before any request is
  // made.
  expect([box.state.msgText, toasts(), moderations]).toEqual([text, [toast], []]);
});

test('a refused text does not overwrite what she has written since', async () => {
  const { box, moderations, send } = await openBox();
  await send('在吗');
  // She writes on before the refusal comes, so the field is no longer free for the old text.
  box.type('您好');
  await moderations[0]?.refuse(403, '不行');
  expect(box.state.msgText).toBe('您好');
});

test('a text that is refused after she has left the chat stands there when she comes back', async () => {
  const { moderations, send, reopen } = await openBox();
  await send('在吗');
  pop();
  await moderations[0]?.refuse(403, '不行');
  await pass(1000);
  // The refusal came when the old box had been left, so the text has to reach the new one by way
  // of the draft.
  expect((await reopen()).state.msgText).toBe('在吗');
});

test('what she has half written stands there when she comes back, until her login ends', async () => {
  const { box, reopen } = await openBox();
  box.type('周六');
  pop();
  expect((await reopen()).state.msgText).toBe('周六');
  const again = await reopen();
  again.type('周日');
  await logout();
  // Gives a delayed write of the last text the time to show up. The store must still be empty
  // after that.
  await pass(1000);
  expect(await keyValueStore.getItem('DRAFTS')).toBeNull();
});

test('an emoji goes where she would write on, and the next one behind it', async () => {
  const { box } = await openBox();
  box.type('周六见');
  // The caret stands behind the second character. '[OK]' has four and '[强]' three, so it moves
  // from 2 to 6 and then to 9.
  box.moveCaret({ start: 2, end: 2 });
  for (const emoji of ['[OK]', '[强]']) box.pickEmoji(emoji);
  expect(box.state).toMatchObject({ msgText: '周六[OK][强]见', caret: { start: 9, end: 9 } });
  // The field reports the caret where the model has put it. The model then lets go of it, so that
  // it can move freely again.
  box.moveCaret({ start: 9, end: 9 });
  expect(box.state.caret).toBeUndefined();
});

test("a text in moderation is not sent on the next customer's line", async () => {
  const { moderations, send } = await openBox();
  await send('在吗');
  // imObject is put back after the reset, so that the text is not held back merely for want of it.
  // What has to stop it is the change of customer.
  const { imObject } = imStore;
  imStore.reset();
  imStore.update({ imObject });
  await moderations[0]?.answer(true);
  expect(conversation('a')).toEqual([]);
});

test('a voice message goes with its length in milliseconds', async () => {
  const { box } = await openBox();
  jest.mocked(doUploadFileQiQiu).mockResolvedValueOnce({ result: true, fileName: 'b', serverPath: 'https://b.aac' });
  // The length is given in seconds: 1.4004 becomes 1400.4 milliseconds and is rounded to 1400.
  box.outbox.sendVoiceMsg('b.aac', 1.4004);
  await pass(0);
  expect(sent()).toEqual(['{"url":"https://b.aac","dur":1400}']);
});

test('the card panel stays open while another message is in flight', async () => {
  const { box, chat } = await openBox();
  chat.setHouseCard(true);
  // Sent past the box, straight through imSdk. The card has to wait for this message too, not just
  // for those of the box itself.
  imSdk.sendTextMsg('me', 'a', '先');
  box.houseCard.send();
  expect([chat.houseCard, toasts()]).toEqual([true, [BUSY]]);

  // By now the first message has gone through, so the same tap sends the card and closes the
  // panel.
  await pass(100);
  box.houseCard.send();
  expect([chat.houseCard, sent()]).toEqual([false, ['先', JSON.stringify(CARD)]]);
});

test('a card that cannot be loaded again is kept, a deleted one is not', async () => {
  const { api, box } = await openBox();
  jest.spyOn(console, 'warn').mockImplementation();
  // A refused request says nothing about the card, so the old one stays. The null answered further
  // down says that there is none any more.
  api.refuse(HttpConfig.HOUSE_CARD);
  emit('refreshIMHouseCard', '');
  await pass(0);
  expect(box.houseCard.card).toEqual(CARD);

  api.answer(HttpConfig.HOUSE_CARD, null);
  emit('refreshIMHouseCard', '');
  await pass(0);
  expect(box.houseCard.hasCard).toBe(false);
});

test('a viewing is booked for the home that the chat is about, once that has told when it can be seen', async () => {
  const { box, chat, api, screens } = await openBox('agent');
  // Looks the tag up anew on each call, so that it works with the house the chat has at that time.
  const book = () => box.tags.find(({ name }) => name === '预约看房')?.onPress();
  runInAction(() => (chat.houseInfo = { guid: 'its' }));
  api.refuse(HttpConfig.REALHOUSE_BYID_GET, 500, '服务繁忙');
  await book();
  // She stays in the chat with the server's message, since the booking cannot open without an
  // answer about the house.
  expect([screens.front().key, toasts().at(-1)]).toEqual(['msgChat', '服务繁忙']);

  const home = { guid: 'its', estateGuid: 'e', openDaysParam: [] };
  api.answer(HttpConfig.REALHOUSE_BYID_GET, home);
  await book();
  const booking = { agentGuid: 'agent', appoinitmentHouse: home, estateGuid: 'e' };
  expect(screens.front()).toEqual({ key: 'appointmentHouse', params: booking });

  pop();
  // A 404 is an answer, unlike the 500 above: the home is gone. The booking opens all the same,
  // but without a house.
  api.refuse(HttpConfig.REALHOUSE_BYID_GET, 404, '该房源已下架');
  await book();
  expect(screens.front().params).toMatchObject({ appoinitmentHouse: '' });
});

test('"VR看房" calls the agent of the newest house that has a tour', async () => {
  const { box, chat, screens } = await openBox();
  const vrTag = () => box.tags.find(({ name }) => name === 'VR看房');
  const house = (guid: string, fields = {}) =>
    JSON.stringify({ guid, realHouse: true, vrUrl: 'https://vr', agent: { accountGuid: `of ${guid}` }, ...fields });
  expect(vrTag()).toBeUndefined();

  // 'old' and 'new' both qualify and the later one wins. 'flat' has no tour, 'alone' has no agent
  // to call, and '{' cannot be parsed but must not break the search.
  const cards = [house('old'), house('new'), house('flat', { vrUrl: '' }), house('alone', { agent: null }), '{'];
  runInAction(() => {
    chat.messages = [
      ...cards.map((data, index) => messageFrom('a', index, { contentType: 4, data })),
      messageFrom('a', 9, { data: house('typed') }),
    ];
  });
  vrTag()?.onPress();
  expect(screens.front()).toEqual({
    key: 'talkingAgent',
    params: { load: true, houseGuid: 'new', toAccountGuid: 'of new', nextAccountGuids: null },
  });
});

test('"评价" opens the rating while the server allows one, and tells a failed request from a repeat', async () => {
  const { box, api, screens } = await openBox('agent');
  // Gives back the last toast if the tap has left her in the chat, otherwise the screen it has
  // opened.
  async function tap() {
    await box.tags.find(({ name }) => name === '评价')?.onPress();
    return screens.front().key === 'msgChat' ? toasts().at(-1) : screens.front();
  }

  api.refuse(HttpConfig.CHAT_COMMENT, 500, '服务繁忙');
  expect(await tap()).toBe('服务繁忙');
  api.answer(HttpConfig.CHAT_COMMENT, true);
  expect(await tap()).toEqual({ key: 'chatComment', params: { agentGuid: 'agent' } });

  pop();
  api.answer(HttpConfig.CHAT_COMMENT, false);
  // The server's answer has changed since the last tap, and this event tells the model that its
  // earlier one no longer holds.
  emit('refreshChatCommentStatus');
  expect(await tap()).toBe('请勿重复评价');
});

test('the panel has the card of the city where the agent works, and makes one there', async () => {
  const { api, chat, screens, box } = await openBox();
  // The company's city differs from the agent's on purpose, so the expected code can only be that
  // of the agent.
  nimStore.update({ companyCityCode: '156511100' });
  api.answer(HttpConfig.GET_AGENT_DETAIL, { guid: 'agent', cityCode: '156510100' });
  api.answer(HttpConfig.BY_CITY_CODE_FOR_NAME, { name: '成都' });
  // The agent becomes known after the box was opened. The model has to notice and ask for the card
  // again, now with the agent's city.
  runInAction(() => (chat.agentGuid = 'agent'));
  await pass(0);
  expect(api.requestsTo(HttpConfig.HOUSE_CARD).at(-1)?.query.cityCode).toBe('156510100');

  box.houseCard.create();
  expect(screens.front().params).toMatchObject({ city: { city_code: '156510100', city: '成都' } });
});
