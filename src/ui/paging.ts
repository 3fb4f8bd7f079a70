import { runInAction } from 'mobx';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { type PageData, rowsOf } from '#/core/rows';
import type { ScreenVisit, Stop } from '#/core/screen';
import { type Failure, to } from '#/core/to';
import { showFail } from '#/platform/dialogs';

export interface PageRequest {
  page: number;
  itemsPerPage: number;
}

export interface PagingOptions<Item, Row = Item> {
  /** Asks for one page: `(page) => Service.list({ ...query, ...page })`. */
  request(page: PageRequest): Promise<{ data?: PageData<Item> } | undefined>;
  itemsPerPage?: number;
  /** By default the list loads anew when the customer returns to the app after a while, and keeps its place. */
  ages?: false;
  /** The rows of a page, where the screen adds its own (agent, pinned houses). These never count for the last page. */
  arrange?(records: Item[], page: number): Row[];
  /** Told about pages that were still wanted, after the rows have changed. */
  onPage?(records: Item[], page: number): void;
  onFailure?(error: Failure, page: number): void;
}

/** What the loader tells the list that shows its rows. */
export interface PagedView {
  setRefreshing(): void;
  setRefreshDone(): void;
  doLoad(): void;
  reInit(): void;
}

/** One load: a page, and how many of its records the list shows already. */
interface Load {
  page: number;
  known: number;
}

const FIRST: Load = { page: 1, known: 0 };

/**
 * The rows of a paged list. One load runs at a time; starting anew replaces it, and its late answer is dropped.
 * Nothing is asked before the first `refresh` or `restart`. A failed load leaves rows and place as they are. It is
 * repeated by a tap, a pull or the next end of the list, and by itself when it may succeed.
 */
export class Paging<Item, Row = Item> {
  rows: Row[] = [];
  /** The last page that has come; 0 before the first. */
  page = 0;
  /** The first answer, or failure, has come. */
  isLoaded = false;
  /** The last page had nothing to follow it. */
  noMore = false;
  private load?: Load;
  private next?: Load;
  private failed?: Load;
  private stopWaiting?: Stop;
  private view?: PagedView;
  /** What a pull has taken away until its answer comes. */
  private emptied?: Pick<Paging<Item, Row>, 'rows' | 'page' | 'noMore'> & { next?: Load };

  constructor(
    private readonly visit: ScreenVisit,
    private readonly options: PagingOptions<Item, Row>,
  ) {
    makeModel(this);
    if (options.ages !== false) visit.onLateReturn(() => this.page > 0 && !this.isLoading && this.reload());
  }

  get isLoading(): boolean {
    return this.load !== undefined;
  }

  /** What should stand after the rows could not be loaded. After a failed refresh the rows are old, but none is missing. */
  get hasFailed(): boolean {
    return this.failed !== undefined && (this.rows.length === 0 || !isFirst(this.failed));
  }

  /** What ties a `PageList` to this loader: `<PageList {...paging.listProps} renderItem={…} />`. */
  get listProps() {
    return {
      data: this.rows,
      isWaiting: this.isLoading || !this.isLoaded,
      onRetry: this.hasFailed ? this.retry : undefined,
      onRef: this.attach,
      onRefresh: this.pull,
      onLoadMore: this.loadMore,
    };
  }

  /** Loads the first page again. The rows stay until it has come. */
  async refresh(): Promise<void> {
    await this.ask(FIRST);
  }

  /** Loads all pages again that have come: the customer keeps her place. */
  async reload(): Promise<void> {
    if (this.page <= 1) return this.refresh();
    const load = { page: this.page, known: 0 };
    this.load = load;
    this.forgetFailure();
    const pages = Array.from({ length: this.page }, (_, place) => this.request(place + 1));
    const [error, replies] = await to(Promise.all(pages));
    if (this.load !== load || this.visit.ended) return;
    runInAction(() => {
      this.finish();
      for (const [place, reply] of (replies ?? []).entries())
        this.receive({ page: place + 1, known: 0 }, rowsOf(reply?.data));
    });
    if (!error) return;
    log.info('A list could not be loaded again', error);
    this.stopWaiting = this.visit.onSecondChance(this.reload);
  }

  /** The customer's own refresh, with the list's refresh sign up. */
  async pull(): Promise<void> {
    this.view?.setRefreshing();
    const failure = await this.ask(FIRST);
    // The rows look as if they were new.
    if (failure && this.rows.length > 0) showFail(failure);
  }

