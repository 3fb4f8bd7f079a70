/*
 * Serves the lists of houses: search pages, recommendations, pinned houses, and the houses of an
 * agent. Nearly every route starts from `searchHouses` or `forSale`, narrows or reorders the
 * result, and cuts it with `pageOf` or `rowsOf` at the end. Cutting has to come last, or a filter
 * would thin out a page that is already cut. `housesNextDoor` is the exception that reads the
 * market directly.
 */
import { recommendAgents } from '../agents/agents';
import { type Call, forAnyone } from '../api/operation';
import { pageOf, rowsOf } from '../api/paging';
import { companyAsked } from '../api/scope';
import { isOnTop } from '../coins/tops';
import { highestFirst, lowestFirst } from '../lists';
import { findHouse, marketOf, requireAgent, requireEstate } from '../market';
import { askingPrice, type House, isHome, RENT, SALE } from '../seed/houses/house';
import { metresBetween } from '../seed/places';
import { houseFilterOptions } from './filterOptions';
import { forSale, searchHouses } from './search';

const MOST_PINNED_OF_A_TRADE = 2;
const FIRST_ROWS = 6;

const pageOfHouses = (call: Call) => pageOf(searchHouses(call), call.input);

export const houseListOperations = [
  forAnyone.get('/real/customer/realhouse/parameter/v2', (call) => houseFilterOptions(companyAsked(call))),

  forAnyone.post('/real/customer/realhouse/page/v2', pageOfHouses),
  forAnyone.get('/real/customer/realhouse/page', pageOfHouses),
  forAnyone.get('/real/customer/realhouse/page/estate/house', (call) => {
    // A house page that asks for others of the same price names only its house, not its city.
    const cityCode = findHouse(call.brokerage, call.input.text('houseGuid'))?.cityCode;
    // When no house is named, or it is not found, there is no city to compare and the search
    // result passes whole.
    const houses = searchHouses(call).filter((house) => !cityCode || house.cityCode === cityCode);
    return pageOf(houses, call.input);
  }),
  forAnyone.get('/real/customer/realhouse/recommend', (call) =>
    pageOf(
      housesNextDoor(call).map((house) => ({ ...house, houseGuid: house.guid })),
      call.input,
    ),
  ),

  forAnyone.get('/real/house/customer/houseTOP/houseTopList', (call) => {
    const houses = searchHouses(call);
    const byOwners = houses.filter((house) => isOnTop(call.brokerage, house.guid));
    // The app's lists repeat a pinned house, so one of their first rows would stand beside itself.
    const byAgents = houses.slice(FIRST_ROWS).filter((house) => house.houseTopAgent && !byOwners.includes(house));
    // Agents' pins come first, sale before rent, then the owners' without a limit. `slice` takes
    // from the end of the search order: with sale pins at places 7, 9 and 12, those at 9 and 12
    // are shown. The owners' houses are copied before they get the flag, so the market's records
    // keep their own.
    return [
      ...[SALE, RENT].flatMap((trade) =>
        byAgents.filter((house) => house.tradeType === trade).slice(-MOST_PINNED_OF_A_TRADE),
      ),
      // The demo customer's own house is among these, and the first one on offer is what she will try to buy.
      ...byOwners.map((house) => ({ ...house, houseTopAgent: true })),
    ];
  }),
  forAnyone.get('/real/customer/realhouse/hotEstate', (call) => rowsOf(hottestFirst(forSale(call)), call.input)),
  forAnyone.get('/real/customer/realhouse/lowDownPayment', (call) =>
    rowsOf(lowestFirst(forSale(call), askingPrice), call.input),
  ),
  forAnyone.get('/real/customer/view/realhouse/other/customer/log', (call) =>
    pageOf(hottestFirst(searchHouses(call)), call.input),
  ),
  forAnyone.get('/real/customer/realhouse/recommendHouse', (call) => ({
    ...pageOf(hottestFirst(searchHouses(call)), call.input),
    agentSimpleInfoVo: recommendAgents(call)[0],
  })),

  forAnyone.get('/house/customer/agent/house', (call) => pageOf(housesOfAgent(call), call.input)),
  forAnyone.get('/real/customer/realhouse/store', (call) => rowsOf(housesOfAgent(call), call.input)),
];

function housesOfAgent(call: Call): House[] {
  const agent = requireAgent(call.brokerage, call.input.text('agentGuid'));
  // Compares the objects themselves, so house and agent must come from the same market.
  return searchHouses(call).filter((house) => house.agent === agent);
}

/** The most looked-at home of each other estate of the city, the nearest estate first. */
function housesNextDoor({ brokerage, input }: Call): House[] {
  const here = requireEstate(brokerage, input.text('estateGuid'));
  const { estates, houses } = marketOf(brokerage);
  // Without a trade type the neighbours are those for sale.
  const trade = input.number('tradeType') ?? SALE;
  // Sorted once here so that `find` below meets an estate's most looked-at home first: of two with
  // counts of 30 and 50, it takes the one with 50.
  const homes = hottestFirst(houses.filter((house) => house.tradeType === trade && isHome(house)));
  const others = estates.filter((estate) => estate.cityCode === here.cityCode && estate !== here);
  // A missing coordinate counts as 0, which puts an estate without a position far from one in the
  // city. Estates with no home in this trade drop out through the empty array, so the list can be
  // shorter than `others`.
  return lowestFirst(others, ({ lng = 0, lat = 0 }) =>
    metresBetween([here.lng ?? 0, here.lat ?? 0], [lng, lat]),
  ).flatMap((estate) => homes.find((house) => house.estateGuid === estate.guid) ?? []);
}

function hottestFirst(houses: House[]): House[] {
  return highestFirst(houses, (house) => house.hotCount);
}
