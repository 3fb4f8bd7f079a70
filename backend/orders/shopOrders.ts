/*
 * Takes, pays, cancels and refunds the orders that customers place for deposits, earnest money and
 * a house product. The two ordering operations pick a maker function by orderType and pass it to
 * place, which runs it inside payUnderNumber so that the new order carries the number it is paid
 * under. Each maker first checks that the request names exactly the product on sale, then builds
 * the order with a function from newOrders. Later operations look the order up among the
 * customer's own through the store, which first lets overdue orders lapse, so the status checks
 * here see the current state.
 */
import type { ShopOrder } from '#/core/records/order';
import { refuse } from '../api/envelope';
import { type CustomerCall, forAnyone, forCustomer } from '../api/operation';
import { pageOf } from '../api/paging';
import { inEdition } from '../api/scope';
import { requireHouse } from '../market';
import { requireHouseType } from '../newHomes/newHomes';
import { ROOM_STATUS } from '../seed/orders/activities';
import { HOUSE_PRODUCT, OFFER_PRODUCT } from '../seed/orders/products';
import { timeText } from '../time';
import { isOver, requireActivity, statusOfRoom } from './activities';
import { placingOf } from './houseOrders';
import { newOrderNumber, payUnderNumber, prepay } from './money/till';
import { newDeposit, newHouseEarnest, newHouseProduct, newHouseTypeEarnest, type Placing } from './newOrders';
import { type ProductOrder, SHOP_KIND, SHOP_STATUS, standingOf, withoutBooks } from './order';
import { endOrder, ordersOf, productOrdersOf, requireOwnOrder, saleOrdersOf } from './store';

/**
 * Indexed by statusCode in shopOrderRecord, so the texts must stay in the sequence of the codes: 0
 * reads 待支付 and 1 reads 待使用.
 */
const STATUS_TEXTS = ['待支付', '待使用', '已使用', '已退款', '已取消'];
/** Upon this code the app offers its list of orders. */
const HAS_DEPOSIT = 104;

/** Deposits, earnest money and products: ordering, paying, cancelling and refunding them. */
export const shopOrderOperations = [
  forAnyone.get('/real/product/realHouse', () => HOUSE_PRODUCT),

  forCustomer.put('/shop/order/no', newOrderNumber),

  forCustomer.put('/shop/order/pay', (call) => {
    const { brokerage, input } = call;
    // With a refGuid the customer pays for a sale order that exists already, so nothing new is
    // made; the request must still list the offer product as its one item.
    if (input.text('refGuid')) {
      requireProduct(call, OFFER_PRODUCT.guid);
      return prepay(call, requireOwnOrder(call, saleOrdersOf(brokerage), input.text('refGuid')));
    }
    // Any orderType other than the house product, a missing one included, is taken as a deposit.
    return place(call, input.number('orderType') === SHOP_KIND.houseProduct ? houseProduct : deposit);
  }),

  forCustomer.post('/shop/order/goldPay', (call) => {
    const kind = call.input.number('orderType');
    // A deposit is placed through /shop/order/pay, where the room is checked; here it is turned
    // away before anything is made.
    if (kind === SHOP_KIND.deposit) refuse('定金订单已失效，请回到楼盘重新选房');
    if (kind === SHOP_KIND.houseProduct) return place(call, houseProduct);
    // Whatever kind is left counts as earnest money on a single house.
    return place(call, kind === SHOP_KIND.houseTypeEarnest ? houseTypeEarnest : houseEarnest);
  }),

  forCustomer.put('/shop/order/payAgain', (call) => {
    const { brokerage, input } = call;
    // Looks through orders of every kind, not just shop orders. When both fields are sent, refGuid
    // wins.
    const order = requireOwnOrder(call, ordersOf(brokerage), input.text('refGuid') ?? input.text('orderGuid'));
    // The callback ignores the number it could take and returns the existing order, so paying
    // again creates no second one.
    return payUnderNumber(call, () => order);
  }),

  forCustomer.put('/shop/order/cancelActivityOrder', (call) => {
    const order = ownOrder(call, 'value');
    // Loading the order has already ended it if its time to pay ran out, so a late cancellation is
    // refused here.
    if (order.statusCode !== SHOP_STATUS.unpaid) refuse('当前订单状态不能取消');
    endOrder(call.brokerage, order, 'cancelled', call.customer.guid);
  }),

  forCustomer.post('/shop/ravodavoza/customer/refund', (call) => {
    const order = ownOrder(call, 'orderGuid');
    // Only an order that is paid and not yet used can be refunded. It ends by the same call as a
    // cancellation, with its own wording for the deed.
    if (order.statusCode !== SHOP_STATUS.toUse) refuse('当前订单状态不能退款');
    endOrder(call.brokerage, order, 'cancelled', call.customer.guid, '申请了退款');
  }),

  forCustomer.get('/real/estate/activity/customer/myOrder', (call) => {
    const { brokerage, customer, input } = call;
    const status = input.number('status');
    // Without a status, each statusCode is compared with itself and so passes. The ?? matters:
    // status 0 is a real filter, which || would drop.
    const own = productOrdersOf(brokerage).filter(
      ({ buyerGuid, statusCode }) => buyerGuid === customer.guid && statusCode === (status ?? statusCode),
    );
    return pageOf(inEdition(own, call).map(shopOrderRecord), input);
  }),

  forCustomer.get('/real/estate/activity/customer/orderDetail', (call) => shopOrderRecord(ownOrder(call, 'orderGuid'))),
];

