/*
 * Takes one account through its whole life in a single test: login by WeChat, profile changes, a
 * new number, logout and cancellation. The steps share one page and one server state, and each
 * starts on the screen and with the data that the step before left, so they cannot be reordered or
 * run alone. The account belongs to FIRST_MOBILE until the fourth step moves it to SECOND_MOBILE.
 */
import type { AppDriver } from '../support/AppDriver';
import { authoriseWechat, bindMobile, enterSmsCode, logInByCode } from '../support/logIn';
import { expect, test } from '../support/test';

const FIRST_MOBILE = '13700137000';
const SECOND_MOBILE = '13600136000';

/**
 * The name of a row's button holds its value as well as its label, so only the start is matched.
 * The label goes into the pattern unescaped and must not contain special characters.
 */
const row = (app: AppDriver, label: string) => app.button('customerView', new RegExp(`^${label}`));

async function openLogin(app: AppDriver) {
  // Besides the first start, this also follows a change of number, a logout and a cancellation,
  // each of which has to bring the app back to the home page first.
  await expect.poll(() => app.currentScene()).toBe('homePage');
  await app.tab('我的').click();
  await app.button('setting', /登陆\/注册/).click();
}

const openProfile = (app: AppDriver) => app.button('setting', /点我修改头像/).click();

test('an account from its first login by WeChat to its cancellation', async ({ app, page }) => {
  test.slow();
  // A locator is looked up anew at each use, so this one also serves after the later login.
  const picture = app.screen('customerView').locator('img[src*="app_avatar_08"]');
  await app.start();

  await test.step('log in with WeChat and bind a number', async () => {
    await openLogin(app);
    await authoriseWechat(app, '允许（新用户的微信，未绑定手机号）');
    await bindMobile(app, 'bindingMobile', FIRST_MOBILE);
    await openProfile(app);
    // The mask keeps the first three and last four digits: 13700137000 becomes 137****7000.
    await expect(row(app, '手机号')).toContainText('137****7000');
  });

  await test.step('change picture and sex', async () => {
    await row(app, '头像').click();
    const panel = page.getByRole('dialog', { name: '修改头像' });
    await panel.getByRole('button', { name: '使用Corvel系列头像' }).click();
    await panel.getByRole('radio', { name: '头像8' }).click();
    await panel.getByRole('button', { name: '确认' }).click();
    await expect(picture).toBeVisible();

    await row(app, '性别').click();
    // Only a request whose body sets the sex counts, and the wait starts before the tap that sends
    // it. Requests without a body have null as postData, which ends as false.
    const saved = page.waitForResponse((response) => response.request().postData()?.includes('"sex":1') ?? false);
    await page.getByRole('button', { name: '男', exact: true }).click();
    await saved;
  });

  await test.step('change the name, on the page that only a link opens', async () => {
    await app.open('examples', { page: 'web' });
    // The button lies in a page inside an iframe, where locators of the outer page do not reach.
    await app.screen('examples').frameLocator('iframe').getByRole('button', { name: '设置昵称' }).click();
    await app.screen('customerFieldEdit').getByPlaceholder('请输入昵称').fill('嘉州阿南');
    await app.button('customerFieldEdit', '保存').click();
    await app.button('examples', '返回').click();
  });

  await test.step('change the number and log in with the new one', async () => {
    await row(app, '手机号').click();
    const check = app.screen('verificationMobile');
    await check.getByPlaceholder('请输入手机号').fill(FIRST_MOBILE);
    // The old number has to be proved by a code before the new one can be bound.
    await enterSmsCode(app, check, FIRST_MOBILE);
    await app.button('verificationMobile', '验证').click();
    await bindMobile(app, 'bindingNewMobile', SECOND_MOBILE);

    await openLogin(app);
    await logInByCode(app, SECOND_MOBILE);
    await openProfile(app);
    await expect(row(app, '手机号')).toContainText('136****6000');
  });

  await test.step('log out, and come back to the same profile', async () => {
    await row(app, '退出登录').click();
    await openLogin(app);
    await logInByCode(app, SECOND_MOBILE);
    await openProfile(app);
    // Name, sex and picture were set before the number changed, so finding them here shows that
    // they belong to the account and not to the number.
    await expect(app.screen('customerView')).toContainText('嘉州阿南');
    await expect(row(app, '性别')).toContainText('男');
    await expect(picture).toBeVisible();
  });

  await test.step('cancel the account, after which its number starts from nothing', async () => {
    await row(app, '注销服务').click();
    await app.button('cancelAccount', '注销').click();
    await expect(app.toast('请先阅读注销协议')).toBeVisible();
    await app.screen('cancelAccount').getByRole('checkbox').click();
    await app.button('cancelAccount', '注销').click();

    const check = app.screen('verificationMobile');
    // The field shows the masked number, while the helper below is given the full one.
    await expect(check.getByPlaceholder('请输入手机号')).toHaveValue('136****6000');
    await enterSmsCode(app, check, SECOND_MOBILE);
    await app.button('verificationMobile', '验证').click();

    await openLogin(app);
    await logInByCode(app, SECOND_MOBILE);
    // A fresh account is named after the last four digits, 13600136000 giving 用户6000. The old name
    // would mean that the cancelled account had come back.
    await expect(app.screen('setting')).toContainText('用户6000');
  });
});
