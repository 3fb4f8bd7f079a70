import type { Input } from '../api/input';
import type { Call } from '../api/operation';
import { inScope } from '../api/scope';
import { inRegionAsked } from '../cities/regions';
import { highestFirst, lowestFirst } from '../lists';
import { marketOf } from '../market';
import { inOrder, isOfAge, matchesWords, positionAsked, within, withinAny } from '../search/conditions';
import { FLOOR_BANDS, NO_LIMIT, ROOMS } from '../search/options';
import { askingPrice, floorBand, type House, hasFeature, isHome, PROMOTIONS, RENT, SALE } from '../seed/houses/house';
import { metresBetween } from '../seed/places';
import { DAY, timeText } from '../time';
import { HOUSE_ORDERS, SALE_FEATURES } from './filterOptions';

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

function sortHouses(houses: House[], input: Input): House[] {
  const distance = distanceAsked(input);
  // Whoever asks for the houses of the last days gets the latest first.
  const byDay = input.number('days') ? highestFirst(houses, (house) => house.onSaleTime) : houses;
  return inOrder(distance ? lowestFirst(byDay, distance) : byDay, HOUSE_ORDERS, input);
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
  return within(low, high, (house: House) => askingPrice(house) * unitOf(house));
}

/** A house must have all features asked for, but only one of the promotions, since it never has two. */
function tagWish(input: Input): Wish {
  const flagged = FEATURE_FLAGS.flatMap(([flag, tag]) => (input.flag(flag) ? tag : []));
  const tags = [...input.texts('tags'), ...flagged];
  const promotions = tags.filter((tag) => Object.hasOwn(PROMOTIONS, tag));
  const features = tags.filter((tag) => !promotions.includes(tag));
  return (house) =>
    features.every((feature) => hasFeature(house, feature)) &&
    (promotions.length === 0 || promotions.some((promotion) => house.tag.includes(promotion)));
}

function distanceAsked(input: Input) {
  const centre = positionAsked(input);
  return centre && ((house: House) => metresBetween(centre, [house.lng ?? 0, house.lat ?? 0]));
}

export function forSale(call: Call): House[] {
  return searchHouses(call).filter((house) => house.tradeType === SALE);
}
