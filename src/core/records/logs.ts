import type { CompanyScope } from './city';
import type { RealHouse } from './house';

/** One look at a house's page, with the facts of the house as they were then. */
export interface HouseViewLog extends Omit<RealHouse, 'tag'> {
  actionType?: number;
  visitType?: number;
  agentGuid?: string;
  customerGuid?: string;
  customerAvater?: string;
  customerNickname?: string;
  locationCity?: string;
  shareGuid?: string;
  deep?: number;
  hour?: number;
  /** Seconds. */
  totalTime?: number;
  /** Joined by commas. */
  tag?: string;
}

/** A visit to a page. Each page fills only the fields of the thing it shows. */
export interface VisitLog extends CompanyScope {
  /** 2 an agent's card, 3 an article, 4 a new home, 5 a house, 6 an estate. */
  actionType?: number;
  agentGuid?: string;
  /** An article's guid and title go here too. */
  houseGuid?: string;
  houseTitle?: string;
  houseNo?: string;
  houseImageUrl?: string;
  estateGuid?: string;
  estateName?: string;
  estateHouseTypeGuid?: string;
  activityGuid?: string;
  geographicAreaName?: string;
  /** A project gives a range such as "80-120". */
  price?: number | string;
  rentPrice?: number | string;
  room?: number;
  hall?: number;
  bathRoom?: number;
  useArea?: number;
  /** 1 rent, 2 sale, 4 new home. */
  tradeType?: number;
  hour?: number;
  totalTime?: number | string;
  shareGuid?: string;
  deep?: number;
  /** Where the visitor is. */
  cityCode?: string;
  locationCity?: string;
  lat?: number | string;
  lng?: number | string;
}

/** A house or a new home shared to WeChat. */
export interface ShareLog extends CompanyScope {
  agentGuid?: string;
  deep?: number;
  houseGuid?: string;
  houseNo?: string;
  estateGuid?: string;
  estateHouseTypeGuid?: string;
  /** 1 a house, 6 a house type. */
  shareCatalog?: number;
  shareType?: number;
  parentShareGuid?: string;
  sharePath?: string;
  shareAssistGuid?: string;
  activityGuid?: string;
  fromWechat?: string | boolean;
}

/** An agent's page shared to WeChat. */
export interface ShareForwardRecord {
  sessionGuid: string;
  agentGuid?: string;
  deep: number;
  refGuid?: string;
  refName?: string;
  houseNo?: string;
  parentGuid: string;
  shareGuid: string;
  sharePath: string;
  terminal: number;
  /** Both are 1 for Moments, 2 for a chat. */
  shareCatalog: number;
  shareType: number;
}
