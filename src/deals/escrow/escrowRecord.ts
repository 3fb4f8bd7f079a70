import { Loader, type RecordRequest } from '#/core/loader';
import type { ScreenVisit } from '#/core/screen';
import { showFail } from '#/platform/dialogs';
import { followOrder } from '#/services/pay';

/** What a screen is about. It follows what the other parties do. A failure never takes it from under a form that is open. */
export function mainRecord<Value>(
  visit: ScreenVisit,
  request: RecordRequest<Value>,
  isFormOpen = () => false,
): Loader<Value> {
  const record = new Loader(visit, request, {
    required: true,
    get neverStale() {
      return !isFormOpen();
    },
  });
  followOrder(visit, record);
  return record;
}

/** What a screen can do without. Once covered, it says nothing of a failure. */
export function sideRecord<Value>(
  visit: ScreenVisit,
  request: RecordRequest<Value>,
  { lazy = false } = {},
): Loader<Value> {
  return new Loader(visit, request, {
    lazy,
    onFailure: ({ msg }, isRepeated) => isRepeated || !visit.isFront || showFail(msg),
  });
}
