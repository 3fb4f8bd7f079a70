/*
 * Follows leases and sales past their signing, by calling a local brokerage over HTTP and moving
 * its clock. Helpers sign, pay and order renewals for a customer; the tests then compare statuses,
 * refunds, messages, whether the home is on offer, and the faults that checkBooks reports. Orders
 * are taken straight from the brokerage's stores and held as live objects, so a test sees what
 * later calls do to them and can change their fields to set a scene.
 */
import type { DealOrder, DealSchedule } from '#/core/records/deal';
import type { EstateOrderActivity } from '#/core/records/newHome';
import type { ContractAddresses, RentOrderConfig } from '#/core/records/onlineOrder';
import type { WechatPayParams } from '#/core/records/order';
import { type Caller, localBrokerage } from '#test/localBrokerage';
import { found } from '#test/openings/scene';
import { findHouse } from '../market';
import { checkBooks } from '../orders/money/books';
import { type LeaseOrder, RENT_STATUS, type SaleOrder, SHOP_STATUS, totalFen } from '../orders/order';
import { leaseOrdersOf, ordersOf, productOrdersOf, saleOrdersOf } from '../orders/store';
import { newEntrustment } from '../owner/entrustment';
import { allEntrustments } from '../owner/register';
import { DEMO_CUSTOMER, OTHER_CUSTOMER } from '../seed/customers';
import { NEW_HOMES } from '../seed/newHomes/projects';
import { DAY, dateText, MINUTE } from '../time';
import { A_MOMENT } from './counterpart';

// What becomes of an order days and months after the handshake.

const { guest, logIn, brokerage, origin } = localBrokerage();

const RENTING = '/shop/onlineOrderRentHouse';

/**
 * Moves the brokerage's clock only; no real time goes by, and the order of the passes and calls in
 * a test therefore matters.
 */
const pass = (ms: number) => guest.post('/test/time', { advance: ms });
const isOnOffer = async (guid: string) =>
  (await guest.get(`/real/customer/realhouse/checkHouseDetail/${guid}`)).data !== null;

async function messages(mobile: string = DEMO_CUSTOMER.phone): Promise<string> {
  // Leaves 20 real milliseconds for work still under way, then returns the whole messaging state
  // as text, so a test can look for a phrase without knowing its chat.
  await new Promise((resolve) => setTimeout(resolve, 20));
  return JSON.stringify((await guest.post('/test/im/state', { mobile })).data);
}

/**
 * The answer is not looked at, so a payment that fails shows up only in the checks on the order
 * that follow.
 */
async function pay({ prepayid: prepayId, sign }: WechatPayParams) {
  await fetch(`${origin()}/wechatPay/charge`, { method: 'POST', body: JSON.stringify({ prepayId, sign }) });
}

async function sign(link = '') {
  const headers = { 'content-type': 'application/json' };
  await fetch(link, { method: 'POST', headers, body: JSON.stringify({ signature: 'data:image/png;base64,AAAA' }) });
}

/** Signs for the tenant; her landlord follows by himself. */
async function signLease(tenant: Caller, { guid: OrderGuid }: { guid?: string }) {
  // The order is queried and a moment passes before the contract is asked for, and again after her
  // signature, so that the landlord's part has had its time at both points.
  await tenant.post(`${RENTING}/queryOrder`, {});
  await pass(A_MOMENT);
  const { data: link } = await tenant.post<string>(`${RENTING}/createContract`, { OrderGuid });
  await sign(link);
  await pass(A_MOMENT);
  await tenant.post(`${RENTING}/queryOrder`, {});
}

/**
 * Searches afresh at each call, so a lease that has been signed in the meantime is no longer
 * found.
 */
const unsignedLease = () =>
  found(leaseOrdersOf(brokerage()).find(({ status, roomId }) => status === RENT_STATUS.paid && !roomId));

async function paidLease() {
  const tenant = await logIn();
  // Picked before it is signed. The calls in signLease change this same object, which is why
  // callers can read its new status without fetching it again.
  const lease = unsignedLease();
  await signLease(tenant, lease);
  return { tenant, lease };
}

