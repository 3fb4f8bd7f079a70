import { runInAction } from 'mobx';
import { isRecord } from '#/core/isRecord';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { getPersonalItem, setPersonalItem } from '#/core/session/personalItems';
import { Constants } from '#/core/settings/Constants';
import { to } from '#/core/to';

/** An estate, or without `guid` a text that was typed. */
export interface HistoryEntry {
  name?: string;
  guid?: string;
}

/** The entries of a stored list, whatever the store holds. */
export function readEntries<Entry extends HistoryEntry>(stored: unknown): Entry[] {
  return Array.isArray(stored) ? stored.filter((entry) => isRecord(entry) && typeof entry.name === 'string') : [];
}

/** A history after a search: the entry comes first, and no other one has its `field`. */
export function newestFirst<Entry extends HistoryEntry>(entry: Entry, entries: Entry[], field: keyof HistoryEntry) {
  return [entry, ...entries.filter((other) => other[field] !== entry[field])];
}

/** The history of the search page: one stored record with a list for each trade type. */
export class SearchHistory {
  /** Missing until it has been read. */
  private history?: Record<string, unknown>;
  private lastStep = Promise.resolve();

  constructor() {
    makeModel(this);
  }

  listOf(tradeType: number): HistoryEntry[] {
    return readEntries(this.history?.[tradeType]);
  }

  load(): void {
    this.lastStep = this.lastStep.then(() => this.read());
  }

  record(tradeType: number, entry: HistoryEntry): void {
    this.change(tradeType, (entries) => (entry.name ? newestFirst(entry, entries, 'name') : entries));
  }

  clear(tradeType: number): void {
    this.change(tradeType, () => []);
  }

  /** Reads first: a search page above this one may have written, and a record never read must not be overwritten. */
  private change(tradeType: number, edit: (entries: HistoryEntry[]) => HistoryEntry[]): void {
    this.lastStep = this.lastStep.then(async () => {
      await this.read();
      if (!this.history) return;
      const history = { ...this.history, [tradeType]: edit(this.listOf(tradeType)) };
      runInAction(() => {
        this.history = history;
      });
      await setPersonalItem(Constants.SEARCH_HISTORY, history);
    });
  }

  private async read(): Promise<void> {
    const [error, stored] = await to(getPersonalItem(Constants.SEARCH_HISTORY));
    if (error) return log.info('The search history could not be read', error);
    runInAction(() => {
      this.history = isRecord(stored) ? stored : {};
    });
  }
}
