/*
 * Loads the feedback on one house page by page, and settles from the route's type whether the
 * owner or someone else is reading. The constructor asks for the first page at once; later pages
 * come through paging.
 */
import type { ViewingFeedback } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { withLoading } from '#/core/withLoading';
import { RealHouseService } from '#/services/api/RealHouseService';
import { Paging } from '#/ui/paging';

const OWNERS_VIEW = 1;

/** What was said after the viewings of one house. Its owner also reads the customers' answers. */
export class TakeLookFeedbackModel {
  readonly isForOwner: boolean;
  readonly paging: Paging<ViewingFeedback>;

  constructor(visit: ScreenVisit, params: RouteParams['takeLookFeedback']) {
    const houseGuid = params.houseGuid ?? '';
    // Route values may be text: '1' becomes 1, the owner's view, while a missing or non-numeric
    // type becomes 0.
    const type = Number(params.type) || 0;
    this.isForOwner = type === OWNERS_VIEW;
    this.paging = new Paging(visit, {
      request: ({ page, itemsPerPage: itemPage }) =>
        withLoading('加载中...', RealHouseService.getTakeLookFeedback({ houseGuid, page, itemPage, type }), {
          seconds: 999,
          visit,
        }),
    });
    this.paging.refresh();
  }

  get title(): string {
    return this.isForOwner ? '近2月带看反馈' : '经纪人带看反馈';
  }
}
