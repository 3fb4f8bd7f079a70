import { showInfo } from '#/platform/dialogs';
import { network } from '#/platform/network';
import { nimStore } from './nimStore';
import { onLogout } from './session/logout';
import { type Failure, to } from './to';

type Answer<Data> = { data?: Data };

/** What must not happen twice: spending, ordering, signing. */
interface Deed<Data> {
  /**
   * The visit of the form, sheet or list that it is done from. There a second tap means the same deed; a form that she
   * opens once she can know how the first has ended begins a new one.
   */
  form: Form;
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

interface Form {
  readonly ended: boolean;
}

/** An earlier try stands, and not what she has sent now. The screen shows what stands. */
export const EARLIER_STANDS: Failure = { msg: '您上一次的提交已生效，请核对' };

/** So long after the first question a doubt is asked about once more, and then whenever the line returns. */
const ASK_AGAIN_MS = 5000;

/** One deed from its sending until its outcome is known and told. */
class Attempt<Data> {
  readonly content?: string;
  /** Found out behind her back, and not told to the form yet. */
  found?: Answer<Data>;
  /** Why it is in doubt. */
  failure?: Failure;
  private readonly customer = myGuid();
  private readonly sending: Promise<Answer<Data>>;

  constructor(private readonly deed: Deed<Data>) {
    // As text from the start, since the services write into the records that they send.
    this.content = textOf(deed.content);
    this.sending = deed.send();
  }

  isFrom(form: Form): boolean {
    return this.deed.form === form;
  }

  /** Waits for the answer; in doubt, asks what has become of it. Rejects while nobody knows. */
  async outcome(isFirstTry: boolean): Promise<Answer<Data> | false> {
    if (this.found) return this.found;
    const [failure, answer] = await to(this.sending);
    if (!failure) return answer;
    this.failure = failure;
    if (!failure.isUnanswered) {
      if (isFirstTry) throw failure;
      return false;
    }
    const found = await this.ask();
    // What has not arrived when its answer is given up may still do so.
    if (found === undefined || (!found && isFirstTry)) throw failure;
    return found;
  }

  /** Goes on asking in the background, so that the next form begins with a clean slate and an open one is told. */
  watch(isWanted: () => boolean): void {
    const askAgain = async () => {
      if (!isWanted() || this.found) return stop();
      const found = await this.ask();
      if (!found || !isWanted()) return;
      stop();
      this.found = found;
      if (!this.deed.form.ended) showInfo(EARLIER_STANDS);
    };
    const timer = setTimeout(askAgain, ASK_AGAIN_MS);
    const stopListening = network.onReturn(askAgain);
    const stop = () => {
      clearTimeout(timer);
      stopListening();
    };
  }

  /** Nobody but her can ask. */
  private async ask(): Promise<Answer<Data> | false | undefined> {
    return this.customer === myGuid() ? (await to(this.deed.findOut()))[1] : undefined;
  }
}

/** What is under way or in doubt, by customer and by what it is about. It outlives a login that expires. */
const attempts = new Map<string, Attempt<unknown>>();
const sentOrders = new Map<string, Sent<unknown>>();

onLogout(() => {
  for (const kept of [attempts, sentOrders])
    for (const key of kept.keys()) if (key.startsWith(keyOf([]))) kept.delete(key);
});

/**
 * Sends, and asks what has become of it when no answer comes. As long as nobody knows, the next try about the same thing
 * asks that first, and sends only what has not been done.
 */
export async function sendOnce<Data>(deed: Deed<Data>): Promise<Answer<Data>> {
  const key = keyOf(deed.about);
  const earlier = attempts.get(key) as Attempt<Data> | undefined;
  const isNewDeed = earlier?.found && !earlier.isFrom(deed.form);
  if (earlier && !isNewDeed) {
    const found = await earlier.outcome(false);
    const isCurrent = attempts.get(key) === earlier;
    if (isCurrent) attempts.delete(key);
    if (found && earlier.content === textOf(deed.content)) return found;
    if (found) throw EARLIER_STANDS;
    // Her login has ended meanwhile, or another tap is sending already.
    if (!isCurrent) return attempts.has(key) ? sendOnce(deed) : Promise.reject(earlier.failure);
  }

  const attempt = new Attempt(deed);
  attempts.set(key, attempt);
  const isCurrent = () => attempts.get(key) === attempt;
  const [failure, answer] = await to(attempt.outcome(true));
  if (failure?.isUnanswered) attempt.watch(isCurrent);
  else if (isCurrent()) attempts.delete(key);
  if (failure) throw failure;
  // A first try that was not carried out has thrown.
  return answer as Answer<Data>;
}

function textOf(content: unknown): string | undefined {
  return JSON.stringify(content);
}

function myGuid(): string {
  return nimStore.currentUserInfo.accountGuid ?? '';
}

function keyOf(about: readonly unknown[]): string {
  return `${myGuid()}/${about.length ? JSON.stringify(about) : ''}`;
}

interface Sent<Order> {
  number: string;
  order: Order;
}

interface OrderSteps<Order, Reply> {
  newNumber(): Promise<string>;
  send(number: string, order: Order): Promise<Reply>;
}

/** The order has been cancelled or has lapsed since: nothing can be done under its number any more. */
const isClosed = ({ msg = '' }: Failure) => /已(关闭|取消|失效|过期)/.test(msg);

/**
 * Orders under a number of the server. When no answer comes, the next try for the same goods sends the same order under the
 * same number, and the server takes both for one. A remark or an agent makes no other goods.
 */
export async function underOneNumber<Order, Reply>(
  goods: readonly unknown[],
  order: Order,
  { newNumber, send }: OrderSteps<Order, Reply>,
): Promise<Reply> {
  const key = keyOf(goods);
  const earlier = sentOrders.get(key) as Sent<Order> | undefined;
  const sent = earlier ?? { number: await newNumber(), order };
  sentOrders.set(key, sent);
  const [failure, reply] = await to(send(sent.number, sent.order));
  if (!failure?.isUnanswered) sentOrders.delete(key);
  if (failure && earlier && isClosed(failure)) return underOneNumber(goods, order, { newNumber, send });
  if (failure) throw failure;
  return reply;
}
