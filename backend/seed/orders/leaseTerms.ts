import Big from 'big.js';
import type { PaymentMode, RentRoom } from '#/core/records/house';
import type { RentOrderConfig } from '#/core/records/onlineOrder';
import { type House, LEASE_OF_MODE } from '../houses/house';

/** Yuan a month for each square metre. */
const PROPERTY_FEE = 1.2;
const AGENCY_RATE = '0.08';

/** The terms on which a whole home is let online. */
export function termsOfHouse(house: House): RentOrderConfig | undefined {
  const { paymentModes = [] } = house;
  if (!house.depositStatus || paymentModes.length === 0) return undefined;
  return {
    ...termsOfModes(paymentModes),
    // Without it, each term has its own deposit.
    Deposit: house.serial % 2 ? paymentModes[0]?.depositMoney : undefined,
    PropertyFee: propertyFeeOf(house),
    PropertyFeePayer: house.serial % 3 ? '乙方' : '甲方',
  };
}

/** Yuan a month. */
export function propertyFeeOf({ buildingArea }: House): number {
  return Math.round(buildingArea * PROPERTY_FEE);
}

export function termsOfRoom({ paymentModeList = [] }: RentRoom): RentOrderConfig {
  return termsOfModes(paymentModeList);
}

/** For a renewal, which lives on the deposit that is held. */
export function withoutDeposit(terms: RentOrderConfig): RentOrderConfig {
  return { ...terms, Deposit: 0, LeaseTermList: terms.LeaseTermList?.map((term) => ({ ...term, depositMoney: 0 })) };
}

/** What the home's page asks for each way to pay is the rent of the lease that goes with it. */
function termsOfModes(modes: PaymentMode[]): RentOrderConfig {
  return {
    PaymentModeList: modes.map(({ payMode }) => payMode),
    LeaseTermList: modes.map(({ payMode = '', minRentPrice, depositMoney }) => ({
      Name: LEASE_OF_MODE[payMode],
      Rent: minRentPrice,
      depositMoney,
    })),
  };
}

/** What a tenant pays the brokerage: a share of the rent of all her months. */
export function agencyFeeOf(rent: number, months: number): number {
  return new Big(rent).times(months).times(AGENCY_RATE).toNumber();
}