/** A month more, on the deposit that is held. */
async function payRenewal(tenant: Caller, lease: LeaseOrder) {
  const { renewal, prepayment } = await orderRenewal(tenant, lease);
  await pay(prepayment);
  return renewal;
}

async function orderRenewal(tenant: Caller, { houseGuid, houseId }: LeaseOrder) {
  const { data: terms } = await tenant.get<RentOrderConfig>(`${RENTING}/getOnlineRentCfg`, { HouseId: houseId });
  // The deposit from the running lease serves the renewal too, so neither the terms nor the first
  // choice of term may ask for another.
  expect([terms.Deposit, terms.LeaseTermList?.[0]?.depositMoney]).toEqual([0, 0]);

  const { Name: rentHouseWay, Rent = 0 } = terms.LeaseTermList?.[0] ?? {};
  const months = rentHouseWay === '月租' ? 1 : 3;
  const fee = terms.PropertyFeePayer === '甲方' ? 0 : (terms.PropertyFee ?? 0);
  // The rent is due once, with 8% of it for each month of the term, and the fee for each month.
  // With a rent of 3000 and a fee of 100, one month gives 3240 + 100 = 3340 and three months give
  // 3720 + 300 = 4020. Rounded to the fen.
  const totalPrice = Math.round((Rent * (1 + months * 0.08) + fee * months) * 100) / 100;
  const orderNo = (await tenant.put<string>('/shop/order/no')).data;
  const order = { houseGuid, rentHouseWay, payWay: '月付', totalPrice, orderNo };
  const placed = await tenant.post<WechatPayParams>(`${RENTING}/addOrder`, order);
  expect(placed.message).toBe('成功');
  // Takes the first order in the list for the new one; the check on the house guards against
  // picking up another lease.
  const [renewal] = leaseOrdersOf(brokerage());
  if (renewal?.houseGuid !== houseGuid) throw new Error('There is no renewal');
  return { renewal, prepayment: placed.data };
}

test('a let home leaves the market until she moves out, with her deposit and the months she has not lived in', async () => {
  const { tenant, lease } = await paidLease();
  expect([lease.status, await isOnOffer(lease.houseGuid)]).toEqual([RENT_STATUS.signed, false]);

  // Sets three months of rent and twelve of the property fee as paid, whatever the seed held.
  Object.assign(lease, { payMonth: 3, month: 12 });
  await pass(31 * DAY);
  await tenant.post(`${RENTING}/refund`, { value: lease.guid });
  const { rentPrice = 0, cashPledge = 0, propertyFee = 0 } = lease;
  // After 31 days the second month has begun and counts as used. One month of rent is left of
  // three, and ten twelfths of the fee. A rent of 3000 and a fee of 1200 give 3000 + 1000, and the
  // deposit comes on top.
  const unused = rentPrice + (propertyFee * 10) / 12;
  expect(totalFen(lease.refunds)).toBe(Math.round((cashPledge + unused) * 100));
  expect([lease.status, await isOnOffer(lease.houseGuid)]).toEqual([RENT_STATUS.void, true]);
  const [deal] = (await tenant.get<DealOrder[]>('/house/customer/online/contract', { type: 1 })).data;
  // The contract was signed, so the deal shows the end of the lease here and not 已签.
  expect([deal?.signStatusDesc, checkBooks(brokerage()).faults]).toEqual(['已退租', []]);
});

