/*
 * Decides how an order appears to the person looking at it: the tabs that filter the list, and the
 * badge, buttons and hints on a card. The tables hold one row for each status with a face for the
 * customer and one for the owner, and orderState picks the row by trade type and then the face by
 * side. Sales are looked up by a status name and leases by a numeric code, while the tabs ask for
 * numeric codes in both trades. A status without a row gives an empty badge and no buttons.
 */
import { now } from '#/core/now';
import { RENT, SALE } from '#/core/records/house';
import type { OnlineHouseOrder } from '#/core/records/onlineOrder';
import { millisecondsOf } from '#/services/dates';
import { EVERY_STATUS, type OrderSide } from '#/services/houseOrders';

export interface StatusTab {
  title: string;
  /** The status codes that the list asks for. */
  value: readonly number[];
}

/** Who looks at which kind of order. */
export interface Viewer extends OrderSide {
  /** The viewer has passed the real-name check. */
  isRealName: boolean;
}

/**
 * The tabs appear in the order in which the titles are written, since an object keeps the order of
 * keys that are not whole numbers.
 */
const tabs = (codes: Record<string, readonly number[]>): StatusTab[] =>
  Object.entries(codes).map(([title, value]) => ({ title, value }));

const BUY_ORDER_TABS = tabs({
  全部: EVERY_STATUS[SALE],
  待下定: [2, 3],
  已下定: [4, 5],
  待签约: [6, 7],
  已完成: [8],
  已取消: [0, 1],
});
/**
 * The codes are grouped differently from the buyer's tabs: 2 and 4 stand together here, as do 3
 * and 5, which the buyer finds under 待下定 and 已下定.
 */
const OWNER_SALE_ORDER_TABS = tabs({
  全部: EVERY_STATUS[SALE],
  待确认: [2, 4],
  待签约: [3, 5, 6, 7],
  已完成: [8],
  已取消: [0, 1],
});
/**
 * Each code from 0 to 6 has a row in LEASES and belongs to just one tab besides 全部. A new lease
 * status needs a place in both.
 */
const RENT_ORDER_TABS = tabs({
  全部: EVERY_STATUS[RENT],
  待支付: [4],
  待签约: [0, 5],
  已完成: [1],
  已取消: [2, 3, 6],
});

/**
 * Both sides of a lease share the same tabs; the side matters for sales alone.
 */
export function statusTabs({ isOwner, tradeType }: OrderSide): StatusTab[] {
  if (tradeType === RENT) return RENT_ORDER_TABS;
  return isOwner ? OWNER_SALE_ORDER_TABS : BUY_ORDER_TABS;
}

export type ButtonText =
  | '再次下定'
  | '取消订单'
  | '诚意金支付'
  | '联系客服'
  | '确认实名'
  | '合同预览'
  | '查看合同'
  | '残忍拒绝'
  | '同意出售'
  | '已同意出售'
  | '去签约'
  | '我要退租'
  | '我要续租'
  | '浏览房源'
  | '支付租金'
  | '发起签约'
  | '拒绝出租';

/** The badge, then the buttons from left to right. */
type Face = [badge: string, ...buttons: ButtonText[]];

interface Row {
  customer: Face;
  owner: Face;
  /** The step of a sale that is under way, from 1. */
  step?: number;
  /**
   * Together with a step below 5 this makes the customer's card congratulate, which happens at
   * steps 2 and 4.
   */
  ownerConsent?: boolean;
}

/**
 * A closed sale has no step, so orderState counts it as 0 and shows no expiry. The customer may
 * order again, while the owner gets no button.
 */
const closed = (badge: string): Row => ({ customer: [badge, '再次下定'], owner: [badge] });

// biome-ignore format: one row for each status
const SALES: Record<string, Row> = {
  已过期: closed('已过期'),
  已取消: closed('已取消'),
  我要还价: { step: 2, customer: ['待支付', '取消订单', '诚意金支付'], owner: ['待支付', '残忍拒绝', '同意出售'] },
  未下定房东确认: { step: 2, ownerConsent: true, customer: ['待支付', '取消订单', '诚意金支付'], owner: ['待支付', '已同意出售'] },
  立即下定: { step: 3, customer: ['待业主确认', '联系客服'], owner: ['待确认', '残忍拒绝', '同意出售'] },
  已下定房东确认: { step: 4, ownerConsent: true, customer: ['待实名', '确认实名'], owner: ['待实名', '确认实名'] },
  实名认证: { step: 5, ownerConsent: true, customer: ['待业主确认产权', '合同预览'], owner: ['待确认产权信息', '合同预览'] },
  预览合同: { step: 5, ownerConsent: true, customer: ['正在签约中', '合同预览'], owner: ['正在签约中', '合同预览'] },
  签约完成: { step: 6, ownerConsent: true, customer: ['签约完成', '查看合同'], owner: ['签约完成', '查看合同'] },
};

