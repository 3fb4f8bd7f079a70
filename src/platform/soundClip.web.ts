import type { Clip, ClipEnd } from './soundClip';

export function startClip(address: string, onEnd: (end: ClipEnd) => void): Clip {
  const audio = new Audio(address);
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
