/*
 * Shows the time left as a clock, with days in front when there are any.
 */
import { type Time, timeClock, twoDigits } from '#/services/dates';

/** "2天00:50:27" */
export function countdownText(start: Time): string {
  const [days, ...clock] = timeClock(start);
  return (Number(days) ? `${Number(days)}天` : '') + clock.map(twoDigits).join(':');
}
