import { type Call, forAnyone } from '../api/operation';
import { pageOf, rowsOf } from '../api/paging';
import type { Brokerage } from '../brokerage';
import { searchEstates } from '../estates/estates';
import { forSale } from '../houses/search';
import { groupBy, highestFirst, lowestFirst, sum } from '../lists';
import { marketOf } from '../market';
import { seedViewings } from '../seed/houses/history';
import { type House, isHome, SALE } from '../seed/houses/house';
import { DAY, timeText } from '../time';

/** With fewer homes of a kind in an estate, their mean price says nothing. */
const FEWEST_TO_COMPARE = 3;
const LEAST_BARGAIN_PERCENT = 3;
const VIEWING_DAYS = 30;

/** The boards that have an operation of their own. The others are orders of the lists of houses and estates. */
export const rankingOperations = [
  forAnyone.get('/real/customer/realhouse/pickup', (call) => rowsOf(bargains(call), call.input)),

  forAnyone.post('/real/customer/realhouse/takeLook/rank', (call) =>
    pageOf(mostViewed(call.brokerage, forSale(call)), call.input),
  ),

  forAnyone.post('/house/customer/house/estate/popular/rank', (call) => {
    const housesIn = groupBy(marketOf(call.brokerage).houses, (house) => house.estateGuid);
    const followed = searchEstates(call).map((estate) => ({
      ...estate,
      visitCount: sum((housesIn.get(estate.guid) ?? []).map((house) => house.saleAttention + house.rentAttention)),
    }));
    return board(followed, (estate) => estate.visitCount, call);
  }),

  forAnyone.post('/house/customer/house/estate/hot/rank', (call) =>
    board(searchEstates(call), (estate) => estate.percent, call),
  ),
];

/** Those that have been shown in the last month, the most often shown first. */
export function mostViewed(brokerage: Brokerage, houses: House[]) {
  const { agents } = marketOf(brokerage);
  const now = brokerage.now();
  const since = timeText(now - VIEWING_DAYS * DAY);
  const viewed = houses.map((house) => ({
    ...house,
    takeLookCount: seedViewings(house, agents, now).filter(({ createTime }) => createTime >= since).length,
  }));
  return ranked(viewed, (house) => house.takeLookCount);
}

function board<T>(rows: T[], measure: (row: T) => number, { input }: Call) {
  return pageOf(ranked(rows, measure), input);
}

/** The highest first. What measures nothing is on no board. */
function ranked<T>(rows: T[], measure: (row: T) => number): T[] {
  return highestFirst(rows.filter(measure), measure);
}

/** `percent` is how far the square metre lies above that of the estate's homes with as many rooms. */
function bargains(call: Call) {
  const kindOf = (house: House) => `${house.estateGuid} ${house.room}`;
  const homes = marketOf(call.brokerage).houses.filter((house) => house.tradeType === SALE && isHome(house));
  const ofKind = groupBy(homes, kindOf);
  const compared = forSale(call).flatMap((house) => {
    const prices = (ofKind.get(kindOf(house)) ?? []).map(({ unitPrice = 0 }) => unitPrice);
    if (prices.length < FEWEST_TO_COMPARE) return [];
    const percent = Math.round((((house.unitPrice ?? 0) * prices.length) / sum(prices) - 1) * 1000) / 10;
    return percent <= -LEAST_BARGAIN_PERCENT ? { ...house, percent } : [];
  });
  return lowestFirst(compared, (house) => house.percent);
}
