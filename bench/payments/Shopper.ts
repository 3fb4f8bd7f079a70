import { setTimeout as wait } from 'node:timers/promises';
import type { AlertButton } from '#/platform/dialogs';
import type { PayReply } from '#/platform/wechat';
import type { Chance } from '../../backend/seed/chance';
import type { Holder } from './phone';

export type Phone = typeof import('./phone');

const ACTIONS = { tap: 10, 'double tap': 4, leave: 5, 'come back': 1, 'cut line': 1, 'slow server': 1 };
const DICE = Object.entries(ACTIONS).flatMap(([action, share]) => Array<string>(share).fill(action));

interface WechatWindow {
  prepayment: object;
  resolve(reply: PayReply): void;
  reject(error: { code: number }): void;
  /** The customer has gone back to the app without an answer, and may still give one. */
  isLeftBehind: boolean;
}

/** One impatient customer on a bad line. */
export class Shopper implements Holder {
  phone!: Phone;
  /** The payments that WeChat has confirmed to her. */
  paid = 0;
  /** How often WeChat was opened while she was still in it. */
  overlaps = 0;
  private readonly questions: AlertButton[][] = [];
  private readonly windows: WechatWindow[] = [];
  private mishap?: string;

  constructor(
    private readonly origin: string,
    readonly chance: Chance,
  ) {}

  /** The phone's `fetch`. A cut line loses the request or, worse, only its response. */
  readonly fetch: typeof fetch = async (...request) => {
    const { mishap } = this;
    this.mishap = undefined;
    if (mishap === 'cut line' && this.chance.happens(0.5)) throw new TypeError('Network request failed');
    const response = await fetch(...request);
    if (mishap === 'cut line') throw new TypeError('Network request failed');
    if (mishap === 'slow server') await wait(this.chance.whole(200, 900));
    return response;
  };

  sees(buttons: AlertButton[]): void {
    this.questions.push(buttons);
  }

  readonly paysInWechat = (prepayment: object) =>
    new Promise<PayReply>((resolve, reject) => {
      if (this.windows.some(({ isLeftBehind }) => !isLeftBehind)) this.overlaps++;
      this.windows.push({ prepayment, resolve, reject, isLeftBehind: false });
    });

  /** Does one thing by chance, and gives its name. */
  act(): string {
    const action = this.chance.pick(DICE);
    if (action === 'leave') this.phone.leave();
    else if (action === 'come back') this.comeBack();
    else if (action.endsWith('tap')) this.phone.tap();
    else this.mishap = action;
    if (action === 'double tap') this.phone.tap();
    return action;
  }

  /** Answers the questions on the screen and, unless she dawdles, WeChat. */
  async answer({ dawdles }: { dawdles: boolean }): Promise<void> {
    for (const buttons of this.questions.splice(0)) {
      (this.chance.happens(0.8) ? buttons.at(-1) : buttons[0])?.onPress?.();
    }
    if (dawdles && this.chance.happens(0.5)) return;
    for (const window of [...this.windows]) {
      const code = this.chance.happens(0.75) ? await this.charge(window) : this.chance.pick([-1, -2]);
      this.windows.splice(this.windows.indexOf(window), 1);
      if (code === 0) window.resolve({ errCode: 0 });
      else window.reject({ code });
    }
  }

  private comeBack(): void {
    for (const window of this.windows) window.isLeftBehind = true;
    this.phone.comeBack();
  }

  /** WeChat has a line of its own to the brokerage. */
  private async charge({ prepayment }: WechatWindow): Promise<number> {
    const response = await fetch(`${this.origin}/wechatPay/charge`, {
      method: 'POST',
      body: JSON.stringify(prepayment),
    });
    if ((await response.json()).code !== 0) return -1;
    this.paid++;
    return 0;
  }
}
