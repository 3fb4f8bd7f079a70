/** Generous, so that a list is never too short for where it is scrolled to before its first rows are measured. */
const FIRST_GUESS = 400;

/** The rows from `first` to `last`, both included. */
export interface Span {
  first: number;
  last: number;
}

/** Rows are dealt to the columns in turn. With `masonry` each column fills on its own, else lines begin level. */
interface Grid {
  count: number;
  columns: number;
  masonry: boolean;
}

/** Where the rows of a list stand, by the heights of those that have been drawn and a guess for the others. */
export class RowPlaces {
  private grid: Grid = { count: 0, columns: 1, masonry: false };
  private readonly tops: number[] = [];
  private readonly heights: number[] = [];
  private guess = FIRST_GUESS;

  get height(): number {
    return this.endBefore(this.grid.count);
  }

  topOf(index: number): number {
    return this.tops[index] ?? 0;
  }

  placeOf(index: number) {
    const { columns } = this.grid;
    return { top: `${this.topOf(index)}px`, left: `${(100 * (index % columns)) / columns}%` };
  }

  arrange(grid: Grid): void {
    this.grid = grid;
    this.stackFrom(0);
  }

  /** True: a height is new, and rows may have moved. */
  measure(rows: [index: number, height: number][]): boolean {
    const changed = rows.filter(([index, height]) => this.heights[index] !== height);
    if (changed.length === 0) return false;
    for (const [index, height] of changed) this.heights[index] = height;
    // Only at the top: further down a new guess would move the rows in sight, if any above them were skipped.
    const filled = rows.some(([index]) => index === 0) ? this.heights.filter(Boolean) : [];
    if (filled.length > 0) this.guess = Math.round(filled.reduce((sum, height) => sum + height) / filled.length);
    this.stackFrom(filled.length > 0 ? 0 : Math.min(...changed.map(([index]) => index)));
    return true;
  }

  /** The rows that reach into this stretch; the nearest one if none does. */
  between(from: number, to: number): Span {
    const { count, columns } = this.grid;
    let first = count - 1;
    let last = 0;
    for (let column = 0; column < columns; column++) {
      const above = this.countWhile(column, (index) => this.bottomOf(index) < from);
      const begun = this.countWhile(column, (index) => this.topOf(index) < to);
      first = Math.min(first, above * columns + column);
      last = Math.max(last, (begun - 1) * columns + column);
    }
    return { first: Math.min(first, last), last };
  }

  /** How many rows from the top of a column pass the test, found by halving. */
  private countWhile(column: number, test: (index: number) => boolean): number {
    const { count, columns } = this.grid;
    let low = 0;
    let high = Math.ceil((count - column) / columns);
    while (low < high) {
      const line = (low + high) >> 1;
      if (test(line * columns + column)) low = line + 1;
      else high = line;
    }
    return low;
  }

  private stackFrom(start: number): void {
    const { count, columns, masonry } = this.grid;
    for (let index = start; index < count; index++) {
      if (index < columns) this.tops[index] = 0;
      else this.tops[index] = masonry ? this.bottomOf(index - columns) : this.endBefore(index - (index % columns));
    }
  }

  private endBefore(index: number): number {
    let end = 0;
    for (let row = Math.max(0, index - this.grid.columns); row < index; row++) end = Math.max(end, this.bottomOf(row));
    return end;
  }

  private bottomOf(index: number): number {
    return this.topOf(index) + (this.heights[index] ?? this.guess);
  }
}
