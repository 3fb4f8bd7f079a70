/*
 * Runs the two video call models against a scripted call scene and checks when the camera runs,
 * what is signalled and when a view exists. A fresh scene is built before each test, and a model
 * is then created on one of its visits. The first group records calls on the engine mock, while
 * the second reads the `video` value that the model holds for its view. After an event, `pass(0)`
 * lets the work it started go on before anything is expected.
 */
import { emit } from '#/core/events';
import { pop } from '#/core/navigation';
import type { CallParams } from '#/core/routes';
import { permissions } from '#/platform/permissions';
import { soundPlay } from '#/platform/sound';
import { pass } from '#test/messagingScene';
import { type CallScene, callScene } from '../call.fixture';
import { TalkingAgentVideoModel } from './TalkingAgentVideo.model';
import { TalkingAgentVideoAndroidModel } from './TalkingAgentVideoAndroid.model';

jest.mock('#/platform/callEngine');
jest.mock('#/platform/permissions');
jest.mock('#/platform/sound');
// The real device module stays in place except for its two platform flags, so the tests run as on
// Android wherever Jest itself runs.
jest.mock('#/platform/device', () => ({ ...jest.requireActual('#/platform/device'), ISANDROID: true, ISIOS: false }));

let scene: CallScene;
beforeEach(async () => {
  scene = await callScene();
});

const NEW_CALL: CallParams = { load: true, toAccountGuid: 'a', nextAccountGuids: 'b' };
const background = () => emit('APP_BG', {});
const foreground = () => emit('APP_ACTIVE', {});

describe('the screen that drives the video engine', () => {
  beforeEach(async () => {
    new TalkingAgentVideoModel(scene.screens.visit('talkingAgentVideo', NEW_CALL), NEW_CALL);
    await pass(0);
  });

  // `NEW_CALL` names 'b' as the next account, yet the signal has to carry an empty
  // `nextAccountGuids`. Matching against an array of one also proves that a single call event was
  // sent.
  test('calls only the one agent, and asks for no permission', () => {
    expect(scene.socket.heard('CALLEVENT')).toMatchObject([{ payload: { callType: 2, nextAccountGuids: '' } }]);
    expect(permissions.request).not.toHaveBeenCalled();
  });

  // Each row gives the events in order and the camera calls they must lead to. In 'accepted
  // background ready' the login comes while the app is out of sight, so the engine is stopped and
  // never started. In the last row leaving and ending together give one stop, not two.
  test.each([
    ['accepted ready', 'start'],
    ['background foreground ready', 'stop'],
    ['accepted ready background foreground ready', 'start stop start'],
    ['accepted background ready', 'stop'],
    ['background accepted ready foreground ready', 'stop start'],
    ['accepted ended ready', 'stop'],
    ['accepted ready leave ended', 'start stop'],
  ])('%s: %s', async (order, expected) => {
    const { engine, accepted, ended, videoLoggedIn: ready } = scene;
    const steps: Record<string, () => unknown> = { accepted, ended, ready, background, foreground, leave: pop };
    const camera: string[] = [];
    engine.startVideo.mockImplementation(() => void camera.push('start'));
    // Both ways of stopping are recorded under one word, so a model may use either of them.
    for (const stop of [engine.stopVideo, engine.stop]) stop.mockImplementation(() => void camera.push('stop'));
    for (const step of order.split(' ')) {
      // The pause after each step matters: without it two events would reach the model before it
      // had dealt with the first.
      await steps[step]?.();
      await pass(0);
    }
    expect(camera.join(' ')).toBe(expected);
  });
});

describe('the screen whose view connects by itself', () => {
  async function open(params = NEW_CALL) {
    const model = new TalkingAgentVideoAndroidModel(scene.screens.visit('talkingAgentVideoAndroid', params), params);
    await pass(0);
    return model;
  }

  test('has a view only while connected and in the foreground', async () => {
    const screen = await open();
    // Coming back to the foreground must not be enough for a view, since nobody has accepted yet.
    background();
    foreground();
    expect(screen.video).toBeUndefined();

    // The call went to 'a' with 'b' next, and 'b' accepts, so the view has to be aimed at 'b'.
    await scene.accepted('b');
    const { video } = screen;
    expect(video).toMatchObject({
      start: 1,
      port: 6997,
      toAccountGuid: 'b',
      accountGuid: 'me',
      loginToken: 'token-me',
    });
    background();
    expect(screen.video).toBeUndefined();
    foreground();
    expect(screen.video).toEqual(video);

    // Leaving the screen does not end the call. Opened again with `load: false`, the screen gets
    // the same view back, and the single 'place' shows that no second call went out.
    pop();
    expect((await open({ load: false })).video).toEqual(video);
    expect(scene.signals()).toEqual(['place']);
  });

  test('mounts it anew, a second later, for the other camera', async () => {
    const screen = await open();
    await scene.accepted();
    screen.switchCamera();
    // The view is still gone after 999 ms and returns with the next one, now with direction 1.
    await pass(999);
    expect(screen.video).toBeUndefined();
    await pass(1);
    expect(screen.video?.direction).toBe(1);

    // Two switches in a row cancel out: the direction goes from 1 to the other camera and back to
    // 1.
    screen.switchCamera();
    screen.switchCamera();
    await pass(1000);
    expect(screen.video?.direction).toBe(1);
  });

  test('neither rings nor calls without the camera', async () => {
    // The camera alone is refused and other permissions are granted, so the closed screen and the
    // missing signal can be put down to the camera.
    jest.mocked(permissions.request).mockImplementation(async (name) => (name === 'CAMERA' ? 'denied' : 'granted'));
    await open();
    expect([scene.screens.keys(), scene.signals()]).toEqual([['main'], []]);
    expect(soundPlay).not.toHaveBeenCalled();
  });
});
