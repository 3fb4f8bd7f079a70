/*
 * Plays calls through `imSdk` against a scripted socket and a mocked call engine. Steps push
 * server frames, cut the line or fire the listeners that the engine mock has captured, and `pass`
 * lets time go by in between. The checks then read the status in `imStore`, the `TalkExit` events,
 * the engine's calls and the frames that the socket heard. Store and call module live on from test
 * to test, so the setup resets what would leak.
 */
import { on, removeAllListeners } from '#/core/events';
import { messaging } from '#/core/session/messaging';
import type { MediaEnd } from '#/platform/call/MediaSession';
import { NativeCallBridge } from '#/platform/callEngine';
import { openSheet } from '#/platform/dialogs';
import { appGlobals, playClip, soundStop } from '#/platform/sound';
import { toasts } from '#test/dialogs';
import { type MessagingScene, messagingScene, pass } from '#test/messagingScene';
import { imSdk } from '../imSdk';
import { imStore } from '../imStore';
import { serverFrames } from '../wire/codec';

jest.mock('#/platform/callEngine');
jest.mock('#/platform/soundClip', () => ({ startClip: () => ({ release() {} }) }));

const engine = jest.mocked(NativeCallBridge);
const exits = jest.fn();
let engineListeners = new Set<() => void>();
let endMedia: ((why: MediaEnd) => void) | undefined;

let { socket, screens } = {} as MessagingScene;
beforeEach(async () => {
  removeAllListeners();
  const scene = await messagingScene();
  ({ socket, screens } = scene);
  // The end of a call leaves its guid in the store, and `oncall` ignores a ring with the guid it
  // already holds. Without this reset an incoming `call-1` would be dropped after a test that used
  // the same guid.
  imStore.update({ callGuid: '' });
  soundStop();
  jest.clearAllMocks();
  on('TalkExit', exits);
  engineListeners = new Set();
  // `clearAllMocks` forgets calls but keeps return values, so the `false` set by the test without
  // an engine would otherwise last.
  engine.isAvailable.mockReturnValue(true);
  engine.addLoginEventListener.mockImplementation((run) => {
    engineListeners.add(run);
    return () => void engineListeners.delete(run);
  });
  engine.addMediaEndListener.mockImplementation((run) => {
    endMedia = run;
    return () => (endMedia = undefined);
  });
  socket.answer('CALLEVENT', { msg: 'call-1' });
  await scene.logIn();
});

/**
 * `opt` 1 ends the call and 0 accepts it. By default `b` accepts, although `place` calls `a` and
 * names `b` as next: the answer's `toGuid` replaces the callee, so the engine must start with `b`.
 */
const tell = (opt: number, refGuid = 'call-1', sides = { fromGuid: 'me', toGuid: 'b' }) =>
  socket.push(serverFrames.encode('CALLEVENTOPT', { refGuid, opt, ...sides }));
const ringFrom = (fromGuid: string, guid: string) =>
  socket.push(serverFrames.encode('CALLEVENT', { guid, fromGuid, toGuid: 'me', callType: 1 }));

const STEPS = {
  place: () => imSdk.call('me', 'a', 'house', 'b'),
  accepted: () => tell(0),
  ended: () => tell(1),
  otherCallEnded: () => tell(1, 'call-0'),
  // A login listener unsubscribes as it runs, so a second `engineReady` finds none and cannot
  // start the voice twice.
  engineReady: () => [...engineListeners].map((run) => run()),
  hangUp: () => void imSdk.callReject(),
  mediaEnded: () => endMedia?.('ended'),
  mediaLost: () => endMedia?.('lost'),
  cut: () => socket.cut(),
  logOut: () => messaging.end('me'),
};

