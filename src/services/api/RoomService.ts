/*
 * Reads the rooms of a shared rental, checks whether a room can be let again, and adds requests
 * for a house by id, an order's customer and an estate's rank. Members write out their path and
 * pass `PATH_API`, which is spread into a new object where flags are added, leaving the shared one
 * unchanged.
 */
import type { EstateRank } from '#/core/records/estate';
import type { RealHouse, RentRoom } from '#/core/records/house';
import type { ViewingVisitor } from '#/core/records/viewing';
import { get, getOf, PATH_API, post } from '../call';
import type { OfEstate } from './params';

/**
 * `Pick` ties the id to the record, so its type changes along with `RealHouse`.
 */
type ByHouseId = Pick<RealHouse, 'houseId'>;
/**
 * `getRoomDetail` takes this alone; `getRoomRelet` takes it together with the house's id.
 */
type ByRoomId = Pick<RentRoom, 'roomId'>;

/** The rooms of shared rentals, and three neighbours of the same manner. */
export const RoomService = {
  getRoomList: get<ByHouseId, RentRoom[]>('/real/customer/realhouse/room/detail', PATH_API),
  getRoomDetail: get<ByRoomId, RentRoom>('/real/customer/realhouse/room/detail/single', PATH_API),
  /** Fails when the room cannot be let again. */
  getRoomRelet: getOf<ByHouseId & ByRoomId>('/shop/onlineOrderRentHouse/getRoomRelet', { ...PATH_API, scope: true }),

  getHouseDetailById: get<ByHouseId, RealHouse>('/real/customer/realhouse/getHouseDetailByHouseId', PATH_API),
  addOrderCustomer: post<ViewingVisitor>('/real/house/order/agent/customer', PATH_API),
  getEstateTop: getOf<OfEstate, EstateRank>('/house/customer/house/estate/top/deal', {
    ...PATH_API,
    scope: true,
    city: true,
  }),
};
