/*
 * Checks that added months keep the day, or stop at the month's end, leap years included.
 */
import { addMonths, dateText } from './time';

test.each([
  ['2027-01-31', 1, '2027-02-28'],
  ['2028-01-31', 1, '2028-02-29'],
  ['2027-11-30', 3, '2028-02-29'],
  ['2027-03-15', 12, '2028-03-15'],
])('%s and %d months make %s', (from, months, to) => {
  expect(dateText(addMonths(new Date(`${from}T00:00`).getTime(), months))).toBe(to);
});
