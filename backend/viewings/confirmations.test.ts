/*
 * Tests how a customer confirms what an agent has prepared: choosing from a proposal, finishing a
 * viewing, signing its entrust and confirming a noted demand. The starting points are seeded
 * viewings, found by the name of their state through demoViewingGuid. Several steps change the
 * brokerage directly, to sell a house, move the clock or sign a paper, and the result is then read
 * back over HTTP. Most steps that succeed are repeated or checked again to show that they count
 * once.
 */
import type { ViewingOrder, ViewingSummary } from '#/core/records/viewing';
import { type Caller, localBrokerage } from '#test/localBrokerage';
import { accountsOf } from '../accounts/accounts';
import { passRealNameCheck } from '../accounts/realName';
import { sign } from '../deals/signing/papers';
import { marketOf, requireHouse } from '../market';
import { inTurn } from '../seed/chance';
import { DEMO_CUSTOMER } from '../seed/customers';
import { demoViewingGuid, entrustGuidOf } from '../seed/viewings';
import { DAY } from '../time';
import { demandGuid } from './notedDemands';

const ORDERS = '/real/house/order/customer';
const mobile = DEMO_CUSTOMER.phone;

const { brokerage, logIn } = localBrokerage();

/**
 * Returns only the data of the answer. Tests that look at a refusal call get themselves, since
 * they need the message.
 */
const orderOf = async (customer: Caller, orderGuid: string) =>
  (await customer.get<ViewingOrder>(`${ORDERS}/getItemByGuid/v2`, { orderGuid })).data;

test('of a proposal the chosen houses are booked, once, and not one that has been sold', async () => {
  const customer = await logIn();
  // The seeded guid of the proposal is used both to read the order and as the orderItemNo of the
  // choice.
  const orderItemNo = demoViewingGuid('proposed');
  const [first, sold, third] = (await orderOf(customer, orderItemNo)).houseVos ?? [];
  const { houses, withdrawn } = marketOf(brokerage());
  // Moves the second house from the market to the withdrawn ones, as if it had been sold after the
  // proposal was made.
  withdrawn.push(
    ...houses.splice(
      houses.findIndex(({ guid }) => guid === sold?.houseGuid),
      1,
    ),
  );
  // Whatever is in more is spread last and so can replace the mobile number.
  const choose = async (chooseHouseVos: unknown[], more = {}) =>
    (await customer.post(`${ORDERS}/addHouseList`, { orderItemNo, mobile, chooseHouseVos, ...more })).message;

  // Three refusals come first: a foreign number, a house outside the proposal, and the sold one,
  // which the message names. None of them may use up the proposal, as the next choice has to
  // succeed.
  expect(await choose([first], { mobile: '13900139000' })).toContain('号码不一致');
  expect(await choose([first, { guid: 'stray' }])).toBe('请选择本次带看中的房源');
  expect(await choose([first, sold])).toContain(sold?.title);
  await choose([first, third]);
  // The order now holds exactly the two chosen houses, in the order of the choice.
  expect(await orderOf(customer, orderItemNo)).toMatchObject({ status: 1, houseVos: [first, third] });
  expect(await choose([first])).toContain('已确认');
});

test('a proposal whose time has gone is not accepted', async () => {
  const customer = await logIn();
  const orderItemNo = demoViewingGuid('proposed');
  // The houses are read before the clock moves, so the choice itself is valid and only the time
  // has gone.
  const chooseHouseVos = (await orderOf(customer, orderItemNo)).houseVos;
  brokerage().setTime(brokerage().now() + 4 * DAY);
  const answer = await (await logIn()).post(`${ORDERS}/addHouseList`, { orderItemNo, mobile, chooseHouseVos });
  expect(answer.message).toContain('看房时间已过');
});

