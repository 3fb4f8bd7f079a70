/*
 * Drives a running brokerage over its socket as a customer's device would, and plays the agents'
 * side through the `/test/im` controls. `ask` sends a frame and gives back its answer, `next`
 * waits for a frame that the brokerage sends, and `inbox` shows the frames received. Agents do not
 * answer by themselves unless a test switches that on. The groups cover who may speak, messages,
 * restarts and calls.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { withHeader } from '#/im/wire/header';
import {
  CallEventOptMsg_Opt as Opt,
  PullRequest_PullType as PullType,
  RequestMsg_RequestType as RequestType,
} from '#/im/wire/im_pb';
import { localBrokerage } from '#test/localBrokerage';
import { MessagingDevice } from '#test/messagingDevice';
import { Chance, seededGuid } from '../seed/chance';
import { DEMO_CUSTOMER, OTHER_CUSTOMER } from '../seed/customers';
import { startBrokerage } from '../server';
import type { Message } from './archive';

const { origin, guest } = localBrokerage();
/**
 * The seeded past conversations belong to the demo customer, so this one starts without messages
 * and the tests can count from nothing.
 */
const mobile = OTHER_CUSTOMER.phone;
const agent = seededGuid('agent account', 0);
const colleague = seededGuid('agent account', 1);
/**
 * In the test of calls this agent lets a call pass on to the next one.
 */
const declining = seededGuid('agent account', 4);

const logIn = () => MessagingDevice.logIn(origin(), mobile);
/**
 * Acts for this customer and the first agent unless `fields` says otherwise. It fails the test if
 * the control is refused, so an expected refusal has to go through `guest.post` directly.
 */
const control = async <T>(name: string, fields = {}) => {
  const { code, message, data } = await guest.post<T>(`/test/im/${name}`, { mobile, from: agent, ...fields });
  expect({ code, message }).toEqual({ code: 0, message: '成功' });
  return data;
};
const pull = async (device: MessagingDevice, pullType: PullType, fields = {}) =>
  (await device.ask('PULL', { pullType, targetGuid: agent, ...fields })).records;
const textsOf = (records: { data: string }[]) => records.map(({ data }) => data);

// Automatic answers would add messages and read receipts to those that the tests count.
beforeEach(() => control('agents', { answer: false }));

