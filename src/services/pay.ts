import { emit, on } from '#/core/events';
import type { Loader } from '#/core/loader';
import { push } from '#/core/navigation';
import { isLoggedIn } from '#/core/nimStore';
import type { WechatPayParams } from '#/core/records/order';
import type { ScreenVisit } from '#/core/screen';
import { onLoginEnd } from '#/core/session/logout';
import { type Failure, to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showInfo } from '#/platform/dialogs';
import { CANCELLED, wechat } from '#/platform/wechat';

const NO_DATA: Failure = { code: 500, msg: '网络错误', isUnanswered: true };
/** Ends a payment without a word: the customer has left its screen before WeChat was opened, or her login has ended. */
const LEFT: Failure = { msg: '已离开页面', isUnanswered: true };

export type PayOutcome = 'paid' | 'cancelled' | 'failed' | 'unclear';

interface Options {
  /** Tells the customer whatever the steps throw. By default a toast with the failure's text and code. */
  onFailure?(failure: Failure): unknown;
  /** The tap came while a payment was under way. */
  onBusy?(): unknown;
}

let underWay: Payment | undefined;
let endedLogins = 0;

// Her payment may wait for a response, for WeChat, or for a question that has just been closed unanswered.
onLoginEnd(() => {
  endedLogins++;
  underWay = undefined;
});

/**
 * Runs a payment from the tap to WeChat's answer. Meanwhile no other tap on "pay" in the app begins one.
 * A guest logs in first, sees the sum, and confirms it herself.
 */
export async function onePayment(
  visit: ScreenVisit,
  steps: (payment: Payment) => Promise<unknown>,
  { onFailure = (failure) => showInfo(failure), onBusy }: Options = {},
): Promise<void> {
  if (underWay?.isAbandoned) return void showInfo('上一笔支付还在处理中，请稍后再试');
  if (underWay) return void onBusy?.();
  if (visit.ended) return;
  if (!isLoggedIn()) return push('otherMobileLogin');
  const payment = new Payment(visit);
  underWay = payment;
  const [failure] = await to(steps(payment));
  payment.end();
  if (failure) reloadOrders();
  if (failure && failure !== LEFT) onFailure(failure);
}

/** Whatever may have changed an order: only the server knows what has become of it. `news` is what others may have done. */
export function reloadOrders(why?: 'news'): void {
  emit('refreshOrderList', undefined);
  emit('refreshOrderDetail', why);
}

/** Keeps what an open page shows of an order, or of its money, up to date. News that cannot be had changes nothing. */
export function followOrder(visit: ScreenVisit, record: Loader<unknown>): void {
  visit.listen('refreshOrderDetail', (why) => (why === 'news' ? record.renew() : record.reload()));
}

/** The steps of one payment. Each throws when the payment cannot go on. */
export class Payment {
  private readonly login = endedLogins;

  constructor(private readonly visit: ScreenVisit) {}

  /** The customer has left its screen, and cannot see what it still waits for. */
  get isAbandoned(): boolean {
    return this.visit.ended;
  }

  /** Awaits a request behind a waiting toast. Meanwhile the screen takes no taps, but can be left. */
  async send<Reply>(waitingText: string, request: Promise<Reply>): Promise<Reply> {
    const [failure, reply] = await to(withLoading(waitingText, request, { seconds: 0, mask: true, visit: this.visit }));
    this.requireSameLogin();
    if (this.visit.ended) throw LEFT;
    if (failure) throw failure;
    return reply;
  }

  /** The same for a request whose `data` the next step needs. */
  async fetch<Data>(waitingText: string, request: Promise<{ data?: Data | null }>): Promise<Data> {
    const { data } = await this.send(waitingText, request);
    if (!data) throw NO_DATA;
    return data;
  }

  /** Awaits what may never end once the screen has gone, such as a question to the customer. */
  waitFor<Answer>(answer: Promise<Answer>): Promise<Answer> {
    return new Promise((resolve, reject) => {
      const stop = this.visit.onEnd(() => reject(LEFT));
      answer.then(resolve, reject).finally(stop);
    });
  }

  pause(ms: number): Promise<void> {
    return this.waitFor(this.visit.pause(ms));
  }

  /** Hands the server's prepayment to WeChat. From here on the payment outlives its screen: who pays gets the result. */
  async wxPay(params: WechatPayParams): Promise<PayOutcome> {
    this.requireSameLogin();
    // A customer who leaves WeChat by the app switcher brings no answer back, and must be able to pay again.
    const stopListening = on('APP_ACTIVE', () => {
      stopListening();
      this.end();
      reloadOrders();
    });
    const [error, reply] = await to(
      wechat.pay({
        partnerId: params.partnerid ?? '',
        prepayId: params.prepayid ?? '',
        nonceStr: params.noncestr ?? '',
        timeStamp: Number.parseInt(String(params.timestamp), 10),
        package: 'Sign=WXPay',
        sign: String(params.sign ?? ''),
      }),
    );
    stopListening();
    this.requireSameLogin();
    if (error) return error.code === CANCELLED ? 'cancelled' : 'failed';
    return reply.errCode === 0 ? 'paid' : 'unclear';
  }

  /** Lets the next payment begin. A late answer of WeChat never ends a newer one. */
  end(): void {
    if (underWay === this) underWay = undefined;
  }

  /** The next customer is neither taken to WeChat for this payment nor told its outcome. */
  private requireSameLogin(): void {
    if (this.login !== endedLogins) throw LEFT;
  }
}
