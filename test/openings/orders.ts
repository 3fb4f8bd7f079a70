/*
 * Builds the rows for payments, orders and project activities. One activity and its first room
 * serve the booking rows, while the order rows look up existing orders in the brokerage.
 */
import { SHOP_KIND, SHOP_STATUS } from '../../backend/orders/order';
import { productOrdersOf } from '../../backend/orders/store';
import { ACTIVITIES } from '../../backend/seed/orders/activities';
import { found, type Openings, type Scene } from './scene';

export function openings({ brokerage }: Scene): Openings {
  const activity = found(ACTIVITIES[0]);
  const room = found(activity.rooms[0]);
  // Gives the first order that has both this kind and the status `toUse`; an order of the right
  // kind in another state is passed over, and none at all throws.
  const paid = (kind: number) =>
    found(productOrdersOf(brokerage).find((it) => it.orderTypeCode === kind && it.statusCode === SHOP_STATUS.toUse));
  return {
    pay: [
      `¥ ${activity.deposit}`,
      { params: { activityGuid: activity.guid, activityItemGuid: room.activityItemGuid } },
    ],
    payOk: ['恭喜，支付成功'],
    orderDetail: ['去使用', { guid: paid(SHOP_KIND.deposit).guid }],
    orderList: ['重新支付', { status: '4' }],
    realList: ['去支付'],
    realOrderDetail: ['申请退款', { id: paid(SHOP_KIND.houseEarnest).guid }],
    estateOrderList: [activity.project.name],
    houseTypeDetailOrder: [activity.title, { guid: room.houseType.guid, cityCode: activity.project.cityCode }],
    estateBuilding: ['1栋1单元', { activityGuid: activity.guid, houseTypeGuid: room.houseType.guid }],
    costEffective: ['成交抵3000', { title: '周周特惠' }],
    activityOrder: ['优惠订购'],
    newEstateWeekReport: ['活跃楼盘'],
  };
}
