import { createAudioPlayer } from 'expo-audio';

export type ClipEnd = 'played' | 'loadFailed' | 'playFailed';

export interface Clip {
  /** Silences the clip for good, also while it is loading. `onEnd` is not called after this. */
  release(): void;
}

/** Loads a clip and plays it once. */
export function startClip(address: string, onEnd: (end: ClipEnd) => void): Clip {
  // Else iOS deactivates the audio session 100 ms after a clip, which silences a call: each begins as its ring tone ends.
  const player = createAudioPlayer(address, { keepAudioSessionActive: true });
  let loaded = false;
  const updates = player.addListener('playbackStatusUpdate', (status) => {
    loaded ||= status.isLoaded;
    if (!status.error && !status.didJustFinish) return;
    updates.remove();
    if (status.error) onEnd(loaded ? 'playFailed' : 'loadFailed');
    else onEnd('played');
  });
  player.play();

  return {
    release() {
      updates.remove();
      player.pause();
      player.remove();
      // `remove` only takes it off the module's list; the decoder would be held until the next garbage collection.
      player.release();
    },
  };
}
