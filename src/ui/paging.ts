import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { type PageData, rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { type Failure, to } from '#/core/to';

export interface PageRequest {
  page: number;
  itemsPerPage: number;
}

export interface PagingOptions<Item, Row = Item> {
  /** Asks for one page: `(page) => Service.list({ ...query, ...page })`. */
  request(page: PageRequest): Promise<{ data?: PageData<Item> } | undefined>;
  itemsPerPage?: number;
  /**
   * What the next end of the list does after a failed page. A first page is never skipped.
   * 'empty' is 'end', and a failed first page also takes the old rows away.
   */
  afterFailure?: 'askAgain' | 'skip' | 'end' | 'empty';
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

/**
 * The rows of a paged list. One load runs at a time; starting anew replaces it, and its late answer is dropped.
 * Nothing is asked before the first `refresh` or `restart`.
 */
export class Paging<Item, Row = Item> {
  rows: Row[] = [];
  /** The last page that has come; 0 before the first. */
  page = 0;
  /** The first answer, or failure, has come. */
  isLoaded = false;
  noMore = false;
  /** The last load has failed. */
  hasFailed = false;
  private load?: PageRequest = undefined;
  private nextPage?: number = undefined;
  private view?: PagedView = undefined;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly options: PagingOptions<Item, Row>,
  ) {
    makeModel(this);
  }

  get isLoading(): boolean {
    return this.load !== undefined;
  }

  /** What ties a `PageList` to this loader: `<PageList {...paging.listProps} renderItem={…} />`. */
  get listProps() {
    return {
      data: this.rows,
      isWaiting: this.isLoading || !this.isLoaded,
      onRef: this.attach,
      onRefresh: this.pull,
      onLoadMore: this.loadMore,
    };
  }

  /** Loads the first page again. The rows stay until it has come. */
  refresh(): Promise<void> {
    this.noMore = false;
    return this.ask(1);
  }

  /** A refresh with the list's refresh sign up. */
  pull(): Promise<void> {
    this.view?.setRefreshing();
    return this.refresh();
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
    this.hasFailed = false;
    this.load = undefined;
    this.nextPage = undefined;
  }

  async loadMore(): Promise<void> {
    if (!this.load && !this.noMore && this.nextPage) await this.ask(this.nextPage);
  }

  /** Counts the rows shown as the first page, whatever they are: the next end of the list asks for the second. */
  rewind(): void {
    if (this.page === 0) return;
    this.page = 1;
    this.nextPage = 2;
    this.hasFailed = false;
    this.noMore = false;
  }

  /** For what the screen changes itself, such as a deleted row. Paging goes on where it was. */
  setRows(rows: Row[]): void {
    this.rows = rows;
  }

  attach(view: PagedView): void {
    this.view = view;
    if (this.isLoaded) view.doLoad();
  }

  private async ask(page: number): Promise<void> {
    const load = { page, itemsPerPage: this.options.itemsPerPage ?? 10 };
    this.load = load;
    this.hasFailed = false;
    const [error, reply] = await to(this.options.request({ ...load }));
    if (this.load !== load || this.visit.ended) return;
    if (error) this.fail(load, error);
    else this.receive(load, rowsOf(reply?.data));
  }

  private receive({ page, itemsPerPage }: PageRequest, records: Item[]): void {
    this.finish();
    // Without `arrange`, a row is a record.
    const rows = this.options.arrange?.(records, page) ?? (records as unknown as Row[]);
    this.rows = page === 1 ? rows : [...this.rows, ...rows];
    this.page = page;
    this.nextPage = page + 1;
    this.noMore = records.length < itemsPerPage;
    this.options.onPage?.(records, page);
  }

  private fail({ page }: PageRequest, error: Failure): void {
    const { afterFailure, onFailure } = this.options;
    this.finish();
    this.hasFailed = true;
    this.noMore = afterFailure === 'end' || afterFailure === 'empty';
    if (afterFailure === 'empty' && page === 1) this.rows = this.options.arrange?.([], page) ?? [];
    this.nextPage = afterFailure === 'skip' && page > 1 ? page + 1 : page;
    if (onFailure) onFailure(error, page);
    else log.info(`Page ${page} of a list failed`, error);
  }

  private finish(): void {
    this.load = undefined;
    this.isLoaded = true;
    this.view?.setRefreshDone();
    this.view?.doLoad();
  }
}

/** For rows that only accompany a list: when their request fails, the list goes on without them. */
export async function rowsOrNone<Item>(request: Promise<{ data?: PageData<Item> }>): Promise<Item[]> {
  const [error, reply] = await to(request);
  if (error) log.info('Some rows of a list could not be loaded', error);
  return rowsOf(reply?.data);
}
