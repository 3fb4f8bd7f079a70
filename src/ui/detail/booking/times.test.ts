/*
 * Checks the first hour that can be booked and the wording of opening times, with a fixed `now` in
 * place of the clock.
 */
import { firstHour, openTimesText } from './times';

const keys = (digits: string) => [...digits].map((key) => ({ key }));
/**
 * Each digit becomes one record, so days "76" list Sunday before Saturday.
 */
const houseOpen = (slots: string, days: string) => ({ openDayTimeSlotParam: keys(slots), openDaysParam: keys(days) });

// 2025-12-30 is a Tuesday.
test.each([
  ['today in the morning', '2025-12-30T09:20', '123', '', 0, '2025-12-30 10:00:00'],
  ['today at 19:00', '2025-12-30T19:00', '123', '', 0, '2025-12-30 20:00:00'],
  ['today, when the slots have passed', '2025-12-30T19:00', '1', '', 0, undefined],
  ['tomorrow for a home open in the mornings', '2025-12-30T19:04:43', '1', '', 1, '2025-12-31 09:00:00'],
  ['tomorrow at 23:30', '2025-12-30T23:30', '23', '3', 1, '2025-12-31 12:00:00'],
])('the first hour %s', (_, now, slots, days, ahead, hour) => {
  // The times carry no zone and are read as local, like the getters in `firstHour`. At exactly
  // 19:00 the running hour is already skipped, which gives 20:00.
  expect(firstHour(houseOpen(slots, days), ahead, new Date(now))).toBe(hour);
});

// Days "76" still read "周六、周日": the words follow the week and not the list.
test.each([
  ['', '', '每天'],
  ['123', '1234567', '每天'],
  ['12', '', '每天的上午、下午'],
  ['3', '76', '周六、周日的晚上'],
])('slots "%s" and days "%s" read %s', (slots, days, words) => {
  expect(openTimesText(houseOpen(slots, days))).toBe(words);
});
