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
    const { toasts, alerts, sheets } = openDialogs;
    const isSaid = toasts.some(({ kind }) => kind === 'loading');
    // While she is still asked, the deed has sent nothing: the request is the app's own.
    const isAsked = alerts.length + sheets.length > 0;
    if (deeds > 0 && !isSaid && !isAsked) withLoading('提交中...', answer).catch(() => {});
  }, PATIENCE_MS);
  try {
    return await answer;
  } finally {
    clearTimeout(sign);
  }
}
