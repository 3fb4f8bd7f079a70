/*
 * Drives the login operations over HTTP against a local brokerage, the way the app does. Most
 * steps need an SMS code, which needs a solved picture first; the helpers fetch both, reading the
 * secrets from the /test routes. Several tests need NEW_MOBILE to be unknown although others open
 * an account for it, and one moves the clock, so each test relies on starting from the seeded
 * brokerage.
 */
import type { Captcha, CustomerRegisterVo, LoginResult } from '#/core/records/customer';
import type { DealContract } from '#/core/records/deal';
import { type Caller, caller, localBrokerage } from '#test/localBrokerage';
import { DEMO_CUSTOMER, OTHER_CUSTOMER } from '../seed/customers';

const { guest, logIn, origin } = localBrokerage();
const NEW_MOBILE = '13712345678';
const TOKENS = '/auth/appClientAuthorization/accesstoken';
const ME = '/auth/appClientCustomer/me';

/**
 * The second request does not say which picture it means, so the two must follow each other
 * directly. A picture drawn in between would pair this uuid with other digits.
 */
async function readPicture() {
  const { uuid } = (await guest.get<Captcha>('/wechat/captcha/image')).data;
  return { uuid, code: (await guest.get<string>('/test/captcha')).data };
}

/**
 * The purpose is the end of the route's name. The verification route needs a login, hence the
 * asker, while the code itself is read as a guest by number.
 */
async function smsCode(purpose: string, mobile: string, asker: Caller = guest) {
  const sent = await asker.post(`/wechat/vaild/code/send/appClient${purpose}`, { mobile, ...(await readPicture()) });
  expect(sent.code).toBe(0);
  return (await guest.get<string>('/test/code', { mobile })).data;
}

test('a picture code is a GIF and allows one guess', async () => {
  const { img = '' } = (await guest.get<Captcha>('/wechat/captcha/image')).data;
  expect(Buffer.from(img, 'base64').toString('latin1', 0, 3)).toBe('GIF');

  const picture = await readPicture();
  const send = (code: string) =>
    guest.post('/wechat/vaild/code/send/appClientLogin', { ...picture, code, mobile: NEW_MOBILE });
  // Codes are drawn from 1000 upwards, so 0000 is a wrong guess every time. It uses the picture
  // up, which is why the right digits fail on the next line.
  expect((await send('0000')).message).toBe('校验码错误');
  expect((await send(picture.code)).message).toBe('校验码已失效，请重新输入');
});

test('an SMS code serves once, for its number and its purpose, for five minutes', async () => {
  const login = async (mobile: string, vaildCode: string) =>
    (await guest.post(`${TOKENS}/appClient`, { mobile, vaildCode })).code;
  // The demo number is used because a reset code is sent only to a number that has an account.
  expect(await login(DEMO_CUSTOMER.phone, await smsCode('ResetPassword', DEMO_CUSTOMER.phone))).not.toBe(0);

  const code = await smsCode('Login', NEW_MOBILE);
  // Trying the code with another number must not use it up, since the next line still logs in with
  // it.
  expect(await login(DEMO_CUSTOMER.phone, code)).not.toBe(0);
  expect(await login(NEW_MOBILE, code)).toBe(0);
  expect(await login(NEW_MOBILE, code)).not.toBe(0);

  const late = await smsCode('Login', NEW_MOBILE);
  // The limit is 300 seconds, so this is one second past it.
  await guest.post('/test/time', { advance: 301_000 });
  expect(await login(NEW_MOBILE, late)).not.toBe(0);
});

test("registering with an agent's code binds the agent, and the token serves its own edition only", async () => {
  const form = { mobile: NEW_MOBILE, password: 'abc12345', vaildCode: await smsCode('RegistV2', NEW_MOBILE) };
  expect((await guest.post(`${TOKENS}/appClientRegist`, { ...form, invitedCode: '1' })).message).toBe('邀请码不存在');
  // The same SMS code serves again, because the refused invitation code was found out before the
  // SMS code was redeemed.
  expect((await guest.post(`${TOKENS}/appClientRegist`, { ...form, invitedCode: '881002' })).code).toBe(0);

  const login = (password: string) => guest.post<LoginResult>(`${TOKENS}/appClient`, { mobile: NEW_MOBILE, password });
  expect((await login('abc12346')).message).toBe('手机号或密码错误');
  const Authorization = (await login('abc12345')).data[0]?.accessToken ?? '';
  const agent = await caller(origin, { Authorization }).get('/auth/customer/recommendAgentDetail');
  expect(agent.data).toMatchObject({ promoCode: '881002' });
  // The token was issued under the default mode. Sent with another edition's USER-MODE, it counts
  // as no login at all.
  expect((await caller(origin, { Authorization, 'USER-MODE': 'app_client_dalvy' }).get(ME)).status).toBe(401);
});

test('only a record that the binding check gave out logs in by WeChat, and as its own customer', async () => {
  const check = async (code: string) =>
    (await guest.get<CustomerRegisterVo>('/wechat/wx/authorization/checkAccountBinding', { code })).data;
  const login = (record: object) => guest.post<LoginResult>(`${TOKENS}/app/appClientWxLogin`, record);

  expect((await login({ mobile: DEMO_CUSTOMER.phone })).code).not.toBe(0);
  // This WeChat user is bound to nobody, so adding a customer's number to the record must not be
  // enough.
  expect((await login({ ...(await check('new-1')), mobile: DEMO_CUSTOMER.phone })).code).not.toBe(0);
  // The record belongs to the second customer and only the number is swapped. The login must
  // follow the record and ignore the number.
  const forged = await login({ ...(await check('other')), mobile: DEMO_CUSTOMER.phone });
  expect(forged.data[0]?.customer.phone).toBe(OTHER_CUSTOMER.phone);

  const binding = { ...(await check('new-1')), mobile: NEW_MOBILE, vaildCode: await smsCode('Binding', NEW_MOBILE) };
  expect((await guest.post(`${TOKENS}/appClientWxLogin`, binding)).code).toBe(0);
  expect((await check('new-1')).mobile).toBe(NEW_MOBILE);
});

test('a number changes only after the present one was proved; the login ends with it, and the real-name check does not', async () => {
  const customer = await logIn();
  const form = { mobile: NEW_MOBILE, vaildCode: await smsCode('Binding', NEW_MOBILE) };
  const change = () => customer.post('/auth/appClientAuthorization/modifyPhoneNumber', form);
  // The proof is checked before the code for the new number is redeemed, so the same form can be
  // sent again below.
  expect((await change()).message).toBe('请先验证原手机号');

  const code = await smsCode('Verification', DEMO_CUSTOMER.phone, customer);
  await customer.post('/wechat/vaild/code/check/appClientVerification', { account: DEMO_CUSTOMER.phone, code });
  expect((await change()).code).toBe(0);
  expect((await customer.get(ME)).status).toBe(401);
  const renamed = await logIn(NEW_MOBILE);
  // The guid stays the same under the new number, and the customer's records are kept under the
  // guid.
  expect((await renamed.get(ME)).data).toMatchObject({ guid: DEMO_CUSTOMER.guid });
  const [contract] = (await renamed.get<DealContract[]>('/house/customer/online/contract/status')).data;
  expect(await (await fetch(contract?.signUrl ?? '')).text()).toContain('请在下方签名');
});
