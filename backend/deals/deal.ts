import { wanToYuan } from '#/services/money';
import type { Brokerage } from '../brokerage';
import type { Belonging } from '../seed/companies';
import { LEASE_CONTRACT, SALE_CONTRACT } from '../seed/deals/agreements';
import { RENT, type Trade } from '../seed/houses/house';
import { agencyFeeOf } from '../seed/orders/leaseTerms';
import { type Draft, openPaper, type Paper } from './signing/papers';

export interface Person {
  name: string;
  /** Absent for somebody without an account. */
  customerGuid?: string;
}

export type Side = 'buyer' | 'seller';

/** A sale or a lease that is signed online. How far the signing has got, its paper says, which has the same guid. */
export interface Deal extends Belonging, Record<Side, Person> {
  guid: string;
  contractId: number;
  trade: Trade;
  houseName: string;
  address: string;
  cover: string;
  /** In 万 for a sale, in yuan a month for a lease. */
  price: number;
  /** Of a lease that was ordered online, as its order has it. */
  agencyFee?: number;
  /** In yuan, what the buyer has paid of the price before the contract. */
  earnest?: number;
  agent: { Name: string; Mobile: string };
  createdAt: number;
}

export const SIDES: Side[] = ['buyer', 'seller'];

export function sideOf(deal: Deal, customer: { guid: string }): Side | undefined {
  return SIDES.find((side) => deal[side].customerGuid === customer.guid);
}

export function contractNoOf({ trade, contractId }: Pick<Deal, 'trade' | 'contractId'>): string {
  return `${trade === RENT ? 'ZL' : 'MM'}${contractId}`;
}

export function yuanOf({ trade, price }: Deal): number {
  return trade === RENT ? price : Math.round(wanToYuan(price));
}

/** The price without the two per cent that are held back until the house is handed over. */
export function houseMoneyOf(deal: Deal): number {
  return Math.round(yuanOf(deal) * 0.98);
}

/** One per cent of a sale. A lease is signed for a year, unless its order says otherwise. */
export function commissionOf(deal: Deal): number {
  return deal.trade === RENT ? (deal.agencyFee ?? agencyFeeOf(deal.price, 12)) : Math.round(yuanOf(deal) / 100);
}

/** Lays the contract out for both parties. `signedAt` is for the seed. */
export function openContract(brokerage: Brokerage, deal: Deal, terms: Draft['facts'] = [], signedAt?: number): Paper {
  const isLease = deal.trade === RENT;
  return openPaper(brokerage, deal.guid, {
    agreement: isLease ? LEASE_CONTRACT : SALE_CONTRACT,
    facts: [
      ['合同编号', contractNoOf(deal)],
      ['房屋', deal.houseName],
      ['地址', deal.address],
      isLease ? ['租金', `${deal.price}元/月`] : ['成交价', `${yuanOf(deal)}元`],
      ...terms,
    ],
    parties: [
      { role: isLease ? '出租方' : '卖方', ...deal.seller, signedAt },
      { role: isLease ? '承租方' : '买方', ...deal.buyer, signedAt },
    ],
    createdAt: deal.createdAt,
  });
}
