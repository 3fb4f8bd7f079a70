import { push } from '#/core/navigation';
import type { HouseMsgCard } from '#/core/records/chat';
import { SALE } from '#/core/records/house';
import type { ShopOrder } from '#/core/records/order';
import type { ScreenVisit } from '#/core/screen';
import { estateCard, wholeHouseMsgCard } from '#/im/houseMsgCard';
import { yuanToWan } from '#/services/money';
import { houseOf } from '#/services/orderedHouse';
import { payEarnestMoney, payMiddle, rePay } from '#/ui/order/earnestPayment';
import { joined } from '#/ui/row/wording';
import { KIND, STATUS } from '../orderStatus';

// What the list and the detail page of earnest-money orders both know and do.

export type OrderAction = '取消订单' | '去支付' | '重新支付' | '申请退款' | '使用券包';

export function actionsOnDetail(order: ShopOrder): OrderAction[] {
  const { statusCode } = order;
  // An open deposit keeps the customer from reserving another room.
  if (statusCode === STATUS.unpaid) return isDeposit(order) ? ['取消订单', '去支付'] : ['去支付'];
  if (statusCode === STATUS.cancelled) return isDeposit(order) ? [] : ['重新支付'];
  return statusCode === STATUS.used || statusCode === STATUS.ended ? [] : ['申请退款', '使用券包'];
}

export function actionInList(order: ShopOrder): OrderAction | undefined {
  const { statusCode } = order;
  if (statusCode === STATUS.unpaid) return '去支付';
  if (statusCode === STATUS.cancelled) return isDeposit(order) ? undefined : '重新支付';
  return statusCode === STATUS.toUse ? '使用券包' : undefined;
}

/** Of a room that others may have taken since it was cancelled, so it is chosen again and not paid again. */
function isDeposit({ orderTypeCode }: ShopOrder): boolean {
  return orderTypeCode === KIND.deposit;
}

export function isForHouseType(order: ShopOrder): boolean {
  return order.orderTypeCode === KIND.houseTypeEarnest;
}

export function homeFacts({ room, hall, buildingArea, geographicAreaName }: ShopOrder): string {
  return joined(' | ', `${room ?? ''}室${hall ?? ''}厅`, `${buildingArea ?? ''}m²`, geographicAreaName);
}

/** In 万. The product of a house names the home's price in yuan. */
export function homePrice({ price, orderTypeCode }: ShopOrder): number | undefined {
  return price && orderTypeCode === KIND.houseProduct ? yuanToWan(price) : price;
}

/** Pays an unpaid order, or orders anew what a cancelled one was for. After a success `payOk` opens, then `onPaid` runs. */
export function payOrder(visit: ScreenVisit, order: ShopOrder, onPaid: () => unknown): Promise<void> {
  return payEarnestMoney(visit, async (payment) => {
    if (order.statusCode === STATUS.unpaid) {
      await rePay(payment, { orderGuid: order.orderGuid });
      push('payOk', { id: order.guid });
    } else {
      await payMiddle(payment, await houseOf(order), {
        customerRemark: order.customerRemark,
        orderType: order.orderTypeCode,
        agentGuid: order.agentSimpleInfoVo?.guid,
        houseGuid: isForHouseType(order) ? order.houseTypeGuid : order.houseGuid,
        estateName: order.estateName,
        estateGuid: order.estateGuid,
        productGuid: order.onlineOrderConfigVo?.productGuid,
      });
      push('payOk');
    }
    onPaid();
  });
}

/** A tap on a card opens its `guid`, so it is the home's and not the order's. */
export function cardOf(order: ShopOrder): HouseMsgCard {
  const agent = order.agentSimpleInfoVo ?? {};
  if (isForHouseType(order) || isDeposit(order)) {
    return estateCard({ ...order, title: order.estateName, guid: order.estateGuid, areas: order.buildingArea }, agent);
  }
  const house = {
    ...order,
    price: homePrice(order),
    guid: order.houseGuid,
    orientation: order.orientation?.toString(),
  };
  return wholeHouseMsgCard(house, agent, { tradeType: order.tradeTypeValue ?? SALE });
}
