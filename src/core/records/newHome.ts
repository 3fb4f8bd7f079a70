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
}

/** An entry of the comparison list. `type`: 0 not ticked, 1 ticked, 2 already in the list. */
export interface ComparedEstate extends NewEstate {
  type?: number;
}

/** All that is known of a project, in four blocks. */
export interface NewEstateInformation {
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
}

export interface EstateSellInfo {
  sellAddress?: string;
  firstSellTime?: string;
  recentlyDeliveryTime?: string;
  phone?: string;
}

export type PresaleLicence = Record<string, unknown>;

export interface EstateBuilding {
  guid?: string;
  name?: string;
  units?: number;
  totalHouse?: number;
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

/** An activity in which a room is reserved with a deposit. */
export interface OrderingActivity {
  guid?: string;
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
  originalPrice?: number;
  activityTotalPrice?: number;
  remainCount?: number;
}
