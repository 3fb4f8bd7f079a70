/*
 * Checks the voice call with a house tour from opening to hanging up, together with the wording of
 * its house panel. `openTour` creates the model on a scripted visit, after which the tests answer,
 * hold or break the house request and let the other side accept or end. Results are read from the
 * outside: requests and signals sent, screens open, toasts and alerts shown.
 */
import { pop } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { screenOfCall } from '#/im/call/screenOfCall';
import { imStore } from '#/im/imStore';
import { openDialogs } from '#/platform/dialogs';
import { toasts } from '#test/dialogs';
import { pass } from '#test/messagingScene';
import { type CallScene, callScene } from '../call.fixture';
import { houseFacts } from './houseFacts';
import { TalkingAgentModel } from './TalkingAgent.model';

jest.mock('#/platform/callEngine');
jest.mock('#/platform/permissions');
jest.mock('#/platform/sound');
jest.mock('#/platform/device', () => ({ ...jest.requireActual('#/platform/device'), ISANDROID: true, ISIOS: false }));

let scene: CallScene;
beforeEach(async () => {
  scene = await callScene();
});

const HOUSE = HttpConfig.REALHOUSE_BYID_GET;

/**
 * Without arguments this is a new call to 'a' about a house. The `pass(0)` lets `begin` run as far
 * as the scripted answers allow.
 */
async function openTour(params: RouteParams['talkingAgent'] = { load: true, houseGuid: 'house', toAccountGuid: 'a' }) {
  const tour = new TalkingAgentModel(scene.screens.visit('talkingAgent', params), params);
  await pass(0);
  return tour;
}

/**
 * `logs` and `placed` read what has been sent so far, so their results depend on when they are
 * called.
 */
const logs = () => scene.api.requestsTo(HttpConfig.VR_TAKE_LOOK).map(({ body }) => body);
const placed = () => scene.socket.heard('CALLEVENT').map(({ payload }) => payload);

test('the call is placed once the house has come; hanging up asks first and waits for the server', async () => {
  // Holding the house request back shows the order: the viewing is logged at once, while the call
  // waits for the house.
  const held = scene.api.hold(HOUSE);
  const tour = await openTour();
  expect(logs()).toMatchObject([{ houseGuid: 'house', houseId: '', estateGuid: '', cityCode: expect.any(String) }]);
  expect(placed()).toEqual([]);
  await held[0]?.answer({ guid: 'house' });
  await pass(0);
  expect(placed()).toMatchObject([{ fromGuid: 'me', toGuid: 'a', houseGuid: 'house', callType: 1 }]);

  // The question by itself sends nothing. Its second button is the confirming one, and pressing it
  // sends 'hangUp'.
  tour.askToHangUp();
  expect(scene.signals()).toEqual(['place']);
  openDialogs.alerts.at(-1)?.buttons[1]?.onPress?.();
  await pass(0);
  // The screen is still in front after 'hangUp' has been sent. It closes when the server reports
  // the end.
  expect([scene.screens.front().key, ...scene.signals()]).toEqual(['talkingAgent', 'place', 'hangUp']);
  await scene.ended();
  expect(scene.screens.keys()).toEqual(['main']);
});

// The end of the call closes the visit, and the model takes its open question down with it.
test('the question goes when the agent hangs up first', async () => {
  (await openTour()).askToHangUp();
  await scene.ended();
  expect(openDialogs.alerts).toEqual([]);
});

// Without a `houseGuid` no house is requested, and the call carries empty text for the house and
// for the null `nextAccountGuids`. The tour address is kept in the store during the call, so
// `screenOfCall` can reopen the tour with `load: false`. The end of the call empties it.
test('a project is called about without a house, and its tour comes back with the bubble', async () => {
  const tour = await openTour({
    vrUrl: 'https://tour',
    load: true,
    agentGuid: 'agent-a',
    toAccountGuid: 'a',
    nextAccountGuids: null,
    estateGuid: 'project',
  });
  expect(scene.api.requestsTo(HOUSE)).toEqual([]);
  expect(logs()).toMatchObject([{ agentGuid: 'agent-a', estateGuid: 'project' }]);
  expect(placed()).toMatchObject([{ houseGuid: '', nextAccountGuids: '' }]);
  await scene.accepted('a');
  expect(tour.vrUrl).toBe('https://tour');
  expect(screenOfCall()).toMatchObject(['talkingAgent', { vrUrl: 'https://tour', load: false }]);
  await scene.ended();
  expect(imStore.callTour).toBe('');
});

// A 404 and a dropped connection get different toasts but the same outcome. The one log in both
// rows was sent before the house was known to be missing.
test.each<[string, () => void, string[]]>([
  ['has left the market', () => scene.api.refuse(HOUSE, 404), ['该房源已下架！']],
  ['cannot be loaded', () => scene.api.drop(HOUSE), ['网络连接失败，请稍后再试']],
])('a house that %s closes the screen without a call', async (_, script, shown) => {
  script();
  await openTour();
  expect([scene.screens.keys(), toasts(), placed(), logs().length]).toEqual([['main'], shown, [], 1]);
});

// The failing house would close a new call's screen. Here a call is already running, so the screen
// must stay, without a house but with the agent who accepted, 'b' and not the 'a' who was called.
test('a running call keeps its screen when the house cannot be loaded', async () => {
  await openTour();
  await scene.accepted('b');
  pop();
  scene.api.drop(HOUSE);
  const { house, peer } = await openTour({ load: false, houseGuid: 'house' });
  expect([scene.screens.front().key, house, peer.agent?.trueName]).toEqual(['talkingAgent', undefined, '经纪人b']);
});

test('nothing is logged while messaging is down', async () => {
  // The connection is cut before the screen opens, because the log would otherwise go out right at
  // the start.
  await scene.socket.cut();
  await openTour();
  expect(logs()).toEqual([]);
});

// Facts are joined by '|' without their labels, and a value and its small text by a space, so '--
// 0 m²' is a missing price with a missing area. The three empty places before the first '未知' are
// facts that stay blank when missing. In the second row the sale time is cut to its day.
test.each([
  [{}, '-- 0 m²|0室0厅0卫|--/共--层||||未知|无||未知|未知'],
  [
    {
      price: 88,
      buildingArea: 96.5,
      room: 3,
      currentFloor: 7,
      totalFloor: 18,
      elevatorType: 2,
      onSaleTime: '2024-05-01 08:30:00',
    },
    '88万 96.5 m²|3室0厅0卫|7/共18层||||未知|有||2024-05-01|未知',
  ],
])('the panel of %j', (house, values) => {
  expect(
    houseFacts(house)
      .map(([, ...texts]) => texts.join(' '))
      .join('|'),
  ).toBe(values);
});