describe('who may speak', () => {
  test('before a login nothing is answered but with 401; only a bad token gets 400', async () => {
    const { token, account } = await logIn();
    const device = await MessagingDevice.connect(origin());

    expect((await device.ask('LOGIN', { token: 'guessed', fromGuid: account })).code).toBe(400);
    // The token is good but the sender is not its owner. The code has to differ from 400, which
    // would throw the customer out of the app.
    expect((await device.ask('LOGIN', { token, fromGuid: DEMO_CUSTOMER.accountGuid })).code).toBe(403);
    // The sender is false here too, yet the answer is 401, since the login is checked before the
    // sender.
    expect((await device.ask('PULL', { pullType: PullType.HISTORY, fromGuid: DEMO_CUSTOMER.accountGuid })).code).toBe(
      401,
    );
    expect((await device.ask('REQUEST', { requestType: RequestType.GUID })).code).toBe(401);
    // Orders one refusal: the next login gets 500 though its token is good, and the one after it
    // succeeds.
    await control('refuseLogin', { code: 500 });
    expect((await device.ask('LOGIN', { token, fromGuid: account })).code).toBe(500);
    expect((await device.ask('LOGIN', { token, fromGuid: account })).code).toBe(200);
  });

  test("nobody writes, reads or calls in another's name", async () => {
    const device = await logIn();
    // Compared with the state at the end, so the refused frames must also have left no trace with
    // the customer whose name was used.
    const before = await control('state', { mobile: DEMO_CUSTOMER.phone });
    const forged = { fromGuid: DEMO_CUSTOMER.accountGuid, targetGuid: agent };

    // The guid is properly issued and the agent exists, so the forged sender is the one reason
    // left for a refusal.
    const answers = [
      await device.ask('MSG', { ...forged, guid: await device.newGuid(), data: '我不买了' }),
      await device.ask('PULL', { ...forged, pullType: PullType.HISTORY }),
      await device.ask('REQUEST', { ...forged, requestType: RequestType.CLEAR_UNREAD, friends: [agent] }),
      await device.ask('MSG_READ_STATUS', { ...forged, startMsgGuid: 'A', endMsgGuid: 'Z' }),
      await device.ask('CALLEVENT', { ...forged, toGuid: agent }),
    ];

    for (const answer of answers) expect(answer).toMatchObject({ code: 403, records: [] });
    expect(await control('state', { mobile: DEMO_CUSTOMER.phone })).toEqual(before);
  });

  test('a message needs a guid that was issued to its sender, and somebody to go to', async () => {
    const device = await logIn();
    const anothers = await (await MessagingDevice.logIn(origin())).newGuid();

    // One guid issued to another customer, one that was not issued at all, and a property name
    // that plain objects inherit.
    for (const guid of [anothers, 'CVMSG0000000000001', '__proto__']) {
      expect(await device.ask('MSG', { guid, targetGuid: agent })).toMatchObject({ code: 403 });
    }
    expect(await device.ask('MSG', { guid: await device.newGuid(), targetGuid: 'x' })).toMatchObject({ code: 404 });
    // The refused messages must not even have opened an empty conversation.
    expect(await control('state')).toMatchObject({ conversations: [] });
  });

  test('the line closes on a logout, and when its token ends', async () => {
    const [leaving, staying] = [await logIn(), await logIn()];
    leaving.send('LOGINOUT', {});
    await leaving.closed;
    // The device that stayed is still counted, so the logout closed its own line and not the
    // customer's other one.
    expect(await control('state')).toMatchObject({ devices: 1 });

    await guest.post('/test/expire');
    await staying.closed;
  });

  test('unreadable frames are counted, and random bytes stop nothing', async () => {
    const device = await logIn();
    // Three bytes, a header without a body, a body whose single byte announces another that does
    // not come, and a text frame instead of a binary one.
    const broken = [new Uint8Array(3), withHeader(5, new Uint8Array()), withHeader(2, Uint8Array.of(0xff)), 'text'];
    for (const frame of broken) device.socket.send(frame);
    // Frames are handled in the order in which they are sent, so once this is answered the broken
    // ones before it have been counted.
    await device.ask('HEARBEAT', {});
    expect(await control('state')).toMatchObject({ droppedFrames: broken.length });

    // Drawn from a named chance, so a failure can be repeated with the same bytes.
    const chance = new Chance('noise');
    for (let count = 0; count < 2000; count++) {
      const noise = Uint8Array.from({ length: chance.whole(0, 40) }, () => chance.whole(0, 255));
      // Not as a login, whose failure ends the one before it.
      device.socket.send(count % 2 ? noise : withHeader(chance.pick([0, 1, 2, 4, 7, 8, 21, 22, 24]), noise));
    }
    // The line must still be logged in and take a message after all the noise.
    await device.write(agent, '还在');
  });
});

