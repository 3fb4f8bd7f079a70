/*
 * Runs startUp on a mocked phone with a scripted server, and checks what begins, in which order
 * and when. The mocked parts write their names into one shared list, so the order across modules
 * can be compared as a single array. Each test starts with the session and the stores cleared, and
 * ends by calling the function that startUp returned.
 */
import { emit, on } from '#/core/events';
import { nimStore } from '#/core/nimStore';
import { forceLogout, giveWayTo } from '#/core/session/logout';
import { SessionStorage } from '#/core/session/SessionStorage';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { storage } from '#/core/storage';
import { getItem, setItem } from '#/core/storedItems';
import { imStore } from '#/im/imStore';
import { appState } from '#/platform/appState';
import { preferences } from '#/platform/preferences';
import { scriptServer, settle } from '#test/scriptedServer';
import { screenshotSheet } from './overlays/screenshot/screenshotSheet';
import { startUp } from './startUp';

/**
 * Jest lifts the mock factories above the imports and lets them use outer variables only if the
 * name begins with `mock`. The list is touched when a step runs, not when a factory does, for the
 * factories may run before this line.
 */
const mockSteps: string[] = [];

/**
 * The mock returns an empty function, so that a caller who keeps the result in order to stop
 * listening has something to call.
 */
function mockStep(name: string) {
  return jest.fn(() => {
    mockSteps.push(name);
    return () => {};
  });
}

jest.useFakeTimers();
// The copy is a plain object whose flags can be overwritten, which `start` does for each platform.
jest.mock('#/platform/device', () => ({ ...jest.requireActual('#/platform/device') }));
jest.mock('#/platform/preferences');
jest.mock('#/platform/splash', () => ({ splash: { hide: mockStep('splash') } }));
jest.mock('#/platform/orientation', () => ({ orientation: mockStep('upright') }));
// A registration with a link gets another name, because the link is expected on iOS alone.
jest.mock('#/platform/wechat', () => ({
  wechat: { register: (_appId: string, link?: string) => mockSteps.push(link ? 'wechat with link' : 'wechat') },
}));
jest.mock('#/platform/appState', () => ({ appState: { onChange: mockStep('appState') } }));
jest.mock('#/platform/scriptUpdate', () => ({ scriptUpdate: { sync: mockStep('sync') } }));
jest.mock('#/platform/push', () => ({
  push: { start: mockStep('push'), onOpened: mockStep('hear taps'), setAlias: mockStep('alias') },
}));
jest.mock('#/core/session/messaging', () => ({ messaging: { loadAgentSessions: mockStep('sessions'), end() {} } }));
jest.mock('#/im/sessions/unread', () => ({ loadUnread: mockStep('unread') }));
jest.mock('#/im/messaging', () => ({
  connectMessaging() {},
  loginIm: mockStep('IM login'),
}));

const platform = jest.requireMock('#/platform/device');
const sequence = (wechat: string) => [wechat, 'hear taps', 'push', 'appState'];
/**
 * It returns all the steps so far and empties the same array, so the next look sees only what came
 * later.
 */
const takeSteps = () => mockSteps.splice(0);

let server: ReturnType<typeof scriptServer>;
let stop: () => void;

async function start(os = 'ios') {
  // For 'web' both flags become false.
  Object.assign(platform, { ISIOS: os === 'ios', ISANDROID: os === 'android' });
  stop = startUp();
  await settle();
}

beforeEach(async () => {
  server = scriptServer();
  // The version check stays open unless a test answers it, so steps that appear meanwhile cannot
  // have waited for it.
  server.hold(HttpConfig.VERSION_CHECK);
  await SessionStorage.clearInfo();
  nimStore.reset();
  imStore.reset();
  // The list is emptied last, so that nothing set off by the clearing above counts as a step of
  // the test.
  takeSteps();
});
afterEach(() => stop());

test.each([
  ['ios', ['splash', 'upright', ...sequence('wechat with link')], '1'],
  ['android', ['splash', ...sequence('wechat')], '2'],
  ['web', ['splash', ...sequence('wechat')], '2'],
])('on %s the steps begin in order and wait for no server', async (os, steps, type) => {
  // This is the saved consent, without which Android stops after the splash, as the next test
  // shows.
  jest.mocked(preferences.getItem).mockResolvedValue(true);
  await start(os);
  expect(takeSteps()).toEqual(steps);
  expect(server.requests.map(({ path, query }) => [path, query])).toEqual([
    ['/api/wechat/version/clientcorvel', { type }],
  ]);
});

test.each([
  ['none', async () => null],
  ['unreadable', () => Promise.reject(new Error('disk'))],
])('Android waits for the consent when the saved one is %s', async (_name, read) => {
  jest.mocked(preferences.getItem).mockImplementation(read);
  await start('android');
  expect([takeSteps(), server.requests]).toEqual([['splash'], []]);

  // The signal comes twice but the sequence is expected once: a repeated consent must not start
  // everything again.
  emit('initAppStatus');
  emit('initAppStatus');
  expect(takeSteps()).toEqual(sequence('wechat'));
});

