import { flushSync } from 'react-dom';
import { RowPlaces, type Span } from './RowPlaces';
import { sortRowsBeforeTab } from './tabOrder';
import type { RowsProps } from './VirtualList';

/** How many points beyond the edges rows are kept ready: in the direction of the scrolling, and against it. */
const AHEAD = 600;
const BEHIND = 150;
/** The page may have scrolled on by this much before the code hears of it. */
const NEARLY_IN_SIGHT = 150;
/** How long a row out of sight waits for its pictures. */
const PICTURE_WAIT_MS = 50;

type Settings = Omit<RowsProps<unknown>, 'renderItem'>;

/** Decides which rows of a list in the browser are drawn, and puts them in their places. */
export class RowWindow {
  /** The row that each frame holds. A frame whose row is no longer shown is hidden, and given the next that comes. */
  frames: number[] = [];
  private shown: Span = { first: 0, last: 0 };
  private readonly places = new RowPlaces();
  private readonly sizes = new ResizeObserver(() => this.review());
  private elements?: { rows: HTMLElement; scroller: HTMLElement };
  private settings?: Settings;
  private offset?: number;
  private direction?: 'down' | 'up';
  private wanted = this.shown;
  private isPreparing = false;
  private endToldFor?: Settings['data'];

  constructor(private readonly redraw: () => void) {}

  /** The `ref` of the element around the rows, which follows the header in the content of a scroll view. */
  readonly attach = (rows: HTMLElement | null) => {
    const header = rows?.previousElementSibling;
    const scroller = rows?.parentElement?.parentElement;
    if (!rows || !header || !scroller) return;
    this.elements = { rows, scroller };
    const follow = () => this.follow();
    scroller.addEventListener('scroll', follow);
    this.sizes.observe(scroller);
    this.sizes.observe(header);
    const stopSorting = sortRowsBeforeTab(rows);
    return () => {
      stopSorting();
      scroller.removeEventListener('scroll', follow);
      this.sizes.disconnect();
      this.elements = undefined;
    };
  };

  /** The `ref` of each frame: its row may grow or shrink by itself. */
  readonly watch = (frame: HTMLElement | null) => {
    if (!frame) return;
    this.sizes.observe(frame);
    return () => this.sizes.unobserve(frame);
  };

  configure(settings: Settings): void {
    if (settings === this.settings) return;
    const { data, numColumns: columns = 1, masonry = false } = settings;
    this.settings = settings;
    this.places.arrange({ count: data.length, columns, masonry });
    this.frames = this.frames.filter((row) => row < data.length);
    // At first one line is drawn, which tells how many more it takes to fill the screen.
    const last = Math.min(Math.max(this.shown.last, columns - 1), data.length - 1);
    this.shown = this.wanted = { first: Math.min(this.shown.first, last), last };
    this.assignFrames(this.shown);
  }

  /** Measures and places the rows in the page: after each drawing, before it is seen. */
  review(): void {
    const frames = this.place();
    // A list that is not displayed measures as nothing.
    if (!this.elements?.rows.offsetParent) return;
    if (this.places.measure(frames.map((frame) => [rowOf(frame), frame.offsetHeight]))) this.place();
    this.follow();
  }

  offsetOf(index: number): number {
    return (this.elements?.rows.offsetTop ?? 0) + this.places.topOf(index);
  }

  /** Gives the frames that are shown. */
  private place(): HTMLElement[] {
    if (!this.elements) return [];
    const { rows } = this.elements;
    const { height } = this.places;
    const showsEnd = this.shown.last + 1 === this.settings?.data.length;
    const isCloseEnough = Math.abs(height - Number.parseFloat(rows.style.height)) < AHEAD;
    // A new height costs a layout and a repaint of the whole list, and shows only at its end.
    if (showsEnd || !isCloseEnough) rows.style.height = `${height}px`;
    const frames = [...rows.children] as HTMLElement[];
    const shown = frames.filter((frame) => holds(this.shown, rowOf(frame)));
    for (const frame of frames) frame.style.contentVisibility = shown.includes(frame) ? '' : 'hidden';
    for (const frame of shown) Object.assign(frame.style, this.places.placeOf(rowOf(frame)));
    return shown;
  }

