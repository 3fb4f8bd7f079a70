/*
 * Checks that the app starts and stays usable under bad conditions: a server that drops out, an
 * expired login, damaged saved values and a lost network. Faults are set up either before the
 * start or between reloads, and the tabs or screens must still open afterwards.
 */
import { expect, test } from '../support/test';

/**
 * The round ends on the home tab, so the first click of a following round changes the tab again.
 */
const TABS = [
  ['看点', 'finder'],
  ['消息', 'message'],
  ['我的', 'setting'],
  ['首页', 'homePage'],
] as const;

test('the app shows its tabs, loses and regains the server, and ends an expired login', async ({ app, page }) => {
  const visitTabs = async () => {
    for (const [title, key] of TABS) {
      await app.tab(title).click();
      await expect(app.screen(key)).toBeVisible();
    }
  };
  const savedToken = () => page.evaluate(() => localStorage.getItem('token'));

  await app.start({ loggedIn: true });
  await visitTabs();

  // Only calls under /api fail, so the reload still gets the page and its scripts.
  await app.control('drop', { path: '/api', times: -1 });
  await page.reload();
  await expect(page.getByRole('alert').filter({ hasText: '请求错误' }).first()).toBeVisible();
  await visitTabs();

  await app.control('mend');
  await app.tab('消息').click();
  await expect(page.getByTestId('unread-badge')).toBeVisible();

  // The wait is set up before the reload, or a quick response could slip by. Code 0 and the token
  // that is still saved then show that the outage did not end the login.
  const numbers = page.waitForResponse(/view\/statis\/customer/);
  await page.reload();
  expect(await (await numbers).json()).toMatchObject({ code: 0 });
  expect(await savedToken()).not.toBeNull();

  await app.returnWithExpiredToken();
  await expect(app.screen('otherMobileLogin')).toBeVisible();
  expect(await savedToken()).toBeNull();
});

// The first text is broken JSON and fails to parse; the second parses, but to a string where an
// object may be expected.
for (const damage of ['{"', '"乱码"']) {
  test(`a store that holds ${damage} everywhere opens the app, and the app reaches its server`, async ({
    app,
    page,
  }) => {
    // An init script runs before the page's own scripts, so the app meets the damage at its very
    // first read.
    await page.addInitScript((text) => {
      for (const key of ['token', 'customer', 'account', 'CHOOSELOCATION', 'CORVEL_COIN']) localStorage[key] = text;
    }, damage);
    const version = page.waitForResponse(/wechat\/version/);
    await app.start();
    expect(await (await version).json()).toMatchObject({ code: 0 });
    await app.settle();
    await expect(app.screen('homePage')).toBeVisible();
  });
}

test('a likely screen opens although the line has gone since the start', async ({ app, page, context }) => {
  test.skip(Boolean(process.env.APP_BUNDLER), 'Only a build fetches screens ahead');
  // This script is taken as the last one fetched ahead. If that order changes, the line could be
  // cut before the search screen's code has arrived.
  const lastOfThem = page.waitForResponse(/OtherMobileLogin-\w+\.js$/);
  await app.start();
  await lastOfThem;
  await context.setOffline(true);

  await app.button('homePage', '请输入小区或商圈名').click();
  await expect(app.screen('searchPage').getByRole('textbox')).toBeVisible();
});
