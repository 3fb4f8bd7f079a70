/*
 * Checks the room operations against a local brokerage: price, lookup by id, who sees a let room,
 * and the deposit on renewal. Houses and leases are picked from the brokerage's own data, so the
 * cases need a shared rental and a signed lease of a room in it.
 */
import type { RentRoom } from '#/core/records/house';
import { type Caller, localBrokerage } from '#test/localBrokerage';
import { marketOf } from '../market';
import { RENT_STATUS } from '../orders/order';
import { leaseOrdersOf } from '../orders/store';
import { OTHER_CUSTOMER } from '../seed/customers';

const { brokerage, guest, logIn } = localBrokerage();

test('each room of a shared rental costs what the home is advertised for, and is found by its id', async () => {
  const house = marketOf(brokerage()).houses.find(({ rentTypeCode }) => rentTypeCode === 2);
  const { data: rooms } = await guest.get<RentRoom[]>('/real/customer/realhouse/room/detail', {
    houseId: house?.houseId,
  });
  expect(rooms).toHaveLength(house?.room ?? 0);
  // Sets on both sides: a single room at another price would add a second member and fail.
  expect(new Set(rooms.map((room) => room.paymentModeList?.[0]?.rentPrice))).toEqual(new Set([house?.rentPrice]));

  const single = await guest.get('/real/customer/realhouse/room/detail/single', { roomId: rooms[1]?.roomId });
  expect(single.data).toEqual(rooms[1]);
});

const leaseOfRoom = () =>
  leaseOrdersOf(brokerage()).find(({ status, roomId }) => roomId && status === RENT_STATUS.signed);

test('a room that is let is shown to its tenant alone', async () => {
  const lease = leaseOfRoom();
  const shows = async (who: Caller) => {
    const { data } = await who.get<RentRoom[]>('/real/customer/realhouse/room/detail', { houseId: lease?.houseId });
    return data.some(({ roomId }) => roomId === lease?.roomId);
  };
  // In order: the default login, who must be the lease's buyer, then another customer, then a
  // guest.
  expect([await shows(await logIn()), await shows(await logIn(OTHER_CUSTOMER.phone)), await shows(guest)]).toEqual([
    true,
    false,
    false,
  ]);
});

test('a tenant renews her room without a second deposit, from the list as from her order, and pays one for the others', async () => {
  const [her, lease] = [await logIn(), leaseOfRoom()];
  const { data: rooms } = await her.get<RentRoom[]>('/real/customer/realhouse/room/detail', {
    houseId: lease?.houseId,
  });
  const asksDeposit = ({ paymentModeList = [] }: RentRoom) => paymentModeList.some(({ depositMoney }) => depositMoney);
  // With her own room alone in the list, the next check could not show that the others still ask
  // for a deposit.
  expect(rooms.length).toBeGreaterThan(1);
  expect(rooms.filter((room) => !asksDeposit(room)).map(({ roomId }) => roomId)).toEqual([lease?.roomId]);

  // The single room must carry the same waived deposit as its entry in the list.
  const single = await her.get('/real/customer/realhouse/room/detail/single', { roomId: lease?.roomId });
  expect(rooms).toContainEqual(single.data);
});
