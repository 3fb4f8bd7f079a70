/*
 * Plays whole calls through the screen models, with the engine, permissions and sound mocked and
 * the server's part scripted by `callScene`. A test opens a screen with `openCall` or
 * `openRinging`, moves the call on through `ring`, `accepted`, `ended` or a cut socket, then reads
 * the screen stack, the signals sent, the toasts and the mocks. No component is drawn, so a test
 * that goes on with a screen put in another's place has to build its model itself. The stack,
 * `imStore` and the mocks outlive a single model, hence a new scene before each test.
 */
import { pop, push } from '#/core/navigation';
import type { CallParams } from '#/core/routes';
import { isCallUnderWay } from '#/im/call/calls';
import { imStore } from '#/im/imStore';
import { device } from '#/platform/device';
import { permissions } from '#/platform/permissions';
import { soundPlay, soundStop } from '#/platform/sound';
import { toasts } from '#test/dialogs';
import { pass } from '#test/messagingScene';
import { type CallScene, callScene } from './call.fixture';
import { loudspeakerSwitch } from './loudspeakerSwitch';
import { TalkingViewModel } from './TalkingView.model';
import { TalkingAgentNoHouseModel } from './voice/TalkingAgentNoHouse.model';

jest.mock('#/platform/callEngine');
jest.mock('#/platform/permissions');
jest.mock('#/platform/sound');
// The real module stays in use except for the two flags, which pin the tests to Android.
// `loudspeakerSwitch` branches on `ISIOS`, and its earpiece label exists only on the Android side.
jest.mock('#/platform/device', () => ({ ...jest.requireActual('#/platform/device'), ISANDROID: true, ISIOS: false }));

let scene: CallScene;
beforeEach(async () => {
  scene = await callScene();
});

/**
 * `Call` puts off its opening check and `begin` with `nextTick`, so without the wait a test would
 * look at a screen that has not yet decided whether it stays.
 */
async function openCall(params: CallParams = { load: true, toAccountGuid: 'a' }) {
  const model = new TalkingAgentNoHouseModel(scene.screens.visit('talkingAgentNoHouse', params), params);
  await pass(0);
  return model;
}

async function openRinging() {
  const model = new TalkingViewModel(scene.screens.visit('talkingView', { callHouseGuid: '' }));
  await pass(0);
  return model;
}

/**
 * Denies whatever is asked for from now on. The microphone is the first request, so
 * `requestPermissions` stops there.
 */
const refuseMicrophone = () => jest.mocked(permissions.request).mockResolvedValue('denied');
/**
 * Both parts are needed: `callShowFloat` can still be true after the call has ended, as the test
 * with the covered screen shows.
 */
const showsBubble = () => isCallUnderWay() && imStore.callShowFloat;

/**
 * Lists the permutations by taking each step in turn as the first and ordering the rest behind it:
 * a, b gives [a, b] and [b, a]. Five steps give 5 × 4 × 3 × 2 = 120 orders, run for both kinds of
 * call.
 */
function ordersOf<Step>(steps: Step[]): Step[][] {
  if (steps.length <= 1) return [steps];
  return steps.flatMap((first, i) => ordersOf(steps.toSpliced(i, 1)).map((rest) => [first, ...rest]));
}