  private follow(): void {
    if (!this.elements || !this.settings) return;
    const { rows, scroller } = this.elements;
    const { scrollTop, clientHeight } = scroller;
    if (this.offset !== undefined && scrollTop !== this.offset)
      this.direction = scrollTop > this.offset ? 'down' : 'up';
    this.offset = scrollTop;

    const top = scrollTop - rows.offsetTop;
    const around = (above: number, below: number) => this.places.between(top - above, top + clientHeight + below);
    const needed = this.direction ? around(NEARLY_IN_SIGHT, NEARLY_IN_SIGHT) : around(0, 0);
    this.wanted = this.direction === 'up' ? around(AHEAD, BEHIND) : around(BEHIND, AHEAD);
    if (!covers(this.shown, needed)) {
      this.shown = joined(needed, overlap(this.shown, this.wanted));
      this.assignFrames(this.shown);
      this.redraw();
      // Where the list ends is a guess until these rows are measured, after which it is followed again.
      return;
    }
    if (!this.isPreparing && !covers(this.shown, this.wanted)) void this.prepareNextRow();

    const { data, onEndReached, onEndReachedThreshold } = this.settings;
    const isNearEnd = top + clientHeight * (1 + onEndReachedThreshold) >= this.places.height;
    const isNews = isNearEnd && this.endToldFor !== data;
    this.endToldFor = isNearEnd ? data : undefined;
    if (isNews) onEndReached();
  }

  /** Drawing a row, laying it out and painting it are too much for one frame of a slow machine, so each gets its own. */
  private async prepareNextRow(): Promise<void> {
    this.isPreparing = true;
    await afterFrame();
    const { first, last } = this.shown;
    const row = last < this.wanted.last ? last + 1 : first - 1;
    const next = { first: row, last: row };
    if (holds(this.wanted, row)) {
      this.assignFrames(joined(next, this.shown));
      flushSync(this.redraw);
      const frame = this.elements?.rows.querySelector(`[data-row="${row}"]`);
      // A picture that comes after its row has the list painted once more, and holds that frame up while it is decoded.
      const pictures = Promise.allSettled([...(frame?.querySelectorAll('img') ?? [])].map(loadNow));
      await afterFrame();
      // What is hidden is laid out only when asked for its size.
      frame?.firstElementChild?.getBoundingClientRect();
      await Promise.race([pictures, new Promise((resume) => setTimeout(resume, PICTURE_WAIT_MS))]);
      await afterFrame();
      // The page may have jumped, or got other rows, meanwhile.
      const isStillNext = this.shown.first === first && this.shown.last === last && this.frames.includes(row);
      if (isStillNext) this.shown = joined(next, overlap(this.shown, this.wanted));
      this.review();
    }
    this.isPreparing = false;
    this.follow();
  }

  private assignFrames(span: Span): void {
    const rows = Array.from({ length: span.last - span.first + 1 }, (_, place) => span.first + place);
    const coming = rows.filter((row) => !this.frames.includes(row));
    const reused = this.frames.map((row) => (holds(span, row) ? row : (coming.shift() ?? row)));
    this.frames = [...reused, ...coming];
  }
}

/** Work that begins here has the most time until the next frame, and does not hold up this one. */
const afterFrame = () => new Promise((resume) => requestAnimationFrame(() => setTimeout(resume)));

function loadNow(picture: HTMLImageElement): Promise<void> {
  picture.loading = 'eager';
  return picture.decode();
}

const rowOf = (frame: HTMLElement) => Number(frame.dataset.row);

const holds = ({ first, last }: Span, row: number) => first <= row && row <= last;
const covers = (outer: Span, inner: Span) => holds(outer, inner.first) && holds(outer, inner.last);

function overlap(one: Span, other: Span): Span | undefined {
  const span = { first: Math.max(one.first, other.first), last: Math.min(one.last, other.last) };
  return span.first <= span.last ? span : undefined;
}

function joined(one: Span, other = one): Span {
  return { first: Math.min(one.first, other.first), last: Math.max(one.last, other.last) };
}
