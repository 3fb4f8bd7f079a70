import { type Account, accountsOf } from '../accounts/accounts';
import type { Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { type Brokerage, state } from '../brokerage';
import { removeWhere } from '../lists';
import { findAgent, marketOf, returnToMarket, takeOffMarket } from '../market';
import { DEMO_CUSTOMER } from '../seed/customers';
import type { House } from '../seed/houses/house';
import { countHomes } from '../seed/market';
import { demoEntrustments } from './demoEntrustments';
import { DEALT, type Entrustment, isSold } from './entrustment';

/** They outlive a restart; the market, which is seeded anew, is brought up to date when they are first read. */
export const allEntrustments = state((brokerage) => {
  const entrustments = brokerage.memory.recall('entrustments', () =>
    demoEntrustments(DEMO_CUSTOMER.guid, marketOf(brokerage), brokerage.now()),
  );
  for (const entrustment of entrustments) {
    const { house } = entrustment;
    house.agent = findAgent(brokerage, house.agent.guid) ?? house.agent;
    shelve(brokerage, entrustment);
  }
  return entrustments;
});

export function entrustmentsOf({ brokerage, customer }: Owner): Entrustment[] {
  return allEntrustments(brokerage).filter(({ customerGuid }) => customerGuid === customer.guid);
}

/** By the house's guid or by its id in the back office. Somebody else's house is as good as unknown. */
export function requireEntrustment(owner: Owner, key: string | undefined): Entrustment {
  const isNamed = ({ house }: Entrustment) => house.guid === key || String(house.houseId) === key;
  return entrustmentsOf(owner).find(isNamed) ?? refuse('未找到您的房源', 404);
}

/** Nobody for the houses of the seed, whose owners do not use the app. */
export function ownerOf(brokerage: Brokerage, house: Pick<House, 'guid'>): Account | undefined {
  const entrustment = allEntrustments(brokerage).find((one) => one.house.guid === house.guid);
  return accountsOf(brokerage).find(({ guid }) => guid === entrustment?.customerGuid);
}

/** Which flat it is, as its owner has written it. Those of the seed's houses, whom nobody has asked, follow from the floor. */
export function roomNoOf(brokerage: Brokerage, { guid, serial, currentFloor }: House): string {
  const entrustment = allEntrustments(brokerage).find(({ house }) => house.guid === guid);
  return entrustment?.roomNo ?? `${1 + (serial % 8)}栋1单元${currentFloor}0${1 + (serial % 4)}`;
}

/** The home with whatever else its owner has listed the same flat as: it may be both for sale and to let. */
export function listingsOfFlat(brokerage: Brokerage, houseGuid: string): Entrustment[] {
  const entrustments = allEntrustments(brokerage);
  const listing = entrustments.find(({ house }) => house.guid === houseGuid);
  const flatOf = ({ customerGuid, house, roomNo }: Entrustment) => [customerGuid, house.estateGuid, roomNo].join('/');
  return entrustments.filter((one) => listing && flatOf(one) === flatOf(listing));
}

export function isFlatSold(brokerage: Brokerage, houseGuid: string): boolean {
  return listingsOfFlat(brokerage, houseGuid).some(isSold);
}

/** A sold or let home leaves the market. With the end of its lease it returns, that of a customer once she says so. */
export function setDealt(brokerage: Brokerage, houseGuid: string, isDealt: boolean) {
  const entrustment = allEntrustments(brokerage).find(({ house }) => house.guid === houseGuid);
  if (entrustment) {
    const isGone = isDealt || isFlatSold(brokerage, houseGuid);
    entrustment.takeDown = { postponementReason: isGone ? DEALT : '租约已结束' };
    shelve(brokerage, entrustment);
  } else if (isDealt) takeOffMarket(brokerage, houseGuid);
  else returnToMarket(brokerage, houseGuid);
}

/** Puts a published house where its state says: on offer, or among those taken down. */
export function shelve(brokerage: Brokerage, { house, newEstate, isPublished, takeDown }: Entrustment) {
  if (!isPublished) return;
  const market = marketOf(brokerage);
  const { houses, withdrawn, estates } = market;
  if (newEstate && !estates.some(({ guid }) => guid === newEstate.guid)) estates.push(countHomes(newEstate, market));

  const [shelf, otherShelf] = takeDown ? [withdrawn, houses] : [houses, withdrawn];
  removeWhere(otherShelf, ({ guid }) => guid === house.guid);
  const place = shelf.findIndex(({ guid }) => guid === house.guid);
  shelf[place < 0 ? shelf.length : place] = house;
}
