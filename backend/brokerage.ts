import { EventEmitter } from 'node:events';
import type { Account } from './accounts/accounts';
import type { Deal } from './deals/deal';
import type { Transfer } from './deals/escrow/transfer';
import { Memory } from './memory';
import type { HouseOrder, Order } from './orders/order';
import type { StaffAgent } from './seed/agents/agents';
import type { House } from './seed/houses/house';

interface Happenings {
  /** Everything is back at the seed. */
  reset: [];
  /** Whoever holds connections open is to cut them. */
  drop: [];
  /** A notification or a development switch for the app. */
  push: [notification: Record<string, unknown>];
  /** Some tokens are no longer good: whoever admitted one looks at it again. */
  loginsEnded: [];
  /** The app has called something that no part of the business answers. */
  unknownOperation: [call: string];
  callEnded: [guid: string];
  /** `reader` is the party of the order who is to hear of it. Of a change, `changeOrder` tells whoever must. */
  orderNews: [order: Order, reader: string, headerMsg: string, line: string];
  contractToSign: [deal: Deal, reader: string | undefined];
  transferToDecide: [transfer: Transfer, reader: string | undefined];
  /** For both parties of the deal. */
  accountNews: [deal: Deal, line: string];
  /** For those who follow the house. */
  houseNews: [house: House, line: string];
  /** For them, too, and for those who were about to see it. */
  houseDealt: [house: House, deal: Pick<HouseOrder, 'kind' | 'buyerGuid'>];
  agentEntrusted: [agent: StaffAgent, customer: Account];
  /** In 万. */
  priceOffered: [house: House, customer: Account, offer: number];
}

/** What a plugin of the server gets as its options. */
export interface BrokerageOptions {
  brokerage: Brokerage;
}

/** One running brokerage: its clock, its terminal, and the state that each part of the business keeps in it. */
export class Brokerage extends EventEmitter<Happenings> {
  readonly states = new Map<unknown, unknown>();
  readonly memory: Memory;
  /** What the seed counts in days, such as an opening, it counts from this moment, today and next month alike. */
  begunAt = 0;
  private readonly quiet: boolean;
  private clockShift = 0;

  constructor({ quiet = false, memoryFile }: { quiet?: boolean; memoryFile?: string } = {}) {
    super();
    this.setMaxListeners(0);
    this.quiet = quiet;
    this.memory = new Memory(memoryFile);
    this.begin();
  }

  now(): number {
    return Date.now() + this.clockShift;
  }

  /** The clock runs on from that moment. */
  setTime(moment: number) {
    this.clockShift = moment - Date.now();
  }

  log(line: string) {
    if (!this.quiet) console.log(line);
  }

  reset() {
    this.states.clear();
    this.memory.forget();
    this.clockShift = 0;
    this.begin();
    this.emit('reset');
  }

  private begin() {
    this.begunAt = this.memory.recall('beginning', () => ({ at: this.now() })).at;
  }
}

/**
 * Declares the state of one part of the business. It is seeded when first asked for, and again after a reset:
 *
 *     const phrasesOf = state(() => [...FIRST_PHRASES]);
 *     phrasesOf(brokerage).push(phrase);
 */
export function state<T>(seed: (brokerage: Brokerage) => T): (brokerage: Brokerage) => T {
  return function stateOf(brokerage) {
    if (!brokerage.states.has(stateOf)) brokerage.states.set(stateOf, seed(brokerage));
    return brokerage.states.get(stateOf) as T;
  };
}

/** Like `state`, but it outlives a restart when the brokerage has a memory file. It must be plain JSON. */
export function lastingState<T extends object>(name: string, seed: (brokerage: Brokerage) => T) {
  return state((brokerage) => brokerage.memory.recall(name, () => seed(brokerage)));
}
