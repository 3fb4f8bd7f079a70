import { twoDigits } from '#/services/dates';
import type { PickerOption } from '#/ui/form/controls/CascadePicker';

const FIRST_YEAR = 2020;

export interface Month {
  year: number;
  /** From 1. */
  month: number;
}

export const monthOf = (date: Date): Month => ({ year: date.getFullYear(), month: date.getMonth() + 1 });

export const monthText = ({ year, month }: Month) => `${year}年${twoDigits(month)}月`;

/** The month's first and last day, as "20240229". */
export function monthRange({ year, month }: Month) {
  const daysInMonth = new Date(year, month, 0).getDate();
  return { startDate: `${year}${twoDigits(month)}01`, endDate: `${year}${twoDigits(month)}${daysInMonth}` };
}

/** The years with their months, from the first of the coin programme up to `last`. */
export function monthsUpTo(last: Month): PickerOption[] {
  return range(FIRST_YEAR, last.year).map((year) => ({
    label: `${year}年`,
    value: year,
    children: range(1, year === last.year ? last.month : 12).map((month) => ({ label: `${month}月`, value: month })),
  }));
}

const range = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, step) => first + step);
