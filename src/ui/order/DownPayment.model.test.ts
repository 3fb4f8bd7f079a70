/*
 * Runs the model of the earnest-money sheet against a scripted server and WeChat, and checks which
 * requests go out and what the sheet keeps. The tests share `submit`, which presses the button
 * once without consent and then twice with it. Where the outcome of the payment matters, the test
 * then lets WeChat answer.
 */
import type { Agent } from '#/core/records/agent';
import type { ShopOrder } from '#/core/records/order';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { toasts } from '#test/dialogs';
import { PREPAYMENT, payingScene } from '#test/paying';
import { settle } from '#test/scriptedServer';
import { DownPaymentModel } from './DownPayment.model';

async function submit(orderType?: number, unpaid: ShopOrder[] = [], agent?: Agent) {
  const scene = payingScene();
  scene.server.answer(HttpConfig.SHOP_CUSTOMER_PAY, PREPAYMENT);
  scene.server.answer(HttpConfig.SHOP_ORDER_PAY_AGAIN, PREPAYMENT);
  scene.server.answer(HttpConfig.ORDER_LIST, { records: unpaid });
  scene.server.answer(HttpConfig.SHOP_ORDER_CANCEL);
  const sheet = new DownPaymentModel(scene.screens.visit('houseDetail'));
  const data = { guid: 'home', onlineOrderConfigVo: { productGuid: 'product' } };
  const props = { show: true, data, orderType, agent, updateState: jest.fn() };
  // Consent is still missing, so this press has to end before any request.
  await settle(() => sheet.submit(props));
  sheet.setRemark(' 周末看房 ');
  sheet.toggleConsent();
  // Both presses start before either has finished, yet the tests expect a single payment.
  await settle(() => [sheet.submit(props), sheet.submit(props)]);
  return { ...scene, sheet, props };
}

test.each([
  [undefined, 3],
  [2, 4],
])('the sheet of kind %p orders once, with consent, as kind %d', async (kind, orderType) => {
  const { bodiesTo, wechat, screens } = await submit(kind);
  await wechat.answers(0);
  expect(bodiesTo(HttpConfig.SHOP_CUSTOMER_PAY)).toMatchObject([
    {
      ...{ orderType, orderCategory: 2, payType: 1, orderNo: 'no-1', houseGuid: 'home', agentGuid: '' },
      customerRemark: '周末看房',
      orderItems: [{ productGuid: 'product', quantity: 1 }],
    },
  ]);
  expect(screens.front().key).toBe('payOk');
});

test.each([
  ['of this home', {}, ['earlier'], []],
  ['of another home', { houseGuid: 'other' }, [], []],
  ['of another kind', { orderTypeCode: 4, houseTypeGuid: 'home' }, [], []],
  ['with another remark', { customerRemark: '' }, [], ['earlier']],
  ['with another agent', { agentSimpleInfoVo: { guid: 'first' } }, [], ['earlier']],
])(
  'an order %s that was left unpaid is paid, stands, or gives way to a new one',
  async (_, fields, paid, cancelled) => {
    // This order equals the one the sheet is about to place, with the remark already trimmed. Each
    // row then changes what should tell them apart; the first changes nothing, so that order is
    // paid again.
    const earlier = {
      orderGuid: 'earlier',
      statusCode: 0,
      orderTypeCode: 3,
      houseGuid: 'home',
      customerRemark: '周末看房',
      agentSimpleInfoVo: { guid: 'hers' },
    };
    const { bodiesTo } = await submit(undefined, [{ ...earlier, ...fields }], { guid: 'hers' });
    expect(bodiesTo(HttpConfig.SHOP_ORDER_PAY_AGAIN)).toMatchObject(paid.map((orderGuid) => ({ orderGuid })));
    // An order that is paid again leaves 1 - 1 = 0 new ones; in the other rows 1 - 0 = 1 is
    // placed.
    expect(bodiesTo(HttpConfig.SHOP_CUSTOMER_PAY)).toHaveLength(1 - paid.length);
    expect(bodiesTo(HttpConfig.SHOP_ORDER_CANCEL)).toEqual(
      cancelled.map((value) => expect.objectContaining({ value })),
    );
  },
);

test.each([
  ['fails', -2, '您已取消支付'],
  ['fails', -1, '支付失败'],
  ['answers', -1, '其他错误，支付失败~'],
] as const)('when WeChat %s with %d the sheet closes, says %p and keeps the remark', async (how, code, told) => {
  const { wechat, screens, sheet, props } = await submit();
  await wechat[how](code);
  expect([toasts(), screens.front().key, sheet.isAgreed]).toEqual([[told], 'houseDetail', false]);
  // The remark is emptied only after a successful payment, so a failed one leaves it as typed,
  // spaces included. Consent is withdrawn either way.
  expect(sheet.remark).toBe(' 周末看房 ');
  expect(props.updateState).toHaveBeenCalledWith({ showActivityHouse: false });
});
