/*
 * Checks the seeded market as a whole, for rules that no single seeder can keep alone: unique
 * keys, expected sizes, places on the map, and fields that must agree. The tests share one market,
 * so none of them may change it. Many compare a list of offenders with an empty one, so that a
 * failure names the records at fault.
 */
import { lowestFirst, sum } from '../lists';
import { ratedServices } from './agents/services';
import { CITIES, cityOfCode, LESHAN, type Point } from './geography';
import { seedDeals } from './houses/deals';
import { type House, isHome, RENT, SALE } from './houses/house';
import { seedMarket } from './market';
import { NEW_HOMES } from './newHomes/projects';
import { metresBetween, metresToBank } from './places';

/**
 * Months count from 0, so 2 is March. A fixed day keeps the results the same whenever the tests
 * run.
 */
const TODAY = new Date(2026, 2, 1).getTime();
const market = seedMarket(TODAY);
const inLeshan = <T extends { cityCode: string }>(records: T[]) =>
  records.filter(({ cityCode }) => cityCode === LESHAN.code);

test('the market is the same every time, and nothing in it comes twice', () => {
  expect(seedMarket(TODAY)).toEqual(market);
  const { houses, withdrawn, estates, agents, shops } = market;
  // All the keys share one set, so a value may not recur even between kinds, such as an estate
  // named like an agent.
  const keys = [
    ...[...houses, ...withdrawn, ...estates, ...agents, ...shops].map(({ guid }) => guid),
    ...houses.map(({ houseNo }) => houseNo),
    ...[...estates, ...NEW_HOMES].map(({ name }) => name),
    ...agents.flatMap(({ name, promoCode, accountGuid }) => [name, promoCode, accountGuid]),
  ];
  expect(new Set(keys).size).toBe(keys.length);
});

test('乐山 is a whole market, in which every shop but the new one has houses', () => {
  const homes = inLeshan(market.houses).filter(isHome);
  const trades = [SALE, RENT].map((trade) => homes.filter(({ tradeType }) => tradeType === trade));
  const lists = [inLeshan(market.estates), ...trades, inLeshan(market.shops), inLeshan(market.agents)];
  // Of the homes for sale, 600 come from STOCK and 36 from the small estates; of those for rent,
  // 300 and 24, two in each of twelve small estates. Changes to the stock or the estates move
  // these numbers.
  expect(lists.map(({ length }) => length)).toEqual([52, 636, 324, 13, 62]);
  expect(market.shops.filter((shop) => !shop.houseCount).map(({ name }) => name)).toEqual(['三江新店']);
});

test('where the map lands after a tap on a district, a phone shows several estates', () => {
  const lonely = CITIES.flatMap(({ districts }) => districts).filter(({ code, centre }) => {
    const places = market.estates.flatMap(({ regionCodes, lng, lat }): Point[] =>
      regionCodes.includes(code) && lng && lat ? [[lng, lat]] : [],
    );
    // The landing place is the estate nearest the centre. A district without estates falls back to
    // its centre, finds nothing there and fails.
    const [landing = centre] = lowestFirst(places, (at) => metresBetween(centre, at));
    // The landing estate counts itself, at distance 0, so it needs three others within 360 metres.
    return places.filter((at) => metresBetween(landing, at) < 360).length < 4;
  });
  expect(lonely.map(({ name }) => name)).toEqual([]);
});

test('nothing stands in a river', () => {
  // A distance below zero means inside the river. Records without coordinates are passed over.
  const flooded = [...market.estates, ...market.shops].filter(
    ({ cityCode, lng, lat }) => lng && lat && metresToBank(cityOfCode(cityCode) ?? LESHAN, [lng, lat]) < 0,
  );
  expect(flooded).toEqual([]);
});

// A rule that doesn't concern a house lets it pass. The unit price may be off by less than a yuan
// per square metre: 11,236 × 89 is 1,000,004, which is 4 away from 100万 and well under 89.
test.each<[string, (house: House) => boolean]>([
  [
    'price, area and unit price',
    (h) => !h.price || Math.abs((h.unitPrice ?? 0) * h.buildingArea - h.price * 10_000) < h.buildingArea,
  ],
  ['trade and price', (h) => (h.tradeType === SALE ? !!h.price && !h.rentPrice : !!h.rentPrice && !h.price)],
  ['floor, height and lift', (h) => h.currentFloor <= h.totalFloor && (h.totalFloor <= 7 || h.elevatorType === 2)],
  ['tags and media', (h) => h.tag.includes('VR') === !!h.vrUrl && h.tag.includes('直播房源') === !!h.videoUrl],
  ['years owned and age', (h) => !h.tag.includes('满五年') || h.completeYear <= 2021],
  ['the tags of years owned', (h) => !h.tag.includes('满五年') || !h.tag.includes('满两年')],
  [
    'decoration and pictures',
    (h) =>
      !isHome(h) ||
      (h.decorate === '毛坯' ? h.coverImage.includes('/bare-') && !h.vrUrl : !h.coverImage.includes('/bare-')),
  ],
  ['title and decoration', (h) => !/精装|拎包入住/.test(h.title) || h.decorate === '精装'],
  ['agent and company', (h) => h.agent.companyGuid === h.companyGuid],
])('%s agree in every house', (_, agrees) => {
  expect(market.houses.filter((house) => !agrees(house)).map(({ houseNo }) => houseNo)).toEqual([]);
});

test("an agent's score is the average of their ratings, and the year's deals are within their career's", () => {
  const deals = seedDeals(market, TODAY);
  const disagreeing = market.agents.filter((agent) => {
    // A service without a rating counts as 0 stars.
    const stars = ratedServices(agent, TODAY).map(({ rating }) => rating?.level ?? 0);
    const closed = deals.filter((deal) => deal.agent === agent);
    // An agent without services gives 0 / 0, which is NaN and falls back to 0.
    return (sum(stars) / stars.length || 0).toFixed(1) !== agent.score.toFixed(1) || closed.length > agent.dealCount;
  });
  expect(disagreeing.map(({ name }) => name)).toEqual([]);
  expect(deals.filter(({ onSaleTime, contractDate }) => onSaleTime > contractDate)).toHaveLength(0);
});
