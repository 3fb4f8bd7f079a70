import { when } from 'mobx';
import { SessionStorage } from '#/core/session/SessionStorage';
import { setting } from '#/core/settings/environment';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { to } from '#/core/to';
import { NativeCallBridge } from '#/platform/callEngine';
import { ISANDROID } from '#/platform/device';
import { showAlert } from '#/platform/dialogs';
import { CallStatus, imStore } from '../imStore';
import { myAccountGuid } from '../sessions/askServer';

export const MEDIA_PORT = 6997;

/** The other side of the call. In an incoming call `callToGuid` is the customer. */
export function callPeer(): string {
  const { callFromGuid, callToGuid } = imStore;
  return callToGuid === myAccountGuid() ? callFromGuid : callToGuid;
}

/** Connects the voice of a call that has just been accepted, wherever in the app the customer is. */
export async function connectVoice(): Promise<void> {
  const { callGuid } = imStore;
  // The call can end between any two steps; going on then would leave the microphone open.
  const isConnected = () => imStore.callStatus === CallStatus.connected && imStore.callGuid === callGuid;

  NativeCallBridge.connectServer(HttpConfig.CORVELLIVESTEAM, MEDIA_PORT);
  const [failure, token] = await to(SessionStorage.getAccessToken());
  if (!isConnected()) return;
  if (failure) showAlert(failure.message ?? failure.msg ?? '');
  if (!token) return;

  // Android's engine can start right behind its login; the others say when they are ready.
  if (!ISANDROID) {
    const stopListening = NativeCallBridge.addLoginEventListener(() => {
      stopListening();
      NativeCallBridge.start(callPeer());
    });
    when(() => !isConnected(), stopListening);
  }
  NativeCallBridge.login(setting('callAppCode'), myAccountGuid(), token);
  if (ISANDROID) NativeCallBridge.start(callPeer());
}
