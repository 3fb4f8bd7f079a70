import { createAudioPlayer } from 'expo-audio';
import { legalAddress } from './legalAddress';
import { type ClipKind, soundMode } from './soundMode';
import { systemLog } from './systemLog';

export type ClipEnd = 'played' | 'loadFailed' | 'playFailed';

export interface Clip {
  /** Silences the clip for good, also while it is loading. `onEnd` is not called after this. */
  release(): void;
}

/** Loads a clip and plays it once; a ring repeats until it is released. */
export function startClip(address: string, kind: ClipKind, onEnd: (end: ClipEnd) => void): Clip {
  // Else iOS deactivates the audio session 100 ms after a clip, which silences a call: each begins as its ring tone ends.
  const player = createAudioPlayer(legalAddress(address), { keepAudioSessionActive: true });
  player.loop = kind === 'ring';
  let loaded = false;
  let hasPlayed = false;
  let isReleased = false;
  const updates = player.addListener('playbackStatusUpdate', (status) => {
    loaded ||= status.isLoaded;
    hasPlayed ||= status.playing;
    // The phone has silenced it for something else, after which nobody waits for the rest of a tone.
    const isCutOff = kind === 'tone' && hasPlayed && status.timeControlStatus === 'paused';
    if (!status.error && !status.didJustFinish && !isCutOff) return;
    updates.remove();
    if (status.error) onEnd(loaded ? 'playFailed' : 'loadFailed');
    else onEnd('played');
  });
  soundMode
    .play(kind)
    .catch((error) => systemLog.warn('The sound mode was not set', error))
    .then(() => isReleased || player.play());

  return {
    release() {
      isReleased = true;
      updates.remove();
      player.pause();
      player.remove();
      // `remove` only takes it off the module's list; the decoder would be held until the next garbage collection.
      player.release();
    },
  };
}
