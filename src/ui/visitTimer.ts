import { isRecord } from '#/core/isRecord';
import { nimStore } from '#/core/nimStore';
import { readJson } from '#/core/readJson';
import type { VisitLog } from '#/core/records/logs';
import type { ScreenVisit } from '#/core/screen';
import { storage } from '#/core/storage';
import { to } from '#/core/to';
import { VisitShareService } from '#/services/api/VisitShareService';
import { setCompanyGuid } from '#/services/chosenCity';
import { placeOf } from '#/services/place';

export const TYPE_HOSUE = 0;
export const TYPE_ARTICLE = 1;
export const TYPE_CARD = 2;

/** From the end of one report to the next. */
const REPORT_MS = 4000;
/** A page that is back within this time continues its visit. */
const RESUME_MS = 5 * 60_000;

/** Where the customer is, and the name of that city. */
interface VisitorLocation {
  location?: { lat?: number | string; lng?: number | string };
  name?: string;
}

interface StoredVisit {
  updateTime: number;
  logGuid: string;
  /** Seconds. */
  totalTime?: number;
  /** Whose visit it is; missing for a guest's. */
  accountGuid?: string;
}

/** Tells the brokerage how long this page is looked at, from now until its screen closes. */
export function trackVisit(visit: ScreenVisit, ...tracked: ConstructorParameters<typeof VisitTimer>): VisitTimer {
  const timer = new VisitTimer(...tracked);
  if (!visit.ended) timer.start();
  visit.onEnd(() => timer.clear());
  return timer;
}

export function articleVisit(guid: string, title: string | undefined, agentGuid: string | undefined): VisitLog {
  return {
    actionType: 3,
    agentGuid,
    hour: new Date().getHours(),
    houseTitle: title || '文章标题',
    totalTime: '0',
    shareGuid: '',
    deep: 0,
    houseGuid: guid,
  };
}

/** Creates a visit on the server and reports its total time again and again. The first failure ends that. */
export class VisitTimer {
  private readonly key: string;
  private readonly record: VisitLog;
  private readonly startTime = Date.now();
  private readonly resumed: Promise<void>;
  private readonly accountGuid = nimStore.currentUserInfo.accountGuid;
  private logGuid = '';
  /** Seconds of earlier openings. */
  private carriedTotal = 0;
  private isRunning = true;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(
    guid: string,
    record: VisitLog,
    readonly kind: number,
    private readonly place?: VisitorLocation,
  ) {
    this.key = `sessionTime${guid}`;
    this.record = { ...record };
    this.resumed = this.read().then((stored) => {
      this.logGuid = stored?.logGuid ?? '';
      this.carriedTotal = stored?.totalTime ?? 0;
    });
  }

  start(): void {
    this.isRunning = true;
    this.resumed.then(() => this.reProcess());
  }

  /** No last report is sent. */
  clear(): void {
    this.isRunning = false;
    clearTimeout(this.timer);
  }

  private async reProcess(): Promise<void> {
    const reached = await this.process();
    if (!reached) return;
    const stored: StoredVisit = { updateTime: Date.now(), ...reached, accountGuid: this.accountGuid };
    storage.save({ key: this.key, data: JSON.stringify(stored), expires: null });
    if (this.isRunning) this.timer = setTimeout(() => this.reProcess(), REPORT_MS);
  }

  /** One cycle. Gives what is to be stored, or nothing when the server did not take it. */
  private async process(): Promise<Omit<StoredVisit, 'updateTime'> | undefined> {
    const stored = await this.read();
    if (stored && Date.now() - stored.updateTime <= RESUME_MS) return this.isRunning ? this.update() : undefined;

    this.carriedTotal = 0;
    const logGuid = await this.create();
    if (!logGuid) return undefined;
    this.logGuid = logGuid;
    return stored ? { logGuid, totalTime: 0 } : { logGuid };
  }

  private async create(): Promise<string | undefined> {
    const { record } = this;
    const { lat, lng, locationCity } = this.whereabouts();
    Object.assign(record, { lat: record.lat || lat, lng: record.lng || lng, locationCity });
    const [, place] = await to(placeOf({ cityCode: record.cityCode }));
    if (!place) return undefined;
    setCompanyGuid(record, place);
    record.cityCode = place.cityCode;
    const [, reply] = await to(VisitShareService.doStoreVisit(record));
    return reply?.data;
  }

  private async update() {
    const totalTime = Math.floor((Date.now() - this.startTime) / 1000) + this.carriedTotal;
    const [, reply] = await to(
      VisitShareService.updateVisitTime({ guid: this.logGuid, totalTime, ...this.whereabouts() }),
    );
    return reply?.data ? { logGuid: reply.data, totalTime } : undefined;
  }

  private whereabouts() {
    const { location, name } = this.place ?? {};
    return { lat: location?.lat || '', lng: location?.lng || '', locationCity: name || '' };
  }

  private async read(): Promise<StoredVisit | undefined> {
    const [, text] = await to(storage.load({ key: this.key }));
    const stored = readJson(text);
    if (isStoredVisit(stored) && stored.accountGuid === this.accountGuid) return stored;
    if (text) await to(storage.remove({ key: this.key }));
    return undefined;
  }
}

function isStoredVisit(value: unknown): value is StoredVisit {
  return isRecord(value) && typeof value.updateTime === 'number' && Boolean(value.logGuid);
}
