/*
 * Sends messages through the SDK against a scripted socket and follows them until they succeed or
 * fail. A test holds or changes the answers to a subject, moves the clock with `pass`, and may
 * answer a held request later through `heard`. The results are read from the conversation as lines
 * of data and status, from the frames that the socket heard, and in places from the local table. A
 * new scene is logged in before each test, so no test builds on another.
 */
import { reaction } from 'mobx';
import { files } from '#/platform/files';
import { doImImageUploadQiQiu, doUploadFileQiQiu } from '#/services/upload';
import { toasts } from '#test/dialogs';
import { conversation, type MessagingScene, messageFrom, messagingScene, NOW, pass } from '#test/messagingScene';
import { messageGuid, type Subject } from '#test/scriptedSocket';
import { imSdk } from '../imSdk';
import { imStore } from '../imStore';
import { queryImMsgByGuid } from '../tables/localTables';
import { serverFrames } from '../wire/codec';
import { restoreUnsent } from './unsent';

jest.mock('#/services/upload');

/**
 * Guids are issued from 1001 upwards, so a frame shows what kind of try it was: 1001 again is a
 * repeat, 1002 has asked for a new guid.
 */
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

  // The guid has come by now and the confirmation has not: `tempMsg` is free as soon as the guid
  // is settled, so the next text need not wait for this one to arrive.
  await pass(5000);
  expect(imStore.tempMsg).toBe('');
  await socket.heard('MSG')[0]?.answer();
  // A second answer to the same frame must change nothing; one ACK is expected below.
  await socket.heard('MSG')[0]?.answer();
  await pass(20_000);
  // The time is that of writing, cut to the whole second, which lies 750 ms before `NOW`.
  const sent = { guid: FIRST_GUID, time: NOW - 750, data: '在吗', extension: '', readStatus: 1 };
  expect(imStore.currentSessionList).toMatchObject([{ ...sent, status: 'success' }]);
  expect(await queryImMsgByGuid(FIRST_GUID)).toMatchObject(sent);
  expect(socket.heard('ACK')).toMatchObject([{ payload: { refGuid: FIRST_GUID, ackState: 1 } }]);

  const range = { startMsgGuid: FIRST_GUID, endMsgGuid: FIRST_GUID };
  // Only rows in the table turn read, so the message must have been stored before this frame
  // comes.
  await socket.push(serverFrames.encode('MSG_READ_STATUS', { fromGuid: 'b', ...range }));
  expect(imStore.currentSessionList).toMatchObject([{ readStatus: 2 }]);
});

test.each<[Subject, number]>([
  ['GUID', 10_000],
  ['MSG', 12_000],
])(
  'without an answer to %s the message fails after %i ms, and is neither stored nor repeated by itself on that line',
  async (subject, ms) => {
    socket.hold(subject);
    imSdk.sendTextMsg('me', 'a', '在吗');
    await pass(ms - 1);
    expect(conversation('a')).toEqual(['在吗: sending']);
    await pass(1);
    // This answer comes after the limit. The failed message must stay as it is, since only one
    // that is still "sending" can be changed by its try.
    await socket.heard(subject)[0]?.answer();
    expect(conversation('a')).toEqual(['在吗: fail']);
    expect(imStore.tempMsg).toBe('');
    // Without a guid no frame goes out at all.
    expect(socket.heard('MSG')).toHaveLength(subject === 'MSG' ? 1 : 0);
    expect(await queryImMsgByGuid(FIRST_GUID)).toBeNull();
  },
);

test.each<[string, () => unknown]>([
  ['refused', () => socket.answer('MSG', { code: 403 })],
  ['written while the line is down', () => socket.cut()],
])('a message that is %s fails at once', async (_name, breakIt) => {
  await breakIt();
  imSdk.sendTextMsg('me', 'a', '在吗');
  await pass(0);
  expect(conversation('a')).toEqual(['在吗: fail']);
});

