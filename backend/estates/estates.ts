/*
 * Serves the estates of a brokerage: lists, filters, ranking places, neighbours and counts for the
 * map. Most endpoints start from searchEstates, which narrows the market to the company's scope
 * and the caller's filters, and then reorder, cut or measure what it found. The counts by district
 * and the ranking place go to the market directly, so those filters don't touch them. The board of
 * fast sellers also draws on the recorded deals.
 */
import type { EstateRank } from '#/core/records/estate';
import type { FilterOptions } from '#/core/records/filters';
import { type Call, forAnyone } from '../api/operation';
import { pageOf } from '../api/paging';
import { companyAsked, inScope } from '../api/scope';
import { inRegionAsked, regionTree } from '../cities/regions';
import { highestFirst, lowestFirst, sum } from '../lists';
import { positionOnMap } from '../map/positions';
import { marketOf, requireEstate } from '../market';
import { around, inOrder, isOfAge, matchesWords, type Order, positionAsked } from '../search/conditions';
import { AGE_OPTIONS, NO_LIMIT, options, ranges, sortOptions } from '../search/options';
import type { ListedEstate } from '../seed/estates';
import { CHENGDU, type City } from '../seed/geography';
import { PROPERTY_TYPES } from '../seed/houses/house';
import { NEW_HOMES } from '../seed/newHomes/projects';
import { dealsOf } from './deals';

const RECOMMENDED = 3;
const ON_A_BOARD = 10;

/** The ranking boards name 3 and 5 themselves. */
const ORDERS: Order<ListedEstate>[] = [
  { name: '默认排序', code: 0 },
  { name: '均价从低到高', code: 1, measure: (estate) => -(estate.price ?? Infinity) },
  { name: '均价从高到低', code: 2, measure: (estate) => estate.price ?? 0 },
  { name: '成交最多', code: 3, measure: (estate) => estate.dealCount },
  { name: '热度最高', code: 4, measure: (estate) => estate.heat },
  { name: '换手率最高', code: 5, measure: (estate) => estate.turnoverRate },
];

/** The `tradeType` under which the board of the estates that sell fastest is asked for. */
const SELLING_FAST = 6;

/**
 * Both list endpoints share this, so GET and POST answer alike. Any `tradeType` but that of the
 * board gets the ordinary search.
 */
const pageOfEstates = (call: Call) =>
  pageOf(call.input.number('tradeType') === SELLING_FAST ? fastestSelling(call) : searchEstates(call), call.input);

export const estateOperations = [
  forAnyone.get('/house/customer/house/estate/parameter', (call) => filterOptions(companyAsked(call).city)),
  forAnyone.get('/house/customer/house/estate', pageOfEstates),
  forAnyone.post('/house/customer/house/estate/page/v3', pageOfEstates),
  forAnyone.get('/house/customer/house/estate/page/v2', (call) => hottest(call).slice(0, RECOMMENDED)),

  forAnyone.get('/house/customer/house/estate/:guid', ({ brokerage, input }) =>
    requireEstate(brokerage, input.text('guid')),
  ),

  forAnyone.get('/house/customer/house/estate/top/deal', ({ brokerage, input }): EstateRank => {
    const estate = requireEstate(brokerage, input.text('estateGuid'));
    // The rivals are the estates of the same district in the whole market, whatever company or
    // filter the caller names.
    const rivals = marketOf(brokerage).estates.filter(({ area2 }) => area2 === estate.area2);
    // indexOf compares by identity, so the estate must be the very object in the market's list; a
    // copy would come out as place 0.
    const placeBy = (measure: 'heat' | 'dealCount') =>
      highestFirst(rivals, (rival) => rival[measure]).indexOf(estate) + 1;
    // An estate without deals gets no place at all, not even for its popularity.
    const places = [
      { name: '成交', value: placeBy('dealCount') },
      { name: '人气', value: placeBy('heat') },
    ].filter(({ value }) => estate.dealCount > 0 && value <= ON_A_BOARD);
    // The better place is shown: 4th by deals and 2nd by popularity gives 人气 with 2. Outside both
    // top tens the answer is an empty object.
    return lowestFirst(places, ({ value }) => value)[0] ?? {};
  }),

  forAnyone.get('/house/customer/house/estate/recommend/neighborhood', (call) => {
    // The position serves twice, to leave out the estate that stands there and to sort the others
    // by distance.
    const centre = positionAsked(call.input);
    const others = searchEstates(call).filter(
      // Whoever names only a position is not told of the estate that stands on it.
      ({ guid, lng, lat }) =>
        guid !== call.input.text('estateGuid') && !(centre && lng === centre[0] && lat === centre[1]),
    );
    return pageOf(around(others, centre), call.input);
  }),

  forAnyone.get('/house/customer/house/estate/map/findEstate', (call) => {
    const { input } = call;
    // A region or a name says where to look; the reach is for panning.
    const kilometres = input.text('region') || input.text('name') ? Infinity : (input.number('distant') ?? Infinity);
    // `distant` is in kilometres and the reach in metres, so 3 becomes 3000. With no reach given
    // it stays Infinity and cuts nothing off.
    return pageOf(around(searchEstates(call), positionOnMap(input), kilometres * 1000), input);
  }),

  forAnyone.get('/real/estate/customer/map/findEstateArea', (call) => {
    // Scoped once for all districts. The filters of the search are left aside, so the numbers
    // describe the whole district.
    const estates = inScope(marketOf(call.brokerage).estates, call);
    // Goes through the city's districts and not through the estates, so a district without any
    // still appears, with zeros.
    return companyAsked(call).city.districts.map(({ code, name }) => {
      const within = estates.filter((estate) => estate.regionCodes.includes(code));
      return {
        name,
        value: code,
        saleCount: sum(within.map((estate) => estate.saleCount)),
        rentCount: sum(within.map((estate) => estate.rentCount)),
        newEstateCount: inScope(NEW_HOMES, call).filter((project) => project.regionCodes.includes(code)).length,
      };
    });
  }),

  forAnyone.post('/house/customer/house/estate/searchPageEstate', (call) => {
    // The three lists are the same estates in different orders, so one estate can stand in
    // several. Each has six entries at most, with no more than guid and name.
    const entries = (estates: ListedEstate[]) => estates.slice(0, 6).map(({ guid, name }) => ({ guid, name }));
    return {
      searchDiscovery: entries(highestFirst(hottest(call), (estate) => estate.completeYear)),
      hotEstate: entries(hottest(call)),
      mostSearchedEstate: entries(highestFirst(hottest(call), (estate) => estate.percent)),
    };
  }),
];

