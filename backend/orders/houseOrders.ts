/*
 * Takes offers on homes for sale and orders on homes for rent, lists them for their parties and
 * lets a buyer cancel an unpaid offer. Both kinds are checked against the house, its landlord and
 * the open orders before they are built into an order. They part at the payment: an offer is
 * stored at once and paid later, while a lease order is placed inside `payUnderNumber`, which
 * stores it only after its prepayment was made. A refusal on the way ends the request, so the
 * order of the checks decides which message the customer reads.
 */
import { addContact } from '../agents/contacts';
import { refuse } from '../api/envelope';
import { type Call, type CustomerCall, forAnyone, forCustomer } from '../api/operation';
import { pageOf, rowsOf } from '../api/paging';
import { companyAsked, inEdition } from '../api/scope';
import { asSeenBy } from '../deals/online/progress';
import { newGuid } from '../guid';
import { findAgent, findHouse, requireHouse } from '../market';
import { isFlatSold } from '../owner/register';
import { companyOfCity } from '../seed/companies';
import { type House, RENT, SALE } from '../seed/houses/house';
import { seedRooms } from '../seed/houses/rooms';
import { termsOfHouse, termsOfRoom } from '../seed/orders/leaseTerms';
import { OFFER_PRODUCT } from '../seed/orders/products';
import { landlordOf } from './landlords';
import { payUnderNumber } from './money/till';
import { newLeaseOrder, newSaleOrder, type Placing } from './newOrders';
import { type HouseOrder, type LeaseOrder, RENT_STATUS, SALE_STATUSES, standingOf, withoutBooks } from './order';
import { addOrder, endOrder, holderOf, leaseOrdersOf, requireOwnOrder, saleOrdersOf } from './store';

const OFFER_PRODUCT_TYPE = 18;

/** A customer's side of buying and renting online, up to the payment. */
export const houseOrderOperations = [
  forAnyone.get('/shop/product/page', (call) => {
    // The one product is on offer only where the company has online signing switched on and the
    // app asks for this type; otherwise the page is empty.
    const isOffered = companyAsked(call).switches.onlineSign && call.input.number('productType') === OFFER_PRODUCT_TYPE;
    return pageOf(isOffered ? [OFFER_PRODUCT] : [], call.input);
  }),

  forAnyone.get('/shop/onlineOrderHouseBuyer/dickerCount', ({ brokerage, input }) => {
    const house = requireHouse(brokerage, input.text('houseGuid'));
    const online = saleOrdersOf(brokerage).filter(({ houseGuid }) => houseGuid === house.guid);
    const atTheShop = Math.floor(house.saleAttention / 8);
    // Each buyer counts once, however many offers she has made, and closed offers count too. An
    // attention of 20 gives 2, and three offers by two buyers add 2, which makes 4.
    return atTheShop + new Set(online.map(({ buyerGuid }) => buyerGuid)).size;
  }),

  forCustomer.post('/shop/onlineOrderHouseBuyer', (call) => placeOffer(call).guid),

  forCustomer.post('/shop/onlineOrderHouseBuyer/page', (call) => {
    const own = saleOrdersOf(call.brokerage).filter(({ buyerGuid }) => buyerGuid === call.customer.guid);
    return pageOf(listed(own, call), call.input);
  }),

  forCustomer.put('/shop/onlineOrderHouseBuyer/cancel', (call) => {
    const order = requireOwnOrder(call, saleOrdersOf(call.brokerage), call.input.text('value'));
    // Only an unpaid offer can be cancelled here; paid and closed ones are refused.
    if (standingOf(order) !== 'unpaid') refuse('当前订单状态不能取消');
    endOrder(call.brokerage, order, 'cancelled', call.customer.guid);
  }),

  forCustomer.post('/shop/onlineOrderRentHouse/addOrder', (call) =>
    payUnderNumber(call, (orderNo) => newLease(call, orderNo)),
  ),

  forCustomer.post('/shop/onlineOrderRentHouse/queryOrder', (call) => {
    // One route serves both sides of a lease: the flag picks the field that must hold the caller's
    // guid.
    const party = call.input.flag('isOwner') ? 'ownerGuid' : 'buyerGuid';
    const own = leaseOrdersOf(call.brokerage).filter((order) => order[party] === call.customer.guid);
    return rowsOf(listed(own, call), call.input);
  }),
];

/** The orders of the status codes that a list asks for, as the app gets them. */
export function listed(orders: HouseOrder[], call: CustomerCall) {
  const codes = call.input.numbers('status');
  // A sale has a text as its status, and its code is the place of that text in `SALE_STATUSES`.
  // Changing the order of that list changes what the app's filters find.
  const codeOf = (order: HouseOrder) => (order.kind === 'sale' ? SALE_STATUSES.indexOf(order.status) : order.status);
  // The filter comes after `asSeenBy`, so it goes by the status that this customer is shown. No
  // codes at all means every status. The books are taken off last.
  return inEdition(orders, call)
    .map((order) => asSeenBy(call, order))
    .filter((order) => codes.length === 0 || codes.includes(codeOf(order)))
    .map(withoutBooks);
}

