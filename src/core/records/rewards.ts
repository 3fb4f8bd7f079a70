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

export interface CashActivityHelp {
  identifyName?: string;
  identifyAvatar?: string;
  /** Yuan. */
  amount?: number;
}

export interface CashActivityPayout {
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
}

/** An activity that pays a red envelope for a share. */
export interface ShareActivity {
  guid?: string;
  agentGuid?: string;
  title?: string;
  minPrice?: number;
  maxPrice?: number;
  balance?: number;
}
