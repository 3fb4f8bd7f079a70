/*
 * Holds one transfer application, the tips about it and the steps of its progress. `decide` sends
 * a consent or a refusal once; success tells the list and closes the screen, while a failure
 * reloads both records and is shown. `openProgress` fetches the steps on demand, and
 * `showProgress` opens or closes their sheet.
 */
import { emit } from '#/core/events';
import type { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { FundApplyDetail, FundApplyStep } from '#/core/records/escrow';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail } from '#/platform/dialogs';
import { FundCustodyService } from '#/services/api/FundCustodyService';
import { mainRecord, sideRecord } from '../escrowRecord';

/**
 * A decision goes out as one of these numbers but comes back as a text in `itemStatus`, so the two
 * are compared by meaning in `decide`.
 */
export const AGREE = 1;
export const REFUSE = 2;
/** The `itemStatus` while the customer has yet to decide. */
export const UNDECIDED = '待同意';
export const REFUSED = '已拒绝';

export class WaitingMatterDetailModel {
  readonly application: Loader<FundApplyDetail>;
  readonly tips: Loader<string>;
  /** The sheet is open while there is a list. */
  progress?: FundApplyStep[];
  private readonly applyGuid: string;

  constructor(
    private readonly visit: ScreenVisit,
    { id = '' }: RouteParams['waitingMatterDetail'],
  ) {
    const applyGuid = String(id);
    this.applyGuid = applyGuid;
    this.application = mainRecord(visit, () => FundCustodyService.GETStatusDetail({ applyGuid }));
    this.tips = sideRecord(visit, () => FundCustodyService.GETDetailTip({ applyGuid }));
    makeModel(this);
    visit.onAppReturn(this.reload);
  }

  /** The tips speak of what she has yet to do. */
  reload(): Promise<unknown> {
    // Not awaited: the returned promise stands for the application alone.
    this.tips.reload();
    return this.application.reload();
  }

  decide(status: typeof AGREE | typeof REFUSE): Promise<void> {
    return this.visit.onceForGood('decide', async () => {
      const decision = { guid: this.application.value?.guid, status, remark: '' } as const;
      const [failure] = await to(
        sendOnce({
          form: this.visit,
          about: ['transfer decision', this.applyGuid],
          content: status,
          send: () => FundCustodyService.refundOrGreen(decision),
          // Asks whether a lost decision arrived. After AGREE, 已完成 gives false === false and
          // counts as done, while 已拒绝 gives true === false and does not. A missing status counts
          // as undecided, so nothing is confirmed by it.
          findOut: async () => {
            const { data } = await FundCustodyService.GETStatusDetail({ applyGuid: this.applyGuid });
            const { itemStatus = UNDECIDED } = data ?? {};
            return itemStatus !== UNDECIDED && (itemStatus === REFUSED) === (status === REFUSE) && {};
          },
        }),
      );
      if (failure) {
        this.reload();
        showFail(failure.msg);
        return false;
      }
      // `WaitingMatterModel` hears this, reloads its list and tells the account.
      emit('back_WaitingMatter');
      this.visit.close();
      return true;
    });
  }

  openProgress(): Promise<void> {
    return this.visit.once('progress', async () => {
      const [failure, reply] = await to(
        withLoading('加载中...', FundCustodyService.GETStatusGuidList({ applyGuid: this.applyGuid }), {
          visit: this.visit,
        }),
      );
      if (failure) showFail(failure.msg);
      else this.showProgress(rowsOf(reply.data));
    });
  }

  /**
   * Called without steps it closes the sheet. An empty list still opens it.
   */
  showProgress(steps?: FundApplyStep[]): void {
    this.progress = steps;
  }
}