describe('messages', () => {
  test('the same message again is confirmed again and kept once', async () => {
    const device = await logIn();
    // The second copy meets a guid that is already held, so it takes the short way through
    // `takeMessage`: an ACK without storing.
    await control('frames', { do: 'repeat', direction: 'toServer', type: 'MSG' });
    const guid = await device.write(agent, '你好');

    expect(await device.next('ACK')).toMatchObject({ refGuid: guid });
    expect(textsOf(await pull(device, PullType.HISTORY))).toEqual(['你好']);
  });

  test('history comes in pages of twenty, in the order of the guids', async () => {
    const device = await logIn();
    // Issued before the 44 messages and used after them, so this message arrives last but belongs
    // first.
    const early = await device.newGuid();
    await control('say', { text: '在吗', times: 44 });
    await device.ask('MSG', { guid: early, targetGuid: agent, data: '上传了很久' });

    const newest = await pull(device, PullType.HISTORY);
    // A page runs from older to newer, so its first guid is where the next older page ends. The 44
    // messages and the early one make 45: pages of 20, 20 and 5.
    const middle = await pull(device, PullType.HISTORY, { lastMsgGuid: newest[0]?.guid });
    const oldest = await pull(device, PullType.HISTORY, { lastMsgGuid: middle[0]?.guid });
    const guids = [...oldest, ...middle, ...newest].map(({ guid }) => guid);

    expect([newest.length, middle.length, oldest.length, guids[0]]).toEqual([20, 20, 5, early]);
    // Equal to its own sorted set, so no guid comes twice and the pages join in order. Before the
    // very first message there is nothing more.
    expect(guids).toEqual([...new Set(guids)].sort());
    expect(await pull(device, PullType.HISTORY, { lastMsgGuid: early })).toEqual([]);
  });

  test('every device gets a message, with addresses that lead to the brokerage', async () => {
    const devices = [await logIn(), await logIn()];
    await control('say', { text: '看图', extension: { cover: `${origin()}/files/a.png` } });

    for (const device of devices) {
      // The extension is given as an object and arrives as JSON text, its address still leading to
      // this brokerage.
      const extension = `{"cover":"${origin()}/files/a.png"}`;
      expect((await device.next('MSG')).data).toMatchObject([{ fromGuid: agent, contentType: 6, extension }]);
    }
  });

  test("an agent's message is offline until its receipt, a notice until the count is cleared", async () => {
    const { guid } = await control<Message>('say', { text: '一' });
    await control('say', { text: '二' });
    await control('say', { text: '通知', from: 'corvelrobot' });
    const device = await logIn();
    const friends = [agent, 'corvelrobot', colleague];
    const unread = async () => {
      const { GlobalUnread, data } = await device.ask('REQUEST', { requestType: RequestType.UNREAD, friends });
      return [GlobalUnread, ...data.map((entry) => JSON.parse(entry).unReadCount)];
    };
    const notices = () => pull(device, PullType.OFFLINE, { targetGuid: 'corvelrobot' });
    // The total comes first, then the friends as listed: two from the agent and one notice make 3,
    // and the colleague has written nothing.
    expect(await unread()).toEqual([3, 2, 1, 0]);
    expect(await notices()).toMatchObject([{ data: '通知', sessionType: 2 }]);

    // The receipt covers just the first of the agent's two messages.
    await device.ask('MSG_READ_STATUS', { targetGuid: agent, startMsgGuid: guid, endMsgGuid: guid });
    await device.ask('REQUEST', { requestType: RequestType.CLEAR_UNREAD, friends });

    expect(await unread()).toEqual([0, 0, 0, 0]);
    // Clearing the count leaves the agent's second message offline, as it has had no receipt. For
    // the notice the cleared count is enough.
    expect(textsOf(await pull(device, PullType.OFFLINE))).toEqual(['二']);
    expect(await notices()).toEqual([]);
  });

  test('what the agent has read is told at once, and again when asked', async () => {
    const device = await logIn();
    // The properties are evaluated from left to right, so the first message is written before the
    // second and the range has its ends the right way round.
    const range = { startMsgGuid: await device.write(agent, '一'), endMsgGuid: await device.write(agent, '二') };
    await control('read');
    // Written after the agent has read, so it must stay outside the range and keep the read status
    // 1 below, where read messages have 2.
    await device.write(agent, '三');

    expect(await device.next('MSG_READ_STATUS')).toMatchObject({ fromGuid: agent, ...range });
    expect(await device.ask('PULL', { pullType: PullType.MSG_READ_STATUS, targetGuid: agent })).toMatchObject(range);
    expect((await pull(device, PullType.HISTORY)).map(({ readStatus }) => readStatus)).toEqual([2, 2, 1]);
  });

  test('an agent reads a question and answers it by herself', async () => {
    await control('agents', { answer: true });
    const device = await logIn();
    const guid = await device.write(agent, '你好');

    expect(await device.next('MSG_READ_STATUS')).toMatchObject({ endMsgGuid: guid });
    expect((await device.next('MSG')).data[0]?.data).toMatch(/^您好，我是/);
  });

  test.each([
    ['drop', ['二']],
    ['delay', ['一', '二']],
    ['repeat', ['一', '一', '二']],
    ['swap', ['二', '一']],
  ])('a test can %s a frame', async (mishap, arriving) => {
    const device = await logIn();
    // The mishap befalls one frame: after a drop the second message still arrives. A delay of 200
    // ms keeps the order, unlike a swap.
    await control('frames', { do: mishap, type: 'MSG', ms: mishap === 'delay' ? 200 : 20_000 });
    await control('say', { text: '一' });
    await control('say', { text: '二' });
    // Its answer marks the point up to which the inbox is compared. A message that came later
    // would be missing from the list.
    await device.ask('HEARBEAT', {});

    expect(device.inbox.flatMap(({ type, payload }) => (type === 'MSG' ? textsOf(payload.data) : []))).toEqual(
      arriving,
    );
  });
});

