/*
 * Puts the app's messaging under strain against a running brokerage: customers and agents write to
 * each other while frames are delayed or repeated, connections are cut and the server restarts.
 * `open` starts the server and logs the customers in, `run` writes and disturbs, `audit` compares
 * the outcome, and `close` ends it all. Each text goes into `written` as it is sent, and that
 * record is the yardstick for both the server's archive and the phone's store. A restart replaces
 * `server`, so the rest of the class reaches the brokerage through the getter and must not hold on
 * to an old one.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { openAccount } from '../../backend/accounts/accounts';
import { logIn } from '../../backend/accounts/tokens';
import { addContact } from '../../backend/agents/contacts';
import { conversationOf, conversationsOf } from '../../backend/im/archive';
import { text } from '../../backend/im/contents';
import { DIRECTIONS, frameFaultsOf } from '../../backend/im/frameFaults';
import { post, readAsAgent } from '../../backend/im/post';
import { switchboardOf } from '../../backend/im/switchboard';
import { marketOf } from '../../backend/market';
import { Chance } from '../../backend/seed/chance';
import { type RunningBrokerage, startBrokerage } from '../../backend/server';
import { audit, NO_FAULTS, NO_FINDINGS, type Tally } from './audit';
import { type Phone, phoneFactory } from './phoneFactory';

const CUSTOMERS = 10;
const AGENTS = 10;
const RESTARTS = 2;
/**
 * Five messages every 20 ms is at most 250 a second, so 10,000 messages take 40 seconds or more.
 */
const MESSAGES_PER_TICK = 5;
const TICK_MS = 20;
const PATIENCE_MS = 30_000;
const QUIET_MS = 1500;

/** How likely each thing is, for one message or one frame. */
const ODDS = { cut: 0.006, otherChat: 0.03, agentReads: 0.05, writesWhileDown: 0.1, delay: 0.01, repeat: 0.03 };

interface Customer {
  account: string;
  phone: Phone;
  /** By agent, the texts of both sides in the order in which they were written. */
  written: Map<string, string[]>;
  /** What she has sent since her connection was last broken. None of it may fail. */
  onSoundLine: { agent: string; words: string }[];
  /** The client whose connection was broken last; the phone may not have noticed yet. */
  brokenClient?: unknown;
}

/** Real phones and the real server, with a bad line between them. */
export class Soak {
  cuts = 0;
  restarts = 0;
  private failedOnSoundLine = 0;
  private readonly customers: Customer[] = [];
  private readonly agents: string[];
  private readonly chance = new Chance(String(Math.random()));

  private constructor(
    private server: RunningBrokerage,
    private readonly memoryFile: string,
  ) {
    // Filled here because `staff` needs `server`. The guids are kept across restarts, so a new
    // brokerage must know the agents by the same ones.
    this.agents = this.staff.map(({ accountGuid }) => accountGuid);
  }

  static async open(memoryFile: string): Promise<Soak> {
    const soak = new Soak(await startBrokerage({ quiet: true, memoryFile }), memoryFile);
    await soak.logCustomersIn();
    return soak;
  }

  async run(messages: number) {
    // Not before the logins in `open`, which thus run over undisturbed lines.
    this.spoilTheLines();
    for (let number = 1; number <= messages; number++) {
      this.write(`message ${number}`);
      this.disturb();
      if (number % MESSAGES_PER_TICK === 0) await wait(TICK_MS);
      // The added 1 keeps a restart from falling on the last message. With 9 messages the step is
      // ceil(10 / 3) = 4, giving restarts after 4 and 8; a step of 3 would give a third one after
      // 9. With 10,000 it is 3334, so after 3334 and 6668.
      if (number % Math.ceil((messages + 1) / (RESTARTS + 1)) === 0) await this.restartServer();
    }
    // Empties the list in place, so that what is still unsent can settle without new mishaps.
    frameFaultsOf(this.brokerage).splice(0);
    await this.comeToRest();
  }

  /** First the badges as they stand; then each customer opens each chat once, without paging back. */
  async audit(): Promise<Tally> {
    const tally = { ...NO_FINDINGS, ...NO_FAULTS };
    // Judges the texts sent since the last cut, which must happen before the count is read in the
    // next line.
    for (const customer of this.customers) this.endSoundLine(customer);
    tally['failed on a sound line'] = this.failedOnSoundLine;
    tally['unread counts that differ'] = this.customers.flatMap((customer) => this.wrongBadges(customer)).length;
    for (const { phone } of this.customers) phone.imSdk.clearCurrentSession();
    // All customers open the same agent's chat together, so there are ten pauses of half a second
    // and not a hundred.
    for (const agent of this.agents) {
      for (const { phone } of this.customers) phone.imSdk.setCurrentSession(agent);
      await wait(QUIET_MS / 3);
    }
    await this.comeToRest();
    for (const { account, phone, written } of this.customers) {
      for (const [agent, texts] of written) {
        audit(tally, texts, conversationOf(this.brokerage, account, agent), phone.imStore.sessionMap.get(agent) ?? []);
      }
    }
    return tally;
  }

  async close() {
    for (const { phone } of this.customers) phone.logOut();
    await this.server.close();
  }

  private get brokerage() {
    return this.server.brokerage;
  }

