import { showAlert } from './dialogs';
import { type Clip, startClip } from './soundClip';

/** The one clip of the whole app, from the moment it starts loading. */
export const appGlobals = {
  sound: undefined as Clip | undefined,
  /** The voice message whose clip it is; a tone has none. */
  soundGuid: undefined as string | undefined,

  releaseSound(): void {
    appGlobals.sound?.release();
    appGlobals.sound = undefined;
    appGlobals.soundGuid = undefined;
  },
};

interface ClipOptions {
  soundGuid?: string;
  onLoadFailed?: () => void;
  onPlayFailed?: () => void;
}

/** Plays a clip in place of the present one. One that breaks while playing stays until it is released. */
export function playClip(address: string, { soundGuid, onLoadFailed, onPlayFailed }: ClipOptions = {}): void {
  appGlobals.releaseSound();
  appGlobals.soundGuid = soundGuid;
  appGlobals.sound = startClip(address, (end) => {
    if (end === 'playFailed') return onPlayFailed?.();
    appGlobals.releaseSound();
    if (end === 'loadFailed') onLoadFailed?.();
  });
}

/** Plays a tone. While another clip is loaded it only stops that one. */
export function soundPlay(address: string): void {
  if (appGlobals.sound) soundStop();
  else playClip(address, { onPlayFailed: () => showAlert('文件已损坏') });
}

export function soundStop(): void {
  appGlobals.releaseSound();
}
