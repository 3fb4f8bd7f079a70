import { accountsOf } from '../../accounts/accounts';
import type { Owner } from '../../accounts/customerState';
import { isRealNamed, passesAlone } from '../../accounts/realName';
import { type Brokerage, state } from '../../brokerage';
import { marketOf } from '../../market';
import { type HouseOrder, RENT_STATUS, standingOf } from '../../orders/order';
import { leaseOrdersOf } from '../../orders/store';
import { DEALT } from '../../owner/entrustment';
import { allEntrustments, shelve } from '../../owner/register';
import { hasActedAlone } from '../counterpart';
import { contractNoOf, openContract } from '../deal';
import { allDeals } from '../register';
import { completedAt, findPaper, hasSigned, type Paper } from '../signing/papers';
import { datesOfLease, dealGuidOf, dealOfOrder, ownerGuidOf, termsOfOrder } from './orderDeal';

const HAS_SIGNED = 4;

/** Since when a party has been seeing an order in its present status. */
const waitsOf = state(() => new Map<string, number>());

/** The order as one of its parties sees it now, after whatever has happened without a request. */
export function asSeenBy<Kept extends HouseOrder>(viewer: Owner, order: Kept): Kept {
  advance(viewer, order);
  const paper = paperOf(viewer.brokerage, order);
  return order.kind === 'rent' && paper && hasSigned(paper, viewer.customer)
    ? { ...order, signStatus: HAS_SIGNED }
    : order;
}

/** Takes the steps that follow from a signature, and those of a counterpart whom nobody plays. */
export function advance(viewer: Owner, order: HouseOrder) {
  const { brokerage, customer } = viewer;
  const paper = paperOf(brokerage, order);
  const isSigned = !!paper && completedAt(paper) !== undefined;
  const isBuyer = order.buyerGuid === customer.guid;
  const hasOtherActed = hasCounterpartActed(viewer, order);

  if (order.kind === 'rent') {
    if (standingOf(order) === 'paid' && !order.houseStartTime)
      Object.assign(order, datesOfLease(order, renewedEnd(brokerage, order)));
    if (order.status === RENT_STATUS.toSign && isSigned) moveTo(brokerage, order, RENT_STATUS.signed);
    else if (order.status === RENT_STATUS.paid && !isBuyer && hasOtherActed && areRealNamed(viewer, order))
      drawUpContract(brokerage, order);
  } else if (order.status === '立即下定' && isBuyer && hasOtherActed) moveTo(brokerage, order, '已下定房东确认');
  else if (order.status === '实名认证' && isBuyer && hasOtherActed && areRealNamed(viewer, order))
    drawUpContract(brokerage, order);
  else if (order.status === '预览合同' && isSigned) moveTo(brokerage, order, '签约完成');

  if (order.status === '签约完成') takeOffMarket(brokerage, order.houseGuid);
}

export function moveTo<Kept extends HouseOrder>(brokerage: Brokerage, order: Kept, status: Kept['status']) {
  order.status = status;
  order.changedAt = brokerage.now();
}

export function paperOf(brokerage: Brokerage, order: HouseOrder): Paper | undefined {
  // The papers of the seed's orders come with the seed's deals.
  return allDeals(brokerage).some(({ guid }) => guid === dealGuidOf(order))
    ? findPaper(brokerage, dealGuidOf(order))
    : undefined;
}

/** Makes a deal of the order, with a contract for both to sign. */
export function drawUpContract(brokerage: Brokerage, order: HouseOrder, facts: [string, string][] = []): Paper {
  const deals = allDeals(brokerage);
  const deal = dealOfOrder(brokerage, order, 261_000 + deals.length, brokerage.now());
  deals.unshift(deal);
  order.contractNo = contractNoOf(deal);
  moveTo(brokerage, order, order.kind === 'sale' ? '预览合同' : RENT_STATUS.toSign);
  return openContract(brokerage, deal, [...termsOfOrder(order), ...facts]);
}

export function counterpartGuid({ customer }: Owner, order: HouseOrder): string {
  return order.buyerGuid === customer.guid ? ownerGuidOf(order) : order.buyerGuid;
}

export function isCounterpartRealNamed(viewer: Owner, order: HouseOrder): boolean {
  const { brokerage } = viewer;
  const customer = accountsOf(brokerage).find(({ guid }) => guid === counterpartGuid(viewer, order));
  const hasActed = hasCounterpartActed(viewer, order);
  if (!customer) return hasActed;
  return isRealNamed({ brokerage, customer }) || (hasActed && passesAlone({ brokerage, customer }));
}

function areRealNamed(viewer: Owner, order: HouseOrder): boolean {
  return isRealNamed(viewer) && isCounterpartRealNamed(viewer, order);
}

/** The moment counts from the viewer's first look, so that she gets to see every status, also of the seed's orders. */
function hasCounterpartActed(viewer: Owner, order: HouseOrder): boolean {
  const { brokerage, customer } = viewer;
  const waits = waitsOf(brokerage);
  const wait = [order.guid, order.status, customer.guid].join('/');
  const since = waits.get(wait) ?? brokerage.now();
  waits.set(wait, since);
  return hasActedAlone(brokerage, counterpartGuid(viewer, order), since);
}

function renewedEnd(brokerage: Brokerage, { houseGuid, roomId, buyerGuid }: HouseOrder): string | undefined {
  return leaseOrdersOf(brokerage).find(
    (other) =>
      other.status === RENT_STATUS.signed &&
      other.houseGuid === houseGuid &&
      other.roomId === roomId &&
      other.buyerGuid === buyerGuid,
  )?.houseExpireTime;
}

function takeOffMarket(brokerage: Brokerage, houseGuid: string) {
  const { houses, withdrawn } = marketOf(brokerage);
  const place = houses.findIndex(({ guid }) => guid === houseGuid);
  const entrustment = allEntrustments(brokerage).find(({ house }) => house.guid === houseGuid);
  if (place < 0) return;
  if (entrustment) shelve(brokerage, Object.assign(entrustment, { takeDown: { postponementReason: DEALT } }));
  else withdrawn.unshift(...houses.splice(place, 1));
}
