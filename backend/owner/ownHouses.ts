import type { GoodHouseContract } from '#/core/records/owner';
import type { Owner } from '../accounts/customerState';
import { forCustomer } from '../api/operation';
import { marketOf } from '../market';
import { inScope } from '../scope';
import { isDemo } from '../seed/customers';
import { LESHAN } from '../seed/geography';
import { type House, isHome, SALE } from '../seed/house';

export const ownHouseOperations = [
  forCustomer.get('/real/customer/verify/houseList/v2', (call) => {
    const trade = call.input.number('tradeType');
    return inScope(ownHouses(call), call).filter((house) => !trade || house.tradeType === trade);
  }),

  forCustomer.get('/real/ownerRealNameEntrust/mySelfContract', (call): GoodHouseContract[] =>
    inScope(ownHouses(call), call).map(() => ({ Status: '已签' })),
  ),
];

/** The demo customer is selling the two rooms that she has outgrown. */
export function ownHouses({ brokerage, customer }: Owner): House[] {
  if (!isDemo(customer)) return [];
  const isHers = (house: House) =>
    house.cityCode === LESHAN.code && house.tradeType === SALE && isHome(house) && house.room === 2;
  return marketOf(brokerage).houses.filter(isHers).slice(-1);
}
