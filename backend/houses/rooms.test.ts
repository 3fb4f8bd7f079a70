import type { RentRoom } from '#/core/records/house';
import { localBrokerage } from '#test/localBrokerage';
import { marketOf } from '../market';

const { brokerage, guest } = localBrokerage();

test('each room of a shared rental costs what the home is advertised for, and is found by its id', async () => {
  const house = marketOf(brokerage()).houses.find(({ rentTypeCode }) => rentTypeCode === 2);
  const { data: rooms } = await guest.get<RentRoom[]>('/real/customer/realhouse/room/detail', {
    houseId: house?.houseId,
  });
  expect(rooms).toHaveLength(house?.room ?? 0);
  expect(new Set(rooms.map((room) => room.paymentModeList?.[0]?.rentPrice))).toEqual(new Set([house?.rentPrice]));

  const single = await guest.get('/real/customer/realhouse/room/detail/single', { roomId: rooms[1]?.roomId });
  expect(single.data).toEqual(rooms[1]);
});