  private get staff() {
    return marketOf(this.brokerage).agents.slice(0, AGENTS);
  }

  private async logCustomersIn() {
    const { brokerage } = this;
    const newPhone = await phoneFactory(this.server.origin);
    for (let serial = 0; serial < CUSTOMERS; serial++) {
      const customer = openAccount(brokerage, String(13_700_000_000 + serial));
      for (const agent of this.staff) addContact({ brokerage, customer }, agent);
      const phone = newPhone();
      await phone.logIn(logIn(brokerage, customer)[0]?.accessToken ?? '', customer);
      this.customers.push({
        account: customer.accountGuid,
        phone,
        written: new Map(this.agents.map((agent) => [agent, []])),
        onSoundLine: [],
      });
    }
    await this.comeToRest();
  }

  private write(words: string) {
    const { account, phone, written, onSoundLine, brokenClient } = this.chance.pick(this.customers);
    const agent = this.chance.pick(this.agents);
    // Noted before sending and for both sides, so even a text that fails has its place in the
    // order.
    written.get(agent)?.push(words);
    // While a phone is logged out, nine texts in ten come from the agent and pile up for its
    // return.
    const isCustomersTurn = this.chance.happens(phone.imStore.loginStaus ? 0.6 : ODDS.writesWhileDown);
    // Being logged in is not enough: just after a cut the phone may still hold the broken client
    // and believe in it.
    const isSound = phone.imStore.loginStaus && phone.imStore.imObject !== brokenClient;
    if (isCustomersTurn && isSound) onSoundLine.push({ agent, words });
    if (isCustomersTurn) phone.imSdk.sendTextMsg(account, agent, words);
    else post(this.brokerage, agent, account, text(words));
    if (this.chance.happens(ODDS.agentReads)) readAsAgent(this.brokerage, agent, account);
  }

  private disturb() {
    const customer = this.chance.pick(this.customers);
    const { account, phone } = customer;
    if (this.chance.happens(ODDS.otherChat)) {
      phone.imSdk.clearCurrentSession();
      if (this.chance.happens(0.7)) phone.imSdk.setCurrentSession(this.chance.pick(this.agents));
    }
    for (const line of this.chance.happens(ODDS.cut) ? switchboardOf(this.brokerage).linesOf(account) : []) {
      // Before the cut, or texts that fail because of it would count as failures on a sound line.
      this.endSoundLine(customer);
      line.cut();
      this.cuts += 1;
    }
  }

  /** Counts what has failed so far. What is still on its way may fail with the connection. */
  private endSoundLine(customer: Customer) {
    const { sessionMap, imObject } = customer.phone.imStore;
    // Taking the texts out means that each is judged once. One that is still sending is not
    // counted.
    for (const { agent, words } of customer.onSoundLine.splice(0)) {
      if (sessionMap.get(agent)?.find(({ data }) => data === words)?.status === 'fail') this.failedOnSoundLine += 1;
    }
    customer.brokenClient = imObject;
  }

  private spoilTheLines() {
    // An answer the agents gave by themselves would be missing from `written`, and the audit would
    // count it as out of order.
    switchboardOf(this.brokerage).agentsAnswer = false;
    for (const direction of DIRECTIONS) {
      for (const mishap of ['delay', 'repeat'] as const) {
        frameFaultsOf(this.brokerage).push({ mishap, direction, share: ODDS[mishap], ms: 300, timesLeft: Infinity });
      }
    }
  }

  /** A new brokerage on the same port, which knows only what the old one wrote to its file. */
  private async restartServer() {
    // The phones were bundled with this origin and would not find the server on another port.
    const port = Number(new URL(this.server.origin).port);
    for (const customer of this.customers) this.endSoundLine(customer);
    await this.server.close();
    this.server = await startBrokerage({ quiet: true, port, memoryFile: this.memoryFile });
    this.restarts += 1;
    // The mishaps were set on the old brokerage, so the new one needs them again.
    this.spoilTheLines();
  }

  private async comeToRest() {
    const isAtRest = ({ phone: { imStore } }: Customer) =>
      imStore.loginStaus &&
      imStore.sessionList.length > AGENTS &&
      imStore.sessionMap.values().every((list) => list.every(({ status }) => status !== 'sending'));
    const giveUpAt = Date.now() + PATIENCE_MS;
    while (!this.customers.every(isAtRest)) {
      if (Date.now() > giveUpAt) throw new Error('Not every phone has logged in and finished sending.');
      await wait(TICK_MS);
    }
    // Leaves time for stragglers: a frame may be held back for 300 ms, and a repeated one may
    // follow a message already marked as sent.
    await wait(QUIET_MS);
  }

  private wrongBadges({ account, phone: { imStore } }: Customer) {
    // The total and each chat are compared separately. If the server counts 3 and 2 but the phone
    // shows 2 and 2 with a total of 4, that makes two findings.
    const total = conversationsOf(this.brokerage, account).reduce((sum, { unread }) => sum + unread, 0);
    const badges = imStore.sessionList.map(({ agentAccountGuid, unreadCount = 0 }) => [
      unreadCount,
      conversationOf(this.brokerage, account, agentAccountGuid).unread,
    ]);
    return [[imStore.globalUnread, total], ...badges].filter(([shown, counted]) => shown !== counted);
  }
}
