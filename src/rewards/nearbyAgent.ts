import { log } from '#/core/log';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import { type Failure, to } from '#/core/to';
import { RealHouseService } from '#/services/api/RealHouseService';
import { CHOSEN_CITY } from '#/services/place';
import { findMe } from '#/services/position';

/** The agent whom the brokerage recommends where the customer stands, or in the chosen city without a position. */
export async function findNearbyAgent(): Promise<{ agent?: Agent; failure?: Failure }> {
  const query = { ...(await findMe()), mobile: nimStore.currentUserInfo.phone, limitCount: 1 };
  const [failure, reply] = await to(RealHouseService.getRealHouseRecommendAgentV3(CHOSEN_CITY, query));
  if (!failure) return { agent: reply.data?.[0] };
  log.info('No agent could be recommended', failure);
  return { failure };
}
