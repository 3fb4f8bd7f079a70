import { observable, reaction, runInAction } from 'mobx';
import { showInfo } from '#/platform/dialogs';
import { priceRegexp } from '#/services/text/inputChecks';
import {
  choiceAfter,
  chosenValues,
  emptied,
  type FilterItem,
  type FilterOption,
  holds,
  isNarrowed,
  isSame,
} from './filterItem';

/** `origin` is "region" for the searches after which a map may have to move. */
export type SearchHandler = (items: FilterItem[], searchKey: string, origin?: 'region') => unknown;

/** So many filters have an entry of their own; the others lie under "更多". */
export const OWN_ENTRIES = 3;

/**
 * What a filter bar and its panels do. The list's choices are never changed in place: an open panel edits a copy, which
 * "确定" hands over and any other closing drops.
 */
export class FilterBarModel {
  showMore = false;
  searchKey = '';
  onSearch?: SearchHandler;
  onBadPrice?: () => void;
  private confirmed: FilterItem[] = [];
  private draft?: FilterItem[];
  private readonly revision = observable.box(0);

  readonly subscribe = (redraw: () => void): (() => void) => reaction(this.drawing, redraw);
  readonly drawing = () => this.revision.get();

  get items(): FilterItem[] {
    return this.draft ?? this.confirmed;
  }

  get isShowModal(): boolean {
    return this.draft !== undefined;
  }

  /** The filters of the "更多" panel, with their positions. */
  get moreItems(): { item: FilterItem; position: number }[] {
    return this.items
      .map((item, position) => ({ item, position }))
      .filter(({ item, position }) => position >= OWN_ENTRIES && item.type !== 'sort');
  }

  /** The list has other filters, or other choices. */
  take(items: FilterItem[]): void {
    this.confirmed = items;
  }

  setSearchKey(text: string): void {
    // Without its text the list is whole again, also when the text goes by "✕".
    if (this.searchKey && !text) this.searchFor('');
    else this.write(text);
  }

  /** For the panels: only the copy changes. */
  change(item: FilterItem, fields: Partial<FilterItem>): void {
    Object.assign(item, fields);
    this.redraw();
  }

  /** Opens a panel, or closes it. A tap on the entry of the open panel takes its choice back. */
  updateShowModal(position: number): void {
    const item = this.items[position];
    if (!item || item.canEdit === false) return;
    if (!item.visable) {
      this.open(position);
      return;
    }
    this.close();
    const chosen = this.confirmed[position];
    if (!chosen || chosen.type === 'sort' || !isNarrowed(chosen)) return;
    this.apply(this.confirmed.map((each) => (each === chosen ? emptied(each) : each)));
  }

  updateShowMore(): void {
    if (this.showMore) this.close();
    else this.open('more');
  }

  close(): void {
    this.draft = undefined;
    this.showMore = false;
    this.redraw();
  }

  clearItem(item: FilterItem): void {
    this.change(item, emptied(item));
  }

  clearMore(): void {
    for (const { item } of this.moreItems) this.clearItem(item);
  }

  /** Whether every typed bound is a price. If not, the customer is told. */
  checkParam(bounds: Record<string, string>): boolean {
    const isSound = Object.values(bounds).every((text) => !text || priceRegexp(text));
    if (!isSound) this.onBadPrice?.();
    return isSound;
  }

  /** A chip under the bar counts at once. */
  toggleTag(item: FilterItem, option: FilterOption): void {
    const chosen = chosenValues(item);
    if (item.max !== undefined && chosen.length >= item.max && !holds(chosen, option)) {
      showInfo(`最多只能选择${item.max}个标签哦!`);
      return;
    }
    const value = choiceAfter(item, option);
    this.apply(this.confirmed.map((each) => (each === item ? { ...item, value } : each)));
  }

  confirmRange(item: FilterItem): void {
    if (item.isEdit && item.inputData) {
      if (!this.checkParam(item.inputData)) return;
      const { minVal, maxVal } = item.inputData;
      if (minVal && maxVal && Number(maxVal) < Number(minVal)) item.inputData = { minVal: maxVal, maxVal: minVal };
    }
    this.confirm('region');
  }

  /** "确定": what the panel shows is the choice from now on. */
  confirm(origin?: 'region'): void {
    const chosen = this.items.map(settled);
    this.close();
    this.apply(chosen, origin);
  }

  searchFor(text: string): void {
    this.write(text);
    this.apply(this.confirmed);
  }

  /** For a panel that stays open. */
  search(): void {
    this.apply(this.items.map(settled));
  }

  private apply(items: FilterItem[], origin?: 'region'): void {
    this.confirmed = items;
    this.onSearch?.(items, this.searchKey, origin);
    this.redraw();
  }

  private open(panel: number | 'more'): void {
    this.draft = this.confirmed.map((item, position) => ({ ...item, visable: position === panel }));
    this.showMore = panel === 'more';
    this.redraw();
  }

  private write(text: string): void {
    this.searchKey = text;
    this.redraw();
  }

  private redraw(): void {
    runInAction(() => this.revision.set(this.revision.get() + 1));
  }
}

/** Ticks in a district that is no longer chosen cannot be seen, so they must not be sent. */
function settled(item: FilterItem): FilterItem {
  const { areas, values } = item;
  const seen = areas && values?.filter((value) => areas.some((area) => isSame(area.value, value)));
  return { ...item, visable: false, ...(seen && { values: seen }) };
}
