/*
 * Builds the demo customer's entrustments from houses that the market already holds. A list pairs
 * a house with a function that says how its entrustment differs from a new one, and the end of
 * demoEntrustments merges the two. Houses are picked by fixed criteria and ids derive from the
 * house's guid, so the same market and time give the same result.
 */
import { seededGuid } from '../seed/chance';
import { isNeighbour } from '../seed/estates';
import { EMEISHAN, LESHAN } from '../seed/geography';
import { type House, isHome, RENT, SALE } from '../seed/houses/house';
import type { Market } from '../seed/market';
import { DAY } from '../time';
import { CONFIRM, type Entrustment, newEntrustment } from './entrustment';

/** The demo customer's houses: one for each state in which an owner may find one. */
export function demoEntrustments(customerGuid: string, market: Market, now: number): Entrustment[] {
  const { estates, withdrawn } = market;
  // In the large estates, so that a weekly report has houses and deals to compare with.
  const small = new Set(estates.filter(isNeighbour).map(({ guid }) => guid));
  const houses = market.houses.filter(({ estateGuid }) => !small.has(estateGuid));
  // Searches from the end of the market and may find nothing. City and room count keep the picks
  // apart: two stories want a two-room home for sale, but in different cities.
  const last = (tradeType: number, room: number, city = LESHAN) =>
    houses.findLast(
      (house) => house.cityCode === city.code && isHome(house) && house.tradeType === tradeType && house.room === room,
    );

  // The function runs only once its house is known to exist, so it may read agent, price or guid
  // freely.
  const stories: [House | undefined, (house: House) => Partial<Entrustment>][] = [
    // The two rooms that she has outgrown wait to be verified.
    [last(SALE, 2), () => ({})],
    // Her parents' flat has every promotion.
    [last(SALE, 3), (house) => ({ confirmStatus: CONFIRM.done, canEdit: false, ...promoted(house, now - 20 * DAY) })],
    [last(RENT, 1), () => ({ confirmStatus: CONFIRM.confirmed })],
    [
      withdrawn.at(-2),
      () => ({ confirmStatus: CONFIRM.done, takeDown: { postponementReason: '家里商量后决定先自住' } }),
    ],
    [withdrawn.at(-1), ({ agent }) => ({ confirmStatus: CONFIRM.done, takeDown: { agentGuid: agent.guid } })],
    [last(SALE, 4), forSaleAndRent],
    [last(SALE, 1), () => ({ confirmStatus: CONFIRM.expired })],
    // With another head company.
    [last(SALE, 2, EMEISHAN), () => ({ confirmStatus: CONFIRM.done })],
  ];

  return stories.flatMap(([house, story], i) => {
    // A story without a house is left out, while i still counts it, so the room numbers of the
    // others do not shift.
    if (!house) return [];
    // The first story on floor 5 gives 2栋1单元501; the fifth, with i = 4, gives 6栋1单元502, as 4 % 3 +
    // 1 is 2.
    const roomNo = `${i + 2}栋1单元${house.currentFloor}0${(i % 3) + 1}`;
    // The story is spread last and so overrides the defaults; an empty one leaves a new, published
    // entrustment.
    return { ...newEntrustment(customerGuid, house, roomNo), isPublished: true, ...story(house) };
  });
}

function promoted({ guid, agent, address, price = 0 }: House, since: number): Partial<Entrustment> {
  // Price is kept in units of ten thousand, the contract's terms in single yuan as text. A price
  // of 120 becomes 1200000, and the lowest price 1140000, which is 95% of it.
  const terms = {
    HouseAddress: address,
    HouseUsage: '住宅',
    Price: String(Math.round(price * 10_000)),
    MinPrice: String(Math.round(price * 9500)),
    Commission: '2',
  };
  const contractId = seededGuid('joint sale', guid);
  // Both promotions share one agent and one moment of signing. The joint sale also uses a single
  // id for its paper and its contract.
  const signed = { agentGuid: agent.guid, createdAt: since, seededSignature: since };
  return {
    goodHouse: { ...signed, paperId: seededGuid('good house', guid) },
    jointSale: { ...signed, paperId: contractId, contractId, terms, isUploaded: true, isOffered: true },
  };
}

function forSaleAndRent({ price = 0 }: House): Partial<Entrustment> {
  // The rent is rounded to whole hundreds: a price of 123 gives 24.6, rounded to 25, so 2500. The
  // floors are then 116 for the sale and 2300 for the rent, with one month's rent as deposit.
  // Setting DepositMoney is what makes later corrections read the letting terms.
  const rent = Math.round(price / 5) * 100;
  const limits = { MinPrice: Math.floor(price * 0.95), MinRentPrice: rent - 200, DepositMoney: rent };
  return {
    confirmStatus: CONFIRM.ownEdit,
    alsoForRent: rent,
    terms: { ...limits, CurrentStatus: '空置', OwnStatus: '有抵押' },
  };
}
