import { type Brokerage, state } from '../brokerage';
import type { Line } from './Line';

const SAVE_AFTER_MS = 1000;

/** What messaging has only while it runs: the open lines, and whatever is to happen in a moment. */
class Switchboard {
  readonly lines = new Set<Line>();
  /** Frames that could not be read. */
  droppedFrames = 0;
  /** False while a test speaks for the agents. */
  agentsAnswer = true;
  /** The codes with which the next logins are refused. */
  readonly loginRefusals: number[] = [];
  private readonly timers = new Set<NodeJS.Timeout>();
  private isSaveDue = false;

  constructor(private readonly brokerage: Brokerage) {
    brokerage.once('reset', () => this.shutDown());
  }

  /** The devices on which this customer is logged in. */
  linesOf(account: string): Line[] {
    return [...this.lines].filter(({ login }) => login?.account === account);
  }

  later(ms: number, run: () => unknown) {
    const timer = setTimeout(() => {
      this.timers.delete(timer);
      run();
    }, ms);
    this.timers.add(timer);
  }

  /** The memory is written whole, so not once for every message. */
  saveSoon() {
    if (this.isSaveDue) return;
    this.isSaveDue = true;
    this.later(SAVE_AFTER_MS, () => this.save());
  }

  cutAll() {
    for (const line of this.lines) line.cut();
  }

  shutDown() {
    this.cutAll();
    for (const timer of this.timers) clearTimeout(timer);
    this.timers.clear();
    if (this.isSaveDue) this.save();
  }

  private save() {
    this.isSaveDue = false;
    this.brokerage.memory.save();
  }
}

export const switchboardOf = state((brokerage) => new Switchboard(brokerage));
