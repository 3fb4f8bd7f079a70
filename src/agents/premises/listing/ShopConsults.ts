import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { RealHouse } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { consult } from '#/im/consult';
import { type HouseMsgCard, houseMsgCard } from '#/im/houseMsgCard';
import { showInfo } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { afterLogin } from '#/services/loginGuard';
import { CHOSEN_CITY } from '#/services/place';

const MOST_AGENTS = 10;

interface Subject {
  guid: string;
  tradeType: number;
  listing: () => RealHouse | undefined;
}

/** The agents of a listing's page, and what they are told of it. */
export class ShopConsults {
  readonly offered: Loader<Agent[]>;
  /** Whose turn it is among `otherAgents`. */
  count = 0;
  /** As at the opening, like the agent bar's. */
  ownAgent = nimStore.recommendAgentInfo;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly subject: Subject,
  ) {
    this.offered = new Loader(
      visit,
      () =>
        RealHouseService.getRealHouseRecommendAgentV3(subject.listing() ?? CHOSEN_CITY, {
          houseGuid: subject.guid,
          limitCount: MOST_AGENTS,
        }),
      { lazy: true, onValue: (agents) => (this.count = this.count < agents.length ? this.count : 0) },
    );
    makeModel(this);
    visit.listen('updateAgentRecomend', this.reloadAgents);
  }

  get otherAgents(): Agent[] {
    return rowsOf(this.offered.value);
  }

  /** Who takes the page's questions, calls and bookings. Without a `guid` there is nobody. */
  get agent(): Agent {
    return this.otherAgents[0] ?? this.ownAgent ?? {};
  }

  increaseCount(): void {
    this.count = this.count + 1 < this.otherAgents.length ? this.count + 1 : 0;
  }

  cardFor(agent: Agent): HouseMsgCard | undefined {
    const listing = this.subject.listing();
    if (!listing) return undefined;
    const rooms = { room: listing.room || '', hall: listing.hall || '', bathRoom: listing.bathRoom || '' } as const;
    return houseMsgCard(listing, agent, { tradeType: this.subject.tradeType, ...rooms });
  }

  houseIntroduceProblem(question: string): void {
    const { agent } = this;
    if (!agent.guid) return void showInfo('经纪人不存在！');
    if (this.visit.isFront) afterLogin(() => consult(agent, { card: this.cardFor(agent), question }));
  }

  private reloadAgents(): void {
    this.ownAgent = nimStore.recommendAgentInfo;
    this.offered.reload();
  }
}
