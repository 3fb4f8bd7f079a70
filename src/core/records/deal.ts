export interface DealOrder {
  guid?: string;
  /** 4: shown by `houseName` and `address`. */
  statusCode?: number;
  statusDesc?: string;
  signStatusDesc?: string;
  houseImgUrl?: string;
  houseName?: string;
  address?: string;
  price?: number;
  contractCreateDate?: string;
  cityCode?: string;
  companyGuid?: string;
}

/** A contract that is signed online. */
export interface DealContract
  extends Pick<DealOrder, 'guid' | 'houseImgUrl' | 'houseName' | 'contractCreateDate' | 'price'> {
  contractId?: string | number;
  /** Not in every record. An order knows its contract by this number alone. */
  contractNo?: string;
  /** 1: a lease. */
  contractTrade?: number;
  /** "已发起签约" while `signUrl` waits for a signature, "已签" once `contractUrl` holds it. */
  signStatusDesc?: string;
  signUrl?: string;
  contractUrl?: string;
  /** 1: withdrawn. */
  revokeStatus?: number;
}

export interface ContractStep {
  StepName?: string;
  CreateDate?: string;
  Status?: string;
  Info?: string;
  BuyerName?: string;
  SellerName?: string;
  /** The staff in charge. */
  Mobile?: { Name?: string; Mobile?: string }[];
}

/** How far one party of a contract has got with signing. */
export interface SigningParty {
  creatorName?: string;
  contractCreateDate?: string;
  contractTrade?: number;
  /** The role, such as "卖方". */
  personType?: string;
  name?: string;
  signStatusDesc?: string;
}

export interface DealSchedule {
  contract?: DealContract &
    DealOrder & {
      /** 1: the customer is the owner. 0: the buyer or tenant. */
      personTypeCode?: number;
      /** The two commissions, in yuan. */
      ownerComm?: number;
      custComm?: number;
    };
  companyGuid?: string;
  cityCode?: string;
  step?: ContractStep[];
}

/** A contract that was signed in a shop, as the back office keeps it. */
export interface OfflineContract {
  ContractId?: string | number;
  ContractDate?: string;
  CoverImage?: string;
  HouseName?: string;
  Price?: number;
  /** "出租" marks a rental. */
  Trade?: string;
  /** Only the detail has the rest. */
  Commission?: number;
  CommissionName?: string;
  WarrantSteps?: ContractStep[];
  ContractHtmlUrl?: string;
  HouseInfo?: Pick<OfflineContract, 'Trade' | 'CoverImage' | 'HouseName' | 'ContractDate' | 'Price'>;
}

export interface ServicePromiseGroup {
  articlePromiseCategoryDto?: { guid?: string; title?: string; icon?: string };
  articlePromiseDtos?: ServicePromise[];
}

export interface ServicePromise {
  /** Of its article. */
  guid?: string;
  cityCode?: string;
  /** The short label; `articleTitle` heads the article. */
  title?: string;
  articleTitle?: string;
  description?: string;
  icon?: string;
  value?: string;
}

export interface RiskVideo {
  /** The video must be watched before a deal. */
  switchRiskVideo?: boolean;
  title?: string;
  description?: string;
  icon?: string;
  content?: string;
}

type RealNameQuestion = 'customerIdentType' | 'idPhotoOptional' | 'certType' | 'verifyedWay';
type RealNameAnswer = string | number | boolean;

/** How the customer may prove who they are, and how they chose to. */
export type RealNameOptions = Partial<Record<RealNameQuestion, { key?: string; value?: RealNameAnswer }[]>>;
export type RealNameChoice = Partial<Record<RealNameQuestion, RealNameAnswer>>;
