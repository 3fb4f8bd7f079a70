import { expect, type FrameLocator, type Page } from '@playwright/test';

/** Draws a signature on the local brokerage's signing page and hands it in. */
export async function signOn(page: Page | FrameLocator) {
  const pad = page.locator('canvas');
  await pad.scrollIntoViewIfNeeded();
  await pad.dragTo(pad, { targetPosition: { x: 30, y: 30 } });
  await page.getByRole('button', { name: '确认签署' }).click();
  await expect(page.getByRole('status')).toContainText('已签署');
}