// Versions are compared by their numbers: 3.10.0 is newer than 3.9.1, although as plain text it
// would sort before it.
test.each<[string, object | undefined, boolean]>([
  ['a newer version', { version: '3.10.0' }, true],
  ['the installed version', { version: '3.9.1' }, false],
  ['no version', undefined, false],
])('%s on the server leads either to the prompt or to a script update', async (_name, offer, isPrompted) => {
  server.answer(HttpConfig.VERSION_CHECK, offer);
  const prompt = jest.fn();
  on('toUpdateEmit', prompt);
  await start();

  // The prompt has its exact moment: nothing at 999 ms, and the event with the next one.
  jest.advanceTimersByTime(999);
  expect(prompt).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(prompt.mock.calls).toEqual(isPrompted ? [[offer]] : []);
  expect(takeSteps().includes('sync')).toBe(!isPrompted);
});

describe('a saved login', () => {
  const customer = { accountGuid: 'ann', phone: '13800138000' };

  beforeEach(() => {
    storage.save({ key: 'token', data: 'secret' });
    storage.save({ key: 'customer', data: customer });
  });

  test('is restored with its messages, its numbers and its notifications', async () => {
    // The token and the customer are saved already. The account completes the login, and the next
    // test leaves it out.
    storage.save({ key: 'account', data: { guid: 'a' } });
    server.answer(HttpConfig.GET_CUSTOMER_STATIS, { sellHouseCount: 3, agentAttentionCount: 2 });
    await start();

    expect(takeSteps().slice(-3)).toEqual(['IM login', 'sessions', 'alias']);
    expect(nimStore.currentUserInfo).toEqual(customer);
    // The server's counts arrive under other names: its sellHouseCount of 3 becomes viewCount and
    // its agentAttentionCount of 2 becomes agentCount, while the store's own sellHouseCount stays
    // 0.
    expect(nimStore.customerStatis).toMatchObject({ viewCount: 3, sellHouseCount: 0, agentCount: 2 });
  });

  test('is no login without its account', async () => {
    await start();
    expect([takeSteps().at(-1), nimStore.currentUserInfo]).toEqual(['appState', {}]);
  });
});

// On return to the front, messaging that is ready but logged out logs in, one that is logged in
// loads the unread count, and one that is not ready does neither. Going inactive does nothing at
// all.
test.each<[string, Partial<typeof imStore>, string[]]>([
  ['active', { inited: true, loginStaus: false }, ['sync', 'APP_ACTIVE', 'IM login']],
  ['active', { inited: true, loginStaus: true }, ['sync', 'APP_ACTIVE', 'unread']],
  ['active', { inited: false }, ['sync', 'APP_ACTIVE']],
  ['background', {}, ['APP_BG']],
  ['inactive', {}, []],
])('becoming %s with messaging at %j', async (state, messagingState, steps) => {
  await start();
  // The app's own events go into the same list, so their place among the mocked steps is checked
  // as well.
  const stops = (['APP_ACTIVE', 'APP_BG'] as const).map((event) => on(event, () => mockSteps.push(event)));
  imStore.update(messagingState);
  takeSteps();

  // The last call holds the handler that this test's own start has registered.
  jest.mocked(appState.onChange).mock.lastCall?.[0](state);
  expect(takeSteps()).toEqual(steps);
  for (const stopListening of stops) stopListening();
});

test('the next customer gets neither her screenshot nor anything that the phone has kept about her; a guest keeps it', async () => {
  await start();
  const kept = [
    ...['REALNAMESTATUS', 'SET_ADDRESS_DATA_COMMON', 'ESTATECOMPAER'],
    ...['SEARCH_HISTORY', 'RENT_HOUSE_HISTORY', 'SELL_HOUSE_HISTORY', 'NEW_HOUSE_HISTORY'],
  ];
  const stillKept = async () => (await Promise.all(kept.map((key) => getItem(key)))).filter(Boolean);
  for (const key of kept) await setItem(key, { key: 1 });
  // No customer is set yet, so this logout counts as a guest's and everything must still be there.
  await forceLogout();
  expect(await stillKept()).toHaveLength(kept.length);

  nimStore.update({ currentUserInfo: { guid: 'ann' } });
  screenshotSheet.open('her contract');
  // Now a customer is set, so the end of her login clears the kept items and also closes the
  // sheet, which has registered its close with onLoginEnd.
  giveWayTo(() => {});
  await settle();
  expect(screenshotSheet.showShare).toBe(false);
  expect(await stillKept()).toEqual([]);
  takeSteps();
});
