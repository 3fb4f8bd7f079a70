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

let isInCall = false;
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
      changeService(() => BackgroundService.start(() => new Promise(() => {}), ONGOING_CALL));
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
    // "video" means: the headset if there is one, else the loudspeaker.
    InCallManager.start({ media: 'video' });
    if (chosenLoudspeaker !== undefined) InCallManager.setForceSpeakerphoneOn(chosenLoudspeaker);
  },

  route(toLoudspeaker: boolean): void {
    chosenLoudspeaker = toLoudspeaker;
    if (isInCall) InCallManager.setForceSpeakerphoneOn(toLoudspeaker);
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

/** In turn: a stop that overtook its start would leave the notification standing. */
function changeService(change: () => Promise<void>): void {
  service = service.then(change).catch((error) => systemLog.warn('The call service failed', error));
}
