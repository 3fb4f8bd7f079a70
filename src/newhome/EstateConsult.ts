import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { NewEstate } from '#/core/records/newHome';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { askBeforeCard, consult } from '#/im/consult';
import { estateCard, type HouseMsgCard } from '#/im/houseMsgCard';
import { RealHouseService } from '#/services/api/RealHouseService';

export const GREETING = '你好，我对该楼盘有意向，请帮我联系看房事宜';
/** The `tradeType` under which the agent bar hands its consult to the page. */
export const PROJECT = 3;

interface Page {
  estateGuid: string;
  /** For the card. */
  cityCode: string;
  /** Without it a consult only opens the chat. */
  project(): NewEstate | undefined;
  /** Told whenever a consult of the project page finds an agent. */
  onConsult?(): void;
}

/** Whose turn it is: a position in the page's list, or one of the two agents who stand before all others. */
type Seat = number | 'recommended' | 'appointed';

/** Hands a project over to an agent in the chat. Each page has its own variant, and runs one consult at a time. */
export class EstateConsult {
  /** The page loads them when it is ready to. */
  readonly agents: Loader<Agent[]>;
  private position = 0;
  private readonly consulted = new Set<Seat>();
  private readonly askedQuestions = new Set<string>();

  constructor(
    private readonly visit: ScreenVisit,
    private readonly page: Page,
  ) {
    const query = { limitCount: 10, estateGuid: page.estateGuid };
    const place = () => page.project() ?? page;
    this.agents = new Loader(visit, () => RealHouseService.getRealHouseRecommendAgentV3(place(), { ...query }), {
      lazy: true,
    });
    makeModel(this);
  }

  get list(): Agent[] {
    return rowsOf(this.agents.value);
  }

  get count(): number {
    return this.position < this.list.length ? this.position : 0;
  }

  get hasAgent(): boolean {
    return Boolean(nimStore.recommendAgentInfo) || this.list.length > 0;
  }

  /** What ties the agent bar to this page, but for the variant of the consult. */
  get barProps() {
    const { list: otherAgents, count, increaseCount } = this;
    return { otherAgents, count, increaseCount, houseGuid: this.page.estateGuid, tradeType: PROJECT };
  }

  increaseCount(): void {
    this.position = this.count + 1;
  }

  /** Every agent is greeted once, and only the first of them gets the card. */
  fromProjectPage(appointed?: Agent | null): Promise<void> {
    return this.withNextAgent(appointed, async (agent, seat, project) => {
      this.page.onConsult?.();
      // The recommended agent's counter is also the mark that the card has gone out.
      const hasSentCard = this.consulted.has('recommended');
      this.consulted.add(seat);
      if (!project) return openChat(agent);
      this.consulted.add('recommended');
      await greet(agent, GREETING, hasSentCard ? undefined : this.cardOf(project, agent));
    });
  }

  /** Every agent gets card and greeting once. */
  fromBuildings(): Promise<void> {
    return this.withNextAgent(undefined, async (agent, seat, project) => {
      if (!project) return openChat(agent);
      this.consulted.add(seat);
      await greet(agent, GREETING, this.cardOf(project, agent));
    });
  }

  /** The same with the greeting first. The recommended agent is tried again when the binding has failed. */
  fromFactSheet(): Promise<void> {
    return this.withNextAgent(undefined, async (agent, seat, project) => {
      if (seat !== 'recommended') this.consulted.add(seat);
      if (!project) return openChat(agent);
      if (await askBeforeCard(agent, GREETING, this.cardOf(project, agent))) this.consulted.add(seat);
    });
  }

  /** A question from a block of the project page. Each goes out once, and the first brings a card of its own. */
  async ask(agent: Agent | undefined, question: string, cityCode: string): Promise<void> {
    const project = this.page.project();
    if (!project || !agent?.accountGuid) return;
    await this.visit.once('consult', async () => {
      this.page.onConsult?.();
      if (this.askedQuestions.has(question)) return openChat(agent);
      const card = this.askedQuestions.size === 0 ? { ...this.cardOf(project, agent), cityCode } : undefined;
      this.askedQuestions.add(question);
      await greet(agent, question, card);
    });
  }

  /** `run` gets the project only when there is something to send to this agent. */
  private async withNextAgent(
    appointed: Agent | null | undefined,
    run: (agent: Agent, seat: Seat, project: NewEstate | undefined) => Promise<void>,
  ): Promise<void> {
    const recommended = nimStore.recommendAgentInfo;
    const agent = appointed ?? recommended ?? this.list[this.count];
    if (!agent) return;
    const seat = appointed ? 'appointed' : recommended ? 'recommended' : this.count;
    await this.visit.once('consult', () => {
      this.increaseCount();
      return run(agent, seat, agent.accountGuid && !this.consulted.has(seat) ? this.page.project() : undefined);
    });
  }

  private cardOf({ name, totalPrices, coverImage, areas, propertyTypeDesc }: NewEstate, agent: Agent): HouseMsgCard {
    const { estateGuid: guid, cityCode } = this.page;
    return estateCard({ title: name, price: totalPrices, coverImage, guid, areas, cityCode, propertyTypeDesc }, agent);
  }
}

function openChat(agent: Agent): void {
  push('msgChat', { agentGuid: agent.guid });
}

function greet(agent: Agent, question: string, card: HouseMsgCard | undefined): Promise<void> {
  return new Promise((onEnd) => consult(agent, { toast: '咨询中...', card, question, onEnd }));
}
