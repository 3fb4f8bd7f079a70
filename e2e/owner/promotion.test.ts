/*
 * Takes an owner through the ways to promote her houses, mostly by keyboard, then through the
 * reasons on the last tab and an agreement on the first. Dialogs recur under the same names, so
 * each is closed before the next opens.
 */
import { expect, test } from '../support/test';

test('an owner finds agents for her houses, reads the agreement and learns why a house is down', async ({ app }) => {
  test.slow();
  await app.start({ loggedIn: true });
  await app.settle();
  await app.open('myBusinessList');
  const screen = app.screen('myBusinessList');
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

  await dialog('完善房源领津贴').getByRole('button', { name: '关闭' }).click();
  await promote(0, '委托联卖');
  await dismiss('选择经纪人', /联卖协议邀请时间:\d{4}-/);
  // Closing the dialogs must give the focus back to the button that opened them, or keyboard users
  // lose their place.
  await expect(screen.getByRole('button', { name: '去推广' }).first()).toBeFocused();
  await promote(0, '升级vu好房');
  await dismiss('选择经纪人', /有限公司/);
  await promote(0, '联系经纪人');
  await dialog('选择经纪人')
    .getByRole('button', { name: /有限公司/ })
    .first()
    .press('Enter');
  await dismiss('呼叫经纪人', /电话号码:\d/);
  // The second house goes straight to the call, without a choice among agents.
  await promote(1, '联系经纪人');
  await dismiss('呼叫经纪人', /电话号码:\d/);

  await screen.getByRole('tab').last().click();
  // The position of a reason is also that of its button: 0 for the first, 1 for the second.
  for (const [house, reason] of ['家里商量后决定先自住', '核销下架'].entries()) {
    await expect(screen.getByText(reason)).toBeVisible();
    await screen.getByRole('button', { name: '下架原因' }).nth(house).click();
    await dismiss('下架原因', new RegExp(reason));
  }

  await screen.getByRole('tab').first().click();
  await promote(1, '查看协议');
  await expect(app.screen('myWebView').frameLocator('iframe').getByRole('heading', { level: 1 })).toContainText('联卖');
});
