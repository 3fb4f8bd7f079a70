import { LESHAN } from '../geography';
import type { Market } from '../market';
import { type House, isHome, RENT, SALE } from './house';

/** Keeps the demo customer's history off the first pages of the lists, where there is then something to follow. */
const SKIPPED = 40;

/** What the demo customer has had an eye on: three rooms to buy, two to rent meanwhile. */
export function demoHouses({ houses }: Market, forSale: number, forRent: number): House[] {
  const homes = (trade: number, rooms: number, count: number) =>
    houses
      .filter((house) => house.cityCode === LESHAN.code && house.tradeType === trade && isHome(house))
      .slice(SKIPPED)
      .filter((house) => house.room === rooms)
      .slice(0, count);
  return [...homes(SALE, 3, forSale), ...homes(RENT, 2, forRent)];
}
