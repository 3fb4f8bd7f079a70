import { nextTick } from '#/core/nextTick';
import type { CustomerRegisterVo } from '#/core/records/customer';
import type { Resume } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { imStore } from '#/im/imStore';
import { processEvent } from '#/services/loginGuard';

/** What the three screens that log a customer in have in common: one login at a time, and where it leads. */
export class LoginVisit {
  /** What the opener asked for. */
  readonly errand: Resume;

  constructor(
    private readonly visit: ScreenVisit,
    { listenerFun, event = {} }: Resume,
  ) {
    this.errand = { listenerFun, event };
    imStore.changeShowPinduoduo(false);
    visit.onEnd(() => imStore.changeShowPinduoduo(true));
  }

  /** Runs one way to log in, unless another is under way or has succeeded. */
  attempt(logIn: () => Promise<boolean>): Promise<void> {
    return this.visit.onceForGood('login', logIn);
  }

  /** The resume step pops or replaces the front screen, so under another one it waits until this one is back. */
  resume(): void {
    if (this.visit.isFront) {
      processEvent(this.errand.listenerFun, this.errand.event);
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
