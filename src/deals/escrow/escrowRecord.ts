import { Loader } from '#/core/loader';
import type { ScreenVisit } from '#/core/screen';
import { type Pair, unpaired } from '#/core/to';
import { showFail } from '#/platform/dialogs';

type Request<Value> = () => Promise<Pair<{ data?: Value }>>;

/** What a screen is about. */
export function mainRecord<Value>(visit: ScreenVisit, request: Request<Value>): Loader<Value> {
  return new Loader(visit, () => unpaired(request()), { required: true, neverStale: true });
}

/** What a screen can do without. */
export function sideRecord<Value>(visit: ScreenVisit, request: Request<Value>, { lazy = false } = {}): Loader<Value> {
  return new Loader(visit, () => unpaired(request()), {
    lazy,
    onFailure: ({ msg }, isRepeated) => isRepeated || showFail(msg),
  });
}
