import type { RealHouse } from '#/core/records/house';
import { formatServerTime } from '#/services/dates';

/** The heading of a day, or a house. */
export type HistoryRow = string | RealHouse;

/** The views in the server's order, with a heading wherever the day changes. */
export function filterData(views: readonly RealHouse[]): HistoryRow[] {
  const days = views.map(({ updateTime }) => formatServerTime(updateTime, 'yyyy年MM月dd日'));
  return views.flatMap((view, index): HistoryRow[] => {
    const day = days[index];
    return day && day !== days[index - 1] ? [day, view] : [view];
  });
}
