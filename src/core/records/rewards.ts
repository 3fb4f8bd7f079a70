export interface CoinBalance {
  balance?: number;
  /** Earned today. */
  currentDay?: number;
}

/** A way to earn coins. It is done when both counts are equal. */
export interface WelfareTask {
  welfareAllowanceType?: number;
  completeCount?: number;
  totalCount?: number;
  award?: number;
}

/** A month's statement of coins. */
export type WelfareRecord = Record<string, unknown>;

/** Coins that another customer has just earned. */
export interface CoinAward {
  customerMobile?: string;
  welfareAllowanceBalance?: number;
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
  type: number;
}

/** How many coins keep a house at the top for how many days. */
export interface HouseTopConfig {
  welfareOtherConfig?: { welfareHouseTOPConfig?: { topSpend?: number; topDays?: number }[] };
}

/** The customer's state in the invite-for-cash activity. */
export interface CashActivity {
  currentAmount?: number;
  expireTime?: string;
  userCount?: number;
}

/** A friend who helped, or a customer who withdrew cash. */
export type CashActivityEntry = Record<string, unknown>;
