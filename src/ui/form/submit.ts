import type { ScreenVisit } from '#/core/screen';
import { EARLIER_STANDS } from '#/core/sendOnce';
import { type Failure, to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail, showSuccess } from '#/platform/dialogs';

interface Options {
  /** The screen takes no taps meanwhile. */
  mask?: boolean;
  /** The waiting toast also goes when this screen closes. */
  visit?: ScreenVisit;
  /** How long the refusal is shown. */
  failSeconds?: number;
  /** In place of the toast with the refusal's `msg`. */
  onRefused?(failure: Failure): unknown;
  /** Shows what an earlier try has left standing, once she has been told. By default the screen closes. */
  onEarlier?(): unknown;
}

/** Sends a request behind a waiting toast. Gives the reply, or nothing once the customer has been told why not. */
export async function submit<Data = unknown>(
  waitingText: string,
  request: Promise<{ data?: Data }> | Promise<void>,
  { mask, visit, failSeconds, onRefused, onEarlier }: Options = {},
): Promise<{ data?: Data } | undefined> {
  const [failure, reply] = await to(withLoading(waitingText, async () => (await request) ?? {}, { mask, visit }));
  if (failure === EARLIER_STANDS) {
    showFail(failure.msg);
    if (onEarlier) onEarlier();
    else visit?.after(2000, () => visit.close());
  } else if (failure && onRefused) onRefused(failure);
  else if (failure) showFail(failure.msg, failSeconds);
  return reply;
}

/**
 * Tells of a success and then leads on, by default back, as soon as the screen is in front. It waits on the screen's own
 * timer, not for the toast's end: a closing screen removes its toasts, and the next page would open over another one.
 */
export function succeed(visit: ScreenVisit, text: string, seconds = 2, next: () => unknown = () => visit.close()) {
  showSuccess(text, seconds);
  visit.after(seconds * 1000, () => visit.whenInFront(next));
}
