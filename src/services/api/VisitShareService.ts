import type { ShareLog, VisitLog } from '#/core/records/logs';
import { call, post } from '../call';
import type { ByGuid, Near, OfAgent, OfHouse } from './params';

/** Records what the customer looks at and shares. A new record is answered with its guid. */
export const VisitShareService = {
  doStoreVisit: post<VisitLog, string>('CUSTOMER_VISIT'),
  updateVisitTime: post<ByGuid & Near & { totalTime: number; locationCity?: string }, string>('UPDATE_VISIT_TIME'),
  addShareLog: post<ShareLog, string>('ADD_ACTIVITY_SGARE_LOG'),
  getCurrentAgentActivity: ({ agentGuid, houseGuid }: OfAgent & OfHouse) =>
    call(
      'GET',
      'ACTIVITY_SOURCE_GET',
      { agentGuid, houseGuid, activityType: 1 },
      { fields: ['houseGuid', 'activityType'] },
    ),
};
