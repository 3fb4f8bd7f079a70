import { type FilterItem, isSame, type OptionValue, optionsOf, sortCode } from './filterItem';

export function findFilter(items: FilterItem[], key: string): FilterItem | undefined {
  return items.find((item) => item.key === key);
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

/** Chooses these values of a multiple choice, as they are given. */
export function presetValues(items: FilterItem[], key: string, values: readonly OptionValue[] | undefined): void {
  const item = findFilter(items, key);
  if (item && Array.isArray(values)) item.value = [...values];
}
