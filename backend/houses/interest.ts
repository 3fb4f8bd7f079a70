import type { WeekStatistics } from '#/core/records/owner';
import { type Brokerage, state } from '../brokerage';
import { marketOf } from '../market';
import { Chance } from '../seed/chance';
import { seedViewings } from '../seed/houses/history';
import type { House } from '../seed/houses/house';
import { DAY, dateText, startOfDay } from '../time';

/** A view of its page, a new follower, a booked viewing, or a question to an agent. */
export type Interest = 'visit' | 'attention' | 'takeLook' | 'exposure';

export type InterestCounts = Required<Omit<WeekStatistics, 'statisticalTimeStr'>>;

/** What customers have done in this run. */
const eventsOf = state((): { houseGuid: string; kind: Interest; at: number }[] => []);

export function noteInterest(brokerage: Brokerage, houseGuid: string | undefined, kind: Interest) {
  if (houseGuid) eventsOf(brokerage).push({ houseGuid, kind, at: brokerage.now() });
}

/** Over whole days, the last of which lies `daysAgo` back: the seed's share, and what has really happened. */
export function interestIn(brokerage: Brokerage, house: House, days: number, daysAgo = 0): InterestCounts {
  const end = startOfDay(brokerage.now()) + (1 - daysAgo) * DAY;
  const start = end - days * DAY;
  const isWithin = (moment: number) => moment >= start && moment < end;
  const events = eventsOf(brokerage).filter(({ houseGuid, at }) => houseGuid === house.guid && isWithin(at));
  const count = (kind: Interest) => events.filter((event) => event.kind === kind).length;

  const viewings = seedViewings(house, marketOf(brokerage).agents, brokerage.now());
  const visits = seededVisits(house, start, end);
  return {
    visitOfWeek: visits + count('visit'),
    attentionOfWeek: Math.round(visits * 0.08) + count('attention'),
    takeLookOfWeek: viewings.filter(({ createTime }) => isWithin(Date.parse(createTime))).length + count('takeLook'),
    exposureOfWeek: Math.round(visits * 0.14) + count('exposure'),
  };
}

/** A house that was entrusted in a run has no `hotCount`, so all of its figures are real. */
function seededVisits(house: House, start: number, end: number): number {
  let visits = 0;
  for (let day = Math.max(start, startOfDay(Date.parse(house.onSaleTime))); day < end; day += DAY) {
    visits += (house.hotCount / 14) * new Chance(`visits ${house.serial} ${dateText(day)}`).between(0.3, 1.7);
  }
  return Math.round(visits);
}
