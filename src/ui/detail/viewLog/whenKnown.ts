import type { ScreenVisit, Stop } from '#/core/screen';

interface Wait {
  everyMs: number;
  /** Gives up after so many checks have failed. */
  checks: number;
}

/** Runs `start` with the first result of `find`, such as the house, agent and estate that a view log needs. */
export function whenKnown<Found>(
  visit: ScreenVisit,
  { everyMs, checks }: Wait,
  find: () => Found | undefined,
  start: (found: Found) => unknown,
): Stop {
  let failed = 0;
  const stop = visit.every(everyMs, () => {
    const found = find();
    if (found || ++failed >= checks) stop();
    if (found) start(found);
  });
  return stop;
}
