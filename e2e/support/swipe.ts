import type { Page } from '@playwright/test';

/** Moves a finger to the right, or to the left when `distance` is negative. */
export async function swipe(page: Page, from: { x: number; y: number }, distance: number) {
  const device = await page.context().newCDPSession(page);
  await device.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [from] });
  for (const share of [0.1, 0.25, 0.5, 0.75, 1]) {
    const touchPoints = [{ ...from, x: from.x + distance * share }];
    await device.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints });
  }
  await device.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}
