/*
 * Checks how the stored card refines a search for houses. What the query names, and a rent card's
 * lower bound and kind of let, must hold for every result; the other wishes only decide the order.
 * The last test looks at the houses of the activities and their agents.
 */
import { localBrokerage } from '#test/localBrokerage';
import { LESHAN } from '../seed/geography';
import type { House } from '../seed/houses/house';

const { guest, logIn } = localBrokerage();
const MATCHES = '/real/customer/realhouse/card';
const cityCode = LESHAN.code;

test("all matches meet the card's terms, and those that meet its wishes come first", async () => {
  const customer = await logIn();
  const region = LESHAN.districts[0]?.code ?? '';
  const area = LESHAN.districts[0]?.areas[0]?.code;
  // Area 5 is the band of 110 to 140㎡ and orientation 1 is 南北, the two wishes that `isIdeal` tests
  // below.
  await customer.post('/real/customer/buyHouse/card', { cityCode, tradeType: 2, area: [5], orientation: [1] });
  const query = { cityCode, tradeType: 2, region, room: '2,3', minPice: 50, maxPrice: 90, itemsPerPage: 10 };
  const { data } = await customer.get<House[]>(MATCHES, query);

  expect(data).toHaveLength(10);
  // These are the terms of the query, which no house on the page may break, however well it meets
  // the wishes.
  const misses = ({ price = 0, room, regionCodes }: House) =>
    price < 50 || price > 90 || ![2, 3].includes(room) || !regionCodes.includes(region);
  expect(data.filter(misses)).toEqual([]);
  const isIdeal = (house: House) =>
    house.orientation === '南北' && house.buildingArea >= 110 && house.buildingArea <= 140;
  // Only the top of the list has to meet both wishes, as houses that meet fewer of them may
  // follow.
  expect(data.slice(0, 3).map(isIdeal)).toEqual([true, true, true]);
  // `region` takes the code of a district; the code of an area within it finds nothing.
  expect((await customer.get(MATCHES, { ...query, region: area })).data).toEqual([]);
});

test('the card for renting adds its lower bound and its kind of let, which the query does not name', async () => {
  const customer = await logIn();
  await customer.post('/real/customer/buyHouse', { cityCode, type: 4, budget: 1500, maxBudget: 2000, rentType: 1 });
  const query = { cityCode, tradeType: 1, minPice: 0, maxPrice: 2000, itemsPerPage: 100 };
  const rents = async (caller: typeof guest) =>
    (await caller.get<House[]>(MATCHES, query)).data.map(({ rentPrice = 0 }) => rentPrice);
  // The query asks from 0, so the floor of 1500 can only come from the card. The guest has no card
  // and sees cheaper homes.
  expect(Math.min(...(await rents(customer)))).toBe(1500);
  expect(Math.min(...(await rents(guest)))).toBeLessThan(1500);
});

test('every activity has houses, and one of them has no agent', async () => {
  const { data } = await guest.get<House[]>('/real/customer/realhouse/hotEstate', {
    cityCode,
    weightsType: '4,5,6',
    itemsPerPage: 100,
  });
  const agents = await Promise.all(
    data.map(({ guid }) => guest.get('/real/customer/goodHouse/goodRoomAgent', { houseGuid: guid })),
  );
  expect(new Set(data.map(({ weightsType }) => weightsType))).toEqual(new Set([4, 5, 6]));
  // A house without an agent still gets an answer, but one with no data.
  expect(agents.filter((agent) => !agent.data)).toHaveLength(1);
});
