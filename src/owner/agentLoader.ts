import { Loader } from '#/core/loader';
import type { Agent } from '#/core/records/agent';
import type { ScreenVisit } from '#/core/screen';
import { CustomerService } from '#/services/api/CustomerService';

/** The agent whom a screen names. While it names nobody, nothing is requested: `reload` once it does. */
export function agentLoader(visit: ScreenVisit, guidOf: () => string | undefined): Loader<Agent> {
  return new Loader(visit, () => {
    const agentGuid = guidOf();
    return agentGuid ? CustomerService.getAgentDetialByGuid({ agentGuid }) : undefined;
  });
}
