/*
 * Reloads the loader behind the shared loading toast, bound to the visit, and returns the promise
 * that withLoading gives.
 */
import type { Loader } from '#/core/loader';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { LOADING } from '../dialogs';

export function reloadBehindToast<Value>(visit: ScreenVisit, loader: Loader<Value>): Promise<Value | undefined> {
  return withLoading(LOADING, loader.reload(), { seconds: 0, visit });
}
