import { setAudioModeAsync } from 'expo-audio';
import { NativeCallBridge } from './callEngine';
import { ISANDROID, ISIOS } from './device';

/** A voice message is heard also when the phone is silenced, the ring of an incoming call never is. */
export type ClipKind = 'voice' | 'tone' | 'ring';

let isRecording = false;

/** How the phone plays and records. Whoever has the microphone, a call or a recording, would lose it to another mode. */
export const soundMode = {
  async play(kind: ClipKind): Promise<void> {
    await NativeCallBridge.hasStopped();
    if (isRecording || NativeCallBridge.isRunning()) return;
    const playsInSilentMode = kind === 'voice' || (kind === 'tone' && ISANDROID);
    await setAudioModeAsync({ playsInSilentMode, interruptionMode: 'doNotMix' });
  },

  /** An iPhone records only in this mode, and while in it plays through the earpiece. */
  async record(allowsRecording: boolean): Promise<void> {
    isRecording = allowsRecording;
    if (!ISIOS || (!allowsRecording && NativeCallBridge.isRunning())) return;
    await setAudioModeAsync({ allowsRecording, playsInSilentMode: true });
  },
};