test('a viewing is finished once, by its customer, and only then rated, once', async () => {
  const customer = await logIn();
  const orderGuid = demoViewingGuid('onSite');
  // Holds the guid of the first house only, followed by a comma, as the form sends its list.
  const form = { value: orderGuid, itemGuid: `${(await orderOf(customer, orderGuid)).houseVos?.[0]?.guid},` };
  // A function, because the same rating is sent three times: before the end, after it and once
  // more.
  const rate = () => customer.post(`${ORDERS}/scoring`, { orderGuid, score: 5, marks: null });

  expect(await rate()).toMatchObject({ code: 404 });
  // To another customer the viewing does not exist, hence 404.
  expect(await (await logIn('13900139000')).post(`${ORDERS}/finish`, form)).toMatchObject({ code: 404 });
  expect(await customer.post(`${ORDERS}/finish`, form)).toMatchObject({ code: 0 });
  expect(await customer.post(`${ORDERS}/finish`, form)).toMatchObject({ message: '该带看已完成' });
  // Only the house named in the form counts as viewed; the second stays unfinished.
  expect((await orderOf(customer, orderGuid)).houseVos).toMatchObject([
    { finishStatus: true },
    { finishStatus: false },
  ]);
  expect(await rate()).toMatchObject({ code: 0 });
  expect(await rate()).toMatchObject({ message: '您已评价过本次服务' });
});

test('an old code has expired', async () => {
  // Asks the address without v2, unlike orderOf, and expects a message instead of the order.
  const reply = await (await logIn()).get(`${ORDERS}/getItemByGuid`, { orderGuid: demoViewingGuid('expired') });
  expect(reply.message).toContain('已过期');
});

test('signing the entrust of a viewing finishes it, and the list leads to the paper', async () => {
  const customer = await logIn();
  const orderGuid = demoViewingGuid('toSign');
  // Done on the first account directly, without going through the requests of the real-name check.
  passRealNameCheck({ brokerage: brokerage(), customer: inTurn(accountsOf(brokerage()), 0) });
  const link = await customer.get<string>('/real/takeLookContract/customerToSign', { guid: entrustGuidOf(orderGuid) });
  // The last part of the link names the paper to be signed, and a short data address stands for
  // the drawn signature.
  sign(brokerage(), link.data.split('/').at(-1) ?? '', 'data:image/png;base64,AAAA');

  // Nothing has called finish, so the viewing can be in the list for status 2 only through the
  // signature.
  const done = await customer.get<{ records: ViewingSummary[] }>(`${ORDERS}/getCustomerOrderByGuid`, { status: 2 });
  expect(done.data.records[0]).toMatchObject({ guid: orderGuid, entrustUrl: expect.stringContaining('/document/') });
});

test('a viewing of a good house earns its coins also when it is confirmed by signing', async () => {
  const customer = await logIn();
  const orderGuid = demoViewingGuid('toSign');
  const seen = (await orderOf(customer, orderGuid)).houseVos?.[0]?.houseGuid;
  // Changes the house that belongs to the viewing, before the signing, so that it counts as a good
  // house when the coins are earned.
  Object.assign(requireHouse(brokerage(), seen), { weightsType: 1 });
  const link = await customer.get<string>('/real/takeLookContract/customerToSign', { guid: entrustGuidOf(orderGuid) });
  sign(brokerage(), link.data.split('/').at(-1) ?? '', 'data:image/png;base64,AAAA');

  // The order is read twice before the coins are counted, so coins given again at each reading
  // would show in the total.
  await orderOf(customer, orderGuid);
  await orderOf(customer, orderGuid);
  expect((await customer.get('/auth/welfareAllowance')).data).toMatchObject({ currentDay: 80 });
});

test('a noted demand is confirmed once, and answered with homes that fit it', async () => {
  const customer = await logIn();
  // The guid is derived from the customer and the kind of demand, so the test needs no request to
  // find it.
  const form = { CustomerId: demandGuid(DEMO_CUSTOMER, '买房'), Mobile: mobile, Remark: '好', PriceMax: '70' };
  const { data } = await customer.post<{ price: number }[]>('/real/customer/verify', form);
  // The set must be exactly true: one home above 70 would add false, and an empty answer would
  // leave the set empty and fail too.
  expect(new Set(data.map(({ price }) => price <= 70))).toEqual(new Set([true]));
  expect(await customer.post('/real/customer/verify', form)).toMatchObject({ message: '该需求已确认过' });
});
