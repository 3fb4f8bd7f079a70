import type { Loader } from '#/core/loader';
import { type PageData, rowsOf } from '#/core/rows';

/** What ties a `PageList` to a record that holds all its rows: `<PageList {...recordList(loader)} renderItem={…} />`. */
export function recordList<Item>(record: Loader<PageData<Item>>) {
  const { value, isPending, failure } = record;
  return {
    isLoaded: true,
    data: rowsOf(value),
    isWaiting: isPending,
    onRetry: failure && value === undefined ? record.restart : undefined,
    onRefresh: record.reload,
  };
}
