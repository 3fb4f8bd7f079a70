/*
 * Checks what coins a customer earns by signing in and by sharing a house, through the HTTP paths
 * and with a clock that the test sets. The second test tells a share that was only created from
 * one whose card was sent in WeChat.
 */
import { localBrokerage } from '#test/localBrokerage';
import { marketOf } from '../market';
import { OTHER_CUSTOMER } from '../seed/customers';

const { guest, logIn, brokerage, sendInWechat } = localBrokerage();
const COINS = '/auth/welfareAllowance';

test('signing in pays once a day', async () => {
  await guest.post('/test/time', { now: '2026-03-31T23:00' });
  const customer = await logIn(OTHER_CUSTOMER.phone);
  expect((await customer.post(`${COINS}/signIn`)).code).toBe(0);
  expect((await customer.post(`${COINS}/signIn`)).message).toBe('今天已经签到过了');

  // Only two hours later, but a new calendar day, so signing in pays again.
  await guest.post('/test/time', { now: '2026-04-01T01:00' });
  await customer.post(`${COINS}/signIn`);
  expect((await customer.get(COINS)).data).toEqual({ balance: 10, currentDay: 5 });
  // Both dates are included. The balance covers the whole ledger, the income only March.
  const march = await customer.get(`${COINS}/record`, { startDate: 20260301, endDate: 20260331 });
  expect(march.data).toMatchObject({ welfareAllowanceBalance: 10, income: 5, list: [{ date: '2026-03-31' }] });
});

test('only a share whose card has gone out pays, up to the limit, and is announced once', async () => {
  const customer = await logIn(OTHER_CUSTOMER.phone);
  const houseNo = marketOf(brokerage()).houses[0]?.houseNo;
  const share = async () => (await customer.post<string>('/shop/share', { houseNo })).data;
  await share();
  expect((await customer.get(`${COINS}/unreadTask`)).data).toBe(0);
  // More cards than are paid for, so the limit decides the 30.
  for (let sent = 0; sent < 5; sent++) await sendInWechat(`/pages/house?shareGuid=${await share()}`);
  expect((await customer.get(`${COINS}/unreadTask`)).data).toBe(30);
  expect((await customer.get(`${COINS}/unreadTask`)).data).toBe(0);
});
