import { emit } from '#/core/events';
import { type PayReply, wechat } from '#/platform/wechat';
import { settle } from '#test/scriptedServer';
import { onePayment, wxPay } from './pay';

const PARAMS = { partnerid: 'shop', prepayid: 'order', noncestr: 'once', timestamp: '1700000000', sign: 'signed' };
const pay = jest.spyOn(wechat, 'pay');

beforeEach(() => pay.mockReset());

test("the server's prepayment reaches WeChat under its names", async () => {
  pay.mockResolvedValue({ errCode: 0 });

  await expect(wxPay(PARAMS)).resolves.toEqual([null, { errCode: 0 }]);

  expect(pay).toHaveBeenCalledWith({
    partnerId: 'shop',
    prepayId: 'order',
    nonceStr: 'once',
    timeStamp: 1_700_000_000,
    package: 'Sign=WXPay',
    sign: 'signed',
  });
});

test.each<[string, () => Promise<PayReply>]>([
  ['您已取消支付', () => Promise.reject({ code: -2 })],
  ['支付失败', () => Promise.reject()],
  ['其他错误，支付失败~', async () => ({ errCode: -1 })],
])('a payment can end with %p', async (msg, answer) => {
  pay.mockImplementation(answer);
  await expect(wxPay(PARAMS)).rejects.toEqual([{ msg }, undefined]);
});

test('a second tap pays nothing until WeChat has answered or the customer is back without an answer', async () => {
  const tap = () => settle(() => void onePayment(() => wxPay(PARAMS)).catch(() => {}));
  pay.mockRejectedValueOnce({ code: -2 }).mockReturnValue(new Promise(() => {}));

  await tap();
  await tap();
  await tap();
  expect(pay).toHaveBeenCalledTimes(2);

  emit('APP_ACTIVE', {});
  await tap();
  expect(pay).toHaveBeenCalledTimes(3);
});
