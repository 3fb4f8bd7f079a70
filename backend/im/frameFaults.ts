import type { SendTypeName } from '#/im/wire/header';
import { type Brokerage, state } from '../brokerage';

export const MISHAPS = ['drop', 'delay', 'repeat', 'swap'] as const;
export const DIRECTIONS = ['toApp', 'toServer'] as const;

export interface FrameFault {
  mishap: (typeof MISHAPS)[number];
  direction: (typeof DIRECTIONS)[number];
  /** Befalls only frames of this send type. */
  type?: string;
  /** Befalls only this share of the frames, by chance. */
  share: number;
  /** How long a frame is delayed, or waits for another to change places with. */
  ms: number;
  timesLeft: number;
}

export const frameFaultsOf = state((): FrameFault[] => []);

type Delivery = () => void;

/** One direction of a connection. Frames keep their order, as on a real line, unless a test has them swapped. */
export class Lane {
  private readonly waiting: { dueAt: number; deliver: Delivery }[] = [];
  private overtaken?: Delivery;
  private timer?: NodeJS.Timeout;
  private isClosed = false;

  constructor(
    private readonly brokerage: Brokerage,
    private readonly direction: FrameFault['direction'],
  ) {}

  carry(type: SendTypeName, deliver: Delivery) {
    const fault = this.takeFault(type);
    if (fault?.mishap === 'drop') return;
    if (fault?.mishap === 'swap' && !this.overtaken) {
      this.overtaken = deliver;
      setTimeout(() => this.overtaken === deliver && this.release(), fault.ms).unref();
      return;
    }
    this.enqueue(deliver, fault?.mishap === 'delay' ? fault.ms : 0);
    if (fault?.mishap === 'repeat') this.enqueue(deliver);
    this.release();
  }

  /** What is still on its way is lost. */
  close() {
    this.isClosed = true;
    clearTimeout(this.timer);
  }

  private release() {
    const { overtaken } = this;
    this.overtaken = undefined;
    if (overtaken) this.enqueue(overtaken);
  }

  private enqueue(deliver: Delivery, delay = 0) {
    this.waiting.push({ dueAt: performance.now() + delay, deliver });
    this.deliverWhatIsDue();
  }

  private deliverWhatIsDue() {
    clearTimeout(this.timer);
    for (let next = this.waiting[0]; next && !this.isClosed; next = this.waiting[0]) {
      const wait = next.dueAt - performance.now();
      if (wait > 0) {
        this.timer = setTimeout(() => this.deliverWhatIsDue(), wait);
        return;
      }
      this.waiting.shift();
      next.deliver();
    }
  }

  private takeFault(type: SendTypeName): FrameFault | undefined {
    const fault = frameFaultsOf(this.brokerage).find(
      (fault) =>
        fault.direction === this.direction &&
        fault.timesLeft > 0 &&
        (fault.type ?? type) === type &&
        Math.random() < fault.share,
    );
    if (fault) fault.timesLeft -= 1;
    return fault;
  }
}
