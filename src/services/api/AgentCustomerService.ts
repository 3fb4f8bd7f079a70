/*
 * Fetches agents, their houses and shops for the customer, and sends what the customer does with
 * them: following, befriending, entrusting, signing and rating. List queries go in as one object
 * with `page` and `itemsPerPage`, and many replies come back as `PagedRecords`, though the main
 * estates, the deals and an agent's real houses arrive as bare arrays. Calls that need a single
 * guid take it as a plain argument and wrap it under the key the endpoint expects. Posting a
 * rating and reading one back share the endpoint name `SERVICE_COMMENT` and differ by the HTTP
 * method.
 */
import type {
  Agent,
  AgentServiceComment,
  AgentServiceGroup,
  BoundAgent,
  Department,
  ServiceRating,
  ViewingComment,
} from '#/core/records/agent';
import type { HouseSearchQuery, SortOption } from '#/core/records/filters';
import type { DealNews, MainEstateHouse, RealHouse } from '#/core/records/house';
import type { PagedRecords, PageQuery } from '#/core/records/paging';
import { call, get, getOf, post } from '../call';
import type { ByGuid, InCity, OfAgent, OfHouse, OfTrade, Value } from './params';

/**
 * Shared by the shop's estates, agents and deals. `departmentGuid` names the shop but is optional
 * to the compiler, so a query without it still builds.
 */
type ShopPage = PageQuery & { departmentGuid?: string };
/**
 * Both rating pages take this query, one by agent and one by customer, so the endpoint and not the
 * query decides whose ratings come back.
 */
type RatingsQuery = PageQuery & { accountGuid?: string; status?: number };
type Ratings = PagedRecords<AgentServiceComment>;

/** Agents and shops as the customer meets them. */
export const AgentCustomerService = {
  getAgentList: get<HouseSearchQuery, PagedRecords<Agent>>('GET_AGENT_LIST', { base: 'AGENTAPIURL', scope: true }),
  // Uses the agent server as its base, unlike `postAgentByGuid`, which names no base and sends a
  // list of guids as the body.
  getAgentByGuid: (guid?: string) => call<Agent>('GET', 'GET_AGENT_DETAIL', { guid }, { base: 'AGENTAPIURL' }),
  /** The agent of a house's video, then the house's own; an empty text for a missing one. */
  postAgentByGuid: (guids: string[]) => call<Agent>('POST', 'POST_AGENT_DETAIL', guids),
  // `sort` may be missing from the reply, so callers need a fallback before they loop over the
  // options.
  getAgentListSortParams: () => call<{ sort?: SortOption[] }>('GET', 'AGENT_LIST_SORT_PARAMS'),
  getCitiesSetAgentByCityCode: get<InCity, Agent>('CITIESSETAGENTBYCITYCODE'),
  getGoodRoomAgent: getOf<OfHouse, Agent>('HOUSE_DETAIL_GOOD_AGENT', { scope: true, city: true }),

  // An agent's houses and viewings
  getAgentRecommendByGuid: get<OfAgent & PageQuery, PagedRecords<ViewingComment>>('GET_AGENT_RECOMMED', {
    fields: ['agentGuid', 'page', 'itemsPerPage'],
  }),
  getAgentPersonalHouse: get<HouseSearchQuery, PagedRecords<RealHouse>>('GET_AGENT_PERSONAL_HOUSE'),
  getAgentRealHouse: getOf<HouseSearchQuery, RealHouse[]>('GET_AGENT_REAL_HOUSE', { scope: true, city: true }),
  getAgentHouseByGuid: get<OfTrade & OfAgent & PageQuery, PagedRecords<RealHouse>>('GET_AGENT_HOUSE_LIST', {
    fields: ['tradeType', 'agentGuid', 'page', 'itemsPerPage'],
  }),
  getTakeLookCount: get<OfAgent, number>('TAKE_LOOK_COUNT'),

  // Following
  getCollectionStatus: (agentGuid?: string) =>
    call<number | boolean>('GET', 'GET_AGENT_COLLECTION_STATUS', { agentGuid }),
  // Adding and cancelling are two endpoints rather than one toggle, so the caller must know the
  // present state, which `getCollectionStatus` reports. Neither call declares a reply type.
  addCollection: (agentGuid?: string) => call('POST', 'ADD_AGENT_COLLECTION', { agentGuid }),
  cancelCollection: (agentGuid?: string) => call('POST', 'CANCEL_AGENT_COLLECTION', { agentGuid }),
  pageCollection: get<PageQuery & { name?: string; sort?: number | string | false }, PagedRecords<Agent>>(
    'COLLECTION_AGENT_PAGE',
  ),

  // Agent and customer
  /** Makes the two friends, which a chat needs. */
  addAgentCustomer: ({ agentGuid, customerGuid }: OfAgent & { customerGuid?: string }) =>
    call('GET', 'ADD_AGENT_CUSTOMER', { agentGuid, customerGuid, intimacy: 2 }),
  // The arguments are positional with `name` before `sort`. Both may be strings, so swapping them
  // still compiles and would search by the sort value.
  getMyAgentCustomer: (page?: number, itemsPerPage?: number, name?: string, sort?: number | string) =>
    call<PagedRecords<Agent>>('GET', 'AGENTCUSTOMERME', { page, itemsPerPage, sort, name }, { base: 'AGENTAPIURL' }),
  loadBindAgent: get<PageQuery, PagedRecords<BoundAgent>>('GET_BIND_AGENT'),
  showAgreeEntrust: get<OfAgent, boolean>('SHOW_AGREE_ENTRUST'),
  agreeEntrust: post<OfAgent>('AGREE_ENTRUST'),

  // Shops
  loadShopServiceInfo: getOf<ByGuid, Department>('SHOP_SERVICE_INFO', { city: true }),
  /** One list of houses for each estate. */
  loadMainEstate: getOf<ShopPage, MainEstateHouse[][]>('SHOP_MAIN_ESTATE', { scope: true, city: true }),
  loadShopAgent: getOf<ShopPage, PagedRecords<Agent>>('SHOP_AGENT', { scope: true, city: true }),
  loadDeal: getOf<ShopPage, DealNews[]>('SHOP_DEAL', { scope: true, city: true }),

  // Electronic signing
  uploadSignImage: post<Value>('UPLOAD_SIGN_IMAGE'),
  // Either flag may be missing and may come as a boolean or a number, so a strict comparison with
  // `true` would miss a 1.
  loadSignStatus: () => call<{ verifyStatus?: boolean | number; status?: boolean | number }>('GET', 'LOAD_SIGN_STATUS'),

  // Ratings
  getServiceCommentPage: get<PageQuery, { list?: AgentServiceGroup[]; total?: number }>('SERVICE_COMMMENT_PAGE'),
  postServiceComment: post<ServiceRating>('SERVICE_COMMENT'),
  getServiceComment: get<ByGuid & { criticsGuid?: string; refGuid?: string }, AgentServiceComment>('SERVICE_COMMENT'),
  // Takes no guid, in contrast to `getServiceComment`, yet resolves to the same record type.
  getLastSerivceCommnet: () => call<AgentServiceComment>('GET', 'LAST_SERVICE_COMMENT'),
  getServiceCommentAgentPage: get<RatingsQuery, Ratings>('SERVICE_COMMENT_AGENT_PAGE'),
  getServiceCommentCustomerPage: get<RatingsQuery, Ratings>('SERVICE_COMMENT_CUSTOMER_PAGE'),
};
