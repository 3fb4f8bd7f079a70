/*
 * Checks the registration of referral agents and the cross-origin access to the back office
 * against a local brokerage. The first test depends on its order: the refused attempts come first
 * and must leave nothing behind, or the real registration would fail.
 */
import type { CityConfig } from '#/core/records/city';
import { localBrokerage } from '#test/localBrokerage';
import { REGISTERED_REFERRER } from './referrals';

const { guest, logIn } = localBrokerage();
const ACCOUNT = '/auth/agent/mobile/agentAccount';
const REGISTER = '/auth/account/allAgent/lumsey';

test('a customer registers her own number, once, and learns nothing of other numbers', async () => {
  const form = { mobile: '13900139000', trueName: '林青', password: 'secret' };
  const customer = await logIn(form.mobile);
  const other = { mobile: REGISTERED_REFERRER.mobile };
  // These are codes in the envelope. A guest gets no refusal but empty data, which doesn't tell
  // her that the number is registered.
  expect((await customer.get(ACCOUNT, other)).code).toBe(403);
  expect((await customer.post(REGISTER, { ...form, mobile: '13600136000' })).code).toBe(403);
  expect(await guest.get(ACCOUNT, other)).toMatchObject({ status: 200, data: null });

  expect((await customer.post(REGISTER, form)).code).toBe(0);
  // A further field with a value would fail toEqual, so a password handed back would show here.
  expect((await customer.get(ACCOUNT, { mobile: form.mobile })).data).toEqual({
    mobile: form.mobile,
    trueName: '林青',
  });
  expect((await customer.post(REGISTER, form)).message).toBe('该手机号已注册');
});

test('a page of another origin may call the back office with cookies and its header', async () => {
  const { erpIp } = (await guest.get<CityConfig>('/auth/citiesSet/cityCode')).data;
  const { headers } = await fetch(`${erpIp}/corvelv2/GetRegistDepts`, {
    method: 'OPTIONS',
    headers: {
      Origin: 'http://localhost:8081',
      'Access-Control-Request-Method': 'GET',
      'Access-Control-Request-Headers': 'user-mode',
    },
  });
  // A browser rejects a wildcard origin when cookies are sent, so the very origin that asked has
  // to come back.
  expect(['origin', 'credentials', 'headers'].map((name) => headers.get(`access-control-allow-${name}`))).toEqual([
    'http://localhost:8081',
    'true',
    'user-mode',
  ]);
});
