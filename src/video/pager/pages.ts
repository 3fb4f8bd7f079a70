const FLICK_MS = 300;
/** A flick back must go this far; forwards any will do. */
const FLICK_BACK = 20;

export interface Drag {
  /** Positive downwards. */
  dy: number;
  ms: number;
}

/** The page on which a drag ends. A slow one turns the page beyond a quarter of its height. */
export function pageAfter({ dy, ms }: Drag, page: number, count: number, height: number): number {
  'worklet';
  const isFlick = ms < FLICK_MS && (dy < 0 || dy > FLICK_BACK);
  const turns = isFlick || Math.abs(dy) > height / 4;
  return Math.max(0, Math.min(count - 1, turns ? page - Math.sign(dy) : page));
}

/** The pages that are rendered, and so hold a player: whichever way the next swipe goes, its video is ready. */
export function pagesAround(page: number, count: number): number[] {
  return [page - 1, page, page + 1].filter((near) => near >= 0 && near < count);
}
