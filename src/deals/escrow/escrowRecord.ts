import { Loader } from '#/core/loader';
import type { ScreenVisit } from '#/core/screen';
import { type Pair, unpaired } from '#/core/to';
import { showFail } from '#/platform/dialogs';

type Request<Value> = () => Promise<Pair<{ data?: Value }>>;

/** What a screen is about. Rather than show stale money, the screen closes when a load fails. */
export function mainRecord<Value>(visit: ScreenVisit, request: Request<Value>): Loader<Value> {
  const record = new Loader(visit, () => unpaired(request()), {
    onFailure(failure) {
      showFail(failure);
      visit.close();
    },
  });
  // A covered screen cannot close, so it tries again when it is uncovered.
  visit.onFront(() => record.failure && record.restart());
  return record;
}

/** What a screen can do without. */
export function sideRecord<Value>(visit: ScreenVisit, request: Request<Value>, { lazy = false } = {}): Loader<Value> {
  return new Loader(visit, () => unpaired(request()), { lazy, onFailure: (failure) => showFail(failure) });
}
