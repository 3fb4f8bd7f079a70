/** The city the customer picked. */
export interface ChosenCity {
  /** "156" and the six-digit administrative code; requests send it as `cityCode`. */
  city_code: string;
  city: string;
  /** Missing when the city was chosen by the phone's position. */
  lat?: number;
  lng?: number;
}

/** The city in which the phone is, as the reverse geocoder names it. */
export interface CurrentLocation {
  city?: string;
  district?: string;
  city_code?: string;
  adcode?: string;
  province?: string;
  location?: { lat: number; lng: number };
}

/** What a company offers. A switch is on when it is truthy. */
export interface CompanySwitches {
  freeDesign?: boolean;
  unitedSell?: boolean;
  onlineSign?: boolean;
  live?: boolean;
  moments?: boolean;
  goodRoomSwitch?: boolean;
  welfareSwitch?: boolean;
}

/** The company that serves a city. */
export interface CityCompany extends CompanySwitches {
  /** Missing after a failed lookup. */
  guid?: string;
  cityCode?: string;
  cityCompanyGuid?: string;
  headCompanyGuid?: string;
  /** Not the server's: `cityCompanyGuid` when the city has its own company, else `headCompanyGuid`. */
  companyGuid?: string;
}

/** Whose houses, agents and settings a request is about. */
export interface CompanyScope {
  companyGuid?: string;
  headCompanyGuid?: string;
  parentCompanyGuid?: string;
}

/** Whatever says where it belongs: a house, an estate, an agent, or what a route hands on of them. */
export type Located = Pick<CompanyScope, 'companyGuid' | 'headCompanyGuid'> & { cityCode?: string };

export interface CompanyBrandConfig {
  /** The two halves of the platform's name in texts. */
  prefixName?: string;
  suffixName?: string;
  /** JSON text with `miniLogo` and `saleEstatePoster`. */
  logo?: string;
  /** JSON text of the company's cities. */
  citys?: string;
}

export interface City {
  cityCode: string;
  city: string;
  lat?: number;
  lng?: number;
  /** Only tourism cities have one. */
  coverImage?: string;
}

/** The cities under one letter of the index; an empty `pinYin` has no letter. */
export interface CityGroup {
  pinYin?: string;
  cities?: City[];
}

export interface CityTrees {
  cityTree?: CityGroup[];
  popularCityTree?: City[];
  tourismCityTree?: City[];
}

/** Where a city's referral agents are registered. */
export interface CityConfig {
  proxyCompanyGuid?: string;
  proxyCompanyName?: string;
  proxyAgentGuid?: string;
  erpIp?: string;
}

/** Pictures and tips of a city's activities: per kind the fields ending in these words. */
export type AppConfigFields = Partial<
  Record<`${string}${'Img' | 'TipContent' | 'TipHeader' | 'TipImg' | 'PosterImg'}`, string>
>;

/** One promise that the company makes to its customers. */
export interface ServiceCommitmentItem {
  /** Not the server's: the place in its list, from 1. The first item is the list's title. */
  type?: number;
  header?: string;
  content?: string;
  icon?: string;
}
