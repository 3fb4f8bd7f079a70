import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import { RENT, type RealHouse } from '#/core/records/house';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { initMsgPage, sendHouseMsg, whenLineIsFree } from '#/im/consult';
import { houseMsgCard } from '#/im/houseMsgCard';
import { showInfo } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { isLoggedInOrComesBack } from '#/services/loginGuard';
import { CHOSEN_CITY } from '#/services/place';
import { fullRecord } from '#/ui/detail/agents/fullRecord';

const MOST_AGENTS = 10;

interface Subject {
  guid: string;
  tradeType: number;
  listing: () => RealHouse | undefined;
}

/** The agents of a listing's page, and who of them gets a question or the listing's card. */
export class ShopConsults {
  readonly offered: Loader<Agent[]>;
  /** Whose turn it is among `otherAgents`. */
  count = 0;
  /** As at the opening, like the agent bar's: a card must follow the chat that the bar opens. */
  ownAgent = nimStore.recommendAgentInfo;
  /** The accounts that have had the card on this visit. */
  private readonly served = new Set<string | undefined>();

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
      { lazy: true, onValue: () => this.takeNewList() },
    );
    makeModel(this);
    visit.listen('updateAgentRecomend', this.reloadAgents);
    visit.listenOnTop('sendHouseMsg', this.sendHouseMsgFun);
    if (subject.tradeType === RENT) visit.listenOnTop('sendRentHouseMsg', this.sendHouseMsgFun);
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

  /** Question and chat at once; the card follows to the same agent. */
  houseIntroduceProblem(question: string): void {
    const { agent } = this;
    if (!agent.guid) return void showInfo('经纪人不存在！');
    if (!this.visit.isFront || !isLoggedInOrComesBack()) return;
    void initMsgPage(agent, question, () => this.sendCardTo(agent));
    push('msgChat', { agentGuid: agent.guid });
  }

  /** For a chat that the agent bar or the question panel has opened. */
  private sendHouseMsgFun(asked?: Agent): void {
    const { ownAgent, otherAgents, count } = this;
    const receiver = asked ? fullRecord(asked, [ownAgent, ...otherAgents]) : (ownAgent ?? otherAgents[count]);
    this.increaseCount();
    if (receiver) this.sendCardTo(receiver);
  }

  private sendCardTo(agent: Agent): void {
    const listing = this.subject.listing();
    if (!listing || !agent.accountGuid || this.served.has(agent.accountGuid)) return;
    this.served.add(agent.accountGuid);
    const rooms = { room: listing.room || '', hall: listing.hall || '', bathRoom: listing.bathRoom || '' } as const;
    const card = houseMsgCard(listing, agent, { tradeType: this.subject.tradeType, ...rooms });
    void whenLineIsFree(() => sendHouseMsg(card, agent));
  }

  private reloadAgents(): void {
    this.ownAgent = nimStore.recommendAgentInfo;
    this.offered.reload();
  }

  private takeNewList(): void {
    if (this.count >= this.otherAgents.length) this.count = 0;
    for (const { accountGuid } of this.otherAgents) {
      if (accountGuid !== this.ownAgent?.accountGuid) this.served.delete(accountGuid);
    }
  }
}
