export interface FundListItem {
  Id?: string | number;
  ContractType?: string;
  Address?: string;
  FundNo?: string;
  /** Yuan. */
  HouseAmount?: number;
  TotalAmount?: number;
}

export interface EscrowList {
  Count?: number;
  FundList?: FundListItem[];
}

export interface TransferParty {
  name?: string;
  /** The account that receives money. */
  appGuid?: string;
}

export interface TransferParties {
  buyer?: TransferParty;
  seller?: TransferParty;
}

export interface TransferApplication {
  id?: FundListItem['Id'];
  receiveAccountGuid?: string;
  amount?: number | string;
  remark?: string;
}

/** A transfer that needs a party's consent. */
export interface FundApplyDetail {
  guid?: string;
  /** "待同意", "已完成" or "已拒绝". */
  itemStatus?: string;
  status?: string;
  applyName?: string;
  amount?: number;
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
}

export interface FundDetailWithAmount {
  Buyer?: FundParty;
  Seller?: FundParty;
  Amount?: { Items?: unknown[]; FKAmount?: number };
  Status?: number;
}

export interface FundParty {
  Name?: string;
  BankName?: string;
  BankAccount?: string;
}
