import Big from 'big.js';
import type { RentOrder, RentOrderConfig } from '#/core/records/onlineOrder';
import { rowsOf } from '#/core/rows';

const AGENCY_RATE = '0.08';
const LANDLORD = '甲方';

/** A lease by the day is reckoned like one by the month. */
const TERM_MONTHS: Record<string, number> = { 日租: 1, 月租: 1, 季租: 3, 年租: 12 };
const PAYMENT_MONTHS: Record<string, number> = { 日付: 1, 月付: 1, 季付: 3, 年付: 12 };
const LONGER_THAN: Record<string, string[]> = { 月租: ['季付', '年付'], 季租: ['年付'], 年租: [] };

export interface LeaseChoice {
  term: string;
  mode: string;
  /** Yuan a month. */
  rent: number;
}

/** In yuan, exact. A `total` of 0 means that this choice cannot be ordered. */
export function leaseCosts(config: RentOrderConfig, { term, mode, rent }: LeaseChoice) {
  const termMonths = TERM_MONTHS[term];
  const paymentMonths = PAYMENT_MONTHS[mode] ?? 0;
  const monthlyFee = config.PropertyFeePayer === LANDLORD || !term ? 0 : config.PropertyFee;
  const termDeposit = rowsOf(config.LeaseTermList).find(({ Name }) => Name === term)?.depositMoney;

  const deposit = exact(config.Deposit).gt(0) ? exact(config.Deposit) : exact(termDeposit);
  const propertyFee = exact(monthlyFee).times(termMonths ?? 1);
  const agencyFee = exact(rent)
    .times(termMonths ?? 0)
    .times(AGENCY_RATE);
  const periodRent = exact(rent).times(paymentMonths);
  return {
    deposit: deposit.toNumber(),
    propertyFee: propertyFee.toNumber(),
    agencyFee: agencyFee.toNumber(),
    periodRent: periodRent.toNumber(),
    total: paymentMonths ? periodRent.plus(agencyFee).plus(propertyFee).plus(deposit).toNumber() : 0,
  };
}

/** What the first payment of an order came to, of which its record has only the parts. */
export function paidForLease({ rentPrice, payWay = '', ...order }: RentOrder): number | undefined {
  const months = PAYMENT_MONTHS[payWay];
  if (!months) return undefined;
  const { propertyFee, agencyFee, cashPledge } = order;
  return exact(rentPrice)
    .times(months)
    .plus(exact(propertyFee))
    .plus(exact(agencyFee))
    .plus(exact(cashPledge))
    .toNumber();
}

/** The ways to pay that are no longer than the term. */
export function paymentModesFor({ PaymentModeList }: RentOrderConfig, term: string): string[] {
  if (!term) return [];
  return rowsOf(PaymentModeList).flatMap((mode) => (mode && !LONGER_THAN[term]?.includes(mode) ? mode : []));
}

/** Of a month, a quarter or a year. */
export function isCountedInMonths(term: string): boolean {
  return term in LONGER_THAN;
}

/** What an order says of its months; 0 for days, and for what has no usual length. */
export function monthsOf({ term, mode }: LeaseChoice) {
  return {
    month: isCountedInMonths(term) ? TERM_MONTHS[term] : 0,
    payMonth: mode === '日付' ? 0 : (PAYMENT_MONTHS[mode] ?? 0),
  };
}

function exact(amount: number | undefined): Big {
  return new Big(Number(amount) || 0);
}
