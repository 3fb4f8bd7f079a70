/*
 * Handles projects of new homes: their details, house types, news and agents, the searchable
 * lists, the developers' own listings, and the deposits paid to reserve a home. Most calls start
 * from an `OfEstate` query. The deposit calls narrow it down step by step, from the project's
 * activity to the house types that can be ordered, then to buildings, units and rooms, and finally
 * to the product and the order. Several lists exist in two variants, where the V2 one is posted
 * and typed as `NewEstate[]` while the older one is a `get` with no declared reply, so they are
 * not interchangeable without checking the result.
 */
import type { Agent } from '#/core/records/agent';
import type { FilterOptions, HouseSearchQuery, RegionNode } from '#/core/records/filters';
import type {
  ActivityHouseType,
  ActivityRoom,
  BuildingHouseTypes,
  BuildingModel,
  DepositActivity,
  DeveloperAccount,
  DeveloperApplication,
  EstateActivity,
  EstateFormInfo,
  EstateHouseType,
  EstateHouseTypes,
  EstateListingForm,
  EstateNews,
  EstateNewsCategory,
  EstateOrderActivity,
  EstateSellInfo,
  NewEstate,
  RoomGrid,
  TaggedEstates,
} from '#/core/records/newHome';
import type { OrderProduct, ShopOrder } from '#/core/records/order';
import type { PagedRecords, PageQuery } from '#/core/records/paging';
import { get, getOf, post, put } from '../call';
import type { AnyFields, ByGuid, CityPage, InCity, Near, OfAgent, OfEstate, OfOrder } from './params';

/** 2: residential. */
type OfKind = { propertyType?: number };
/**
 * Used by both `getHouseType` and `getHouseTypeList`, which also share their reply type. They
 * differ in endpoint, helper and options: the list variant goes through `getOf` and asks for the
 * scope, the other passes no options. `room` may be a number or text.
 */
type HouseTypesQuery = OfEstate & OfKind & InCity & { room?: number | string };
/**
 * Selects one house type for its deposit activity, its building units or its rooms. The guid is
 * optional, so the compiler does not stop a call made before a house type is chosen.
 */
type OfHouseType = { houseTypeGuid?: string };
/**
 * Identifies a deposit activity. It is joined with `modelGuid` to load the room grid of a building
 * or unit, with `OfHouseType` to load the rooms of a house type, and stands alone to load the
 * product to pay for.
 */
type OfActivity = { activityGuid?: string };

/**
 * Shared by the project's detail, the house type's detail and the house types open for ordering,
 * so a change here reaches all three. `getAgent` asks for the city alone and `getHouseTypeList`
 * for the scope alone, which is why they spell out their own options. `as const` keeps both flags
 * as the literal `true` and makes them read-only to the compiler.
 */
const scopedInCity = { scope: true, city: true } as const;