/**
 * For a lease in which the customer alone has something to do; the owner is offered customer
 * service.
 */
const lease = (badge: string, ...buttons: ButtonText[]): Row => ({
  customer: [badge, ...buttons],
  owner: [badge, '联系客服'],
});

export const LEASE_SIGNED = 1;
const LEASE_TO_SIGN = 0;
const LEASE_UNPAID = 4;
const LEASE_PAID = 5;
/**
 * A value of signStatus, not of status, where the same number means an unpaid lease.
 */
const HAS_SIGNED = 4;

const LEASES: Record<string, Row> = {
  [LEASE_TO_SIGN]: { customer: ['待签约', '取消订单', '去签约'], owner: ['待签约', '拒绝出租', '去签约'] },
  [LEASE_SIGNED]: lease('已签约', '我要退租', '我要续租'),
  2: lease('已取消', '浏览房源'),
  3: lease('已过期', '浏览房源'),
  [LEASE_UNPAID]: lease('未支付', '取消订单', '支付租金'),
  [LEASE_PAID]: lease('已支付', '取消订单', '发起签约'),
  6: lease('作废', '联系客服'),
};
const AWAITS_OTHER_SIGNATURE: Face = ['待签约', '联系客服', '查看合同'];
const AWAITS_LANDLORD: Face = ['已支付', '联系客服', '确认实名'];

/**
 * These two are steps of a sale, not status codes.
 */
const PAYING = 2;
const FINISHED = 6;

/**
 * Works without the trade type, because the code of a signed lease is not a key of SALES and the
 * names of sales never equal that number. A missing status is not dealt.
 */
export function isDealt({ status }: OnlineHouseOrder): boolean {
  return status === LEASE_SIGNED || SALES[`${status}`]?.step === FINISHED;
}

export function isUnpaid({ status }: OnlineHouseOrder): boolean {
  return status === LEASE_UNPAID || SALES[`${status}`]?.step === PAYING;
}

/** What the card of an order shows and offers. */
export function orderState(order: OnlineHouseOrder, { isOwner, tradeType, isRealName }: Viewer) {
  const {
    step = 0,
    ownerConsent = false,
    ...faces
  } = tradeType === RENT ? leaseRow(order) : (SALES[`${order.status}`] ?? closed(''));
  // His tenant cannot begin to sign before that.
  const awaitsLandlord = isOwner && !isRealName && order.status === LEASE_PAID;
  // The first text is the badge and the rest are buttons. The landlord's special face comes before
  // the table, so a paid lease asks him for his real name first.
  const [badge, ...texts] = awaitsLandlord ? AWAITS_LANDLORD : isOwner ? faces.owner : faces.customer;
  // The second button is the filled one, such as 诚意金支付 beside 取消订单; from step 4 of a sale all are
  // filled. Leases have no step, so they show no expiry, and they ask for the real name just when
  // the landlord has yet to prove his.
  return {
    step,
    badge,
    buttons: texts.map((text, index) => ({ text, isFilled: index === 1 || step >= 4 })),
    congratulates: !isOwner && ownerConsent && step < 5,
    showsExpiry: step > 0 && step < FINISHED && millisecondsOf(order.expiredTime) > now(),
    needsRealName: !isRealName && (step === 4 || awaitsLandlord),
  };
}

function leaseRow({ status, signStatus }: OnlineHouseOrder): Row {
  // The status stays "to sign" after one signature, so signStatus has to be checked before the
  // table. Otherwise 去签约 would be offered again.
  if (status === LEASE_TO_SIGN && signStatus === HAS_SIGNED) {
    return { customer: AWAITS_OTHER_SIGNATURE, owner: AWAITS_OTHER_SIGNATURE };
  }
  return LEASES[`${status}`] ?? { customer: [''], owner: [''] };
}
