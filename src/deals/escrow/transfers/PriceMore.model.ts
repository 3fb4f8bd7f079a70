/*
 * Holds an escrow account and the form that applies for an early transfer from it. The account is
 * the main record; the parties are a side record from which the payees are derived, loaded at once
 * only if the screen starts with the form open. `apply` checks the form, sends it under the
 * current `sheet`, and then either closes the screen or reloads the account and tells why it
 * failed. If the answer got lost, the list of applications is compared with an earlier copy to
 * find out whether it arrived.
 */
import { emit } from '#/core/events';
import type { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { FundApplyItem, FundDetailWithAmount, FundListItem, TransferParties } from '#/core/records/escrow';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import { ScreenVisit } from '#/core/screen';
import { EARLIER_STANDS, sendOnce } from '#/core/sendOnce';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail, showSuccess } from '#/platform/dialogs';
import { FundCustodyService } from '#/services/api/FundCustodyService';
import { isSameText } from '#/services/text/texts';
import { type Check, passes } from '#/ui/form/checks';
import { mainRecord, sideRecord } from '../escrowRecord';
import { HOUSE_MONEY, leadToTransfers } from './startFundTransfer';
import { ALL } from './WaitingMatter.model';
import { REFUSED } from './WaitingMatterDetail.model';

/**
 * Money stays text, so the digit check sees what was typed. The initial '0' does not pass as an
 * amount.
 */
const EMPTY_FORM = { receive: '', money: '0', remark: '' };

export class PriceMoreModel {
  readonly account: Loader<FundDetailWithAmount>;
  isFormOpen: boolean;
  form = EMPTY_FORM;
  private readonly parties: Loader<TransferParties>;
  /** One opening of the form. */
  private sheet = new ScreenVisit();

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['priceMore'],
  ) {
    const { id, showInput = false } = params;
    this.isFormOpen = showInput;
    const request = () => FundCustodyService.GetFundDetailWithAmount({ id, type: 0 });
    // The record gets a function and not the value, so `neverStale` follows the form as it opens
    // and closes.
    this.account = mainRecord(visit, request, () => this.isFormOpen);
    this.parties = sideRecord(visit, () => FundCustodyService.GetFundDetailParam({ id }), { lazy: !showInput });
    makeModel(this);
    // The arrow reads the field when the visit ends, because `showForm` may have put another sheet
    // there by then.
    visit.onEnd(() => this.sheet.end());
  }

  get canApply(): boolean {
    const { Amount, Status = 0 } = this.account.value ?? {};
    return (Amount?.FKAmount ?? 0) > 0 && Status > 0;
  }

  /**
   * `value` is the id that is sent, `key` the name that is shown. A party without an `appGuid`
   * cannot be paid and is left out.
   */
  get payees(): { key: string; value: string }[] {
    const { buyer, seller } = this.parties.value ?? {};
    return [buyer, seller].flatMap((party) => (party?.appGuid ? { key: party.name ?? '', value: party.appGuid } : []));
  }

  private get houseMoney() {
    return rowsOf(this.account.value?.Amount?.Items).find(({ Name }) => Name === HOUSE_MONEY);
  }

  /**
   * The payees are loaded first, and the form stays shut if that fails.
   */
  openForm(): Promise<void> {
    return this.visit.once('payees', async () => {
      await this.parties.reload();
      if (!this.parties.failure) this.showForm(true);
    });
  }

  /**
   * The old sheet ends whether the form opens or closes. What was typed is kept for the next
   * opening.
   */
  showForm(isOpen: boolean): void {
    this.isFormOpen = isOpen;
    this.sheet.end();
    if (isOpen) this.sheet = new ScreenVisit();
  }

  /**
   * Makes a new object, since writing into `this.form` could change the shared `EMPTY_FORM`.
   */
  fillIn(fields: Partial<typeof EMPTY_FORM>): void {
    this.form = { ...this.form, ...fields };
  }

  apply(): Promise<void> {
    return this.visit.onceForGood('apply', async () => {
      if (!this.passesChecks()) return false;
      const { id } = this.params;
      const { receive, money, remark } = this.form;
      const application = { id, receiveAccountGuid: receive, amount: money, remark };
      // The details of an application name the receiver, so a lost one is matched by name and not
      // by id.
      const payee = this.payees.find(({ value }) => value === receive)?.key;
      let earlier: FundApplyItem[] | undefined;
      const sending = sendOnce({
        form: this.sheet,
        about: ['transfer', id],
        content: application,
        // The list must be read before sending. Read afterwards, it could already hold the new
        // application, which would then count as known.
        send: async () => {
          earlier = await transfersOf(id);
          return FundCustodyService.ApplyFundDetailForm(application);
        },
        findOut: async () => (await hasNewTransfer(id, earlier, { amount: money, remark, payee })) && { data: true },
      });
      // Nothing under the mask can be pressed: what is on its way is not cancelled any more.
      const [failure, reply] = await to(withLoading('提交中···', sending, { mask: true, visit: this.visit }));
      // Without an answer the form stays open with its entries; success and an answered failure
      // both close it.
      if (!failure?.isUnanswered) this.showForm(false);
      if (failure) {
        this.account.reload();
        if (failure === EARLIER_STANDS) await leadToTransfers(this.visit, id);
        else showFail(failure.msg);
        return false;
      }
      if (reply.data) showSuccess('提交成功~', 1.5);
      emit('priceToRefresh');
      this.visit.close();
      return true;
    });
  }

  /**
   * The order decides which complaint is shown: '-5' fails the first two checks, and the customer
   * is told of the first. An empty text passes the first, counts as 0 and fails the second.
   */
  private passesChecks(): boolean {
    const { receive, money, remark } = this.form;
    // Without a house money item the ceiling is 0, so no positive amount passes.
    const ceiling = Number(this.houseMoney?.YueDingMoney ?? 0);
    const checks: Check[] = [
      // The field checks this only when it is left, which a tap on the button need not do.
      [!/\D/.test(money), '转款金额请输入正确的整数'],
      [!!receive && Number(money) > 0 && !!remark.trim(), '请选择完善所有选项~'],
      [Number(money) <= ceiling, '转款申请失败，转款金额不能超过房款金额！'],
    ];
    return passes(checks, 2);
  }
}

async function transfersOf(id: FundListItem['Id']): Promise<FundApplyItem[]> {
  return rowsOf((await FundCustodyService.GETStatusList({ id, status: ALL })).data);
}

/** The other party may have applied as well, so only one that reads like hers is hers. */
async function hasNewTransfer(
  id: FundListItem['Id'],
  earlier: FundApplyItem[] | undefined,
  { amount, remark, payee }: { amount: string; remark: string; payee?: string },
): Promise<boolean> {
  // It was given up before anything was sent.
  if (!earlier) return false;
  const known = earlier.map(({ applyGuid }) => applyGuid);
  // A refused application is not taken for the lost one, even if its amount, remark and receiver
  // agree.
  const standing = (await transfersOf(id)).filter(({ status }) => status !== REFUSED);
  const added = standing.filter(({ applyGuid }) => !known.includes(applyGuid));
  const details = await Promise.all(added.map(({ applyGuid }) => FundCustodyService.GETStatusDetail({ applyGuid })));
  return details.some(
    ({ data }) =>
      Number(data?.amount) === Number(amount) && isSameText(data?.remark, remark) && data?.receiveName === payee,
  );
}
