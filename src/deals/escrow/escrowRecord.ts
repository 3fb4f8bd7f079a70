import { Loader, type RecordRequest } from '#/core/loader';
import type { ScreenVisit } from '#/core/screen';
import { showFail } from '#/platform/dialogs';

/** What a screen is about. It follows what the other parties do. */
export function mainRecord<Value>(visit: ScreenVisit, request: RecordRequest<Value>): Loader<Value> {
  const record = new Loader(visit, request, { required: true, neverStale: true });
  visit.listen('refreshOrderDetail', record.reload);
  return record;
}

/** What a screen can do without. */
export function sideRecord<Value>(
  visit: ScreenVisit,
  request: RecordRequest<Value>,
  { lazy = false } = {},
): Loader<Value> {
  return new Loader(visit, request, {
    lazy,
    onFailure: ({ msg }, isRepeated) => isRepeated || showFail(msg),
  });
}
