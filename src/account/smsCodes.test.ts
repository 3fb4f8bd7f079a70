/*
 * Puts the SMS part of the account forms through common tests: input that is turned down, the
 * countdown between two codes, and a refusal by the server. FORMS builds a model by name, and
 * `open` hands out just its sms object, so one table can cover several forms. Whether a code was
 * asked for is read from the POST requests that reached the scripted server. Each test starts with
 * a new scene, a picture ready to load and a customer on record.
 */
import { nimStore } from '#/core/nimStore';
import type { ScreenVisit } from '#/core/screen';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { removeLoading } from '#/platform/dialogs';
import { toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { accountScene, CUSTOMER, fillIn, MOBILE } from './account.fixture';
import { BindingMobileModel } from './login/BindingMobile.model';
import { OtherMobileLoginModel } from './login/OtherMobileLogin.model';
import { RegisterModel } from './register/Register.model';
import { BindingNewMobileModel } from './security/BindingNewMobile.model';
import { ResetPasswordModel } from './security/ResetPassword.model';
import { VerificationMobileModel } from './security/VerificationMobile.model';

const FORMS = {
  login: (visit: ScreenVisit) => new OtherMobileLoginModel(visit, {}),
  register: (visit: ScreenVisit) => new RegisterModel(visit),
  binding: (visit: ScreenVisit) => new BindingMobileModel(visit, { customerRegisterVo: { nickName: '小雨' } }),
  // Without customerRegisterVo the same model turns down a request for a code with a complaint
  // about the WeChat login.
  bindingWithoutWechat: (visit: ScreenVisit) => new BindingMobileModel(visit, {}),
  reset: (visit: ScreenVisit) => new ResetPasswordModel(visit),
  oldNumber: (visit: ScreenVisit) => new VerificationMobileModel(visit, {}),
  deletion: (visit: ScreenVisit) => new VerificationMobileModel(visit, { isCancellation: true }),
  newNumber: (visit: ScreenVisit) => new BindingNewMobileModel(visit),
};
type Form = keyof typeof FORMS;

let scene: ReturnType<typeof accountScene>;
/**
 * The screen is visited as 'register' whatever the form, since only the sms object is used.
 */
const open = (form: Form) => FORMS[form](scene.screens.visit('register')).sms;
/**
 * Loading the picture is not a POST, so it does not count as asking for a code.
 */
const posts = () => scene.server.requests.filter(({ method }) => method === 'POST');

beforeEach(() => {
  scene = accountScene();
  scene.server.answer('/wechat/captcha/image', { img: 'R0lG', uuid: 'picture-1' });
  // Must come before a form is built: the deletion form takes its phone number from this record in
  // the constructor, and the old number is compared with it.
  nimStore.update({ currentUserInfo: CUSTOMER });
});

// Where both number and picture code are wrong or missing, the expected message shows which is
// checked first: the number.
test.each<[Form, Parameters<typeof fillIn>[1], string]>([
  ['login', { mobile: '', picture: '' }, '请输入手机号'],
  ['login', { mobile: '12800138000', picture: '' }, '请输入正确手机号'],
  ['login', { picture: '' }, '请输入校验码'],
  ['register', { mobile: '' }, '请输入正确手机号'],
  ['register', { picture: '' }, '请输入校验码'],
  ['bindingWithoutWechat', { mobile: '' }, '微信登录失败，请使用手机号登录'],
  ['oldNumber', { mobile: '13900139000', picture: '' }, '输入的手机号不是登录的手机号'],
  ['deletion', { picture: '' }, '请输入校验码'],
])('%s with %j asks for no code', async (form, typed, complaint) => {
  const sms = open(form);
  fillIn(sms, typed);
  await sms.request();
  expect(toasts()).toEqual([complaint]);
  expect(posts()).toEqual([]);
});

// The last column holds the messages after a tap during the countdown. It is empty for oldNumber
// and deletion, whose model sets isDeafWhileCounting.
test.each<[Form, string, string | undefined, string[]]>([
  ['login', HttpConfig.CORVEL_LOGIN_SEND_CODE, MOBILE, ['44秒后再试']],
  ['register', HttpConfig.CORVEL_REGIST_SEND_CODE, MOBILE, ['44秒后再试']],
  ['binding', HttpConfig.SEND_BINDW_NEW_MOBILE_CODE, MOBILE, ['44秒后再试']],
  ['reset', HttpConfig.CORVEL_RESETPASS_SEND_CODE, MOBILE, ['44秒后再试']],
  ['oldNumber', HttpConfig.SEND_VERIFIVATION_CODE, MOBILE, []],
  ['deletion', HttpConfig.SEND_ACCOUNT_DEL_CODE, undefined, []],
  ['newNumber', HttpConfig.SEND_BINDW_NEW_MOBILE_CODE, MOBILE, ['44秒后再试']],
])('%s asks for one code a minute', async (form, path, mobile, onEarlyTap) => {
  scene.server.answer(path, true);
  const sms = open(form);
  const idleLabel = sms.codeTextShow;
  await settle();
  // Typed with spaces, which must be gone from the number that is sent.
  fillIn(sms, { mobile: '138 0013 8000' });
  // Two taps at the same moment must lead to a single request.
  await Promise.all([sms.request(), sms.request()]);
  expect(sms.codeTextShow).toBe('(59s)重新获取');

  // The countdown starts at 59, so after 15 seconds 44 are left, the number named in the message.
  jest.advanceTimersByTime(15_000);
  await sms.request();
  expect(toasts()).toEqual(onEarlyTap);
  expect(posts().map(({ body }) => body)).toEqual([{ code: '8831', uuid: 'picture-1', mobile }]);

  // 15,000 and 44,999 make 59,999 ms, one short of the minute: the label still counts, at 0. The
  // next millisecond brings back the idle label, and a new code can be asked for.
  jest.advanceTimersByTime(44_999);
  expect(sms.codeTextShow).toBe('(0s)重新获取');
  jest.advanceTimersByTime(1);
  expect(sms.codeTextShow).toBe(idleLabel);
  await sms.request();
  expect(posts()).toHaveLength(2);
});

test('a refusal starts no countdown and renews the picture', async () => {
  scene.server.refuse(HttpConfig.CORVEL_LOGIN_SEND_CODE, 400, '校验码错误');
  const sms = open('login');
  const onRefresh = jest.fn();
  // Takes the place of the picture field on the screen, so that its renewal can be counted.
  sms.pictureField.current = { onRefresh };
  fillIn(sms);
  await sms.request();
  expect([toasts(), sms.codeTextShow]).toEqual([['校验码错误'], '获取验证码']);
  expect(onRefresh).toHaveBeenCalledTimes(1);
});

test('the registration keeps the typed picture code, and sends it with the new picture', async () => {
  scene.server.refuse(HttpConfig.CORVEL_REGIST_SEND_CODE, 400, '校验码错误');
  const sms = open('register');
  await settle();
  fillIn(sms);
  // Set only after 'picture-1' has loaded, so it is the renewal after the refusal that receives
  // 'picture-2'.
  scene.server.answer('/wechat/captcha/image', { img: 'R0lG', uuid: 'picture-2' });
  await settle(sms.request);
  expect(toasts()).toEqual(['校验码错误']);

  removeLoading();
  await sms.request();
  // Index 1 is the second request. Nothing was typed in between, so 8831 is the code from before,
  // now paired with the new picture's uuid.
  expect(posts()[1]?.body).toMatchObject({ code: '8831', uuid: 'picture-2' });
});