// The status is -1 for idle, 0 for ringing and 1 for connected. A hang-up that the server has
// taken leaves 1 until `ended` arrives; after a cut it ends the call at once. The engine is
// stopped only if the call was connected, hence 0 stops for `place, ended` and 1 once it was
// accepted. However many ends are reported, `TalkExit` comes once.
test.each<[(keyof typeof STEPS)[], status: number, exits: number, started: string[], stops: number]>([
  [['place'], 0, 0, [], 0],
  [['place', 'ended'], -1, 1, [], 0],
  [['place', 'otherCallEnded'], 0, 0, [], 0],
  [['place', 'accepted', 'accepted', 'engineReady', 'engineReady'], 1, 0, ['b'], 0],
  [['place', 'accepted', 'hangUp'], 1, 0, [], 0],
  [['place', 'accepted', 'hangUp', 'ended'], -1, 1, [], 1],
  [['place', 'accepted', 'ended', 'engineReady'], -1, 1, [], 1],
  [['place', 'ended', 'accepted'], -1, 1, [], 0],
  [['place', 'accepted', 'cut', 'hangUp'], -1, 1, [], 1],
  [['place', 'accepted', 'logOut'], -1, 1, [], 1],
  [['place', 'accepted', 'logOut', 'hangUp'], -1, 1, [], 1],
  [['place', 'accepted', 'mediaEnded', 'ended'], -1, 1, [], 1],
  [['place', 'accepted', 'ended', 'mediaLost'], -1, 1, [], 1],
  [['place', 'accepted', 'mediaLost', 'ended'], -1, 1, [], 1],
  [['cut', 'place'], -1, 1, [], 0],
])('%j leaves the status %i', async (steps, status, exitCount, started, stops) => {
  for (const step of steps) {
    await STEPS[step]();
    await pass(0);
  }
  expect(imStore.callStatus).toBe(status);
  expect(exits).toHaveBeenCalledTimes(exitCount);
  expect(engine.start.mock.calls.flat()).toEqual(started);
  expect(engine.stop).toHaveBeenCalledTimes(stops);
});

test('two taps place one call, and an early hang-up goes out with its guid', async () => {
  socket.hold('CALLEVENT');
  STEPS.place();
  STEPS.place();
  STEPS.hangUp();
  await pass(1000);
  // The hang-up waits for `placing`, since there is no guid to send before the request is
  // answered.
  expect(socket.heard('CALLEVENTOPT')).toEqual([]);
  await socket.heard('CALLEVENT')[0]?.answer({ msg: 'call-2' });
  expect(socket.heard('CALLEVENT')).toHaveLength(1);
  expect(socket.heard('CALLEVENTOPT')).toMatchObject([{ payload: { refGuid: 'call-2', flag: true, allow: false } }]);
});

test('a request without an answer ends quietly after 12 s, with the hang-up that waited for it', async () => {
  socket.hold('CALLEVENT');
  STEPS.place();
  STEPS.hangUp();
  await pass(12_000);
  expect(exits).toHaveBeenCalledTimes(1);
  expect(toasts()).toEqual([]);
  // The second heartbeat shows that the failed request has started it again; a line without one
  // could die unnoticed.
  expect(socket.heard('HEARBEAT')).toHaveLength(2);
});

test('the heartbeat rests during a call and goes on after it', async () => {
  STEPS.place();
  await pass(0);
  await STEPS.accepted();
  await pass(60_000);
  expect(socket.heard('HEARBEAT')).toHaveLength(1);
  await STEPS.ended();
  await pass(15_000);
  expect(socket.heard('HEARBEAT')).toHaveLength(3);
});

test('an incoming call rings and connects to the caller; a second one is refused', async () => {
  await ringFrom('a', 'call-1');
  expect(screens.front().key).toBe('talkingView');
  await ringFrom('b', 'call-2');
  await imSdk.callAllow();
  await tell(0, 'call-1', { fromGuid: 'a', toGuid: 'me' });
  STEPS.engineReady();

  // `call-2` comes first because it is refused as soon as it rings, before `call-1` is accepted.
  expect(socket.heard('CALLEVENTOPT').map(({ payload }) => payload)).toMatchObject([
    { refGuid: 'call-2', allow: false },
    { refGuid: 'call-1', allow: true },
  ]);
  expect(engine.start).toHaveBeenCalledWith('a');
});

