export interface EscrowAccount {
  Id?: string | number;
}

export interface EscrowList {
  Count?: number;
  FundList?: EscrowAccount[];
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
  id?: EscrowAccount['Id'];
  receiveAccountGuid?: string;
  amount?: number | string;
  remark?: string;
}

/** A transfer that needs a party's consent. */
export interface EscrowTask {
  guid?: string;
  /** "待同意", "已完成" or "已拒绝". */
  itemStatus?: string;
}

export type EscrowStep = EscrowTask;
