import { observable } from 'mobx';
import { createRef } from 'react';
import type { ScrollView } from 'react-native';
import { makeModel } from '#/core/model';

export interface Section {
  /** The name of its tab. A block without one only takes room. */
  tab?: string;
  /** Counted on top of its measured height. */
  extra?: number;
}

interface Options {
  /** The offset at which the first section begins. */
  firstTop: number;
  /** A section that draws nothing has no tab. */
  hidesEmpty?: boolean;
  /** Further down than this, the header is solid and shows the tabs. */
  solidAt?: number;
  /** The tab to mark at an offset, or -1 for none. Without it, the last one reached. */
  highlight?: (tabs: readonly PlacedTab[], offset: number) => number;
}

export interface PlacedTab {
  name: string;
  top: number;
  height: number;
}

/** Where the sections of a detail page begin, and in which of them the customer is. */
export class SectionTabs {
  showTopHeader = false;
  tabIndex = 0;
  /** The page has not been scrolled as far as the first section. */
  isAboveSections = true;
  readonly scrollView = createRef<ScrollView>();
  readonly heights = new Map<number, number>();

  /** `sections` gives the blocks in the order of the page. */
  constructor(
    private readonly sections: () => readonly Section[],
    private readonly options: Options,
  ) {
    makeModel(this, { heights: observable });
  }

  get tabs(): PlacedTab[] {
    let bottom = this.options.firstTop;
    return this.sections().flatMap(({ tab, extra = 0 }, index) => {
      const height = this.heights.get(index) ?? 0;
      const top = Math.round(bottom);
      bottom += height + extra;
      return tab && (height > 0 || !this.options.hidesEmpty) ? [{ name: tab, top, height }] : [];
    });
  }

  measure(index: number, height: number): void {
    this.heights.set(index, height);
  }

  scrollPageTo(y: number): void {
    this.scrollView.current?.scrollTo({ y, animated: true });
  }

  /** A short last section never comes to the top: `isAtEnd` counts as having reached it. */
  scrolledTo(offset: number, isAtEnd = false): void {
    const { firstTop, solidAt = 100, highlight } = this.options;
    this.showTopHeader = offset > solidAt;
    this.isAboveSections = offset < firstTop;
    const reached = this.tabs.findLastIndex(({ top }) => isAtEnd || top <= Math.round(offset));
    if (highlight) this.tabIndex = highlight(this.tabs, offset);
    else if (reached >= 0) this.tabIndex = reached;
  }
}
