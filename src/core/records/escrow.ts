export interface FundListItem {
  Id?: string | number;
  ContractType?: string;
  Address?: string;
  FundNo?: string;
  /** Yuan. */
  HouseAmount?: number;
  TotalAmount?: number;
  /** The way of custody. */
  MonitorName?: string;
  /** "End": the amounts show, and money may be transferred. */
  Status?: string;
  ContractStatus?: string;
}

export interface EscrowList {
  Count?: number;
  FundList?: FundListItem[];
}

export interface FundPayee {
  name?: string;
  /** The account that receives money. */
  appGuid?: string;
}

export interface TransferParties {
  buyer?: FundPayee;
  seller?: FundPayee;
}

export interface TransferApplication {
  id?: FundListItem['Id'];
  receiveAccountGuid?: string;
  amount?: number | string;
  remark?: string;
}

/** A transfer in the to-do list. */
export interface FundApplyItem {
  applyGuid?: string;
  /** "待同意", "已完成" or "已拒绝". */
  status?: string;
  operateTime?: string;
  updateTime?: string;
}

/** A transfer that needs a party's consent. */
export interface FundApplyDetail {
  guid?: string;
  /** "待同意", "已完成" or "已拒绝". */
  itemStatus?: string;
  status?: string;
  applyName?: string;
  amount?: number;
  remark?: string;
  withAmount?: { Items?: FundAmountItem[] };
  /** The payee. */
  receiveName?: string;
  bankName?: string;
  bankAccount?: string;
}

export interface FundApplyStep {
  operateTime?: string;
  type?: string;
  name?: string;
}

export interface FundDetail {
  /** "签约完成", "待签约" or "待他人签约". */
  Status?: string;
  CreateDate?: string;
  FundNo?: string;
  Address?: string;
  Creator?: string;
  PayUserName?: string;
  ReceiveUserName?: string;
  Amount?: { TotalMoney?: number; AccountItem?: FundAccountItem[] };
  MyContract?: { SignUrl?: string; Creator?: string; FundProgress?: FundSignStep[] };
}

export interface FundDetailWithAmount {
  Buyer?: FundParty;
  Seller?: FundParty;
  /** `FKAmount` is the house money. */
  Amount?: { Items?: FundAmountItem[]; FKAmount?: number };
  Status?: number;
}

export interface FundParty {
  Name?: string;
  BankName?: string;
  BankAccount?: string;
}

export interface FundAccountItem {
  /** "房款" is the house money. */
  Name?: string;
  Money?: number;
  UnFreeze?: boolean;
}

/** When a party agreed. */
export interface FundSignStep {
  Name?: string;
  Status?: string;
  CreateDate?: string;
}

export interface FundAmountItem {
  Name?: string;
  /** Agreed, paid in and unfrozen, in yuan. */
  YueDingMoney?: number;
  YiFuMoney?: number;
  JieDongMoney?: number;
}
