import type { RentOrderConfig } from '#/core/records/onlineOrder';
import { refuse } from '../api/envelope';
import { forCustomer } from '../api/operation';
import { refuseGoneHouse } from '../market';
import { LEASE_TERMS } from '../seed/houses/house';
import { houseOfId } from './detail';

export const rentTermsOperations = [
  forCustomer.get('/shop/onlineOrderRentHouse/getOnlineRentCfg', (call): RentOrderConfig => {
    const house = houseOfId(call, 'HouseId') ?? refuseGoneHouse();
    const { paymentModes = [], leaseTerms = [], rentPrice, trueRentPrice } = house;
    if (!house.depositStatus || paymentModes.length === 0) refuse('该房源暂不支持在线下定');

    const offered = Object.entries(LEASE_TERMS).filter(([, code]) => leaseTerms.includes(code));
    return {
      PaymentModeList: paymentModes.map((mode) => mode.payMode),
      LeaseTermList: offered.map(([Name, code]) => ({
        Name,
        Rent: code === LEASE_TERMS.一年 ? trueRentPrice : rentPrice,
        depositMoney: rentPrice,
      })),
      Deposit: rentPrice,
    };
  }),
];
