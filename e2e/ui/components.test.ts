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
  for (const page of ['houses', 'feed', 'estates', 'agents', 'owner', 'layouts', 'pages', 'forms', 'filters']) {
    const screen = await openExamples(app, page);
    await expect(screen.getByRole('heading').first()).toBeVisible();
    await app.settle();
    const read = await screen.ariaSnapshot();
    expect(read.match(/- (button|checkbox|radio|tab|textbox)( \[.*\])?(:.*)?$/gm), page).toBeNull();
    expect(read, page).not.toMatch(/undefined|NaN|null/);
    await expect(screen.locator('button button'), page).toHaveCount(0);
    await app.page.goBack();
  }
});

test('an owner finds agents for her houses, reads the agreement and learns why a house is down', async ({ app }) => {
  await app.start({ loggedIn: true });
  const screen = await openExamples(app, 'owner');
  const dialog = (name: string) => app.page.getByRole('dialog', { name });
  const promote = async (house: number, action: string) => {
    await screen.getByRole('button', { name: '去推广' }).nth(house).press('Enter');
    await dialog('请选择').getByRole('button', { name: action }).press('Enter');
  };
  const dismiss = async (name: string, text: RegExp) => {
    await expect(dialog(name)).toContainText(text);
    await app.page.keyboard.press('Escape');
    await expect(dialog(name)).toBeHidden();
  };

  await promote(0, '委托联卖');
  await dismiss('选择经纪人', /联卖协议邀请时间:\d{4}-/);
  await expect(screen.getByRole('button', { name: '去推广' }).first()).toBeFocused();
  await promote(0, '升级vu好房');
  await dismiss('选择经纪人', /有限公司/);
  await promote(0, '联系经纪人');
  await dialog('选择经纪人')
    .getByRole('button', { name: /有限公司/ })
    .first()
    .press('Enter');
  await dismiss('呼叫经纪人', /电话号码:\d/);
  await promote(1, '联系经纪人');
  await dismiss('呼叫经纪人', /电话号码:\d/);

  for (const [house, title] of ['主动下架', '核销下架'].entries()) {
    await screen.getByRole('button', { name: '下架原因' }).nth(house).click();
    await app.page.getByRole('alertdialog', { name: title }).getByRole('button', { name: '确定' }).click();
    await expect(screen.getByText(title).first()).toBeVisible();
  }

  await promote(1, '查看协议');
  await expect(app.screen('myWebView').frameLocator('iframe').getByRole('heading', { level: 1 })).toContainText('联卖');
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
