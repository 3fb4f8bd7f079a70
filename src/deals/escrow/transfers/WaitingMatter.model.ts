/*
 * Holds the applications of one account, filtered by the chosen tab, and reloads them after a
 * decision or a return to the app.
 */
import { emit } from '#/core/events';
import type { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { FundApplyItem } from '#/core/records/escrow';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { FundCustodyService } from '#/services/api/FundCustodyService';
import { mainRecord } from '../escrowRecord';

export const ALL = 4;

export const TABS = [
  { title: '全部', status: ALL },
  { title: '待同意', status: 0 },
  { title: '已完成', status: 1 },
  { title: '已拒绝', status: 2 },
] as const;

export class WaitingMatterModel {
  tab: (typeof TABS)[number] = TABS[0];
  readonly applications: Loader<FundApplyItem[]>;

  constructor(visit: ScreenVisit, { id = '' }: RouteParams['waitingMatter']) {
    this.applications = mainRecord(visit, () => FundCustodyService.GETStatusList({ id, status: this.tab.status }));
    makeModel(this);
    // The other side may have decided meanwhile.
    visit.onAppReturn(this.applications.reload);
    // Passes the news on, so that the screens listening for `back_PriceDetail` reload as well.
    visit.listen('back_WaitingMatter', () => {
      this.applications.reload();
      emit('back_PriceDetail');
    });
  }

  /**
   * The tab must be set before the restart, because the request reads `this.tab.status` when it
   * runs.
   */
  selectTab(tab: (typeof TABS)[number]): void {
    this.tab = tab;
    this.applications.restart();
  }
}
