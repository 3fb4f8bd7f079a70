/*
 * Builds the request functions of the online-order activity: its configuration, house lists,
 * discounts, orders and refunds. Members are made once, when the module loads, from an address
 * key, type arguments that fix input and answer, and usually one of two shared rows. The rows
 * differ only in the field name they give for the head company.
 */
import type { HouseSearchQuery } from '#/core/records/filters';
import type { RealHouse } from '#/core/records/house';
import type { NewEstate } from '#/core/records/newHome';
import type { ActivityDiscount, ActivityTicker, OnlineOrderCityConfig, ShopOrder } from '#/core/records/order';
import type { PagedRecords } from '#/core/records/paging';
import { get, getOf, post } from '../call';
import type { CityPage, InCity, OfOrder } from './params';

/** An empty `status` means all. */
type OrdersQuery = CityPage & { orderCategory?: number; status?: number | string };

/**
 * `loadRefund` takes neither this row nor the next, so it hands over an order and nothing else.
 */
const withHead = { city: true, headCompanyAs: 'headCompanyGuid' } as const;
/**
 * Used by `loadConfig` and `loadDiscounts`. Moving a member from one row to the other changes the
 * field name it asks for.
 */
const withParent = { city: true, headCompanyAs: 'parentCompanyGuid' } as const;

/** The online-order activity, which the head company runs for each city. */
export const OnlineOrderService = {
  loadConfig: getOf<object, OnlineOrderCityConfig>('LOAD_CONFIG', withParent),
  loadSign: get<InCity, ActivityTicker>('LOAD_SIGN', withHead),
  loadSecondList: post<HouseSearchQuery, RealHouse[]>('SECOND_LIST', withHead),
  loadNewList: post<HouseSearchQuery, NewEstate[]>('NEW_HOUSE_LIST', withHead),
  loadOrderList: get<OrdersQuery, PagedRecords<ShopOrder>>('ORDER_LIST', withHead),
  /** `type` is 1 for second-hand homes, 2 for new ones. */
  loadDiscounts: get<{ type: number }, ActivityDiscount[]>('HOUSE_DISCOUNTS', withParent),
  loadOrderDetail: get<OfOrder, ShopOrder>('ORDER_DETAIL', withHead),
  loadRefund: post<OfOrder>('CUSTOMER_REFUND'),
};
