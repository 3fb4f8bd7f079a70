import type { RentRoom } from '#/core/records/house';
import { localBrokerage } from '#test/localBrokerage';
import { marketOf } from '../market';

const { brokerage, guest } = localBrokerage();

test('a shared rental is advertised for the rent of its cheapest room, and each room is found by its id', async () => {
  const house = marketOf(brokerage()).houses.find(({ rentTypeCode }) => rentTypeCode === 2);
  const { data: rooms } = await guest.get<RentRoom[]>('/real/customer/realhouse/room/detail', {
    houseId: house?.houseId,
  });
  expect(rooms).toHaveLength(house?.room ?? 0);
  expect(Math.min(...rooms.map((room) => room.paymentModeList?.[0]?.rentPrice ?? 0))).toBe(house?.rentPrice);

  const single = await guest.get('/real/customer/realhouse/room/detail/single', { roomId: rooms[1]?.roomId });
  expect(single.data).toEqual(rooms[1]);
});
