import type { RentOrderConfig } from '#/core/records/onlineOrder';
import { refuse } from '../api/envelope';
import { forCustomer } from '../api/operation';
import { marketOf } from '../market';
import { LEASE_TERMS } from '../seed/houses/house';

export const rentTermsOperations = [
  forCustomer.get('/shop/onlineOrderRentHouse/getOnlineRentCfg', ({ brokerage, input }): RentOrderConfig => {
    const houseId = input.requiredNumber('HouseId');
    const house = marketOf(brokerage).houses.find((house) => house.houseId === houseId) ?? refuse('该房源已下架', 404);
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
