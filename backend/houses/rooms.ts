import { refuse } from '../api/envelope';
import { forAnyone } from '../api/operation';
import { marketOf, refuseGoneHouse } from '../market';
import { seedRooms } from '../seed/houses/rooms';
import { houseOfId } from './detail';

export const roomOperations = [
  forAnyone.get('/real/customer/realhouse/room/detail', (call) => seedRooms(houseOfId(call) ?? refuseGoneHouse())),

  forAnyone.get('/real/customer/realhouse/room/detail/single', ({ brokerage, input }) => {
    const roomId = input.requiredNumber('roomId');
    const rooms = marketOf(brokerage).houses.flatMap(seedRooms);
    return rooms.find((room) => room.roomId === roomId) ?? refuse('该房间已下架', 404);
  }),
];