describe.each(['placed', 'incoming'])('a call that is %s', (kind) => {
  const orders = ordersOf(['accepted', 'ended', 'hangUp', 'cut', 'leave'] as const);

  test.each(orders.map((order) => [order.join(', '), order] as const))('can always be ended: %s', async (_, order) => {
    const { screens, socket, engine } = scene;
    if (kind === 'incoming') await scene.ring();
    let { call } = kind === 'placed' ? await openCall() : await openRinging();
    // `main` lies at the bottom of the stack, so a second key means that a call screen is there.
    const isOnCallScreen = () => screens.keys().length > 1;
    const steps = {
      // The arguments are who accepts and who called. In an incoming call "me" accepts what "a"
      // placed, so the default pair is turned round.
      accepted: () => (kind === 'placed' ? scene.accepted() : scene.accepted('me', 'a')),
      ended: scene.ended,
      cut: socket.cut,
      leave: pop,
      async hangUp() {
        // With the screen gone, the customer has to come back by the bubble first. The old model
        // can still tell which screen that is, because `isConnected` reads `imStore` and not the
        // screen.
        if (!isOnCallScreen() && isCallUnderWay()) {
          ({ call } = call.isConnected ? await openCall({ load: false }) : await openRinging());
          expect(isOnCallScreen()).toBe(true);
        }
        call.hangUp();
        await pass(0);
        // The server's word, which a cut line does not bring.
        if (imStore.loginStaus) await scene.ended();
      },
    };

    for (const step of order) {
      // After the cut the server's messages do not arrive, so these two steps are left out. In the
      // order cut, accepted, ended, hangUp, leave the call has to end by hanging up alone.
      const isLost = !imStore.loginStaus && (step === 'accepted' || step === 'ended');
      if (!isLost) await steps[step]();
      await pass(0);
      if (screens.front().key === 'talkingAgentNoHouse' && !call.isOpen()) {
        // This tree draws nothing: the screen that took the ringing one's place gets its model by hand.
        const { params } = screens.front();
        // `openCall` visits the screen again, so the entry without a model has to go first or the
        // stack would hold the screen twice.
        pop();
        ({ call } = await openCall(params));
      }
      // After each step a running call can be reached by its screen or its bubble, and neither is
      // left over once it has ended. The next line adds that the two do not show together.
      expect(isOnCallScreen() || showsBubble()).toBe(isCallUnderWay());
      expect(isOnCallScreen() && showsBubble()).toBe(false);
    }

    expect(isCallUnderWay()).toBe(false);
    // There are as many starts as stops, and each start names "a". An order in which the call is
    // never accepted compares two empty lists.
    expect(engine.start.mock.calls.flat()).toEqual(engine.stop.mock.calls.map(() => 'a'));
  });
});

test.each<[string, () => unknown, string]>([
  ['messaging is down', () => scene.socket.cut(), 'IM服务器未连接'],
  ['there is no engine', () => scene.engine.isAvailable.mockReturnValue(false), '当前设备暂不支持通话'],
  ['the microphone is refused', refuseMicrophone, '请打开麦克风权限'],
])('when %s the screen says so and closes, silent and with nothing sent', async (_, prepare, toast) => {
  await prepare();
  await openCall();
  expect(toasts()).toEqual([toast]);
  expect(scene.screens.keys()).toEqual(['main']);
  expect(scene.signals()).toEqual([]);
  // Compares counts instead of expecting a number, so it holds whether the tone had begun before
  // the refusal or was never played.
  expect(soundStop).toHaveBeenCalledTimes(jest.mocked(soundPlay).mock.calls.length);
});

test('a screen that is left while Android asks for the microphone places no call', async () => {
  let grant = (_: string) => {};
  // The executor runs at once, so `grant` is already the promise's own `resolve` when the screen
  // asks. The request then hangs until the test answers it, after the screen has gone.
  jest.mocked(permissions.request).mockReturnValue(new Promise((resolve) => (grant = resolve)));
  await openCall();
  pop();
  grant('granted');
  await pass(0);
  expect(scene.signals()).toEqual([]);
  expect(soundStop).toHaveBeenCalled();
});

test('a call does without a Bluetooth headset that the customer gives no access to', async () => {
  // From API level 31 on, Android has BLUETOOTH_CONNECT granted at run time. Hence the two
  // requests below: the microphone, then the headset.
  jest.spyOn(device, 'androidLevel').mockReturnValue(31);
  jest
    .mocked(permissions.request)
    .mockImplementation(async (name) => (name === 'BLUETOOTH_CONNECT' ? 'denied' : 'granted'));
  await openCall();
  expect(permissions.request).toHaveBeenCalledTimes(2);
  expect(scene.signals()).toEqual(['place']);
});

test('after a refused request the screen waits until the customer hangs up', async () => {
  // Takes the place of the fixture's answer, so no call comes about. `hangUp` then has nothing to
  // reject and closes the screen directly, which is why no wait follows it.
  scene.socket.answer('CALLEVENT', { code: 404 });
  const { call } = await openCall();
  expect(scene.screens.front().key).toBe('talkingAgentNoHouse');
  call.hangUp();
  expect(scene.screens.keys()).toEqual(['main']);
  expect(soundStop).toHaveBeenCalled();
});