/**
 * The four named fields come after the spread, so they win over fields of the same name in the
 * order.
 */
export function shopOrderRecord(order: ProductOrder): ShopOrder {
  return {
    ...withoutBooks(order),
    orderGuid: order.guid,
    statusDesc: STATUS_TEXTS[order.statusCode],
    expiresTime: timeText(order.deadline),
  };
}

/**
 * The maker runs only when payUnderNumber calls back with an order number; that number is put over
 * whatever placingOf supplies.
 */
function place(call: CustomerCall, make: (call: CustomerCall, placing: Placing) => ProductOrder) {
  return payUnderNumber(call, (orderNo) => make(call, { ...placingOf(call), orderNo }));
}

/**
 * The checks run from the general to the particular: product, activity, the customer's earlier
 * order, then the room. The first that fails decides which message the customer reads.
 */
function deposit(call: CustomerCall, placing: Placing) {
  const { brokerage, customer, input } = call;
  const activity = requireActivity(call);
  requireProduct(call, activity.productGuid);
  if (isOver(brokerage, activity)) refuse('活动已结束');

  // A closed order does not count, so a customer who has cancelled may order in the same activity
  // again.
  const hasOne = productOrdersOf(brokerage).some(
    (order) =>
      order.buyerGuid === customer.guid && order.activityGuid === activity.guid && standingOf(order) !== 'closed',
  );
  if (hasOne) refuse('您在该楼盘已有定金订单，是否前往查看？', HAS_DEPOSIT);

  // The first item is enough, because requireProduct has already refused any request without
  // exactly one.
  const itemGuid = input.records('orderItems')[0]?.text('activityItemGuid');
  const room = activity.rooms.find(({ activityItemGuid }) => activityItemGuid === itemGuid) ?? refuse('请选择房间');
  if (statusOfRoom(brokerage, room) !== ROOM_STATUS.free) refuse('该房间已被其他客户预订，请选择其他房间');
  return newDeposit(placing, activity, room);
}

function houseProduct(call: CustomerCall, placing: Placing) {
  requireProduct(call, HOUSE_PRODUCT.guid);
  // Its own page names the house as the activity; an order that is placed again, by name.
  const houseGuid = call.input.text('houseGuid') ?? call.input.text('activityGuid');
  return newHouseProduct(placing, requireHouse(call.brokerage, houseGuid));
}

/**
 * The offer must be found before the product can be checked, since the expected productGuid comes
 * from the house's own offer.
 */
function houseEarnest(call: CustomerCall, placing: Placing) {
  const house = requireHouse(call.brokerage, call.input.text('houseGuid'));
  const offer = house.onlineOrderConfigVo ?? refuse('该房源未参加线上订房活动');
  requireProduct(call, offer.productGuid);
  return newHouseEarnest(placing, house, offer);
}

function houseTypeEarnest(call: CustomerCall, placing: Placing) {
  // The field is called houseGuid here too, but it carries the guid of a house type. The offer
  // hangs on the project, so all its house types share one.
  const { project, houseType } = requireHouseType(call.input.text('houseGuid'));
  const offer = project.onlineOrderConfigVo ?? refuse('该楼盘未参加线上订房活动');
  requireProduct(call, offer.productGuid);
  return newHouseTypeEarnest(placing, project, houseType, offer);
}

/**
 * Demands exactly one item with quantity 1. Two items, or one item with quantity 2, are refused
 * just like a wrong product.
 */
function requireProduct({ input }: CustomerCall, productGuid: string | undefined) {
  const items = input.records('orderItems');
  const isIt =
    items.length === 1 && items[0]?.text('productGuid') === productGuid && items[0]?.number('quantity') === 1;
  if (!isIt) refuse('该商品不存在');
}

/**
 * The field varies because the operations name the guid differently: the cancellation sends it as
 * value, the others as orderGuid.
 */
function ownOrder(call: CustomerCall, field: string): ProductOrder {
  return requireOwnOrder(call, productOrdersOf(call.brokerage), call.input.text(field));
}
