import type { View } from 'react-native';

/** A mouse that has moved further than this has dragged. */
const CLICK_REACH = 8;

/** A mouse that is let go clicks whatever it has dragged along. */
export function ignoreClickAfterDrag(area: View | null): () => void {
  const element = area as unknown as HTMLElement | null;
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  let down: PointerEvent | undefined;

  function swallow(click: MouseEvent) {
    const isByKeyboard = click.detail === 0;
    if (down && !isByKeyboard && Math.hypot(click.x - down.x, click.y - down.y) > CLICK_REACH) click.stopPropagation();
  }
  element?.addEventListener('pointerdown', (event) => (down = event), options);
  element?.addEventListener('click', swallow, options);
  return () => listening.abort();
}
