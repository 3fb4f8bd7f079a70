/**
 * Converts moments, in milliseconds since the epoch, to texts and to other moments, reading the
 * calendar in the machine's local time zone.
 */
export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** "2025-03-08" */
export function dateText(moment: number): string {
  const date = new Date(moment);
  return `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;
}

/** "2025-03-08 14:05:00". Such texts sort as their moments do. */
export function timeText(moment: number): string {
  const date = new Date(moment);
  return `${dateText(moment)} ${[date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits).join(':')}`;
}

/** A month after 31 January is the last day of February. */
export function addMonths(moment: number, months: number): number {
  const date = new Date(moment);
  const day = date.getDate();
  // Moves to day 1 in the same step, as 31 January would otherwise overflow from February into
  // March.
  date.setMonth(date.getMonth() + months, 1);
  // Day 0 of the next month is the last of this one: 29 for February 2028.
  const lastDay = new Date(date.getFullYear(), date.getMonth() + 1, 0).getDate();
  return date.setDate(Math.min(day, lastDay));
}

export function startOfDay(moment: number): number {
  return new Date(moment).setHours(0, 0, 0, 0);
}
