import type { RealHouse } from './house';

/** The id of a house or a contract in the brokerage's back office, whose records spell their fields with capitals. */
export type BackOfficeId = string | number;

/** A house that the customer owns. */
export interface OwnerHouse extends RealHouse {
  /** In the city-wide joint sale, and free to leave it. */
  unitedSell?: boolean;
  cancelUnitedSell?: boolean;
  /** A good room, or asked to become one. */
  goodHouse?: boolean;
  goodHouseUpgrade?: boolean;
  houseTop?: boolean;
}

/** With an `agentGuid` an agent took the house down; otherwise its owner did. */
export interface TakeDownReason {
  agentGuid?: string;
  postponementReason?: string;
}

export interface HouseVerification {
  /** The choices of the form. */
  paramData?: Record<string, unknown>;
  detailData?: VerifiedHouse;
}

export interface VerifiedHouse {
  HouseId?: BackOfficeId;
  HouseGuid?: string;
  AgentGuid?: string;
  /** 9: too late to confirm. */
  OwnerConfirmStatus?: number;
  VRUrl?: string;
  Photos?: unknown[];
  Attachs?: unknown[];
  Video?: unknown;
  EmpContact?: unknown;
  [editable: string]: unknown;
}

/** The owner's word that an agent came to the house. Positions are "lng,lat". */
export interface InterviewConfirmation {
  HouseId?: BackOfficeId;
  OwnerCoordinate?: string;
  EmpCoordinate?: string;
  CompanyGuid?: string;
  EmpId?: BackOfficeId;
  AgentGuid?: string;
  HouseGuid?: string;
}

export interface InterviewRating {
  Id?: BackOfficeId;
  OwnerComment?: string;
  OwnerCommentIsVisible?: boolean;
  ScoreFromOwner?: number;
}

export interface AttachmentKind {
  FieldName?: string;
  UploadQuantity?: number;
}

export interface CertificateUpload {
  HouseId?: BackOfficeId;
  /** The pictures of each kind. */
  Attachs: { Name?: string; Value: string[] }[];
  Guid?: string;
  CityCode?: string;
}

/** Where a company keeps the videos of houses. */
export interface VideoStore {
  AccessKey: string;
  SecretKey: string;
  Bucket: string;
  Domain: string;
}

export interface HouseVideoUpload {
  Mobile?: string;
  VideoInfo: { PrpId?: BackOfficeId; MediaUrl?: string; ImgUrl?: string; MediaMp4Url?: string; Description: string };
  CityCode?: string;
}

export interface JointSaleSigning {
  /** 1: no agent is chosen yet. 2: the agreement exists. */
  step?: number;
  signUrl?: string;
  agentGuid?: string;
  contractId?: BackOfficeId;
}

export interface JointSaleParameters {
  ContractId?: BackOfficeId;
  result?: { Value?: string }[];
  /** 1 locks the form. */
  type?: number;
  Address?: string;
  Price?: number;
  ReservePrice?: number;
}

export interface JointSaleTerms {
  Address?: string;
  Price?: number | string;
  MinPrice?: number | string;
  Commission?: number | string;
  HouseUsage?: string;
}

export interface JointSaleAgreement {
  ContractId?: BackOfficeId;
  HtmlUrl?: string;
  PdfUrl?: string;
}

/** The blocks of a city's activity and agreement pages. */
export interface CityActivityPages {
  citySellActivityObj?: ActivityPageBlock[];
  goodRoomActivityObj?: ActivityPageBlock[];
  citySellAgreementObj?: ActivityPageBlock[];
  citySellAgreementBrokerageObj?: ActivityPageBlock[];
}

export interface ActivityPageBlock {
  level?: number;
  header?: string;
  title?: string;
  content?: { image?: string; header?: string; title?: string; content?: string }[];
}

export interface GoodHouseContract {
  Status?: number | string;
  SignUrl?: string;
}

export interface WeekStatistics {
  visitOfWeek?: number;
  attentionOfWeek?: number;
  takeLookOfWeek?: number;
}

export interface WeekComparison {
  currentWeekStatistics?: WeekStatistics;
  lastWeekStatistics?: WeekStatistics;
}

export interface EstateWeekFigures {
  contractPrice?: number;
  contractDay?: number;
  contractPriceAdjust?: number;
}

export interface HouseTopReport {
  currentWeekStatisticsVo?: WeekStatistics;
  carouselText?: string[];
}

export interface WeekEvent {
  type?: string | number;
  time?: string;
}

/** A house that the joint sale sold, and after how many days. */
export interface JointSaleDeal {
  estate?: string;
  day?: number;
}
