/*
 * Tests the booking of viewings over HTTP, from fetching an order number to what remains of a
 * booking when its homes go elsewhere. An order number has to be fetched by the customer who uses
 * it, so each booking begins with that request. The last test reaches into the brokerage itself to
 * sell a house and emit the event.
 */
import type { ViewingOrder, ViewingSummary } from '#/core/records/viewing';
import { localBrokerage } from '#test/localBrokerage';
import { conversationOf } from '../im/archive';
import { marketOf, requireHouse } from '../market';
import { setDealt } from '../owner/register';
import { DEMO_CUSTOMER } from '../seed/customers';
import { DAY, timeText } from '../time';

const NUMBER = '/real/house/order/customer/orderItemNo';
const LIST = '/real/house/order/customer/getCustomerOrderByGuid';
const BOOK = '/real/house/order/customer/addOrUpdate';

const { brokerage, logIn } = localBrokerage();

/**
 * Prepares a valid order without sending it: an unused number, the first house on the market with
 * its own agent, and a time one day ahead. Tests then send it as it is or spoil one part.
 */
async function freshOrder() {
  const customer = await logIn();
  const [house] = marketOf(brokerage()).houses;
  const order = {
    orderItemNo: (await customer.get(NUMBER)).data,
    houseGuid: house?.guid,
    agentGuid: house?.agent.guid,
    appointStartDate: timeText(brokerage().now() + DAY),
  };
  return { customer, order };
}

test('an order that is sent twice is one booking', async () => {
  const { customer, order } = await freshOrder();
  const first = await customer.post(BOOK, order);
  expect(first.data).toEqual(expect.any(String));
  // The same guid comes back because the number already belongs to a booking, which is changed
  // instead of doubled.
  expect((await customer.post(BOOK, order)).data).toBe(first.data);
});

test.each([
  [{ houseGuid: 'gone' }, '该房源已下架'],
  [{ agentGuid: 'gone' }, '未找到该经纪人'],
  [{ appointStartDate: '2001-01-01 10:00:00' }, '看房时间已过，请重新选择'],
])('an order with %j is refused', async (fault, message) => {
  // The fault is spread last, so it replaces one field and leaves the rest of the order valid.
  const { customer, order } = await freshOrder();
  expect(await customer.post(BOOK, { ...order, ...fault })).toMatchObject({ message });
});

test("another customer's number books nothing", async () => {
  const { order } = await freshOrder();
  const other = await logIn('13900139000');
  // The number was handed to the first customer and is not among the unused ones of the second.
  expect(await other.post(BOOK, order)).toMatchObject({ message: '预约单号无效，请重试' });
});

test('a home that is booked again leaves its earlier viewing, whose other homes stay', async () => {
  const customer = await logIn('13900139000');
  const { houses } = marketOf(brokerage());
  // Books the houses at the given places in the market list, under a new number each time.
  const book = async (places: number[], daysAhead: number) =>
    (
      await customer.post<string>('/real/house/order/customer/addListOrder', {
        orderItemNo: (await customer.get(NUMBER)).data,
        agentGuid: houses[0]?.agent.guid,
        appointStartDate: timeText(brokerage().now() + daysAhead * DAY),
        chooseHouseVos: places.map((place) => ({ guid: houses[place]?.guid })),
      })
    ).data;
  const first = await book([0, 1], 1);
  const second = await book([2], 2);
  // Takes house 1 from the first booking and house 2 from the second. The first keeps house 0; the
  // second has nothing left.
  const third = await book([1, 2], 3);
  const { data } = await customer.get<{ records: ViewingSummary[] }>(LIST);
  // The emptied booking is missing from the list, and the first one counts one home instead of
  // two.
  expect(data.records.map(({ guid, prpCount }) => [guid, prpCount])).toEqual([
    [third, 2],
    [first, 1],
  ]);
  const card = await customer.get('/real/house/order/customer/getItemByGuid/v2', { orderGuid: second });
  expect(card.message).toContain('已取消');
});

test('whoever was about to see a home that is sold hears of it, and her viewing goes on without it', async () => {
  const { customer, order } = await freshOrder();
  const orderGuid = (await customer.post(BOOK, order)).data;
  const house = requireHouse(brokerage(), order.houseGuid);
  // The house is marked as dealt before the event is emitted, so listeners find it already sold.
  setDealt(brokerage(), house.guid, true);
  brokerage().emit('houseDealt', house, { kind: 'sale', buyerGuid: 'another customer' });
  // Leaves the listeners a moment to finish, since the emit is not awaited.
  await new Promise((resolve) => setTimeout(resolve, 20));

  const notices = conversationOf(brokerage(), DEMO_CUSTOMER.accountGuid, 'corvelhouseaction').messages;
  expect(notices.at(-1)?.data).toContain(`您预约看房的“${house.title}”`);
  const { data } = await customer.get<ViewingOrder>('/real/house/order/customer/getItemByGuid/v2', { orderGuid });
  // The booking can still be opened, only without the sold home.
  expect(data.houseVos).toEqual([]);
});
