/*
 * Turns one server answer into the ordered filters of a list, with one function for each kind of
 * list. The small helpers build on `several`, each laying its own extras over the defaults, and
 * give undefined where the server offers no options. `present` then drops those gaps, so the order
 * written here is the order of the filters. Whether `value` starts as a list or a record matters
 * later: `noChoice` reads from it what an emptied filter looks like.
 */
import type { FilterOptions, KeyedOption, RangeOption, RegionNode } from '#/core/records/filters';
import { RENT, SALE } from '#/core/records/house';
import { copyTags, type FilterItem, type FilterOption, type OptionValue } from './filterItem';
import { NO_UPPER_BOUND } from './writers';

/** So many features may be chosen at a time. */
export const MOST_TAGS = 3;

export interface ListKind {
  /**
   * Houses treat everything but `RENT` as a sale. Shops test for both, and get no price filter for
   * another number.
   */
  tradeType: number;
  /** The feature tags, or a rent list's lease terms, also stand as chips under the bar. */
  showTag?: boolean;
  selectedTags?: readonly OptionValue[];
  /** Puts whole and shared rent beside the rooms. */
  showRentType?: boolean;
}

export function houseFilters(
  offer: FilterOptions,
  { tradeType, showTag = false, selectedTags, showRentType }: ListKind,
): FilterItem[] {
  const isRentHouse = tradeType === RENT;
  const sideData = offer.rentType ?? [];
  // The rooms get a side column only if it was asked for and the server has rent types; otherwise
  // they are plain chips. The sort falls back to an empty list, so it is the one filter that
  // stands even if the server offers nothing.
  return present([
    areaTree('city', offer.region),
    isRentHouse ? rentPrice(offer.rentPrice) : totalPrice(offer.price, []),
    several('room', '户型', offer.room, {
      title: '居室',
      type: showRentType && sideData.length > 0 ? 'side' : 'multi_choose',
      selectedData: {},
      sideData,
      isRentHouse,
    }),
    several('area', '面积', ranges(offer.area)),
    several('decorate', '装修', offer.decorate),
    isRentHouse && several('rentLeaseTerms', '租期', offer.rentLeaseTerms, { showTag }),
    several('elevatorType', '电梯', offer.elevatorType),
    one('existVideo', '直播', labelled(offer.existVideo), { value: {} }),
    several('floor', '楼层', offer.floor),
    several('houseType', '房屋类型', offer.houseType),
    several('tags', '房源特色', labelled(isRentHouse ? offer.rentHouseTags : offer.houseTags), {
      value: copyTags(selectedTags),
      max: MOST_TAGS,
      showTag: showTag && !isRentHouse,
    }),
    several('estateAge', '楼龄', offer.estateAge),
    sort((isRentHouse ? offer.rentSort : offer.sort) ?? [], { code: 0 }),
  ]);
}

export function estateFilters(offer: FilterOptions): FilterItem[] {
  return present([
    areaTree('region', offer.region),
    range('houseEstatePrice', '价格', '价格', offer.houseEstatePrice, {
      title: '价格',
      isVertical: true,
      company: '元',
    }),
    one('houseEstateAge', '楼龄', offer.houseEstateAge),
    one('houseEstateType', '用途', offer.houseEstateType),
    sort(offer.sort, []),
  ]);
}

export function shopFilters(offer: FilterOptions, { tradeType, showTag, selectedTags }: ListKind): FilterItem[] {
  // The area shows all regions as roots and opens the first. It has no `areas`, so its panel stops
  // at the districts. A rent list without sorts of its own takes the general ones.
  return present([
    one('city', '区域', offer.region, { type: 'area', value: {}, selectedData: { ...offer.region?.[0] } }),
    tradeType === SALE && totalPrice(offer.price, {}),
    tradeType === RENT && rentPrice(offer.rentPrice),
    one('area', '面积', ranges(offer.area), { value: {} }),
    one('decorate', '装修', offer.decorate),
    sort((tradeType === RENT && offer.rentSort) || offer.sort, []),
    showTag &&
      several('houseTags', 'houseTags', offer.houseTags, { title: '标签', type: 'tag', value: copyTags(selectedTags) }),
  ]);
}

export function newEstateFilters(offer: FilterOptions): FilterItem[] {
  const price = totalPrice(offer.price, []);
  // Unit prices are a tab of the total price filter, so without total prices they are not offered
  // either.
  if (price) {
    // Each tab gets a `key` here because the two fill different query fields, `price` and
    // `avgPrice`.
    const total = { ...price.selectedData, key: 'price' };
    const unit = offer.avgPrice && { title: '单价', children: unitPrices(offer.avgPrice), key: 'avgPrice' };
    price.data = present([total, unit]);
  }
  const tags = offer.tags?.map((tag) => ({ name: tag, value: tag }));
  return present([
    areaTree('region', offer.region),
    price,
    several('room', '房型', offer.room),
    several('area', '面积', ranges(offer.area)),
    several('propertyType', '房屋类型', offer.houseType),
    several('sellState', '状态', offer.sellState),
    several('tag', '特色', tags),
    sort(offer.sort, { code: 0 }),
  ]);
}

