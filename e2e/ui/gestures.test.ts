/*
 * Browser tests for dragging, pinching, double tapping and going back. Mouse drags go through one
 * helper, while the pinch is sent as raw touch events over a CDP session, because it needs two
 * touch points at once. Positions are fixed pixels or are read from bounding boxes once the app
 * has settled. The outcome is read from the DOM: boxes, accessible names, and the scene that is
 * showing.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../support/test';

const FOR_SALE = '48f559b3179c30b63e45ab1ecb98edac';

/**
 * Moves in ten steps, so the page sees a series of pointer moves and not one jump. The drag is
 * level, and a negative dx goes left.
 */
async function drag(page: Page, from: { x: number; y: number }, dx: number) {
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  await page.mouse.move(from.x + dx, from.y, { steps: 10 });
  await page.mouse.up();
}

test('a row that is dragged shows its action and does not open', async ({ app, page }) => {
  await app.start({ loggedIn: true });
  await app.open('attentionHouse');
  const more = app.button('attentionHouse', '更多操作');
  await expect(more).toBeVisible();
  await app.settle();
  const { y = 0 } = (await more.boundingBox()) ?? {};

  // Starts 20 px above the top edge of the button, so the press lands beside it, and runs from x
  // 300 to 150.
  await drag(page, { x: 300, y: y - 20 }, -150);
  await expect(app.button('attentionHouse', /取消关注/)).toBeInViewport({ ratio: 0.9 });
  expect(await app.currentScene()).toBe('attentionHouse');

  await more.press('Enter');
  await expect(more).toHaveAttribute('aria-expanded', 'false');
});

test('a picture that two fingers have enlarged moves instead of the pager', async ({ app, page }) => {
  await app.start();
  await app.open('imageListViewer', { guid: FOR_SALE });
  const viewer = app.screen('imageListViewer');
  const picture = viewer.locator('img').first();
  await expect(picture).toBeVisible();
  await app.settle();
  const box = async () => (await picture.boundingBox()) ?? { x: 0, width: 0 };

  const touch = await page.context().newCDPSession(page);
  // Sides -1 and 1 give the ids 0 and 2, which must stay the same through the gesture. With apart
  // at 30 the fingers are at x 165 and 225.
  const fingers = (apart: number) => [-1, 1].map((side) => ({ id: side + 1, x: 195 + side * apart, y: 450 }));
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: fingers(30) });
  // The gap between the fingers grows from 60 to 300 px, five times the start. The width asked for
  // below, 780, is twice the resting 390.
  for (let apart = 40; apart <= 150; apart += 10)
    await touch.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: fingers(apart) });
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await expect.poll(async () => (await box()).width).toBeGreaterThan(780);

  // Read after the pinch, so that the move is measured from where the enlarged picture lies.
  const { x } = await box();
  await drag(page, { x: 320, y: 450 }, -200);
  await expect.poll(async () => (await box()).x).toBeLessThan(x - 100);
  await expect(viewer.getByRole('group')).toHaveAccessibleName(/第1页/);

  await page.mouse.dblclick(195, 450);
  await expect.poll(async () => (await box()).width).toBe(390);
  // The same drag as before, now at the resting width, has to turn the page.
  await drag(page, { x: 320, y: 450 }, -200);
  await expect(viewer.getByRole('group')).toHaveAccessibleName(/第2页/);

  const shown = viewer.getByRole('img').first();
  await shown.press('+');
  // One press of + takes the width from 390 to 585, one and a half times.
  await expect.poll(async () => (await shown.locator('img').boundingBox())?.width).toBe(585);
});

test('a double tap closes one page only and selects nothing, by mouse as by finger', async ({ app, page }) => {
  await app.start();
  for (const key of ['aboutUs', 'coinQuestion', 'riskWarning']) await app.open(key);
  await app.button('riskWarning', '返回').dblclick();
  await expect(app.screen('coinQuestion')).toBeVisible();
  expect(await page.evaluate(() => String(getSelection()))).toBe('');

  const { x = 0, y = 0 } = (await app.button('coinQuestion', '返回').boundingBox()) ?? {};
  // Keeps the taps apart from the mouse double click before them.
  await page.waitForTimeout(500);
  // Had both taps counted, aboutUs would be closed as well as coinQuestion.
  for (let tap = 0; tap < 2; tap++) await page.touchscreen.tap(x + 25, y + 25);
  await expect(app.screen('aboutUs')).toBeVisible();
});
