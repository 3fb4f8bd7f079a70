/** A mouse that has moved further than this drags. */
const SLACK = 8;
const LINE = 40;
const PAGE_SHARE = 0.85;
/** Where the screen in front is probed, as shares of its height. A sheet may fill only its top or its foot. */
const PROBES = [0.5, 0.75, 0.25];

/** How far each key scrolls a view. */
const KEY_STEPS: Record<string, (view: Element) => number> = {
  ArrowDown: () => LINE,
  ArrowUp: () => -LINE,
  PageDown: (view) => view.clientHeight * PAGE_SHARE,
  PageUp: (view) => -view.clientHeight * PAGE_SHARE,
  End: (view) => view.scrollHeight,
  Home: (view) => -view.scrollHeight,
};

export function scrollAtDesk(): () => void {
  const listening = new AbortController();
  const { signal } = listening;
  addEventListener('mousedown', dragStrip, { capture: true, signal });
  addEventListener('mousedown', selectOnlyWhatWasClicked, { capture: true, signal });
  addEventListener('wheel', scrollByWheel, { passive: true, signal });
  addEventListener('keydown', scrollByKey, { signal });
  return () => listening.abort();
}

/** The mouse moves a sideways strip as a finger does. */
function dragStrip(down: MouseEvent): void {
  const strip = down.button === 0 && !isField(down.target) && scrollerAround(down.target as Element, 'x');
  if (!strip) return;
  const from = strip.scrollLeft;
  const pressed = new AbortController();
  const options = { capture: true, signal: pressed.signal };
  let isDragging = false;

  function move(event: MouseEvent) {
    if (event.buttons !== 1) return pressed.abort();
    const across = event.x - down.x;
    isDragging ||= Math.abs(across) > Math.max(SLACK, Math.abs(event.y - down.y));
    if (!isDragging || !strip) return;
    // Else the tabs or a carousel around the strip would follow too.
    event.stopPropagation();
    strip.scrollLeft = from - across;
  }

  addEventListener('mousemove', move, options);
  addEventListener('selectstart', (event) => event.preventDefault(), options);
  addEventListener('dragstart', (event) => event.preventDefault(), options);
  addEventListener('click', (event) => isDragging && event.stopPropagation(), options);
  // The click follows in the same task.
  addEventListener('mouseup', () => setTimeout(() => pressed.abort()), options);
}

let lastPressed: EventTarget | null = null;

/** A double click on a button that closes its page or sheet would select the text that comes up under it. */
function selectOnlyWhatWasClicked(down: MouseEvent): void {
  if (down.detail > 1 && down.target !== lastPressed) down.preventDefault();
  lastPressed = down.target;
}

/** Beside the column, over a pinned header or over the tabs, the browser finds nothing to scroll. */
function scrollByWheel({ target, ctrlKey, deltaY, deltaMode }: WheelEvent): void {
  if (ctrlKey || scrollerAround(target as Element, 'y')) return;
  frontScroller()?.scrollBy({ top: deltaMode ? deltaY * LINE : deltaY });
}

function scrollByKey(event: KeyboardEvent): void {
  if (event.defaultPrevented || event.altKey || event.ctrlKey || event.metaKey || isField(event.target)) return;
  // On a control the space bar is a press.
  const isPaging = event.key === ' ' && event.target === document.body;
  const step = KEY_STEPS[isPaging ? `Page${event.shiftKey ? 'Up' : 'Down'}` : event.key];
  const view = step && (scrollerAround(event.target as Element, 'y') ?? frontScroller());
  if (!view) return;
  event.preventDefault();
  view.scrollBy({ top: step(view), behavior: event.repeat ? 'instant' : 'smooth' });
}

/** Found by what can be seen, so that nothing scrolls under a sheet or on a covered screen. */
function frontScroller(): Element | undefined {
  for (const share of PROBES) {
    const seen = document.elementFromPoint(innerWidth / 2, innerHeight * share);
    const scroller = seen instanceof HTMLIFrameElement ? scrollerOfPage(seen) : scrollerAround(seen, 'y');
    if (scroller) return scroller;
  }
  return undefined;
}

/** A page of another origin does not let us in. */
function scrollerOfPage({ contentDocument: page }: HTMLIFrameElement) {
  return page && (scrollerAround(page.body, 'y') ?? page.scrollingElement);
}

function scrollerAround(view: Element | null, axis: 'x' | 'y'): Element | undefined {
  if (!view) return undefined;
  const hidden = axis === 'x' ? view.scrollWidth - view.clientWidth : view.scrollHeight - view.clientHeight;
  const scrolls = hidden > 1 && /auto|scroll/.test(getComputedStyle(view).getPropertyValue(`overflow-${axis}`));
  return scrolls ? view : scrollerAround(view.parentElement, axis);
}

function isField(target: EventTarget | null): boolean {
  return target instanceof Element && target.matches('input, textarea, select, [role=slider]');
}
