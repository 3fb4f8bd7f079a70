import { type Failure, to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail } from '#/platform/dialogs';

interface Options {
  /** How long the waiting toast may stay. */
  seconds?: number;
  onRefused?(failure: Failure): unknown;
}

/** Sends a form behind a waiting toast. Gives the reply, or nothing once the customer has been told why not. */
export async function submit<Reply extends object>(
  waitingText: string,
  request: Promise<Reply>,
  { seconds = 5, onRefused = (failure) => showFail(failure.msg) }: Options = {},
): Promise<Reply | undefined> {
  const [failure, reply] = await to(withLoading(waitingText, request, { seconds }));
  if (failure) onRefused(failure);
  return reply;
}

/** The same for a request whose reply says nothing. Tells whether it went through. */
export async function attempt(waitingText: string, request: Promise<unknown>, options?: Options): Promise<boolean> {
  const done = request.then(() => ({}));
  return Boolean(await submit(waitingText, done, { seconds: 0, ...options }));
}
