import type { RentRoom } from '#/core/records/house';
import type { RentOrderConfig } from '#/core/records/onlineOrder';
import { type House, LEASE_TERMS } from '../houses/house';

const PAYMENT_MODES = ['月付', '季付', '年付'];
/** Yuan a month for each square metre. */
const PROPERTY_FEE = 1.2;

/** The terms on which a whole home is let online: the longer the lease, the lower the rent. */
export function termsOfHouse(house: House): RentOrderConfig | undefined {
  const { rentPrice = 0, leaseTerms = [], paymentModes = [] } = house;
  if (!house.depositStatus || paymentModes.length === 0) return undefined;
  const term = (Name: string, Rent: number) => ({ Name, Rent, depositMoney: Rent });
  return {
    LeaseTermList: [
      ...(leaseTerms.includes(LEASE_TERMS.半年) ? [term('月租', rentPrice + 199)] : []),
      term('季租', rentPrice + 100),
      term('年租', rentPrice),
    ],
    PaymentModeList: PAYMENT_MODES,
    // Without it, each term has its own deposit.
    Deposit: house.serial % 2 ? rentPrice : undefined,
    PropertyFee: Math.round(house.buildingArea * PROPERTY_FEE),
    PropertyFeePayer: house.serial % 3 ? '乙方' : '甲方',
  };
}

/** A room has one term for each way to pay. */
export function termsOfRoom({ paymentModeList = [], leaseTermList = [] }: RentRoom): RentOrderConfig {
  return {
    PaymentModeList: paymentModeList.map(({ payMode }) => payMode),
    LeaseTermList: paymentModeList.map(({ minRentPrice, depositMoney }, i) => ({
      Name: leaseTermList[i]?.value,
      Rent: minRentPrice,
      depositMoney,
    })),
  };
}
