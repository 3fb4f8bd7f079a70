import { expect, type Page } from '@playwright/test';
import type { AppDriver } from './AppDriver';

/** The newest order on the page 线上订房. */
export const orderOf = (app: AppDriver) => app.screen('onlineOrderHouse').getByTestId('order').first();
export const pressOrder = (app: AppDriver, name: string) => orderOf(app).getByRole('button', { name }).click();

/** The first tap on "确认实名" leads to the check, the second tells the order of it. */
export async function proveName(app: AppDriver, name: string) {
  await pressOrder(app, '确认实名');
  await outside(
    app,
    () => app.button('selectDocumentType', '下一步').click(),
    async (check) => {
      await check.getByLabel('姓名').fill(name);
      await check.getByLabel('身份证').fill('511100199001010000');
      await check.getByRole('button', { name: '提交认证' }).click();
      await expect(check.getByText('认证成功')).toBeVisible();
    },
  );
  await pressOrder(app, '确认实名');
}

/** Does something on the page that `tap` opens in the browser, and comes back to the app. */
export async function outside(app: AppDriver, tap: () => Promise<void>, work: (page: Page) => Promise<void>) {
  const [page] = await Promise.all([app.page.waitForEvent('popup'), tap()]);
  await work(page);
  await page.close();
  await comeBack(app);
}

export function comeBack(app: AppDriver) {
  return app.page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
}
