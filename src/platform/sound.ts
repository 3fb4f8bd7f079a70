import { showAlert } from './dialogs';
import { type Clip, startClip } from './soundClip';
import type { ClipKind } from './soundMode';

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
  /** By default a clip with a `soundGuid` is a voice message, and any other a tone. */
  kind?: ClipKind;
  onLoadFailed?: () => void;
  onPlayFailed?: () => void;
}

/** Plays a clip in place of the present one. One that breaks while playing stays until it is released. */
export function playClip(address: string, options: ClipOptions = {}): void {
  const { soundGuid, kind = soundGuid ? 'voice' : 'tone', onLoadFailed, onPlayFailed } = options;
  appGlobals.releaseSound();
  appGlobals.soundGuid = soundGuid;
  appGlobals.sound = startClip(address, kind, (end) => {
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
