/*
 * Finds the agents for a listing's page and sends them the visitor's questions with a card of the
 * listing. The listing is handed in as a function because it loads later than this object is made;
 * each use reads its value at that moment.
 */
import type { Agent } from '#/core/records/agent';
import type { HouseMsgCard } from '#/core/records/chat';
import type { RealHouse } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { consult } from '#/im/consult';
import { houseMsgCard } from '#/im/houseMsgCard';
import { showInfo } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { afterLogin } from '#/services/loginGuard';
import { CHOSEN_CITY } from '#/services/place';
import { PageAgent } from '#/ui/detail/agents/PageAgent';

const MOST_AGENTS = 10;

interface Subject extends Pick<RouteParams['shopDetails'], 'appointAgent'> {
  guid: string;
  tradeType: number;
  listing: () => RealHouse | undefined;
}

/** The agents of a listing's page, and what they are told of it. */
export class ShopConsults {
  readonly agents: PageAgent;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly subject: Subject,
  ) {
    const { guid: houseGuid, listing, appointAgent } = subject;
    const query = { houseGuid, limitCount: MOST_AGENTS };
    this.agents = new PageAgent(visit, {
      appointAgent,
      subject: listing,
      // Runs when the agents are requested, not here in the constructor. The chosen city stands in
      // while there is no listing.
      offer: () => RealHouseService.getRealHouseRecommendAgentV3(listing() ?? CHOSEN_CITY, query),
    });
  }

  /**
   * Undefined until the listing has come. Missing room counts become empty strings, and the trade
   * is the page's. An arrow property, so it can be handed to other components without losing
   * `this`.
   */
  readonly cardFor = (agent: Agent): HouseMsgCard | undefined => {
    const listing = this.subject.listing();
    if (!listing) return undefined;
    const rooms = { room: listing.room || '', hall: listing.hall || '', bathRoom: listing.bathRoom || '' } as const;
    return houseMsgCard(listing, agent, { tradeType: this.subject.tradeType, ...rooms });
  };

  readonly houseIntroduceProblem = (question: string): void => {
    const { agent } = this.agents;
    if (!agent) return void showInfo('经纪人不存在！');
    // A tap that arrives when the page is no longer in front is dropped. The agent is fixed before
    // the login, the card is built after it.
    if (this.visit.isFront) afterLogin(() => consult(agent, { card: this.cardFor(agent), question }));
  };
}
