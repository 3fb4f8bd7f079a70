import Big from 'big.js';
import type { OnlineHouseOrder } from '#/core/records/onlineOrder';
import type { ShopOrder } from '#/core/records/order';
import { sum } from '../lists';
import { addMonths, DAY, dateText, startOfDay, timeText } from '../time';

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

/** From the owner's consent to a sale on, and from the payment of a lease or a deposit, both have so long to sign. */
const TIME_TO_SIGN = 7 * DAY;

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
  payments: readonly Entry[];
  refunds: readonly Entry[];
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
  /** The lease that this one continues. */
  renews?: string;
  /** It is over, and its deposit stands for the lease that continues it. */
  keepsDeposit?: boolean;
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

/**
 * An order in the hands of whoever may change it: of the seed, before anybody has it, and afterwards of `changeOrder`
 * alone, which tells its parties. What changes an order here takes nothing else, and tells nobody.
 */
export type Draft<Kept extends Order = Order> = Kept & { payments: Entry[]; refunds: Entry[] };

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

/** What was paid for it can still come back: a bought home and a used voucher are done, though they stay paid. */
export function holdsMoney(order: Order): boolean {
  if (order.kind === 'shop') return order.statusCode === SHOP_STATUS.toUse;
  return standingOf(order) === 'paid' && order.status !== '签约完成';
}

export function markPaid(order: Draft, payment: Entry) {
  order.payments.push(payment);
  order.changedAt = payment.time;
  if (order.kind === 'sale') {
    moveTo(order, order.status === '未下定房东确认' ? '已下定房东确认' : '立即下定', payment.time);
    return;
  }
  order.deadline = payment.time + TIME_TO_SIGN;
  if (order.kind === 'rent') order.status = RENT_STATUS.paid;
  else order.statusCode = SHOP_STATUS.toUse;
}

export function moveTo<Kept extends HouseOrder>(order: Draft<Kept>, status: Kept['status'], now: number) {
  order.status = status;
  order.changedAt = now;
  if (order.status === '已下定房东确认') setDeadline(order, now + TIME_TO_SIGN);
  if (order.kind === 'rent' && order.status === RENT_STATUS.signed) beginTerm(order, now);
}

/** A lease begins with the last signature, and one that continues another not before that is over. */
function beginTerm(lease: LeaseOrder, signedAt: number) {
  const firstDay = Math.max(startOfDay(signedAt), lease.renews ? dayOf(lease.houseStartTime) : 0);
  lease.houseStartTime = dateText(firstDay);
  lease.houseExpireTime = dateText(addMonths(firstDay, lease.month));
}

/**
 * Brings an order up to date that an earlier version has stored: it kept the deadline of its payment when it was paid,
 * and a lease had its days before it was signed.
 */
export function updateStored(order: Order, now: number) {
  const [payment] = order.payments;
  if (!payment || order.kind === 'sale' || !canLapse(order) || order.deadline >= payment.time + TIME_TO_SIGN) return;
  order.deadline = now + TIME_TO_SIGN;
  if (order.kind === 'rent') order.houseExpireTime = undefined;
}

export function setDeadline(order: HouseOrder, deadline: number) {
  Object.assign(order, { deadline, expiredTime: timeText(deadline) });
}

/** Both parties have signed its contract, whatever has come of it since. */
export function wasSigned(order: Order): boolean {
  if (order.kind === 'sale') return order.status === '签约完成';
  const ended: number[] = [RENT_STATUS.void, RENT_STATUS.expired];
  // An unsigned lease has no last day.
  return (
    order.kind === 'rent' &&
    (order.status === RENT_STATUS.signed || (ended.includes(order.status) && order.houseExpireTime !== undefined))
  );
}

/** Ends an order whose contract has not been signed, and pays back what came in for it. */
export function closeOrder(order: Draft, why: 'cancelled' | 'expired', now: number) {
  if (standingOf(order) === 'closed') return;
  order.refunds.push(...order.payments.map((payment) => ({ ...payment, time: now })));
  order.changedAt = now;
  if (order.kind === 'sale') order.status = why === 'expired' ? '已过期' : '已取消';
  else if (order.kind === 'rent') order.status = RENT_STATUS[why];
  else {
    const isPaid = order.payments.length > 0;
    order.statusCode = isPaid ? SHOP_STATUS.refunded : SHOP_STATUS.cancelled;
    if (why === 'expired') order.cancelRemark = isPaid ? '逾期未签约' : '超时未支付';
  }
}

/** Ends a signed lease: what she has not lived in comes back, and the deposit unless another lease needs it. */
export function closeLease(lease: Draft<LeaseOrder>, why: 'expired' | 'void', now: number, isRenewed = false) {
  const deposit = fenOf(lease.cashPledge ?? 0);
  payBack(lease, lease.dueFen - deposit - usedFen(lease, now), now);
  if (isRenewed) lease.keepsDeposit = true;
  else payBack(lease, deposit, now);
  lease.status = RENT_STATUS[why];
  lease.changedAt = now;
}

export function returnDeposit(lease: Draft<LeaseOrder>, now: number) {
  payBack(lease, fenOf(lease.cashPledge ?? 0), now);
  lease.keepsDeposit = false;
}

function payBack(order: Draft, fen: number, time: number) {
  const [payment] = order.payments;
  if (payment && fen > 0) order.refunds.push({ ...payment, fen, time });
}

/** What has been earned with a lease until then: the agency's fee, and the months that had begun. */
export function usedFen(lease: LeaseOrder, until: number): number {
  const { month: term, payMonth = 1, rentPrice, propertyFee, agencyFee } = lease;
  const firstDay = dayOf(lease.houseStartTime);
  let begun = 0;
  while (begun < term && addMonths(firstDay, begun) <= until) begun++;
  const rent = new Big(rentPrice ?? 0).times(Math.min(begun, payMonth));
  const fee = new Big(propertyFee ?? 0).times(begun).div(term);
  return fenOf(rent.plus(fee).plus(agencyFee ?? 0));
}

/** The end of its last day, once a signed lease has run out. */
export function ranOutAt(order: Order, now: number): number | undefined {
  if (order.kind !== 'rent' || order.status !== RENT_STATUS.signed || !order.houseExpireTime) return undefined;
  const end = dayOf(order.houseExpireTime) + DAY;
  return end <= now ? end : undefined;
}

function dayOf(date = ''): number {
  return new Date(`${date}T00:00`).getTime();
}

/** A home is held until its contract is signed, and a room for the signing at its project; products last. */
export function canLapse(order: Order): boolean {
  const standing = standingOf(order);
  if (standing !== 'paid') return standing === 'unpaid';
  if (order.kind !== 'shop') return !wasSigned(order);
  return order.orderTypeCode === SHOP_KIND.deposit && order.statusCode === SHOP_STATUS.toUse;
}

/** The order as the app gets it, without the books. */
export function withoutBooks<Kept extends Order>(order: Kept) {
  const { kind, dueFen, claim, deadline, changedAt, payments, refunds, ...record } = order;
  return record;
}

export function fenOf(yuan: number | Big): number {
  return new Big(yuan).times(100).round().toNumber();
}

export function totalFen(entries: readonly Entry[]): number {
  return sum(entries.map(({ fen }) => fen));
}
