import { openDialogs } from '#/platform/dialogs';
import { withLoading } from './withLoading';

/** A quick answer needs no sign. */
const PATIENCE_MS = 500;

/** Her taps that are being carried out. */
let deeds = 0;

/** The returned function ends it. */
export function beginDeed(): () => void {
  deeds += 1;
  return () => {
    deeds -= 1;
  };
}

/** What a tap has sent shows that it is on its way, also where the screen has no words for it. */
export async function showOnItsWay<T>(answer: Promise<T>): Promise<T> {
  const sign = setTimeout(() => {
    const isSaid = openDialogs.toasts.some(({ kind }) => kind === 'loading');
    if (deeds > 0 && !isSaid) withLoading('提交中...', answer).catch(() => {});
  }, PATIENCE_MS);
  try {
    return await answer;
  } finally {
    clearTimeout(sign);
  }
}
