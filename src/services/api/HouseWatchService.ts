import type { Agent, WatchingAgent } from '#/core/records/agent';
import { pathGet } from '../call';
import type { InCity, Near, OfAgent } from './params';

/** The agents who look after rentals. */
export const HouseWatchService = {
  /** The agent on duty near a position. */
  getHouseWatch: pathGet<Near & InCity, WatchingAgent>('/real/customer/realhouse/room/house/watching'),
  getAgentDetailByGuidOrId: pathGet<OfAgent & { agentId?: string | number }, Agent>('/auth/realhouse/agent/room'),
};
