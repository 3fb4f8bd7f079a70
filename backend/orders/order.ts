import Big from 'big.js';
import type { OnlineHouseOrder } from '#/core/records/onlineOrder';
import type { ShopOrder } from '#/core/records/order';
import { sum } from '../lists';

/** The statuses of an offer on a house for sale. Lists filter by their index; the app reads the text. */
export const SALE_STATUSES = [
  '已过期',
  '已取消',
  '我要还价',
  '未下定房东确认',
  '立即下定',
  '已下定房东确认',
  '实名认证',
  '预览合同',
  '签约完成',
] as const;
export type SaleStatus = (typeof SALE_STATUSES)[number];

export const RENT_STATUS = { toSign: 0, signed: 1, cancelled: 2, expired: 3, unpaid: 4, paid: 5, void: 6 } as const;
export const SHOP_STATUS = { unpaid: 0, toUse: 1, used: 2, refunded: 3, cancelled: 4 } as const;

/** `orderTypeCode` of a shop order. */
export const SHOP_KIND = { deposit: 1, houseProduct: 2, houseEarnest: 3, houseTypeEarnest: 4 } as const;

/** Money that came in through WeChat, or went back. */
export interface Entry {
  /** The prepayment that it came with. */
  prepayId: string;
  fen: number;
  time: number;
}

interface Booked {
  guid: string;
  buyerGuid: string;
  cityCode: string;
  /** What WeChat is to take. */
  dueFen: number;
  /** What the order takes off the market once it is paid. No two paid orders have the same. */
  claim: string;
  /** When it lapses, unless it has come far enough by then. */
  deadline: number;
  /** When its status last changed. */
  changedAt: number;
  payments: Entry[];
  refunds: Entry[];
}

type HouseOrderFields = Omit<OnlineHouseOrder, keyof Booked | 'status'> & { houseGuid: string; agentGuid: string };

export interface SaleOrder extends Booked, HouseOrderFields {
  kind: 'sale';
  status: SaleStatus;
  sellerGuid: string;
}

export interface LeaseOrder extends Booked, HouseOrderFields {
  kind: 'rent';
  status: (typeof RENT_STATUS)[keyof typeof RENT_STATUS];
  ownerGuid: string;
  month: number;
}

export interface ProductOrder extends Booked, Omit<ShopOrder, keyof Booked> {
  kind: 'shop';
  statusCode: (typeof SHOP_STATUS)[keyof typeof SHOP_STATUS];
  orderTypeCode: number;
  /** Of a deposit. */
  activityGuid?: string;
}

export type HouseOrder = SaleOrder | LeaseOrder;
export type Order = HouseOrder | ProductOrder;

/** What a status means for the books. A closed order holds neither a house nor money. */
export function standingOf(order: Order): 'unpaid' | 'paid' | 'closed' {
  switch (order.kind) {
    case 'sale':
      if (order.status === '已过期' || order.status === '已取消') return 'closed';
      return order.status === '我要还价' || order.status === '未下定房东确认' ? 'unpaid' : 'paid';
    case 'rent':
      if (order.status === RENT_STATUS.unpaid) return 'unpaid';
      return [RENT_STATUS.paid, RENT_STATUS.toSign, RENT_STATUS.signed].some((is) => is === order.status)
        ? 'paid'
        : 'closed';
    case 'shop':
      if (order.statusCode === SHOP_STATUS.unpaid) return 'unpaid';
      return order.statusCode === SHOP_STATUS.toUse || order.statusCode === SHOP_STATUS.used ? 'paid' : 'closed';
  }
}

export function markPaid(order: Order, payment: Entry) {
  order.payments.push(payment);
  order.changedAt = payment.time;
  if (order.kind === 'sale') order.status = order.status === '未下定房东确认' ? '已下定房东确认' : '立即下定';
  else if (order.kind === 'rent') order.status = RENT_STATUS.paid;
  else order.statusCode = SHOP_STATUS.toUse;
}

/** Ends an order and pays back what came in for it. `void` is a lease that ends after it was signed. */
export function closeOrder(order: Order, why: 'cancelled' | 'expired' | 'void', now: number) {
  if (standingOf(order) === 'closed') return;
  order.refunds.push(...order.payments.map((payment) => ({ ...payment, time: now })));
  order.changedAt = now;
  if (order.kind === 'sale') order.status = why === 'expired' ? '已过期' : '已取消';
  else if (order.kind === 'rent') order.status = RENT_STATUS[why];
  else {
    order.statusCode = order.payments.length > 0 ? SHOP_STATUS.refunded : SHOP_STATUS.cancelled;
    if (why === 'expired') order.cancelRemark = '超时未支付';
  }
}

/** An offer lapses until its owner has agreed to it, any other order until it is paid. */
export function canLapse(order: Order): boolean {
  return standingOf(order) === 'unpaid' || (order.kind === 'sale' && order.status === '立即下定');
}

/** The order as the app gets it, without the books. */
export function withoutBooks<Kept extends Order>(order: Kept) {
  const { kind, dueFen, claim, deadline, changedAt, payments, refunds, ...record } = order;
  return record;
}

export function fenOf(yuan: number): number {
  return new Big(yuan).times(100).round().toNumber();
}

export function totalFen(entries: Entry[]): number {
  return sum(entries.map(({ fen }) => fen));
}
