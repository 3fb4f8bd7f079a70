/*
 * Turns house records and weekly statistics into the rows, columns, ticks and titles that the
 * report's components draw. The functions are pure, and missing statistics become 0 here, so the
 * views need no checks of their own.
 */
import type { RealHouse } from '#/core/records/house';
import { RENT } from '#/core/records/house';
import type { OwnerHouse, WeekComparison, WeekStatistics } from '#/core/records/owner';
import { rowsOf } from '#/core/rows';
import { chosen, labelled } from '#/ui/row/wording';

/**
 * The order is that of the grid in the report's head; the chart has its own order below.
 */
const COUNTS = [
  ['本周带看量', 'takeLookOfWeek'],
  ['本周关注量', 'attentionOfWeek'],
  ['本周浏览量', 'visitOfWeek'],
  ['本周商机量', 'exposureOfWeek'],
] as const;

const CATEGORIES = [
  ['浏览', 'visitOfWeek'],
  ['关注', 'attentionOfWeek'],
  ['商机', 'exposureOfWeek'],
  ['带看', 'takeLookOfWeek'],
] as const;

export interface ChartColumn {
  category: string;
  house: number;
  estate: number;
}

/** A week that is no better than the last counts as falling. */
export function countRows({ currentWeekStatistics, lastWeekStatistics }: WeekComparison = {}) {
  return COUNTS.map(([label, figure]) => {
    const count = currentWeekStatistics?.[figure] ?? 0;
    const subCount = lastWeekStatistics?.[figure] ?? 0;
    return { label, count, subCount, isRising: count > subCount };
  });
}

export function chartColumns(house: WeekStatistics | undefined, estate: WeekStatistics | undefined): ChartColumn[] {
  return CATEGORIES.map(([category, figure]) => ({
    category,
    house: house?.[figure] ?? 0,
    estate: estate?.[figure] ?? 0,
  }));
}

/** From 0 up to at least `highest`, in at most five steps of 1, 2 or 5 times a power of ten. */
export function axisTicks(highest: number): number[] {
  const power = 10 ** Math.floor(Math.log10(Math.max(highest / 5, 1)));
  // For 260 the power is 10, and even 5 * 10 * 5 = 250 falls short, so the factor becomes 10 and
  // the step 100. For 7 the step is 2.
  const step = power * ([1, 2, 5].find((factor) => factor * power * 5 >= highest) ?? 10);
  // At least two ticks come out, so a highest of 0 gives 0 and 1.
  return Array.from({ length: Math.max(Math.ceil(highest / step), 1) + 1 }, (_, index) => index * step);
}

/**
 * Empty texts are dropped, and with none left the result is an empty string, which hides the
 * notice bar.
 */
export function noticeText(texts: string[] | undefined): string {
  return rowsOf(texts)
    .filter(Boolean)
    .map((text) => `      ${text}`)
    .join('');
}

/** Every house that the owner sells is a good house already. */
export function areAllUpgraded(houses: OwnerHouse[]): boolean {
  // The length check is needed because every() is true for an empty list. Rentals pass whatever
  // their goodHouse says.
  return houses.length > 0 && houses.every(({ tradeType, goodHouse }) => tradeType === RENT || goodHouse);
}

export function neighbourTitle({
  room,
  hall,
  currentFloor,
  buildingArea,
  orientation,
  decorateDesc,
}: RealHouse): string {
  // One missing part of the layout reads as 0, so two rooms without a hall give 2室0厅. The floor
  // steps in only when both are missing or 0.
  const rooms = room || hall ? `${room ?? 0}室${hall ?? 0}厅` : (currentFloor ?? '');
  return rooms + labelled('/', buildingArea, 'm²') + labelled('/', chosen(orientation) || chosen(decorateDesc));
}
