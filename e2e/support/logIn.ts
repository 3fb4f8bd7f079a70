import type { Locator } from '@playwright/test';
import { DEMO_CUSTOMER } from '../../backend/seed/customers';
import type { AppDriver } from './AppDriver';

/** On the login screen, which a guarded action has opened: logs in by SMS code, and waits until the screen has gone. */
export async function logInByCode(app: AppDriver, mobile: string = DEMO_CUSTOMER.phone): Promise<void> {
  const login = app.screen('otherMobileLogin');
  await login.getByRole('button', { name: '其他方式登录' }).click();
  await login.getByPlaceholder('请输入手机号').fill(mobile);
  await enterSmsCode(app, login, mobile);
  await login.getByRole('checkbox').click();
  await login.getByRole('button', { name: '立即登录' }).click();
  await login.waitFor({ state: 'hidden' });
}

/** Reads the picture code, asks for the SMS code and types it in. */
export async function enterSmsCode(app: AppDriver, form: Locator, mobile: string): Promise<void> {
  await form.getByRole('button', { name: '换一张校验码图片' }).locator('img').waitFor();
  await form.getByPlaceholder('请输入校验码').fill(await app.pictureCode());
  await form.getByRole('button', { name: /^获取(短信)?验证码$/ }).click();
  await form.getByRole('button', { name: '重新获取' }).waitFor();
  await form.getByPlaceholder('请输入短信验证码').fill(await app.smsCode(mobile));
}

/** On the login screen: agrees to the terms, and answers WeChat's question with the button `whose`. */
export async function authoriseWechat(app: AppDriver, whose: string): Promise<void> {
  await app.screen('otherMobileLogin').getByRole('checkbox').check();
  await app.button('otherMobileLogin', '一键登录').click();
  await app.page.getByRole('dialog', { name: '微信授权登录' }).getByRole('button', { name: whose }).click();
}

/** On a screen that binds a number: proves it and sends the form. */
export async function bindMobile(app: AppDriver, screen: string, mobile: string): Promise<void> {
  await app.screen(screen).getByPlaceholder('请输入新手机号').fill(mobile);
  await enterSmsCode(app, app.screen(screen), mobile);
  await app.button(screen, '提交').click();
}
