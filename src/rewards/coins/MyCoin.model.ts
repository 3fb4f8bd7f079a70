import { runInAction } from 'mobx';
import { makeModel } from '#/core/model';
import type { WelfareRecord } from '#/core/records/rewards';
import type { ScreenVisit } from '#/core/screen';
import { OwnerService } from '#/services/api/OwnerService';
import { Paging } from '#/ui/paging';
import { inChosenCity } from '../inChosenCity';
import { type Month, monthOf, monthRange, monthText } from './months';

/** The server counts a page in entries, the list in days: fewer than ten days end it. */
const ENTRIES_PER_PAGE = 500;

export type DayGroup = NonNullable<WelfareRecord['list']>[number];

/** The coin statement, a month at a time. */
export class MyCoinModel {
  month = monthOf(new Date());
  isPicking = false;
  /** Those of the month before stay until the new month has come, or has failed to. */
  totals?: WelfareRecord;
  readonly days: Paging<DayGroup>;

  constructor(visit: ScreenVisit) {
    this.days = new Paging(visit, {
      request: ({ page }) => this.loadRecordPage(page),
      onFailure: (_, page) => page === 1 && this.forgetTotals(),
    });
    makeModel(this);
    this.days.refresh();
  }

  setPicking(isPicking: boolean): void {
    this.isPicking = isPicking;
  }

  chooseMonth(month: Month): void {
    if (monthText(month) === monthText(this.month)) return;
    this.month = month;
    this.days.restart();
  }

  private forgetTotals(): void {
    this.totals = undefined;
  }

  private async loadRecordPage(page: number) {
    const { month } = this;
    const query = { page, itemsPerPage: ENTRIES_PER_PAGE, ...monthRange(month) };
    const reply = await inChosenCity((city) => OwnerService.getWelfareAllowanceRecord({ ...query, ...city }));
    runInAction(() => {
      if (page === 1 && month === this.month && reply.data) this.totals = reply.data;
    });
    return reply;
  }
}
