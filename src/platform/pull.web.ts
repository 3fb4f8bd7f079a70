const FULL_PULL = 110;
/** A drag shows its direction after this distance. */
const SLACK = 8;
/** One notch of a wheel counts for no more than this, so that a single one refreshes nothing. */
const NOTCH = 40;
/** A pause this long ends a turn of the wheel. */
const WHEEL_REST_MS = 250;

/**
 * Follows a finger, a mouse or a wheel that pulls down what is already at its top, and reports the share of a full
 * pull. Returns how to stop.
 */
export function watchPull(frame: HTMLElement, onMove: (share: number) => void, onFullPull: () => void): () => void {
  const listening = new AbortController();
  const options = { passive: true, signal: listening.signal };
  let pull: { x: number; y: number; distance: number } | undefined;
  let wheelRest: ReturnType<typeof setTimeout> | undefined;

  function begin({ target }: Event, { clientX: x = 0, clientY: y = 0 } = {}) {
    pull = isAtTop(target as Element, frame) ? { x, y, distance: 0 } : undefined;
  }

  function pullTo(distance: number) {
    if (!pull) return;
    pull.distance = distance;
    onMove(Math.max(0, Math.min(1, distance / FULL_PULL)));
  }

  function drag({ clientX = 0, clientY = 0 } = {}) {
    if (!pull) return;
    const [across, down] = [Math.abs(clientX - pull.x), clientY - pull.y];
    if (pull.distance === 0 && Math.hypot(across, down) < SLACK) return;
    if (pull.distance === 0 && down < across) return cancel();
    frame.style.userSelect = 'none';
    getSelection()?.removeAllRanges();
    pullTo(down);
  }

  function turn(event: WheelEvent) {
    // Only a turn that begins at the top pulls: one that arrives there has been scrolling.
    if (!wheelRest) begin(event);
    clearTimeout(wheelRest);
    wheelRest = setTimeout(() => {
      wheelRest = undefined;
      release();
    }, WHEEL_REST_MS);
    if (-event.deltaY <= Math.abs(event.deltaX)) cancel();
    else if (pull) pullTo(pull.distance + Math.min(NOTCH, -event.deltaY));
  }

  function release() {
    if (pull && pull.distance >= FULL_PULL) onFullPull();
    cancel();
  }

  function cancel() {
    if (pull?.distance) onMove(0);
    pull = undefined;
    frame.style.userSelect = '';
  }

  frame.addEventListener('touchstart', (event) => begin(event, event.touches[0]), options);
  frame.addEventListener('touchmove', (event) => drag(event.touches[0]), options);
  frame.addEventListener('touchend', release, options);
  frame.addEventListener('touchcancel', cancel, options);
  frame.addEventListener('mousedown', (event) => event.button === 0 && begin(event, event), options);
  frame.addEventListener('wheel', turn, options);
  addEventListener('mousemove', (event) => event.buttons === 1 && drag(event), options);
  addEventListener('mouseup', release, options);
  return () => {
    listening.abort();
    clearTimeout(wheelRest);
  };
}

function isAtTop(touched: Element, frame: HTMLElement): boolean {
  if (touched.matches('input, textarea')) return false;
  for (let view: Element | null = touched; view && view !== frame; view = view.parentElement) {
    if (view.scrollTop > 0) return false;
  }
  return true;
}
