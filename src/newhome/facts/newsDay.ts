/*
 * Gives the day a news item was updated, written like 2026年03月01日.
 */
import type { EstateNews } from '#/core/records/newHome';
import { formatServerTime } from '#/services/dates';

export function newsDay({ updateTime }: EstateNews): string {
  return formatServerTime(updateTime, 'yyyy年MM月dd日');
}
