import type { OnlineOrderConfig } from './order';

/** A project of new homes. */
export interface NewEstate {
  guid?: string;
  /** Viewing orders give it instead of `guid`. */
  houseGuid?: string;
  /** Some lists give `title` instead. */
  name?: string;
  title?: string;
  cityCode?: string;
  companyGuid?: string;
  /** District and area, joined by "-". */
  regionDesc?: string;
  address?: string;
  /** BD-09. */
  lat?: number;
  lng?: number;
  /** 0 and "未选择" mean none. */
  propertyType?: number;
  propertyTypeDesc?: string;
  /** 1 on sale, 2 not yet, 3 sold out. */
  sellState?: number;
  sellStateDesc?: string;
  firstTime?: string;
  firstSellTime?: string;
  /** Yuan per square metre. */
  averagePrice?: number;
  /** The cheapest and the dearest home, in 万. */
  totalPrices?: number;
  maxTotalPrice?: number;
  areas?: string;
  rooms?: string;
  useLimitDesc?: string;
  /** `tag` is the JSON text of a list. */
  tag?: string;
  tags?: string[];
  coverImage?: string;
  imagesGuid?: string;
  vrUrl?: string;
  videoUrl?: string;
  /** A red-envelope project. */
  activityEstate?: boolean;
  activityTypeDesc?: string;
  depositActivity?: boolean;
  recommendReason?: string;
  minBuildingArea?: number;
  maxBuildingArea?: number;
  nameAgent?: string;
  activityTypeCode?: number;
  /** Set when the project takes online orders. */
  onlineOrderConfigVo?: OnlineOrderConfig;
}

/** A `sellState`. */
export const SOLD_OUT = 3;

/** An entry of the comparison list. `type`: 0 not ticked, 1 ticked, 2 already in the list. */
export interface ComparedEstate extends NewEstate {
  type?: number;
}

/** All that is known of a project, in four blocks. */
export interface EstateFormInfo {
  realHouseEstateVo?: NewEstate & EstateConstruction;
  realHouseEstateMgtVo?: EstateManagement;
  realHouseEstateSellInfoVo?: EstateSellInfo;
  realHouseEstateSellLicenceVo?: PresaleLicence[];
}

export interface EstateConstruction {
  buildingTypeDesc?: string;
  decorateDesc?: string;
  devCompany?: string;
  /** JSON text. */
  geographicAreaName?: string;
  transportation?: string;
  education?: string;
  medicalHealth?: string;
  peripherals?: string;
  brightSpot?: string;
  /** A code, 0 for none. */
  orientation?: number;
  orientationDesc?: string;
}

export interface EstateManagement {
  managementCompany?: string;
  managementPrice?: number | string;
  carport?: number;
  carportRatio?: string;
  heatingTypeDesc?: string;
  waterSupplyTypeDesc?: string;
  powerSupplyTypeDesc?: string;
  floorArea?: number;
  buildArea?: number;
  greeningRate?: number;
  totalHouse?: number;
  buildingNumber?: number;
  plotRatio?: number | string;
}

export interface EstateSellInfo {
  sellAddress?: string;
  firstSellTime?: string;
  recentlyDeliveryTime?: string;
  phone?: string;
  recentlySellTime?: string;
  sellStateDesc?: string;
  /** The person in charge. */
  principal?: string;
}

export interface PresaleLicence {
  no?: string;
  releaseTime?: string;
  releaseImage?: string;
}

export interface BuildingModel {
  guid?: string;
  name?: string;
  units?: number;
  totalHouse?: number;
  totalFloor?: number;
  firstSellTime?: string;
  deliveryTime?: string;
  sellStateDesc?: string;
}

/** One entry for each building, in the order of the buildings. */
export interface BuildingHouseTypes {
  houseTypeInfo?: EstateHouseType[];
}

