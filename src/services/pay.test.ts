import { emit } from '#/core/events';
import { pop } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { ScreenVisit } from '#/core/screen';
import { giveWayTo } from '#/core/session/logout';
import { removeLoading, showModal } from '#/platform/dialogs';
import { toasts } from '#test/dialogs';
import { PREPAYMENT, payingScene } from '#test/paying';
import { pass, settle } from '#test/scriptedServer';
import { AccountService } from './api/AccountService';
import { onePayment } from './pay';

function open() {
  const scene = payingScene();
  const orders = scene.server.hold('/order/payAgain');
  const outcomes: string[] = [];
  // The visit is made once for each tapOn(), so repeated calls of one `tap` come from the same
  // visit, while a new tapOn() stands for another screen.
  const tapOn =
    (visit = scene.screens.visit('orderList')) =>
    () =>
      settle(() =>
        onePayment(visit, async (payment) => {
          outcomes.push(await payment.wxPay(await payment.fetch('提交中···', AccountService.payForOrder({}))));
        }),
      );
  return { ...scene, orders, outcomes, tapOn, tap: tapOn() };
}

test("the server's prepayment reaches WeChat under its names, once the toast has gone", async () => {
  const { tap, orders, wechat } = open();
  await tap();
  expect(toasts()).toEqual(['提交中···']);
  await orders[0]?.answer(PREPAYMENT);

  expect(toasts()).toEqual([]);
  expect(wechat.windows[0]?.request).toEqual({
    partnerId: 'shop',
    prepayId: 'order',
    nonceStr: 'once',
    timeStamp: 1_700_000_000,
    package: 'Sign=WXPay',
    sign: '7',
  });
});

// The first return to the foreground comes while the server is still being asked, so the second
// tap is barred. With WeChat open the third tap is barred too, until the next return frees the
// guard and a second order goes out. WeChat's answer then settles the first payment as paid, and
// the second, still waiting for the server, goes on barring taps.
test('a return to the foreground ends a payment only once WeChat is open, and its late answer ends no newer one', async () => {
  const { tap, orders, wechat, outcomes } = open();
  await tap();
  emit('APP_ACTIVE', {});
  await tap();
  await orders[0]?.answer(PREPAYMENT);
  await tap();
  expect(orders).toHaveLength(1);

  emit('APP_ACTIVE', {});
  await tap();
  await wechat.answers(0, 0);
  emit('APP_ACTIVE', {});
  await tap();
  expect(outcomes).toEqual(['paid']);
  expect(orders).toHaveLength(2);
  await orders[1]?.drop();
});

// After a minute without an answer the guard is free again. The prepayment that arrives later
// belongs to an ended payment, so no WeChat window may open for it.
test('a server that never answers ends the payment, and its answer after that opens nothing', async () => {
  const { tap, orders, wechat } = open();
  await tap();
  await pass(60_000);
  expect(toasts()).toHaveLength(1);
  await orders[0]?.answer(PREPAYMENT);
  expect(wechat.windows).toEqual([]);

  await tap();
  await orders[1]?.answer(undefined);
  expect(toasts()).toContain('网络错误');
});

test('who leaves before WeChat opens is not taken there, and is told why no other screen can pay yet', async () => {
  const { tap, tapOn, orders, wechat } = open();
  await tap();
  pop();
  await tapOn()();
  expect(orders).toHaveLength(1);
  expect(toasts()).toEqual(['上一笔支付还在处理中，请稍后再试']);
  // Clears the notice, so that the empty list at the end proves the late prepayment brought up
  // nothing new.
  removeLoading();

  await orders[0]?.answer(PREPAYMENT);
  expect(wechat.windows).toEqual([]);
  expect(toasts()).toEqual([]);
});

test('a question that goes with its screen does not bar the next payment', async () => {
  const { screens, tapOn, orders } = open();
  // The promise never settles, so only the closing of the screen can end this payment.
  onePayment(screens.visit('pay'), (payment) => payment.waitFor(new Promise(() => {})));
  await settle(pop);
  await tapOn(screens.visit('realList'))();
  expect(orders).toHaveLength(1);
  await orders[0]?.drop();
});

/**
 * The store changes inside giveWayTo, so the former login ends before the next customer is in.
 */
const nextCustomer = () =>
  settle(() => giveWayTo(() => nimStore.update({ currentUserInfo: { phone: '13900139000' } })));

test('a login that ends over an open question does not bar the next customer', async () => {
  const { screens, tapOn, orders } = open();
  // A visit without a screen, so that nothing but the login's end can free the guard.
  onePayment(new ScreenVisit(), (payment) => payment.waitFor(showModal('确认支付？', 2)));
  await nextCustomer();
  await tapOn(screens.visit('realList'))();
  expect(orders).toHaveLength(1);
  await orders[0]?.drop();
});

// Two orders show that the guard was freed when the login ended. The empty `outcomes` shows that
// WeChat's answer to the former customer's payment no longer reaches the code that waited for it.
test("the next customer pays while WeChat still owes the former one's answer, and is not told it", async () => {
  const { tap, tapOn, orders, wechat, outcomes } = open();
  await tap();
  await orders[0]?.answer(PREPAYMENT);
  await nextCustomer();
  await tapOn()();
  await wechat.answers(0);
  expect([orders.length, outcomes]).toEqual([2, []]);
  await orders[1]?.drop();
});

test('a guest logs in first', async () => {
  const { tap, orders, screens } = open();
  nimStore.update({ currentUserInfo: {} });
  await tap();
  expect(screens.front().key).toBe('otherMobileLogin');
  expect(orders).toEqual([]);
});
