import { push } from '#/core/navigation';
import type { Located } from '#/core/records/city';
import type { ActivityPayment, ShopOrder, WechatPayParams } from '#/core/records/order';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { underOneNumber } from '#/core/sendOnce';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { to } from '#/core/to';
import { showInfo } from '#/platform/dialogs';
import { AccountService } from '#/services/api/AccountService';
import { OnlineOrderService } from '#/services/api/OnlineOrderService';
import { onePayment, type Payment } from '#/services/pay';
import { placeOf } from '#/services/place';

const WAITING = '提交中···';
const WECHAT_FAILURES = { cancelled: '您已取消支付', failed: '支付失败', unclear: '其他错误，支付失败~' };

const UNPAID = 0;

/** `orderType` of earnest money. */
export const EARNEST_FOR = { house: 3, houseType: 4 } as const;

export type PayMiddleRequest = Omit<
  ActivityPayment,
  'payType' | 'orderCategory' | 'orderNo' | 'orderItems' | 'cityCode'
> & {
  productGuid?: string;
};

/** Runs `payMiddle` or `rePay` and what follows it as the app's one payment, and tells a failure. */
export function payEarnestMoney(visit: ScreenVisit, steps: (payment: Payment) => Promise<unknown>): Promise<void> {
  return onePayment(visit, steps, { onFailure: (failure) => showInfo(failure.msg) });
}

/**
 * Orders earnest money from the home's company, and pays it; or pays the order that an earlier try has left unpaid. Throws
 * unless WeChat reports success.
 */
export async function payMiddle(payment: Payment, home: Located, request: PayMiddleRequest): Promise<void> {
  const { cityCode, companyGuid, headCompanyGuid } = await payment.fetch(
    WAITING,
    placeOf(home).then((data) => ({ data })),
  );
  const unpaid = await takeUpUnpaid(payment, { ...request, cityCode });
  if (unpaid) return rePay(payment, unpaid);

  const order = {
    companyGuid,
    headCompanyGuid,
    cityCode,
    customerRemark: request.customerRemark ?? '',
    orderType: request.orderType,
    payType: 1,
    agentGuid: request.agentGuid ?? '',
    houseGuid: request.houseGuid ?? '',
    orderCategory: 2,
    estateName: request.estateName ?? '',
    estateGuid: request.estateGuid ?? '',
    orderItems: [{ productGuid: request.productGuid ?? '', quantity: 1 }],
  };
  // Another agent makes another order: the one that named the first has just been cancelled.
  const { orderType, houseGuid, estateGuid, orderItems, agentGuid } = order;
  const prepayment = await underOneNumber([orderType, houseGuid, estateGuid, orderItems, agentGuid], order, {
    newNumber: () => payment.fetch(WAITING, AccountService.createOrderNo()),
    send: (orderNo, sent) => payment.fetch(WAITING, AccountService.payV2({ ...sent, orderNo })),
  });
  await openWechatPay(payment, prepayment);
}

/**
 * What an earlier try has left unpaid for the same home, of the chosen city unless another is named. The order's agent reads
 * its remark: where either has changed since, the earlier order is cancelled, and a new one takes its place.
 */
export async function takeUpUnpaid(
  payment: Payment,
  {
    cityCode,
    orderType,
    houseGuid,
    customerRemark,
    agentGuid,
  }: Pick<ActivityPayment, 'cityCode' | 'orderType' | 'houseGuid' | 'customerRemark' | 'agentGuid'>,
): Promise<ShopOrder | undefined> {
  const query = { orderCategory: 1, status: String(UNPAID), page: 1, itemsPerPage: 50, cityCode };
  const { data } = await payment.send(WAITING, OnlineOrderService.loadOrderList(query));
  const earlier = rowsOf(data).filter((order) => {
    const orderedGuid = orderType === EARNEST_FOR.houseType ? order.houseTypeGuid : order.houseGuid;
    return order.statusCode === UNPAID && order.orderTypeCode === orderType && orderedGuid === houseGuid;
  });
  const unpaid = earlier.find(
    (order) =>
      (!customerRemark || customerRemark === order.customerRemark) &&
      (!agentGuid || agentGuid === order.agentSimpleInfoVo?.guid),
  );
  if (unpaid) return unpaid;
  // One that cannot be cancelled lapses by itself, and does not keep her from paying.
  for (const { orderGuid } of earlier)
    await to(payment.send(WAITING, AccountService.canCelOrder({ value: orderGuid })));
  return undefined;
}

/** Pays an unpaid order. Throws unless WeChat reports success. */
export async function rePay(payment: Payment, { orderGuid }: { orderGuid?: string }): Promise<void> {
  await openWechatPay(payment, await prepayAgain(payment, orderGuid));
}

/** Every attempt to pay an order takes a new number. */
export async function prepayAgain(payment: Payment, orderGuid: string | undefined): Promise<WechatPayParams> {
  const orderNo = await payment.fetch(WAITING, AccountService.createOrderNo());
  return payment.fetch(WAITING, AccountService.payForOrder({ orderNo, orderGuid }));
}

/** Throws unless WeChat reports success. */
export async function openWechatPay(payment: Payment, params: WechatPayParams): Promise<void> {
  const outcome = await payment.wxPay(params);
  if (outcome !== 'paid') throw { msg: WECHAT_FAILURES[outcome] };
}

export function openEarnestMoneyRules(title = '协议详情'): void {
  push('myWebView', { title, url: `${HttpConfig.BASEURL}/content/customer/earnestMoney`, scrollEnabled: true });
}
