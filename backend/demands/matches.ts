/*
 * Finds the houses that suit a customer's card. The ordinary search applies the query first; then
 * the card removes what falls below its lower bound or is another kind of let, and wishesMet
 * scores the rest for the order. Guests and customers without a card for that trade get the search
 * result as it is.
 */
import { type Call, forAnyone } from '../api/operation';
import { rowsOf } from '../api/paging';
import { searchHouses } from '../houses/search';
import { highestFirst } from '../lists';
import { isOfAge } from '../search/conditions';
import { askingPrice, DECORATIONS, floorBand, type House, hasLift, RENT, SALE } from '../seed/houses/house';
import { type Card, cardOf } from './demands';

/**
 * Keyed by the names of the options, as the card keeps these wishes as text. A wish with no test
 * here, such as 带阳台, counts as unmet for every house and so leaves the order alone.
 */
const RENT_WISHES: Record<string, (house: House) => boolean> = {
  有电梯: hasLift,
  精装修: (house) => house.decorateCode >= DECORATIONS.精装,
  独立卫生间: (house) => house.rentType === '整租',
  可月付: (house) => house.miniRentPayModeType === '月付',
};

export const matchOperations = [
  forAnyone.get('/real/customer/realhouse/card', (call) => rowsOf(matches(call), call.input)),
];

/** The query names district, rooms and price. The stored card knows the rest: who meets most of it comes first. */
function matches(call: Call): House[] {
  const { brokerage, customer, input } = call;
  const houses = searchHouses(call);
  const card = customer && cardOf({ ...call, customer }, input.number('tradeType') === RENT ? RENT : SALE);
  if (!card) return houses;
  // Only a card for renting has `budget` and `rentType`, so a card for buying removes nothing here
  // and its price bounds are left to the query.
  const possible = houses.filter(
    (house) => askingPrice(house) >= (card.budget ?? 0) && (!card.rentType || house.rentTypeCode === card.rentType),
  );
  return highestFirst(possible, (house) => wishesMet(house, card, brokerage.now()));
}

/**
 * One point for each kind of wish, however many of its choices fit, but one for every single rent
 * wish. 朝南 is compared as 南, so a 南北 house meets it too.
 */
function wishesMet(house: House, card: Card, now: number): number {
  return [
    card.areasDesc.some((band) => isInBand(house.buildingArea, band)),
    card.orientationDesc.some((wish) => house.orientation.includes(wish.replace('朝', ''))),
    card.floorDesc.includes(floorBand(house)),
    card.houseAge.some((band) => isOfAge(house.completeYear, band, now)),
    ...card.rentDemand.map((wish) => Object.hasOwn(RENT_WISHES, wish) && RENT_WISHES[wish]?.(house)),
  ].filter(Boolean).length;
}

/** Bands are named "50㎡以下", "50-70㎡" or "140㎡以上". */
function isInBand(area: number, band: string): boolean {
  // "50-70㎡" gives 50 and 70, "140㎡以上" gives 140 and no upper end, and in "50㎡以下" the only number
  // is the top. Both ends count, so 70㎡ lies in two bands.
  const [first = 0, second = Infinity] = band.match(/\d+/g)?.map(Number) ?? [];
  return band.endsWith('以下') ? area <= first : area >= first && area <= second;
}
