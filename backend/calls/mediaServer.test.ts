/*
 * Drives the media server over real WebSockets, with a fresh login and an accepted call before
 * each test. `say` plays the app's part: it sends signals one at a time and hands back the last
 * answer. The tests cover what is refused and with which reason, the address in the answer, what
 * ends a stream, and how long a call outlives its voice.
 */
import { once } from 'node:events';
import { RTCPeerConnection } from 'werift';
import { WebSocket } from 'ws';
import type { LoginResult } from '#/core/records/customer';
import { localBrokerage } from '#test/localBrokerage';
import { acceptCall, type Call, callsOf, endCall, ring } from '../im/calls';
import { VOICE_MAY_LACK_FOR } from './mediaServer';

const { origin, brokerage, guest } = localBrokerage();

let login: { type: 'login'; appCode: string; accountGuid: string; token: string };
let start: { type: 'start'; kind: string; peer: string; sdp: string };
let call: Call;

beforeAll(async () => {
  // One offer serves all tests: only its text is needed, so the connection behind it can be closed
  // at once.
  const app = new RTCPeerConnection({ iceServers: [] });
  app.addTransceiver('audio');
  start = { type: 'start', kind: 'voice', peer: 'agent', sdp: (await app.createOffer()).sdp };
  await app.close();
});

beforeEach(async () => {
  const [result] = (await guest.post<LoginResult>('/test/login', {})).data;
  login = {
    type: 'login',
    appCode: '0000',
    accountGuid: result?.account?.guid ?? '',
    token: result?.accessToken ?? '',
  };
  // The agent rings and the customer accepts. Without the second step a `start` would be refused
  // with `noCall`.
  call = ring(brokerage(), 'agent', login.accountGuid) as Call;
  acceptCall(brokerage(), call, login.accountGuid);
});

afterEach(() => jest.useRealTimers());

/** Opens a socket and sends these signals, each when the one before has been answered. */
async function say(...signals: (object | string)[]) {
  // Turns `http` into `ws`, and likewise `https` into `wss`.
  const socket = new WebSocket(`${origin().replace('http', 'ws')}/call`);
  // Listened for from the beginning, because a refusal closes the socket right after its message
  // and a later listener could miss it.
  const closed = once(socket, 'close');
  const next = async () => JSON.parse(String((await once(socket, 'message'))[0]));
  await once(socket, 'open');
  let last: { type: string; sdp?: string } | undefined;
  for (const signal of signals) {
    socket.send(typeof signal === 'string' ? signal : JSON.stringify(signal));
    last = await next();
  }
  return { socket, closed, next, last };
}

// The signals come from functions because `login` and `start` are still unset when this table is
// built.
test.each<[string, () => (object | string)[], string]>([
  ['no JSON', () => ['{'], 'badSignal'],
  ['nothing', () => ['null'], 'badSignal'],
  ['an unknown signal', () => [{ type: 'constructor' }], 'badSignal'],
  ['a token that is no text', () => [{ ...login, token: 7 }], 'badSignal'],
  ['a start before the login', () => [start], 'badSignal'],
  ['a second login', () => [login, login], 'badSignal'],
  ['a second start', () => [login, start, start], 'badSignal'],
  ['an unknown kind', () => [login, { ...start, kind: 'smell' }], 'badSignal'],
  ['an unknown token', () => [{ ...login, token: 'guess' }], 'badLogin'],
  ['the account of somebody else', () => [{ ...login, accountGuid: 'other' }], 'badLogin'],
  ['another agent', () => [login, { ...start, peer: 'other' }], 'noCall'],
  ['herself as the peer', () => [login, { ...start, peer: login.accountGuid }], 'noCall'],
  ['an offer that is none', () => [login, { ...start, sdp: 'hello' }], 'badOffer'],
  ['an offer of the wrong kind', () => [login, { ...start, kind: 'video' }], 'badOffer'],
])('%s is refused, and the server goes on', async (_, signals, reason) => {
  const { last, closed } = await say(...signals());
  expect(last).toEqual({ type: 'refused', reason });
  await closed;
  // The same login and the same call must still get a stream, so a refused session leaves nothing
  // behind that blocks the next.
  expect((await say(login, start)).last?.type).toBe('answer');
});

test('a call that only rings, or is over, has no stream', async () => {
  // The session looks calls up by customer, and now finds this one, which nobody has accepted.
  const ringing = ring(brokerage(), 'agent', login.accountGuid) as Call;
  expect((await say(login, start)).last).toEqual({ type: 'refused', reason: 'noCall' });
  endCall(brokerage(), ringing);
  expect((await say(login, start)).last).toEqual({ type: 'refused', reason: 'noCall' });
});

test('the agent is reached only at the address that the customer called', async () => {
  const { last } = await say(login, start);
  expect(last?.sdp).toContain('a=ice-lite');
  // Exactly one candidate, on the loopback address over which the test itself has connected.
  expect(last?.sdp?.match(/^a=candidate.*/gm)).toEqual([expect.stringMatching(/ 127\.0\.0\.1 \d+ typ host/)]);
});

test.each<[string, () => unknown, object]>([
  ['the call', () => endCall(brokerage(), call), { type: 'ended' }],
  ['the login', () => guest.post('/test/expire', {}), { type: 'refused', reason: 'badLogin' }],
])('a stream ends with %s', async (_, end, signal) => {
  const { next, closed } = await say(login, start);
  // The order counts: `next()` must be listening before `end()` sets off the signal.
  const [heard] = await Promise.all([next(), end(), closed]);
  expect(heard).toEqual(signal);
});

test('a call ends when its voice stays away, but not when it comes back', async () => {
  // `setTimeout` is faked, so the wait for the voice can be skipped. The intervals stay real, so
  // that the jump sets off no pings, and the sockets need `nextTick` and `setImmediate` to go on
  // working.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'setInterval', 'clearInterval'], advanceTimers: true });
  const pass = async () => {
    // The round trip gives the server time to notice the closed socket and begin its wait before
    // the clock jumps.
    await guest.post('/test/im/state', {});
    jest.advanceTimersByTime(VOICE_MAY_LACK_FOR);
  };
  const first = await say(login, start);
  // Another start of the same kind for the same call cuts the first session, as when the app comes
  // back over a new network.
  const second = await say(login, start);
  await first.closed;
  await pass();
  // The wait that began with the first socket runs out, but finds the second session's voice and
  // lets the call live.
  expect(callsOf(brokerage()).size).toBe(1);

  second.socket.close();
  await second.closed;
  await pass();
  // No voice is left this time, so the end of the wait ends the call.
  expect(callsOf(brokerage()).size).toBe(0);
});
