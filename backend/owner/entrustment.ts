import type { FiledPhoto, TakeDownReason, UnitedSellParams } from '#/core/records/owner';
import type { ListedEstate } from '../seed/estates';
import { type House, SALE } from '../seed/houses/house';

/** The values of `OwnerConfirmStatus`. */
export const CONFIRM = { waiting: 0, confirmed: 1, done: 3, expired: 9, ownEdit: -1 } as const;

/** Why a house is down after its deal. It cannot be put on offer again. */
export const DEALT = '房源已成交';

/** Owners know no other state of a house than on offer and down, so this is why a recorded one is not on offer yet. */
const UNCHECKED: TakeDownReason = { postponementReason: '待您核对' };

/** What the back office keeps about a house beside its page in the market, and whose it is. */
export interface Entrustment {
  customerGuid: string;
  /** The very record that the market holds, while it is published or taken down. */
  house: House;
  /** An estate that the market did not know before. */
  newEstate?: ListedEstate;
  isPublished: boolean;
  takeDown?: TakeDownReason;
  /** One of `CONFIRM`. */
  confirmStatus: number;
  canEdit: boolean;
  roomNo: string;
  /** The rent of a house for sale that its owner would also let. */
  alsoForRent?: number;
  terms: OwnTerms;
  certificates: Record<string, FiledPhoto[]>;
  goodHouse?: ServiceAgreement;
  jointSale?: JointSale;
  /** Chosen when she entrusted the house. They begin once she has confirmed its record. */
  wantsGoodHouse?: boolean;
  wantsJointSale?: boolean;
  interview?: { at: number; score?: number; comment?: string; isVisibleToAgent?: boolean };
}

/** What only the owner and the agent know, but for the deposit. */
export interface OwnTerms {
  MinPrice?: number;
  MinRentPrice?: number;
  DepositMoney?: number;
  CurrentStatus: string;
  OwnStatus: string;
}

export interface ServiceAgreement {
  /** At the signing service. */
  paperId: string;
  agentGuid: string;
  createdAt: number;
  /** When the demo customer signed it, before the run. */
  seededSignature?: number;
}

export interface JointSale extends ServiceAgreement {
  contractId: string;
  terms: UnitedSellParams;
  isUploaded?: boolean;
  /** It waits for the signature or has it, and its terms are fixed. */
  isOffered?: boolean;
}

/** Nothing while it is on offer. */
export function downReasonOf({ isPublished, takeDown }: Entrustment): TakeDownReason | undefined {
  return takeDown ?? (isPublished ? undefined : UNCHECKED);
}

/** Unlike a let home, a sold one is its owner's no more. */
export function isSold({ house, takeDown }: Entrustment): boolean {
  return house.tradeType === SALE && takeDown?.postponementReason === DEALT;
}

/** As the agent first records it. */
export function newEntrustment(customerGuid: string, house: House, roomNo: string): Entrustment {
  const limits =
    house.tradeType === SALE
      ? { MinPrice: house.price }
      : { MinRentPrice: house.rentPrice, DepositMoney: house.paymentModes?.[0]?.depositMoney };
  return {
    customerGuid,
    house,
    roomNo,
    isPublished: false,
    confirmStatus: CONFIRM.waiting,
    canEdit: true,
    terms: { ...limits, CurrentStatus: house.tradeType === SALE ? '自住' : '空置', OwnStatus: '无抵押' },
    certificates: {},
  };
}
