import type { HouseSearchQuery } from '#/core/records/filters';
import { type FilterItem, holds, isNarrowed, isSame, type OptionValue, optionsOf, sortCode } from './filterItem';

/** What a list is opened with: fields of its query, each under the name that the customer reads where no bar shows it. */
export type Presets = Readonly<Record<string, HouseSearchQuery>>;

export function fieldsOf(presets: Presets = {}): HouseSearchQuery {
  return Object.assign({}, ...Object.values(presets));
}

export function findFilter(items: FilterItem[], key: string): FilterItem | undefined {
  return items.find((item) => item.key === key);
}

/** Chooses in a new bar what was chosen in the former one, where it has the same options. Districts are another city's. */
export function carryOver(former: FilterItem[], items: FilterItem[]): void {
  for (const item of items) {
    const old = findFilter(former, item.key);
    if (!old || item.type === 'area' || !isNarrowed(old)) continue;
    const tab = optionsOf(item).find(({ title }) => title && title === old.selectedData?.title);
    const offered = [...optionsOf(item), ...((tab ?? item.selectedData)?.children ?? [])];
    const has = (value: OptionValue | undefined) => offered.some((option) => isSame(sortCode(option), value));
    if (Array.isArray(old.value)) item.value = old.value.filter(has);
    else if (has(sortCode(old.value))) item.value = old.value;
    if (old.isRentHouse) item.selectedData = old.selectedData;
    if (tab) Object.assign(item, { selectedData: tab, currentKey: old.currentKey });
    if (old.inputData) item.inputData = old.inputData;
  }
}

/** A list that opens with something chosen shows it in its bar, wherever the bar has an entry for it. */
export function presetOpening(items: FilterItem[], opening: Readonly<Record<string, unknown>>): void {
  for (const item of items) {
    const rentType = item.sideData?.find(({ value }) => isSame(value, opening.rentType as OptionValue));
    if (item.type === 'side' && rentType) item.selectedData = { ...rentType };
    const given = [opening[item.key]].flat().filter((value) => value !== undefined && value !== '') as OptionValue[];
    if (item.type === 'sort') given[0] && presetSort(items, given[0]);
    else if (given.length === 0) continue;
    else if (given.length === 1) presetOption(items, item.key, given[0]);
    else presetValues(item, given);
  }
}

/** For the lists that send a sort's `value` as its code. */
export function takeSortCodesFromValues(items: FilterItem[]): void {
  const sort = findFilter(items, 'sort');
  for (const option of sort ? optionsOf(sort) : []) option.code = option.value;
}

/** Marks the sort with this code as chosen. Without such a sort the filter stays as built. */
export function presetSort(items: FilterItem[], code: OptionValue | undefined): void {
  const sort = findFilter(items, 'sort');
  const option = sort && optionsOf(sort).find((each) => isSame(sortCode(each), code));
  if (sort && option) sort.value = { ...option, code: sortCode(option) };
}

/** Chooses the option with this value. Without such an option the filter stays as built. */
export function presetOption(items: FilterItem[], key: string, value: OptionValue | undefined): void {
  const item = findFilter(items, key);
  const option = item && optionsOf(item).find((each) => isSame(each.value, value));
  if (!item || option?.value === undefined) return;
  item.value = item.type === 'multi_choose' || item.type === 'side' ? [option.value] : option;
  item.isCustom = true;
}

/** Chooses these values of a multiple choice as they are given, if one of them is an option at all. */
function presetValues(item: FilterItem, values: OptionValue[]): void {
  if (optionsOf(item).some((option) => holds(values, option))) item.value = [...values];
}
