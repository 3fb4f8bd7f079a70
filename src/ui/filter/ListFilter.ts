import { makeObservable, observableRef, runInAction } from 'mobx';
import { log } from '#/core/log';
import type { HouseSearchQuery } from '#/core/records/filters';
import type { ScreenVisit, Stop } from '#/core/screen';
import { to } from '#/core/to';
import type { SearchHandler } from './FilterBar.model';
import type { FilterItem } from './filterItem';
import type { QueryWriter } from './writers';

const PLACE_FIELDS = ['region', 'area2', 'area3', 'lat', 'lng'];

type Builder = () => Promise<FilterItem[]>;

interface Options {
  /** The query before any search. */
  query: HouseSearchQuery;
  /** A list that starts from a new query each time passes `(_, items) => itsWriter({}, items)`. */
  write: QueryWriter;
  /** The field that takes the search text; `estateName` by default. With null the query keeps its own. */
  nameField?: string | null;
  /** Runs once the query is written: `() => this.paging.restart()`, and whatever else a search ends. */
  restart: (origin?: 'region') => unknown;
}

/** The filters of one list and the query that they write. */
export class ListFilter {
  items: FilterItem[] = [];
  /** A request sends a copy: `{ ...filter.query, ...page }`. */
  query: HouseSearchQuery;
  private stopWaiting?: Stop;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly options: Options,
  ) {
    this.query = options.query;
    makeObservable(this, { items: observableRef });
  }

  /** What ties a bar to this list: `<FilterBar {...filter.barProps} />`. */
  get barProps() {
    return { items: this.items, onSearch: this.onSearch };
  }

  /** Takes what a builder gives, after `preset` has had its say. A builder that fails is tried again when it may succeed. */
  async load(build: Builder, preset?: (items: FilterItem[]) => void): Promise<void> {
    this.stopWaiting?.();
    const answer = await this.visit.latest('filters', to(build()));
    if (!answer) return;
    const [error, items] = answer;
    if (!items) {
      log.info('The filters could not be loaded', error);
      this.stopWaiting = this.visit.onSecondChance(() => this.load(build, preset));
      return;
    }
    preset?.(items);
    runInAction(() => {
      this.items = items;
    });
  }

  /** For a list that has moved to another city: its districts replace the old ones, and every other choice stays. */
  moveTo(build: Builder, preset?: (items: FilterItem[]) => void): Promise<void> {
    for (const field of PLACE_FIELDS) delete this.query[field];
    const kept = this.items.filter((item) => item.type !== 'area');
    if (kept.length === 0) return this.load(build, preset);
    runInAction(() => {
      this.items = kept;
    });
    return this.load(async () => [...(await build()).filter((item) => item.type === 'area'), ...kept]);
  }

  readonly onSearch: SearchHandler = (items, searchKey, origin) => {
    const { write, nameField = 'estateName', restart } = this.options;
    this.query = write(this.query, items);
    if (nameField) this.query[nameField] = searchKey;
    restart(origin);
  };
}