function placeOffer(call: CustomerCall) {
  const { brokerage, customer, input } = call;
  const house = requireHouseFor(call, SALE);
  // What counts is the company of the city where the house is; a city without a company is refused
  // as well.
  if (!companyOfCity(house.cityCode)?.switches.onlineSign) refuse('当前城市暂未开启此功能');
  const dealPrice = input.amount('dealPrice');
  if (dealPrice <= 0) refuse('请输入正确的价格');
  // The app sends back the price it has shown. If that is missing or no longer the current one,
  // the offer was made on wrong grounds.
  if (input.number('listedPrice') !== house.price) refuse('房源价格已变化，请按最新价格重新出价');
  // Built before the search for rival orders, which needs its `claim`. It is not stored until
  // `addOrder`.
  const order = newSaleOrder(placingOf(call), house, {
    sellerGuid: requireLandlord(call, house),
    dealPrice,
    validHour: oneOf(input.number('validHour'), [12, 24, 48], '还价有效期不正确'),
    payWay: oneOf(input.text('payWay'), ['一次性', '商贷', '公积金贷款'], '支付方式不正确'),
    tax: oneOf(input.text('tax'), ['买方', '卖方'], '税费承担方式不正确'),
  });
  const open = saleOrdersOf(brokerage).filter((other) => other.claim === order.claim && standingOf(other) !== 'closed');
  // Her own open order is looked for first, so that she is not told of another customer when she
  // holds the home herself.
  if (open.some(({ buyerGuid }) => buyerGuid === customer.guid)) refuse('您对该房源已存在下定订单');
  if (holderOf(brokerage, order.claim)) refuse('该房源已被其他客户下定');
  return addOrder(brokerage, order);
}

function newLease(call: CustomerCall, orderNo: string) {
  const { brokerage, customer, input } = call;
  const roomId = input.number('roomId');
  // A lease of a whole home may have null as its `roomId`, which is turned into undefined to match
  // a request that names no room.
  const renews = leaseToRenew(
    call,
    (lease) => lease.houseGuid === input.text('houseGuid') && (lease.roomId ?? undefined) === roomId,
  );
  // The home that she lives in is not on offer.
  const house = (renews && findHouse(brokerage, renews.houseGuid)) ?? requireHouseFor(call, RENT);
  // No room, or a 0, means the whole home.
  const room = roomId ? (seedRooms(house).find((one) => one.roomId === roomId) ?? refuse('该房间已下架')) : undefined;

  // An order on the whole home stands in the way of one on any of its rooms, and the other way round.
  const open = leaseOrdersOf(brokerage).filter(
    (other) =>
      other.houseGuid === house.guid &&
      (!roomId || !other.roomId || other.roomId === roomId) &&
      standingOf(other) !== 'closed',
  );
  // The three checks go from others to herself: another customer's open order always blocks, then
  // her own unpaid one, then any of hers that is not signed yet. Only her own signed lease passes,
  // which is what makes a renewal possible.
  if (open.some(({ buyerGuid }) => buyerGuid !== customer.guid)) refuse('该房源已被其他客户预订');
  if (open.some(({ status }) => status === RENT_STATUS.unpaid)) refuse('该房源存在未支付的订单');
  if (open.some(({ status }) => status !== RENT_STATUS.signed)) refuse('该房源已存在订单，');

  const placing = placingOf(call);
  // If the request names no agent, a renewal stays with the agent of the lease before.
  const agent = placing.agent ?? findAgent(brokerage, renews?.agentGuid);
  const order =
    newLeaseOrder({ ...placing, agent, orderNo }, house, {
      ownerGuid: requireLandlord(call, house),
      terms: room ? termsOfRoom(room) : (termsOfHouse(house) ?? refuse('该房源暂不支持在线下定')),
      rentHouseWay: input.requiredText('rentHouseWay', '请选择租房方式'),
      payWay: input.requiredText('payWay', '请选择支付方式'),
      room,
      renews,
    }) ?? refuse('该房源不支持所选的租房方式或支付方式');
  // The total is worked out here, and the app's figure only has to agree with it. A refusal leaves
  // the order number usable, as `payUnderNumber` drops it only after the prepayment.
  return input.number('totalPrice') === order.totalPrice ? order : refuse('租金信息已变化，请重新下单');
}

/** Her signed lease of the home or room in question, unless its owner has sold that. */
export function leaseToRenew({ brokerage, customer }: Call, isOfIt: (lease: LeaseOrder) => boolean) {
  // A visitor who is not logged in has no guid to match a buyer's and so gets undefined.
  return leaseOrdersOf(brokerage).find(
    (lease) =>
      lease.buyerGuid === customer?.guid &&
      lease.status === RENT_STATUS.signed &&
      isOfIt(lease) &&
      !isFlatSold(brokerage, lease.houseGuid),
  );
}

/** The agent whom the request names becomes one of the customer's contacts. */
export function placingOf(call: CustomerCall): Placing {
  const { brokerage, customer, input } = call;
  const agent = findAgent(brokerage, input.text('agentGuid'));
  if (agent) addContact(call, agent);
  return {
    guid: newGuid(),
    buyerGuid: customer.guid,
    time: brokerage.now(),
    agent,
    remark: input.text('customerRemark'),
  };
}

function requireHouseFor({ brokerage, input }: Call, trade: number): House {
  const house = requireHouse(brokerage, input.text('houseGuid'));
  return house.tradeType === trade ? house : refuse('该房源暂不支持在线下定');
}

function requireLandlord({ brokerage, customer }: CustomerCall, house: House): string {
  const landlord = landlordOf(brokerage, house, customer.guid);
  // Can only happen with a house that she has listed herself: where `landlordOf` puts in the
  // second customer of the seed, it gives him a stranger's guid for his own orders.
  return landlord === customer.guid ? refuse('不能下定自己的房源') : landlord;
}

function oneOf<T>(value: T | undefined, allowed: T[], complaint: string): T {
  // A missing value is not in the list either and gets the same complaint.
  return allowed.find((one) => one === value) ?? refuse(complaint);
}
