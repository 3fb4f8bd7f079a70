import { isLoggedIn } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { accountScene, fillIn, MOBILE } from '../account.fixture';
import { RegisterModel } from './Register.model';

let scene: ReturnType<typeof accountScene>;
let form: RegisterModel;
const registrations = () => scene.server.requestsTo(HttpConfig.AUTH_REGISTER_GET).map(({ body }) => body);

beforeEach(() => {
  scene = accountScene();
  scene.server.answer('/wechat/captcha/image', { img: 'R0lG', uuid: 'picture-1' });
  scene.server.answer(HttpConfig.AUTH_REGISTER_GET, true);
  scene.screens.visit('otherMobileLogin');
  form = new RegisterModel(scene.screens.visit('register'));
  fillIn(form.sms);
  form.toggleAgreement();
});

test.each(['', 'abc12', 'abcde1234!', 'a'.repeat(19)])('the password "%s" is refused', async (password) => {
  form.typePassword(password);
  await form.register();
  expect([toasts(), registrations()]).toEqual([['密码长度为6-18位且只能位数字和字母'], []]);
});

test('nobody registers without the tick', async () => {
  form.typePassword('abc123');
  form.toggleAgreement();
  await form.register();
  expect([toasts(), registrations()]).toEqual([['请确认已阅读相关协议，并勾选！'], []]);
});

test('registers once, and returns to the login screen when the toast has gone', async () => {
  const password = 'aB3'.repeat(6);
  form.typePassword(password);
  await form.register();
  await form.register();
  expect(registrations()).toEqual([{ mobile: MOBILE, vaildCode: '1234', password, invitedCode: '' }]);
  expect([toasts(), scene.screens.front().key]).toEqual([['注册成功，请登录'], 'register']);

  jest.advanceTimersByTime(2000);
  expect([scene.screens.front().key, isLoggedIn()]).toEqual(['otherMobileLogin', false]);
});