test('reopened, it shows who accepted and the time since then, and neither rings nor connects again', async () => {
  // "a" is called and "b" is next in line. When "b" accepts, the name has to change, and 59 000 ms
  // later the clock stands at 00:59.
  const first = await openCall({ load: true, toAccountGuid: 'a', nextAccountGuids: 'b' });
  expect([first.peer.agent?.trueName, first.call.statusLine]).toEqual(['经纪人a', '等待接听中']);
  await scene.accepted('b');
  await pass(59_000);
  expect([first.peer.agent?.trueName, first.call.statusLine]).toEqual(['经纪人b', '00:59']);

  pop();
  // Moves the date without firing timers: 59 s + 5940 s = 5999 s, or 99:59. A clock that counted
  // its ticks would miss this time; `tick` works from the start time of the call.
  jest.setSystemTime(Date.now() + 5_940_000);
  // The account passed here is deliberately not the peer. `loadCustomer` must prefer the running
  // call's peer to it, so "b" stays on show.
  const { peer, call } = await openCall({ load: false, toAccountGuid: 'me' });
  expect([peer.agent?.trueName, call.statusLine]).toEqual(['经纪人b', '99:59']);
  await pass(1000);
  expect(call.statusLine).toBe('100:00');
  expect(soundPlay).toHaveBeenCalledTimes(1);
  expect(scene.engine.start.mock.calls).toEqual([['b']]);
});

test('a screen that opens on a call which has just ended closes again', async () => {
  // `load: false` promises a running call. There is none, so `canStay` turns the screen away
  // without a toast.
  await openCall({ load: false });
  expect(scene.screens.keys()).toEqual(['main']);
});

test('a microphone refused in a running call hangs up', async () => {
  await openCall();
  await scene.accepted();
  // Leaving does not end the call. The screen opened next joins it, asks for the microphone again
  // and hangs up on the refusal.
  pop();
  refuseMicrophone();
  await openCall({ load: false });
  expect(scene.signals()).toEqual(['place', 'hangUp']);
});

test('a call whose screen is covered keeps its bubble, by which it is answered', async () => {
  await scene.ring();
  await openRinging();
  expect(showsBubble()).toBe(false);
  // The ringing screen stays in the stack but is no longer in front, which is enough for the
  // bubble to appear.
  push('managerSentences');
  expect(showsBubble()).toBe(true);

  await (await openRinging()).accept();
  await scene.accepted('me', 'a');
  expect([scene.screens.front().key, showsBubble()]).toEqual(['talkingAgentNoHouse', false]);
});

test('a screen that is covered when its call ends closes once it is in front again', async () => {
  await openCall();
  push('managerSentences');
  await scene.ended();
  expect(scene.screens.keys()).toEqual(['main', 'talkingAgentNoHouse', 'managerSentences']);
  // Reads the flag itself, as `showsBubble` is false once no call is under way. The covered screen
  // is already closing, but `whenInFront` holds it until the `pop` below.
  expect(imStore.callShowFloat).toBe(true);
  pop();
  await pass(0);
  expect(scene.screens.keys()).toEqual(['main']);
});

test('the earpiece stays chosen to the end of the call, and no longer', async () => {
  await openCall();
  await scene.accepted();
  // Nothing has been chosen yet, so the switch stands at its `atFirst` value, on, and the press
  // turns it off. After the call the choice is forgotten and the same argument gives the
  // loudspeaker again.
  loudspeakerSwitch(true).onPress();
  expect([loudspeakerSwitch(true).label, ...toasts()]).toEqual(['听筒', '使用听筒模式']);
  await scene.ended();
  expect(scene.engine.useNoSpeaker).toHaveBeenCalledTimes(1);
  expect(loudspeakerSwitch(true).label).toBe('扬声器');
});

test('two taps accept an incoming video call once, and its screen takes the place of the ringing one', async () => {
  await scene.ring(2);
  const { accept, isIncoming } = await openRinging();
  // The second tap falls while the first is still at work, and `visit.once` lets one of them
  // through. A single `accept` signal proves it.
  await Promise.all([accept(), accept(), pass(0)]);
  await scene.accepted('me', 'a');
  expect([isIncoming, ...scene.signals()]).toEqual([true, 'accept']);
  expect(scene.screens.keys()).toEqual(['main', 'talkingAgentVideoAndroid']);
  // With `load: false` the new screen joins the accepted call; with `true` it would be one that
  // places calls.
  expect(scene.screens.front().params).toMatchObject({ load: false });
});

test('without the microphone an incoming call is refused instead of accepted', async () => {
  await scene.ring();
  refuseMicrophone();
  await (await openRinging()).accept();
  // The refusal is sent by a `hangUp` that nobody awaits, so it needs a moment to reach the
  // socket.
  await pass(0);
  expect(scene.signals()).toEqual(['hangUp']);
});
