/*
 * Builds the scene in which the call tests run: it clears what an earlier test left, scripts the
 * engine, the permissions and the server's answers, and then logs "me" in. The returned helpers
 * speak for the server, by pushing frames through the socket, or report what the app has sent.
 */
import { removeAllListeners } from '#/core/events';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { resetLoudspeaker } from '#/im/call/loudspeaker';
import { imStore } from '#/im/imStore';
import { serverFrames } from '#/im/wire/codec';
import { NativeCallBridge } from '#/platform/callEngine';
import { permissions } from '#/platform/permissions';
import { messagingScene, pass } from '#test/messagingScene';

/**
 * The customer "me", logged in, on a phone with scripted engines that grants every permission.
 * The test file mocks `platform/callEngine`, `platform/permissions` and `platform/sound`.
 */
export async function callScene() {
  // Listeners of screens from an earlier test would otherwise react to this one's calls.
  removeAllListeners();
  const scene = await messagingScene();
  const { api, socket } = scene;
  // The store and the loudspeaker choice live in modules and so outlast a test.
  imStore.update({ callStatus: -1, callGuid: '' });
  resetLoudspeaker();

  const engine = jest.mocked(NativeCallBridge);
  const voiceLogin = engineEvent();
  const videoLogin = engineEvent();
  engine.isAvailable.mockReturnValue(true);
  engine.addMediaEndListener.mockReturnValue(() => {});
  engine.addLoginEventListener.mockImplementation(voiceLogin.listen);
  engine.addLoginEventVideoListener.mockImplementation(videoLogin.listen);
  jest.mocked(permissions.request).mockResolvedValue('granted');

  // The same id goes into `tell` and `ring`, so their messages concern the call that was placed.
  socket.answer('CALLEVENT', { msg: 'call-1' });
  api.answer(HttpConfig.VR_TAKE_LOOK, true);
  api.answer(HttpConfig.REALHOUSE_BYID_GET, { guid: 'house' });
  // The name ends in the last character of the address: account "a" becomes 经纪人a. Accounts that
  // end alike cannot be told apart.
  api.answer(HttpConfig.GET_AGENT_BY_ACCOUNTGUID, ({ url }) => ({ trueName: `经纪人${url.at(-1)}` }));
  await scene.logIn();
  // Forgets the calls made during login but keeps the scripted behaviour, so tests count from
  // zero.
  jest.clearAllMocks();

  async function tell(opt: number, fromGuid: string, toGuid: string) {
    await socket.push(serverFrames.encode('CALLEVENTOPT', { refGuid: 'call-1', opt, fromGuid, toGuid }));
    await pass(0);
  }
  // `signals` puts the placed calls before the answers, whatever order they were sent in.
  return {
    ...scene,
    engine,
    videoLoggedIn: videoLogin.report,
    accepted: (by = 'a', caller = 'me') => tell(0, caller, by),
    ended: () => tell(1, 'me', 'a'),
    ring: (callType = 1) =>
      socket.push(serverFrames.encode('CALLEVENT', { guid: 'call-1', fromGuid: 'a', toGuid: 'me', callType })),
    /** What the app has told the server about calls, in short. */
    signals: () => [
      ...socket.heard('CALLEVENT').map(() => 'place'),
      ...socket.heard('CALLEVENTOPT').map(({ payload }) => ('allow' in payload && payload.allow ? 'accept' : 'hangUp')),
    ],
  };
}

export type CallScene = Awaited<ReturnType<typeof callScene>>;

/**
 * An event fired by hand: `listen` returns its own unsubscriber, `report` runs the listeners.
 */
function engineEvent() {
  const listeners = new Set<() => void>();
  return {
    listen(run: () => void) {
      listeners.add(run);
      return () => void listeners.delete(run);
    },
    report() {
      // Goes through a copy, so a listener added during the report waits for the next one.
      for (const run of [...listeners]) run();
    },
  };
}
