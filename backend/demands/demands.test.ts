/*
 * Drives the find-house card and the demand form through the API, as a customer, as a second
 * customer and as a guest. The cards made by one call are read back by the next, so the order of
 * the posts within a test matters.
 */
import { localBrokerage } from '#test/localBrokerage';
import { OTHER_CUSTOMER } from '../seed/customers';
import { LESHAN } from '../seed/geography';

const { guest, logIn } = localBrokerage();
const CARD = '/real/customer/buyHouse/card';
const cityCode = LESHAN.code;

test('a customer has one card for buying and one for renting in a city, which only she can replace or delete', async () => {
  const customer = await logIn();
  await customer.post(CARD, { cityCode, tradeType: 2, houseType: 3, area: [1] });
  // Same city and same trade as the card before, so it replaces that one; areas 3 and 4 come back
  // as their names.
  await customer.post(CARD, { cityCode, tradeType: 2, houseType: 2, area: [3, 4], destination: 3 });
  await customer.post('/real/customer/buyHouse', { cityCode, type: 4, tradeType: 1, budget: 800, maxBudget: 1500 });
  // A wish for a new home (`houseType` 2) must leave the existing card alone. Were it saved, the
  // areas expected below would be gone.
  await customer.post('/real/customer/buyHouse', { cityCode, type: 1, tradeType: 2, houseType: 2, budget: 100_000 });

  const buying = (await customer.get<{ guid: string }>(CARD, { cityCode, houseType: 3 })).data;
  expect(buying).toMatchObject({ houseType: 2, areasDesc: ['70-90㎡', '90-110㎡'], destinationDesc: '结婚用房' });
  const renting = (await customer.get(CARD, { cityCode, houseType: 4 })).data;
  expect(renting).toMatchObject({ maxBudget: 1500 });
  // For renting, the lower bound stays in `budget`, in yuan; `minBudget` belongs to cards for
  // buying.
  expect(renting).not.toHaveProperty('minBudget');

  // The card is looked for among the caller's own, so another's card is simply not found.
  expect((await (await logIn(OTHER_CUSTOMER.phone)).delete(`${CARD}?guid=${buying.guid}`)).code).toBe(404);
  expect((await customer.delete(`${CARD}?guid=${buying.guid}`)).code).toBe(0);
  expect((await customer.get(CARD, { cityCode, houseType: 3 })).data).toBeNull();
});

// A down payment counts 2.5 times: 100,000 yuan buys for 250,000, which is 25万. A total price is
// only converted, to 10万.
test.each([
  ['down payment', 1, { minBudget: 25, maxBudget: 50 }],
  ['total price', 2, { minBudget: 10, maxBudget: 20 }],
])('a wish to buy makes a card, with total prices in 万 from a budget by %s', async (_, payType, prices) => {
  const customer = await logIn();
  const wish = { cityCode, type: 1, tradeType: 2, payType, budget: 100_000, maxBudget: 200_000 };
  await customer.post('/real/customer/buyHouse', wish);
  expect((await customer.get(CARD, { cityCode, houseType: 3 })).data).toMatchObject(prices);
});

test('a guest is refused in words, and stays on the form', async () => {
  expect(await guest.get(CARD, { cityCode, houseType: 3 })).toMatchObject({ code: 0, data: null });
  expect(await guest.post(CARD, { cityCode })).toMatchObject({ status: 200, code: 400 });
  // An empty number counts as none, and a guest has no phone on record to fall back on.
  expect(await guest.post('/real/customer/buyHouse', { cityCode, type: 1, mobile: '' })).toMatchObject({
    status: 200,
    code: 400,
  });
});

test('nobody makes an offer for her own home', async () => {
  const owner = await logIn();
  const [home] = (await owner.get<{ houseNo: string }[]>('/real/customer/unitedSell/list')).data;
  const offer = { cityCode, type: 3, tradeType: 2, houseNo: home?.houseNo, totalPrice: 1_000_000 };
  expect((await owner.post('/real/customer/buyHouse', offer)).message).toBe('不能对自己的房源出价');
  // The same offer passes from someone else, so it was the ownership that got it refused.
  expect((await (await logIn(OTHER_CUSTOMER.phone)).post('/real/customer/buyHouse', offer)).code).toBe(0);
});
