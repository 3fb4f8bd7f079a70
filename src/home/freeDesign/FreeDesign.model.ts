/*
 * Holds the form of the design application, keeps what is typed as a draft and sends it. On
 * opening, the draft and the chosen city are read together and laid over the empty form; from then
 * on edits go through write(), which updates form and draft at once. submit() checks the fields,
 * asks for consent if it is missing, and posts. A success discards the draft and closes the page
 * after the message.
 */
import { runInAction } from 'mobx';
import { log } from '#/core/log';
import { makeModel } from '#/core/model';
import { nimStore } from '#/core/nimStore';
import { number } from '#/core/readers';
import type { ChosenCity } from '#/core/records/city';
import { SALE } from '#/core/records/house';
import type { ScreenVisit } from '#/core/screen';
import { Draft } from '#/core/session/drafts';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail, showInfo, showModal } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { readChosenCity } from '#/services/chosenCity';
import type { FormField } from '#/ui/form/FormList';
import { onChangeForm } from '#/ui/form/onChangeForm';

const DESIGN_DEMAND = 13;
/**
 * The order counts: submit() names the first empty field it finds, so with both empty the estate
 * name is asked for first.
 */
const REQUIRED = [
  { key: 'estateName', label: '小区名称' },
  { key: 'address', label: '具体地址' },
] as const;

type Form = FreeDesignModel['form'];

/** The application for a free decoration design. */
export class FreeDesignModel {
  form = {
    cityCode: '',
    cityName: '',
    estateName: '',
    address: '',
    phone: nimStore.currentUserInfo.phone ?? '',
  };
  isAgree = true;
  serviceCount = 0;
  showCitySelect = false;
  /**
   * The phone is left out, as it is taken from the current user each time the model is built.
   */
  private readonly draft = new Draft<Omit<Form, 'phone'>>('design');

  constructor(private readonly visit: ScreenVisit) {
    makeModel(this);
    this.loadServiceCount();
    this.begin();
  }

  /**
   * Works on a copy, because onChangeForm writes into the form it is given; write() then puts the
   * copy in place.
   */
  change(value: string, field: FormField<keyof Form>): void {
    const form = { ...this.form };
    onChangeForm(value, field, form);
    this.write(form);
  }

  toggleAgree(): void {
    this.isAgree = !this.isAgree;
  }

  toggleCitySelect(): void {
    this.showCitySelect = !this.showCitySelect;
  }

  closeCitySelect(): void {
    this.showCitySelect = false;
  }

  chooseCity({ city_code: cityCode, city: cityName }: ChosenCity): void {
    this.write({ ...this.form, cityCode, cityName });
    this.closeCitySelect();
  }

  /**
   * The result tells onceForGood whether the matter is settled. A missing field, a refused consent
   * or a failed request gives false, and she can submit again; after true, further presses send
   * nothing.
   */
  submit(): Promise<void> {
    return this.visit.onceForGood('submit', async () => {
      const missing = REQUIRED.find(({ key }) => !this.form[key]);
      if (missing) showFail(`请完善${missing.label}`, 1.5);
      return !missing && (await this.askConsent()) && this.apply();
    });
  }

  /**
   * The draft is spread last, so a city saved with it wins over the city chosen elsewhere in the
   * app.
   */
  private async begin(): Promise<void> {
    const [typed, city] = await Promise.all([this.draft.read(), readChosenCity()]);
    this.restore({ ...(city && { cityCode: city.city_code, cityName: city.city }), ...typed });
  }

  private restore(typed: Partial<Form>): void {
    this.form = { ...this.form, ...typed };
  }

  /**
   * A city alone is not worth a draft: without an estate name or address, undefined is saved in
   * place of the form.
   */
  private write(form: Form): void {
    const { phone: _own, ...typed } = form;
    this.form = form;
    this.draft.save(typed.estateName || typed.address ? typed : undefined);
  }

  private async askConsent(): Promise<boolean> {
    if (this.isAgree) return true;
    const [, agrees] = await showModal('是否同意VR设计师联系我', 2, '温馨提示', { confirmButton: '确定' });
    if (agrees) this.toggleAgree();
    return this.isAgree;
  }

  /**
   * Estate and address travel as one text: 海棠名苑 and 3-2-501 become 海棠名苑-3-2-501.
   */
  private async apply(): Promise<boolean> {
    const { cityName, cityCode, estateName, address, phone } = this.form;
    const application = RealHouseService.submitDemandHouseForm({
      cityName,
      cityCode,
      regionName: `${estateName}-${address}`,
      customerName: '',
      mobile: phone,
      tradeType: SALE,
      type: DESIGN_DEMAND,
    });
    const [error] = await to(withLoading('加载中...', application, { seconds: 999, visit: this.visit }));
    if (error) {
      showFail(error.msg, 1.5);
      return false;
    }
    this.draft.discard();
    showInfo('收到您的委托，经纪人稍后将与您联系。', 5, () => this.visit.close());
    return true;
  }

  /**
   * A failure is just logged and leaves the count at 0, which the screen takes as nothing to show.
   */
  private async loadServiceCount(): Promise<void> {
    const [error, reply] = await to(RealHouseService.getVrEntrustHeat());
    if (error) log.info('The number of applicants could not be loaded', error);
    runInAction(() => {
      this.serviceCount = number(reply?.data) ?? 0;
    });
  }
}
