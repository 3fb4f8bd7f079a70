import type { Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { type Brokerage, lastingState } from '../brokerage';
import { seedOrders } from '../seed/orders/orders';
import {
  canLapse,
  closeOrder,
  type LeaseOrder,
  type Order,
  type ProductOrder,
  type SaleOrder,
  standingOf,
} from './order';

const storedOrders = lastingState('orders', seedOrders);

/** All orders of all customers, the latest first, as they stand now. They are changed in place. */
export function ordersOf(brokerage: Brokerage): Order[] {
  const orders = storedOrders(brokerage);
  for (const order of orders) {
    if (canLapse(order) && order.deadline <= brokerage.now()) closeOrder(order, 'expired', order.deadline);
  }
  return orders;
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
