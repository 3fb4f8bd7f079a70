/*
 * Creates the demo deals with their contracts and escrow agreements. Short sketches say what is
 * special about a deal, and `dealOf` fills in the rest from a home on the market; further deals
 * come from online orders that have a contract number. Houses and orders must therefore be in the
 * brokerage before this runs. Deals made in a shop use the same `dealOf` but get no papers here.
 */
import type { Brokerage } from '../../brokerage';
import { type Deal, openContract, type Person, SIDES, type Side } from '../../deals/deal';
import { openEscrowAgreement } from '../../deals/escrow/agreement';
import { dealOfOrder, termsOfOrder } from '../../deals/online/orderDeal';
import { withdrawPaper } from '../../deals/signing/papers';
import { photo } from '../../files/addresses';
import { highestFirst } from '../../lists';
import { marketOf } from '../../market';
import { standingOf, wasSigned } from '../../orders/order';
import { ordersOf } from '../../orders/store';
import { DAY, HOUR, startOfDay } from '../../time';
import { inTurn, seededGuid } from '../chance';
import { belongingTo, type Company, DALVY, HALVERN } from '../companies';
import { DEMO_CUSTOMER, OTHER_CUSTOMER } from '../customers';
import { addressOf, RENT, SALE, type Trade } from '../houses/house';

export type ShopDeal = Deal & { isDeposit: boolean };

const SHE: Person = { name: DEMO_CUSTOMER.name, customerGuid: DEMO_CUSTOMER.guid };
const HE: Person = { name: OTHER_CUSTOMER.name, customerGuid: OTHER_CUSTOMER.guid };

interface Sketch {
  /**
   * Counted back from the start of today, and the deal then begins at ten in the morning of that
   * day.
   */
  daysAgo: number;
  /**
   * What a sketch leaves out becomes a sale by HALVERN, with her as buyer and him as seller.
   */
  trade?: Trade;
  company?: Company;
  buyer?: Person;
  seller?: Person;
  /** Who has signed the escrow agreement. */
  escrow?: Side[];
}

/** The demo customer's deals, by what they are there to show. */
const ONLINE = {
  toSign: { daysAgo: 2, seller: { name: '王建国' } },
  withoutVideo: { daysAgo: 3, company: DALVY, seller: { name: '罗志强' } },
  unfinished: { daysAgo: 4, seller: { name: '邓春梅' } },
  inEscrow: { daysAgo: 20, seller: { name: '陈国华' }, escrow: SIDES },
  sold: { daysAgo: 26, seller: SHE, buyer: HE, escrow: SIDES },
  withdrawn: { daysAgo: 45, seller: { name: '杨德明' } },
  leased: { daysAgo: 60, trade: RENT, seller: { name: '何秀兰' } },
  settled: { daysAgo: 400, seller: { name: '彭玉芬' }, escrow: SIDES },
  awaitingHim: { daysAgo: 30, seller: HE, escrow: ['buyer'] },
} satisfies Record<string, Sketch>;

export type DemoDeal = keyof typeof ONLINE;

export function demoDealGuid(name: DemoDeal): string {
  // Must be built exactly as in `dealOf`, or links to a demo deal miss it. The shop deals share
  // this naming, so their names may not repeat a key of `ONLINE`.
  return seededGuid('contract', name);
}

export function seedDeals(brokerage: Brokerage): Deal[] {
  // The place in `ONLINE` becomes the serial, which sets the contract's id and picks the home. A
  // sketch inserted in the middle shifts those after it, so add new ones at the end.
  const sketched = Object.entries<Sketch>(ONLINE).map(([name, sketch], serial) => {
    const deal = dealOf(brokerage, name, serial, sketch);
    // Leaves before any contract is opened, so this deal has no paper.
    if (name === 'unfinished') return deal;
    const isOpen = ['toSign', 'withoutVideo', 'withdrawn'].includes(name);
    // The three open ones get no time of signing; the others are signed an hour after the deal
    // began, at eleven. The withdrawn one must be opened first, since there has to be a paper to
    // withdraw.
    const paper = openContract(brokerage, deal, [], isOpen ? undefined : deal.createdAt + HOUR);
    if (name === 'withdrawn') withdrawPaper(paper);
    // Gives the same time, a day after the deal began, to each side listed. For `awaitingHim` that
    // is the buyer alone, so the seller has no entry. Without a list no escrow agreement is
    // opened.
    const signedAt = sketch.escrow?.map((side) => [side, deal.createdAt + DAY]);
    if (signedAt) openEscrowAgreement(brokerage, deal, deal.createdAt + HOUR, Object.fromEntries(signedAt));
    return deal;
  });
  const ordered = ordersOf(brokerage).flatMap((order) => {
    if (order.kind === 'shop' || !order.contractNo) return [];
    // Cuts a prefix of two characters off the number: 'XX260301' would give 260301. A longer
    // prefix would give NaN.
    const deal = dealOfOrder(brokerage, order, Number(order.contractNo.slice(2)), order.changedAt);
    const paper = openContract(brokerage, deal, termsOfOrder(order), wasSigned(order) ? order.changedAt : undefined);
    if (standingOf(order) === 'closed') withdrawPaper(paper);
    return deal;
  });
  // Sketched and ordered deals are mixed by date, newest first.
  return highestFirst([...sketched, ...ordered], (deal) => deal.createdAt);
}

export function seedShopDeals(brokerage: Brokerage): ShopDeal[] {
  // Serials from 20 keep these ids, 260121 to 260123, apart from the sketched ones, which start at
  // 260101.
  return [
    { ...dealOf(brokerage, 'bought', 20, { daysAgo: 1100, seller: { name: '宋学文' } }), isDeposit: false },
    {
      ...dealOf(brokerage, 'rented', 21, { daysAgo: 1500, trade: RENT, seller: { name: '唐桂英' } }),
      isDeposit: false,
    },
    { ...dealOf(brokerage, 'reserved', 22, { daysAgo: 90, seller: { name: '熊启明' } }), isDeposit: true },
  ];
}

/** A home that is under contract is not on offer, so it is a neighbour of one that is. */
function dealOf(brokerage: Brokerage, name: string, serial: number, sketch: Sketch): Deal {
  const { daysAgo, trade = SALE, company = HALVERN, buyer = SHE, seller = HE } = sketch;
  // Sales take homes with three rooms and leases those with two, so the company must offer at
  // least one such home, or `inTurn` throws.
  const homes = marketOf(brokerage).houses.filter(
    (house) =>
      house.companyGuid === company.guid && house.tradeType === trade && house.room === (trade === SALE ? 3 : 2),
  );
  // Steps of seven spread the deals over the list and start over at its end: serial 3 among 10
  // homes gives 21, thus the home at index 1.
  const home = inTurn(homes, serial * 7);
  const { estateName, room, hall, agent, price = 0, rentPrice = 0 } = home;
  // Building and door follow from the serial, so the address isn't that of the home on offer:
  // serial 3 gives 4栋602, serial 7 gives 3栋1002.
  return {
    ...belongingTo(company),
    ...{ trade, buyer, seller },
    guid: seededGuid('contract', name),
    contractId: 260_101 + serial,
    houseName: `${estateName} ${room}室${hall}厅`,
    address: `${addressOf(home)}${1 + (serial % 5)}栋${3 + serial}02`,
    cover: photo('living', serial * 3),
    price: trade === SALE ? Math.round(price) : rentPrice,
    agent: { Name: agent.name, Mobile: agent.mobile },
    createdAt: startOfDay(brokerage.now()) - daysAgo * DAY + 10 * HOUR,
  };
}
