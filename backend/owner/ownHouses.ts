import type { GoodHouseContract, OwnerHouse, TakeDownReason } from '#/core/records/owner';
import type { Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { forCustomer } from '../api/operation';
import { inScope } from '../api/scope';
import { marketOf } from '../market';
import { isDemo } from '../seed/customers';
import { LESHAN } from '../seed/geography';
import { type House, isHome, RENT, SALE } from '../seed/houses/house';

const TAKEN_DOWN = 1;

export type OwnHouse = House & Pick<OwnerHouse, 'status' | 'unitedSell' | 'goodHouse'> & { takeDown?: TakeDownReason };

export const ownHouseOperations = [
  forCustomer.get('/real/customer/verify/houseList/v2', (call) => {
    const trade = call.input.number('tradeType');
    const isListedOnly = call.input.number('status') === 0;
    return inScope(ownHouses(call), call).filter(
      (house) => (!trade || house.tradeType === trade) && !(isListedOnly && house.status),
    );
  }),

  forCustomer.get(
    '/real/customer/verify/downShelfReason',
    (call) => requireOwnHouse(call, call.input.text('guid')).takeDown ?? refuse('该房源没有下架'),
  ),

  forCustomer.get('/real/ownerRealNameEntrust/mySelfContract', (call): GoodHouseContract[] =>
    inScope(ownHouses(call), call)
      .filter((house) => house.goodHouse)
      .map(() => ({ Status: '已签' })),
  ),
];

/**
 * The demo customer is selling the two rooms that she has outgrown and, with every promotion, her parents' flat.
 * She lets a third. Of two earlier listings she took one down herself, and her agent the other.
 */
export function ownHouses({ brokerage, customer }: Owner): OwnHouse[] {
  if (!isDemo(customer)) return [];
  const { houses, withdrawn } = marketOf(brokerage);
  const homes = houses.filter((house) => house.cityCode === LESHAN.code && isHome(house));
  const last = (tradeType: number, room: number) =>
    homes.filter((house) => house.tradeType === tradeType && house.room === room).slice(-1);
  const reasonOf = (house: House): TakeDownReason =>
    house.tradeType === RENT ? { agentGuid: house.agent.guid } : { postponementReason: '家里商量后决定先自住' };

  return [
    ...last(SALE, 2),
    ...last(SALE, 3).map((house) => ({ ...house, unitedSell: true, goodHouse: true })),
    ...last(RENT, 1),
    ...withdrawn.slice(-2).map((house) => ({ ...house, status: TAKEN_DOWN, takeDown: reasonOf(house) })),
  ];
}

export function requireOwnHouse(owner: Owner, guid: string | undefined): OwnHouse {
  return ownHouses(owner).find((house) => house.guid === guid) ?? refuse('未找到您的房源', 404);
}
