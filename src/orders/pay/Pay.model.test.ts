/*
 * Drives the pay page's model from opening to outcome with the server, WeChat and the clock
 * scripted. Each test opens the page with route parameters, presses pay where it needs to, and
 * reads the toasts, the bodies of the orders and the stack of screens.
 */
import { push } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { answerAlert, toasts } from '#test/dialogs';
import { PREPAYMENT, payingScene } from '#test/paying';
import { pass, settle } from '#test/scriptedServer';
import { PayModel } from './Pay.model';

const ORDER = HttpConfig.SHOP_ORDER_NO_PAY;
/**
 * Without a type the page takes the purchase for a deposit; type '1' makes it a house product.
 */
const DEPOSIT = { params: { activityGuid: 'activity', activityItemGuid: 'room', remark: '高层' } };

/**
 * The default product stands in for undefined alone, so a test can pass null to have no product. A
 * tap includes the 100 ms that payAndTell waits before WeChat opens.
 */
async function open(params: RouteParams['pay'], product: object | null = { guid: 'product' }) {
  const scene = payingScene();
  scene.server.answer(HttpConfig.ORDER_ESTATE_PRODUCT, product);
  scene.server.answer(HttpConfig.ORDER_REALHOUSE_PRODUCT, product);
  scene.server.answer(ORDER, PREPAYMENT);
  const visit = scene.screens.visit('pay', params);
  const refreshed = jest.fn();
  visit.listen('refreshHouseType', refreshed);
  const page = new PayModel(visit, params);
  await settle();
  return { ...scene, page, refreshed, tap: () => settle(page.pay).then(() => pass(100)) };
}

// The last column counts refreshes of the house type: a deposit sends one, a house product none.
// For a house, the order carries houseGuid under the name activityGuid.
test.each([
  [DEPOSIT, { orderType: 1, activityGuid: 'activity', orderItems: [{ activityItemGuid: 'room' }] }, 1],
  [
    { type: '1', params: { companyGuid: 'firm', houseGuid: 'house' } },
    { orderType: 2, activityGuid: 'house', companyGuid: 'firm' },
    0,
  ],
])('%j is ordered once and leads to the pay-done page', async (params, order, refreshes) => {
  const { page, tap, bodiesTo, wechat, screens, refreshed } = await open(params);
  // Not awaited, so that the tap which follows meets a payment still under way.
  page.pay();
  await tap();
  expect(toasts()).toEqual(['请不要重复提交订单']);
  await wechat.answers(0);
  await answerAlert('确定');

  // Matching against an array of one also proves that one order was sent, not two.
  expect(bodiesTo(ORDER)).toMatchObject([order]);
  expect(screens.keys()).toEqual(['main', 'payOk']);
  expect(refreshed).toHaveBeenCalledTimes(refreshes);
});

test('the outcome closes no screen that has opened above', async () => {
  const { tap, wechat, screens } = await open(DEPOSIT);
  await tap();
  push('msgChat');
  await wechat.fails(-2);
  await answerAlert('已完成');
  // The page itself stays as well, since it is no longer in front when the alert is answered.
  expect(screens.keys()).toEqual(['main', 'pay', 'msgChat']);
});

test('a second deposit leads to the list of orders', async () => {
  const { tap, server, screens } = await open(DEPOSIT);
  // The code 104 brings an alert with a way to the orders; other codes end in a message.
  server.refuse(ORDER, 104, '已有订单');
  await tap();
  await answerAlert('确定');
  expect(screens.keys()).toEqual(['main', 'orderList']);
});

test('after a refusal the customer can try again', async () => {
  const { tap, server, wechat, screens } = await open(DEPOSIT);
  server.refuse(ORDER, 1, '系统繁忙');
  await tap();
  server.answer(ORDER, PREPAYMENT);
  await tap();
  await wechat.answers(0);
  await answerAlert('确定');
  expect(screens.keys()).toEqual(['main', 'payOk']);
});

test('nothing is ordered before the product has come', async () => {
  const { page, tap, server, bodiesTo } = await open(DEPOSIT, null);
  await tap();
  expect([toasts(), bodiesTo(ORDER)]).toEqual([['该商品不存在！'], []]);

  server.answer(HttpConfig.ORDER_ESTATE_PRODUCT, { guid: 'late' });
  await settle(page.product.restart);
  await tap();
  expect(bodiesTo(ORDER)).toMatchObject([{ orderItems: [{ productGuid: 'late' }] }]);
});

test('opened for nothing, it closes without a request', async () => {
  const { server, screens } = await open({});
  // The closing is set for 0 ms after opening, so the clock must run once before the stack is
  // read.
  await pass(0);
  expect([toasts(), server.requests, screens.keys()]).toEqual([['该商品不存在！'], [], ['main']]);
});
