import { onLoginEnd } from '#/core/session/logout';
import { to } from '#/core/to';

interface Steps<Reply> {
  newNumber(): Promise<string>;
  send(number: string): Promise<Reply>;
}

/** By what was ordered, the numbers of orders that may have arrived, though no answer has. */
const unanswered = new Map<string, string>();

onLoginEnd(() => unanswered.clear());

/**
 * Orders under a number of the server. When no answer comes, the next try for the same goods sends the same number, from
 * whichever screen, and the server takes both for one order.
 */
export async function underOneNumber<Reply>(goods: object, { newNumber, send }: Steps<Reply>): Promise<Reply> {
  const key = JSON.stringify(goods);
  const number = unanswered.get(key) ?? (await newNumber());
  unanswered.set(key, number);
  const [failure, reply] = await to(send(number));
  if (!failure?.isUnanswered) unanswered.delete(key);
  if (failure) throw failure;
  return reply;
}
