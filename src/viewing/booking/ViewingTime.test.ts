/*
 * Pins down which days and slots a booking offers, which time stands preselected, and when that
 * time gives way. The clock is faked, a ViewingTime is built over a list of houses, days and slots
 * are tapped, and the outcome is read through takeFields. That call renews the model's clock
 * first, so a test can move the system time and see at once what has expired. Real timers come
 * back after each test.
 */
import type { Day, Slot } from '#/ui/detail/booking/times';
import { ViewingTime } from './ViewingTime';

const keys = (digits: string) => [...digits].map((key) => ({ key }));

/**
 * The clock is faked before the constructor runs, because ViewingTime takes its `now` on creation.
 * An empty string gives an empty key list, which the cases below expect to set no limit.
 */
function openAt(now: string, slots = '', days = '') {
  jest.useFakeTimers({ now: new Date(now) });
  return new ViewingTime(() => [{ openDayTimeSlotParam: keys(slots), openDaysParam: keys(days) }]);
}

afterEach(() => jest.useRealTimers());

// 2025-12-30 is a Tuesday.
test.each([
  ['2025-12-30T00:05', '', '', '全天 上午 下午 晚上', '2025-12-30 12:00', '本周二（随时看房）'],
  ['2025-12-30T12:00', '123', '', '全天 上午 下午 晚上', '2025-12-30 12:00', '本周二（12:00--18:00）'],
  ['2025-12-30T19:00', '', '', '全天 上午 下午 晚上', '2025-12-30 18:00', '本周二（18:00后）'],
  ['2025-12-30T23:30', '', '', '全天 上午 下午 晚上', '2025-12-31 12:00', '本周三（随时看房）'],
  ['2025-12-30T09:00', '12', '76', '上午 下午', '2026-01-03 12:00', '本周六（12:00前）'],
  ['2025-12-30T13:00', '12', '7', '上午 下午', '2026-01-04 12:00', '本周日（12:00前）'],
  ['2026-05-31T09:00', '3', '1', '晚上', '2026-06-01 18:00', '下周一（18:00后）'],
  ['2025-12-30T18:00', '12', '', '上午 下午', '2025-12-31 12:00', '本周三（12:00前）'],
])('at %s, slots "%s" and days "%s" offer %s', (now, slots, days, labels, start, openDay) => {
  const time = openAt(now, slots, days);
  const fields = time.takeFields();
  expect(time.slots.map(({ label }) => label).join(' ')).toBe(labels);
  // With days '76' on a Tuesday the expected start is Saturday, 2026-01-03: the first open day of
  // the week counts, not the first key.
  expect([fields?.appointStartDate, fields?.openDay]).toEqual([start, openDay]);
});

test('closed days and passed slots ignore taps, and another day starts with its first slot', () => {
  // Keys '24' leave Tuesday and Thursday open, so days[1], the Wednesday, is closed, and slots[1],
  // the morning, has passed by 19:00.
  const time = openAt('2025-12-30T19:00', '', '24');
  time.chooseSlot(time.slots[1] as Slot);
  time.chooseDay(time.days[1] as Day);
  expect(time.takeFields()?.openDay).toBe('本周二（18:00后）');
  time.chooseDay(time.days[2] as Day);
  expect(time.takeFields()).toMatchObject({ openDay: '本周四（随时看房）', openDayInterva: '全天（随时看房）' });
});

test('a time that has passed is taken off, and no other takes its place before she chooses one', () => {
  const time = openAt('2025-12-30T09:00', '', '25');
  // days[3] is Friday, 2026-01-02. It survives the jump to 1 January, but by 7 January it has
  // passed, and takeFields gives undefined until chooseDay clears that state.
  time.chooseDay(time.days[3] as Day);
  const comeBack = (now: string) => {
    jest.setSystemTime(new Date(now));
    time.renew();
    return [time.days[0]?.date, time.takeFields()?.appointStartDate];
  };
  expect(comeBack('2026-01-01T09:00')).toEqual(['2026-01-01', '2026-01-02 12:00']);
  expect(comeBack('2026-01-07T09:00')).toEqual(['2026-01-07', undefined]);
  time.chooseDay(time.days[2] as Day);
  expect(time.takeFields()?.appointStartDate).toBe('2026-01-09 12:00');
});

test.each([
  ['2025-12-31T21:58', '晚上', '2026-01-01T00:01'],
  ['2025-12-31T11:59', '全天', '2025-12-31T12:01'],
])('at %s stands %s, which cannot be booked after it', (now, label, later) => {
  const time = openAt(now);
  expect(time.slot?.label).toBe(label);
  // Just the clock moves here; takeFields must notice by itself that the slot is over.
  jest.setSystemTime(new Date(later));
  expect([time.takeFields(), time.slot]).toEqual([undefined, undefined]);
});

// It is a Wednesday.
test.each([
  ['nothing that stands is touched', { openDaysParam: keys('35') }, '周三 全天', false],
  ['the time of day follows while it is open', { openDayTimeSlotParam: keys('1') }, '周三 上午', false],
  ['another day is a question', { openDaysParam: keys('67') }, '周六 全天', true],
  ['there is none', { openDaysParam: keys('1') }, undefined, undefined],
])('with another house %s', (_, house, expected, isMoved) => {
  jest.useFakeTimers({ now: new Date('2025-12-31T09:00') });
  // One house is booked already, open from Wednesday to Sunday, so moving the day counts as a
  // question even though she has chosen nothing.
  const time = new ViewingTime(() => [{ openDaysParam: keys('34567') }]);
  const found = time.timeWith(house);
  expect(found && `${found.day.day} ${found.slot.label}`).toBe(expected);
  expect(found && time.isMovedBy(found)).toBe(isMoved);
});

test('the first house of a booking moves what only stands preselected, but not what she has chosen', () => {
  jest.useFakeTimers({ now: new Date('2025-12-31T09:00') });
  const time = new ViewingTime(() => []);
  const isMovedByWeekend = () => {
    const found = time.timeWith({ openDaysParam: keys('6') });
    return found && time.isMovedBy(found);
  };
  expect(isMovedByWeekend()).toBe(false);
  // Choosing a slot fixes the day on show as well, so a house that opens on Saturday alone would
  // now move her Wednesday.
  time.chooseSlot(time.slots[2] as Slot);
  expect(isMovedByWeekend()).toBe(true);
});
