import { isRecord } from '#/core/isRecord';
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { ChosenCity } from '#/core/records/city';
import type { EstateHouseType } from '#/core/records/newHome';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { getItem } from '#/core/storedItems';
import { to } from '#/core/to';
import { showInfo } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { companion } from '#/services/herAgents';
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
  private readonly storedCity = to(getItem<ChosenCity>(Constants.CHOOSELOCATION));

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['estateDiscount'],
  ) {
    makeModel(this);
    visit.listenOnTop('chooseHouseType', (choice) => isRecord(choice) && this.take(choice.item));
  }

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
    push('newHouseType', { estateGuid: this.params.estateGuid, chooseType: FOR_A_CHOICE, ...companion() });
  }

  async submit(): Promise<void> {
    const { form, visit } = this;
    const estateHouseTypeGuid = this.houseType?.guid;
    const estateDiscount = form.otherEstateDiscount || form.estateDiscount;
    const checks: Check[] = [
      [form.mobile !== '', '请输入您的联系方式'],
      [form.customerName !== '', '请输入您的称呼'],
      [Boolean(estateHouseTypeGuid), '请选择您中意的户型'],
      [estateDiscount !== '', '请选择您想要的优惠'],
    ];
    if (!passes(checks, 1, showInfo)) return;

    await visit.onceForGood('signUp', async () => {
      const [, city] = await this.storedCity;
      const request = RealHouseService.submitDemandHouseForm({
        ...form,
        estateGuid: this.params.estateGuid,
        estateHouseTypeGuid,
        type: GROUP_BUY,
        cityCode: city?.city_code ?? '',
        cityName: city?.city ?? '',
        estateDiscount,
      });
      if (!(await submit('提交中···', request, { visit }))) return false;
      showInfo('提交成功！', 1);
      visit.close();
      return true;
    });
  }

  private take(houseType: EstateHouseType): void {
    this.houseType = houseType;
  }
}
