/** A residential estate with second-hand homes. */
export interface Estate {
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
}

/** An estate's place on a ranking board. */
export interface EstateRank {
  name?: string;
  value?: number;
}
