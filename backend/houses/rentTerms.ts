/*
 * Answers a customer who asks for the online rent terms of a house, leaving out the deposit when
 * leaseToRenew finds a lease to renew.
 */
import { refuse } from '../api/envelope';
import { forCustomer } from '../api/operation';
import { findHouse, refuseGoneHouse } from '../market';
import { leaseToRenew } from '../orders/houseOrders';
import { termsOfHouse, withoutDeposit } from '../seed/orders/leaseTerms';
import { houseOfId } from './detail';

export const rentTermsOperations = [
  forCustomer.get('/shop/onlineOrderRentHouse/getOnlineRentCfg', (call) => {
    const renewed = leaseToRenew(call, ({ houseId }) => houseId === call.input.requiredNumber('HouseId'));
    // A house not found by its id is looked up through the lease being renewed before the call is
    // refused.
    const house = houseOfId(call, 'HouseId') ?? findHouse(call.brokerage, renewed?.houseGuid) ?? refuseGoneHouse();
    const terms = termsOfHouse(house) ?? refuse('该房源暂不支持在线下定');
    return renewed ? withoutDeposit(terms) : terms;
  }),
];
