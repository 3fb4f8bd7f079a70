import { type Brokerage, lastingState } from '../brokerage';
import { allEntrustments } from '../owner/register';
import { DAY } from '../time';

interface Top {
  from: number;
  until: number;
}

/** The places at the top of the lists that owners have bought, by the house's guid. */
const topsOf = lastingState('tops', (brokerage): Record<string, Top> => {
  const top = { from: brokerage.now() - 2 * DAY, until: brokerage.now() + 5 * DAY };
  // The demo customer's house that has every promotion.
  const promoted = allEntrustments(brokerage).filter(({ goodHouse }) => goodHouse?.seededSignature);
  return Object.fromEntries(promoted.map(({ house }) => [house.guid, top]));
});

/** Nothing once its days are over. */
function topOf(brokerage: Brokerage, houseGuid: string): Top | undefined {
  const top = topsOf(brokerage)[houseGuid];
  return top && top.until > brokerage.now() ? top : undefined;
}

export const isOnTop = (brokerage: Brokerage, houseGuid: string) => topOf(brokerage, houseGuid) !== undefined;

/** A day is 24 hours from its start; the days of a renewal follow those that are running. */
export function putOnTop(brokerage: Brokerage, houseGuid: string, days: number): Top {
  const { from, until } = topOf(brokerage, houseGuid) ?? { from: brokerage.now(), until: brokerage.now() };
  const top = { from, until: until + days * DAY };
  topsOf(brokerage)[houseGuid] = top;
  return top;
}
