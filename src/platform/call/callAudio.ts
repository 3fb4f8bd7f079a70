import BackgroundService from 'react-native-background-actions';
import InCallManager from 'react-native-incall-manager';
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

/** The phone's sound during a call. WebRTC plays the agent's voice by itself. */
export const callAudio = {
  /** Called when the agent's voice arrives, and again after each reconnection. */
  play(_voice: MediaStream): void {
    if (isInCall) return;
    isInCall = true;
    // "video" means: the headset if there is one, else the loudspeaker.
    InCallManager.start({ media: 'video' });
    if (chosenLoudspeaker !== undefined) InCallManager.setForceSpeakerphoneOn(chosenLoudspeaker);
    changeService(() => BackgroundService.start(() => new Promise(() => {}), ONGOING_CALL));
  },

  route(toLoudspeaker: boolean): void {
    chosenLoudspeaker = toLoudspeaker;
    if (isInCall) InCallManager.setForceSpeakerphoneOn(toLoudspeaker);
  },

  end(): void {
    chosenLoudspeaker = undefined;
    if (!isInCall) return;
    isInCall = false;
    InCallManager.stop();
    changeService(() => BackgroundService.stop());
  },
};

/** In turn: a stop that overtook its start would leave the notification standing. */
function changeService(change: () => Promise<void>): void {
  if (ISANDROID) service = service.then(change).catch((error) => systemLog.warn('The call service failed', error));
}
