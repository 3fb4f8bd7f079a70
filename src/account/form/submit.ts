import { type Failure, to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail } from '#/platform/dialogs';

interface Options {
  /** How long the waiting toast may stay; by default until the answer. */
  seconds?: number;
  onRefused?(failure: Failure): unknown;
}

/** Sends a request behind a waiting toast. Gives the reply, or nothing once the customer has been told why not. */
export async function submit<Data = unknown>(
  waitingText: string,
  request: Promise<{ data?: Data }> | Promise<void>,
  { seconds = 0, onRefused = (failure) => showFail(failure.msg) }: Options = {},
): Promise<{ data?: Data } | undefined> {
  const [failure, reply] = await to(withLoading(waitingText, async () => (await request) ?? {}, { seconds }));
  if (failure) onRefused(failure);
  return reply;
}
