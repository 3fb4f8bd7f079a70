import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { NewEstate } from '#/core/records/newHome';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { consult } from '#/im/consult';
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

/** Hands a project over to an agent in the chat. */
export class EstateConsult {
  /** The page loads them when it is ready to. */
  readonly agents: Loader<Agent[]>;
  private position = 0;

  constructor(
    visit: ScreenVisit,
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

  /** Opens the chat with the agent who stands before all others, else with the first of the page's own. */
  greet(appointed?: Agent | null): void {
    this.ask(appointed ?? nimStore.recommendAgentInfo ?? this.list[this.count], GREETING);
  }

  ask(agent: Agent | undefined, question: string, cityCode = this.page.cityCode): void {
    if (!agent) return;
    this.page.onConsult?.();
    const project = this.page.project();
    consult(agent, project && { card: this.cardOf(project, agent, cityCode), question });
  }

  private cardOf(project: NewEstate, agent: Agent, cityCode: string): HouseMsgCard {
    const { name: title, totalPrices: price, coverImage, areas, propertyTypeDesc } = project;
    const guid = this.page.estateGuid;
    return estateCard({ title, price, coverImage, guid, areas, cityCode, propertyTypeDesc }, agent);
  }
}
