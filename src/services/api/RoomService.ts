import type { EstateRank } from '#/core/records/estate';
import type { RealHouse, RentRoom } from '#/core/records/house';
import type { ViewingVisitor } from '#/core/records/viewing';
import { pathGet, pathGetOf, pathPost } from '../call';
import type { OfEstate } from './params';

type ByHouseId = Pick<RealHouse, 'houseId'>;
type ByRoomId = Pick<RentRoom, 'roomId'>;

/** The rooms of shared rentals, and three neighbours that use the same client. */
export const RoomService = {
  getRoomList: pathGet<ByHouseId, RentRoom[]>('/real/customer/realhouse/room/detail'),
  getRoomDetail: pathGet<ByRoomId, RentRoom>('/real/customer/realhouse/room/detail/single'),
  /** Fails when the room cannot be let again. */
  getRoomRelet: pathGetOf<ByHouseId & ByRoomId>('/shop/onlineOrderRentHouse/getRoomRelet', { scope: true }),

  getHouseDetailById: pathGet<ByHouseId, RealHouse>('/real/customer/realhouse/getHouseDetailByHouseId'),
  addOrderCustomer: pathPost<ViewingVisitor>('/real/house/order/agent/customer'),
  getEstateTop: pathGetOf<OfEstate, EstateRank>('/house/customer/house/estate/top/deal', { scope: true, city: true }),
};
