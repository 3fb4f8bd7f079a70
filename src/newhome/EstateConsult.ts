import { makeModel } from '#/core/model';
import type { Agent } from '#/core/records/agent';
import type { HouseMsgCard } from '#/core/records/chat';
import type { NewEstate } from '#/core/records/newHome';
import type { Accompanied } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { consult } from '#/im/consult';
import { projectCard } from '#/im/houseMsgCard';
import { RealHouseService } from '#/services/api/RealHouseService';
import { PageAgent } from '#/ui/detail/agents/PageAgent';

export const GREETING = '你好，我对该楼盘有意向，请帮我联系看房事宜';
/** The `tradeType` under which the agent bar hands its consult to the page. */
export const PROJECT = 3;

interface Page extends Accompanied {
  estateGuid: string;
  /** For the card. */
  cityCode: string;
  /** Without it a consult only opens the chat. */
  project(): NewEstate | undefined;
  /** Told when she turns to the page's agent herself. A ready-made question is less: she may have unfollowed the project. */
  onConsult?(): void;
}

/** Hands a project over to an agent in the chat. */
export class EstateConsult {
  readonly agents: PageAgent;

  constructor(
    visit: ScreenVisit,
    private readonly page: Page,
  ) {
    const { estateGuid, cityCode } = page;
    const place = () => ({ cityCode, ...page.project() });
    this.agents = new PageAgent(visit, {
      appointAgent: page.appointAgent,
      subject: place,
      offer: () => RealHouseService.getRealHouseRecommendAgentV3(place(), { limitCount: 10, estateGuid }),
    });
    makeModel(this);
  }

  /** What ties the agent bar to this page. */
  get barProps() {
    const { greet: sendEstateMsg, agents, page } = this;
    return { agent: agents.agent, houseGuid: page.estateGuid, tradeType: PROJECT, sendEstateMsg };
  }

  /** Opens the chat with the page's agent, in which the project stands already. */
  greet(): void {
    if (this.agents.agent) this.page.onConsult?.();
    this.ask(GREETING);
  }

  ask(question: string, cityCode = this.page.cityCode): void {
    const { agent } = this.agents;
    if (agent) consultAbout(this.projectIn(cityCode), agent, question);
  }

  cardFor(agent: Agent): HouseMsgCard | undefined {
    const project = this.projectIn(this.page.cityCode);
    return project && projectCard(project, agent);
  }

  private projectIn(cityCode: string): NewEstate | undefined {
    const project = this.page.project();
    return project && { ...project, guid: this.page.estateGuid, cityCode };
  }
}

/** Opens the chat with an agent, in which the project and the question stand already. Without the project it is empty. */
export function consultAbout(project: NewEstate | undefined, agent: Agent, question: string): void {
  consult(agent, project && { card: projectCard(project, agent), question });
}
