import { emit } from '#/core/events';
import type { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { FundDetailWithAmount, TransferParties } from '#/core/records/escrow';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { to, unpaired } from '#/core/to';
import { showFail, showInfo, showSuccess } from '#/platform/dialogs';
import { FundCustodyService } from '#/services/api/FundCustodyService';
import { mainRecord, sideRecord } from '../escrowRecord';
import { HOUSE_MONEY } from './startFundTransfer';

const EMPTY_FORM = { receive: '', money: '0', remark: '' };

export class PriceMoreModel {
  readonly account: Loader<FundDetailWithAmount>;
  isFormOpen: boolean;
  form = EMPTY_FORM;
  private readonly parties: Loader<TransferParties>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['priceMore'],
  ) {
    const { id, showInput = false } = params;
    this.isFormOpen = showInput;
    this.account = mainRecord(visit, () => FundCustodyService.GetFundDetailWithAmount({ id, type: 0 }));
    this.parties = sideRecord(visit, () => FundCustodyService.GetFundDetailParam({ id }), { lazy: !showInput });
    makeModel(this);
  }

  get canApply(): boolean {
    const { Amount, Status = 0 } = this.account.value ?? {};
    return (Amount?.FKAmount ?? 0) > 0 && Status > 0;
  }

  get payees(): { key: string; value: string }[] {
    const { buyer, seller } = this.parties.value ?? {};
    return [buyer, seller].flatMap((party) => (party?.appGuid ? { key: party.name ?? '', value: party.appGuid } : []));
  }

  private get houseMoney() {
    return rowsOf(this.account.value?.Amount?.Items).find(({ Name }) => Name === HOUSE_MONEY);
  }

  openForm(): Promise<void> {
    return this.visit.once('payees', async () => {
      await this.parties.reload();
      if (!this.parties.failure) this.showForm(true);
    });
  }

  showForm(isOpen: boolean): void {
    this.isFormOpen = isOpen;
  }

  fillIn(fields: Partial<typeof EMPTY_FORM>): void {
    this.form = { ...this.form, ...fields };
  }

  apply(): Promise<void> {
    return this.visit.onceForGood('apply', async () => {
      if (!this.passesChecks()) return false;
      const { receive, money, remark } = this.form;
      const application = { id: this.params.id, receiveAccountGuid: receive, amount: money, remark };
      const released = this.houseMoney?.JieDongMoney ?? 0;
      const [failure, reply] = await to(
        this.visit.sendOnce(
          'apply',
          () => unpaired(FundCustodyService.ApplyFundDetailForm(application)),
          // While one application is open there is no other; once all have agreed, the money has gone.
          async () => {
            const { data: isOpen } = await unpaired(FundCustodyService.GetExistapply({ fundGuid: this.params.id }));
            const account = await this.account.reload();
            return account && (isOpen || (this.houseMoney?.JieDongMoney ?? 0) > released) && { data: true };
          },
        ),
      );
      this.showForm(false);
      if (failure) {
        showFail(failure.msg);
        return false;
      }
      if (reply.data) showSuccess('提交成功~', 1.5);
      emit('priceToRefresh');
      this.visit.close();
      return true;
    });
  }

  private passesChecks(): boolean {
    const { receive, money, remark } = this.form;
    const ceiling = this.houseMoney?.YueDingMoney ?? 0;
    // The field checks this only when it is left, which a tap on the button need not do.
    if (/\D/.test(money)) showInfo('转款金额请输入正确的整数');
    else if (!receive || !Number(money) || !remark.trim()) this.refuse('请选择完善所有选项~');
    else if (Number(money) > Number(ceiling)) this.refuse('转款申请失败，转款金额不能超过房款金额！');
    else return true;
    return false;
  }

  private refuse(complaint: string): void {
    this.isFormOpen = false;
    this.form = EMPTY_FORM;
    showFail(complaint);
  }
}