// The first two have their guids, 1001 and 1002, when the line breaks; the third has none. Before
// a repeat, the history is searched for the guid.
test('what failed with the line goes out when it is back, unless the history shows that it had arrived', async () => {
  socket.hold('MSG');
  for (const text of ['到了', '丢了']) void imSdk.sendTextMsg('me', 'a', text);
  await pass(0);
  await socket.cut();
  void imSdk.sendTextMsg('me', 'a', '没有线');
  // These 25 stand above 1001 in the history, so the search has to go on to older pages as long as
  // a page's smallest guid is still above the one it seeks.
  const later = Array.from({ length: 25 }, (_, index) => messageFrom('a', 1050 + index, { time: NOW + 900 }));
  const arrived = messageFrom('me', 1001, { targetGuid: 'a', data: '到了', time: NOW + 200, readStatus: 1 });
  socket.know(arrived, ...later);
  socket.answer('MSG');
  await pass(15_000);

  expect(conversation('a').filter((text) => !/^\d/.test(text))).toEqual([
    '到了: success',
    '丢了: success',
    '没有线: success',
  ]);
  const guids = socket.heard('MSG').map(({ payload }) => payload.guid);
  // 1001 was found in the history and is not repeated; 1002 was not and goes out again under its
  // old guid; the third text gets 1003.
  expect(guids.sort()).toEqual([1001, 1002, 1002, 1003].map(messageGuid));
});

test('what she writes during a login goes out below what had failed before it, also when the line breaks once more', async () => {
  await socket.cut();
  void imSdk.sendTextMsg('me', 'a', '先写');
  socket.hold('LOGIN');
  await pass(3000);
  for (const text of ['再写', '后写']) void imSdk.sendTextMsg('me', 'a', text);
  await pass(5000);
  expect(conversation('a')).toEqual(['先写: fail', '再写: sending', '后写: sending']);

  // The failed text is moved to the end, then the two waiting ones after it: 1 2 3 becomes 2 3 1,
  // then 3 1 2, then 1 2 3. All of it happens in one action, so an observer must see none of the
  // orders between.
  const otherOrders: string[] = [];
  const stop = reaction(
    () => imStore.currentSessionList.map(({ data }) => data).join(),
    (order) => otherOrders.push(order),
  );
  // With no guid given out, all three are still without a place in the server's order when the
  // line breaks again, and the next login has to order them anew.
  socket.hold('GUID');
  await socket.heard('LOGIN').at(-1)?.answer();
  stop();
  expect(conversation('a')).toEqual(['先写: sending', '再写: sending', '后写: sending']);
  expect(otherOrders).toEqual([]);
  await socket.cut();
  socket.answer('LOGIN');
  socket.answer('GUID');
  await pass(15_000);
  expect(conversation('a')).toEqual(['先写: success', '再写: success', '后写: success']);
  expect(socket.heard('MSG').map(({ payload }) => payload)).toMatchObject([
    { data: '先写' },
    { data: '再写' },
    { data: '后写' },
  ]);
  expect(imStore.tempMsg).toBe('');
});

// Both texts have a guid when they time out. Only a message with a made-up guid is moved to the
// end by another try, so the first stays above the second.
test('a message that has its guid keeps its place when it is tried again', async () => {
  socket.hold('MSG');
  for (const text of ['先写', '后写']) void imSdk.sendTextMsg('me', 'a', text);
  await pass(12_000);
  socket.answer('MSG');
  const [first] = imStore.sessionMap.get('a') ?? [];
  if (first) await imSdk.resend(first);
  expect(conversation('a')).toEqual(['先写: success', '后写: fail']);
});

test('after more than a minute a message waits for her tap; one that was refused gets a new guid', async () => {
  socket.answer('MSG', { code: 403 });
  void imSdk.sendTextMsg('me', 'a', '在吗');
  await pass(0);
  socket.answer('MSG');
  await pass(60_000);
  // The new login sends again what is less than 60 seconds old; this text is older and stays
  // failed.
  await socket.cut();
  await pass(3000);
  expect(conversation('a')).toEqual(['在吗: fail']);

  const [failed] = imStore.sessionMap.get('a') ?? [];
  // The first tap turns the message to "sending" at once, so the second finds no failed one and
  // sends nothing.
  if (failed) for (const _tap of [1, 2]) void imSdk.resend(failed);
  await pass(0);
  expect(conversation('a')).toEqual(['在吗: success']);
  expect(socket.heard('MSG').map(({ payload }) => payload.guid)).toEqual([1001, 1002].map(messageGuid));
});

