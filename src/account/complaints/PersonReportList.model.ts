/*
 * Holds complaints as one paged list shared by two tabs, which differ in the status asked for.
 */
import { makeModel } from '#/core/model';
import type { HouseComplaint } from '#/core/records/house';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { ViewLogService } from '#/services/api/ViewLogService';
import { Paging } from '#/ui/paging';

/**
 * The first entry is the tab open at the start. The complaint form also goes through these
 * statuses to look for a complaint it has sent.
 */
export const COMPLAINT_TABS = [
  { title: '已处理', status: 1 },
  { title: '未处理', status: 0 },
] as const;

type Tab = (typeof COMPLAINT_TABS)[number];

export class PersonReportListModel {
  tab: Tab = COMPLAINT_TABS[0];
  readonly paging: Paging<HouseComplaint>;

  constructor(visit: ScreenVisit) {
    this.paging = new Paging(visit, {
      request: (page) =>
        withLoading('加载中...', ViewLogService.getRealHouseReport({ ...page, status: this.tab.status }), { visit }),
    });
    makeModel(this);
    this.paging.refresh();
  }

  selectTab(tab: Tab): Promise<void> {
    // Set before the restart, because the request reads the tab's status when it runs.
    this.tab = tab;
    return this.paging.restart();
  }
}
