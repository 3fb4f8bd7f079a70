/*
 * Checks formatting, parsing, countdowns and message labels against a clock frozen at `NOW`, so
 * that results relative to the present have fixed values. Expected dates are built from local
 * parts, just as the code reads a server's text.
 */
import { autorun } from 'mobx';
import { emit } from '#/core/events';
import { addDate, formatDate, formatDateTime, formatTime, justTime, timeClock, toDateTime } from './dates';

// A Wednesday
const NOW = new Date(2024, 4, 15, 9, 5, 7, 42);

// Set again before each test, since the last one moves the clock to the next day.
beforeEach(() => jest.useFakeTimers({ now: NOW }));

test.each([
  ['yyyy-MM-dd hh:mm:ss', '2024-05-15 09:05:07'],
  ['yy年M月d日 h点', '24年5月15日 9点'],
  ['q季度 S', '2季度 42'],
])('the pattern %p gives %p', (pattern, text) => {
  expect(formatDateTime(NOW, pattern)).toBe(text);
});

test("a server's text is a local time, and an unreadable one shows as nothing", () => {
  expect(toDateTime('2024-02-29 23:04:05')).toEqual(new Date(2024, 1, 29, 23, 4, 5));
  expect(toDateTime('2024-02-29')).toEqual(new Date(2024, 1, 29));
  for (const text of ['', '待定', null]) expect(formatDateTime(toDateTime(text), 'yyyy')).toBe('');
});

test('days are added across the end of a month', () => {
  expect(addDate(17)).toBe('2024-06-01 09:05:07');
});

test('a duration never fills the hours', () => {
  expect([59, 60, '75.9', 3600, null].map(formatTime)).toEqual([
    '00:00:59',
    '00:01:00',
    '00:01:15',
    '00:60:00',
    '00:00:00',
  ]);
});

// A past target ends in the text '00' because split stops at zero, while a missing or unreadable
// one ends in the number 0. In the last row 32 s less 1500 ms leaves 30.5 s, floored to 30.
test.each<[Parameters<typeof timeClock>, unknown[]]>([
  [[undefined], ['00', '00', '00', 0]],
  [['soon'], ['00', '00', '00', 0]],
  [['2024-05-15 09:04:57'], ['00', '00', '00', '00']],
  [['2024-05-16 11:08:12'], ['01', '02', '03', '04']],
  [
    [12 * 86_400 + 32, true, 1500],
    [12, '00', '00', 30],
  ],
])('the countdown to %p is %p', (target, parts) => {
  expect(timeClock(...target)).toEqual(parts);
});

test('the time since a moment is split into days, hours, minutes and seconds', () => {
  expect(justTime('2024-05-13 08:00:00')).toEqual({ days: '02', hours: '01', minutes: '05', seconds: '07' });
});

// Days count back from today's midnight: noon on 8 May lies 6.5 days before it and still gets a
// weekday, noon on 7 May lies 7.5 and gets month and day.
test.each([
  ['2024-05-15 08:35:00', '08:35', '08:35'],
  ['2024-05-15 00:00:00', '昨天 00:00', '昨天'],
  ['2024-05-14 23:59:00', '昨天 23:59', '昨天'],
  ['2024-05-08 12:00:00', '星期三 12:00', '星期三'],
  ['2024-05-07 12:00:00', '05-07 12:00', '05-07'],
  ['2024-04-05 12:00:00', '2024/04/05', '05/04/24'],
  [undefined, '', ''],
])('a message of %p is labelled %p, in short %p', (time, long, short) => {
  expect([formatDate(time), formatDate(time, true)]).toEqual([long, short]);
});

test('a label on the screen is written anew when the customer comes back on the next day', () => {
  const labels: string[] = [];
  const stop = autorun(() => labels.push(formatDate('2024-05-15 08:30:00')));
  jest.setSystemTime(new Date(2024, 4, 16, 7));
  emit('APP_ACTIVE', {});
  stop();
  // After `stop` the event must add no third label.
  emit('APP_ACTIVE', {});
  expect(labels).toEqual(['08:30', '昨天 08:30']);
});
