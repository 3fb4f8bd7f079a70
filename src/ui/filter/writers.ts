import type { HouseSearchQuery } from '#/core/records/filters';
import { wanToYuan } from '#/services/money';
import { chosenOption, chosenValues, type FilterItem, type OptionValue } from './filterItem';

/** The fields of a query that say what these filters have chosen. Each kind of list has its own. */
export type QueryWriter = (items: FilterItem[]) => HouseSearchQuery;

export const NO_UPPER_BOUND = 99999;
/** A list may have been opened with features as fields of their own, before its tags took their place. */
const NO_FLAGS = {
  fiveYears: undefined,
  twoYears: undefined,
  quickSale: undefined,
  existVr: undefined,
  isKey: undefined,
};

/** Houses for sale and for rent. */
export const createSearchObject = writer((item) => {
  const option = chosenOption(item);
  switch (item.key) {
    case 'sort':
      return { sort: option.code || 0 };
    case 'price':
    case 'rentprice':
      return { price: chosenRanges(item) };
    case 'city':
      return { region: option.value, area2: option.value, area3: item.values ?? [] };
    case 'tags':
      return { ...NO_FLAGS, tags: item.value };
    case 'existVideo':
      return { existVideo: option.value };
    case 'room':
      return { rentType: item.isRentHouse ? item.selectedData?.value : 0, room: item.value };
    default:
      return { [item.key]: item.value };
  }
});

/** Estates. */
export const createEstateSearchObject = writer((item) => {
  const { value, code } = chosenOption(item);
  switch (item.key) {
    case 'region':
      return { area2: value || '', area3: item.values ?? [] };
    case 'sort':
      return { sort: code || '' };
    case 'houseEstatePrice': {
      const [minPrice, maxPrice] = bounds(value);
      return { minPrice, maxPrice };
    }
    default:
      return Number.parseInt(String(value), 10) > 0 ? { [item.key]: value } : {};
  }
});

/** Shops and offices. */
export const createShopSearchParam = writer((item) => {
  const { value, code } = chosenOption(item);
  switch (item.key) {
    case 'sort':
      return { sort: code || 0 };
    case 'price':
    case 'rentprice': {
      const [minPrice, maxPrice] = typedBounds(item) ?? bounds(value);
      return { minPrice, maxPrice };
    }
    case 'area': {
      const [minArea, maxArea] = bounds(value);
      return { minArea, maxArea };
    }
    case 'city':
      return value ? { region: value } : {};
    case 'houseTags':
      return { ...NO_FLAGS, ...Object.fromEntries(chosenValues(item).map((flag) => [flag, true])) };
    default:
      return { [item.key]: value || undefined };
  }
});

/** New-home projects. */
export const createNewEstateSearch = writer((item) => {
  const { value, code } = chosenOption(item);
  if (item.currentKey || item.key === 'price') return { [item.currentKey || 'price']: chosenRanges(item) };
  switch (item.key) {
    case 'region':
      return {
        region: value || undefined,
        area2: value || undefined,
        area3: item.values?.length ? item.values : undefined,
      };
    case 'sort':
      return { sort: code || 0 };
    default:
      return { [item.key]: item.value };
  }
});

function writer(fieldsOf: (item: FilterItem) => Record<string, unknown>): QueryWriter {
  return (items) => Object.assign({}, ...items.map(fieldsOf));
}

/** The chosen ranges as texts ("50-80"), then the typed one. */
function chosenRanges(item: FilterItem): OptionValue[] {
  const single = chosenOption(item).value;
  const typed = typedBounds(item);
  return [...chosenValues(item), ...(single ? [single] : []), ...(typed ? [typed.join('-')] : [])];
}

type Bounds = (string | number)[];

/** A minimum alone is open at the top. A unit price is typed in 万 and asked for in yuan, like its options. */
function typedBounds({ isEdit, inputData, currentKey }: FilterItem): Bounds | undefined {
  const { minVal = '', maxVal = '' } = inputData ?? {};
  if (!isEdit || !(minVal || maxVal)) return undefined;
  const inUnit = (typed: string) => (currentKey === 'avgPrice' ? wanToYuan(typed) : typed);
  return [minVal ? inUnit(minVal) : 0, maxVal ? inUnit(maxVal) : NO_UPPER_BOUND];
}

function bounds(range: OptionValue | undefined): Bounds {
  return range ? String(range).split('-') : [0, NO_UPPER_BOUND];
}
