import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { RealHouse } from '#/core/records/house';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail, showInfo } from '#/platform/dialogs';
import { agentFields } from '#/services/herAgents';
import { redEnvelopeOf } from '#/ui/house/redEnvelopeOf';

interface Opening {
  house: RealHouse;
  agent: Agent | undefined;
  /** Gives the guid to open, or nothing while the house is not verified. */
  verify(query: { houseNo?: string; companyGuid?: string }): Promise<string | undefined>;
  unverified: string;
}

/** An agent's own list also holds houses that customers may not see yet, so the brokerage is asked first. */
export async function openVerifiedHouse(visit: ScreenVisit, { house, agent, verify, unverified }: Opening) {
  await visit.once('open house', async () => {
    const request = verify({ houseNo: house.houseNo, companyGuid: agent?.companyGuid });
    const [failure, guid] = await to(withLoading('加载中...', request, { visit }));
    if (failure) return void showFail(failure);
    if (!visit.isFront) return;
    if (guid) push('houseDetail', { tradeType: house.tradeType, guid, ...redEnvelopeOf(house), ...agentFields(agent) });
    else showInfo(unverified);
  });
}
