/*
 * Holds the requests about second-hand and rental houses: searching, opening one house, finding
 * similar ones and their agents, following, the find-house card and the weekly report. Members are
 * built from an address key, types and an optional row that may set flags, give defaults or list
 * `fields`. Lookups by house number or id answer with a guid, which the members for a single house
 * then take. The members of `onlineHouseOrders` are spread in last, so one with the same name as a
 * member above would replace it.
 */
import type { Agent } from '#/core/records/agent';
import type { Located } from '#/core/records/city';
import type { DemandForm, DemandOptions, HouseHuntingCard } from '#/core/records/demand';
import type { Estate } from '#/core/records/estate';
import type { HouseSearchQuery } from '#/core/records/filters';
import type {
  ComparableHouse,
  EstateDealRecord,
  HouseComplaint,
  HouseDynamic,
  HouseIntroduction,
  HouseTimelineEvent,
  HouseViewing,
  RealHouse,
  ViewingFeedback,
} from '#/core/records/house';
import type { ShareForwardRecord } from '#/core/records/logs';
import type { EstateDealStatistics, HouseWeekReport, WeekComparison, WeekEvent } from '#/core/records/owner';
import type { PagedRecords, PageQuery } from '#/core/records/paging';
import type { AgentActivityHouse, ShareCashActivity } from '#/core/records/rewards';
import { call, del, get, getOf, post, postOf } from '../call';
import { onlineHouseOrders } from './onlineHouseOrders';
import type {
  AnyFields,
  ByGuid,
  CityPage,
  InCity,
  ItemPage,
  Near,
  OfAgent,
  OfEstate,
  OfHouse,
  OfTrade,
} from './params';

/**
 * The answer of the paged lists. Other members, such as `getHotEstate` and `recommendHouse`,
 * answer with a bare `RealHouse[]`, so code written for one kind cannot read the other.
 */
type Houses = PagedRecords<RealHouse>;
/**
 * The house's number is not its guid. `getHouseGuidByHouseNo` and `getRealHouse` turn the number
 * into a guid, while `getViewLog` and `getHouseTimeLine` work with the number directly.
 */
type ByHouseNo = { houseNo?: string };
/**
 * Shared by `getSameEstateFinish` and `loadHistoryDeal`, whose rows both list `page`,
 * `itemsPerPage`, `estateGuid` and `type`. Keep this type and the two lists in step when a field
 * is added or renamed.
 */
type EstateDealsQuery = PageQuery & OfEstate & { type?: number };

