import type { HouseVerification } from '#/core/records/owner';
import type { DemandVerification } from '#/core/records/viewing';
import type { Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { forCustomer } from '../api/operation';
import { seededGuid } from '../seed/chance';
import { type House, hasLift, RENT } from '../seed/houses/house';
import { ownHouses } from './ownHouses';

const WAITING = 0;
const EXPIRED = 9;

// What an agent has noted about a house or a wish counts only once the customer has confirmed it.
export const verificationOperations = [
  forCustomer.get('/real/customer/interview/houseDetail', (call): HouseVerification => {
    const house =
      ownHouses(call).find(({ houseId }) => houseId === call.input.number('HouseId')) ?? refuse('未找到您的房源', 404);
    return { detailData: { ...backOfficeHouse(house), OwnerConfirmStatus: WAITING, EmpContact: house.agent.mobile } };
  }),

  forCustomer.get('/real/customer/verify', (call): DemandVerification => {
    const { ConfirmStatus, ...detailData } =
      notedDemands(call).find(({ CustomerId }) => CustomerId === call.input.text('Guid')) ??
      refuse('未找到该需求', 404);
    return { ConfirmStatus, detailData };
  }),
];

/** A wish to buy that waits to be confirmed, and one to rent for which it is too late. */
export function notedDemands({ customer }: Owner) {
  const toBuy = { Trade: '买房', FirstPayMin: 60, FirstPayMax: 90, SquareMin: 90, SquareMax: 120, CountType: '三室' };
  const toRent = { Trade: '租房', FirstPayMax: 1800, SquareMin: 60, CountType: '二室' };
  return [
    { ...toBuy, ConfirmStatus: WAITING },
    { ...toRent, ConfirmStatus: EXPIRED },
  ].map((demand) => ({ ...demand, Usage: '住宅', CustomerId: seededGuid('demand', customer.guid, demand.Trade) }));
}

/** A house under the names that the back office gives its fields. */
export function backOfficeHouse(house: House) {
  return {
    HouseId: house.houseId,
    HouseGuid: house.guid,
    Trade: house.tradeType === RENT ? '出租' : '出售',
    AgentGuid: house.agent.guid,
    AgentName: house.agent.name,
    AgentMobile: house.agent.mobile,
    Cover: house.coverImage,
    EstateName: house.estateName,
    Room: house.room,
    Hall: house.hall,
    BathRoom: house.bathRoom,
    Square: house.buildingArea,
    Direction: house.orientation,
    Decoration: house.decorate,
    Usage: house.propertyTypeDesc,
    HasElevator: hasLift(house),
    Price: house.price,
    RentPrice: house.rentPrice,
    Untprice: house.unitPrice,
  };
}
