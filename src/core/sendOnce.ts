import { onLoginEnd } from './session/logout';
import { type Failure, to } from './to';

type Answer<Data> = { data?: Data };

/** What must not happen twice: spending, ordering, signing. */
interface Deed<Data> {
  /** The thing itself, whatever is done about it and from whichever screen: the transfer from this account. */
  about: readonly unknown[];
  /** What the customer has typed and chosen, where she can do it in several ways. */
  content?: unknown;
  send(): Promise<Answer<Data>>;
  /**
   * Gives the lost answer when exactly this stands, false when it does not, and nothing when nobody knows. It asks the
   * servers, not the screen's records: the screen may have closed since.
   */
  findOut(): Promise<Answer<Data> | false | undefined>;
}

interface Attempt<Data> extends Pick<Deed<Data>, 'findOut'> {
  content?: string;
  sending: Promise<Answer<Data>>;
}

/** An earlier try stands, and not what she has sent now. The screen shows what stands. */
export const EARLIER_STANDS: Failure = { msg: '您上一次的提交已生效，请核对' };

interface Sent<Order> {
  number: string;
  order: Order;
}

/** What is under way or in doubt, by what it is about. */
let attempts = new Map<string, Attempt<unknown>>();
const sentOrders = new Map<string, Sent<unknown>>();

onLoginEnd(() => {
  attempts = new Map();
  sentOrders.clear();
});

/**
 * Sends, and asks what has become of it when no answer comes. As long as nobody knows, the next try about the same thing
 * asks that first, and sends only what has not been done.
 */
export async function sendOnce<Data>(deed: Deed<Data>): Promise<Answer<Data>> {
  const key = JSON.stringify(deed.about);
  // As text from the start, since the services write into the records that they send.
  const content = JSON.stringify(deed.content);
  const ofLogin = attempts;
  const earlier = ofLogin.get(key) as Attempt<Data> | undefined;
  const attempt = earlier ?? { content, findOut: deed.findOut, sending: deed.send() };
  ofLogin.set(key, attempt);

  const [failure, answer] = await to(attempt.sending);
  const isLost = failure?.isUnanswered;
  const found = isLost ? (await to(attempt.findOut()))[1] : (answer ?? (false as const));
  // What has not arrived when its answer is given up may still do so: the next try asks once more.
  if (found === undefined || (isLost && !found && !earlier)) throw failure;
  if (ofLogin.get(key) === attempt) ofLogin.delete(key);

  if (found && attempt.content === content) return found;
  if (found) throw EARLIER_STANDS;
  if (earlier && ofLogin === attempts) return sendOnce(deed);
  throw failure;
}

interface OrderSteps<Order, Reply> {
  newNumber(): Promise<string>;
  send(number: string, order: Order): Promise<Reply>;
}

/**
 * Orders under a number of the server. When no answer comes, the next try for the same goods sends the same order under the
 * same number, and the server takes both for one. A remark or an agent makes no other goods.
 */
export async function underOneNumber<Order, Reply>(
  goods: readonly unknown[],
  order: Order,
  { newNumber, send }: OrderSteps<Order, Reply>,
): Promise<Reply> {
  const key = JSON.stringify(goods);
  const sent = (sentOrders.get(key) as Sent<Order> | undefined) ?? { number: await newNumber(), order };
  sentOrders.set(key, sent);
  const [failure, reply] = await to(send(sent.number, sent.order));
  if (!failure?.isUnanswered) sentOrders.delete(key);
  if (failure) throw failure;
  return reply;
}
