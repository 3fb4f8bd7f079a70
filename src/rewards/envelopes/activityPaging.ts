import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { Paging, type PagingOptions } from '#/ui/paging';
import { shortened } from '../shortened';

/** The list of activities, or of one activity's houses: loaded at once, behind a toast, with short titles. */
export function activityPaging<Row extends { title?: string }>(
  visit: ScreenVisit,
  request: PagingOptions<Row>['request'],
): Paging<Row> {
  const paging = new Paging<Row>(visit, {
    request: (page) => withLoading('加载中...', request(page), { visit }),
    arrange: (records) => records.map((record) => ({ ...record, title: shortened(record.title) })),
  });
  paging.refresh();
  // What she has shared meanwhile is paid, and no longer offered.
  visit.onFront(paging.reload);
  return paging;
}
