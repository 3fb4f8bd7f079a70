import { doImImageUploadQiQiu } from '#/services/upload';
import { toasts } from '#test/dialogs';
import { conversation, type MessagingScene, messageFrom, messagingScene, NOW, pass } from '#test/messagingScene';
import { messageGuid, type Subject } from '#test/scriptedSocket';
import { imSdk } from '../imSdk';
import { imStore } from '../imStore';
import { queryImMsgByGuid } from '../tables/localTables';
import { serverFrames } from '../wire/codec';

jest.mock('#/services/upload');

const FIRST_GUID = messageGuid(1001);
const msgData = {
  fileName: 'a.png',
  filePath: 'file:a.png',
  width: 4,
  height: 3,
  size: 1 as const,
  md5: '0',
  pendingUrl: 'data:',
  base64Image: 'AA',
};
const sendPicture = () => imSdk.sendImageMsg({ fromGuid: 'me', targetGuid: 'a', msgData });

let socket: MessagingScene['socket'];
beforeEach(async () => {
  const scene = await messagingScene();
  socket = scene.socket;
  await scene.logIn();
});

test('a text stands there at once, is sent under the guid of the server, and turns read', async () => {
  socket.hold('MSG');
  imSdk.sendTextMsg('me', 'b', '在吗');
  expect(imStore.currentSessionList).toMatchObject([{ guid: '1', status: 'sending' }]);
  expect(imStore.sessionList[0]).toMatchObject({ agentAccountGuid: 'b', lastMsg: '在吗' });

  await pass(5000);
  expect(imStore.tempMsg).toBe('');
  await socket.heard('MSG')[0]?.answer();
  await socket.heard('MSG')[0]?.answer();
  await pass(20_000);
  const sent = { guid: FIRST_GUID, time: NOW - 750, data: '在吗', extension: '', readStatus: 1 };
  expect(imStore.currentSessionList).toMatchObject([{ ...sent, status: 'success' }]);
  expect(await queryImMsgByGuid(FIRST_GUID)).toMatchObject(sent);
  expect(socket.heard('ACK')).toMatchObject([{ payload: { refGuid: FIRST_GUID, ackState: 1 } }]);

  const range = { startMsgGuid: FIRST_GUID, endMsgGuid: FIRST_GUID };
  await socket.push(serverFrames.encode('MSG_READ_STATUS', { fromGuid: 'b', ...range }));
  expect(imStore.currentSessionList).toMatchObject([{ readStatus: 2 }]);
});

test.each<[Subject, number]>([
  ['GUID', 10_000],
  ['MSG', 12_000],
])('without an answer to %s the message fails after %i ms, and is neither stored nor repeated', async (subject, ms) => {
  socket.hold(subject);
  imSdk.sendTextMsg('me', 'a', '在吗');
  await pass(ms - 1);
  expect(conversation('a')).toEqual(['在吗: sending']);
  await pass(1);
  await socket.heard(subject)[0]?.answer();
  expect(conversation('a')).toEqual(['在吗: fail']);
  expect(imStore.tempMsg).toBe('');
  expect(socket.heard('MSG')).toHaveLength(subject === 'MSG' ? 1 : 0);
  expect(await queryImMsgByGuid(FIRST_GUID)).toBeNull();
});

test.each<[string, () => unknown]>([
  ['refused', () => socket.answer('MSG', { code: 403 })],
  ['written while the line is down', () => socket.cut()],
])('a message that is %s fails at once', async (_name, breakIt) => {
  await breakIt();
  imSdk.sendTextMsg('me', 'a', '在吗');
  await pass(0);
  expect(conversation('a')).toEqual(['在吗: fail']);
});

test('when confirmations are lost with the line, the pages of the server decide, however far back', async () => {
  socket.hold('MSG');
  imSdk.sendTextMsg('me', 'a', '到了');
  imSdk.sendTextMsg('me', 'a', '丢了');
  await pass(0);
  await socket.cut();
  const arrived = messageFrom('me', 1001, { targetGuid: 'a', data: '到了', time: NOW + 200, readStatus: 1 });
  const pages = [[messageFrom('a', 1050, { time: NOW + 900 })], [arrived]];
  socket.answer('PULL HISTORY', () => ({ records: pages.shift() }));
  await pass(15_000);

  expect(conversation('a')).toEqual(['到了: success', '丢了: fail', '1050']);
  expect(socket.heard('MSG')).toHaveLength(2);
  expect(socket.heard('MSG_READ_STATUS')).toEqual([]);
});

