import type { Day, Slot } from '#/ui/detail/booking/times';
import { ViewingTime } from './ViewingTime';

const keys = (digits: string) => [...digits].map((key) => ({ key }));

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
  expect([fields?.appointStartDate, fields?.openDay]).toEqual([start, openDay]);
});

test('closed days and passed slots ignore taps, and another day starts with its first slot', () => {
  const time = openAt('2025-12-30T19:00', '', '24');
  time.chooseSlot(time.slots[1] as Slot);
  time.chooseDay(time.days[1] as Day);
  expect(time.takeFields()?.openDay).toBe('本周二（18:00后）');
  time.chooseDay(time.days[2] as Day);
  expect(time.takeFields()).toMatchObject({ openDay: '本周四（随时看房）', openDayInterva: '全天（随时看房）' });
});

test('after days away the week begins today, and a chosen day stays as long as it is to come', () => {
  const time = openAt('2025-12-30T09:00', '', '25');
  time.chooseDay(time.days[3] as Day);
  const comeBack = (now: string) => {
    jest.setSystemTime(new Date(now));
    time.renew();
    return [time.days[0]?.date, time.takeFields()?.appointStartDate];
  };
  expect(comeBack('2026-01-01T09:00')).toEqual(['2026-01-01', '2026-01-02 12:00']);
  expect(comeBack('2026-01-07T09:00')).toEqual(['2026-01-07', '2026-01-09 12:00']);
});

test('an evening chosen before midnight cannot be booked after it', () => {
  const time = openAt('2025-12-31T21:58');
  expect(time.slot?.label).toBe('晚上');
  jest.setSystemTime(new Date('2026-01-01T00:01'));
  expect([time.takeFields(), time.slot?.label]).toEqual([undefined, '全天']);
});

test('several houses are seen together when all of them are open', () => {
  const [weekdays, mornings] = [{ openDaysParam: keys('12345') }, { openDayTimeSlotParam: keys('1') }];
  jest.useFakeTimers({ now: new Date('2025-12-30T19:00') });
  const time = new ViewingTime(() => [weekdays, mornings]);
  expect(time.takeFields()?.openDay).toBe('本周三（12:00前）');
  expect([{ openDaysParam: keys('5') }, { openDaysParam: keys('6') }].map(time.isSharedBy)).toEqual([true, false]);
});
