/*
 * Plays the order detail model against a scripted server and a scripted WeChat, then judges it by
 * the requests sent, the screen in front and the refreshes heard by the order list. A shared
 * opener stacks the order list, a chat and the detail, so a test can tell whether one screen
 * closed or two.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { answerAlert, toasts } from '#test/dialogs';
import { PREPAYMENT, payingScene } from '#test/paying';
import { pass, settle } from '#test/scriptedServer';
import { OrderDetailModel } from './OrderDetail.model';

/**
 * The order of visits is the order of the stack. Cancelling has no answer scripted here, so a test
 * that needs it to succeed adds one.
 */
async function open(guid = 'order', orderTypeCode = 1) {
  const scene = payingScene();
  scene.server.answer(HttpConfig.ORDER_DETAIL, { orderTypeCode, statusCode: 0 });
  scene.server.answer(HttpConfig.SHOP_ORDER_PAY_AGAIN, PREPAYMENT);
  const refreshed = jest.fn();
  scene.screens.visit('orderList').listen('refreshOrderList', refreshed);
  scene.screens.visit('msgChat');
  const page = new OrderDetailModel(scene.screens.visit('orderDetail'), guid);
  await settle();
  return { ...scene, page, refreshed };
}

test('an order is not cancelled while it is being paid; once paid, its opener closes too', async () => {
  const { page, server, wechat, screens, refreshed } = await open();
  // The cancellation starts while the payment still runs, and must send nothing.
  await settle(() => [page.payForOrder(), page.cancel()]);
  // Gets past the 100 ms pause that payAndTell makes before it opens WeChat.
  await pass(100);
  await wechat.answers(0);
  await answerAlert('确定');
  expect(server.requestsTo(HttpConfig.SHOP_ORDER_CANCEL)).toEqual([]);
  expect([screens.front().key, refreshed.mock.calls.length]).toEqual(['orderList', 1]);
});

test('after an unclear payment the orders are loaded again', async () => {
  const { page, wechat, refreshed } = await open();
  await settle(page.payForOrder);
  await pass(100);
  await wechat.fails(-2);
  // No alert button has been pressed yet: the reload comes with the outcome itself.
  expect(refreshed).toHaveBeenCalledTimes(1);
});

test.each([3, 4])('the notice of earnest money (kind %d) leads to its own page', async (kind) => {
  const { screens } = await open('earnest', kind);
  expect(screens.front()).toEqual({ key: 'realOrderDetail', params: { id: 'earnest' } });
});

test('a failed cancellation can be tried again', async () => {
  const { page, server, screens, refreshed } = await open();
  await settle(page.cancel);
  expect(toasts()).toEqual(['取消失败，请重试！']);
  server.answer(HttpConfig.SHOP_ORDER_CANCEL);
  await settle(page.cancel);
  // Unlike a payment, a cancellation leaves the opener, msgChat, standing.
  expect([screens.front().key, refreshed.mock.calls.length]).toEqual(['msgChat', 2]);
});

test('a guid from outside cannot add to the address of the QR page', async () => {
  const { page } = await open('x&orderType=9#');
  expect(page.qrPageAddress).toMatch(/qrCode\?orderGuid=x%26orderType=9%23&orderType=1$/);
});