test('the outcome finds its message after a change of chat, and a send leaves the chat on the screen alone', async () => {
  socket.hold('GUID');
  imSdk.sendTextMsg('me', 'a', '给甲');
  imSdk.setCurrentSession('b');
  imSdk.sendTextMsg('me', 'a', '还是给甲');
  for (const request of socket.heard('GUID')) await request.answer();
  expect(conversation('a')).toEqual(['给甲: success', '还是给甲: success']);
  expect(imStore).toMatchObject({ currentSessionCustomerGuid: 'b', currentSessionList: [] });
});

test('a message that arrives under a made-up guid displaces nothing', async () => {
  await socket.deliver(messageFrom('a', 1));
  socket.hold('GUID');
  imSdk.sendTextMsg('me', 'a', '在吗');
  await socket.deliver(messageFrom('a', 2));
  await socket.heard('GUID')[0]?.answer();
  expect(conversation('a')).toEqual(['1', '2', '在吗: success']);
});

test.each([
  ['within the second of its question', NOW - 400],
  ['on a phone whose clock is slow', NOW + 60_000],
])('an answer written %s stands below it, also when read from the phone', async (_, time) => {
  await socket.deliver(messageFrom('a', 1, { data: '几点到', time }));
  imSdk.sendTextMsg('me', 'a', '三点');
  await pass(0);
  expect(conversation('a')).toEqual(['几点到', '三点: success']);

  imStore.sessionMap.set('a', []);
  await imSdk.getHistory('me', 'a', '');
  expect(conversation('a')).toEqual(['几点到', '三点']);
});

test('on a phone whose clock is fast, what answers her stands below her question, also when read from the phone', async () => {
  imSdk.sendTextMsg('me', 'a', '几点到');
  await pass(0);
  await socket.deliver(messageFrom('a', 1002, { data: '三点', time: NOW - 60_000 }));
  expect(conversation('a')).toEqual(['几点到: success', '三点']);

  imStore.sessionMap.set('a', []);
  await imSdk.getHistory('me', 'a', '');
  expect(conversation('a')).toEqual(['几点到', '三点']);
});

test('a picture holds the line for half a minute: a card is dropped, an action passes, and it arrives later', async () => {
  let finishUpload = () => {};
  const uploaded = { fileName: 'a.png', serverPath: 'https://files/a.png' };
  jest.mocked(doImImageUploadQiQiu).mockReturnValue(
    new Promise((resolve) => {
      finishUpload = () => resolve(uploaded);
    }),
  );
  sendPicture();
  expect(imSdk.sendHouseMsg('me', 'a', '{}')).toBe(false);
  imSdk.sendActionMsg('me', 'a', '预约看房', '{"type":2}');
  await pass(29_999);
  expect(imStore.tempMsg).toMatchObject({ contentType: 2 });
  await pass(1);
  expect(imStore.tempMsg).toBe('');

  finishUpload();
  await pass(0);
  expect(socket.heard('MSG').map(({ payload }) => payload)).toMatchObject([
    { contentType: 6, extension: '{"type":2}' },
    { contentType: 2, data: '{"url":"https://files/a.png","width":4,"height":3}' },
  ]);
});

test('a picture whose upload fails keeps its first form, and nothing is sent', async () => {
  jest.mocked(doImImageUploadQiQiu).mockRejectedValue(new Error('down'));
  sendPicture();
  await pass(0);
  expect(conversation('a')).toEqual([`${JSON.stringify(msgData)}: fail`]);
  expect(imStore.tempMsg).toBe('');
  expect(socket.heard('MSG')).toEqual([]);
});

test('a voice message needs the login', async () => {
  await socket.cut();
  imSdk.sendAudioMsg('me', 'a', { url: 'a.aac', dur: 2400 });
  expect(toasts()).toEqual(['尚未登录']);
  expect(conversation('a')).toEqual([]);
});
