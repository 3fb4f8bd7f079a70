import { localBrokerage } from '#test/localBrokerage';
import { marketOf } from '../market';
import { DAY, timeText } from '../time';

const NUMBER = '/real/house/order/customer/orderItemNo';
const BOOK = '/real/house/order/customer/addOrUpdate';

const { brokerage, logIn } = localBrokerage();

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
  expect((await customer.post(BOOK, order)).data).toBe(first.data);
});

test.each([
  [{ houseGuid: 'gone' }, '该房源已下架'],
  [{ agentGuid: 'gone' }, '未找到该经纪人'],
  [{ appointStartDate: '2001-01-01 10:00:00' }, '看房时间已过，请重新选择'],
])('an order with %j is refused', async (fault, message) => {
  const { customer, order } = await freshOrder();
  expect(await customer.post(BOOK, { ...order, ...fault })).toMatchObject({ message });
});

test("another customer's number books nothing", async () => {
  const { order } = await freshOrder();
  const other = await logIn('13900139000');
  expect(await other.post(BOOK, order)).toMatchObject({ message: '预约单号无效，请重试' });
});