describe('a restart', () => {
  test.each([
    [false, ['你好']],
    [true, []],
  ])('with forget %p leaves %j', async (forget, left) => {
    const device = await logIn();
    await device.write(agent, '你好');
    await control('restart', { forget });
    // The restart itself closes the line, so the history is read over a new login.
    await device.closed;

    expect(textsOf(await pull(await logIn(), PullType.HISTORY))).toEqual(left);
  });

  test('of the whole brokerage keeps logins and messages in its memory file', async () => {
    const folder = mkdtempSync(join(tmpdir(), 'brokerage-'));
    const start = () => startBrokerage({ quiet: true, memoryFile: join(folder, 'memory.json') });
    const first = await start();
    const before = await MessagingDevice.logIn(first.origin, mobile);
    await before.write(agent, '重启前');
    // Has to finish before the second brokerage starts from the same memory file.
    await first.close();

    const second = await start();
    try {
      const after = await MessagingDevice.connect(second.origin);
      // No new login by phone takes place. The old token is sent, and since a login is refused
      // unless its sender is the token's owner, the device has to be told whose it is.
      after.account = before.account;
      await after.ask('LOGIN', { token: before.token });
      await after.write(agent, '重启后');
      expect(textsOf(await pull(after, PullType.HISTORY))).toEqual(['重启前', '重启后']);
    } finally {
      // The brokerage is closed before its folder is removed, and both happen even if an
      // expectation fails.
      await second.close();
      rmSync(folder, { recursive: true });
    }
  });
});

describe('calls', () => {
  test('the first free agent picks up, is then busy for others, and the hang-up comes back', async () => {
    await control('agents', { answer: true });
    const [device, another] = [await logIn(), await MessagingDevice.logIn(origin())];
    // The declining agent is called first and the colleague is next in line, so it must be the
    // colleague who accepts.
    const { msg: refGuid } = await device.ask('CALLEVENT', { toGuid: declining, nextAccountGuids: colleague });
    expect(await device.next('CALLEVENTOPT')).toMatchObject({ refGuid, opt: Opt.ACCEPTED, toGuid: colleague });

    // The call to the busy colleague is placed all the same, with code 200, and the brokerage then
    // ends it.
    const { code, msg: inVain } = await another.ask('CALLEVENT', { toGuid: colleague });
    expect(code).toBe(200);
    expect(await another.next('CALLEVENTOPT')).toMatchObject({ refGuid: inVain, opt: Opt.ENDED });
    // Another customer cannot hang up this call even with its guid, because a call is looked up
    // under the asker's own account.
    expect(await another.ask('CALLEVENTOPT', { refGuid, allow: false })).toMatchObject({ code: 404 });

    expect(await device.ask('CALLEVENTOPT', { refGuid, allow: false })).toMatchObject({ code: 200 });
    expect(await device.next('CALLEVENTOPT')).toMatchObject({ refGuid, opt: Opt.ENDED });
  });

  test("a customer accepts an agent's call, but not her own", async () => {
    const device = await logIn();
    const { msg: own } = await device.ask('CALLEVENT', { toGuid: agent });
    // In her own call it is the agents who ring, so there is nothing for her to accept.
    expect(await device.ask('CALLEVENTOPT', { refGuid: own, allow: true })).toMatchObject({ code: 403 });
    await control('hangUp');
    // Takes the ending of the first call out of the way, so the next CALLEVENTOPT waited for is
    // the acceptance.
    await device.next('CALLEVENTOPT');

    await control('ring');
    const { guid: refGuid } = await device.next('CALLEVENT');
    await device.ask('CALLEVENTOPT', { refGuid, allow: true });
    const accepted = { refGuid, opt: Opt.ACCEPTED, fromGuid: agent, toGuid: device.account };
    expect(await device.next('CALLEVENTOPT')).toMatchObject(accepted);
  });

  test('a second call does not disturb the first, and whatever was missed leaves its card', async () => {
    const device = await logIn();
    await control('ring');
    const { guid: refGuid } = await device.next('CALLEVENT');
    // Not through `control`, which would fail the test at the refusal expected here.
    const { message } = await guest.post('/test/im/ring', { mobile, from: colleague });
    expect([message, await control('state')]).toMatchObject(['The customer is busy', { call: { guid: refGuid } }]);
    await control('hangUp');
    // The colleague's card comes first: her call was missed at once because the customer was busy,
    // the agent's only when he hung up.
    for (const fromGuid of [colleague, agent]) {
      expect((await device.next('MSG')).data).toMatchObject([{ fromGuid, data: '未接来电，点击回拨' }]);
    }

    await control('ring');
    const refused = await device.next('CALLEVENT');
    await device.ask('CALLEVENTOPT', { refGuid: refused.guid, allow: false });
    await device.ask('HEARBEAT', {});
    // A call that the customer refuses herself is not a missed one and leaves no card. The
    // heartbeat before it gives a card the time to arrive.
    expect(device.inbox.filter(({ type }) => type === 'MSG')).toEqual([]);
  });
});
