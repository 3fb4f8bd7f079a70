import { makeObservable, observable, observableRef, runInAction } from 'mobx';
import { log } from '#/core/log';
import type { HouseSearchQuery } from '#/core/records/filters';
import type { ScreenVisit, Stop } from '#/core/screen';
import { to } from '#/core/to';
import type { SearchHandler } from './FilterBar.model';
import { emptied, type FilterItem, isNarrowed } from './filterItem';
import { carryOver, presetOpening } from './presets';
import type { QueryWriter } from './writers';

const PLACE_FIELDS = ['region', 'area2', 'area3', 'lat', 'lng'];

type Builder = () => Promise<FilterItem[]>;

interface Options {
  /**
   * What the list is about: its city, a tag, an estate. Asked for each request, so it is never stale, and no filter can
   * take it away.
   */
  subject: () => HouseSearchQuery;
  /**
   * What is chosen already when the list opens. Once the bar has come, it shows and holds what it has an entry for; the
   * rest stays with the subject.
   */
  opening?: HouseSearchQuery;
  write: QueryWriter;
  /** The field that takes the search text; `estateName` by default. With null there is no search text. */
  nameField?: string | null;
  /** The first search text. */
  text?: string;
  /** Runs after every change: `() => this.paging.restart()`, and whatever else a search ends. */
  restart: (origin?: 'region') => unknown;
}

/**
 * What a list asks for: its subject, the choices of its bar and the search text, kept apart. The query is made of all
 * three for each request, so the bar never says what the request does not.
 */
export class ListFilter {
  /** The confirmed choices. An open panel works on a copy. */
  items: FilterItem[] = [];
  /** What the list is searched for. */
  text: string;
  /** What stands in the search field of a screen that has one of its own. */
  typed: string;
  private opening: HouseSearchQuery;
  private stopWaiting?: Stop;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly options: Options,
  ) {
    this.opening = { ...options.opening };
    this.text = this.typed = options.text ?? '';
    makeObservable(this, { items: observableRef, text: observable, typed: observable });
  }

  /** A request sends `{ ...filter.query, ...page }`. */
  get query(): HouseSearchQuery {
    const { subject, write, nameField = 'estateName' } = this.options;
    const query: HouseSearchQuery = { ...subject(), ...this.opening, ...write(this.items.filter(isNarrowed)) };
    if (nameField && (this.text || !(nameField in query))) query[nameField] = this.text;
    for (const field of Object.keys(query)) if (query[field] === undefined) delete query[field];
    return query;
  }

  /** Whether she has narrowed or ordered the list herself, or its opener has. */
  get isNarrowed(): boolean {
    return this.text !== '' || this.items.some(isNarrowed) || Object.values(this.opening).some(isGiven);
  }

  /** What ties a bar to this list: `<FilterBar {...filter.barProps} />`. */
  get barProps() {
    return { items: this.items, searchKey: this.text, onSearch: this.onSearch };
  }

  /** The same for a search field of the screen's own: `<SearchField {...filter.fieldProps} />`. */
  get fieldProps() {
    return { value: this.typed, onChangeText: this.type, onSubmitEditing: this.submit };
  }

  /**
   * Takes what a builder gives, for the first time after `preset` has had its say. For another city or trade the choices
   * go over to the new bar, as far as it has them; what it has not is dropped, and the list is searched anew.
   */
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
    const former = this.items;
    if (former.length > 0) carryOver(former, items);
    else {
      presetOpening(items, this.opening);
      preset?.(items);
    }
    const before = this.narrowing(former);
    this.take(items);
    if (former.length > 0 && this.narrowing(items) !== before) this.options.restart();
  }

  /** District and position belong to the city that is left. */
  leaveCity(): void {
    for (const field of PLACE_FIELDS) delete this.opening[field];
    this.take(this.items.filter(({ type }) => type !== 'area'));
  }

  /** For another kind of list: nothing is chosen any more. */
  clear(items: FilterItem[] = []): void {
    this.opening = {};
    this.take(items.map(emptied));
  }

  /** For a name that is looked up before the first search. */
  setText(text: string): void {
    runInAction(() => (this.text = this.typed = text));
  }

  /** Without its text the list is whole again, also when the text goes by "✕". */
  readonly type = (text: string): void => {
    if (this.text && !text) this.searchFor('');
    else runInAction(() => (this.typed = text));
  };

  readonly submit = (): void => this.searchFor(this.typed.trim());

  readonly searchFor = (text: string): void => {
    this.onSearch(this.items, text);
  };

  readonly onSearch: SearchHandler = (items, text, origin) => {
    this.take(items);
    if (text !== this.text) this.setText(text);
    this.options.restart(origin);
  };

  private take(items: FilterItem[]): void {
    runInAction(() => (this.items = items));
    // What the bar holds from now on is no longer the opener's word.
    for (const field of Object.keys(this.options.write(items.filter(isNarrowed)))) delete this.opening[field];
  }

  private narrowing(items: FilterItem[]): string {
    return JSON.stringify(this.options.write(items.filter(isNarrowed)));
  }
}

function isGiven(value: unknown): boolean {
  return Array.isArray(value) ? value.length > 0 : Boolean(value);
}
