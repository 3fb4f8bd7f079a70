import type { CompanyScope } from './city';
import type { PageQuery } from './paging';

/** The city, its districts or their areas. */
export interface RegionNode {
  name: string;
  value: string;
  children?: RegionNode[];
  /** BD-09. */
  latitude?: number;
  longitude?: number;
}

export interface PlainOption {
  name: string;
  value: string | number;
}

/** `range` holds the low and the high bound. */
export interface RangeOption {
  name: string;
  range: { value: string | number }[];
}

/** `key` is the label. */
export interface KeyedOption {
  key: string;
  value: string | number | boolean;
}

export interface SortOption extends PlainOption {
  code?: number;
}

/** The choices that the server offers for a list. Each kind of list gets only some of them. */
export interface FilterOptions {
  region?: RegionNode[];
  price?: RangeOption[];
  rentPrice?: RangeOption[];
  area?: RangeOption[];
  houseEstatePrice?: RangeOption[];
  avgPrice?: RangeOption[];
  room?: PlainOption[];
  decorate?: PlainOption[];
  elevatorType?: PlainOption[];
  floor?: PlainOption[];
  houseType?: PlainOption[];
  estateAge?: PlainOption[];
  rentLeaseTerms?: PlainOption[];
  rentType?: PlainOption[];
  houseEstateAge?: PlainOption[];
  houseEstateType?: PlainOption[];
  sellState?: PlainOption[];
  existVideo?: KeyedOption[];
  houseTags?: KeyedOption[];
  rentHouseTags?: KeyedOption[];
  tags?: string[];
  sort?: SortOption[];
  rentSort?: SortOption[];
}

/** What a list of houses, estates, shops or new homes asks for. Every filter adds the field of its key. */
export interface HouseSearchQuery extends PageQuery, CompanyScope {
  cityCode?: string;
  /** 1 rent, 2 sale. */
  tradeType?: number;
  /** The search text. */
  estateName?: string;
  estateGuid?: string;
  sort?: number | string;
  [filter: string]: unknown;
}
