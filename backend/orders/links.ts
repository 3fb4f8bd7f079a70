/*
 * Builds a list of links to screens that need data to open, each made of a label, a route and its
 * parameters. The guids are read from the seed and from the current orders at each call, so the
 * links follow the state of the brokerage.
 */
import type { RouteKey } from '#/core/routes';
import type { Brokerage } from '../brokerage';
import { marketOf } from '../market';
import type { ScreenLink } from '../pages/html';
import { inTurn } from '../seed/chance';
import { DEMO_CUSTOMER } from '../seed/customers';
import { demoHouses } from '../seed/houses/demoHouses';
import { ACTIVITIES } from '../seed/orders/activities';
import { SHOP_KIND } from './order';
import { shopOrderRecord } from './shopOrders';
import { productOrdersOf } from './store';

/** The screens of ordering that only data opens, with the demo customer's records. */
export function orderLinks(brokerage: Brokerage): ScreenLink[] {
  const activity = inTurn(ACTIVITIES, 0);
  const house = inTurn(demoHouses(marketOf(brokerage), 1, 0), 0);
  // Relies on the order of the `SHOP_KIND` codes: kinds with a code above `houseProduct` get no
  // link to a detail page.
  const withDetailPage = productOrdersOf(brokerage).filter(
    ({ buyerGuid, orderTypeCode }) => buyerGuid === DEMO_CUSTOMER.guid && orderTypeCode <= SHOP_KIND.houseProduct,
  );
  // The fixed screens come first, then one link for each order found above, labelled with 定金 or 礼包
  // and the text of its status.
  return [
    ['线上订房', 'activityOrder', {}],
    ['二手房特惠', 'costEffective', { orderType: 1, title: '周周特惠' }],
    ['新房特惠', 'costEffective', { orderType: 2, title: '周周特惠' }],
    ['限时抢房', 'estateOrderList', {}],
    ['新房周报', 'newEstateWeekReport', {}],
    ['户型选择', 'estateBuilding', { activityGuid: activity.guid, houseTypeGuid: activity.rooms[0]?.houseType.guid }],
    ['购房礼包', 'pay', { type: 1, params: { companyGuid: house.companyGuid, houseLevel: 1, houseGuid: house.guid } }],
    ...withDetailPage
      .map(shopOrderRecord)
      .map(({ guid, orderTypeCode, statusDesc }): [string, RouteKey, object] => [
        `${orderTypeCode === SHOP_KIND.deposit ? '定金' : '礼包'}${statusDesc}`,
        'orderDetail',
        { guid },
      ]),
  ];
}
