/*
 * Holds the state of one escrow account's page: the account itself, the number of waiting matters
 * and whether the progress sheet is open. Two events and a return to the app reload both records,
 * while followOrder is given the waiting count alone. The getters derive from the account what may
 * be offered, and the screen sends taps back through act, transfer and copyNumber.
 */
import type { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { FundDetail } from '#/core/records/escrow';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { showFail, showInfo } from '#/platform/dialogs';
import { FundCustodyService } from '#/services/api/FundCustodyService';
import { followOrder } from '#/services/pay';
import { copyContent } from '#/services/text/copy';
import { openOutside } from '../../openOutside';
import { mainRecord, sideRecord } from '../escrowRecord';
import { HOUSE_MONEY, startFundTransfer } from '../transfers/startFundTransfer';

export const ALL_SIGNED = '签约完成';

const PROGRESS = '签约进度';
/** By the state of the agreement. */
const ACTIONS: Record<string, string[]> = {
  [ALL_SIGNED]: ['查看协议'],
  待签约: [PROGRESS, '立即签约'],
  待他人签约: [PROGRESS, '查看协议'],
};

export class PriceDetailModel {
  readonly id: string | number;
  readonly account: Loader<FundDetail>;
  readonly waitingCount: Loader<number>;
  showsProgress = false;

  constructor(
    private readonly visit: ScreenVisit,
    { id = '', mobile = '' }: RouteParams['priceDetail'],
  ) {
    this.id = id;
    this.account = mainRecord(visit, () => FundCustodyService.GetFundDetail({ id, mobile }));
    this.waitingCount = sideRecord(visit, () => FundCustodyService.GetWaitingCount({ id }));
    makeModel(this);
    // reload is handed over detached although it uses this, so it has to be bound to the model by
    // now; keep these lines after makeModel.
    visit.listen('priceToRefresh', this.reload);
    visit.listen('back_PriceDetail', this.reload);
    followOrder(visit, this.waitingCount);
    // The agreement is signed outside the app.
    visit.onAppReturn(this.reload);
  }

  /**
   * A missing Money counts as 0, so a HOUSE_MONEY row offers the transfer only with a positive
   * sum.
   */
  get canTransfer(): boolean {
    return !!rowsOf(this.account.value?.Amount?.AccountItem).some(
      ({ Name, Money = 0 }) => Name === HOUSE_MONEY && Money > 0,
    );
  }

  get agreementActions(): string[] {
    // Before the account has come, and for a status not in the table, there are no buttons.
    return ACTIONS[this.account.value?.Status ?? ''] ?? [];
  }

  act(action: string): void {
    // Only the progress action stays in the app; 立即签约 and 查看协议 both open the same SignUrl.
    if (action === PROGRESS) this.showsProgress = true;
    else openOutside(this.account.value?.MyContract?.SignUrl);
  }

  closeProgress(): void {
    this.showsProgress = false;
  }

  transfer(): Promise<void> {
    return startFundTransfer(this.visit, this.id);
  }

  async copyNumber(): Promise<void> {
    const { FundNo = '', Address = '' } = this.account.value ?? {};
    const [failure] = await copyContent(`存管编号：${FundNo}\n物业地址：${Address}`);
    if (failure) showFail(failure);
    else showInfo('复制成功', 3);
  }

  private reload(): void {
    this.account.reload();
    this.waitingCount.reload();
  }
}
