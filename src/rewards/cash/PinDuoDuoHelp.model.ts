/*
 * Loads her activity and the payouts side by side, at the start of the visit and on every later
 * loadData. Neither waits for the other, so a refused activity does not hold the payouts back.
 */
import type { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { PagedRecords } from '#/core/records/paging';
import type { CashPayoutRecord, CashRewardActivity } from '#/core/records/rewards';
import type { ScreenVisit } from '#/core/screen';
import { showFail } from '#/platform/dialogs';
import { activityLoader, closedMessageOf, payoutsLoader } from './cashLoaders';

/** Where a customer lands who has helped a friend: her own cash, and the latest payouts. */
export class PinDuoDuoHelpModel {
  readonly activity: Loader<CashRewardActivity>;
  readonly payouts: Loader<PagedRecords<CashPayoutRecord>>;

  constructor(visit: ScreenVisit) {
    this.activity = activityLoader(visit, {
      lazy: true,
      // A closed activity is told in its own words, any other failure with the general ones. A
      // repeated failure opens no further dialog.
      onFailure: (failure, isRepeated) => isRepeated || showFail(closedMessageOf(failure) ?? '创建失败！'),
    });
    this.payouts = payoutsLoader(visit, 5);
    makeModel(this);
    this.loadData();
  }

  get closedMessage(): string | undefined {
    return closedMessageOf(this.activity.failure);
  }

  loadData(): void {
    this.activity.reload();
    this.payouts.reload();
  }
}