function present<T>(entries: (T | false | null | undefined)[]): T[] {
  // A filter is an object and so is kept even if its list of options is empty.
  return entries.filter((entry): entry is T => Boolean(entry));
}

type Extras = Partial<FilterItem>;

/** A filter exists only where the server offers its options. So do all that follow. */
function several(key: string, name: string, data?: FilterOption[], extras?: Extras): FilterItem | undefined {
  // Only a missing list removes the filter; an empty one does not.
  if (!data) return undefined;
  return {
    key,
    name,
    title: name,
    type: 'multi_choose',
    visable: false,
    isCustom: false,
    value: [],
    selectedData: {},
    data,
    ...extras,
  };
}

function one(key: string, name: string, data?: FilterOption[], extras?: Extras) {
  // `value` remains the empty list of `several` unless the extras replace it. `chosenOption` reads
  // that list as no choice.
  return several(key, name, data, { type: 'single_choose', ...extras });
}

/**
 * A start value of `{ code: 0 }` marks the sort with code 0 as chosen, yet `isNarrowed` does not
 * count it, as it has no name and 0 is falsy. With an empty list no sort is marked.
 */
function sort(data: FilterOption[] | undefined, value: FilterItem['value']) {
  return one('sort', '排序', data, { type: 'sort', value });
}

function areaTree(key: string, region?: RegionNode[]) {
  const city = region?.[0];
  // The empty `areas` is what allows a third column: choosing 市中区 in the fixture fills it with 肖坝.
  // Only the first region becomes a root, and an empty region list gives no filter.
  const extras: Extras = { type: 'area', value: {}, selectedData: { ...city }, areas: [], values: [] };
  return one(key, '区域', city && [{ ...city }], extras);
}

function range(key: string, name: string, tabTitle: string, options: RangeOption[] | undefined, extras: Extras) {
  const tab = { title: tabTitle, children: ranges(options) };
  // The tab is also copied into `selectedData`, so the panel starts with it open. Extras come last
  // and may replace the title, as the estates do.
  const base: Extras = { type: 'range', title: `${name}区间`, value: {}, selectedData: { ...tab }, isEdit: false };
  return one(key, name, options && [tab], { ...base, ...extras });
}

function totalPrice(options: RangeOption[] | undefined, value: FilterItem['value']) {
  // `value` decides the kind of choice: a list lets several ranges be chosen, as for houses, and a
  // record only one, as for shops.
  return range('price', '价格', '总价', options, { value, isEdit: true, inputData: { minVal: '', maxVal: '' } });
}

function rentPrice(options?: RangeOption[]) {
  return range('rentprice', '租价', '租价', options, { isVertical: true });
}

function ranges(options?: RangeOption[]): FilterOption[] | undefined {
  // Low 50 and high 80 give '50-80'. A missing bound leaves its side empty, as in '50-', while a
  // bound of 0 is kept.
  return options?.map(({ name, range: [low, high] }) => ({ name, value: `${low?.value ?? ''}-${high?.value ?? ''}` }));
}

function labelled(options?: KeyedOption[]): FilterOption[] | undefined {
  return options?.map((option) => ({ ...option, name: option.key }));
}

/** The values stay in yuan a square metre; all names but the first are written in 万. */
function unitPrices(options: RangeOption[]): FilterOption[] | undefined {
  // Only names are changed before `ranges` runs, so the values still come from the untouched
  // bounds.
  return ranges(
    options.map((option, index) => {
      // The first entry keeps its name. The fixture's 不限, 0 to 99999, would otherwise be called
      // 0万以上.
      if (index === 0) return option;
      const [low = 0, high = 0] = option.range.map(({ value }) => Number(value));
      // The open end is tested before the low one, so a range without an upper bound is named by
      // where it starts: 10000-99999 becomes 1万以上.
      if (high >= NO_UPPER_BOUND) return { ...option, name: `${low / 10000}万以上` };
      // A low bound under 1000 is left out of the name: 0-8000 reads 0.8万以下, and 8000-10000 reads
      // 0.8-1万.
      return { ...option, name: low < 1000 ? `${high / 10000}万以下` : `${low / 10000}-${high / 10000}万` };
    }),
  );
}
