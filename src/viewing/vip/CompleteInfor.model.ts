/*
 * Holds the form for surname, form of address and identity number, checks and sends it, and then
 * opens what the visitor came for. `type` decides the way on: `doSubmit` sends, and after a
 * success `unlock` leaves the screen, runs the opener's callbacks or pushes the deals list.
 */
import { makeModel } from '#/core/model';
import { jump, push } from '#/core/navigation';
import { number, record, text } from '#/core/readers';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { showInfo } from '#/platform/dialogs';
import { TakeLookOrderService } from '#/services/api/TakeLookOrderService';
import { submit, succeed } from '#/ui/form/submit';

/** What the information unlocks. */
export const NOTHING = 0;
const FLOOR_PRICE = 1;
export const ESTATE_DEALS = 2;

const readHouse = record({ estateGuid: text, houseNo: text, companyGuid: text });

export class CompleteInforModel {
  readonly type: number;
  form = { lastName: '', sexCode: 1, idCard: '' };

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['completeInfor'],
  ) {
    // Route params may carry the type as text, so '2' becomes 2; what cannot be read as a number
    // counts as NOTHING.
    this.type = number(params.type) ?? NOTHING;
    makeModel(this);
  }

  edit(fields: Partial<CompleteInforModel['form']>): void {
    this.form = { ...this.form, ...fields };
  }

  /**
   * The returned boolean tells `onceForGood` whether the form went through: false after a
   * complaint or a failed request, true after a reply. The checks come before the request is
   * created, so a refused form costs no call.
   */
  doSubmit(): Promise<void> {
    return this.visit.onceForGood('submit', async () => {
      const { form, visit } = this;
      const complaint = complaintAbout(form);
      if (complaint) {
        showInfo(complaint, 1.5);
        return false;
      }
      const { houseNo = '', companyGuid = '' } = readHouse(this.params.houseInfo) ?? {};
      const request = TakeLookOrderService.completeInfor({ ...form, houseNo, companyGuid });
      const reply = await submit('提交中···', request, { failSeconds: 1.5, visit });
      if (reply) succeed(visit, '提交成功', 1, this.unlock);
      return Boolean(reply);
    });
  }

  /**
   * Also serves as the back button, so leaving without sending takes the same way out.
   */
  leave(): void {
    if (this.type === NOTHING) jump('homePage');
    else this.visit.close();
  }

  /**
   * Runs after the success message, by which time she may have gone elsewhere; then nothing is
   * navigated or called. `leave` comes before `push`, so that the deals list opens in place of the
   * form and not beneath a later close.
   */
  private unlock(): void {
    if (!this.visit.isFront) return;
    const { type } = this;
    const { updateComplete, updateShowFloorPrice, houseInfo, tradeType } = this.params;
    this.leave();
    if (type !== NOTHING && typeof updateComplete === 'function') updateComplete();
    if (type === FLOOR_PRICE && typeof updateShowFloorPrice === 'function') updateShowFloorPrice(true);
    if (type === ESTATE_DEALS) {
      push('houseFinishList', { estateGuid: readHouse(houseInfo)?.estateGuid ?? '', type: number(tradeType) });
    }
  }
}

function complaintAbout({ lastName, idCard }: CompleteInforModel['form']): string | undefined {
  if (!lastName || !idCard) return '请完善信息！';
  if (!/^[\u4e00-\u9fa5]+$/.test(lastName)) return '姓氏只能为中文哦~';
  return idCard.length < 4 ? '证件号码太少了~' : undefined;
}