/** Projects of new homes. */
export const NewEstateService = {
  getNewEstateDetail: getOf<OfEstate & OfKind & OfAgent, NewEstate>('NEW_ESTATE_BASE_INFO', scopedInCity),
  getEstateFormInfo: get<OfEstate & OfKind, EstateFormInfo>('NEW_ESTATE_DETAIL'),
  getSellInfo: get<OfEstate, EstateSellInfo>('NEW_ESTATE_SELL_INFO'),
  getModel: get<OfEstate, BuildingModel[]>('NEW_ESTATE_MODEL'),
  getHouseTypeByEstate: get<OfEstate, BuildingHouseTypes[]>('NEW_ESTATE_HOUSE_TYPE_BY_ESTATE'),
  loadEstateDynamicType: get<OfEstate, EstateNewsCategory[]>('ESTATE_DYNAMIC_TYPE'),
  /** `categoryValue` 0 means all. */
  loadEstateDynamic: get<OfEstate & PageQuery & { categoryValue?: number }, PagedRecords<EstateNews>>('ESTATE_DYNAMIC'),
  getAgent: getOf<Near & OfEstate, Agent[]>('NEW_ESTATE_HOUSE_AGENT', { city: true }),
  getAgentV2: getOf<Near & OfEstate, Agent[]>('NEW_ESTATE_HOUSE_AGENTV2', { city: true }),
  /** Whether the company of `companyGuid` distributes the project. */
  distributorEstate: get<OfEstate, boolean>('DISTRIBUTOR_ESTATE'),
  getPossibleLike: get<ByGuid & InCity, NewEstate[]>('POSSIBLE_LIKE'),
  /** Follows a project, or stops following it. */
  estateAttention: put<OfEstate & { statisType?: number }>('ESTATE_ATTENTION'),
  isEstateAttention: get<OfEstate, boolean>('ESTATE_ATTENTION'),

  // House types
  getHouseType: get<HouseTypesQuery, EstateHouseTypes>('NEW_ESTATE_HOUSE_TYPE'),
  getHouseTypeList: getOf<HouseTypesQuery, EstateHouseTypes>('NEW_ESTATE_HOUSE_TYPE_LIST', { scope: true }),
  getHouseTypeDetail: getOf<ByGuid & OfKind, EstateHouseType>('NEW_ESTATE_HOUSE_TYPE_DETAIL', scopedInCity),

  // Lists and filters
  getSearchParams: get<InCity, FilterOptions>('NEW_ESTATE_PARAMS', { scope: true }),
  getNewEstatePageV2: post<HouseSearchQuery, NewEstate[]>('NEW_ESTATE_PAGE_LIST_V2', { scope: true }),
  getNewEstatePage: get<HouseSearchQuery>('NEW_ESTATE_PAGE_LIST'),
  loadTagHouseType: get<InCity & OfAgent & { tag?: string }, TaggedEstates>('NEW_ESTATE_HOUSE_TAG'),
  loadTravelEstateV2: post<HouseSearchQuery, NewEstate[]>('TRAVAL_ESTATE_LIST_V2'),
  loadTravelEstate: get<HouseSearchQuery>('TRAVAL_ESTATE_LIST'),
  getHotSale: get<HouseSearchQuery, NewEstate[]>('HOTSALE'),

  // Developers
  verifyDevAccount: get<AnyFields, DeveloperAccount>('VERIFY_DEV'),
  registerDev: post<DeveloperApplication>('REGISTER_DEV'),
  putEstateList: get<CityPage, NewEstate[]>('PUT_ESTATE_LIST'),
  putEstate: post<EstateListingForm>('PUT_ESTATE'),

  // Deposits
  loadEstateActivity: get<OfEstate, EstateActivity>('ESTATE_ACTIVITY'),
  getCurrentEstateActivity: get<AnyFields>('ACTIVITY_ESTATE_SOURCE_GET'),
  EstateOrderList: get<CityPage, EstateOrderActivity[]>('ORDER_ESTATE_LIST'),
  loadOrderEstateActivity: get<OfEstate, EstateOrderActivity>('ORDER_ESTATE_ACTIVITY'),
  loadHouseTypeOrderActivityInfo: get<OfHouseType, DepositActivity>('ORDER_HOUSE_TYPE_ACTIVITY_INFO'),
  loadCanOrderHouseType: getOf<OfEstate, ActivityHouseType[]>('ORDER_HOUSE_TYPE_CAN', scopedInCity),
  /** `modelGuid` is a building or a unit. */
  loadEstateBuilding: get<OfActivity & { modelGuid?: string }, RoomGrid>('ESTATE_BUILDING'),
  loadBuildingUnit: get<OfHouseType, RegionNode[]>('ESTATE_BUILDING_UNIT'),
  loadAllActivityRoom: get<OfActivity & OfHouseType, { rooms?: ActivityRoom[] }>('ESTATE_BUILDING_ALL'),
  loadOrderProduct: get<OfActivity, OrderProduct>('ORDER_ESTATE_PRODUCT'),
  loadHouseOrderProduct: get<{ houseLevel?: number | string }, OrderProduct>('ORDER_REALHOUSE_PRODUCT'),
  loadOrderDetail: get<OfOrder, ShopOrder>('ORDER_DETAIL'),
  loadOrderList: get<PageQuery, PagedRecords<ShopOrder>>('ORDER_LIST'),
};
