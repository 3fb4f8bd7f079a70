/*
 * Holds the form by which a customer asks for a discount on a new-home project, and sends it as a
 * demand. Edits from the screen land in the form, while the house type is picked on another screen
 * and comes back as an event. Submitting checks the form first, then completes it with the place
 * and city from the project's record, which is asked for again if it has not come. The screen
 * closes only after the demand has been accepted.
 */
import { isRecord } from '#/core/isRecord';
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { DemandForm } from '#/core/records/demand';
import type { EstateFormInfo, EstateHouseType } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { showInfo } from '#/platform/dialogs';
import { NewEstateService } from '#/services/api/NewEstateService';
import { RealHouseService } from '#/services/api/RealHouseService';
import { cityOf } from '#/services/cityOf';
import { companion } from '#/services/herAgents';
import { placeOf } from '#/services/place';
import { type Check, passes } from '#/ui/form/checks';
import { submit } from '#/ui/form/submit';
import { FOR_A_CHOICE } from './NewHouseType.model';

const GROUP_BUY = 5;

export class EstateDiscountModel {
  /** Of the two discounts, in per cent, at most one is set: the offered one, or the customer's own. */
  form = {
    customerName: '',
    mobile: nimStore.currentUserInfo.phone ?? '',
    estateDiscount: '',
    otherEstateDiscount: '',
    otherDemand: '',
  };
  houseType?: EstateHouseType;
  /** Names the project's city, which the page is not opened with. */
  private readonly information: Loader<EstateFormInfo>;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['estateDiscount'],
  ) {
    const { estateGuid } = params;
    this.information = new Loader(visit, () => NewEstateService.getEstateFormInfo({ estateGuid }));
    makeModel(this);
    // The payload of an event is untyped, so it must prove to be a record before its item is
    // stored as the chosen house type.
    visit.listenOnTop('chooseHouseType', (choice) => isRecord(choice) && this.take(choice.item));
  }

  /**
   * Fields that are not named keep their value. Nothing here keeps the two discounts apart, so a
   * change to either belongs in chooseDiscount or typeDiscount, which empty the other.
   */
  change(fields: Partial<EstateDiscountModel['form']>): void {
    this.form = { ...this.form, ...fields };
  }

  chooseDiscount(estateDiscount: string): void {
    this.change({ estateDiscount, otherEstateDiscount: '' });
  }

  typeDiscount(otherEstateDiscount: string): void {
    this.change({ estateDiscount: '', otherEstateDiscount });
  }

  chooseHouseType(): void {
    const { cityCode } = this.information.value?.realHouseEstateVo ?? {};
    push('newHouseType', { estateGuid: this.params.estateGuid, cityCode, chooseType: FOR_A_CHOICE, ...companion() });
  }

  async submit(): Promise<void> {
    const { form, visit } = this;
    const estateHouseTypeGuid = this.houseType?.guid;
    // The customer's own figure goes first, and the offered one counts when that is empty: a typed
    // '3' gives '3', a chosen '2' with nothing typed gives '2'. The result replaces the form's
    // estateDiscount in the request below.
    const estateDiscount = form.otherEstateDiscount || form.estateDiscount;
    const checks: Check[] = [
      [form.mobile !== '', '请输入您的联系方式'],
      [form.customerName !== '', '请输入您的称呼'],
      [Boolean(estateHouseTypeGuid), '请选择您中意的户型'],
      [estateDiscount !== '', '请选择您想要的优惠'],
    ];
    if (!passes(checks, 1, showInfo)) return;

    await visit.onceForGood('signUp', async () => {
      // signUp is async, so even its throw for a missing project reaches submit as a rejected
      // promise.
      const request = this.signUp({ ...form, estateHouseTypeGuid, estateDiscount });
      if (!(await submit('提交中···', request, { visit }))) return false;
      showInfo('提交成功！', 1);
      visit.close();
      return true;
    });
  }

  /** The company of the project's own city gets it. */
  private async signUp(form: DemandForm) {
    // A record already loaded is used as it is. The last fallback covers a reload that brings
    // nothing, so that the next line can throw the loader's own failure or, if there is none, the
    // 404.
    const { realHouseEstateVo: project } = this.information.value ?? (await this.information.reload()) ?? {};
    if (!project) throw this.information.failure ?? { code: 404, msg: '该楼盘已下架' };
    // Neither lookup needs the other, so they run together. A project without a city name sends an
    // empty one.
    const [place, { city = '' }] = await Promise.all([placeOf(project), cityOf(project)]);
    const { estateGuid } = this.params;
    return RealHouseService.submitDemandHouseForm({ ...form, ...place, estateGuid, type: GROUP_BUY, cityName: city });
  }

  private take(houseType: EstateHouseType): void {
    this.houseType = houseType;
  }
}
