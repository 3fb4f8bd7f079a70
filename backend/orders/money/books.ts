/*
 * Compares two records of the same money: the payments and refunds booked on the orders, and the
 * charges on WeChat's side. Each order is checked by itself, then each charge against the orders,
 * and at last payments and claims are searched for doubles. Nothing is corrected here; faults come
 * back as text next to the totals, which are in fen.
 */
import type { Brokerage } from '../../brokerage';
import { companyOfCity } from '../../seed/companies';
import { fenOf, type Order, standingOf, totalFen, usedFen, wasSigned } from '../order';
import { ordersOf } from '../store';
import { type Prepayment, prepaymentsOf } from './till';

/** Holds the orders against what WeChat has taken. The books are in order when there are no `faults`. */
export function checkBooks(brokerage: Brokerage) {
  const orders = ordersOf(brokerage);
  // A prepayment that was never charged has moved no money and is left out.
  const charged = prepaymentsOf(brokerage).filter(({ isCharged }) => isCharged);
  const paid = orders.filter((order) => standingOf(order) === 'paid');
  const payments = orders.flatMap((order) => order.payments);
  return {
    orders: orders.length,
    paidOrders: paid.length,
    charges: charged.length,
    takenFen: totalFen(payments),
    refundedFen: totalFen(orders.flatMap(({ refunds }) => refunds)),
    faults: [
      ...orders.flatMap((order) => faultsOf(order).map((fault) => `Order ${order.guid} ${fault}`)),
      ...charged.filter((charge) => isLost(charge, orders)).map(({ prepayId }) => `Payment ${prepayId} is lost`),
      ...charged
        .filter((charge) => isMisdirected(charge, orders))
        .map(({ prepayId }) => `Payment ${prepayId} names another company`),
      ...repeated(payments.map(({ prepayId }) => prepayId)).map((prepayId) => `Payment ${prepayId} is booked twice`),
      ...repeated(paid.map(({ claim }) => claim)).map((claim) => `${claim} is sold twice`),
    ],
  };
}

function faultsOf(order: Order): string[] {
  const standing = standingOf(order);
  const held = totalFen(order.payments) - totalFen(order.refunds);
  // A paid order must hold its full price, an unpaid one nothing, and a closed one only what was
  // earned. If 5000 fen came in and 5000 went back, it holds 0, as it should.
  const owed = standing === 'paid' ? order.dueFen : earnedFen(order);
  const agreed = agreedYuan(order);
  return [
    ...(order.payments.length > 1 ? ['is paid twice'] : []),
    ...(order.dueFen / 100 === agreed ? [] : [`charges ${order.dueFen} fen for ${agreed} yuan`]),
    ...(held === owed ? [] : [`is ${standing} and holds ${held} fen instead of ${owed}`]),
  ];
}

/** What stays of an order that is over. */
function earnedFen(order: Order): number {
  // Sales, shop orders and leases that were never signed keep nothing, so all that was paid must
  // have gone back.
  if (order.kind !== 'rent' || !wasSigned(order)) return 0;
  // The rent used up to the last change, and the pledge if it is kept: 30000 fen of rent and a
  // pledge of 2000 yuan make 230000 fen.
  return usedFen(order, order.changedAt) + (order.keepsDeposit ? fenOf(order.cashPledge ?? 0) : 0);
}

/** What the customer was shown, and not the fen that were made of it. */
function agreedYuan(order: Order): number | undefined {
  if (order.kind === 'shop') return order.deposit;
  return order.kind === 'sale' ? order.payPrice : order.totalPrice;
}

function isLost({ orderGuid, prepayId, fen }: Prepayment, orders: Order[]): boolean {
  const payments = orders.find(({ guid }) => guid === orderGuid)?.payments ?? [];
  // The sum has to agree too; a charge booked with another amount counts as lost, and so does one
  // whose order is gone.
  return !payments.some((payment) => payment.prepayId === prepayId && payment.fen === fen);
}

/** The company of the order's city is paid, whichever city the customer looks at. */
function isMisdirected({ orderGuid, payee }: Prepayment, orders: Order[]): boolean {
  const order = orders.find(({ guid }) => guid === orderGuid);
  return !!payee && payee !== companyOfCity(order?.cityCode)?.guid;
}

function repeated(keys: string[]): string[] {
  // Gives every occurrence after the first: a, b, a gives one a, and a third a would give two.
  return keys.filter((key, place) => keys.indexOf(key) !== place);
}
