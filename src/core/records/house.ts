import type { Agent } from './agent';
import type { CompanyScope } from './city';
import type { OnlineOrderConfig } from './order';

/** The values of `tradeType`. */
export const RENT = 1;
export const SALE = 2;

/** A second-hand home, shop or office, for sale or for rent. */
export interface RealHouse extends CompanyScope {
  guid?: string;
  /** Viewing orders and logs give it instead of `guid`. */
  houseGuid?: string;
  /** The id in the back office. */
  houseId?: string | number;
  houseNo?: string;
  houseNumber?: string;
  title?: string;
  cityCode?: string;
  /** 1 rent, 2 sale. Some records carry `tradeTypeCode` or `tradeTypeValue` instead. */
  tradeType?: number;
  tradeTypeCode?: number;
  tradeTypeValue?: number;
  /** One of the recommended agent's own houses. */
  personHouse?: boolean;
  /** A list, or its JSON text. */
  tag?: string[] | string;
  onSaleTime?: string;
  sellPoint?: string;
  ownerGuid?: string;

  /** 万. */
  price?: number;
  /** Yuan per square metre. */
  unitPrice?: number;
  /** Yuan a month, or a day when `miniRentPayModeType` is "日付". */
  rentPrice?: number;
  trueRentPrice?: number;
  trueMinRentPrice?: number;
  /** The guid of the agent who lets it. */
  rentEmployee?: string;

  room?: number;
  hall?: number;
  bathRoom?: number;
  kitchen?: number;
  balcony?: number;
  buildingArea?: number;
  useArea?: number;
  /** "未选择" means none. */
  orientation?: string;
  currentFloor?: string | number;
  totalFloor?: number;
  decorate?: string;
  /** 2: there is a lift. */
  elevatorType?: number;
  houseStructure?: string;
  /** When it was built. */
  period?: string;
  propertyType?: string;
  propertyTypeDesc?: string;
  /** Below 8: a home, which has room counts. */
  propertyTypeCode?: number;
  /** Shops and offices only. `openRoom` is the frontage, `increasing` the yearly rise of the rent. */
  landNature?: string;
  leasingTaxPaye?: string;
  fireEscape?: string;
  presentSituation?: string;
  waterType?: string;
  openRoom?: string | number;
  depth?: string | number;
  floorHeight?: string | number;
  propertyCost?: string | number;
  increasing?: string;
  realHouseExtension?: { ancillaryFacilitys?: string | string[] };

  estateGuid?: string;
  estateName?: string;
  /** City, district and area. */
  area1?: string;
  area2?: string;
  area3?: string;
  address?: string;
  /** BD-09. */
  lat?: number;
  lng?: number;

  coverImage?: string;
  houseImageUrl?: string;
  imagesGuid?: string;
  vrUrl?: string;
  videoUrl?: string;
  videoImageUrl?: string;

  /** "整租" or "合租". */
  rentType?: string;
  /** 1 whole, 2 shared. */
  rentTypeCode?: number;
  rentTypeDesc?: string;
  miniRentPayModeType?: string;
  paymentModes?: PaymentMode[];

  agent?: Agent;
  agentGuid?: string;
  openDayTimeSlotParam?: OpenTime[];
  /** Followers. */
  saleAttention?: number;
  rentAttention?: number;
  visitCount?: number;
  visitPeopleCount?: number;

  /** 4 gift package, 5 special offer. */
  weightsType?: number;
  /** A popular house. */
  houseTopAgent?: boolean;
  /** A red-envelope house. */
  activityHouse?: boolean;
  activityHouseGuid?: string;
  /** Above 0: it can be reserved online. */
  depositStatus?: number;
  onlineOrderConfigVo?: OnlineOrderConfig;
  recommendReason?: string;
  companyName?: string;
  /** In the browsing history: when it was last viewed. */
  updateTime?: string;
  /** The figures of the ranking boards: per cent below its like, views, viewings of 30 days. */
  percent?: number;
  hotCount?: number;
  takeLookCount?: number;
  commissionPaymentRate?: number;
  sellerGuid?: string;
  decorateDesc?: string;
  /** The guids of the agents who sell it and who made its video. */
  sellEmployee?: string;
  videoEmployee?: string;
  /** Only the feeds give these two. */
  agentSimpleInfo?: Agent;
  images?: MediaResource[];
  openDaysParam?: OpenTime[];
}

/** A row of a house list. */
export interface ListedHouse extends RealHouse {
  /** Set once the house has been sold, let or taken off the market. */
  status?: unknown;
}

