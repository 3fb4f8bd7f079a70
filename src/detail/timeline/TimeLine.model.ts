/*
 * Builds the paged list of one house's events and hands it back with its first page already asked
 * for.
 */
import type { HouseTimelineEvent } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { RealHouseService } from '#/services/api/RealHouseService';
import { Paging } from '#/ui/paging';

/** What has happened to one house, ten events at a time. */
export function loadTimeLine(visit: ScreenVisit, params: RouteParams['timeLine']): Paging<HouseTimelineEvent> {
  // A missing number becomes an empty string before String() sees it, which would otherwise send
  // the word "undefined".
  const house = { houseNo: String(params.houseNo ?? ''), companyGuid: params.companyGuid ?? '' };
  const events = new Paging<HouseTimelineEvent>(visit, {
    request: (page) =>
      withLoading('加载中...', RealHouseService.getHouseTimeLine({ ...page, ...house }), { seconds: 3, visit }),
  });
  events.refresh();
  return events;
}
