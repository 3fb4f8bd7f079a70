import type * as phone from './orientation';

/** Only a page that fills the screen may turn it, and a computer's screen does not turn at all. */
export const orientation: typeof phone.orientation = (side) => {
  (side === 'right' ? turn() : turnBack()).catch(() => {});
};

async function turn() {
  await document.documentElement.requestFullscreen();
  await screen.orientation.lock('landscape');
}

async function turnBack() {
  if (document.fullscreenElement) await document.exitFullscreen();
}