/** When a house may be viewed. The `key` of a day is "1" for Monday to "7"; of a slot "1" for the morning to "3". */
export interface OpenTime {
  key?: string;
  value?: string;
}

/** A picture of a house, an estate or a house type. */
export interface MediaResource {
  guid?: string;
  refGuid?: string;
  serverPath?: string;
  description?: string;
  /** 1: a floor plan. */
  catalog?: number;
  catalogDesc?: string;
}

export interface PaymentMode {
  /** "日付" is paid by the day, every other by the month. */
  payMode?: string;
  /** Orders the modes. */
  payModeCode?: number;
  rentPrice?: number;
  /** The price after discount. */
  minRentPrice?: number;
  depositMoney?: number;
}

export interface LeaseTerm {
  value?: string;
}

/** One room of a shared rental. */
export interface RentRoom {
  roomId?: string | number;
  agentGuid?: string;
  agentId?: string | number;
  name?: string;
  title?: string;
  photoList?: string[];
  /** The room's video. */
  media?: string;
  /** "未选择" means none. */
  direction?: string;
  square?: number;
  decorate?: string;
  /** The bathroom is shared. */
  washroom?: boolean;
  haveWindow?: boolean;
  haveElevator?: boolean;
  haveDineroom?: boolean;
  haveKitchen?: boolean;
  /** These two are paired by position. */
  paymentModeList?: PaymentMode[];
  leaseTermList?: LeaseTerm[];
  ancillaryFacilityList?: string[];
  /** JSON text of a list of {Field, Value}. */
  highlights?: string;
  /** The room's number in its flat. */
  no?: string | number;
  /** What the lease lists, in the form of `highlights`. */
  orderFacilitys?: string;
}

export interface HouseIntroduction {
  sellPoint?: string;
  houseDetails?: string;
  ownerComment?: string;
}

/** Viewings of the last 7 and 30 days. */
export interface HouseDynamic {
  sevenFollowCount?: number;
  thirtyFollowCount?: number;
}

/** What an agent wrote after showing a house. */
export interface ViewingFeedback {
  guid?: string;
  agentVO?: Agent & { countTakeLook?: number; takeLookTime?: string };
  createTime?: string;
  /** How far the customer's price is from the owner's. */
  customersBargain?: string;
  customersSatisfaction?: string;
  customersDissatisfaction?: string;
  agentAppraisingHouse?: string;
}

/** A house of an estate that was sold or let. */
export interface EstateDealRecord extends RealHouse {
  /** In 万. Not every customer is told. */
  dealPrice?: number;
  contractDate?: string;
  agentSimpleInfoVo?: Agent;
}

/** A deal as shops and ranking boards tell of it. */
export interface DealNews {
  /** Both prices are in 万; `dealCycle` is the days it took. */
  dealContractVo?: RealHouse & { dealPrice?: number; listingPrice?: number; dealDate?: string; dealCycle?: number };
  agentSimpleInfoVo?: Agent;
}

/** A house of one of a shop's main estates. */
export interface MainEstateHouse extends RealHouse {
  /** How many houses the estate has on sale. */
  count?: number;
}

/** One viewing of a house, with the agent who led it. */
export interface HouseViewing extends Agent {
  houseGuid?: string;
  date?: string;
}

export interface HouseTimelineEvent {
  pushDate?: string;
  content?: string;
}

export interface HouseComplaint {
  houseGuid?: string;
  houseNo?: string;
  tradeType?: number;
  /** The reasons. */
  tag?: string[];
  remark?: string;
  name?: string;
  idCard?: string;
  bankCard?: string;
  /** The server adds these two. */
  tradeTypeName?: string;
  updateTime?: string;
}

/** A house with the facts of its estate, for the comparison. */
export interface ComparableHouse extends RealHouse {
  completeYear?: string | number;
  devCompany?: string;
  estateAveragePrice?: number;
  mgtCompany?: string;
  mgtPrice?: number | string;
  brightSpot?: string;
  transportation?: string;
  entertainment?: string;
  business?: string;
  decorateCode?: number;
}

/** Records name their trade in several ways, and some only by the price that they have. */
export function isForRent({ tradeType, tradeTypeCode, tradeTypeValue, rentPrice, price }: RealHouse): boolean {
  const isNamed = [tradeType, tradeTypeCode, tradeTypeValue].some(
    (trade) => trade === RENT || String(trade) === '出租',
  );
  return isNamed || Boolean(rentPrice && !price);
}
