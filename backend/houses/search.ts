import type { Input } from '../api/input';
import type { Call } from '../api/operation';
import { inScope } from '../api/scope';
import { inRegionAsked } from '../cities/regions';
import { highestFirst, lowestFirst } from '../lists';
import { marketOf } from '../market';
import { askingPrice, floorBand, type House, isHome, PROMOTIONS, RENT, SALE } from '../seed/houses/house';
import { metresBetween } from '../seed/places';
import { DAY, timeText } from '../time';
import { FLOOR_BANDS, HOUSE_ORDERS, isOfAge, NO_LIMIT, type Order, ROOMS, SALE_FEATURES } from './filterOptions';

/** One condition of a query; nothing where the query does not name it. */
type Wish = ((house: House) => boolean) | undefined;

const NEARBY_METRES = 3000;
const WAN = 10_000;
/** The bound with which a house page asks for all houses of its estate. */
const ANY_PRICE = 999_999;

/** Features that a query may name as a field that is true, instead of in its `tags`. */
const FEATURE_FLAGS = Object.entries({
  fiveYears: '满五年',
  twoYears: '满两年',
  quickSale: '急售',
  existVr: 'VR',
  isKey: '随时看房',
  ...Object.fromEntries([...SALE_FEATURES, ...Object.keys(PROMOTIONS)].map((tag) => [tag, tag])),
});

/** The houses on offer in the call's scope that meet every condition it names, in the order it asks for. */
export function searchHouses(call: Call): House[] {
  return sortHouses(filterHouses(inScope(marketOf(call.brokerage).houses, call), call), call.input);
}

export function filterHouses<T extends House>(houses: T[], { brokerage, input }: Call): T[] {
  const wishes = wishesOf(input, brokerage.now()).filter((wish) => wish !== undefined);
  return houses.filter((house) => wishes.every((wish) => wish(house)));
}

export function inOrder<T>(rows: T[], orders: Order<T>[], input: Input): T[] {
  const measure = orders.find(({ code }) => code === input.number('sort'))?.measure;
  return measure ? highestFirst(rows, measure) : rows;
}

/** Every word must stand in one of the texts. */
export function matchesWords(search: string | undefined, texts: (string | undefined)[]): boolean {
  if (!search) return true;
  const text = texts.join(' ').toLowerCase();
  return search
    .toLowerCase()
    .split(/\s+/)
    .every((word) => text.includes(word));
}

function sortHouses(houses: House[], input: Input): House[] {
  const distance = distanceAsked(input);
  return inOrder(distance ? lowestFirst(houses, distance) : houses, HOUSE_ORDERS, input);
}

function wishesOf(input: Input, now: number): Wish[] {
  const anyOf = (name: string, holds: (house: House, code: number) => boolean): Wish => {
    const codes = input.numbers(name);
    return codes.length > 0 ? (house) => codes.some((code) => holds(house, code)) : undefined;
  };
  // For these fields the app sends 0 when nothing is chosen.
  const chosen = (name: string, holds: (house: House, code: number) => boolean): Wish => {
    const code = input.number(name);
    return code ? (house) => holds(house, code) : undefined;
  };
  const named = (name: string, holds: (house: House, text: string) => boolean): Wish => {
    const text = input.text(name);
    return text ? (house) => holds(house, text) : undefined;
  };
  const distance = distanceAsked(input);

  return [
    chosen('tradeType', (house, trade) => house.tradeType === trade || (trade !== RENT && trade !== SALE)),
    anyOf('houseType', (house, code) => house.propertyTypeCode === code) ?? isHome,
    named('estateGuid', (house, guid) => house.estateGuid === guid),
    named('estateName', (house, words) =>
      matchesWords(words, [house.estateName, house.title, house.area2, house.area3, house.address, house.houseNo]),
    ),
    named('houseGuid', (house, guid) => house.guid !== guid),
    inRegionAsked(input),
    distance && ((house) => distance(house) <= NEARBY_METRES),
    withinAny(input.texts('price'), askingPrice),
    priceWish(input),
    withinAny(input.texts('area'), (house) => house.buildingArea),
    within(input.number('minArea'), input.number('maxArea'), (house) => house.buildingArea),
    anyOf('room', (house, rooms) => Math.min(house.room, ROOMS.五室及以上) === rooms),
    anyOf('decorate', (house, code) => house.decorateCode === code),
    anyOf('elevatorType', (house, code) => house.elevatorType === code),
    anyOf('floor', (house, code) => FLOOR_BANDS[floorBand(house)] === code),
    anyOf('estateAge', (house, band) => isOfAge(house.completeYear, band, now)),
    anyOf('rentLeaseTerms', (house, term) => house.leaseTerms?.includes(term) ?? false),
    anyOf('weightsType', (house, code) => house.weightsType === code),
    chosen('rentType', (house, code) => house.tradeType === SALE || (house.rentTypeCode ?? 1) === code),
    chosen('existVideo', (house, code) => Boolean(house.videoUrl) === (code === 1)),
    chosen('days', (house, days) => house.onSaleTime >= timeText(now - days * DAY)),
    tagWish(input),
  ];
}

/** Lists bound a sale's price in 万; a house page, looking for others of the same price, bounds it in yuan. */
function priceWish(input: Input): Wish {
  const high = input.number('maxPrice');
  const isInYuan = high !== undefined && high > NO_LIMIT && high !== ANY_PRICE;
  const unitOf = (house: House) => (isInYuan && house.tradeType === SALE ? WAN : 1);
  const low = input.number('minPrice') ?? input.number('minPice');
  return within(low, high, (house) => askingPrice(house) * unitOf(house));
}

/** A house must have all features asked for, but only one of the promotions, since it never has two. */
function tagWish(input: Input): Wish {
  const flagged = FEATURE_FLAGS.flatMap(([flag, tag]) => (input.flag(flag) ? tag : []));
  const tags = [...input.texts('tags'), ...flagged];
  const promotions = tags.filter((tag) => Object.hasOwn(PROMOTIONS, tag));
  const features = tags.filter((tag) => !promotions.includes(tag));
  return ({ tag }) =>
    features.every((feature) => tag.includes(feature)) &&
    (promotions.length === 0 || promotions.some((promotion) => tag.includes(promotion)));
}

function within<T = House>(low: number | undefined, high: number | undefined, measure: (row: T) => number) {
  const highest = !high || high === NO_LIMIT ? Infinity : high;
  return (row: T) => measure(row) >= (low ?? 0) && measure(row) <= highest;
}

/** Ranges are texts such as "50-80". */
export function withinAny<T = House>(ranges: string[], measure: (row: T) => number) {
  const wishes = ranges.map((range) => {
    const [low, high] = range.split('-').map((bound) => Number(bound) || undefined);
    return within(low, high, measure);
  });
  return wishes.length > 0 ? (row: T) => wishes.some((wish) => wish(row)) : undefined;
}

function distanceAsked(input: Input) {
  const lng = input.number('lng');
  const lat = input.number('lat');
  return lng && lat ? (house: House) => metresBetween([lng, lat], [house.lng ?? 0, house.lat ?? 0]) : undefined;
}
