import { showInfo } from '#/platform/dialogs';
import { network } from '#/platform/network';
import { nimStore } from './nimStore';
import { means } from './refusals';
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
  readonly openedAt: number;
}

/** An earlier try stands, and not what she has sent now. The screen shows what stands. */
export const EARLIER_STANDS: Failure = { msg: '您上一次的提交已生效，请核对' };

/** So long after an answer got lost it is asked about in the background, and besides whenever the line returns. */
const ASK_AFTER_MS = [5000, 20_000, 60_000];

/** One deed from its sending until its outcome is known and told. */
class Attempt<Data> {
  readonly content?: string;
  /** Why it is in doubt, or was refused. */
  failure?: Failure;
  /** Found out in the background. */
  private found?: { answer: Answer<Data>; at: number };
  private asking?: ReturnType<Deed<Data>['findOut']>;
  private readonly customer = myGuid();
  private readonly sending: Promise<Answer<Data>>;

  constructor(private readonly deed: Deed<Data>) {
    // As text from the start: the form may change its record meanwhile.
    this.content = textOf(deed.content);
    this.sending = deed.send();
  }

  /** She has opened that form when its outcome could be seen. */
  isKnownIn(form: Form): boolean {
    return !!this.found && form !== this.deed.form && form.openedAt >= this.found.at;
  }

  /**
   * From another form the same is meant while this one was still under way, or where it can be done in one way only. After
   * a lost answer she may have seen that it stands, and want it once more.
   */
  isSameAs({ form, content }: Deed<Data>): boolean {
    const isMeant = form === this.deed.form || !this.failure || content === undefined;
    return isMeant && this.content === textOf(content);
  }

  /** Waits for the answer; in doubt, asks. False when nothing has been done. Rejects while nobody knows. */
  async outcome(): Promise<Answer<Data> | false> {
    if (this.found) return this.found.answer;
    const isNewDoubt = !this.failure;
    const [failure, answer] = await to(this.sending);
    if (!failure) return answer;
    this.failure = failure;
    if (!failure.isUnanswered) return false;
    const found = await this.ask();
    // What has not arrived when its answer is given up may still do so.
    if (found === undefined || (!found && isNewDoubt)) throw failure;
    return found;
  }

  /** Goes on asking in the background, so that the next form begins with a clean slate and an open one is told. */
  watch(isWanted: () => boolean): void {
    const askAgain = async () => {
      const answer = isWanted() && (await this.ask());
      if (isWanted() && !answer) return;
      stop();
      if (!isWanted() || !answer || this.found) return;
      this.found = { answer, at: Date.now() };
      if (!this.deed.form.ended) showInfo(EARLIER_STANDS);
    };
    const timers = ASK_AFTER_MS.map((ms) => setTimeout(askAgain, ms));
    const stopListening = network.onReturn(askAgain);
    const stop = () => {
      timers.forEach(clearTimeout);
      stopListening();
    };
  }

  /** Nobody but her can ask. Taps that wait for the same answer go on together, so that only one of them sends. */
  private ask(): ReturnType<Deed<Data>['findOut']> {
    this.asking ??= (async () => {
      const found = this.customer === myGuid() ? (await to(this.deed.findOut()))[1] : undefined;
      this.asking = undefined;
      return found;
    })();
    return this.asking;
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
  if (earlier && !earlier.isKnownIn(deed.form)) {
    const found = await earlier.outcome();
    const isCurrent = attempts.get(key) === earlier;
    if (isCurrent) attempts.delete(key);
    if (found && earlier.isSameAs(deed)) return found;
    if (found) throw EARLIER_STANDS;
    // Her login has ended meanwhile, or another tap is sending already.
    if (key !== keyOf(deed.about) || !(isCurrent || attempts.has(key))) throw earlier.failure;
    if (!isCurrent) return sendOnce(deed);
  }

  const attempt = new Attempt(deed);
  attempts.set(key, attempt);
  const isCurrent = () => attempts.get(key) === attempt;
  const [doubt, answer] = await to(attempt.outcome());
  if (doubt) attempt.watch(isCurrent);
  else if (isCurrent()) attempts.delete(key);
  if (!answer) throw attempt.failure;
  return answer;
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

/**
 * Orders under a number of the server. When no answer comes, the next try for the same goods sends the same order under the
 * same number, and the server takes both for one. A remark makes no other goods.
 */
export async function underOneNumber<Order, Reply>(
  goods: readonly unknown[],
  order: Order,
  { newNumber, send }: OrderSteps<Order, Reply>,
): Promise<Reply> {
  const key = keyOf(goods);
  const earlier = sentOrders.get(key) as Sent<Order> | undefined;
  const fresh = earlier ?? { number: await newNumber(), order };
  // Another tap may have got a number sooner.
  const sent = (sentOrders.get(key) as Sent<Order> | undefined) ?? fresh;
  sentOrders.set(key, sent);
  const [failure, reply] = await to(send(sent.number, sent.order));
  if (!failure?.isUnanswered) sentOrders.delete(key);
  if (earlier && means(failure, 'orderIsClosed')) return underOneNumber(goods, order, { newNumber, send });
  if (failure) throw failure;
  return reply;
}
