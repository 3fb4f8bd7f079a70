/*
 * Drives the order and payment routes of a local brokerage over HTTP, as two customers and a
 * guest. The usual path is to order, receive a prepayment, charge it at the WeChat route, then
 * compare the answers and the books. Some tests also reach into the brokerage's records directly,
 * to read them or to change them in place. Steps within a test depend on one another and must stay
 * in sequence.
 */
import type { ShopOrder, WechatPayParams } from '#/core/records/order';
import { type Caller, localBrokerage } from '#test/localBrokerage';
import { marketOf } from '../market';
import { inTurn } from '../seed/chance';
import { MERROW } from '../seed/companies';
import { DEMO_CUSTOMER, OTHER_CUSTOMER } from '../seed/customers';
import type { House } from '../seed/houses/house';
import { rentFigures } from '../seed/houses/offers';
import { ACTIVITIES, ROOM_STATUS } from '../seed/orders/activities';
import { termsOfHouse } from '../seed/orders/leaseTerms';
import { HOUSE_PRODUCT, OFFER_PRODUCT } from '../seed/orders/products';
import { HOUR } from '../time';
import type { checkBooks } from './money/books';
import { productOrdersOf, saleOrdersOf } from './store';

const { guest, logIn, origin, brokerage } = localBrokerage();
const ACTIVITY = inTurn(ACTIVITIES, 0);
/**
 * Filtered once on loading, so ordering a room does not shift the places of the others.
 */
const FREE_ROOMS = ACTIVITY.rooms.filter((room) => room.statusAtSalesOffice === ROOM_STATUS.free);

const books = async () => (await guest.get<ReturnType<typeof checkBooks>>('/test/books')).data;
const newNumber = async (customer: Caller) => (await customer.put<string>('/shop/order/no')).data;
/**
 * Relies on the list having the newest order first.
 */
const latestOrder = async (customer: Caller) =>
  inTurn((await customer.get<{ records: ShopOrder[] }>('/real/estate/activity/customer/myOrder')).data.records, 0);

/**
 * Gives back only the message, which is 成功 or the reason for refusal. The app's parameter is spelt
 * prepayid, the route's prepayId.
 */
async function charge({ prepayid: prepayId, sign }: WechatPayParams): Promise<string> {
  const response = await fetch(`${origin()}/wechatPay/charge`, {
    method: 'POST',
    body: JSON.stringify({ prepayId, sign }),
  });
  return (await response.json()).message;
}

/**
 * Without an order number each call asks for a fresh one; passing one sends the same order again.
 * The whole answer is returned, so that refusals can be examined too.
 */
async function orderRoom(customer: Caller, place: number, orderNo?: string) {
  const { activityItemGuid } = inTurn(FREE_ROOMS, place);
  return customer.put<WechatPayParams>('/shop/order/pay', {
    orderNo: orderNo ?? (await newNumber(customer)),
    orderType: 1,
    activityGuid: ACTIVITY.guid,
    orderItems: [{ activityItemGuid, productGuid: ACTIVITY.productGuid, quantity: 1 }],
  });
}

test('a deposit is paid only through WeChat, once, and refunded once to its own customer', async () => {
  const [her, him] = [await logIn(), await logIn(OTHER_CUSTOMER.phone)];
  const before = await books();
  const first = (await orderRoom(her, 0)).data;
  const { orderGuid, statusCode } = await latestOrder(her);
  // A second prepayment for the same order: both can be presented, but only one may take money.
  const second = await her.put<WechatPayParams>('/shop/order/payAgain', { orderGuid, orderNo: await newNumber(her) });
  expect(statusCode).toBe(0);

  expect(await charge({ ...first, sign: 'forged' })).toBe('支付签名验证失败');
  // The charges run in the order written. The forged one before them must have left the order
  // unpaid, or the first would not succeed.
  expect([await charge(first), await charge(first), await charge(second.data)]).toEqual([
    '成功',
    '该订单已支付，请勿重复支付',
    '该订单已支付，请勿重复支付',
  ]);
  const refund = async (customer: Caller) =>
    (await customer.post('/shop/ravodavoza/customer/refund', { orderGuid })).code;
  // To him the order does not exist; her second try fails because the money has already gone back.
  expect([await refund(him), await refund(her), await refund(her)]).toEqual([404, 0, 400]);
  // Three charges raise takenFen by one deposit only, and the refund is counted apart instead of
  // lowering it.
  expect(await books()).toMatchObject({
    takenFen: before.takenFen + ACTIVITY.deposit * 100,
    refundedFen: before.refundedFen + ACTIVITY.deposit * 100,
    faults: [],
  });
});

test('an unpaid deposit holds its room until it lapses, and cannot be paid after that', async () => {
  const [her, him] = [await logIn(), await logIn(OTHER_CUSTOMER.phone)];
  const orderNo = await newNumber(her);
  const prepayment = (await orderRoom(her, 0, orderNo)).data;
  const { orderGuid } = await latestOrder(her);
  // The same number for the same room is a repeat, not a new order, so the guid stays; for another
  // room the number is refused.
  expect((await orderRoom(her, 0, orderNo)).code).toBe(0);
  expect((await latestOrder(her)).orderGuid).toBe(orderGuid);
  expect((await orderRoom(her, 1, orderNo)).message).toContain('订单号无效');
  // She may not have heard the refusal, and sends the same again.
  const another = await newNumber(her);
  for (let time = 0; time < 2; time++) expect((await orderRoom(her, 1, another)).code).toBe(104);
  expect((await orderRoom(him, 0)).message).toContain('已被其他客户预订');

  // An hour is past the 30 minutes that an unpaid order has, so the room is free again and her old
  // prepayment no longer pays.
  await guest.post('/test/time', { advance: HOUR });
  expect((await orderRoom(him, 0)).code).toBe(0);
  expect(await charge(prepayment)).toBe('该订单已关闭，无法支付');
  expect(await latestOrder(her)).toMatchObject({ statusDesc: '已取消', cancelRemark: '超时未支付' });
});

