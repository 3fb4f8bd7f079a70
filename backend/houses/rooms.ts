/*
 * Serves the rooms of a rental, as the list for one house and singly by room id. Both routes build
 * rooms with seedRooms and pass them through asOfferedTo, which sets the deposit to zero for a
 * caller who can renew that room's lease.
 */
import type { RentRoom } from '#/core/records/house';
import { refuse } from '../api/envelope';
import { type Call, forAnyone } from '../api/operation';
import { marketOf, refuseGoneHouse } from '../market';
import { leaseToRenew } from '../orders/houseOrders';
import { RENT_STATUS } from '../orders/order';
import { leaseOrdersOf } from '../orders/store';
import { seedRooms } from '../seed/houses/rooms';
import { houseOfId } from './detail';

export const roomOperations = [
  // A room that is let is shown to its tenant alone.
  forAnyone.get('/real/customer/realhouse/room/detail', (call) => {
    const rooms = seedRooms(houseOfId(call) ?? refuseGoneHouse());
    // A lease that is no longer signed still holds its room as long as it keeps the deposit.
    const leases = leaseOrdersOf(call.brokerage).filter(
      ({ status, keepsDeposit }) => status === RENT_STATUS.signed || keepsDeposit,
    );
    const isLet = (roomId: unknown) =>
      leases.some((lease) => lease.roomId === roomId && lease.buyerGuid !== call.customer?.guid);
    return rooms.filter(({ roomId }) => !isLet(roomId)).map((room) => asOfferedTo(call, room));
  }),

  forAnyone.get('/real/customer/realhouse/room/detail/single', (call): RentRoom => {
    const roomId = call.input.requiredNumber('roomId');
    // The room id does not tell the house, so the rooms of all houses on the market are built and
    // searched.
    const rooms = marketOf(call.brokerage).houses.flatMap(seedRooms);
    return asOfferedTo(call, rooms.find((one) => one.roomId === roomId) ?? refuse('该房间已下架', 404));
  }),
];

/** Its tenant can only renew her lease, which lives on the deposit that is held. */
function asOfferedTo(call: Call, room: RentRoom): RentRoom {
  if (!leaseToRenew(call, (lease) => lease.roomId === room.roomId)) return room;
  // Room and payment modes are copied, so the zero stays in this answer.
  return { ...room, paymentModeList: room.paymentModeList?.map((mode) => ({ ...mode, depositMoney: 0 })) };
}
