/*
 * Builds lazy loaders for the owner's lists and runs their reloads behind the loading toast.
 */
import { Loader } from '#/core/loader';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { LOADING } from '../dialogs';

/** The rows of an owner's list. */
export function houseLoader<Value>(visit: ScreenVisit, request: () => Promise<{ data?: Value }>): Loader<Value> {
  return new Loader(visit, request, { lazy: true });
}

export function reloadBehindToast<Value>(visit: ScreenVisit, loader: Loader<Value>): Promise<Value | undefined> {
  // The reload has already begun when the toast receives its promise, and the caller can await the
  // loaded value.
  return withLoading(LOADING, loader.reload(), { seconds: 0, visit });
}
