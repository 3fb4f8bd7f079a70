import { refuse } from './api/envelope';
import { type Brokerage, lastingState, state } from './brokerage';
import { removeWhere } from './lists';
import type { StaffAgent } from './seed/agents/agents';
import type { Shop } from './seed/agents/shops';
import type { ListedEstate } from './seed/estates';
import type { House } from './seed/houses/house';
import { type Market, seedMarket } from './seed/market';
import { startOfDay } from './time';

/** The scores that ratings have moved, by the agent's guid. They last as long as the ratings do. */
const movedScoresOf = lastingState('agentScores', (): Record<string, number> => ({}));

/** The homes that have been sold or let since the beginning. */
const dealtHomesOf = lastingState('dealtHomes', (): string[] => []);

/** The shops, agents, estates and houses of all three companies. */
export const marketOf = state((brokerage) => {
  const market = seedMarket(startOfDay(brokerage.now()));
  for (const agent of market.agents) agent.score = movedScoresOf(brokerage)[agent.guid] ?? agent.score;
  for (const guid of dealtHomesOf(brokerage)) move(market, guid, 'withdrawn');
  return market;
});

export function takeOffMarket(brokerage: Brokerage, guid: string): void {
  dealtHomesOf(brokerage).push(guid);
  move(marketOf(brokerage), guid, 'withdrawn');
}

export function returnToMarket(brokerage: Brokerage, guid: string): void {
  removeWhere(dealtHomesOf(brokerage), (dealt) => dealt === guid);
  move(marketOf(brokerage), guid, 'houses');
}

function move(market: Market, guid: string, to: 'houses' | 'withdrawn'): void {
  const house = [...market.houses, ...market.withdrawn].find((one) => one.guid === guid);
  if (!house || market[to].includes(house)) return;
  removeWhere(market[to === 'houses' ? 'withdrawn' : 'houses'], (one) => one === house);
  market[to].unshift(house);
}

export function setScore(brokerage: Brokerage, agent: StaffAgent, score: number): void {
  agent.score = score;
  movedScoresOf(brokerage)[agent.guid] = score;
}

export function isOffMarket(brokerage: Brokerage, house: House): boolean {
  return marketOf(brokerage).withdrawn.includes(house);
}

/** What lists of houses that she knows say of one that is gone. */
export function listedStatus(brokerage: Brokerage, house: House): string | undefined {
  return isOffMarket(brokerage, house) ? '已成交' : undefined;
}

/** Also one that has been taken off the market. */
export function findHouse(brokerage: Brokerage, guid: string | undefined): House | undefined {
  const { houses, withdrawn } = marketOf(brokerage);
  return houses.find((house) => house.guid === guid) ?? withdrawn.find((house) => house.guid === guid);
}

export function requireHouse(brokerage: Brokerage, guid: string | undefined): House {
  return marketOf(brokerage).houses.find((house) => house.guid === guid) ?? refuseGoneHouse();
}

/** The app reads code 404 as "this house has left the market". */
export function refuseGoneHouse(): never {
  return refuse('该房源已下架', 404);
}

export function requireEstate(brokerage: Brokerage, guid: string | undefined): ListedEstate {
  return marketOf(brokerage).estates.find((estate) => estate.guid === guid) ?? refuse('未找到该小区', 404);
}

/** By the agent's guid or by that of their messaging account. */
export function findAgent(brokerage: Brokerage, guid: string | undefined): StaffAgent | undefined {
  return marketOf(brokerage).agents.find((agent) => agent.guid === guid || agent.accountGuid === guid);
}

export function requireAgent(brokerage: Brokerage, guid: string | undefined): StaffAgent {
  return findAgent(brokerage, guid) ?? refuse('未找到该经纪人', 404);
}

export function requireShop(brokerage: Brokerage, guid: string | undefined): Shop {
  return marketOf(brokerage).shops.find((shop) => shop.guid === guid) ?? refuse('未找到该门店', 404);
}
