import type { RealHouse } from './house';

export interface CoinBalance {
  balance?: number;
  /** Earned today. */
  currentDay?: number;
}

/** A way to earn coins. */
export interface WelfareTask {
  welfareAllowanceType?: number;
  completeCount?: number;
  totalCount?: number;
  award?: number;
  /** Its title, and a line that explains it. */
  welfareAllowanceTypeDesc?: string;
  tip?: string;
}

/** Whether the task still earns coins. One without a total can be done again and again. */
export function isTaskOpen({ completeCount, totalCount }: WelfareTask): boolean {
  return !totalCount || completeCount !== totalCount;
}

/** A month's statement of coins. */
export interface WelfareRecord {
  /** All coins held; then those spent and earned in the month. */
  welfareAllowanceBalance?: number;
  pay?: number;
  income?: number;
  list?: { date?: string; record?: WelfareEntry[] }[];
}

export interface WelfareEntry {
  remark?: string;
  time?: string;
  /** The entry's own amount. */
  welfareAllowanceBalance?: number;
}

/** Coins that another customer has just earned. */
export interface CoinAward {
  customerMobile?: string;
  welfareAllowanceBalance?: number;
}

/** The contract behind a scanned code, and what each side may set against its commission. */
export interface QRCodeInfo {
  ContractId?: string | number;
  ContractNo?: string;
  /** "新房": a new home. */
  Trade?: string;
  OwnerAmount?: number;
  CustomerAmount?: number;
  Owners?: Pick<CoinDeduction, 'Mobile' | 'IdCard'>[];
  Customers?: Pick<CoinDeduction, 'Mobile' | 'IdCard'>[];
}

/** Coins set against the commission of a contract. */
export interface CoinDeduction {
  ContractId?: string | number;
  ContractNo?: string;
  Amount?: number | string;
  Mobile?: string;
  IdCard?: string;
  /** 2 for a new home, else 1. */
  deductionType: number;
  /** 4 for an owner, 3 for the other side. */
  type: number;
}

/** How many coins keep a house at the top for how many days. */
export interface HouseTopConfig {
  welfareOtherConfig?: { welfareHouseTOPConfig?: HouseTopOption[] };
}

export interface HouseTopOption {
  topSpend?: number;
  topDays?: number;
}

/** The customer's state in the invite-for-cash activity. */
export interface CashRewardActivity {
  currentAmount?: number;
  expireTime?: string;
  userCount?: number;
}

export interface CashHelpRecord {
  identifyName?: string;
  identifyAvatar?: string;
  /** Yuan. */
  amount?: number;
}

export interface CashPayoutRecord {
  nickName?: string;
  avatar?: string;
  friend?: boolean;
  peopleCount?: number;
  updateTime?: string;
}

/** The pictures of the posters that invite owners and clients. */
export interface PosterConfig {
  ownerDetailHeadBg?: string;
  clientDetailHeadBg?: string;
  ownerDetailBodyBg?: { url?: string }[];
  clientDetailBodyBg?: { url?: string }[];
  /** The pictures of what coins buy: vouchers, and a place at the top. */
  lotteryExchangeBg?: string;
  standExchangeBg?: string;
}

/** An activity that pays a red envelope for a share. */
export interface ShareCashActivity {
  guid?: string;
  agentGuid?: string;
  title?: string;
  minPrice?: number;
  maxPrice?: number;
  balance?: number;
}

/** A house of such an activity. Its `guid` is the activity's own; the house is found by its number. */
export interface AgentActivityHouse extends RealHouse {
  totalfloor?: number;
}