test.each<[string, () => unknown]>([
  ['it is accepted', () => imSdk.callAllow()],
  ['it is refused', () => imSdk.callReject()],
  ['it is accepted on another device', () => tell(0, 'call-1', { fromGuid: 'a', toGuid: 'me' })],
  ['the agent gives up', () => tell(1)],
])('an incoming call interrupts a voice message, and rings until %s', async (_, end) => {
  playClip('message', { soundGuid: 'message' });
  await ringFrom('a', 'call-1');
  expect(appGlobals).toMatchObject({ sound: {}, soundGuid: undefined });
  // With the answer held back, the ring has to stop before the server replies, which is why
  // `answerCall` silences it ahead of its request.
  socket.hold('CALLEVENTOPT');
  void end();
  await pass(0);
  expect(appGlobals.sound).toBeUndefined();
});

test('an incoming call cancels the sheets that would cover it, and says so when it cannot be taken', async () => {
  const answers: number[] = [];
  for (const title of ['below', 'above']) openSheet(title, ['拍照'], (index) => answers.push(index));
  await ringFrom('a', 'call-1');
  expect(answers).toEqual([-1, -1]);

  socket.hold('LOGIN');
  await socket.cut();
  await pass(3000);
  // While the login is pending a refusal does not count as heard. The customer therefore reads the
  // app's own message instead of this one, and the hang-up is kept for after the login.
  socket.answer('CALLEVENTOPT', { code: 401, msg: '请先登录' });
  await imSdk.callAllow();
  expect([imStore.callStatus, toasts()]).toEqual([-1, ['网络连接已断开，未能接听']]);
  socket.answer('LOGIN');
  await socket.heard('LOGIN').at(-1)?.answer();
  await pass(3200);
  expect(socket.heard('CALLEVENTOPT').at(-1)).toMatchObject({ payload: { refGuid: 'call-1', allow: false } });
});

test('without an engine an incoming call is refused', async () => {
  engine.isAvailable.mockReturnValue(false);
  await ringFrom('a', 'call-1');
  expect(socket.heard('CALLEVENTOPT')).toMatchObject([{ payload: { allow: false } }]);
  expect(screens.keys()).toEqual(['main']);
});

test.each<[string, () => Promise<unknown>]>([
  ['a hang-up', () => pass(0).then(STEPS.hangUp)],
  ['a ring whose outcome was lost', () => pass(45_000)],
])('%s during a cut ends the call here, and on the server after the next login', async (_, end) => {
  STEPS.place();
  await pass(0);
  // Keeps the line down for the whole 45 s; a reconnection would log in and repeat the hang-up too
  // early for this check.
  socket.connections('refuse');
  await socket.cut();
  await end();
  await pass(0);
  expect(imStore.callStatus).toBe(-1);

  socket.connections('open');
  await pass(3200);
  expect(socket.heard('CALLEVENTOPT')).toMatchObject([{ payload: { refGuid: 'call-1', allow: false } }]);
});

test('a hang-up that a dead line has swallowed is repeated over a new one within seconds', async () => {
  STEPS.place();
  await pass(0);
  socket.hold('CALLEVENTOPT');
  socket.hold('HEARBEAT');
  STEPS.hangUp();
  await pass(7500);
  expect(imStore.callStatus).toBe(-1);
  // The unanswered hang-up makes the client give up its line. The second one goes out after the
  // login on the new line, without waiting for a heartbeat to fail.
  expect([socket.lines.length, socket.heard('CALLEVENTOPT').length]).toEqual([2, 2]);
});

test('a call that another device of the customer has accepted just stops ringing', async () => {
  // `acceptedHere` outlives a test and may still hold `call-1`, so this call needs a guid that was
  // never accepted here.
  await ringFrom('a', 'call-9');
  await tell(0, 'call-9', { fromGuid: 'a', toGuid: 'me' });
  expect(imStore.callStatus).toBe(-1);
  expect(engine.connectServer).not.toHaveBeenCalled();
  expect(socket.heard('CALLEVENTOPT')).toEqual([]);
});
