import { accountsOf } from '../../accounts/accounts';
import type { Owner } from '../../accounts/customerState';
import { isRealNamed, passesAlone } from '../../accounts/realName';
import { refuse } from '../../api/envelope';
import { type Brokerage, state } from '../../brokerage';
import { switchboardOf } from '../../im/switchboard';
import { marketOf } from '../../market';
import { changeOrder, NOBODY } from '../../orders/changes';
import {
  type HouseOrder,
  moveTo,
  type Order,
  RENT_STATUS,
  type SaleOrder,
  SHOP_STATUS,
  standingOf,
  wasSigned,
} from '../../orders/order';
import { endOrder, holderOf, ordersOf } from '../../orders/store';
import { listingsOfFlat, setDealt } from '../../owner/register';
import { A_MOMENT, actedAloneAt } from '../counterpart';
import { contractNoOf, openContract } from '../deal';
import { allDeals } from '../register';
import { completedAt, findPaper, hasSigned, type Paper } from '../signing/papers';
import { dealGuidOf, dealOfOrder, ownerGuidOf, termsOfOrder } from './orderDeal';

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
  if (standingOf(order) !== 'paid') return;
  const paper = paperOf(brokerage, order);
  const signedAt = paper && completedAt(paper);
  const isBuyer = order.buyerGuid === customer.guid;
  const actedAt = counterpartActedAt(viewer, order);
  const drawsUp = () => drawUpContract(brokerage, order, counterpartGuid(viewer, order));

  if (order.kind === 'rent') {
    if (order.status === RENT_STATUS.toSign && signedAt) finish(brokerage, order, RENT_STATUS.signed, signedAt);
    else if (order.status === RENT_STATUS.paid && !isBuyer && actedAt && areRealNamed(viewer, order)) drawsUp();
  } else if (order.status === '立即下定' && isBuyer && actedAt) agree(brokerage, order, actedAt);
  else if (order.status === '实名认证' && isBuyer && actedAt && areRealNamed(viewer, order)) drawsUp();
  else if (order.status === '预览合同' && signedAt) finish(brokerage, order, '签约完成', signedAt);
}

/** The owner takes the offer. */
export function agree(brokerage: Brokerage, order: SaleOrder, at = brokerage.now()) {
  const holder = holderOf(brokerage, order.claim);
  if (holder && holder !== order) refuse('已有其他买家付了诚意金，不能同意这份还价');
  const isPaid = order.status === '立即下定';
  const next = isPaid ? '请完成实名认证，准备签约' : '请在到期前支付诚意金';
  changeOrder(brokerage, order, order.sellerGuid, `同意了还价，${next}`, (draft) =>
    moveTo(draft, isPaid ? '已下定房东确认' : '未下定房东确认', at),
  );
}

export function paperOf(brokerage: Brokerage, order: HouseOrder): Paper | undefined {
  // The papers of the seed's orders come with the seed's deals.
  return allDeals(brokerage).some(({ guid }) => guid === dealGuidOf(order))
    ? findPaper(brokerage, dealGuidOf(order))
    : undefined;
}

/** Makes a deal of the order, with a contract for both to sign. Whoever has not drawn it up is told. */
export function drawUpContract(
  brokerage: Brokerage,
  order: HouseOrder,
  drawnUpBy: string,
  facts: [string, string][] = [],
): Paper {
  const deals = allDeals(brokerage);
  const deal = dealOfOrder(brokerage, order, 261_000 + deals.length, brokerage.now());
  deals.unshift(deal);
  order.contractNo = contractNoOf(deal);
  const paper = openContract(brokerage, deal, [...termsOfOrder(order), ...facts]);
  const invite = (reader: string) => brokerage.emit('contractToSign', deal, reader);
  changeOrder(brokerage, order, drawnUpBy, invite, (draft) =>
    moveTo(draft, draft.kind === 'sale' ? '预览合同' : RENT_STATUS.toSign, brokerage.now()),
  );
  return paper;
}

/** What a signature has changed shows without anybody looking, a moment later. */
export function followSignature(brokerage: Brokerage, paperId: string) {
  const order = ordersOf(brokerage).find((one) => one.kind !== 'shop' && dealGuidOf(one) === paperId);
  if (order && order.kind !== 'shop') lookAgain(brokerage, order.buyerGuid, order);
}

export function counterpartGuid({ customer }: Owner, order: HouseOrder): string {
  return order.buyerGuid === customer.guid ? ownerGuidOf(order) : order.buyerGuid;
}

export function isCounterpartRealNamed(viewer: Owner, order: HouseOrder): boolean {
  const { brokerage } = viewer;
  const customer = accountsOf(brokerage).find(({ guid }) => guid === counterpartGuid(viewer, order));
  const hasActed = counterpartActedAt(viewer, order) !== undefined;
  if (!customer) return hasActed;
  return isRealNamed({ brokerage, customer }) || (hasActed && passesAlone({ brokerage, customer }));
}

function areRealNamed(viewer: Owner, order: HouseOrder): boolean {
  return isRealNamed(viewer) && isCounterpartRealNamed(viewer, order);
}

/** The moment counts from the viewer's first look, so that she gets to see every status, also of the seed's orders. */
function counterpartActedAt(viewer: Owner, order: HouseOrder): number | undefined {
  const { brokerage, customer } = viewer;
  const waits = waitsOf(brokerage);
  const wait = [order.guid, order.status, customer.guid].join('/');
  if (!waits.has(wait)) lookAgain(brokerage, customer.guid, order);
  const since = waits.get(wait) ?? brokerage.now();
  waits.set(wait, since);
  return actedAloneAt(brokerage, counterpartGuid(viewer, order), since);
}

function lookAgain(brokerage: Brokerage, viewer: string, order: HouseOrder) {
  const customer = accountsOf(brokerage).find(({ guid }) => guid === viewer);
  if (customer) switchboardOf(brokerage).later(A_MOMENT, () => advance({ brokerage, customer }, order));
}

/** Both have signed: the home is gone, but for a room, beside which the rest of the flat stays on offer. */
function finish<Kept extends HouseOrder>(brokerage: Brokerage, order: Kept, status: Kept['status'], at: number) {
  changeOrder(brokerage, order, NOBODY, '合同已由双方签署完成', (draft) => moveTo(draft, status, at));
  const house = marketOf(brokerage).houses.find(({ guid }) => guid === order.houseGuid);
  if (!house || (order.kind === 'rent' && order.roomId)) return;
  // A flat that is sold is no longer to let either, not even to its buyer.
  const listings = order.kind === 'sale' ? listingsOfFlat(brokerage, house.guid) : [];
  const deed = `已将房源${order.kind === 'sale' ? '售出' : '租出'}，您的订单已取消`;
  for (const home of new Set([house, ...listings.map((listing) => listing.house)])) {
    const isOnOffer = marketOf(brokerage).houses.includes(home);
    setDealt(brokerage, home.guid, true);
    const others = ordersOf(brokerage).filter(
      (other) => (home !== house || other.buyerGuid !== order.buyerGuid) && isOpenFor(other, home.guid),
    );
    for (const other of others) endOrder(brokerage, other, 'cancelled', ownerGuidOf(order), deed);
    if (isOnOffer) brokerage.emit('houseDealt', home, order);
  }
}

/** Also a voucher that has not been used, but no lease that runs. */
function isOpenFor(order: Order, houseGuid: string): boolean {
  if (order.houseGuid !== houseGuid || standingOf(order) === 'closed' || wasSigned(order)) return false;
  return order.kind !== 'shop' || order.statusCode !== SHOP_STATUS.used;
}
