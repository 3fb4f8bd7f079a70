/*
 * Checks the example pages in the running app, each opened by its name through one helper. The
 * first test walks through them and reads their accessibility tree for unnamed controls and
 * missing values; the second tries a form in a popup with a wrong and then a right code.
 */
import type { AppDriver } from '../support/AppDriver';
import { expect, test } from '../support/test';

async function openExamples(app: AppDriver, page: string) {
  await app.settle();
  await app.open('examples', { page });
  return app.screen('examples');
}

test('every control of the example pages has a name and stands on its own, and no text shows a missing value', async ({
  app,
}) => {
  test.slow();
  await app.start({ loggedIn: true });
  for (const page of ['houses', 'estates', 'owner', 'layouts', 'pages', 'forms', 'filters']) {
    const screen = await openExamples(app, page);
    // An empty screen would pass the checks below, so something must have been drawn first.
    await expect(screen.getByRole('heading').first()).toBeVisible();
    await app.settle();
    const read = await screen.ariaSnapshot();
    // A named control reads `- button "Save"` in the snapshot and doesn't match, as a quote
    // follows the role; `- button` or `- button [disabled]` does. With the `g` flag `match`
    // returns the offending lines, which the failure then shows, or null.
    expect(read.match(/- (button|checkbox|radio|tab|textbox)( \[.*\])?(:.*)?$/gm), page).toBeNull();
    expect(read, page).not.toMatch(/undefined|NaN|null/);
    await expect(screen.locator('button button'), page).toHaveCount(0);
    await app.page.goBack();
  }
});

test('a promotion code binds its agent; a wrong one is refused and stays in the field', async ({ app }) => {
  await app.start({ loggedIn: { mobile: '13900139000' } });
  const screen = await openExamples(app, 'layouts');
  await screen.getByRole('button', { name: 'PromotionCode' }).click();
  const popup = app.page.getByRole('dialog', { name: '推广码' });
  const field = popup.getByRole('textbox');

  await field.fill('123');
  await field.press('Enter');
  await expect(popup.getByRole('alert')).toHaveText('邀请码不存在');
  await expect(field).toHaveValue('123');
  await field.fill('881002');
  await popup.getByRole('button', { name: '提交' }).click();
  await expect(popup.getByRole('alert')).toHaveText('绑定成功');
  await expect(popup).toBeHidden();
});
