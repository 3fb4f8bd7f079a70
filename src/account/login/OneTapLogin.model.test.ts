/*
 * Runs the WeChat login of the one-tap page against a mocked WeChat and a scripted server. Each
 * test gets a new scene and a new page, with WeChat installed and answering with a code; a test
 * overrides only the step that is to fail.
 */
import { on } from '#/core/events';
import { isLoggedIn } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openDialogs } from '#/platform/dialogs';
import { wechat } from '#/platform/wechat';
import { closeAlerts, toasts } from '#test/dialogs';
import { accountScene, LOGIN, MOBILE } from '../account.fixture';
import { OneTapLoginModel } from './OneTapLogin.model';

jest.mock('#/platform/push');
jest.mock('#/platform/wechat');

let scene: ReturnType<typeof accountScene>;
let page: OneTapLoginModel;

beforeEach(() => {
  scene = accountScene();
  jest.mocked(wechat.isInstalled).mockResolvedValue(true);
  jest.mocked(wechat.authorise).mockResolvedValue({ code: 'wx-code' });
  page = new OneTapLoginModel(scene.screens.visit('login'), {});
});

test('a failed check is shown, and the next authorisation logs in without an SMS code', async () => {
  scene.server.refuse(HttpConfig.CHECK_ACCOUNT_BINDING, 400, '微信授权码无效');
  await page.logInByWechat();
  expect(toasts()).toEqual(['微信授权码无效']);

  // The same page object tries again, so the failed check must have released the login. This time
  // the check finds a mobile, and the login needs no code from the customer.
  scene.server.answer(HttpConfig.CHECK_ACCOUNT_BINDING, { mobile: MOBILE });
  scene.server.answer(HttpConfig.WX_LOGIN_REGIST, LOGIN);
  const renewsHome = jest.fn();
  on('refrenshHomeList', renewsHome);
  await page.logInByWechat();
  // The login page has been popped, which leaves main alone.
  expect([isLoggedIn(), scene.screens.keys()]).toEqual([true, ['main']]);
  expect(renewsHome).toHaveBeenCalledTimes(1);
});

test('a refused authorisation is shown with its reason', async () => {
  jest.mocked(wechat.authorise).mockRejectedValue({ code: -2, message: '已取消' });
  await page.logInByWechat();
  expect(openDialogs.alerts[0]).toMatchObject({ title: '登录授权发生错误：', message: '已取消' });
  closeAlerts();
});
