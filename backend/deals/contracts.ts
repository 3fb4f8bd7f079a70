import type { DealContract } from '#/core/records/deal';
import type { Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { forCustomer } from '../api/operation';
import { inScope } from '../api/scope';
import { marketOf } from '../market';
import { seededGuid } from '../seed/chance';
import type { Belonging } from '../seed/companies';
import { isDemo } from '../seed/customers';
import { demoHouses } from '../seed/houses/demoHouses';
import { askingPrice, RENT } from '../seed/houses/house';
import { DAY, startOfDay, timeText } from '../time';

export const contractOperations = [
  forCustomer.get('/house/customer/online/contract/status', (call) => inScope(contractsOf(call), call)),

  forCustomer.get(
    '/house/customer/online/contract/:guid',
    (call) => contractsOf(call).find(({ guid }) => guid === call.input.text('guid')) ?? refuse('未找到该合同', 404),
  ),
];

/** The demo customer has signed a lease, and is asked to sign a purchase. */
export function contractsOf({ brokerage, customer }: Owner): (DealContract & Belonging)[] {
  return (isDemo(customer) ? demoHouses(marketOf(brokerage), 1, 1) : []).map((house) => ({
    guid: seededGuid('contract', house.guid),
    contractId: house.houseId,
    contractTrade: house.tradeType,
    signStatusDesc: house.tradeType === RENT ? '已签' : '已发起签约',
    contractCreateDate: timeText(startOfDay(brokerage.now()) - (house.tradeType === RENT ? 60 : 2) * DAY),
    houseName: `${house.estateName} ${house.room}室${house.hall}厅`,
    houseImgUrl: house.coverImage,
    price: askingPrice(house),
    cityCode: house.cityCode,
    companyGuid: house.companyGuid,
    headCompanyGuid: house.headCompanyGuid,
    companyName: house.companyName,
  }));
}