test('many may make an offer on a house, each once, but only the first to pay gets it', async () => {
  // The one on top of the lists, which newcomers try first.
  const [house] = (await guest.get<House[]>('/real/house/customer/houseTOP/houseTopList', { tradeType: 2 })).data;
  const terms = { dealPrice: '50', validHour: 12, payWay: '商贷', tax: '买方' };
  // Places an offer at the price that the customer saw; a figure other than the current one is
  // refused.
  const place = (customer: Caller, listedPrice = house?.price) =>
    customer.post<string>('/shop/onlineOrderHouseBuyer', { houseGuid: house?.guid, listedPrice, ...terms });
  const prepay = async (customer: Caller) => {
    const orderItems = [{ productGuid: OFFER_PRODUCT.guid, quantity: 1 }];
    return (
      await customer.put<WechatPayParams>('/shop/order/pay', { refGuid: (await place(customer)).data, orderItems })
    ).data;
  };
  const [her, him] = [await logIn(), await logIn(OTHER_CUSTOMER.phone)];
  expect((await place(her, 1)).message).toContain('价格已变化');
  // Two unpaid offers may share one claim; the conflict is settled by whoever is charged first.
  const [hers, his] = [await prepay(her), await prepay(him)];

  expect((await place(her)).message).toContain('存在下定');
  expect([await charge(his), await charge(hers)]).toEqual(['成功', '该房源已被其他客户下定']);
  // Read from the store to see that the refused charge, and then the refused consent, left her
  // offer at its first status.
  const unpaid = saleOrdersOf(brokerage()).find(
    ({ houseGuid, buyerGuid }) => houseGuid === house?.guid && buyerGuid === DEMO_CUSTOMER.guid,
  );
  const agreed = await him.put('/shop/onlineOrderHouseSeller/status', { value: unpaid?.guid });
  expect([agreed.message, unpaid?.status]).toEqual([expect.stringContaining('已有其他买家'), '我要还价']);
});

test('a city without earnest money takes no offers', async () => {
  const {
    guid: houseGuid,
    price: listedPrice,
    cityCode,
  } = marketOf(brokerage()).houses.find((one) => one.companyGuid === MERROW.guid && one.tradeType === 2) as House;
  const query = { productType: 18, cityCode };
  expect((await guest.get<{ records: unknown[] }>('/shop/product/page', query)).data.records).toEqual([]);
  const offer = { houseGuid, listedPrice, dealPrice: '50', validHour: 12, payWay: '商贷', tax: '买方' };
  expect((await (await logIn()).post('/shop/onlineOrderHouseBuyer', offer)).message).toContain('暂未开启');
});

test("a lease is ordered at the brokerage's own total only, and once", async () => {
  // With the property fee on 甲方 it adds nothing to the total, which can then be worked out by
  // hand.
  const house = marketOf(brokerage()).houses.find((one) => termsOfHouse(one)?.PropertyFeePayer === '甲方') as House;
  Object.assign(house, rentFigures(house.tag, { rent: 1254.33, deposit: 2000, paysMonthly: true }));
  // Twelve months, the agency's fee on them and the deposit.
  const fen = 1254 * 12 * 108 + 2000 * 100;
  // 15048 of rent, 1203.84 for the agency and 2000 of deposit make 18251.84 yuan.
  const total = fen / 100;
  const her = await logIn();
  // Takes a new number each time, so no refusal below comes from a used one.
  const order = async (totalPrice: number) =>
    her.post<WechatPayParams>('/shop/onlineOrderRentHouse/addOrder', {
      ...{ houseGuid: house.guid, rentHouseWay: '年租', payWay: '年付', totalPrice },
      orderNo: await newNumber(her),
    });

  expect((await order(total - 0.01)).message).toContain('租金信息已变化');
  const { data: prepayment } = await order(total);
  expect((await order(total)).message).toContain('存在未支付的订单');
  const { takenFen } = await books();
  await charge(prepayment);
  expect(await books()).toMatchObject({ takenFen: takenFen + fen, faults: [] });
  expect((await order(total)).message).toContain('已存在订单');
});

test('the product of a house is announced once paid, and found in the list of orders', async () => {
  const her = await logIn();
  const house = marketOf(brokerage()).houses.find(({ tradeType }) => tradeType === 2);
  const order = { orderNo: await newNumber(her), orderType: 2, activityGuid: house?.guid };
  const orderItems = [{ productGuid: HOUSE_PRODUCT.guid, quantity: 1 }];
  await charge((await her.put<WechatPayParams>('/shop/order/pay', { ...order, orderItems })).data);

  const paid = await latestOrder(her);
  expect(paid).toMatchObject({
    houseGuid: house?.guid,
    statusDesc: '待使用',
    onlineOrderConfigVo: { paymentAmount: 199 },
  });
  // Searching the whole state as text finds the card without knowing its shape.
  const { data } = await guest.post<{ conversations: unknown }>('/test/im/state');
  expect(JSON.stringify(data)).toContain(paid.guid);
});

test('the books notice a payment that its order has lost', async () => {
  await charge((await orderRoom(await logIn(), 0)).data);
  // Empties the payments but leaves the status paid, so the order lacks its money and the payment
  // taken lacks its order: two faults.
  Object.assign(productOrdersOf(brokerage())[0] ?? {}, { payments: [] });
  expect((await books()).faults).toEqual([expect.stringContaining('holds 0 fen'), expect.stringContaining('is lost')]);
});
