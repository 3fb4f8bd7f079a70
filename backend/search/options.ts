import type { PlainOption, RangeOption } from '#/core/records/filters';

// The choices that the filter bars of houses, estates and new homes have in common.

/** What the app sends for "no upper bound". */
export const NO_LIMIT = 99999;

export const FLOOR_BANDS = { 低楼层: 1, 中楼层: 2, 高楼层: 3 };

export const ROOMS = { 一室: 1, 二室: 2, 三室: 3, 四室: 4, 五室及以上: 5 };

export const AGE_BANDS = [
  { name: '5年以内', value: 1, from: 0, to: 5 },
  { name: '10年以内', value: 2, from: 0, to: 10 },
  { name: '15年以内', value: 3, from: 0, to: 15 },
  { name: '20年以内', value: 4, from: 0, to: 20 },
  { name: '20年以上', value: 5, from: 21, to: Infinity },
];

export const AGE_OPTIONS = AGE_BANDS.map(({ name, value }) => ({ name, value }));

/** From "below the first step" to "above the last". */
export function ranges(steps: number[], unit: string): RangeOption[] {
  return [0, ...steps].map((low, i) => {
    const high = steps[i];
    const name = high === undefined ? `${low}${unit}以上` : low === 0 ? `${high}${unit}以下` : `${low}-${high}${unit}`;
    return { name, range: [{ value: low }, { value: high ?? NO_LIMIT }] };
  });
}

export function options(codes: Record<string, number>): PlainOption[] {
  return Object.entries(codes).map(([name, value]) => ({ name, value }));
}

export function sortOptions(orders: { name: string; code: number }[]) {
  return orders.map(({ name, code }) => ({ name, code, value: code }));
}
