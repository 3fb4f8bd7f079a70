import type { Agent, WatchingAgent } from '#/core/records/agent';
import { get, PATH_API } from '../call';
import type { InCity, Near, OfAgent } from './params';

/** The agents who look after rentals. */
export const HouseWatchService = {
  /** The agent on duty near a position. */
  getHouseWatch: get<Near & InCity, WatchingAgent>('/real/customer/realhouse/room/house/watching', PATH_API),
  getAgentDetailByGuidOrId: get<OfAgent & { agentId?: string | number }, Agent>('/auth/realhouse/agent/room', PATH_API),
};