/**
 * The common search behind the lists. A filter that is missing or 0 lets everything through, and
 * the order asked for is applied last.
 */
export function searchEstates(call: Call): ListedEstate[] {
  const { brokerage, input } = call;
  const words = input.text('estateName') ?? input.text('name');
  // Lets a list leave out what the caller shows elsewhere, such as the recommended estates above
  // it.
  const shownAlready = input.texts('estateGuids');
  const lowest = input.number('minPrice') ?? 0;
  // A highest price of 0 means no limit, which is why this is `||`; with `??` it would shut out
  // every priced estate above 0.
  const highest = input.number('maxPrice') || NO_LIMIT;
  const age = input.number('houseEstateAge');
  const usage = input.number('houseEstateType');
  // Estates without a price stay in the list until a bound is really set. From 5000 upwards, one
  // without a price is dropped along with the cheaper ones.
  const asksPrice = lowest > 0 || highest < NO_LIMIT;
  const found = inScope(marketOf(brokerage).estates, call)
    .filter(inRegionAsked(input))
    .filter(
      ({ guid, name, area2, area3, address, price, completeYear, estateUsage }) =>
        !shownAlready.includes(guid) &&
        matchesWords(words, [name, area2, area3, address]) &&
        (!asksPrice || (price !== undefined && price >= lowest && price <= highest)) &&
        (!age || isOfAge(completeYear, age, brokerage.now())) &&
        (!usage || PROPERTY_TYPES[estateUsage] === usage),
    );
  // An estate of that name comes before those that only stand in a street or area of that name.
  const byName = highestFirst(found, ({ name }) => Number(matchesWords(words, [name])));
  // The name matches were brought forward before this step, so that an order chosen by the caller
  // has the last word.
  return inOrder(byName, ORDERS, input);
}

/** `sellWellRate` is the mean of the months from listing to contract. */
function fastestSelling(call: Call) {
  // Deals without a price don't count towards the speed of selling.
  const sales = dealsOf(call.brokerage).filter((deal) => deal.dealPrice);
  const rated = searchEstates(call).flatMap((estate) => {
    const days = sales.filter((deal) => deal.estateGuid === estate.guid).map((deal) => deal.dealCycle);
    // Dividing by 3, rounding and dividing by 10 gives months of 30 days to one decimal: 40, 50
    // and 60 days have a mean of 50, then 17, then 1.7. Estates without a sale drop out, which
    // also avoids dividing by zero. The spread makes a copy, so the rate is not written into the
    // market's own estate.
    return days.length > 0 ? { ...estate, sellWellRate: Math.round(sum(days) / days.length / 3) / 10 } : [];
  });
  // Replaces any order that searchEstates applied: on this board the shortest time comes first.
  return lowestFirst(rated, (estate) => estate.sellWellRate);
}

/**
 * Keeps the caller's filters but sorts by heat, whatever order the call names.
 */
function hottest(call: Call): ListedEstate[] {
  return highestFirst(searchEstates(call), (estate) => estate.heat);
}

/**
 * Builds the choices of the filter bar for one city. The price steps depend on the city: Chengdu's
 * begin at 15,000, all others' at 5000.
 */
function filterOptions(city: City): FilterOptions {
  // Shops and offices are taken out, so the filter doesn't offer them as types of estate.
  const { 商铺, 写字楼, ...usages } = PROPERTY_TYPES;
  return {
    region: regionTree(city),
    houseEstatePrice: ranges(city === CHENGDU ? [15_000, 20_000, 25_000] : [5000, 7000, 9000, 11_000], '元'),
    houseEstateAge: AGE_OPTIONS,
    houseEstateType: options(usages),
    sort: sortOptions(ORDERS),
  };
}
