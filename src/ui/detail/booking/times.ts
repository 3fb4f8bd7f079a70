import type { RealHouse } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import { formatDateTime, twoDigits } from '#/services/dates';

export interface Day {
  /** "周一" */
  day: string;
  /** "YYYY-MM-DD", local. */
  date: string;
  /** The ISO weekday, "1" to "7". */
  key: string;
}

export interface Slot {
  label: string;
  value: string;
  key: string;
  /** The hours in which it begins and has passed. */
  from: number;
  until: number;
}

/** When a house can be seen. One that names no days or slots is open on all. */
type OpenTimes = Pick<RealHouse, 'openDaysParam' | 'openDayTimeSlotParam'>;

export const WHOLE_DAY: Slot = { label: '全天', value: '随时看房', key: '1', from: 9, until: 12 };
const EVENING: Slot = { label: '晚上', value: '18:00后', key: '3', from: 18, until: 22 };
const APPOINTMENT_TIME: readonly Slot[] = [
  WHOLE_DAY,
  { label: '上午', value: '12:00前', key: '1', from: 9, until: 12 },
  { label: '下午', value: '12:00--18:00', key: '2', from: 12, until: 18 },
  EVENING,
];
const SLOTS_A_DAY = 3;

/** Today and the six days after it. */
export function comingWeek(now: Date): Day[] {
  return Array.from({ length: 7 }, (_, offset) => {
    const date = daysAfter(now, offset);
    return { day: `周${'日一二三四五六'[date.getDay()]}`, date: dateText(date), key: String(isoWeekday(date)) };
  });
}

export function isOpenOn(day: Day, { openDaysParam }: OpenTimes): boolean {
  const openDays = rowsOf(openDaysParam);
  return openDays.length === 0 || openDays.some(({ key }) => String(key) === day.key);
}

export function offeredSlots({ openDayTimeSlotParam }: OpenTimes): readonly Slot[] {
  const openSlots = rowsOf(openDayTimeSlotParam);
  if (openSlots.length === 0) return APPOINTMENT_TIME;
  return APPOINTMENT_TIME.filter((slot) => slot !== WHOLE_DAY || openSlots.length === SLOTS_A_DAY).filter((slot) =>
    openSlots.some(({ key }) => String(key) === slot.key),
  );
}

/** In words: "周六、周日的上午"; "每天" when nothing is closed. */
export function openTimesText(house: OpenTimes): string {
  const keys = rowsOf(house.openDaysParam).map(({ key }) => String(key));
  const days = [...'一二三四五六日'].filter((_, index) => keys.includes(String(index + 1))).map((day) => `周${day}`);
  const everyDay = days.length === 0 || days.length === 7;
  const slots = offeredSlots(house).filter((slot) => slot !== WHOLE_DAY);
  const ofDay = slots.length === SLOTS_A_DAY ? '' : `的${slots.map(({ label }) => label).join('、')}`;
  return (everyDay ? '每天' : days.join('、')) + ofDay;
}

/** Also when midnight has come while the screen was open. */
export function hasPassed(slot: Slot, { date }: Day, now: Date): boolean {
  const today = dateText(now);
  return date < today || (date === today && now.getHours() >= slot.until);
}

/** The first full hour at which a house can be seen so many days from now, as an order names it; nothing when there is none. */
export function firstHour(house: OpenTimes, daysAhead: number, now: Date): string | undefined {
  const day = comingWeek(now)[daysAhead];
  if (!day || !isOpenOn(day, house)) return undefined;
  const earliest = daysAhead === 0 ? now.getHours() + 1 : 0;
  const hours = offeredSlots(house)
    .filter((slot) => slot !== WHOLE_DAY)
    .map(({ from, until }) => ({ hour: Math.max(from, earliest), until }));
  const first = hours.find(({ hour, until }) => hour < until);
  return first && `${day.date} ${twoDigits(first.hour)}:00:00`;
}

/** The fields of an order that say when. */
export function timeFields({ day, date }: Day, slot: Slot, now: Date) {
  const nextMonday = dateText(daysAfter(now, 8 - isoWeekday(now)));
  const start = `${date} ${slot === EVENING ? '18:00' : '12:00'}`;
  return {
    appointStartDate: start,
    appointEndDate: start,
    openDay: `${date >= nextMonday ? '下' : '本'}${day}（${slot.value}）`,
    openDayInterva: `${slot.label}（${slot.value}）`,
  };
}

const isoWeekday = (date: Date) => date.getDay() || 7;
const dateText = (date: Date) => formatDateTime(date, 'yyyy-MM-dd');
const daysAfter = (date: Date, days: number) => new Date(date.getFullYear(), date.getMonth(), date.getDate() + days);
