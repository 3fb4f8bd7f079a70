/*
 * Supplies the requests that take an online purchase or rental through ordering, paying, the
 * seller's consent and the contract, or to its cancelling or refund. Each member writes out its
 * path and passes one of four shared rows, all of which set `scope`; two of them also rewrite the
 * company fields through `adjust`. Because the object is spread into `RealHouseService`, its names
 * share one space with the members there.
 */
import type { RealHouse } from '#/core/records/house';
import type {
  BuyerOrder,
  ContractAddresses,
  CotenancyParams,
  OnlineHouseOrder,
  OrderAgent,
  RealNameStates,
  RentOrder,
  RentOrderConfig,
  SaleContractRequest,
  UrgeRequest,
} from '#/core/records/onlineOrder';
import type { OrderItem, OrderProduct, WechatPayParams } from '#/core/records/order';
import type { PagedRecords, PageQuery } from '#/core/records/paging';
import { get, getOf, post, postOf, put, putOf, type Row } from '../call';
import type { AnyFields, ByGuid, OfHouse, OfOrder, Value } from './params';

/** `status` holds the codes of a tab. */
type OrderListQuery = PageQuery & { status?: readonly number[]; isOwner?: boolean };
/**
 * Used for both the ordinary and the cotenancy contract. It does not declare `CompanyGuid`,
 * because `companyMovedToCapital` writes that field itself.
 */
type RentContractRequest = { OrderGuid?: string; OtherParams?: CotenancyParams };

/**
 * For requests that do not ask for the city. The order or contract steps of buyer and seller
 * mostly use it.
 */
const scoped = { scope: true } as const;
/**
 * The choice goes by request, not by group: `payOrder` uses `scoped` while `payAgain` uses this
 * row, and `onlineRentOrderAgent` uses `scoped` among renting members that mostly ask for the
 * city.
 */
const scopedInCity = { scope: true, city: true } as const;

// The rent contracts are made by the back office, which spells its fields with a capital.
const scopeCopiedToCapitals = {
  scope: true,
  // Copies, so the lower-case fields stay beside the new ones. `||` turns a missing, null or empty
  // guid into an empty string: `{ companyGuid: 'c1' }` gains `CompanyGuid: 'c1'` and
  // `HeadCompanyGuid: ''`. Capitalised values already in the record are overwritten.
  adjust(record) {
    record.CompanyGuid = record.companyGuid || '';
    record.HeadCompanyGuid = record.headCompanyGuid || '';
  },
} satisfies Row;
const companyMovedToCapital = {
  scope: true,
  // Moves the guid instead of copying it: `{ companyGuid: 'c1' }` ends as `{ CompanyGuid: 'c1' }`.
  // The read must come before the `delete`, or the new field would always be empty. A
  // `headCompanyGuid` in the record is left alone.
  adjust(record) {
    record.CompanyGuid = record.companyGuid || '';
    delete record.companyGuid;
  },
} satisfies Row;

/**
 * The members of `RealHouseService` with which a house is bought or rented online. Whatever names a sum or a contract
 * is about the house; an order that stands is known by its number.
 */
export const onlineHouseOrders = {
  // The buyer
  getOnlineOrderDickerCount: getOf<OfHouse, number>('/shop/onlineOrderHouseBuyer/dickerCount', scopedInCity),
  getOnlineOrderProduct: getOf<PageQuery & { productType?: number }, PagedRecords<OrderProduct>>(
    '/shop/product/page',
    scoped,
  ),
  onlineOrderHouseBuyer: postOf<BuyerOrder, string>('/shop/onlineOrderHouseBuyer', scoped),
  loadOnlineOrderPage: post<OrderListQuery, PagedRecords<OnlineHouseOrder>>('/shop/onlineOrderHouseBuyer/page', scoped),
  cancelOrder: put<Value>('/shop/onlineOrderHouseBuyer/cancel', scoped),

  // Paying; `refGuid` is the order
  getOrderNo: putOf<AnyFields, string>('/shop/order/no', scoped),
  payOrder: putOf<{ orderItems: OrderItem[]; refGuid?: string }, WechatPayParams>('/shop/order/pay', scoped),
  payAgain: putOf<{ refGuid?: string; orderNo?: string }, WechatPayParams>('/shop/order/payAgain', scopedInCity),

  // The seller
  onlineOrderHouseSeller: post<OrderListQuery, PagedRecords<OnlineHouseOrder>>('/shop/onlineOrderHouseSeller', scoped),
  ownerSure: put<Value>('/shop/onlineOrderHouseSeller/status', scoped),
  orderSureRealName: put<Value, RealNameStates>('/shop/onlineOrderHouseSeller/realName/status', scoped),
  ownerCancel: put<Value>('/shop/onlineOrderHouseSeller/cancel', scoped),
  orderChangeOwner: post<OfOrder & { name?: string; mobile?: string }>(
    '/shop/onlineOrderHouseSeller/correctOwnerMobile',
    scoped,
  ),
  onlineOrderAgent: get<OfOrder, OrderAgent>('/shop/onlineOrderHouseSeller/urgent/agentInfo', scoped),
  orderUrgent: post<UrgeRequest>('/shop/onlineOrderHouseSeller/urgent', scopedInCity),
  orderCreactCreateContract: postOf<SaleContractRequest, string>(
    '/shop/onlineOrderHouseSeller/previewContract',
    scoped,
  ),
  getContractSignUrl: getOf<Pick<RealHouse, 'houseId'> & { contractNo?: string }, ContractAddresses>(
    '/house/customer/online/order/contractUrl',
    scoped,
  ),

  // Renting
  loadRentOnlineConfig: getOf<{ HouseId?: RealHouse['houseId'] }, RentOrderConfig>(
    '/shop/onlineOrderRentHouse/getOnlineRentCfg',
    scopeCopiedToCapitals,
  ),
  onlineRentHouse: postOf<RentOrder, WechatPayParams>('/shop/onlineOrderRentHouse/addOrder', scopedInCity),
  loadRentOnlineOrderPage: post<OrderListQuery, OnlineHouseOrder[]>(
    '/shop/onlineOrderRentHouse/queryOrder',
    scopedInCity,
  ),
  onlineRentOrderAgent: get<OfOrder, OrderAgent>('/shop/onlineOrderRentHouse/customerService', scoped),
  orderCreateRentContract: postOf<RentContractRequest, string>(
    '/shop/onlineOrderRentHouse/createContract',
    companyMovedToCapital,
  ),
  orderCreateCotenancyContract: postOf<RentContractRequest, string>(
    '/shop/onlineOrderRentHouse/createCotenancyContract',
    companyMovedToCapital,
  ),
  ownerCancelContract: get<ByGuid>('/shop/onlineOrderRentHouse/cancelContract', scoped),
  cancelRentOrder: put<Value>('/shop/onlineOrderRentHouse/cancel', scopedInCity),
  orderRentRefund: post<Value>('/shop/onlineOrderRentHouse/refund', scopedInCity),
};
