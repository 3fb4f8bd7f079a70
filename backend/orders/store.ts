import type { Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { type Brokerage, state } from '../brokerage';
import { dealGuidOf } from '../deals/online/orderDeal';
import { completedAt, findPaper, withdrawPaper } from '../deals/signing/papers';
import { setDealt } from '../owner/register';
import { seedOrders } from '../seed/orders/orders';
import { SECOND } from '../time';
import { changeOrder, NOBODY } from './changes';
import {
  canLapse,
  closeLease,
  closeOrder,
  type LeaseOrder,
  type Order,
  type ProductOrder,
  RENT_STATUS,
  ranOutAt,
  returnDeposit,
  type SaleOrder,
  standingOf,
  updateStored,
} from './order';

const storedOrders = state((brokerage) => {
  const orders = brokerage.memory.recall('orders', () => seedOrders(brokerage));
  for (const order of orders) updateStored(order, brokerage.now());
  return orders;
});

/** Orders end on time, and their parties hear of it, also while nobody looks at them. */
export function watchDeadlines(brokerage: Brokerage): NodeJS.Timeout {
  const isKept = () => !!brokerage.memory.file || brokerage.states.has(storedOrders);
  return setInterval(() => isKept() && ordersOf(brokerage), SECOND);
}

/** All orders of all customers, the latest first, as they stand now. They are changed in place. */
export function ordersOf(brokerage: Brokerage): Order[] {
  const orders = storedOrders(brokerage);
  for (const order of orders) {
    const end = ranOutAt(order, brokerage.now());
    if (canLapse(order) && order.deadline <= brokerage.now() && !isSignedByAll(brokerage, order)) {
      endOrder(brokerage, order, 'expired', NOBODY, '订单已过期', order.deadline);
    } else if (order.kind === 'rent' && end !== undefined) endLease(brokerage, order, 'expired', NOBODY, end);
  }
  return orders;
}

/** The last signature has come in time, though nobody has looked since. */
function isSignedByAll(brokerage: Brokerage, order: Order): boolean {
  const paper = order.kind !== 'shop' && findPaper(brokerage, dealGuidOf(order));
  return !!paper && completedAt(paper) !== undefined;
}

/** Ends an order whose contract has not been signed. */
export function endOrder(
  brokerage: Brokerage,
  order: Order,
  why: 'cancelled' | 'expired',
  by: string,
  deed = '取消了订单',
  at = brokerage.now(),
) {
  changeOrder(brokerage, order, by, deed, (draft) => closeOrder(draft, why, at));
  if (order.kind === 'shop') return;
  const paper = findPaper(brokerage, dealGuidOf(order));
  if (paper) withdrawPaper(paper);
  if (order.kind === 'rent') moveOut(brokerage, order, at);
}

/** Ends a signed lease, on its last day or before. */
export function endLease(
  brokerage: Brokerage,
  lease: LeaseOrder,
  why: 'expired' | 'void',
  by: string,
  at = brokerage.now(),
) {
  const leases = storedOrders(brokerage).filter((order) => order.kind === 'rent');
  const renewals = leases.filter(({ renews }) => renews === lease.guid);
  const isRenewed = renewals.some((renewal) => standingOf(renewal) === 'paid');
  // A renewal can end before it has begun.
  const staysOn = leases.some(({ guid, status }) => guid === lease.renews && status === RENT_STATUS.signed);
  const end = why === 'expired' ? '租约已到期' : staysOn ? '取消了续租' : '已退租';
  const deed = isRenewed ? `${end}，押金留作续租之用` : end;
  const earlierRefunds = lease.refunds.length;
  changeOrder(brokerage, lease, by, deed, (draft) => closeLease(draft, why, at, isRenewed));
  // Whoever has ended it herself has read so far only of money that comes back.
  if (isRenewed && by === lease.buyerGuid && lease.refunds.length === earlierRefunds)
    brokerage.emit('orderNews', lease, by, '订单状态提醒', `您${deed}`);
  for (const renewal of renewals) {
    if (standingOf(renewal) === 'unpaid')
      endOrder(brokerage, renewal, 'expired', NOBODY, '原租约已结束，续租订单已取消', at);
  }
  if (isRenewed || staysOn) return;
  if (!lease.roomId) setDealt(brokerage, lease.houseGuid, false);
  moveOut(brokerage, lease, at);
}

/** A renewal lives on the deposit of the leases before it, and in a home that their end has left off the market. */
function moveOut(brokerage: Brokerage, { renews }: LeaseOrder, at: number) {
  const earlier = storedOrders(brokerage).find((order) => order.guid === renews);
  if (earlier?.kind !== 'rent' || !earlier.keepsDeposit) return;
  changeOrder(brokerage, earlier, NOBODY, '续租已结束', (draft) => returnDeposit(draft, at));
  if (!earlier.roomId) setDealt(brokerage, earlier.houseGuid, false);
  moveOut(brokerage, earlier, at);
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
  const deed = order.kind === 'sale' ? `还价${order.dealPrice}万，诚意金待支付` : '预订了您的房源，租金待支付';
  changeOrder(brokerage, order, order.buyerGuid, deed, () => ordersOf(brokerage).unshift(order));
  return order;
}
