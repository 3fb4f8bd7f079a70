/*
 * Moves between screens by swipe, by the browser's back button and by a retry after a failed load,
 * and judges the outcome by which screen or dialog is visible. The tests start the app themselves,
 * so they share no state.
 */
import { swipe } from '../support/swipe';
import { expect, test } from '../support/test';

test('a fling leads to the neighbouring tab', async ({ app, page }) => {
  await app.start({ loggedIn: true });
  await app.tab('消息').click();
  // A finger put on the waiting view would be lost with it.
  await expect(app.screen('message').getByText('通知中心')).toBeVisible();
  // The finger goes down at x 370 and travels 340 to the left, to x 30.
  await swipe(page, { x: 370, y: 20 }, -340);
  await expect(app.screen('setting')).toBeVisible();
});

test('the back button closes screen after screen, and leads from a forced login page to the tabs', async ({
  app,
  page,
}) => {
  await app.start({ loggedIn: true });
  await app.open('searchPage');
  await app.open('location');
  await expect(app.screen('location')).toBeVisible();
  // The screens were stacked as homePage, searchPage, location, so going back uncovers them in
  // reverse order.
  for (const below of ['searchPage', 'homePage']) {
    await page.goBack();
    await expect(app.screen(below)).toBeVisible();
  }

  await app.returnWithExpiredToken();
  await expect(app.screen('otherMobileLogin')).toBeVisible();
  await page.goBack();
  await expect(app.screen('homePage')).toBeVisible();
});

test('a screen whose code cannot be fetched opens at the next try', async ({ app }) => {
  await app.start();
  // The start has to finish first, because the next call drops requests under '/'.
  await app.settle();
  await app.control('drop', { path: '/', times: -1 });
  await app.open('location');
  await expect(app.screen('location').getByText('页面加载失败')).toBeVisible();

  await app.control('mend');
  await app.screen('location').getByRole('button', { name: '重试' }).click();
  await expect(app.screen('location').getByText('成都').first()).toBeVisible();
});

test("the browser's back button closes a sheet that lies on a tab, instead of leaving the app", async ({
  app,
  page,
}) => {
  const prompt = page.getByRole('dialog', { name: '发现新版本' });
  await app.start();
  await app.emit('toUpdateEmit', { version: '9.0.0' });
  await expect(prompt).toBeVisible();

  await page.goBack();
  await expect(prompt).toBeHidden();
  // The home screen still showing means the sheet used up the step back.
  await expect(app.screen('homePage')).toBeVisible();
});
