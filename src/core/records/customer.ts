export interface Customer {
  guid?: string;
  /** The IM account, which is the push alias too. */
  accountGuid?: string;
  name?: string;
  nickName?: string;
  showName?: string;
  /** Whoever has one is logged in. */
  phone?: string;
  /** Some servers repeat the number under this name. */
  mobile?: string;
  avatar?: string;
  showAvatar?: string;
  /** "男" or "女". */
  sex?: string;
  /** The code with which the customer invites friends. */
  invitedCode?: string;
}

/** The account behind a login. It is stored whole, with whatever else the server puts in. */
export interface CustomerAccount {
  guid?: string;
  mobile?: string;
  /** Set once WeChat is bound. */
  appOpenId?: string;
  /** The profile page shows the developer's row. */
  showDev?: boolean;
  /** Where the developer mode mirrors answered requests. */
  devLogIP?: string;
}

export interface CustomerLogin {
  accessToken: string;
  account: CustomerAccount;
  customer: Customer;
}

/** What every way to log in answers: a list whose first element is the login. */
export type LoginResult = CustomerLogin[];

/** The customer as the server knows them from a WeChat authorisation. It goes back whole with the login. */
export interface CustomerRegisterVo {
  /** Set when a mobile number is bound already. */
  mobile?: string;
  nickName?: string;
  [field: string]: unknown;
}

export interface CustomerCounters {
  /** Houses viewed. */
  sellHouseCount?: number;
  rentHouseCount?: number;
  entrustCount?: number;
  /** Houses and agents followed. */
  sellAttentionCount?: number;
  rentAttentionCount?: number;
  agentAttentionCount?: number;
}

/** The picture whose characters must be typed before an SMS code is sent. */
export interface Captcha {
  /** A GIF file as Base64. */
  img?: string;
  uuid?: string;
}

/** A ready-made sentence of the chat. */
export interface QuickPhrase {
  guid?: string;
  content?: string;
  type?: number;
  top?: boolean;
}

/** What a customer tells to become a VIP, and the house that made them ask. */
export interface VipInformation {
  lastName: string;
  /** 1 "先生", 2 "女士". */
  sexCode: number;
  idCard: string;
  houseNo: string;
}
