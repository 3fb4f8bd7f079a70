import { Loader } from '#/core/loader';
import { log } from '#/core/log';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { showFail } from '#/platform/dialogs';
import { LOADING } from '../dialogs';

/** The rows of an owner's list. A first load that fails is told: an empty list would say that there is no house. */
export function houseLoader<Value>(visit: ScreenVisit, request: () => Promise<{ data?: Value }>): Loader<Value> {
  const loader: Loader<Value> = new Loader(visit, request, {
    lazy: true,
    onFailure(failure) {
      if (loader.value) log.info('The own houses could not be loaded again', failure);
      else showFail(failure.msg ?? failure);
    },
  });
  return loader;
}

export function reloadBehindToast<Value>(visit: ScreenVisit, loader: Loader<Value>): Promise<Value | undefined> {
  return withLoading(LOADING, loader.reload(), { seconds: 0, visit });
}
