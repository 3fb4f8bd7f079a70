/*
 * Puts the main facts of a house into one line of text, with a variant for each place that shows
 * it. The variants share the helpers for rooms, area and price, and differ in which pieces they
 * pass to line and in what order.
 */
import type { RealHouse } from '#/core/records/house';
import { chosen, joined, withUnit } from '#/ui/row/wording';

export const FACT_SEPARATOR = ' | ';

const line = (...pieces: (string | undefined)[]) => joined(FACT_SEPARATOR, ...pieces);
const rooms = ({ room, hall }: RealHouse) => withUnit(room, '室') + withUnit(hall, '厅');
const area = ({ buildingArea }: RealHouse) => withUnit(buildingArea, 'm²');

/**
 * The gap goes in front of the unit: with ' ' a rent gets ' 元/月' instead of '元/月'.
 */
function price(house: RealHouse, isRent: boolean, gap = ''): string {
  return isRent ? withUnit(house.rentPrice, `${gap}元/月`) : withUnit(house.price, `${gap}万`);
}

/** On the card over a video of the feed. */
export function feedFacts(house: RealHouse, isRent: boolean): string {
  // Servers send the decoration under both names.
  const decorations = new Set([chosen(house.decorateDesc), chosen(house.decorate)]);
  // The set above gives one piece when both names hold the same text, and two when they differ.
  const layout = rooms(house) + withUnit(house.bathRoom, '卫');
  return line(layout, area(house), ...decorations, price(house, isRent), house.estateName);
}

/**
 * Carries no price, because RecommendedPanel sets that on a line of its own.
 */
export function recommendedFacts(house: RealHouse): string {
  return line(rooms(house), area(house), house.estateName);
}

export function listFacts(house: RealHouse, isRent: boolean): string {
  return line(rooms(house), area(house), price(house, isRent, ' '), house.estateName);
}

export function swiperFacts(house: RealHouse, isRent: boolean): string {
  return line(rooms(house), area(house), price(house, isRent), house.estateName);
}
