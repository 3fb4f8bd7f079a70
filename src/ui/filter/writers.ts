import type { HouseSearchQuery } from '#/core/records/filters';
import { wanToYuan } from '#/services/money';
import { chosenOption, chosenValues, type FilterItem, type OptionValue } from './filterItem';

/** Writes what is chosen into a list's query, and gives that same query back. Each kind of list has its own. */
export type QueryWriter = (query: HouseSearchQuery, items: FilterItem[]) => HouseSearchQuery;

export const NO_UPPER_BOUND = 99999;
const FEATURE_FLAGS = ['fiveYears', 'twoYears', 'quickSale', 'existVr', 'isKey'];

/** Houses for sale and for rent. */
export const createSearchObject = writer((query, item) => {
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
      removeFeatureFlags(query);
      return { tags: item.value };
    case 'existVideo':
      return { existVideo: option.value };
    case 'room':
      return { rentType: item.isRentHouse ? item.selectedData?.value || 1 : 0, room: item.value };
    default:
      return { [item.key]: item.value };
  }
});

/** Estates. A choice that was taken back is not removed: their list makes a new query for every search. */
export const createEstateSearchObject = writer((_query, item) => {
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
export const createShopSearchParam = writer((query, item) => {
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
      removeFeatureFlags(query);
      return Object.fromEntries(chosenValues(item).map((flag) => [flag, true]));
    default:
      return { [item.key]: value || undefined };
  }
});

/** New-home projects. */
export const createNewEstateSearch = writer((_query, item) => {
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

/** `fieldsOf` names the fields that one filter sets; a field without a value leaves the query. */
function writer(fieldsOf: (query: HouseSearchQuery, item: FilterItem) => Record<string, unknown>): QueryWriter {
  return (query, items) => {
    for (const [field, value] of items.flatMap((item) => Object.entries(fieldsOf(query, item)))) {
      if (value === undefined) delete query[field];
      else query[field] = value;
    }
    return query;
  };
}

function removeFeatureFlags(query: HouseSearchQuery): void {
  for (const flag of FEATURE_FLAGS) delete query[flag];
}

/** The chosen ranges as texts ("50-80"), then the typed one. */
function chosenRanges(item: FilterItem): OptionValue[] {
  const single = chosenOption(item).value;
  const typed = typedBounds(item);
  return [...chosenValues(item), ...(single ? [single] : []), ...(typed ? [typed.join('-')] : [])];
}

type Bounds = (string | number)[];

/** A minimum alone is no range. A unit price is typed in 万 and asked for in yuan, like its options. */
function typedBounds({ isEdit, inputData, currentKey }: FilterItem): Bounds | undefined {
  if (!isEdit || !inputData?.maxVal) return undefined;
  const typed = [inputData.minVal || 0, inputData.maxVal];
  return currentKey === 'avgPrice' ? typed.map(wanToYuan) : typed;
}

function bounds(range: OptionValue | undefined): Bounds {
  return range ? String(range).split('-') : [0, NO_UPPER_BOUND];
}
