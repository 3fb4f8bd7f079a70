import { makeObservable, observable, observableRef, runInAction } from 'mobx';
import { log } from '#/core/log';
import type { HouseSearchQuery } from '#/core/records/filters';
import type { ScreenVisit, Stop } from '#/core/screen';
import { to } from '#/core/to';
import type { SearchHandler } from './FilterBar.model';
import { emptied, type FilterItem, isNarrowed, isSame, type OptionValue } from './filterItem';
import { carryOver, fieldsOf, type Presets, presetOpening } from './presets';
import type { QueryWriter } from './writers';

const POSITION = ['lat', 'lng'];
const DISTRICT = ['region', 'area2', 'area3'];
/** Whoever searches for a name wants it wherever it lies, and whenever it opens. */
const ENDED_BY_A_NAME = [...POSITION, 'firstTime'];

type Builder = () => Promise<FilterItem[]>;

interface Options {
  /**
   * What the list is about: its city, an estate. Asked for each request, so it is never stale, and no filter can take it
   * away. What narrows the list besides belongs to the `opening`, so that she sees it and can drop it.
   */
  subject: () => HouseSearchQuery;
  /** What is chosen already when the list opens. The bar takes over what it has an entry for; the heading names the rest. */
  opening?: Presets;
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
  /** What is left of the opener's choices. */
  private opening: Presets;
  /** The bar has come, or could not be had. */
  private hasAnswer = false;
  private stopWaiting?: Stop;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly options: Options,
  ) {
    this.opening = { ...options.opening };
    this.text = this.typed = options.text ?? '';
    makeObservable<this, 'opening' | 'hasAnswer'>(this, {
      items: observableRef,
      text: observable,
      typed: observable,
      opening: observableRef,
      hasAnswer: observable,
    });
  }

  /** A request sends `{ ...filter.query, ...page }`. */
  get query(): HouseSearchQuery {
    const { subject, write, nameField = 'estateName' } = this.options;
    const query: HouseSearchQuery = {
      ...subject(),
      ...fieldsOf(this.opening),
      ...write(this.items.filter(isNarrowed)),
    };
    if (nameField && (this.text || !(nameField in query))) query[nameField] = this.text;
    for (const field of Object.keys(query)) if (query[field] === undefined) delete query[field];
    return query;
  }

  /** Whether she has narrowed or ordered the list herself, or its opener has. */
  get isNarrowed(): boolean {
    return this.text !== '' || this.items.some(isNarrowed) || Object.values(fieldsOf(this.opening)).some(isGiven);
  }

  /** The names of what the list was opened with and no entry of the bar shows. An order narrows nothing. */
  get presets(): string[] {
    if (!this.hasAnswer) return [];
    const narrows = ([field, value]: [string, unknown]) => field !== 'sort' && isGiven(value);
    return Object.keys(this.opening).filter((name) => Object.entries(this.opening[name] ?? {}).some(narrows));
  }

  /** She has taken back nothing of what the list was opened with, so the title that came with it is still true. */
  get isAsOpened(): boolean {
    const { query } = this;
    const counts = ([field, value]: [string, unknown]) => !isGiven(value) || holdsAll(query[field], value);
    return Object.entries(fieldsOf(this.options.opening)).every(counts);
  }

  /** What ties a bar to this list: `<FilterBar {...filter.barProps} />`. */
  get barProps() {
    const { items, text: searchKey, onSearch, presets, drop: onDrop } = this;
    return { items, searchKey, onSearch, presets, onDrop };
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
    runInAction(() => (this.hasAnswer = true));
    if (!items) {
      log.info('The filters could not be loaded', error);
      this.stopWaiting = this.visit.onSecondChance(() => this.load(build, preset));
      return;
    }
    const former = this.items;
    if (former.length > 0) carryOver(former, items);
    else {
      presetOpening(items, fieldsOf(this.opening));
      preset?.(items);
    }
    const before = this.narrowing(former);
    this.take(items);
    if (former.length > 0 && this.narrowing(items) !== before) this.options.restart();
  }

  /** District and position belong to the city that is left. */
  leaveCity(): void {
    this.release([...DISTRICT, ...POSITION]);
    this.take(this.items.filter(({ type }) => type !== 'area'));
  }

  /** For another kind of list: nothing is chosen any more. */
  clear(items: FilterItem[] = []): void {
    runInAction(() => (this.opening = {}));
    this.take(items.map(emptied));
  }

  readonly drop = (preset: string): void => {
    const { [preset]: _, ...others } = this.opening;
    runInAction(() => (this.opening = others));
    this.options.restart();
  };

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
    if (text && text !== this.text) this.release(ENDED_BY_A_NAME);
    if (text !== this.text) this.setText(text);
    this.options.restart(origin);
  };

  private take(items: FilterItem[]): void {
    runInAction(() => (this.items = items));
    const held = Object.keys(this.options.write(items.filter(isNarrowed)));
    this.release(held.includes('area2') ? [...held, ...POSITION] : held);
  }

  /** What the bar holds from now on, or has ended, is no longer the opener's word. */
  private release(fields: string[]): void {
    const isLeft = ([field]: [string, unknown]) => !fields.includes(field);
    const left = Object.entries(this.opening).map(([name, preset]) => {
      return [name, Object.fromEntries(Object.entries(preset).filter(isLeft))];
    });
    runInAction(() => (this.opening = Object.fromEntries(left)));
  }

  private narrowing(items: FilterItem[]): string {
    return JSON.stringify(this.options.write(items.filter(isNarrowed)));
  }
}

function isGiven(value: unknown): boolean {
  return Array.isArray(value) ? value.length > 0 : Boolean(value);
}

function holdsAll(chosen: unknown, given: unknown): boolean {
  const now = [chosen].flat() as OptionValue[];
  return ([given].flat() as OptionValue[]).every((value) => now.some((each) => isSame(each, value)));
}
