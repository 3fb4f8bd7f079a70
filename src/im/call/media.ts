import { when } from 'mobx';
import { SessionStorage } from '#/core/session/SessionStorage';
import { setting } from '#/core/settings/environment';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { to } from '#/core/to';
import { NativeCallBridge } from '#/platform/callEngine';
import { ISANDROID } from '#/platform/device';
import { showAlert, showMessage } from '#/platform/dialogs';
import { CallStatus, CallType, imStore } from '../imStore';
import { myAccountGuid } from '../sessions/askServer';

/** In development `ip` is the whole address of the local brokerage's media server, and the port is not used. */
export const MEDIA_SERVER = { ip: HttpConfig.CORVELLIVESTEAM, port: 6997 };

/** What an engine logs in with. */
type EngineLogin = [appCode: string, accountGuid: string, token: string];

/** The video connects anew at every return to the foreground, and each connection replaces the one before. */
let stopWatchingVideo: (() => void) | undefined;

/** The other side of the call. In an incoming call `callToGuid` is the customer. */
export function callPeer(): string {
  const { callFromGuid, callToGuid } = imStore;
  return callToGuid === myAccountGuid() ? callFromGuid : callToGuid;
}

/** Connects the voice of a call that has just been accepted, wherever in the app the customer is. */
export async function connectVoice(): Promise<void> {
  const isConnected = watchCall();
  NativeCallBridge.connectServer(MEDIA_SERVER.ip, MEDIA_SERVER.port);
  // The video screens open with their loudspeaker switch off.
  if (imStore.callVersion === CallType.video) NativeCallBridge.useNoSpeaker();
  const login = await readEngineLogin(isConnected);
  if (!login) return;

  // Android's engine can start right behind its login; the others say when they are ready.
  if (!ISANDROID) {
    const stopListening = NativeCallBridge.addLoginEventListener(() => {
      stopListening();
      NativeCallBridge.start(callPeer());
    });
    when(() => !isConnected(), stopListening);
  }
  NativeCallBridge.login(...login);
  if (ISANDROID) NativeCallBridge.start(callPeer());
}

/** Runs the video engine, at the longest to the end of the call. `isWanted` is asked before each further step. */
export async function connectVideo(isWanted: () => boolean): Promise<void> {
  const isConnected = watchCall();
  const goesOn = () => isConnected() && isWanted();
  if (!goesOn()) return;
  NativeCallBridge.connectVideoServer(MEDIA_SERVER.ip, MEDIA_SERVER.port);
  const login = await readEngineLogin(goesOn);
  if (!login) return;

  stopWatchingVideo?.();
  const stopListening = NativeCallBridge.addLoginEventVideoListener(() => {
    if (goesOn()) NativeCallBridge.startVideo(callPeer());
  });
  const stopWaiting = when(() => !isConnected(), stopListening);
  stopWatchingVideo = () => {
    stopListening();
    stopWaiting();
  };
  NativeCallBridge.loginVideo(...login);
}

/** Nothing when no login is saved, or when it is no longer wanted once it has been read. */
export async function readEngineLogin(isWanted: () => boolean, { quiet = false } = {}) {
  const [failure, token] = await to(SessionStorage.getAccessToken());
  if (!isWanted()) return undefined;
  if (failure && !quiet) showAlert(showMessage(failure));
  if (!token || !myAccountGuid()) return undefined;
  return [setting('callAppCode'), myAccountGuid(), token] satisfies EngineLogin;
}

/** The call can end between any two steps; going on then would leave microphone or camera open. */
function watchCall(): () => boolean {
  const { callGuid } = imStore;
  return () => imStore.callStatus === CallStatus.connected && imStore.callGuid === callGuid;
}