test('a closed app keeps what it had not sent, a picture without its copy, and tells of one whose file is gone', async () => {
  const exists = jest.spyOn(files, 'exists').mockResolvedValue(true);
  await socket.cut();
  void imSdk.sendTextMsg('me', 'a', '在吗');
  void sendPicture();
  await pass(0);
  // Emptying the list stands for closing the app: what comes back can come only from what was kept
  // on the phone. The second restore must not double it.
  imStore.sessionMap.set('a', []);
  await restoreUnsent();
  await restoreUnsent();
  // Keys that are undefined drop out of the JSON, and the replaced ones keep their position, which
  // matters because the texts are compared as strings.
  const picture = JSON.stringify({
    ...msgData,
    size: undefined,
    md5: undefined,
    pendingUrl: 'file:a.png',
    base64Image: '',
  });
  expect(conversation('a')).toEqual(['在吗: fail', `${picture}: fail`]);

  exists.mockResolvedValue(false);
  imStore.sessionMap.set('a', []);
  await restoreUnsent();
  await pass(0);
  // The loss is told once: another restore adds no second toast.
  await restoreUnsent();
  expect([conversation('a'), toasts()]).toEqual([['在吗: fail'], ['有未发送的图片或语音已丢失，请重新发送']]);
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

// The made-up guid is the one after message 1, which is just what message 2 then brings. The
// unsent text has to move on to the next free guid, or one would take the other's place.
test('a message that arrives under a made-up guid displaces nothing', async () => {
  await socket.deliver(messageFrom('a', 1));
  socket.hold('GUID');
  imSdk.sendTextMsg('me', 'a', '在吗');
  await socket.deliver(messageFrom('a', 2));
  await socket.heard('GUID')[0]?.answer();
  expect(conversation('a')).toEqual(['1', '2', '在吗: success']);
});

// The whole second of writing, `NOW - 750`, lies before both questions. The answer therefore takes
// the question's time, and the order holds in the stored rows too.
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
  // The question stands at `NOW - 750`. The answer has the higher guid, 1002 after 1001, but an
  // earlier time, so it is raised to the question's time before it is placed and stored.
  await socket.deliver(messageFrom('a', 1002, { data: '三点', time: NOW - 60_000 }));
  expect(conversation('a')).toEqual(['几点到: success', '三点']);

  imStore.sessionMap.set('a', []);
  await imSdk.getHistory('me', 'a', '');
  expect(conversation('a')).toEqual(['几点到', '三点']);
});

test('nothing waits for a picture, and it arrives when it is uploaded', async () => {
  let finishUpload = () => {};
  const uploaded = { fileName: 'a.png', serverPath: 'https://files/a.png' };
  // The upload stays open until the test ends it, so the action message can overtake the picture:
  // type 6 is heard before type 2.
  jest.mocked(doImImageUploadQiQiu).mockReturnValue(
    new Promise((resolve) => {
      finishUpload = () => resolve(uploaded);
    }),
  );
  void sendPicture();
  expect(imStore.tempMsg).toBe('');
  void imSdk.sendActionMsg('me', 'a', '预约看房', '{"type":2}');
  await pass(0);
  finishUpload();
  await pass(0);
  expect(socket.heard('MSG').map(({ payload }) => payload)).toMatchObject([
    { contentType: 6, extension: '{"type":2}' },
    { contentType: 2, data: '{"url":"https://files/a.png","width":4,"height":3}' },
  ]);
});

// The data is replaced only after a successful upload, so the local copy is still there for
// another try.
test('a picture whose upload fails keeps its first form, and nothing is sent', async () => {
  jest.mocked(doImImageUploadQiQiu).mockRejectedValue(new Error('down'));
  sendPicture();
  await pass(0);
  expect(conversation('a')).toEqual([`${JSON.stringify(msgData)}: fail`]);
  expect(imStore.tempMsg).toBe('');
  expect(socket.heard('MSG')).toEqual([]);
});

test('a voice message that was made without a line is uploaded when it is back', async () => {
  jest.mocked(doUploadFileQiQiu).mockResolvedValue({ result: true, fileName: 'b', serverPath: 'https://b.aac' });
  await socket.cut();
  void imSdk.sendAudioMsg('me', 'a', { url: 'file:a.aac', dur: 2400 });
  await pass(0);
  expect(conversation('a')).toEqual(['{"url":"file:a.aac","dur":2400}: fail']);
  // The recording failed before it had a guid; the new login tries it again, and the upload puts
  // the server's address in place of the path.
  await pass(3000);
  expect(conversation('a')).toEqual(['{"url":"https://b.aac","dur":2400}: success']);
});
