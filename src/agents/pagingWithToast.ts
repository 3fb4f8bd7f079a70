import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { Paging, type PagingOptions } from '#/ui/paging';

/** A list that shows the loading toast for every page. */
export function pagingWithToast<Item>(visit: ScreenVisit, request: PagingOptions<Item>['request'], itemsPerPage = 10) {
  return new Paging<Item>(visit, {
    itemsPerPage,
    request: (page) => withLoading('加载中...', request(page), { visit }),
  });
}

/** The same, for a list that needs nothing before its first page. */
export function startPaging<Item>(visit: ScreenVisit, request: PagingOptions<Item>['request']): Paging<Item> {
  const paging = pagingWithToast(visit, request);
  paging.refresh();
  return paging;
}
