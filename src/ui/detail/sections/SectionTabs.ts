import { makeAutoObservable } from 'mobx';

/** Further down than this, a page's header is solid and shows the tabs. */
const HEADER_TURNS_AT = 100;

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
}

/** Where the sections of a detail page begin, and in which of them the customer is. */
export class SectionTabs {
  showTopHeader = false;
  tabIndex = 0;
  /** The page has not been scrolled as far as the first section. */
  isAboveSections = true;
  private readonly heights = new Map<number, number>();

  /** `sections` gives the blocks in the order of the page. */
  constructor(
    private readonly sections: () => readonly Section[],
    private readonly options: Options,
  ) {
    makeAutoObservable<this, 'sections' | 'options'>(this, { sections: false, options: false }, { autoBind: true });
  }

  get tabs(): { name: string; top: number }[] {
    let bottom = this.options.firstTop;
    return this.sections().flatMap(({ tab, extra = 0 }, index) => {
      const height = this.heights.get(index) ?? 0;
      const top = Math.round(bottom);
      bottom += height + extra;
      return tab && (height > 0 || !this.options.hidesEmpty) ? [{ name: tab, top }] : [];
    });
  }

  measure(index: number, height: number): void {
    this.heights.set(index, height);
  }

  /** A short last section never comes to the top: `isAtEnd` counts as having reached it. */
  scrolledTo(offset: number, isAtEnd = false): void {
    this.showTopHeader = offset > HEADER_TURNS_AT;
    this.isAboveSections = offset < this.options.firstTop;
    const reached = this.tabs.findLastIndex(({ top }) => isAtEnd || top <= Math.round(offset));
    if (reached >= 0) this.tabIndex = reached;
  }
}
