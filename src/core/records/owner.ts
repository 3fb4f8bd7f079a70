import type { Agent } from './agent';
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
  /** Anything but 0 or none: taken down. */
  status?: number;
}

/** With an `agentGuid` an agent took the house down; otherwise its owner did. */
export interface TakeDownReason {
  agentGuid?: string;
  postponementReason?: string;
}

export interface HouseVerification {
  /** The choices of the form. */
  paramData?: Partial<
    Record<'usage' | 'decoration' | 'direction' | 'currentStatus' | 'ownStatus', string[]> &
      Record<'countF' | 'countT' | 'countW', (number | string)[]>
  >;
  detailData?: VerifiedHouse;
}

/** A house as the back office records it. A figure that was edited is the typed text. */
export interface VerifiedHouse {
  HouseId?: BackOfficeId;
  /** Empty until it is published. */
  HouseGuid?: string;
  No?: string;
  EstateGuid?: string;
  AgentGuid?: string;
  /** The agent's number. */
  EmpContact?: string;
  OwnerConfirmId?: BackOfficeId;
  /** 0 to confirm, 1 to recommend, 3 nothing to do, 9 too late, -1 the owner's own edit. */
  OwnerConfirmStatus?: number;
  /** The owner's one edit is still to come. */
  CanEdit?: boolean;

  Title?: string;
  /** "出售" or "出租"; anything else means both. */
  Trade?: string;
  /** 万. */
  Price?: number | string;
  MinPrice?: number | string;
  /** Yuan. */
  RentPrice?: number | string;
  MinRentPrice?: number | string;
  DepositMoney?: number | string;
  ManagementFee?: number | string;

  Address?: string;
  RoomNo?: string;
  Square?: number | string;
  /** Rooms, halls, bathrooms, and a fourth count that only goes back. */
  CountF?: number | string;
  CountT?: number | string;
  CountW?: number | string;
  CountY?: number | string;
  PropertyUsage?: string;
  HasElevator?: boolean;
  /** Decoration and orientation are read under these names, and sent under the next two. */
  PrpDec?: string;
  PrpDir?: string;
  PropertyDecoration?: string;
  PropertyDirection?: string;
  CurrentStatus?: string;
  /** Whether it is mortgaged. */
  OwnStatus?: string;
  OpenDays?: string[];
  OpenDayTimeSlot?: string[];
  Params?: { Name?: string; Value?: string }[];
  OwnerComment?: string;

  VRUrl?: string;
  Photos?: FiledPhoto[];
  /** The certificates of each kind. */
  Attachs?: { Cat?: string; Attachs?: FiledPhoto[] }[];
  Video?: { MediaUrl?: string; ImgUrl?: string };
}

export interface FiledPhoto {
  PhotoUrl?: string;
  /** "户型": a floor plan. */
  Type?: string;
  /** The name of its group. */
  Desc?: string;
  CanDelete?: boolean;
}

export interface SubmittedPhoto {
  ImgType: string;
  ImgUrl: string;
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
  Guid?: BackOfficeId;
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
  PropertyType?: string;
}

export interface JointSaleTerms {
  Address?: string;
  Price?: number | string;
  MinPrice?: number | string;
  Commission?: number | string;
  HouseUsage?: string;
}

/** The form of the agreement, as typed. Prices are yuan, the commission per cent. */
export interface UnitedSellParams {
  HouseAddress: string;
  HouseUsage: string;
  Price: string;
  MinPrice: string;
  Commission: string;
  type?: number;
}

export interface JointSaleAgreement {
  ContractId?: BackOfficeId;
  HtmlUrl?: string;
  PdfUrl?: string;
}

/** The blocks of a city's activity and agreement pages. */
export interface CityActivityConfig {
  citySellActivityObj?: ActivityBlock[];
  goodRoomActivityObj?: ActivityBlock[];
  citySellAgreementObj?: ActivityBlock[];
  citySellAgreementBrokerageObj?: ActivityBlock[];
}

export interface ActivityBlock {
  level?: number;
  header?: string;
  title?: string;
  content?: { image?: string; header?: string; title?: string; content?: string }[];
}

export interface GoodHouseContract {
  Status?: number | string;
  SignUrl?: string;
  ContractId?: BackOfficeId;
  ContractType?: string;
  CreateDate?: string;
  /** The number and the id of its house. */
  RelationNo?: string;
  RelationId?: BackOfficeId;
}

export interface HouseWeekReport
  extends Pick<RealHouse, 'guid' | 'title' | 'coverImage' | 'price' | 'onSaleTime' | 'estateGuid' | 'cityCode'> {
  /** "0.00" means none. */
  unitPrice?: string;
  tags?: string[];
  /** The week in words. */
  week?: string;
  /** Days on offer. */
  onSaleDay?: number;
  /** What the agent did, joined by commas. */
  actions?: string;
  /** The first is the house's own. */
  agent?: Agent[];
  detail?: RealHouse;
}

export interface WeekStatistics {
  visitOfWeek?: number;
  attentionOfWeek?: number;
  takeLookOfWeek?: number;
  /** Business opportunities. */
  exposureOfWeek?: number;
  /** Only an estate's: the period in words. */
  statisticalTimeStr?: string;
}

export interface WeekComparison {
  currentWeekStatistics?: WeekStatistics;
  lastWeekStatistics?: WeekStatistics;
}

export interface EstateDealStatistics {
  contractPrice?: number;
  contractDay?: number;
  contractPriceAdjust?: number;
}

export interface HouseTopReport {
  currentWeekStatisticsVo?: WeekStatistics & {
    todayVisitOfWeek?: number;
    todayAttentionOfWeek?: number;
    todayExposureOfWeek?: number;
  };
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
