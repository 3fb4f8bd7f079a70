import { pop } from '#/core/navigation';
import { nextTick } from '#/core/nextTick';
import type { CustomerRegisterVo } from '#/core/records/customer';
import type { Errand } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { imStore } from '#/im/imStore';

/** What the three screens that log a customer in have in common: one login at a time, and where it leads. */
export class LoginVisit {
  /** What the opener asked for. */
  readonly errand: Errand;

  constructor(
    private readonly visit: ScreenVisit,
    { resume }: Errand,
  ) {
    this.errand = { resume };
    imStore.changeShowPinduoduo(false);
    visit.onEnd(() => imStore.changeShowPinduoduo(true));
  }

  /** Runs one way to log in, unless another is under way or has succeeded. */
  attempt(logIn: () => Promise<boolean>): Promise<void> {
    return this.visit.onceForGood('login', logIn);
  }

  /** Leads back to the screen that asked, and on from there. Under another screen it waits until this one is back. */
  resume(): void {
    if (this.visit.isFront) {
      pop();
      this.errand.resume?.();
      return;
    }
    const stopWaiting = this.visit.onFront(() => {
      stopWaiting();
      void nextTick(() => this.resume());
    });
  }

  askForMobile(customerRegisterVo: CustomerRegisterVo): void {
    this.visit.replace('bindingMobile', { ...this.errand, customerRegisterVo });
  }
}
