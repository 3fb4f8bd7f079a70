/*
 * Checks what the detail model does when refunds, payments and reloads fail or are asked for
 * twice. `open` answers the first detail request and waits for it, so a test can replace the
 * server's next answer before it acts. Time is moved by hand, because the reloads after a refund
 * or a payment hang on timers.
 */
import { emit } from '#/core/events';
import { pop } from '#/core/navigation';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { answerAlert, toasts } from '#test/dialogs';
import { PREPAYMENT, payingScene } from '#test/paying';
import { pass, settle } from '#test/scriptedServer';
import { RealOrderDetailModel } from './RealOrderDetail.model';

const REFUND = HttpConfig.CUSTOMER_REFUND;

async function open(order: object | null) {
  const scene = payingScene();
  scene.server.answer(HttpConfig.ORDER_DETAIL, order);
  const page = new RealOrderDetailModel(scene.screens.visit('realOrderDetail'), 'order');
  await settle();
  return { ...scene, page };
}

test('a refused refund can be asked for again; a granted one only once, and it reloads an order without an agent too', async () => {
  const { page, server, bodiesTo } = await open({ orderGuid: 'order', statusCode: 1 });
  // Both taps fall before the question is answered, so the second has to be stopped by the refund
  // flag.
  const askTwice = () => settle(() => [page.act('申请退款'), page.act('申请退款')]);
  server.refuse(REFUND, 400, '稍后再试');
  await askTwice();
  await answerAlert('确定');
  expect(toasts()).toEqual(['稍后再试']);

  server.answer(REFUND);
  server.answer(HttpConfig.ORDER_DETAIL, { statusCode: 3 });
  await askTwice();
  await answerAlert('确定');
  // The refund is granted but the order has not been reloaded yet; the flag still holds, so no
  // question opens and there is nothing to answer.
  await askTwice();
  await expect(async () => answerAlert('确定')).rejects.toThrow();
  await pass(2000);
  // One body is from the refused try and one from the granted one; the double taps added none.
  expect(bodiesTo(REFUND)).toEqual([{ orderGuid: 'order' }, { orderGuid: 'order' }]);
  expect(page.order.value?.statusCode).toBe(3);
});

test.each([
  ['used meanwhile', 2, 2],
  ['refunded', 3, 1],
])('a refund whose answer got lost, of an order that was %s', async (_, statusCode, requests) => {
  const { page, server, bodiesTo } = await open({ orderGuid: 'order', statusCode: 1 });
  const ask = async () => {
    await settle(() => page.act('申请退款'));
    await answerAlert('确定');
  };
  server.drop(REFUND);
  await ask();
  // The second try looks the order up first: at 3 the refund counts as done and one request
  // remains, at 2 it is sent again and makes two.
  server.answer(HttpConfig.ORDER_DETAIL, { orderGuid: 'order', statusCode });
  await ask();
  expect(bodiesTo(REFUND)).toHaveLength(requests);
});

test('an order paid over a broken line is loaded again on the way back from the pay-done page', async () => {
  const { page, server, wechat } = await open({ orderGuid: 'order', statusCode: 0 });
  server.answer(HttpConfig.SHOP_ORDER_PAY_AGAIN, PREPAYMENT);
  await settle(() => page.act('去支付'));
  server.refuse(HttpConfig.ORDER_DETAIL, 500, '网络错误');
  await wechat.answers(0);
  // The model waits 10 ms after a payment before it reloads the orders.
  await pass(10);
  await pass(2000);
  expect(page.order.value).toBeUndefined();

  server.answer(HttpConfig.ORDER_DETAIL, { statusCode: 1 });
  await settle(pop);
  expect(page.order.value?.statusCode).toBe(1);
});

test('the order shows without the configuration, its time left without the days', async () => {
  jest.setSystemTime(new Date('2025-03-01T10:00'));
  // One day, six hours and five minutes remain; the day is dropped.
  const { page } = await open({ statusCode: 0, expiresTime: '2025-03-02 16:05:00' });
  expect([page.timeLeft, page.customerServicePhone]).toEqual(['06时05分钟', '']);
});

test('an order that has lapsed while the app was away is loaded again, and news that cannot be had changes nothing', async () => {
  const { page, server } = await open({ statusCode: 0 });
  server.drop(HttpConfig.ORDER_DETAIL);
  await settle(() => emit('refreshOrderDetail', 'news'));
  expect(page.order.value?.statusCode).toBe(0);
  server.answer(HttpConfig.ORDER_DETAIL, { statusCode: 4 });
  await settle(() => emit('APP_ACTIVE', {}));
  expect(page.order.value?.statusCode).toBe(4);
});