/** One floor plan that a project sells. */
export interface EstateHouseType {
  guid?: string;
  estateGuid?: string;
  room?: number;
  hall?: number;
  bathRoom?: number;
  buildingArea?: number;
  /** 万. */
  price?: number;
  coverImage?: string;
  vrUrl?: string;
  videoUrl?: string;
  propertyTypeDesc?: string;
  orientationDesc?: string;
  /** JSON text of a list. */
  tag?: string;
  sellStateDesc?: string;
  /** Two texts about the floor plan. */
  parsingAdvantage?: string;
  introduction?: string;
  onlineOrderConfigVo?: OnlineOrderConfig;
}

export interface EstateHouseTypes {
  /** How many types there are of each room count; the name "0" means all. */
  houseType?: { name?: string; value?: number }[];
  realHouseEstateHouseType?: EstateHouseType[];
}

export interface EstateNewsCategory {
  categoryName?: string;
  categoryValue?: number;
  count?: number;
}

export interface EstateNews {
  guid?: string;
  title?: string;
  content?: string;
  tag?: string;
  imageList?: string[];
  updateTime?: string;
  categoryName?: string;
}

/** All tags, and the projects of the one asked for. */
export interface TaggedEstates {
  tag?: string[];
  realHouseEstateSimpleVos?: NewEstate[];
}

/** A project's red-envelope activity. */
export interface EstateActivity {
  activityRuleDto?: { minPrice?: number; maxPrice?: number; distributorCompanyGuid?: string };
  activityDto?: { guid?: string };
}

/** The terms on which a room of one house type is reserved. */
export interface DepositActivity extends Pick<ActivityHouseType, 'originalPrice' | 'activityTotalPrice'> {
  guid?: string;
  title?: string;
  /** The offer. */
  tips?: string;
  description?: string;
  /** Yuan. */
  deposit?: number;
}

/** A project's activity in which rooms are reserved with a deposit. */
export interface EstateOrderActivity {
  beginning?: boolean;
  /** Seconds left. */
  countdown?: number;
  estateName?: string;
  description?: string;
  houseTypeItems?: ActivityHouseType[];
}

export interface ActivityRoom {
  guid?: string;
  /** 1: free. */
  statusCode?: number;
  statusDesc?: string;
  currentFloor?: number;
  houseNo?: string;
  buildingName?: string;
  unitName?: string;
  buildingGuid?: string;
  unitGuid?: string;
  activityItemGuid?: string;
}

export interface RoomGrid {
  maxRoomSeq?: number;
  /** No screen reads them. */
  roomModels?: unknown[];
}

export interface DeveloperApplication {
  applyMobile?: string;
  applyName?: string;
  city?: string;
  cityCode?: string;
  companyMobile?: string;
  companyName?: string;
  license?: string;
  password?: string;
  type?: number;
  bindCustomer?: boolean;
}

export interface ActivityHouseType extends EstateHouseType {
  houseTypeGuid?: string;
  /** It is on offer. */
  qiang?: boolean;
  /** Both in 万. */
  originalPrice?: number;
  activityTotalPrice?: number;
  remainCount?: number;
}

export interface DeveloperAccount {
  /** 0 or missing: no application. 3: active. 1, 2 and 4: kept out, for the reason in `status`. */
  statusCode?: number;
  status?: string;
  operatorMobile?: string;
  /** The developer logs in with this number, at this address. */
  applyMobile?: string;
  url?: string;
}

/** A project that a developer submits. Prices and area go as they were typed. */
export interface EstateListingForm {
  estateName: string;
  /** Yuan per square metre. */
  averagePrice: string;
  /** 万. */
  totalPrice: string;
  cityName: string;
  cityCode: string;
  address: string;
  propertyType: number | '';
  propertyTypeName: string;
  /** The person in charge. */
  name: string;
  mobile: string;
  /** It has a presale licence. */
  licence: boolean;
  coverImage: string;
  houseTypeImage: string;
  houseTypeArea: string;
}
