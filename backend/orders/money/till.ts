import { randomInt } from 'node:crypto';
import type { WechatPayParams } from '#/core/records/order';
import { refuse } from '../../api/envelope';
import type { CustomerCall } from '../../api/operation';
import { type Brokerage, lastingState } from '../../brokerage';
import { newGuid } from '../../guid';
import { dateText, SECOND } from '../../time';
import { changeOrder } from '../changes';
import { markPaid, type Order, standingOf } from '../order';
import { addOrder, holderOf, ordersOf, requireOwnOrder } from '../store';

/** WeChat's side of a payment: what it was asked to take, and whether it took it. */
export interface Prepayment {
  prepayId: string;
  sign: string;
  orderGuid: string;
  fen: number;
  /** The company that the request named, if it named one. */
  payee?: string;
  isCharged: boolean;
}

export const prepaymentsOf = lastingState('prepayments', (): Prepayment[] => []);

/** The customer to whom each number was given. */
const unusedNumbersOf = lastingState('orderNumbers', (): Record<string, string> => ({}));

const servedNumbersOf = lastingState(
  'servedOrderNumbers',
  (): Record<string, { request: string; orderGuid: string }> => ({}),
);

export function newOrderNumber({ brokerage, customer }: CustomerCall): string {
  const orderNo = `${dateText(brokerage.now()).replaceAll('-', '')}${randomInt(10_000_000, 100_000_000)}`;
  unusedNumbersOf(brokerage)[orderNo] = customer.guid;
  return orderNo;
}

/**
 * Has an order paid that is placed, or paid again, under a number. A number serves once: a request that comes again,
 * since its answer got lost, is about the same order.
 */
export function payUnderNumber(call: CustomerCall, place: (orderNo: string) => Order): WechatPayParams {
  const { brokerage, customer, input } = call;
  const orderNo = input.requiredText('orderNo', '缺少订单号');
  const request = JSON.stringify(input.all());
  const served = servedNumbersOf(brokerage)[orderNo];
  if (served?.request === request) return prepay(call, requireOwnOrder(call, ordersOf(brokerage), served.orderGuid));

  const unused = unusedNumbersOf(brokerage);
  if (unused[orderNo] !== customer.guid) refuse('订单号无效或已使用，请重新下单');
  const order = place(orderNo);
  const prepayment = prepay(call, order);
  // A refusal leaves the number as it was: who has not heard it sends the same again.
  delete unused[orderNo];
  // An order that could not be paid is not kept.
  if (!ordersOf(brokerage).includes(order)) addOrder(brokerage, order);
  servedNumbersOf(brokerage)[orderNo] = { request, orderGuid: order.guid };
  return prepayment;
}

/** What the app hands to WeChat to have this order paid. */
export function prepay({ brokerage, input }: CustomerCall, order: Order): WechatPayParams {
  requirePayable(brokerage, order);
  const prepayId = `wx${newGuid()}`;
  const sign = newGuid();
  const payee = input.text('companyGuid');
  prepaymentsOf(brokerage).push({ prepayId, sign, orderGuid: order.guid, fen: order.dueFen, payee, isCharged: false });
  const timestamp = String(Math.floor(brokerage.now() / SECOND));
  return { partnerid: '1900000109', prepayid: prepayId, noncestr: newGuid(), timestamp, sign };
}

/** The only way in which an order becomes paid. */
export function charge(brokerage: Brokerage, prepayment: Prepayment): Order {
  const order = ordersOf(brokerage).find(({ guid }) => guid === prepayment.orderGuid) ?? refuse('订单不存在', 404);
  requirePayable(brokerage, order);
  prepayment.isCharged = true;
  const payment = { prepayId: prepayment.prepayId, fen: prepayment.fen, time: brokerage.now() };
  changeOrder(brokerage, order, order.buyerGuid, paymentOf(order), (draft) => markPaid(draft, payment));
  return order;
}

/** What the payment of an order means to its owner. */
function paymentOf(order: Order): string {
  if (order.kind !== 'sale') return '已付款预订，请在一周内完成签约';
  const isAgreed = order.status === '未下定房东确认';
  return `已付诚意金，${isAgreed ? '请完成实名认证，准备签约' : `请答复${order.dealPrice}万的还价`}`;
}

function requirePayable(brokerage: Brokerage, order: Order) {
  const standing = standingOf(order);
  if (standing !== 'unpaid') refuse(standing === 'paid' ? '该订单已支付，请勿重复支付' : '该订单已关闭，无法支付');
  const holder = holderOf(brokerage, order.claim);
  if (holder)
    refuse(holder.buyerGuid === order.buyerGuid ? '该房源已存在订单，无需重复支付' : '该房源已被其他客户下定');
}
