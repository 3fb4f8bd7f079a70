export type OptionValue = string | number | boolean;

/** Whatever can be chosen: an option, a sort, a node of the region tree, a tab of a range, a date. */
export interface FilterOption {
  name?: string;
  value?: OptionValue;
  /** Of a sort. */
  code?: OptionValue;
  /** Of a range's tab: the query field it fills. Of a keyed option: its label. */
  key?: string;
  title?: string;
  children?: FilterOption[];
  date?: Date;
}

/** One filter of a list. A builder makes it, an open panel changes a copy of it, a writer reads it into the query. */
export interface FilterItem {
  /** Names the query field. */
  key: string;
  /** The label in the bar while nothing is chosen. */
  name: string;
  /** The heading of the panel. */
  title: string;
  type: 'area' | 'range' | 'single_choose' | 'multi_choose' | 'sort' | 'side' | 'tag' | 'date_picker';
  /** Its panel is open. */
  visable?: boolean;
  /** One chosen option, or the values of several. */
  value: FilterOption | OptionValue[];
  /** The open root of an area, the open tab of a range, the chosen entry of a side column. */
  selectedData?: FilterOption;
  data: FilterOption[] | { minDate?: Date; maxDate?: Date };
  /** The sub-areas of the chosen district. An area without this list has no third column. */
  areas?: FilterOption[];
  /** The ticked sub-areas. */
  values?: OptionValue[];
  /** The screen has preselected a value. */
  isCustom?: boolean;
  /** Bounds may be typed. */
  isEdit?: boolean;
  inputData?: { minVal: string; maxVal: string };
  /** One option a line, and one choice. */
  isVertical?: boolean;
  /** The unit of a range. */
  company?: string;
  sideData?: FilterOption[];
  isRentHouse?: boolean;
  /** The options also stand as chips under the bar, of which at most `max` may be chosen. */
  showTag?: boolean;
  max?: number;
  /** False greys the entry out. */
  canEdit?: boolean;
  /** The key of the range's tab, once one has been chosen. */
  currentKey?: string;
}

export function optionsOf({ data }: FilterItem): FilterOption[] {
  return Array.isArray(data) ? data : [];
}

/** The one chosen option; an empty record without one. */
export function chosenOption(item: FilterItem | undefined): FilterOption {
  return !item || Array.isArray(item.value) ? {} : item.value;
}

/** The values of a multiple choice; none of a single one. */
export function chosenValues({ value }: FilterItem): OptionValue[] {
  return Array.isArray(value) ? value : [];
}

export function isChosen(item: FilterItem, option: FilterOption): boolean {
  return holds(chosenValues(item), option) || isSame(chosenOption(item).value, option.value);
}

export function holds(values: OptionValue[] | undefined, option: FilterOption): boolean {
  return values?.some((value) => isSame(value, option.value)) ?? false;
}

/** The values with this option's added, or taken out. Always a new list: the old one may be part of a query. */
export function toggled(values: OptionValue[], option: FilterOption): OptionValue[] {
  if (option.value === undefined) return values;
  return holds(values, option) ? values.filter((value) => !isSame(value, option.value)) : [...values, option.value];
}

/** A multiple choice after a tap on an option. What the list was opened with and has no option ends with it, since nobody sees it. */
export function choiceAfter(item: FilterItem, option: FilterOption): OptionValue[] {
  const isSeen = (value: OptionValue) => optionsOf(item).some((each) => isSame(each.value, value));
  return toggled(chosenValues(item).filter(isSeen), option);
}

/** No choice, of the same kind, which tells whether one or several may be chosen. */
export function noChoice({ value }: FilterItem): FilterItem['value'] {
  return Array.isArray(value) ? [] : {};
}

/** The filter with nothing chosen. Tabs and the city of an area stay as they are. */
export function emptied(item: FilterItem): FilterItem {
  return {
    ...item,
    value: noChoice(item),
    ...(item.values && { values: [] }),
    ...(item.areas && { areas: [] }),
    ...(item.inputData && { inputData: { minVal: '', maxVal: '' } }),
    ...(item.isRentHouse && { selectedData: {} }),
  };
}

/** Whether anything is chosen, typed or ordered. What a builder or a reset leaves has no name. */
export function isNarrowed(item: FilterItem): boolean {
  const { value, values, inputData, isEdit, isRentHouse, selectedData } = item;
  const hasTyped = isEdit && Boolean(inputData?.minVal || inputData?.maxVal);
  const hasRentType = isRentHouse && selectedData?.value !== undefined;
  if (hasTyped || hasRentType || values?.length) return true;
  return Array.isArray(value) ? value.length > 0 : Boolean(value.name || value.value || value.code || value.date);
}

/** A number equals its text, since servers and screens send both. */
export function isSame(one: OptionValue | undefined, other: OptionValue | undefined): boolean {
  return one != null && other != null && String(one) === String(other);
}

export function sortCode({ code, value }: FilterOption): OptionValue | undefined {
  return code ?? value;
}

/** A list's own copy of the tags that it was opened with. A web page may have named anything. */
export function copyTags<Tag>(tags: readonly Tag[] | undefined): Tag[] {
  return Array.isArray(tags) ? [...tags] : [];
}
