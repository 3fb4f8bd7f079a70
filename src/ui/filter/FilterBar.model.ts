import { observable, reaction, runInAction } from 'mobx';
import type { ScreenVisit } from '#/core/screen';
import { showInfo } from '#/platform/dialogs';
import { priceRegexp } from '#/services/text/inputChecks';
import {
  chosenValues,
  emptyChoice,
  type FilterItem,
  type FilterOption,
  holds,
  isSame,
  optionsOf,
  toggled,
} from './filterItem';

/** `origin` is "region" for the searches after which a map may have to move. */
export type SearchHandler = (items: FilterItem[], searchKey: string, origin?: 'region') => unknown;

/** So many filters have an entry of their own; the others lie under "更多". */
export const OWN_ENTRIES = 3;

const revision = observable.box(0);

/** Filters are changed in place, and two bars may show the same ones. So every change redraws all bars. */
export const filterChanges = {
  subscribe: (redraw: () => void): (() => void) => reaction(filterChanges.revision, redraw),
  revision: () => revision.get(),
};

/** What a filter bar and its panels do. Screens get it through `onRef`. */
export class FilterBarModel {
  items: FilterItem[] = [];
  isShowModal = false;
  showMore = false;
  onSearch?: SearchHandler;
  onBadPrice?: () => void;

  constructor(
    visit: ScreenVisit,
    public searchKey = '',
  ) {
    visit.listen('onChangeText', (text) => this.searchFor(text));
    visit.listen('getErpHouseGatherEstates', (text) => this.searchFor(text));
    visit.onEnd(() => this.isShowModal && this.close());
  }

  /** The filters of the "更多" panel, with their positions. */
  get moreItems(): { item: FilterItem; position: number }[] {
    return this.items
      .map((item, position) => ({ item, position }))
      .filter(({ item, position }) => position >= OWN_ENTRIES && item.type !== 'sort');
  }

  setItems(items: FilterItem[]): void {
    this.items = items;
    this.redraw();
  }

  setSearchKey(text: string): void {
    this.searchKey = text;
    this.redraw();
  }

  change(item: FilterItem, fields: Partial<FilterItem>): void {
    Object.assign(item, fields);
    this.redraw();
  }

  /** Opens or closes a panel. With `clear`, closing it takes its choice back. */
  updateShowModal(position: number, clear = false): void {
    const item = this.items[position];
    if (!item || item.canEdit === false) return;
    const wasOpen = item.visable;
    if (clear && wasOpen) {
      if (item.areas) item.areas = [];
      emptyChoice(item);
    }
    this.show(wasOpen ? undefined : item);
  }

  updateShowMore(): void {
    this.show(this.showMore ? undefined : 'more');
  }

  close(): void {
    this.show(undefined);
  }

  clearItems(items: FilterItem[], position: number): void {
    const item = items[position];
    if (!item) return;
    emptyChoice(item);
    if (item.values) item.values = [];
    if (item.type === 'area') item.areas &&= [];
    const [first] = item.key === 'room' || item.type === 'side' ? (item.sideData ?? []) : optionsOf(item);
    if (item.selectedData && first) item.selectedData = first;
    this.redraw();
  }

  clearMore(): void {
    for (const { position } of this.moreItems) this.clearItems(this.items, position);
  }

  /** Whether every typed bound is a price. If not, the customer is told. */
  checkParam(bounds: Record<string, string>): boolean {
    const isSound = Object.values(bounds).every((text) => !text || priceRegexp(text));
    if (!isSound) this.onBadPrice?.();
    return isSound;
  }

  toggleTag(item: FilterItem, option: FilterOption): void {
    const chosen = chosenValues(item);
    if (item.max !== undefined && chosen.length >= item.max && !holds(chosen, option)) {
      showInfo(`最多只能选择${item.max}个标签哦!`);
      return;
    }
    this.change(item, { value: toggled(chosen, option) });
    this.search();
  }

  confirmRange(item: FilterItem): void {
    if (item.isEdit && item.inputData) {
      if (!this.checkParam(item.inputData)) return;
      const { minVal, maxVal } = item.inputData;
      if (minVal && maxVal && Number(maxVal) < Number(minVal)) item.inputData = { minVal: maxVal, maxVal: minVal };
    }
    this.confirm('region');
  }

  confirm(origin?: 'region'): void {
    this.close();
    this.search(origin);
  }

  searchFor(text: string): void {
    this.setSearchKey(text);
    this.search();
  }

  search(origin?: 'region'): void {
    // Ticks in a district that is no longer chosen cannot be seen, so they must not be sent.
    for (const item of this.items) {
      const { areas, values } = item;
      if (areas && values) item.values = values.filter((value) => areas.some((area) => isSame(area.value, value)));
    }
    this.onSearch?.(this.items, this.searchKey, origin);
  }

  private show(panel: FilterItem | 'more' | undefined): void {
    for (const item of this.items) item.visable = item === panel;
    this.showMore = panel === 'more';
    this.isShowModal = panel !== undefined;
    this.redraw();
  }

  private redraw(): void {
    runInAction(() => revision.set(revision.get() + 1));
  }
}
