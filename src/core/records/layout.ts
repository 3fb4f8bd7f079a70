/** A block of the home tab or the new-home tab, as the back office arranged it. */
export interface LayoutBlock {
  /** The kind of block. */
  layout?: string;
  category?: LayoutCategory[];
}

export interface LayoutCategory {
  name?: string;
  /** Only tabs have it. */
  selected?: boolean | number;
  /** "hengpai5", "hengpai3", "zuodayouxiao" or "horizontal"; the first category's counts. */
  layout?: string;
  items?: LayoutItem[];
}

export interface LayoutItem {
  /** 1 picture, 2 activity with an end, 3 estate, 4 activity without one. */
  showType?: number | string;
  title?: string;
  subTitle?: string;
  theSecondaryTitle?: string;
  image?: string;
  /** The screen that a tap opens, and the JSON text of its parameters. */
  page?: string;
  pageParameter?: string;
  expireTime?: string;
  tag?: string;
  estateType?: string;
  region?: string;
  price?: string;
}