/** Second-hand houses for sale and for rent. */
export const RealHouseService = {
  // Lists and feeds
  listRealHouseV2: post<HouseSearchQuery, Houses>('REALHOUSE_GET_V2', { scope: true }),
  listRealHouse: get<HouseSearchQuery, Houses>('REALHOUSE_GET'),
  getHouseTopList: get<InCity & OfTrade, RealHouse[]>('HOUSE_TOP_LIST', { scope: true }),
  getHomeRecommedHouse: get<CityPage & OfTrade, { agentSimpleInfoVo?: Agent }>('HOME_RECOMMED_HOUSE', { scope: true }),
  getHotEstate: get<HouseSearchQuery, RealHouse[]>('HOT_ESTATE', { scope: true }),
  getLowDownPaymentHouse: get<HouseSearchQuery, RealHouse[]>('LOW_DOWN_PAY_MENT_HOUSE', { scope: true }),
  getActivityHouseList: get<CityPage & { activityGuid?: string }, PagedRecords<AgentActivityHouse>>(
    'CUSTOMER_ACTIVITY_AGENTHOUSE_LIST',
  ),
  getCurrentDayEnableActivity: get<CityPage, PagedRecords<ShareCashActivity>>('ACTIVITY_ENABLE_CURRENTDAY'),
  recommendHouse: get<CityPage, RealHouse[]>('HOUSE_RECOMMEND'),
  recommendMoreHouse: get<CityPage, RealHouse[]>('HOUSE_RECOMMEND_MORE'),
  getOtherViewHouse: get<CityPage & OfTrade, Houses>('GET_OTHER_VIEW_HOUSE', {
    fields: ['page', 'itemsPerPage', 'tradeType', 'cityCode'],
  }),
  getIMRecommendHouse: get<OfAgent>('IM_RECOMMEND_HOUSE'),

  // One house
  getRealHouseById: (guid?: string) => call<RealHouse>('GET', 'REALHOUSE_BYID_GET', { guid }),
  // Takes the same guid as `getRealHouseById` but answers with a `ComparableHouse`, so the two
  // results cannot stand in for each other.
  checkHouseDetail: (guid?: string) => call<ComparableHouse>('GET', 'REALHOUSE_BYID_CHECKHOUSEDETAIL_GET', { guid }),
  getHouseGuidByHouseNo: get<ByHouseNo, string>('GET_HOUSEGUID_BY_HOUSENO'),
  /** The guid of the house, once it is verified. */
  getRealHouse: getOf<ByHouseNo, string>('CHECK_HOUSE_REAL_HOUSE', { scope: true }),
  // The address is written out, with `{houseId}` in ordinary quotes, so JavaScript does not fill
  // it in; the record carries a key of the same name for it. Keep both names equal. The parameter
  // borrows its type from `RealHouse` and follows any change there.
  getHouseGuidById: (houseId: RealHouse['houseId']) =>
    call<string>('GET', '/real/customer/realhouse/getHouseByHouseId?houseId={houseId}', { houseId }),
  // The field is `houseGuid` here but `guid` in `getRealHouseById`. Both come from the parameter
  // names through shorthand, so renaming the parameter changes the request.
  getRealHouseIntroductionById: (houseGuid?: string) =>
    call<HouseIntroduction>('GET', 'REALHOUSE_INSTODUCTION', { houseGuid }),
  // Takes the house's number, despite the name, and fixes the paging to the first page with one
  // entry: `('N1', 'c1')` passes `houseNo: 'N1'`, `page: 1`, `itemsPerPage: 1` and `companyGuid:
  // 'c1'`. For longer lists, `getViewLog` and `getHouseTimeLine` let the caller choose the page.
  getRealHouseDynamicById: (houseNo?: string, companyGuid?: string) =>
    call<HouseDynamic>('GET', 'REALHOUSE_DYNAMIC_GET', { houseNo, page: 1, itemsPerPage: 1, companyGuid }),
  getViewLog: get<PageQuery & ByHouseNo, HouseViewing[]>('GET_VIEW_LOG', {
    fields: ['page', 'itemsPerPage', 'houseNo', 'companyGuid'],
  }),
  getHouseTimeLine: get<PageQuery & ByHouseNo, HouseTimelineEvent[]>('GET_HOUSE_TIMELINE', {
    fields: ['page', 'itemsPerPage', 'houseNo', 'companyGuid'],
  }),
  /** `type` is 0 for all, 1 for the last two months. */
  getTakeLookFeedback: get<OfHouse & ItemPage & { type?: number }, ViewingFeedback[]>('TOKE_LOOK_FEEDBACK'),
  getHouseDeposit: get<AnyFields>('HOUSE_DEPOSIT'),

  // The same estate, and nearby
  getSameHouseByEstate: (
    estateGuid = '',
    tradeType?: number,
    minPrice?: number,
    maxPrice?: number,
    page?: number,
    itemsPerPage?: number,
    houseGuid = '',
    room: readonly number[] = [],
  ) =>
    call<Houses>('GET', 'SAME_ESTATE_HOUSE_LIST', {
      estateGuid,
      tradeType,
      minPrice,
      maxPrice,
      page,
      itemsPerPage,
      houseGuid,
      room,
    }),
  getSameHouseByEstatByGuid: get<HouseSearchQuery, Houses>('SAME_ESTATE_HOUSE_LIST', { scope: true }),
  loadSecondHouse: get<PageQuery & OfEstate & OfTrade & OfHouse, Houses>('GET_RECOMMEND_HOUSE', {
    fields: ['page', 'itemsPerPage', 'estateGuid', 'tradeType', 'houseGuid'],
  }),
  loadSamePriceHouse: get<PageQuery & OfEstate & { recommendType?: number }, Houses>('GET_RECOMMEND_HOUSE', {
    fields: ['page', 'itemsPerPage', 'estateGuid', 'recommendType'],
  }),
  loadNearRecommended: getOf<PageQuery & Near & OfEstate, PagedRecords<Estate>>('GET_NEAR_HOUSE', {
    defaults: { itemsPerPage: 10 },
    scope: true,
    city: true,
  }),
  getHistoryDealV3: post<HouseSearchQuery, PagedRecords<EstateDealRecord>>('DEAL_CONTRACT_V3'),
  getSameEstateFinish: get<EstateDealsQuery>('GET_SAME_HOUSE_FINISH', {
    fields: ['page', 'itemsPerPage', 'estateGuid', 'type'],
  }),
  loadHistoryDeal: get<EstateDealsQuery>('HOUSE_HISTORY_DEAL', {
    fields: ['page', 'itemsPerPage', 'estateGuid', 'type'],
  }),

  // Agents for a house or an estate
  getRealHouseRecommendAgentV3: postOf<OfEstate & OfHouse & Near & { limitCount?: number; mobile?: string }, Agent[]>(
    'RECOMMEDN_AGENT_V3',
    { city: true },
  ),
  getRealHouseRecommend: getOf<OfEstate & Near, Agent[]>('ESTATE_REALHOUSE_RECOMMEND_AGENT', { city: true }),
  // Passes the guid alone, without the `city` flag that the other three agent requests in this
  // group set. Its single field is called `guid`, so a record made for those does not fit.
  getRealHouseRecommendAgent: (guid?: string) => call<Agent[]>('GET', 'RECOMMEDN_AGENT_V2', { guid }),
  // The house itself goes to `call` as a separate last argument, next to the `city` flag, and is
  // not put into the record, which holds just the two guids. It comes first and is required, while
  // both guids may be missing.
  getRealHouseRecommendById: (house: Located, houseGuid?: string, agentGuid?: string) =>
    call<Agent[]>('GET', 'REALHOUSE_RECOMMEND_AGENT', { houseGuid, agentGuid }, { city: true, scope: true }, house),

  // Following
  getCollectionStatus: (houseGuid?: string, tradeType?: number) =>
    call<number | boolean>('GET', 'GET_COLLECTION_STATUS', { houseGuid, tradeType }),
  // Passes the same pair as `getCollectionStatus` and `cancelCollection`, so a caller can keep one
  // guid and trade type for all three. The status may come back as a number or a boolean;
  // comparing it strictly with `true` would miss the numbers.
  addCollection: (houseGuid?: string, tradeType?: number) => call('POST', 'ADD_COLLECTION', { houseGuid, tradeType }),
  // Ending a follow is a POST too, not a DELETE as in `deleteHouseCard`. Method and record equal
  // those of `addCollection`, so the address key alone separates the two actions.
  cancelCollection: (houseGuid?: string, tradeType?: number) =>
    call('POST', 'CANCEL_COLLECTION', { houseGuid, tradeType }),
  pageCollection: get<CityPage & OfTrade, Houses>('COLLECTION_PAGE'),

  // The find-house card, and demands
  getHouseParams: () => call<DemandOptions>('GET', 'BUY_HOUSE_PARAMS'),
  loadHouseCard: get<InCity & { houseType?: number | string }, HouseHuntingCard>('HOUSE_CARD'),
  submitHouseCardForm: post<HouseHuntingCard>('HOUSE_CARD', { scope: true }),
  deleteHouseCard: del<ByGuid>('HOUSE_CARD_DEL'),
  loadHouseCardAgent: get<InCity & { region?: string }, Agent[]>('HOUSE_CARD_AGENT', { scope: true }),
  loadHouseCardHouse: get<HouseSearchQuery, RealHouse[]>('HOUSE_CARD_HOUSE', { scope: true }),
  submitDemandHouseForm: post<DemandForm>('DEMAND_HOUSE_FORM', { scope: true }),

  // Complaints and shares
  canReport: get<ByGuid>('HOME_REPORT_AUTH'),
  addReport: post<HouseComplaint>('HOME_REPORT_ADD'),
  doShareRecord: post<ShareForwardRecord>('RECORD_SHARE'),

  // The owner's weekly report
  weekHouseDetail: get<OfHouse, HouseWeekReport>('WEEK_HOUSE'),
  weekCount: get<OfHouse, WeekComparison>('WEEK_TAKE_VIEW'),
  weekChart: get<OfEstate & { estateAverageData?: boolean }, WeekComparison>('WEEK_CHART'),
  weekListCount: get<OfEstate, EstateDealStatistics>('WEEK_CHART_LIST'),
  getWeekDynamic: get<OfHouse, WeekEvent[]>('WEEK_DYNAMIC'),
  weekVIP: getOf<OfHouse, Agent[]>('WEEK_VIP', { city: true }),
  // Passes no house, record or row, so the number cannot depend on anything the caller has chosen.
  getVrEntrustHeat: () => call<number>('GET', 'VR_ENTRUST_HEAT'),

  ...onlineHouseOrders,
};
