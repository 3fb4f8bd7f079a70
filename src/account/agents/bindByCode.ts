import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { to } from '#/core/to';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { CustomerService } from '#/services/api/CustomerService';

const MOST_AGENTS = 100;

/**
 * Binds the agent of an invitation code, or with a `type` of a promotion code. After a lost answer her agents tell whether
 * that stands: the code sent again would only bring the advice to unbind its own agent.
 */
export async function bindByCode(form: ScreenVisit, code: string, type = 0): Promise<void> {
  let before: unknown[] | undefined;
  await sendOnce({
    form,
    about: ["agent's code"],
    content: code,
    async send() {
      [, before] = await to(boundAgents());
      return CustomerService.addRecommendAgent({ [type ? 'invitedCode' : 'value']: code, type, onlyAgent: true });
    },
    findOut: async () => before && (await boundAgents()).some((guid) => !before?.includes(guid)) && {},
  });
}

async function boundAgents(): Promise<unknown[]> {
  const { data } = await AgentCustomerService.loadBindAgent({ page: 1, itemsPerPage: MOST_AGENTS });
  return rowsOf(data).map(({ agentGuid }) => agentGuid);
}
