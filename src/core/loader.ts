import { reaction } from 'mobx';
import { type DependencyList, useCallback, useEffect, useMemo, useSyncExternalStore } from 'react';
import { log } from './log';
import { makeModel } from './model';
import { type ScreenVisit, type Stop, useModel } from './screen';
import { type Failure, isGone, to } from './to';

/** Requests the record, whose reply carries it as `data`; or gives nothing when there is nothing to request. */
export type RecordRequest<Value> = () => Promise<{ data?: Value | null } | undefined> | undefined;

/**
 * How a record changes behind the customer's back. It loads again when she returns to the app: at each return what changes
 * with the hour, such as a countdown; after a while what changes with the day, such as a price, a rank or a count. What she is
 * editing, or signs, must not age.
 */
type Ageing = 'fast' | 'slowly';

export interface LoaderOptions<Value> {
  /** Nothing is requested before the first `reload` or `restart`. */
  lazy?: boolean;
  /** A reply without `data` counts as a failure with the text "网络错误". */
  required?: boolean;
  /** A failed reload takes the old value away, where it would mislead: money. */
  neverStale?: boolean;
  ages?: Ageing;
  /** Told about replies that were still wanted, after `value` has changed. */
  onValue?(value: Value): void;
  /** Without it a failure is logged. `isRepeated`: the loader has tried again by itself, which the customer need not hear. */
  onFailure?(failure: Failure, isRepeated: boolean): void;
}

interface State<Value> {
  readonly value?: Value;
  /** No reply has come yet, so it is too early to say that there is nothing. A reload does not set it again. */
  readonly isPending: boolean;
  /** Why the last load failed. The value from before stays. */
  readonly failure?: Failure;
}

/** What `WhenLoaded` shows. */
export interface Loaded<Value> extends State<Value> {
  /** Requests the record again, behind the waiting sign. */
  restart(): unknown;
}

/** The answer has come, if only that there is nothing. */
export function isKnown({ value, isPending, failure }: Loaded<unknown>): boolean {
  return value !== undefined || !(isPending || failure);
}

const PENDING = { isPending: true };
const NO_DATA: Failure = { code: 500, msg: '网络错误' };

/**
 * One record of a screen, the counterpart of `Paging`. The newest request wins, and none outlives the visit. A failed one
 * is repeated by itself when it may succeed.
 */
export class Loader<Value> implements Loaded<Value> {
  state: State<Value> = PENDING;
  private requests = 0;
  private stopWaiting?: Stop;
  private news?: Loader<Value>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly request: RecordRequest<Value>,
    private readonly options: LoaderOptions<Value> = {},
  ) {
    makeModel(this);
    if (!options.lazy) this.reload();
    if (options.ages) this.age(options.ages);
  }

  get value(): Value | undefined {
    return this.state.value;
  }

  get isPending(): boolean {
    return this.state.isPending;
  }

  get failure(): Failure | undefined {
    return this.state.failure;
  }

  /** Requests the same record again; the old value shows meanwhile. Gives the new one, unless it failed or was overtaken. */
  reload(): Promise<Value | undefined> {
    return this.load(false);
  }

  /** Somebody else may have changed it: asks beside what stands, which a failure leaves as it is. */
  renew(): void {
    this.news ??= new Loader<Value>(this.visit, this.request, { lazy: true, onValue: this.receive });
    void this.news.reload();
  }

  /** Requests another record, for a new tab, address or city: the old value goes at once. */
  restart(): Promise<Value | undefined> {
    this.state = PENDING;
    return this.reload();
  }

  /** For what the screen changes itself. A load under way is older than that, and is dropped. */
  set(value: Value | undefined): void {
    this.requests++;
    this.stopWaiting?.();
    this.state = { value, isPending: false };
  }

  age(ages: Ageing): Stop {
    const loadAgain = () => this.isPending || this.load(true);
    return ages === 'fast' ? this.visit.onAppReturn(loadAgain) : this.visit.onLateReturn(loadAgain);
  }

  private async load(isRepeated: boolean): Promise<Value | undefined> {
    if (this.visit.ended) return undefined;
    const turn = ++this.requests;
    this.stopWaiting?.();
    this.news?.set(undefined);
    if (this.failure && this.value === undefined) this.state = PENDING;
    const request = this.request();
    if (!request) return this.receive(undefined);

    const [failure, reply] = await to(request);
    if (turn !== this.requests || this.visit.ended) return undefined;
    const value = reply?.data ?? undefined;
    if (failure) return this.fail(failure, isRepeated);
    return value === undefined && this.options.required ? this.fail(NO_DATA, isRepeated) : this.receive(value);
  }

  private receive(value: Value | undefined): Value | undefined {
    this.set(value);
    if (value !== undefined) this.options.onValue?.(value);
    return value;
  }

  private fail(failure: Failure, isRepeated: boolean): undefined {
    this.state = { value: this.options.neverStale ? undefined : this.value, isPending: false, failure };
    if (!isGone(failure)) this.stopWaiting = this.visit.onSecondChance(() => this.load(true));
    if (this.options.onFailure) this.options.onFailure(failure, isRepeated);
    else log.info('A record could not be loaded', failure);
    return undefined;
  }
}

interface Reasons {
  /** What the record is about, such as a tab. When one of these changes, the old value goes at once. */
  about?: DependencyList;
  /** When one of these changes, the record is requested again and the old value shows meanwhile. */
  reloadOn?: DependencyList;
  /** Of a block whose page ages, `reloadOn` says enough: it loads with the record of the page. */
  ages?: Ageing;
}

/** A `Loader` for a block that loads one record for itself and needs no model. */
export function useLoader<Value>(
  request: RecordRequest<Value>,
  { about = [], reloadOn = [], ages }: Reasons = {},
): Loaded<Value> {
  const block = useModel((visit) => ({ visit, request }));
  const loader = useMemo(() => new Loader(block.visit, () => block.request(), { lazy: true }), [block, ...about]);

  useEffect(() => {
    block.request = request;
    loader.reload();
  }, [loader, ...reloadOn]);

  useEffect(() => {
    const stopAgeing = ages && loader.age(ages);
    return () => {
      stopAgeing?.();
      // A dropped loader that has failed would go on trying.
      loader.set(undefined);
    };
  }, [loader]);

  const subscribe = useCallback((onChange: () => void) => reaction(() => loader.state, onChange), [loader]);
  return { ...useSyncExternalStore(subscribe, () => loader.state), restart: loader.restart };
}
