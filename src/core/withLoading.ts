import { removeLoading, showLoading } from '#/platform/dialogs';

/** Shows a waiting toast while `work` runs, for `seconds` at most, and removes that toast however the work ends. */
export async function withLoading<T>(
  text: string,
  work: Promise<T> | (() => Promise<T>),
  { seconds = 6, mask = false } = {},
): Promise<T> {
  const toast = showLoading(text, seconds, undefined, mask);
  try {
    return await (typeof work === 'function' ? work() : work);
  } finally {
    removeLoading(toast);
  }
}