test('a renewal lives on the deposit that is held, which comes back when the last lease has run out', async () => {
  const { tenant, lease } = await paidLease();
  const { houseGuid, cashPledge = 0 } = lease;
  const renewal = await payRenewal(tenant, lease);
  // The other demo customer plays the landlord of this home.
  expect(await messages(OTHER_CUSTOMER.phone)).toContain('租客已付款预订');
  await signLease(tenant, renewal);
  // The renewal starts on the day the first lease expires, so no day lies between them.
  expect(renewal).toMatchObject({ status: RENT_STATUS.signed, houseStartTime: lease.houseExpireTime });

  // Without a zone the text is read as local midnight. An expiry on the 10th takes the clock to
  // the start of the 12th, when the first lease is over and the renewal runs.
  await pass(Date.parse(`${lease.houseExpireTime}T00:00`) + 2 * DAY - brokerage().now());
  // Elements are evaluated from left to right, so the orders are asked for before the status is
  // read; keep that order. The deposit has not come back yet, as the renewal still lives on it.
  expect([ordersOf(brokerage()).length > 0, lease.status, lease.refunds]).toEqual([true, RENT_STATUS.expired, []]);
  expect([await isOnOffer(houseGuid), checkBooks(brokerage()).faults]).toEqual([false, []]);
  // A hundred days outlast either term that orderRenewal can choose, one month or three.
  await pass(100 * DAY);
  // The deposit returns on the first lease, where it was paid, and not on the renewal. The pledge
  // is in yuan, the refunds in fen.
  expect([checkBooks(brokerage()).faults, totalFen(lease.refunds)]).toEqual([[], cashPledge * 100]);
  expect([renewal.status, await isOnOffer(houseGuid)]).toEqual([RENT_STATUS.expired, true]);
});

test('she can end a renewal before it begins and stay until then, and none outlives the lease before it unpaid', async () => {
  const { tenant, lease } = await paidLease();
  const renewal = await payRenewal(tenant, lease);
  await signLease(tenant, renewal);
  await tenant.post(`${RENTING}/refund`, { value: renewal.guid });
  // Ending the renewal leaves the first lease as it was, so the home stays off the market.
  expect([renewal.status, lease.status, await isOnOffer(lease.houseGuid)]).toEqual([
    RENT_STATUS.void,
    RENT_STATUS.signed,
    false,
  ]);
  expect(await messages(OTHER_CUSTOMER.phone)).toContain('租客取消了续租');

  const unpaid = await orderRenewal(tenant, lease);
  await tenant.post(`${RENTING}/refund`, { value: lease.guid });
  // Pays after the first lease has ended: the late money must not bring the renewal back or take
  // the home off the market, and the books must still add up.
  await pay(unpaid.prepayment);
  expect([unpaid.renewal.status, await isOnOffer(lease.houseGuid)]).toEqual([RENT_STATUS.expired, true]);
  expect(checkBooks(brokerage()).faults).toEqual([]);
});

test('whoever moves out while a renewal waits hears that the deposit is kept for it', async () => {
  const { tenant, lease } = await paidLease();
  await payRenewal(tenant, lease);
  // Nothing else comes back.
  Object.assign(lease, { agencyFee: lease.dueFen / 100 - (lease.cashPledge ?? 0) });
  // If 7000 was due and 3000 of it is the deposit, the fee is now 4000. Only the deposit could
  // come back, and the renewal holds it, so the refunds stay empty.
  await tenant.post(`${RENTING}/refund`, { value: lease.guid });
  expect(await messages()).toContain('您已退租，押金留作续租之用。');
  expect([lease.refunds, lease.keepsDeposit]).toEqual([[], true]);
});

test('a lease begins with its last signature, and one that is paid, read and never signed costs nothing', async () => {
  const { lease } = await paidLease();
  expect(lease.houseStartTime).toBe(dateText(brokerage().now()));

  // Goes to one day before the lease runs out, so the renewal below is paid on that day.
  await pass(Date.parse(`${lease.houseExpireTime}T00:00`) - DAY - brokerage().now());
  const tenant = await logIn();
  const renewal = await payRenewal(tenant, lease);
  const { data: link } = await tenant.post<string>(`${RENTING}/createContract`, { OrderGuid: renewal.guid });
  // Reading the contract is as far as she goes: the renewal is never signed in this test.
  expect(await (await fetch(link)).text()).toContain(`上一份租约到期（${lease.houseExpireTime}）之日起`);
  const look = async () => {
    await tenant.post(`${RENTING}/queryOrder`, {});
    return [lease.status, renewal.status, await isOnOffer(lease.houseGuid)];
  };
  // Now four days past the expiry: the old lease is over, but the paid renewal still waits for
  // signatures and keeps the home off the market.
  await pass(5 * DAY);
  expect(await look()).toEqual([RENT_STATUS.expired, RENT_STATUS.toSign, false]);
  // Seven days after the payment the wait is over, and the home is on offer again.
  await pass(2 * DAY);
  expect(await look()).toEqual([RENT_STATUS.expired, RENT_STATUS.expired, true]);
  // All that was due for the renewal comes back, and the message below is about the deposit that
  // it had kept from the first lease.
  expect([totalFen(renewal.refunds), checkBooks(brokerage()).faults]).toEqual([renewal.dueFen, []]);
  expect(await messages()).toContain(`续租已结束，${lease.cashPledge}元将原路退回`);
});

