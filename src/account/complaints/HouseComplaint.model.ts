/*
 * Runs the form for reporting a house, from the permission asked on opening to the closing of the
 * screen. Edits replace `data`; `submit` checks the fields, then the consent, and only then sends.
 * After a lost answer the customer's own complaints are searched for this one. A refused
 * permission or an accepted complaint closes the visit, while a failed one leaves the form as
 * filled in.
 */
import { runInAction } from 'mobx';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { nextTick } from '#/core/nextTick';
import type { HouseComplaint } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import { rowsOf } from '#/core/rows';
import type { ScreenVisit } from '#/core/screen';
import { sendOnce } from '#/core/sendOnce';
import { type Failure, to } from '#/core/to';
import { showInfo, showToast } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { ViewLogService } from '#/services/api/ViewLogService';
import { platformName } from '#/services/text/companyTexts';
import { isSameText } from '#/services/text/texts';
import { submit } from '#/ui/form/submit';
import { toggled } from '#/ui/form/toggled';
import { COMPLAINT_REASONS, type ComplaintForm, faultOf, isPaid } from './complaintChecks';
import { COMPLAINT_TABS } from './PersonReportList.model';

export class HouseComplaintModel {
  readonly companyName = platformName();
  /** The server takes a complaint about this house. */
  isAllowed = false;
  data: ComplaintForm = { tag: [], remark: '', name: '', idCard: '', bankCard: '' };
  acceptsRules = false;
  showsRules = false;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly house: RouteParams['houseComplaint'],
  ) {
    makeModel(this);
    // Has to follow `makeModel`, as the method is handed over without its object and yet uses
    // `this`.
    nextTick(this.askPermission);
  }

  change(fields: Partial<ComplaintForm>): void {
    this.data = { ...this.data, ...fields };
  }

  choose(reason: string): void {
    // The full list of reasons puts the chosen ones in its own order, whichever was tapped first.
    this.change({ tag: toggled(this.data.tag, reason, COMPLAINT_REASONS) });
  }

  toggleAcceptance(): void {
    this.acceptsRules = !this.acceptsRules;
  }

  showRules(isShown: boolean): void {
    this.showsRules = isShown;
  }

  async submit(): Promise<void> {
    const fault = faultOf(this.data);
    if (fault) return void showToast(fault);
    if (!this.acceptsRules) return void showToast('请确认已阅读协议！', 1);

    const { guid: houseGuid, houseNo, tradeType } = this.house;
    // False leaves the form open to another try, and true settles it for good.
    await this.visit.onceForGood('submit', async () => {
      // A card number typed before the reasons changed stays in `data` but is not sent. It must
      // come after the spread below to override the typed one.
      const bankCard = isPaid(this.data) ? this.data.bankCard : '';
      const complaint = { houseGuid, houseNo, tradeType, ...this.data, bankCard };
      const request = sendOnce({
        form: this.visit,
        about: ['complaint', houseGuid],
        content: complaint,
        send: () => RealHouseService.addReport(complaint),
        findOut: async () => (await hasComplained(complaint)) && {},
      });
      if (!(await submit('提交中', request, { visit: this.visit, onRefused: tellFailure }))) return false;
      showToast('提交成功！');
      this.visit.close();
      return true;
    });
  }

  private async askPermission(): Promise<void> {
    const answer = await this.visit.latest('permission', to(RealHouseService.canReport({ guid: this.house.guid })));
    // Without an answer nothing is decided: the form stays open and not allowed.
    if (!answer) return;
    const [refusal] = answer;
    if (!refusal) return void runInAction(() => (this.isAllowed = true));
    showInfo(refusal.msg);
    this.visit.close();
  }
}

/** A house may be closed to complaints for other reasons, so only the complaint itself counts. */
async function hasComplained({ houseGuid, remark }: HouseComplaint): Promise<boolean> {
  // Complaints are listed by status, so both tabs are asked, each for its first 10. If either
  // request fails, the whole search fails.
  const pages = await Promise.all(
    COMPLAINT_TABS.map(({ status }) => ViewLogService.getRealHouseReport({ page: 1, itemsPerPage: 10, status })),
  );
  const complaints = pages.flatMap(({ data }) => rowsOf(data));
  // The remark may come back with other whitespace at its end, so it is not compared with `===`.
  return complaints.some((one) => one.houseGuid === houseGuid && isSameText(one.remark, remark));
}

/**
 * The customer gets one fixed text, and the failure itself goes to the log.
 */
function tellFailure(failure: Failure): void {
  log.info('A complaint was not taken', failure);
  showToast('投诉提交失败！');
}
