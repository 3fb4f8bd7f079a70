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
  /** 3: sold out. */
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
}
