/*
 * Keeps the houses each customer has looked at and serves them as a log. Opening a house puts a
 * view at the front of her list and returns its guid, under which the app later reports the time
 * spent. The log joins those views with the current house records. A demo customer starts with a
 * generated history, others with an empty list.
 */
import { customerState, type Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { forAnyone, orForGuest } from '../api/operation';
import { pageOf } from '../api/paging';
import { inEdition } from '../api/scope';
import { newGuid } from '../guid';
import { findHouse, listedStatus, marketOf, requireHouse } from '../market';
import { seededGuid } from '../seed/chance';
import { isDemo } from '../seed/customers';
import { demoHouses } from '../seed/houses/demoHouses';
import type { House } from '../seed/houses/house';
import { HOUR, timeText } from '../time';
import { noteInterest } from './interest';

interface View {
  guid: string;
  houseGuid: string;
  at: number;
  /** Seconds. */
  totalTime: number;
}

/**
 * The history is put together with the recent views first, because new views are added at the
 * front and viewedHouses hands the list out as it stands.
 */
const viewsOf = customerState('views', ({ brokerage, customer }): View[] => {
  if (!isDemo(customer)) return [];
  const market = marketOf(brokerage);
  const once = [...demoHouses(market, 11, 0), ...market.withdrawn.slice(0, 1)];
  const lately = [...demoHouses(market, 3, 4), ...once];
  const earlierThisYear = demoHouses(market, 36, 12).reverse();
  // Earlier she looked at three houses an evening, every three weeks.
  const hoursAgo = (i: number) =>
    i < lately.length ? 1 + i * 7 : (Math.floor((i - lately.length) / 3) + 1) * 3 * 7 * 24;
  // Recent views lie 7 hours apart: the third, with i = 2, is 15 hours old. The first three older
  // ones are 504 hours or 21 days back, the next three 42 days. The time spent varies from 20 to
  // 179 seconds; i = 5 gives 20 + 185 % 160 = 45.
  return [...lately, ...earlierThisYear].map((house, i) => ({
    guid: seededGuid('view', i),
    houseGuid: house.guid,
    at: brokerage.now() - hoursAgo(i) * HOUR,
    totalTime: 20 + ((i * 37) % 160),
  }));
});

export const viewOperations = [
  forAnyone.post(
    '/real/customer/view/realhouse',
    orForGuest(null, (call) => {
      const house = requireHouse(call.brokerage, call.input.text('houseGuid'));
      const view = { guid: newGuid(), houseGuid: house.guid, at: call.brokerage.now(), totalTime: 0 };
      viewsOf(call).unshift(view);
      // Counted on the house itself, so views by different customers, and repeated ones, add up.
      house.visitCount += 1;
      noteInterest(call.brokerage, house.guid, 'visit');
      return view.guid;
    }),
  ),

  forAnyone.post(
    '/real/customer/view/realhouse/update',
    orForGuest(null, (call) => {
      // Only the caller's own views are searched, so a guid from another customer's list is
      // refused.
      const view = viewsOf(call).find(({ guid }) => guid === call.input.text('guid')) ?? refuse('浏览记录不存在', 404);
      // Replaces the time reported before; the app has to send the total, not an increment.
      view.totalTime = call.input.requiredNumber('totalTime');
      return true;
    }),
  ),

  forAnyone.get(
    '/real/customer/view/realhouse/log',
    orForGuest({ records: [], total: 0 }, (call) => {
      const trade = call.input.number('tradeType');
      // No trade type, or 0, keeps both sales and rentals. The fields after the spread win over
      // those of the house, so status is the one listedStatus gives.
      const rows = viewedHouses(call)
        .filter(({ house }) => !trade || house.tradeType === trade)
        .map(({ house, view }) => ({
          ...house,
          houseGuid: house.guid,
          updateTime: timeText(view.at),
          totalTime: view.totalTime,
          status: listedStatus(call.brokerage, house),
        }));
      return pageOf(inEdition(rows, call), call.input);
    }),
  ),
];

/** Every view, the latest first. */
export function viewedHouses(owner: Owner): { house: House; view: View }[] {
  // A view whose house is no longer found is skipped here but stays in the customer's list.
  return viewsOf(owner).flatMap((view) => {
    const house = findHouse(owner.brokerage, view.houseGuid);
    return house ? { house, view } : [];
  });
}
