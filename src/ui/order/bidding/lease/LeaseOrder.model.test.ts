/*
 * Drives LeaseOrderModel through whole orders against a scripted server and checks the bodies
 * sent, the messages shown, the screens and the modal. open() makes both order endpoints succeed
 * and chooses 月租 with 月付, so that a test states only what differs. The cases cover a declined
 * guarantee, a failed payment, an incomplete choice, a lost answer, an order that is paid again
 * and the refusals of the server.
 */
import { answerAlert, toasts } from '#test/dialogs';
import { PREPAYMENT, payingScene } from '#test/paying';
import { pass, settle } from '#test/scriptedServer';
import type { BiddingProps } from '../biddingProps';
import { LeaseOrderModel } from './LeaseOrder.model';

const [ORDER, PAY_AGAIN] = ['/onlineOrderRentHouse/addOrder', '/shop/order/payAgain'];
/**
 * The general Deposit of 1000 is above 0 and so wins over the depositMoney of both terms. There is
 * no PropertyFee, which therefore counts as 0.
 */
const rentOrderConfig = {
  LeaseTermList: [
    { Name: '月租', Rent: 1999, depositMoney: 500 },
    { Name: '年租', Rent: 1800, depositMoney: 600 },
  ],
  PaymentModeList: ['月付', '年付'],
  Deposit: 1000,
};

/**
 * The given props replace the common ones. With rentAgain 1 the two choose calls at the end do
 * nothing, since a placed order cannot be changed.
 */
function open(props: Partial<BiddingProps> = {}) {
  const scene = payingScene();
  scene.server.answer(ORDER, PREPAYMENT);
  scene.server.answer(PAY_AGAIN, PREPAYMENT);
  const visit = scene.screens.visit('houseDetail');
  const closeModal = jest.fn();
  const common = { visit, houseInfo: { guid: 'house' }, closeModal, rentAgain: 2, rentOrderConfig };
  const lease = new LeaseOrderModel({ ...common, ...props });
  lease.chooseTerm('月租');
  lease.chooseMode('月付');
  return { ...scene, lease, closeModal };
}

// The agency fee is 1999 × 1 month × 0.08 = 159.92, and the total 1999 + 159.92 + 0 + 1000 =
// 3158.92.
test('what the form shows is ordered, and stays unpaid when the guarantee is declined', async () => {
  const { lease, bodiesTo, wechat } = open({ roomId: 12 });
  // Two presses at once must lead to a single order.
  await settle(() => [lease.confirm(), lease.confirm()]);
  await answerAlert('关 闭');
  await pass(200);
  expect(bodiesTo(ORDER)).toMatchObject([
    { month: 1, payMonth: 1, cashPledge: 1000, agencyFee: 159.92, totalPrice: 3158.92, roomId: 12, orderNo: 'no-1' },
  ]);
  expect(wechat.windows).toEqual([]);
});

test('from the page of a home she is led to her lease, and told of a payment that failed', async () => {
  const { lease, screens, wechat } = open({ fromDetail: true });
  await settle(lease.confirm);
  await answerAlert('确认支付');
  await pass(200);
  expect(screens.front()).toMatchObject({ key: 'onlineOrderHouse', params: { tradeType: 1 } });
  // -2 is the code with which WeChat reports that the user cancelled.
  await wechat.fails(-2);
  expect(toasts()).toEqual(['您已取消支付']);
});

// 月付 fits 年租 as well and is kept. 年付 is longer than 月租, so the way back empties the mode, the
// total becomes 0 and confirm stops before any request.
test('a payment mode that the new term does not offer is dropped, and asked for in the open sheet', async () => {
  const { lease, server, closeModal } = open();
  lease.chooseTerm('年租');
  expect(lease.choice.mode).toBe('月付');
  lease.chooseMode('年付');
  lease.chooseTerm('月租');
  await settle(lease.confirm);
  expect([toasts(), server.requests]).toEqual([['请选择租房方式和支付方式~'], []]);
  expect(closeModal).not.toHaveBeenCalled();
});

// Both requests carry no-1: after a lost answer the second try reuses the number of the first.
test('an order without an answer leaves the sheet as it is, and goes out again as the same one', async () => {
  const { lease, server, bodiesTo, closeModal } = open();
  server.drop(ORDER);
  await settle(lease.confirm);
  expect([lease.choice, closeModal.mock.calls]).toMatchObject([{ term: '月租', mode: '月付' }, []]);
  server.answer(ORDER, PREPAYMENT);
  await settle(lease.confirm);
  expect(closeModal).toHaveBeenCalledTimes(1);
  expect(bodiesTo(ORDER)).toMatchObject([{ orderNo: 'no-1' }, { orderNo: 'no-1' }]);
});

// The sums come from the record and not from the config, whose Deposit of 1000 gives way to 900.
// The rent is 1000 × 12 = 12000, and the total 12000 + 960 + 50 + 900 = 13910.
test('an unpaid lease keeps its choices and its sums, and is paid without a question', async () => {
  const sums = { cashPledge: 900, propertyFee: 50, agencyFee: 960 };
  const houseInfo = { rentTypeSelect: '年租', rentPayTypeSelect: '年付', rentPrice: 1000, ...sums };
  const { lease, bodiesTo, wechat } = open({ rentAgain: 1, orderGuid: 'old', houseInfo });
  await settle(lease.confirm);
  await pass(200);
  expect(lease.costs).toEqual({ deposit: 900, propertyFee: 50, agencyFee: 960, periodRent: 12_000, total: 13_910 });
  expect(bodiesTo(PAY_AGAIN)).toMatchObject([{ refGuid: 'old', orderNo: 'no-1' }]);
  expect(wechat.windows).toHaveLength(1);
});

// The columns are the server's message, whether the modal belongs to a detail page, the text
// shown, the screen in front two seconds later and how often the modal was closed. The last
// refusal has no special meaning to the model, so the sheet stays open.
test.each([
  ['已存在订单，', false, '已存在订单，即将前往订单中心~', 'onlineOrderHouse', 1],
  ['存在未支付的订单', true, '已存在未支付订单，即将前往订单中心~', 'onlineOrderHouse', 1],
  ['存在未支付的订单', false, '已存在未支付订单~', 'houseDetail', 1],
  ['租金信息已变化，请重新下单', true, '租金信息已变化，请重新下单', 'houseDetail', 1],
  ['已被预订', true, '已被预订', 'houseDetail', 0],
])('refused with %p, from a detail page: %p', async (message, fromDetail, told, front, closed) => {
  const { lease, server, screens, closeModal } = open({ fromDetail });
  server.refuse(ORDER, 400, message);
  await settle(lease.confirm);
  expect([toasts(), closeModal.mock.calls.length]).toEqual([[told], closed]);
  await pass(2000);
  expect(screens.keys()).toEqual(['main', front]);
});
