import type { Clip, ClipEnd } from './soundClip';
import type { ClipKind } from './soundMode';

export function startClip(address: string, kind: ClipKind, onEnd: (end: ClipEnd) => void): Clip {
  const audio = new Audio(address);
  audio.loop = kind === 'ring';
  let over = false;
  const end = (how: ClipEnd) => {
    if (over) return;
    over = true;
    onEnd(how);
  };

  audio.onended = () => end('played');
  audio.onerror = () => end(audio.readyState === audio.HAVE_NOTHING ? 'loadFailed' : 'playFailed');
  // A page that has not been touched yet may not make a sound; the clip then never starts.
  audio.play().catch(() => end('loadFailed'));

  return {
    release() {
      over = true;
      audio.pause();
      audio.removeAttribute('src');
      audio.load();
    },
  };
}