  /** The same where the list empties meanwhile. A failure brings the rows back. */
  async pullEmptied(): Promise<void> {
    const { rows, page, next, noMore } = this;
    const before = this.emptied ?? { rows, page, next, noMore };
    this.clear();
    this.emptied = before;
    const failure = await this.ask(FIRST);
    if (!failure || before.rows.length === 0) return;
    runInAction(() => Object.assign(this, before, { emptied: undefined }));
    showFail(failure);
  }

  /** Starts again with empty rows: for a new search, filter, tab or city. */
  restart(): Promise<void> {
    this.clear();
    return this.refresh();
  }

  /** Empties the list and drops the load under way, without asking anything. */
  clear(): void {
    this.rows = [];
    this.page = 0;
    this.noMore = false;
    this.load = undefined;
    this.next = undefined;
    this.emptied = undefined;
    this.forgetFailure();
  }

  async loadMore(): Promise<void> {
    if (!this.load && !this.noMore && this.next) await this.ask(this.next);
  }

  /** Repeats the load that has failed. */
  async retry(): Promise<void> {
    if (!this.load && this.failed) await this.ask(this.failed);
  }

  /** Takes away what the customer has deleted or unfollowed. What follows moves up on the server too, and is not missed. */
  remove(isGone: (row: Row) => boolean): void {
    const rows = this.rows.filter((row) => !isGone(row));
    const removed = this.rows.length - rows.length;
    if (removed === 0) return;
    this.rows = rows;
    if (this.next) this.next = this.movedUp(this.next, removed);
    // A page under way may have been cut before or after the records moved.
    if (this.load) void this.ask(isFirst(this.load) ? this.load : (this.next ?? this.load));
    else if (rows.length === 0) void this.loadMore();
  }

  /** For what the screen changes itself. Paging goes on where it was. */
  setRows(rows: Row[]): void {
    this.rows = rows;
  }

  attach(view: PagedView): void {
    this.view = view;
    if (this.isLoaded) view.doLoad();
  }

  private async ask({ page, known }: Load): Promise<Failure | undefined> {
    const load = { page, known };
    this.load = load;
    this.forgetFailure();
    const [error, reply] = await to(this.request(page));
    if (this.load !== load || this.visit.ended) return undefined;
    this.finish();
    if (error) this.fail(load, error);
    else this.receive(load, rowsOf(reply?.data));
    return error ?? undefined;
  }

  private request(page: number) {
    return this.options.request({ page, itemsPerPage: this.itemsPerPage });
  }

  private receive(load: Load, records: Item[]): void {
    const { page, known } = load;
    // Without `arrange`, a row is a record.
    const rows = this.options.arrange?.(records.slice(known), page) ?? (records.slice(known) as unknown as Row[]);
    this.rows = isFirst(load) ? rows : [...this.rows, ...rows];
    this.page = page;
    this.emptied = undefined;
    this.next = { page: page + 1, known: 0 };
    this.noMore = records.length < this.itemsPerPage;
    this.options.onPage?.(records, page);
  }

  private fail(load: Load, error: Failure): void {
    this.failed = load;
    this.next ??= load;
    this.stopWaiting = this.visit.onSecondChance(this.retry);
    if (this.options.onFailure) this.options.onFailure(error, load.page);
    else log.info(`Page ${load.page} of a list failed`, error);
  }

  private forgetFailure(): void {
    this.failed = undefined;
    this.stopWaiting?.();
  }

  private finish(): void {
    this.load = undefined;
    this.isLoaded = true;
    this.view?.setRefreshDone();
    this.view?.doLoad();
  }

  private movedUp({ page, known }: Load, places: number): Load {
    const position = Math.max(0, (page - 1) * this.itemsPerPage + known - places);
    return { page: Math.floor(position / this.itemsPerPage) + 1, known: position % this.itemsPerPage };
  }

  private get itemsPerPage(): number {
    return this.options.itemsPerPage ?? 10;
  }
}

function isFirst({ page, known }: Load): boolean {
  return page === 1 && known === 0;
}

/** For rows that only accompany a list: when their request fails, the list goes on without them. */
export async function rowsOrNone<Item>(request: Promise<{ data?: PageData<Item> }>): Promise<Item[]> {
  const [error, reply] = await to(request);
  if (error) log.info('Some rows of a list could not be loaded', error);
  return rowsOf(reply?.data);
}
