/*
 * Sets a fake clock and checks the bounds of the week and the wording of the activity's period.
 */
import { getWeekStartEnd, periodLine } from './week';

const at = (now: string) => jest.useFakeTimers({ now: new Date(now) });
afterEach(() => jest.useRealTimers());

// Just after Monday begins, midweek across the year's end, and late on Sunday: all belong to one
// week.
test.each(['2025-12-29T00:10', '2025-12-31T12:00', '2026-01-04T23:50'])('the week of %s', (now) => {
  at(now);
  expect(getWeekStartEnd()).toMatchObject({ start: '2025.12.29', end: '2026.01.04' });
});

test.each([
  ['2025-03-03 00:00:00', '2025-03-03T10:00', '第1期：01 天 10 时'],
  ['2025-03-03 00:00:00', '2025-03-08T23:00', '第1期：06 天 23 时'],
  ['2025-03-07 18:00:00', '2025-03-10T00:00', '第2期：00 天 00 时'],
  ['2025-03-07 18:00:00', '2025-04-06T09:30', '第5期：06 天 09 时'],
  ['2025-03-07 18:00:00', '2025-03-07T17:00', ''],
  [undefined, '2025-03-07T17:00', ''],
])('begun %s, at %s: %p', (start, now, line) => {
  // The clock must be set before periodLine reads it.
  at(now);
  expect(periodLine(start)).toBe(line);
});
