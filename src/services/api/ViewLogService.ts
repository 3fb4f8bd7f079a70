/*
 * Records and lists the houses a customer has viewed, and adds requests for complaints, public
 * facilities and bookings of several houses. A view is first created and later given its duration
 * through `updateRealHouseViewlog`, which needs a guid; nothing is stored here, so the caller must
 * hold on to it in between.
 */
import type { PublicFacility } from '#/core/records/estate';
import type { HouseSearchQuery } from '#/core/records/filters';
import type { HouseComplaint, RealHouse } from '#/core/records/house';
import type { HouseViewLog } from '#/core/records/logs';
import type { PagedRecords, PageQuery } from '#/core/records/paging';
import type { ListViewingDetail, ListViewingOrder } from '#/core/records/viewing';
import { get, post } from '../call';
import type { ByGuid, CityPage, Near, OfOrder, OfTrade } from './params';

/**
 * Serves both view lists, which answer with the same page type. Only `getRealHouseViewlog` sets
 * the `scope` flag, so swapping the two changes more than the address.
 */
type HistoryQuery = CityPage & OfTrade & { customerGuid?: string };

/** The houses a customer has looked at, complained of or booked together. */
export const ViewLogService = {
  createRealHouseViewlog: post<HouseViewLog, string>('REALHOUSE_VIEWLOG_ADD'),
  /** `totalTime` is in whole seconds. */
  updateRealHouseViewlog: post<ByGuid & { totalTime: number }>('REALHOUSE_VIEWLOG_UPDATE'),
  getRealHouseViewlog: get<HistoryQuery, PagedRecords<RealHouse>>('REALHOUSE_VIEWLOG_GET', { scope: true }),
  getRealHouseViewlogDistict: get<HistoryQuery, PagedRecords<RealHouse>>('REALHOUSE_VIEWLOG_DISTINCT_GET'),
  getPublicSupport: get<Near & PageQuery, PagedRecords<PublicFacility>>('GET_PUBLIC_SUPPORT'),
  /** `status` is 1 for handled complaints, 0 for the others. */
  getRealHouseReport: post<PageQuery & { status?: number }, PagedRecords<HouseComplaint>>('HOME_REPORT_LIST'),
  getRealHouseList: get<HouseSearchQuery, PagedRecords<RealHouse>>('HOME_REPORT_SHOP_LIST', { scope: true }),
  addListOrder: post<ListViewingOrder, string>('ADD_LIST_ORDER'),
  getOrderDetail: get<OfOrder, ListViewingDetail>('MUTIPLE_ORDER_DETAIL'),
};
