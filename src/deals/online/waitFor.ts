import type { ScreenVisit } from '#/core/screen';
import type { Failure } from '#/core/to';
import { showInfo } from '#/platform/dialogs';
import { submit } from '#/ui/form/submit';

interface Options {
  text?: string;
  onRefused?(failure: Failure): unknown;
}

/** How the order list waits for a request. Gives the reply, or nothing once the failure has been dealt with. */
export function waitFor<Data>(
  visit: ScreenVisit,
  request: Promise<{ data?: Data }>,
  { text = '加载中~', onRefused = (failure) => showInfo(failure) }: Options = {},
) {
  return submit(text, request, { visit, onRefused });
}
