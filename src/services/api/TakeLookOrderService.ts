/*
 * Carries a viewing from its item number through booking and reading to finishing and rating, and
 * also keeps the log of VR viewings and the customer's own details. No state is held here: the
 * caller passes the guids on from one request to the next.
 */
import type { VipInformation } from '#/core/records/customer';
import type { PagedRecords } from '#/core/records/paging';
import type {
  TakeLookOrder,
  TakeLookOrderItem,
  ViewingOrder,
  ViewingRating,
  ViewingSummary,
  VrViewing,
} from '#/core/records/viewing';
import { call, get, post, postOf, put } from '../call';
import type { AnyFields, CityPage, InCity, Near, OfOrder, Value } from './params';

/**
 * Pages with `pageIndex` and `pageSize`, not with `page` and `itemsPerPage` as the house lists do,
 * so a paging record cannot be shared between them.
 */
type OrdersQuery = InCity & { orderType?: number; status?: number | string; pageIndex?: number; pageSize?: number };

/** Viewings: booking, finishing and rating them. */
export const TakeLookOrderService = {
  // Takes no input and answers with the bare number as a string.
  getOrderItemNo: () => call<string>('GET', 'GET_ORDER_ITEM_NO'),
  addOrUpdateRealHouse: post<TakeLookOrder, string>('ADD_REAl_HOUSE'),
  getItemByGuidV2: get<OfOrder, ViewingOrder>('GET_CUSTOMER_ORDER_ITEM_GUID_v2'),
  getItemByGuid: get<OfOrder>('GET_CUSTOMER_ORDER_ITEM_GUID'),
  // The guid is that of the order, and the answer is an array of its items, whereas
  // `getItemByGuidV2` answers with one `ViewingOrder`.
  getOrderItemByGuid: (orderGuid?: string) => call<TakeLookOrderItem[]>('GET', 'GET_ORDER_ITEM', { orderGuid }),
  /** `itemGuid` holds the guids of the viewed items, each followed by a comma. */
  orderFinish: post<Value & Near & { itemGuid?: string }>('ORDER_FINISH'),
  orderScoring: post<ViewingRating>('ORDER_SCORING', { scope: true }),
  getCostomerOrderByGuid: get<OrdersQuery, PagedRecords<ViewingSummary>>('GET_CUSTOMER_ORDER_GUID', { scope: true }),
  getContractByGuid: get<{ contractGuid?: string }, OfOrder>('/real/takeLookContract/customer/getContractByGuid'),

  getVrTakeLookLog: get<CityPage, VrViewing[]>('VR_TAKE_LOOK_LOG', { scope: true }),
  addVrTakeLookLog: postOf<VrViewing>('VR_TAKE_LOOK', { scope: true, city: true }),

  completeInfor: put<VipInformation>('COMPLETE_INFOR'),
  isComplete: get<AnyFields, boolean>('IS_COMPLETE_INFOR'),
};
