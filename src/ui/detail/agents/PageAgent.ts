import { when } from 'mobx';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { Agent } from '#/core/records/agent';
import type { Located } from '#/core/records/city';
import type { RealHouse } from '#/core/records/house';
import type { Accompanied } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { network } from '#/platform/network';
import { HerAgents } from '#/services/herAgents';

const SECOND_TRY_MS = 3000;

interface Page {
  /** Whom she came with. */
  appointAgent: Accompanied['appointAgent'];
  /** What the page is about, once that is known. */
  subject: () => (Located & Pick<RealHouse, 'houseTopAgent'>) | undefined;
  /** Asks whom the brokerage offers for it. The page calls for them when it is ready to. */
  offer: () => Promise<{ data?: Agent[] }>;
}

/**
 * The one agent of a page: its bar shows him, and its cards, questions, calls and bookings go to him. He is whoever the
 * customer came with, else her own, where either works for the company of what she looks at, else the first who is offered.
 */
export class PageAgent {
  readonly offered: Loader<Agent[]>;
  readonly hers: HerAgents;
  private named?: Agent;

  constructor(
    visit: ScreenVisit,
    private readonly page: Page,
  ) {
    this.hers = new HerAgents(visit, page.appointAgent);
    this.offered = new Loader(visit, () => this.askForAll(), { lazy: true });
    makeModel(this);
    // An answer that was lost, and comes once the page stands, exchanges nobody.
    const isNamed = () => Boolean(!this.offered.isPending && this.nextInLine);
    visit.onEnd(when(isNamed, () => (this.named = this.nextInLine)));
    // One lost answer must not leave her with nobody to call. It is asked for again once, not for ever on a dead line.
    const isLost = () => Boolean(this.offered.failure?.isUnanswered);
    visit.onEnd(when(isLost, () => visit.after(SECOND_TRY_MS, this.findSomebody)));
  }

  get list(): Agent[] {
    return rowsOf(this.offered.value);
  }

  get companion(): Agent | null | undefined {
    return this.hers.companionFor(this.page.subject());
  }

  get agent(): Agent | undefined {
    return this.named ?? this.nextInLine;
  }

  /** Nobody before it is known whom she has chosen. */
  private get nextInLine(): Agent | undefined {
    const { companion, list, page, hers } = this;
    if (companion !== null) return companion;
    const subject = page.subject();
    const own = subject?.houseTopAgent && list[0] ? null : hers.ownFor(subject);
    return own === null ? list[0] : own;
  }

  /** Beside the failure, which keeps its other chances. A phone without a connection would only say so again. */
  private async findSomebody(): Promise<void> {
    if (!(await network.isConnected()) || !this.offered.failure || this.agent) return;
    this.hers.askAgain();
    this.offered.renew();
  }

  /** Her own in another city is asked for at the same time. */
  private askForAll() {
    this.hers.ownFor(this.page.subject());
    return this.page.offer();
  }
}
