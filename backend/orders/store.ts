import type { Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { type Brokerage, lastingState } from '../brokerage';
import { dealGuidOf } from '../deals/online/orderDeal';
import { findPaper, withdrawPaper } from '../deals/signing/papers';
import { setDealt } from '../owner/register';
import { seedOrders } from '../seed/orders/orders';
import {
  canLapse,
  closeLease,
  closeOrder,
  type LeaseOrder,
  type Order,
  type ProductOrder,
  ranOutAt,
  returnDeposit,
  type SaleOrder,
  standingOf,
} from './order';

const storedOrders = lastingState('orders', seedOrders);

/** All orders of all customers, the latest first, as they stand now. They are changed in place. */
export function ordersOf(brokerage: Brokerage): Order[] {
  const orders = storedOrders(brokerage);
  for (const order of orders) {
    const end = ranOutAt(order, brokerage.now());
    if (canLapse(order) && order.deadline <= brokerage.now()) {
      endOrder(brokerage, order, 'expired', standingOf(order) === 'paid' ? '的订单已过期' : undefined, order.deadline);
    } else if (order.kind === 'rent' && end !== undefined) endLease(brokerage, order, 'expired', end);
  }
  return orders;
}

/** Ends an order whose contract has not been signed. With `news` its buyer hears of it, and of her money. */
export function endOrder(
  brokerage: Brokerage,
  order: Order,
  why: 'cancelled' | 'expired',
  news?: string,
  at = brokerage.now(),
) {
  const refund = standingOf(order) === 'paid' ? '，已付款项将原路退回' : '';
  closeOrder(order, why, at);
  if (news) brokerage.emit('orderNews', order, order.buyerGuid, '订单状态提醒', `${news}${refund}。`);
  if (order.kind === 'shop') return;
  const paper = findPaper(brokerage, dealGuidOf(order));
  if (paper) withdrawPaper(paper);
  if (order.kind === 'rent') returnDepositsBefore(brokerage, order, at);
}

/** Ends a signed lease, on its last day or before. */
export function endLease(brokerage: Brokerage, lease: LeaseOrder, why: 'expired' | 'void', at = brokerage.now()) {
  const isRenewed = storedOrders(brokerage).some(
    (other) => other.kind === 'rent' && other.renews === lease.guid && standingOf(other) === 'paid',
  );
  closeLease(lease, why, at, isRenewed);
  if (isRenewed) return;
  returnDepositsBefore(brokerage, lease, at);
  if (!lease.roomId) setDealt(brokerage, lease.houseGuid, false);
}

/** A renewal lives on the deposit of the lease before it. */
function returnDepositsBefore(brokerage: Brokerage, { renews }: LeaseOrder, at: number) {
  const earlier = storedOrders(brokerage).find((order) => order.guid === renews);
  if (earlier?.kind !== 'rent') return;
  returnDeposit(earlier, at);
  returnDepositsBefore(brokerage, earlier, at);
}

export function saleOrdersOf(brokerage: Brokerage): SaleOrder[] {
  return ordersOf(brokerage).filter((order) => order.kind === 'sale');
}

export function leaseOrdersOf(brokerage: Brokerage): LeaseOrder[] {
  return ordersOf(brokerage).filter((order) => order.kind === 'rent');
}

export function productOrdersOf(brokerage: Brokerage): ProductOrder[] {
  return ordersOf(brokerage).filter((order) => order.kind === 'shop');
}

/** Somebody else's order is refused like one that does not exist. */
export function requireOwnOrder<Kept extends Order>({ customer }: Owner, among: Kept[], guid?: string): Kept {
  return among.find((order) => order.guid === guid && order.buyerGuid === customer.guid) ?? refuse('订单不存在', 404);
}

/** The paid order that holds this room, house or voucher. */
export function holderOf(brokerage: Brokerage, claim: string): Order | undefined {
  return ordersOf(brokerage).find((order) => order.claim === claim && standingOf(order) === 'paid');
}

export function addOrder<Kept extends Order>(brokerage: Brokerage, order: Kept): Kept {
  ordersOf(brokerage).unshift(order);
  return order;
}
