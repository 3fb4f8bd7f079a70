import { untracked, when } from 'mobx';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { currentScene, frontParams } from '#/core/navigation';
import { isLoggedIn, nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import type { Located } from '#/core/records/city';
import type { Accompanied, RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { AccountService } from './api/AccountService';
import { AgentCustomerService } from './api/AgentCustomerService';
import { isElsewhere } from './place';

/** `null` when there is nobody, nothing while that is not known. */
type Known = Agent | null | undefined;

/** What an agent's chat, page or viewing hands on to the thing that she opens from it. */
export function agentFields(agent: Accompanied['appointAgent']): Required<Accompanied> {
  return { appointAgent: agent?.guid ? { guid: agent.guid } : null };
}

/** What any other page hands on: whom she came with to the one in front, if anybody. */
export function companion(): Required<Accompanied> {
  const { appointAgent, agent } = (frontParams() ?? {}) as RouteParams['houseDetail'];
  // A web page may have named him `agent` to a house.
  return agentFields(appointAgent ?? (currentScene() === 'houseDetail' ? agent : null));
}

/**
 * The agents whom she has chosen, as one page knows them: the one she came with, and her own, of whom she may have one in each
 * city. All of it as at the opening, so that a login on the page exchanges nobody.
 */
export class HerAgents {
  private readonly companion: Loader<Agent>;
  private readonly own = nimStore.recommendAgentInfo;
  private readonly isCustomer = isLoggedIn();
  private readonly ownElsewhere = new Map<string, Loader<Agent>>();

  constructor(
    private readonly visit: ScreenVisit,
    appointAgent: Accompanied['appointAgent'],
  ) {
    const { guid } = { ...appointAgent };
    this.companion = new Loader(visit, () => (guid ? AgentCustomerService.getAgentByGuid(guid) : undefined));
    makeModel(this);
  }

  /** Whom she came with, where he works for the company of the thing. */
  companionFor(thing: Located | undefined): Known {
    return serving(knownOf(this.companion), thing);
  }

  /** Her own agent for the company of the thing. */
  ownFor(thing: Located | undefined): Known {
    return serving(thing && isElsewhere(thing) ? knownOf(this.ownIn(thing)) : this.own, thing);
  }

  /** The one of the two who comes first. */
  for(thing: Located | undefined): Known {
    const companion = this.companionFor(thing);
    return companion === null ? this.ownFor(thing) : companion;
  }

  /** The same for a request that names him, and so waits for the answers. */
  async find(thing: Located): Promise<Agent | undefined> {
    await when(() => !this.companion.isPending);
    return this.companionFor(thing) ?? this.findOwn(thing);
  }

  async findOwn(thing: Located): Promise<Agent | undefined> {
    await when(() => !isElsewhere(thing) || !this.ownIn(thing).isPending);
    return this.ownFor(thing) ?? undefined;
  }

  /** For those whose answers were lost. */
  askAgain(): void {
    for (const agent of [this.companion, ...this.ownElsewhere.values()]) {
      if (agent.failure?.isUnanswered) void agent.reload();
    }
  }

  /** Asked at the first question about that city. */
  private ownIn({ cityCode }: Located): Loader<Agent> {
    const key = String(cityCode);
    const ask = () => (this.isCustomer ? AccountService.getRecommedAgent({ cityCode: key }) : undefined);
    const own = this.ownElsewhere.get(key) ?? untracked(() => new Loader(this.visit, ask));
    this.ownElsewhere.set(key, own);
    return own;
  }
}

/** Whether he works for the company that the thing belongs to. */
export function worksFor(agent: Agent, { companyGuid, cityCode }: Located): boolean {
  if (companyGuid && agent.companyGuid) return companyGuid === agent.companyGuid;
  return !cityCode || !agent.cityCode || String(cityCode) === String(agent.cityCode);
}

/** After a failure the next in line serves. */
function knownOf({ value, isPending }: Loader<Agent>): Known {
  return value ?? (isPending ? undefined : null);
}

function serving(agent: Known, thing: Located | undefined): Known {
  if (!agent) return agent;
  if (!thing) return undefined;
  return worksFor(agent, thing) ? agent : null;
}
