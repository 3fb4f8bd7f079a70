/*
 * Checks `wechat` and the kit beneath it against a played phone. A request runs through the
 * library's script into the mocked native module, which records what is handed over and replies
 * through `mockListeners`. WeChat's later answer and the app's way to the background and back are
 * played by helpers. A test calls `start` first, since it clears what the previous test left
 * behind.
 */
import type { ShareCard } from './wechat';

type Request = { id: string; coverUrl?: string };

const mockListeners = new Map<string, (response: object) => void>();
const mockAppStates = new Set<(state: string) => void>();
const mockPhone = { hasWechat: true, handsOver: (_: Request): boolean => true, requests: [] as Request[] };

// The library's own script runs, with our patch; only its native side is played.
jest.unmock('expo-native-wechat');
jest.mock('expo-modules-core', () => {
  const answer = (succeeds: (request: Request) => boolean) => (request: Request) => {
    const success = succeeds(request);
    // The reply waits for a microtask, so the native call has returned before its answer arrives.
    void Promise.resolve().then(() => mockListeners.get('ResponseData')?.({ id: request.id, success }));
  };
  // `push` gives the new length, at least 1, so a request is recorded even when `handsOver` then
  // refuses it.
  const handOver = answer((request) => mockPhone.requests.push(request) > 0 && mockPhone.handsOver(request));
  const wechat = {
    getConstants: () => ({}),
    registerApp: answer(() => true),
    isWechatInstalled: answer(() => mockPhone.hasWechat),
    sendAuthRequest: handOver,
    requestPayment: handOver,
    shareMiniProgram: handOver,
  };
  const core = jest.requireActual('expo-modules-core');
  return {
    ...core,
    requireNativeModule: (name: string) => (name === 'ExpoNativeWechat' ? wechat : core.requireNativeModule(name)),
    LegacyEventEmitter: class {
      /**
       * The event name becomes the key, so a library that is loaded afresh replaces the listener
       * of the one before.
       */
      addListener = mockListeners.set.bind(mockListeners);
    },
  };
});
jest.mock('./appState', () => ({
  appState: {
    onChange(run: (state: string) => void) {
      mockAppStates.add(run);
      return () => mockAppStates.delete(run);
    },
  },
}));
jest.useFakeTimers();

const LOGIN = { scope: 'snsapi_userinfo', state: 'app' };
const PAYMENT = { partnerId: '1', prepayId: '2', nonceStr: '3', timeStamp: 4, package: 'Sign=WXPay', sign: '5' };
const CARD: ShareCard = { type: 'miniProgram', thumbImage: 'https://a.example/房 1.jpg?a|b', miniprogramType: 2 };

const pass = jest.advanceTimersByTimeAsync;
const outcomeOf = (request: Promise<unknown>) => request.catch(({ code }) => code);

async function start(phone: Partial<typeof mockPhone> = {}, appId = 'wx1') {
  // The kit keeps its registration in a module variable and ignores a second one, so every start
  // needs fresh modules.
  jest.resetModules();
  mockAppStates.clear();
  Object.assign(mockPhone, { hasWechat: true, handsOver: () => true, requests: [] }, phone);
  const { wechat }: typeof import('./wechat') = require('./wechat');
  wechat.register(appId);
  await pass(0);
  return wechat;
}

async function wechatAnswers(type: string, errorCode: number, data = {}) {
  // A request first awaits the check for WeChat; without this pause the answer would come before
  // the request was handed over.
  await pass(0);
  mockListeners.get('ResponseFromNotification')?.({ type, errorCode, errorStr: '', data });
}

async function leaveAndReturn() {
  await pass(0);
  // The order matters: 'active' starts the wait for an answer only once 'background' has been
  // seen.
  for (const state of ['background', 'active']) for (const run of [...mockAppStates]) run(state);
  await pass(0);
}

test.each([
  ['WeChat', { hasWechat: false }, 'wx1'],
  ['an app id', {}, ''],
])('without %s everything fails at once', async (_, phone, appId) => {
  const wechat = await start(phone, appId);
  expect(await wechat.isInstalled()).toBe(false);
  expect([await outcomeOf(wechat.authorise(LOGIN)), await outcomeOf(wechat.pay(PAYMENT))]).toEqual([-1, -1]);
  expect(await outcomeOf(wechat.shareToChat(CARD))).toBe(-1);
  expect(mockPhone.requests).toEqual([]);
});

test('a WeChat that is installed meanwhile takes the next card', async () => {
  const wechat = await start({ hasWechat: false });
  // The kit asks the phone again for the next request instead of remembering the first reply.
  mockPhone.hasWechat = true;
  expect(await outcomeOf(wechat.shareToChat(CARD))).toBeUndefined();
});

// For 0 the kit itself supplies the payment's `errCode`; -2 and -4 it reads out of the text of the
// library's error.
test.each([
  [0, { code: 'abc' }, { errCode: 0 }],
  [-2, -2, -2],
  [-4, -4, -4],
])('WeChat answers a login and a payment with %i', async (errorCode, login, payment) => {
  const wechat = await start();
  const outcomes = Promise.all([wechat.authorise(LOGIN), wechat.pay(PAYMENT)].map(outcomeOf));
  await wechatAnswers('SendAuthResp', errorCode, { code: 'abc' });
  await wechatAnswers('PayResp', errorCode);
  expect(await outcomes).toEqual([login, payment]);
});

test('what could not be handed over fails', async () => {
  const wechat = await start({ handsOver: () => false });
  jest.spyOn(console, 'log').mockImplementation();
  const requests = [wechat.authorise(LOGIN), wechat.pay(PAYMENT), wechat.shareToChat(CARD)];
  expect(await Promise.all(requests.map(outcomeOf))).toEqual([-1, -1, -1]);
});

test('back without an answer, a login counts as cancelled while a payment still hears a late one', async () => {
  const wechat = await start();
  const [login, payment] = [wechat.authorise(LOGIN), wechat.pay(PAYMENT)].map(outcomeOf);
  await leaveAndReturn();
  // This is the time after which the kit gives up a login; `pay` has no such limit.
  await pass(3000);
  expect(await login).toBe(-2);
  await wechatAnswers('PayResp', 0);
  expect(await payment).toEqual({ errCode: 0 });
});

test('a card goes in the spelling of the native side, and without a thumbnail that does not load', async () => {
  // The first try, with the thumbnail, is refused, so `share` sends the card again without it.
  const wechat = await start({ handsOver: ({ coverUrl }) => !coverUrl });
  await wechat.shareToChat(CARD);
  expect(mockPhone.requests).toMatchObject([
    { miniProgramType: 2, withShareTicket: false, coverUrl: 'https://a.example/%E6%88%BF%201.jpg?a%7Cb' },
    { coverUrl: undefined },
  ]);
});
