/*
 * Decides whether the customer is put through to the sales office or to an agent, and starts the
 * call or chat. The office's number and the check whether the agent's company distributes the
 * project load at once, while the list of agents waits for findAgentsAt to supply the project. The
 * getters derive the choice from these records and the customer's binding, so it can change as
 * answers arrive.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { Located } from '#/core/records/city';
import type { EstateSellInfo, NewEstate } from '#/core/records/newHome';
import type { Accompanied } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { consult } from '#/im/consult';
import { projectCard } from '#/im/houseMsgCard';
import { showToast } from '#/platform/dialogs';
import { NewEstateService } from '#/services/api/NewEstateService';
import { HerAgents } from '#/services/herAgents';
import { afterLogin } from '#/services/loginGuard';
import { callMerchant, pushCallInfo } from '#/services/phone';

/** Whom a question about a project reaches: its sales office, or the customer's agent where their company sells it. */
export class ProjectContact {
  isMenuOpen = false;
  /**
   * At first this is only the place from the route; findAgentsAt replaces it with the full
   * project.
   */
  private project: NewEstate;
  private readonly agents: Loader<Agent[]>;
  private readonly salesOffice: Loader<EstateSellInfo>;
  private readonly distribution: Loader<boolean>;
  readonly hers: HerAgents;

  constructor(
    visit: ScreenVisit,
    private readonly estateGuid: string | undefined,
    place: Located & Accompanied,
  ) {
    this.project = place;
    this.hers = new HerAgents(visit, place.appointAgent);
    this.agents = new Loader(visit, () => this.requestAgents(), { lazy: true });
    this.salesOffice = new Loader(visit, () => NewEstateService.getSellInfo({ estateGuid }));
    // Without an agent no distribution request is sent and the result is falsy, which leaves the
    // sales office as the contact.
    this.distribution = new Loader(visit, async () => {
      const agent = await this.hers.find(place);
      return agent && NewEstateService.distributorEstate({ estateGuid, companyGuid: agent.companyGuid });
    });
    makeModel(this);
  }

  get firstAgent(): Agent | undefined {
    return this.agents.value?.[0];
  }

  get agent(): Agent | undefined {
    // Only null falls back to the first agent of the project; undefined is passed on, so there is
    // no agent in that case.
    return this.chosen === null ? this.firstAgent : this.chosen;
  }

  /** The customer belongs to this project's own sales team. */
  get isBound(): boolean {
    // The first test matters when both guids are undefined: they would be equal and make any
    // customer count as bound.
    return !!this.estateGuid && nimStore.bindNewEstateInfo?.estateGuid === this.estateGuid;
  }

  get goesToAgent(): boolean {
    return !this.isBound && Boolean(this.distribution.value);
  }

  /**
   * Until the distribution check has answered yes, this is the office's number.
   */
  get phone(): string | undefined {
    return this.goesToAgent ? this.chosen?.mobile : this.salesOffice.value?.phone;
  }

  get isReachable(): boolean {
    // An agent who can be chatted with is enough, even without a phone number.
    return Boolean(this.phone || this.agent?.guid);
  }

  findAgentsAt(project: NewEstate): void {
    // Set before the reload, because requestAgents takes the coordinates from this field.
    this.project = project;
    this.agents.reload();
  }

  /** Whom the customer came with, else her own. */
  private get chosen() {
    return this.hers.for(this.project);
  }

  private requestAgents() {
    const { lng, lat } = this.project;
    return NewEstateService.getAgent(this.project, { lng, lat, estateGuid: this.estateGuid });
  }

  toggleMenu(): void {
    this.isMenuOpen = !this.isMenuOpen;
  }

  askAboutDownPayment(): void {
    if (this.goesToAgent) this.chat();
    else this.call();
  }

  chat(): void {
    const { agent, project, estateGuid: guid } = this;
    // Before the project has come, its place alone is known.
    const card = agent && project.name ? projectCard({ ...project, guid }, agent) : undefined;
    if (agent) afterLogin(() => consult(agent, { card }));
  }

  call(): void {
    if (!this.phone) return void showToast('暂无联系方式!');
    callMerchant({ phone: this.phone }, 'phone');
    if (this.goesToAgent) pushCallInfo(this.firstAgent?.guid, this.estateGuid);
  }
}