test('a sale that nobody signs lapses a week after the consent, with its money back and word to the buyer', async () => {
  const buyer = await logIn();
  const order = saleOrdersOf(brokerage()).find(
    (one) => one.buyerGuid === DEMO_CUSTOMER.guid && one.status === '立即下定',
  );
  const look = () => buyer.post('/shop/onlineOrderHouseBuyer/page', {});
  // The order is looked at before and after the moment, so that the owner's consent can fall
  // between the two.
  await look();
  await pass(A_MOMENT);
  await look();
  expect([order?.status, await messages()]).toEqual(['已下定房东确认', expect.stringContaining('业主同意了还价')]);
  // Checks both sides of the limit: six days after the consent the order still stands, one more
  // day makes the week and it has expired with a single refund.
  await pass(6 * DAY);
  await look();
  expect(order?.status).toBe('已下定房东确认');
  await pass(DAY);
  await look();
  expect([order?.status, order?.refunds.length, checkBooks(brokerage()).faults]).toEqual(['已过期', 1, []]);
  expect(await messages()).toContain(`订单已过期，${order?.payPrice}元将原路退回`);
});

function saleToSign() {
  const isToSign = ({ buyerGuid, status }: SaleOrder) => buyerGuid === DEMO_CUSTOMER.guid && status === '预览合同';
  return found(saleOrdersOf(brokerage()).find(isToSign));
}

/** Signs for the buyer. The owner's part is played once he has left the app. */
async function signSale(buyer: Caller, { houseId, contractNo }: SaleOrder) {
  const query = { houseId, contractNo };
  await sign((await buyer.get<ContractAddresses>('/house/customer/online/order/contractUrl', query)).data.signUrl);
  // The page is asked for again after these minutes, so that the order is looked at once the
  // owner's part is due.
  await pass(11 * MINUTE);
  await buyer.post('/shop/onlineOrderHouseBuyer/page', {});
}

test('a home that is sold ends the offers of others, and tells them and those who follow it, but not its buyer', async () => {
  const [her, him] = [await logIn(), await logIn(OTHER_CUSTOMER.phone)];
  const order = saleToSign();
  const { houseGuid } = order;
  for (const follower of [her, him]) await follower.post('/real/customer/attention', { houseGuid });
  // Turns an unused voucher into another customer's order on the same home. Were none found, the
  // voucher would be undefined and the match below would fail.
  const voucher = productOrdersOf(brokerage()).find(({ statusCode }) => statusCode === SHOP_STATUS.toUse);
  Object.assign(voucher ?? {}, { houseGuid, buyerGuid: OTHER_CUSTOMER.guid });

  await signSale(her, order);
  expect([order.status, await isOnOffer(houseGuid), voucher]).toMatchObject([
    '签约完成',
    false,
    { statusCode: SHOP_STATUS.refunded },
  ]);
  const heard = await messages(OTHER_CUSTOMER.phone);
  expect(heard).toContain('已将房源售出，您的订单已取消，199元将原路退回');
  expect(heard).toContain('已售出');
  // She follows the home as well, but as its buyer she must not be told that it is gone.
  expect(await messages()).not.toContain(`您关注的“${order.houseTitle}”已售出`);
});

