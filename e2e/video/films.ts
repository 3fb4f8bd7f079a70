import type { Page } from '@playwright/test';

/** A flick of a real finger; upwards unless told otherwise. */
export async function flick(page: Page, { dx = 0, dy = -280 } = {}) {
  const touch = await page.context().newCDPSession(page);
  const at = (share: number) => [{ x: 195 + dx * share, y: 420 + dy * share }];
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at(0) });
  for (const share of [0.1, 0.4, 0.7, 1])
    await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(share) });
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await touch.detach();
}

/** How many videos of the whole app are playing. */
export function playing(page: Page): Promise<number> {
  return page.evaluate(() => [...document.querySelectorAll('video')].filter((video) => !video.paused).length);
}
