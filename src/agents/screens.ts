/*
 * Maps the keys of the agents' screens to functions that import their code, so that a module is
 * fetched only when its function is called. `satisfies` checks the table against `ScreenList` but
 * keeps the exact keys in its type, which a plain annotation would widen.
 */
import type { ScreenList } from '#/core/screenList';

export const screens = {
  agentDetail: () => import('./agentPage/AgentDetail'),
  agentDetailPersonHouse: () => import('./agentHouses/AgentDetailPersonHouse'),
  agentHouse: () => import('./agentHouses/AgentHouse'),
  agentRecommedList: () => import('./comments/AgentRecommedList'),
  chatComment: () => import('./comments/ChatComment'),
  agentList: () => import('./lists/AgentList'),
  attentionAgent: () => import('./lists/AttentionAgent'),
  bindAgentList: () => import('./lists/BindAgentList'),
  recommendAgent: () => import('./lists/RecommendAgent'),
  agentTakeRecord: () => import('./lists/AgentTakeRecord'),
  agentShopDetail: () => import('./branches/AgentShopDetail'),
  mainHouseList: () => import('./branches/MainHouseList'),
  nearShopList: () => import('./branches/NearShopList'),
  departmentList: () => import('./branches/DepartmentList'),
  promise: () => import('./branches/Promise'),
  shopHome: () => import('./premises/ShopHome'),
  houseListByType: () => import('./premises/HouseListByType'),
  shopDetails: () => import('./premises/listing/ShopDetails'),
  // Works as a pair with `searchPageByType`, which it opens to have a department chosen.
  registerAgent: () => import('./referral/RegisterAgent'),
  searchPageByType: () => import('./referral/SearchPageByType'),
} satisfies ScreenList;
