import { now } from '#/core/now';
import { formatDateTime, millisecondsOf, twoDigits } from '#/services/dates';

const HOUR_MS = 3_600_000;
const DAY_MS = 24 * HOUR_MS;

/** Monday and Sunday of the current local week, at this time of day. */
export function getWeekStartEnd() {
  const monday = mondayOf(new Date(now()));
  const sunday = new Date(monday);
  sunday.setDate(monday.getDate() + 6);
  return {
    startTime: monday.getTime(),
    endTime: sunday.getTime(),
    start: formatDateTime(monday, 'yyyy.MM.dd'),
    end: formatDateTime(sunday, 'yyyy.MM.dd'),
  };
}

/** "第3期：02 天 14 时". A new period begins each Monday at 0:00. Nothing before the activity has begun. */
export function periodLine(startTime: string | undefined): string {
  const start = millisecondsOf(startTime);
  const today = new Date(now());
  const elapsed = today.getTime() - start;
  if (!(elapsed >= 0)) return '';

  const weekOf = (date: Date) => mondayOf(date).setHours(0, 0, 0, 0);
  const period = 1 + Math.round((weekOf(today) - weekOf(new Date(start))) / (7 * DAY_MS));
  const [days, hours] = (
    period === 1
      ? [Math.floor(elapsed / DAY_MS) + 1, Math.floor(elapsed / HOUR_MS) % 24]
      : [daysSinceMonday(today), today.getHours()]
  ).map(twoDigits);
  return `第${period}期：${days} 天 ${hours} 时`;
}

function mondayOf(date: Date): Date {
  const monday = new Date(date);
  monday.setDate(date.getDate() - daysSinceMonday(date));
  return monday;
}

function daysSinceMonday(date: Date): number {
  return (date.getDay() + 6) % 7;
}
