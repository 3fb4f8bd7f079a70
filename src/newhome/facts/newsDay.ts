import type { EstateNews } from '#/core/records/newHome';
import { formatDateTime, toDateTime } from '#/services/dates';

export function newsDay({ updateTime }: EstateNews): string {
  return formatDateTime(toDateTime(updateTime), 'yyyy年MM月dd日');
}
