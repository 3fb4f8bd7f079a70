/*
 * Turns the parameters that open the screen into an `Opening` and fetches the viewing order it
 * points to. `readOpening` settles the type, `requestOrder` uses that type to pick a fetcher from
 * `SOURCES`, and every fetcher delivers the same `{ data }` shape, so the caller need not know
 * which service answered. Failures leave as thrown objects with a `msg`, and a failed contract
 * lookup also carries `NO_CONTRACT` as its `code`.
 */
import { number, record, text } from '#/core/readers';
import type { ViewingOrder } from '#/core/records/viewing';
import { rowsOf } from '#/core/rows';
import { to } from '#/core/to';
import { OwnerService } from '#/services/api/OwnerService';
import { TakeLookOrderService } from '#/services/api/TakeLookOrderService';
import { stopsOf } from '../viewingRow';

/** The `type` with which a card or a code opens the screen. */
export const PROPOSED = 0;
export const ON_SITE = 1;
export const OWN_BOOKING = 2;
export const ENTRUST = 3;

/** The contract itself is not there: the screen closes. */
export const NO_CONTRACT = 'noContract';

export interface Opening {
  type: typeof PROPOSED | typeof ON_SITE | typeof OWN_BOOKING | typeof ENTRUST;
  /** An order's guid or its number. */
  orderKey: string;
  contractGuid: string;
}

const readParams = record({ type: number, orderItemNo: text, orderGuid: text, contractGuid: text });

/**
 * Unreadable parameters count as an empty record, and a type outside the three tested ones falls
 * back to `PROPOSED`: type 7 without keys gives type 0 and two empty strings. The order number
 * wins over the guid when both are present.
 */
export function readOpening(params: unknown): Opening {
  const { type, orderItemNo, orderGuid, contractGuid = '' } = readParams(params) ?? {};
  return {
    type: type === ON_SITE || type === OWN_BOOKING || type === ENTRUST ? type : PROPOSED,
    orderKey: orderItemNo || orderGuid || '',
    contractGuid,
  };
}

const SOURCES: Record<Opening['type'], (opening: Opening) => Promise<{ data?: ViewingOrder }>> = {
  [PROPOSED]: ({ orderKey }) => OwnerService.getHouseConfirmInfo(orderKey),
  [ON_SITE]: orderOfItems,
  [OWN_BOOKING]: ({ orderKey }) => TakeLookOrderService.getItemByGuidV2({ orderGuid: orderKey }),
  [ENTRUST]: orderOfContract,
};

/** An order without houses is none. */
export async function requestOrder(opening: Opening): Promise<{ data: ViewingOrder }> {
  const { data } = await SOURCES[opening.type](opening);
  if (!data || stopsOf(data).length === 0) throw { msg: notFoundText(opening) };
  return { data };
}

export function notFoundText({ type }: Opening): string {
  return type === ON_SITE ? '当前预约不匹配' : '当前订单不存在';
}

/** On site the server sends only the items, each with the state of their order. */
async function orderOfItems({ orderKey }: Opening): Promise<{ data: ViewingOrder }> {
  const items = rowsOf((await TakeLookOrderService.getOrderItemByGuid(orderKey)).data);
  const {
    orderStatus = 0,
    orderType,
    rentOrder,
    appointDate,
    address,
  } = items.find(({ finishStatus }) => finishStatus) ?? {};
  // Statuses from 2 up become 1 and lower ones 0, so 3 gives 1 and 1 gives 0. If no item has a
  // `finishStatus`, the default of 0 also ends as 0.
  const status = orderStatus >= 2 ? 1 : 0;
  const agentGuid = items[0]?.agentGuid;
  return { data: { houseVos: items, agentGuid, status, orderType, rentOrder, appointDate, address } };
}

async function orderOfContract({ contractGuid }: Opening) {
  // Two steps, because the contract only supplies the guid by which the order is then fetched. A
  // failure of the second request passes through without the code.
  const [error, contract] = await to(TakeLookOrderService.getContractByGuid({ contractGuid }));
  if (error) throw { code: NO_CONTRACT, msg: error.msg };
  return TakeLookOrderService.getItemByGuidV2({ orderGuid: contract.data?.orderGuid });
}
