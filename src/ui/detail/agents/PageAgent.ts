import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { Located } from '#/core/records/city';
import type { RealHouse } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { ownAgentFor } from '#/services/place';

interface Page {
  /** Whose page, chat or card has led here. */
  cameWith?: Agent | null;
  /** What the page is about, once that is known. */
  subject: () => (Located & Pick<RealHouse, 'houseTopAgent'>) | undefined;
  /** Asks whom the brokerage offers for it. The page calls for them when it is ready to. */
  offer: () => Promise<{ data?: Agent[] }>;
}

/**
 * The one agent of a page: its bar shows him, and its cards, questions, calls and bookings go to him. He is whoever the
 * customer came with, else her own where he works for the company of what she looks at, else the first who is offered.
 */
export class PageAgent {
  readonly offered: Loader<Agent[]>;
  readonly cameWith?: Agent;
  /** As at the opening, so that a login on the page exchanges nobody. */
  private readonly own = nimStore.recommendAgentInfo;

  constructor(
    visit: ScreenVisit,
    private readonly page: Page,
  ) {
    const { cameWith } = page;
    this.cameWith = cameWith?.guid ? { ...cameWith, trueName: cameWith.name || cameWith.trueName } : undefined;
    this.offered = new Loader(visit, page.offer, { lazy: true });
    makeModel(this);
  }

  get list(): Agent[] {
    return rowsOf(this.offered.value);
  }

  get agent(): Agent | undefined {
    const subject = this.page.subject();
    const [first] = this.list;
    const top = subject?.houseTopAgent ? first : undefined;
    return this.cameWith ?? top ?? ownAgentFor(subject, this.own) ?? first;
  }
}
