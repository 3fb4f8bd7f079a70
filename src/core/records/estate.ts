import type { CompanyScope } from './city';

/** A residential estate with second-hand homes. */
export interface Estate extends CompanyScope {
  guid?: string;
  name?: string;
  cityCode?: string;
  address?: string;
  /** The district; some lists call it `area2`. */
  geographicAreaName?: string;
  area2?: string;
  roadAreaName?: string;
  /** BD-09. */
  lat?: number;
  lng?: number;
  coverImage?: string;
  vrUrl?: string;
  videoUrl?: string;
  completeYear?: string | number;
  buildingNum?: number;
  /** Homes in all its buildings. */
  roomNum?: number;
  devCompany?: string;
  mgtCompany?: string;
  /** Homes sold so far. */
  dealCount?: number;
  /** Both in yuan per square metre. */
  averagePrice?: number;
  price?: number;
  /** Houses on offer. */
  saleCount?: number;
  rentCount?: number;
  /** Texts that introduce the estate and its surroundings. */
  entertainment?: string;
  transportation?: string;
  business?: string;
  /** The city and the area, beside `area2`. */
  area1?: string;
  area3?: string;
  /** The code of the area. */
  region?: string;
  estateUsage?: string;
  houseImageUrl?: string;
  /** How much it is looked at. */
  heat?: number;
  /** The figures of the ranking boards: followers, searches of a week, per cent sold in a year, months to a deal. */
  visitCount?: number;
  percent?: number;
  turnoverRate?: number;
  sellWellRate?: number;
}

/** An estate's place on a ranking board. */
export interface EstateRank {
  name?: string;
  value?: number;
}

/** What one area of the map has on offer; `value` is its code. */
export interface RegionCount {
  value?: string;
  saleCount?: number;
  rentCount?: number;
  newEstateCount?: number;
}

/** An estate, or with `page` a screen to open. */
export interface SearchSuggestion extends Estate {
  page?: string;
  params?: unknown;
}

/** What the search page offers before anything is typed. */
export interface SearchSuggestions {
  searchDiscovery?: SearchSuggestion[];
  hotEstate?: SearchSuggestion[];
  mostSearchedEstate?: SearchSuggestion[];
}

export interface PublicFacility {
  name?: string;
  /** BD-09. */
  lat?: number;
  lng?: number;
}
