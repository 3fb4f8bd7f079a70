import { refuse } from '../api/envelope';
import { forCustomer } from '../api/operation';
import { refuseGoneHouse } from '../market';
import { termsOfHouse } from '../seed/orders/leaseTerms';
import { houseOfId } from './detail';

export const rentTermsOperations = [
  forCustomer.get(
    '/shop/onlineOrderRentHouse/getOnlineRentCfg',
    (call) => termsOfHouse(houseOfId(call, 'HouseId') ?? refuseGoneHouse()) ?? refuse('该房源暂不支持在线下定'),
  ),
];
