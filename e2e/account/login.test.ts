/*
 * Tries the ways into an account: SMS code, password, WeChat with and without a bound number, and
 * the one-tap page. Most tests begin as a guest who taps an entry that needs a login, then log in
 * by one of the ways, and finally expect that entry to open by itself and the tab to carry the
 * right name. The helpers for the first and last part frame the login under test.
 */
import { DEMO_CUSTOMER } from '../../backend/seed/customers';
import type { AppDriver } from '../support/AppDriver';
import { authoriseWechat, bindMobile, enterSmsCode, logInByCode } from '../support/logIn';
import { expect, test } from '../support/test';

const NEW_MOBILE = '13700137000';

/** A guest's tap on an entry that needs a login. */
async function askForFollowedHouses(app: AppDriver) {
  await expect.poll(() => app.currentScene()).toBe('homePage');
  await app.tab('我的').click();
  await expect(app.screen('setting')).toContainText('登陆/注册');
  await app.button('setting', '关注房源').click();
}

async function expectResumedAs(app: AppDriver, name: string) {
  // Nothing is tapped between the login and this check, so the list can only be there because the
  // login resumed the tap made as a guest.
  await expect(app.screen('attentionHouse')).toBeVisible();
  await app.button('attentionHouse', '返回').click();
  await expect(app.screen('setting')).toContainText(name);
}

async function logInByPassword(app: AppDriver, mobile: string, password: string) {
  const login = app.screen('otherMobileLogin');
  await login.getByPlaceholder('请输入手机号').fill(mobile);
  await login.getByPlaceholder('请输入密码').fill(password);
  // Unlike click, check leaves a ticked box ticked, so the helper can be run twice on the same
  // form, as after a mistyped password.
  await login.getByRole('checkbox').check();
  await app.button('otherMobileLogin', '立即登录').click();
}

async function choosePasswordLogin(app: AppDriver) {
  await app.button('otherMobileLogin', '其他方式登录').click();
  await app.button('otherMobileLogin', '账号密码登录>').click();
}

test('a login by SMS code opens the chosen entry, fills the tab and outlives a restart', async ({ app, page }) => {
  await app.start();
  await askForFollowedHouses(app);
  await logInByCode(app);
  await expectResumedAs(app, DEMO_CUSTOMER.name);
  for (const text of ['诚邀您评价经纪人', '通知签约', '更多操作'])
    await expect(app.screen('setting')).toContainText(text);

  // A reload drops all that the page held in memory, so the name can come back only through a
  // login that was stored.
  await page.reload();
  await app.tab('我的').click();
  await expect(app.screen('setting')).toContainText(DEMO_CUSTOMER.name);
});

test('a new customer registers, mistypes the password once and logs in with it', async ({ app }) => {
  await app.start();
  await askForFollowedHouses(app);
  await choosePasswordLogin(app);
  await app.button('otherMobileLogin', '注册').click();

  const form = app.screen('register');
  await form.getByPlaceholder('请输入手机号').fill(NEW_MOBILE);
  await enterSmsCode(app, form, NEW_MOBILE);
  await form.getByPlaceholder('请输入密码').fill('home2026');
  await form.getByRole('checkbox').click();
  await app.button('register', '注册').click();

  // Registering has to lead back to the password form, since no step here opens it. The password
  // is wrong in its last digit only.
  await logInByPassword(app, NEW_MOBILE, 'home2025');
  await expect(app.toast('手机号或密码错误')).toBeVisible();
  await logInByPassword(app, NEW_MOBILE, 'home2026');
  // The entry chosen before the registration still opens, so neither the detour nor the refused
  // login may forget it. The name comes from the last four digits of 13700137000.
  await expectResumedAs(app, '用户7000');
});

test('a login by WeChat opens the chosen entry', async ({ app }) => {
  await app.start();
  await askForFollowedHouses(app);
  await authoriseWechat(app, '允许（演示客户林晓雨的微信）');
  await expectResumedAs(app, DEMO_CUSTOMER.name);
});

test('a WeChat account without a number binds one, and the chosen entry opens', async ({ app }) => {
  await app.start();
  await askForFollowedHouses(app);
  await authoriseWechat(app, '允许（新用户的微信，未绑定手机号）');
  await bindMobile(app, 'bindingMobile', NEW_MOBILE);
  await expectResumedAs(app, '用户7000');
});

test('the one-tap page logs a bound WeChat account in', async ({ app, page }) => {
  await app.start();
  await app.tab('我的').click();
  // The page is opened directly and not through an entry, so there is nothing to resume and the
  // test looks for the name on the tab.
  await app.open('login');
  await app.button('login', '微信登录').click();
  await page.getByRole('button', { name: '允许（演示客户林晓雨的微信）' }).click();
  await expect(app.screen('setting')).toContainText(DEMO_CUSTOMER.name);
});

test('a customer resets the password and logs in with the new one', async ({ app }) => {
  await app.start({ loggedIn: true });
  await app.tab('我的').click();
  await app.button('setting', /点我修改头像/).click();
  // Anchored at the start because the button's name may hold more than the label.
  await app.button('customerView', /^密码/).click();
  const form = app.screen('resetPassword');
  await form.getByPlaceholder('请输入手机号').fill(DEMO_CUSTOMER.phone);
  await enterSmsCode(app, form, DEMO_CUSTOMER.phone);
  await form.getByPlaceholder('请输入新密码').fill('home2026');
  await app.button('resetPassword', '提交').click();

  // The login form is expected without being opened, so a reset has to end the running login and
  // lead there.
  await choosePasswordLogin(app);
  await logInByPassword(app, DEMO_CUSTOMER.phone, 'home2026');
  // No entry was waiting for this login, so the test goes to the tab itself.
  await app.tab('我的').click();
  await expect(app.screen('setting')).toContainText(DEMO_CUSTOMER.name);
});