test.each([false, true])('a flat that is sold is no longer to let, while its tenant may stay (%s)', async (isLet) => {
  const sale = saleToSign();
  const { tenant, lease } = isLet ? await paidLease() : { tenant: await logIn(), lease: unsignedLease() };
  // The order that the sale has to cancel: the paid renewal if the flat is let, otherwise the paid
  // lease that nobody has signed.
  const unsigned = isLet ? await payRenewal(tenant, lease) : lease;
  const { estateGuid, estateName } = found(findHouse(brokerage(), sale.houseGuid));
  // Puts the home for sale and the home to let into one estate and lists both as 3栋502, so that
  // two listings stand for the same flat.
  for (const { houseGuid } of [sale, lease]) {
    const house = Object.assign(found(findHouse(brokerage(), houseGuid)), { estateGuid });
    const listing = { ...newEntrustment(OTHER_CUSTOMER.guid, house, '3栋502'), isPublished: true };
    allEntrustments(brokerage()).push(listing);
  }

  await signSale(tenant, sale);
  // Whoever loses an order to the sale gets back the whole sum that was due.
  expect([sale.status, unsigned.status, totalFen(unsigned.refunds)]).toEqual([
    '签约完成',
    RENT_STATUS.cancelled,
    unsigned.dueFen,
  ]);
  expect(await messages()).toContain('房东已将房源售出，您的订单已取消');
  if (isLet) {
    // The signed lease outlives the sale but cannot be renewed: the relet query gives the reason,
    // and the terms answer 404.
    expect(lease.status).toBe(RENT_STATUS.signed);
    const { houseId } = lease;
    expect((await tenant.get(`${RENTING}/getRoomRelet`, { houseId })).message).toContain('已售出，不能续租');
    expect((await tenant.get(`${RENTING}/getOnlineRentCfg`, { HouseId: houseId })).code).toBe(404);
    // 400 days take the clock past the end of the lease, which must run out as usual although the
    // flat was sold.
    await pass(400 * DAY);
    expect([ordersOf(brokerage()).length > 0, lease.status]).toEqual([true, RENT_STATUS.expired]);
  }

  const owner = await logIn(OTHER_CUSTOMER.phone);
  // Names the same estate and flat, so neither putting the old listing back nor entering the flat
  // anew can bring it to the market again.
  const again = { tradeType: 1, cityCode: sale.cityCode, regionName: `${estateName}-3栋502` };
  expect((await owner.post('/real/customer/verify/upShelf', { HouseId: lease.houseId })).message).toContain('已成交');
  expect((await owner.post('/real/customer/buyHouse', { type: 12, ...again })).message).toContain('已售出');
  expect([await isOnOffer(lease.houseGuid), checkBooks(brokerage()).faults]).toEqual([false, []]);
});

test('money that goes back to the buyer does not count as paid to the seller', async () => {
  const seller = await logIn();
  const FUND = '/house/online/contract/fund';
  const id = 260_105;
  const { data: parties } = await seller.get<{ buyer: { appGuid: string } }>(`${FUND}/param`, { id });
  // Naming the buyer as receiver makes this a repayment and not a transfer to the seller.
  const form = { id, amount: 1000, receiveAccountGuid: parties.buyer.appGuid, remark: '退回差价' };
  await seller.post(`${FUND}/apply`, form);
  expect(await messages(OTHER_CUSTOMER.phone)).toContain('1000元的划款申请');
  await pass(A_MOMENT);
  const deals = (await seller.get<(DealOrder & { contractId: number })[]>('/house/customer/online/contract')).data;
  // The schedule is asked for by guid, while the fund calls know the contract by its number, so
  // the guid is looked up in the list.
  const guid = deals.find(({ contractId }) => contractId === id)?.guid;
  const { step } = (await seller.get<DealSchedule>(`/house/customer/online/contract/step/${guid}`)).data;
  // The two sums stay apart: the 1000 is neither added to the 80000 nor taken from it.
  expect(step?.[2]?.Info).toContain('已划转80000元给卖方，退回1000元给买方');
});

test('what the seed counts in days lies fixed', async () => {
  const look = async () => {
    const { data: activities } = await guest.get<EstateOrderActivity[]>('/real/estate/activity/customer/activityList');
    const { data: news } = await guest.get(`/real/estate/dynamic`, { estateGuid: NEW_HOMES[0]?.guid });
    return { news, running: activities.filter(({ beginning }) => beginning).length };
  };
  // Twenty days later the news must read the same and no activity may still be running. Dates that
  // moved along with the clock would fail one of the two.
  const first = await look();
  await pass(20 * DAY);
  expect([first.running > 0, await look()]).toEqual([true, { news: first.news, running: 0 }]);
});
