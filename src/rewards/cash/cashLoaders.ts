import { Loader, type LoaderOptions } from '#/core/loader';
import type { CashRewardActivity } from '#/core/records/rewards';
import type { ScreenVisit } from '#/core/screen';
import { type Failure, isGone } from '#/core/to';
import { AccountService } from '#/services/api/AccountService';

/** The customer's own activity. It has a value once it has been open, also when the reply was empty. */
export function activityLoader(visit: ScreenVisit, options: LoaderOptions<CashRewardActivity>) {
  return new Loader(visit, async () => ({ data: (await AccountService.loadActivityPrice()).data ?? {} }), options);
}

/** The latest payouts; there is no second page. */
export function payoutsLoader(visit: ScreenVisit, itemsPerPage: number) {
  return new Loader(visit, () => AccountService.loadShowList({ page: 1, itemsPerPage }), { lazy: true });
}

/** Why there is no activity: the server's own words, where it has some. */
export const closedMessageOf = (failure: Failure | undefined) =>
  failure && isGone(failure) ? failure.msg || '当前活动已关闭，尽请期待下次活动' : undefined;
