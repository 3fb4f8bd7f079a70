/*
 * Turns a fixed table of viewings into the demo customer's bookings, dated by whole days from
 * `now`. Each row takes its stops in turn from the goods of its kind, and the counters carry on
 * from row to row. Guids come from a row's name, so other code can work out the guid of a named
 * viewing or its entrustment without building the bookings.
 */
import { DAY, dateText, HOUR, startOfDay } from '../time';
import type { Booking, Stage } from '../viewings/store';
import { inTurn, seededGuid } from './chance';
import { LESHAN } from './geography';
import { demoHouses } from './houses/demoHouses';
import { RENT } from './houses/house';
import type { Market } from './market';
import { NEW_HOMES } from './newHomes/projects';

type Goods = 'sale' | 'rent' | 'project';

/** The demo customer's viewings, the latest first. The named ones are those that links and codes lead to. */
const VIEWINGS: [name: string, inDays: number, stage: Stage, goods: Goods, stops: number, hasEntrust?: true][] = [
  ['proposed', 3, 'proposed', 'sale', 3],
  ['project', 2, 'booked', 'project', 2],
  ['booked', 1, 'booked', 'sale', 3],
  ['onSite', 0, 'shown', 'sale', 2],
  ['shown', -1, 'shown', 'rent', 2],
  ['toSign', -2, 'shown', 'sale', 2, true],
  ['finished', -5, 'finished', 'sale', 3, true],
  ['', -9, 'finished', 'project', 1, true],
  ['', -12, 'finished', 'rent', 1],
  ['expired', -16, 'shown', 'sale', 1],
  ['', -23, 'finished', 'sale', 2],
  ['', -30, 'finished', 'sale', 1, true],
  ['', -37, 'finished', 'project', 2],
  ['', -44, 'finished', 'rent', 2],
  ['', -58, 'finished', 'sale', 3],
];

type Name = 'proposed' | 'booked' | 'onSite' | 'shown' | 'toSign' | 'finished' | 'expired';

/**
 * Must seed the guid just as demoBookings does, or the links to named viewings lead nowhere.
 */
export const demoViewingGuid = (name: Name) => seededGuid('viewing', name);
export const entrustGuidOf = (orderGuid: string) => seededGuid('viewing entrust', orderGuid);

export function demoBookings(market: Market, now: number): Booking[] {
  const houses = demoHouses(market, 24, 6);
  const offered = {
    sale: houses.filter(({ tradeType }) => tradeType !== RENT),
    rent: houses.filter(({ tradeType }) => tradeType === RENT),
    project: NEW_HOMES.filter(({ cityCode }) => cityCode === LESHAN.code),
  };
  const agents = market.agents.slice(0, 3);
  // How many of each kind earlier rows have used. The first sale row takes 0 to 2 and the next one
  // 3 to 5, so reordering the table changes which houses a viewing holds.
  const taken = { sale: 0, rent: 0, project: 0 };

  return VIEWINGS.map(([name, inDays, stage, goods, stops, hasEntrust], index) => {
    // Rows without a name would all share one guid, so their index stands in: the first of them is
    // seeded with 7.
    const guid = seededGuid('viewing', name || index);
    const day = startOfDay(now) + inDays * DAY;
    const houseGuids = Array.from(
      { length: stops },
      () => inTurn<{ guid: string }>(offered[goods], taken[goods]++).guid,
    );
    const isPast = stage === 'shown' || stage === 'finished';
    // Today's viewing must not have ended in the future: at 11:00 it ends at 11:00, and from 16:15
    // on at 16:15.
    const endedAt = Math.min(day + 16.25 * HOUR, now);
    return {
      guid,
      orderItemNo: `DK${dateText(day).replaceAll('-', '')}${204_817 + index * 1371}`,
      agentGuid: inTurn(agents, index).guid,
      stage,
      ofProjects: goods === 'project',
      houseGuids,
      // Of three houses she left the last one out.
      viewedGuids: isPast ? houseGuids.slice(0, 2) : [],
      appointStartDate: `${dateText(day)} 15:00`,
      contractGuid: hasEntrust && entrustGuidOf(guid),
      shownAt: isPast ? endedAt : undefined,
      finishedAt: stage === 'finished' ? endedAt : undefined,
    };
  });
}
