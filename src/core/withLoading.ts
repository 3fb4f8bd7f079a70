import { removeLoading, showLoading } from '#/platform/dialogs';
import { onFrontScreenClosed } from './navigation';
import type { ScreenVisit } from './screen';

interface Options {
  /** The longest that it may stay. */
  seconds?: number;
  mask?: boolean;
  /** The toast also goes when this visit ends; without one, when the screen that is in front closes. */
  visit?: ScreenVisit;
}

/** Shows a waiting toast until `work` has ended, however it ends. */
export async function withLoading<T>(
  text: string,
  work: Promise<T> | (() => Promise<T>),
  { seconds = 0, mask = false, visit }: Options = {},
): Promise<T> {
  const toast = showLoading(text, seconds, undefined, mask);
  const remove = () => removeLoading(toast);
  const stopWatching = visit ? visit.onEnd(remove) : onFrontScreenClosed(remove);
  try {
    return await (typeof work === 'function' ? work() : work);
  } finally {
    stopWatching();
    remove();
  }
}
