import BackgroundService from 'react-native-background-actions';
import InCallManager from 'react-native-incall-manager';
import { appState } from '../appState';
import { ISANDROID } from '../device';
import { systemLog } from '../systemLog';

/** Android silences the microphone of an app in the background, unless it shows such a notification. */
const ONGOING_CALL = {
  taskName: 'call',
  taskTitle: '通话中',
  taskDesc: '正在与经纪人通话',
  taskIcon: { name: 'ic_launcher', type: 'mipmap' },
  foregroundServiceType: ['microphone' as const],
};

const LONGEST_START_MS = 10_000;

let isInCall = false;
/** The headset if there is one; else "audio" means the earpiece, and "video" the loudspeaker. */
let media: 'audio' | 'video' = 'video';
let chosenLoudspeaker: boolean | undefined;
let service = Promise.resolve();
let endService: (() => void) | undefined;

/** The phone's sound during a call. WebRTC plays the agent's voice by itself. */
export const callAudio = {
  /** Called when the customer's microphone has opened, and again after each reconnection. */
  keepMicrophone(): void {
    if (!ISANDROID || endService) return;
    const start = () => {
      stopWaiting();
      changeService(startService);
      endService = () => changeService(() => BackgroundService.stop());
    };
    // Android refuses a service that is started while the app is in the background.
    const stopWaiting = appState.onChange((state) => state === 'active' && start());
    endService = stopWaiting;
    if (appState.isActive()) start();
  },

  /** Called when the agent's voice arrives, and again after each reconnection. */
  play(_voice: MediaStream): void {
    if (isInCall) return;
    isInCall = true;
    media = ISANDROID && chosenLoudspeaker === false ? 'audio' : 'video';
    InCallManager.start({ media });
    if (chosenLoudspeaker !== undefined) applyChoice();
  },

  route(toLoudspeaker: boolean): void {
    chosenLoudspeaker = toLoudspeaker;
    if (isInCall) applyChoice();
  },

  end(): void {
    chosenLoudspeaker = undefined;
    endService?.();
    endService = undefined;
    if (!isInCall) return;
    isInCall = false;
    InCallManager.stop();
  },
};

function applyChoice(): void {
  // Android takes "off" for the earpiece, also when there is a headset. Undefined, which the types lack, lets it choose.
  const forced = media === 'audio' && !chosenLoudspeaker ? undefined : chosenLoudspeaker;
  InCallManager.setForceSpeakerphoneOn(forced as boolean);
}

/** Ends when the service runs: Android ends an app that stops one before. */
function startService(): Promise<void> {
  return new Promise((resolve, reject) => {
    const limit = setTimeout(resolve, LONGEST_START_MS);
    const task = () => {
      clearTimeout(limit);
      resolve();
      return new Promise<void>(() => {});
    };
    BackgroundService.start(task, ONGOING_CALL).catch(reject);
  });
}

/** In turn: a stop that overtook its start would leave the notification standing. */
function changeService(change: () => Promise<void>): void {
  service = service.then(change).catch((error) => systemLog.warn('The call service failed', error));
}
