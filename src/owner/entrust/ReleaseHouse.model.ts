/*
 * Keeps the state of the form that entrusts a home for sale or to let, and turns it into the
 * demand the server takes. On opening, a saved draft and the chosen city fill the form; later
 * edits replace the form object and save the draft again. The services of the home's city decide
 * which upgrade counts, and through it the agreement and the demand's type, so submitting waits
 * for them first. The draft goes once the demand is accepted.
 */
import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { ChosenCity, Located } from '#/core/records/city';
import { RENT, SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { Draft } from '#/core/session/drafts';
import { Constants } from '#/core/settings/Constants';
import { URL } from '#/core/settings/config';
import { getCompanyConfig } from '#/core/settings/editions';
import { readChosenCity } from '#/services/chosenCity';
import { wanToYuan } from '#/services/money';
import { knowServicesOf, servicesOf } from '#/services/place';
import { type Check, passes } from '#/ui/form/checks';
import type { FormField } from '#/ui/form/FormList';
import { onChangeForm } from '#/ui/form/onChangeForm';
import { submit } from '#/ui/form/submit';
import { celebrate } from '../dialogs';
import { homeLister } from './listHome';

/**
 * These labels are also the stored values: `form.type` and the drafts hold them. After a change of
 * wording, a draft with the old text falls back to no upgrade.
 */
const NO_UPGRADE = '暂不升级';
const GOOD_HOUSE = 'vu好房';
const JOINT_SALE = '全城联卖';

/** The `type` of the demand. */
const DEMAND = { sale: 2, jointSale: 11, rent: 12, goodHouse: 14 };

export type EntrustField = keyof ReleaseHouseModel['form'];

/**
 * What a draft holds: the form without the phone, plus the consent, which lives outside the form.
 */
type Typed = Omit<ReleaseHouseModel['form'], 'phone'> & { isAgree?: boolean };

export class ReleaseHouseModel {
  readonly isRent: boolean;
  /**
   * `type` starts at the first upgrade on offer when no city is given: with both services on,
   * index 1 is the good house; with neither it is undefined, and no upgrade stands.
   */
  form = {
    cityCode: '',
    cityName: '',
    estateName: '',
    address: '',
    price: '',
    name: '',
    type: upgradesIn({})[1] ?? NO_UPGRADE,
    rentType: '合租',
    phone: nimStore.currentUserInfo.phone ?? '',
  };
  showCitySelect = false;
  isAgree = false;
  private readonly draft: Draft<Typed>;
  /**
   * One lister serves the model for its whole life, because it remembers a demand whose answer got
   * lost until the next submit.
   */
  private readonly list = homeLister();

  constructor(
    private readonly visit: ScreenVisit,
    { tradeType }: RouteParams['releaseHouse'],
  ) {
    // A missing trade type counts as a sale.
    this.isRent = tradeType === RENT;
    this.draft = new Draft(this.isRent ? 'entrust/rent' : 'entrust/sale');
    makeModel(this);
    // The two reads may end in either order. A city kept in the draft wins both ways: it
    // overwrites the chosen one, or its code is already there and stops `takeCity`.
    this.draft.read().then((typed) => typed && this.restore(typed));
    readChosenCity().then((city) => city && !this.form.cityCode && this.takeCity(city));
  }

  get offersAgreement(): boolean {
    return !this.isRent && this.upgrade === JOINT_SALE;
  }

  /** What she has chosen, where the company of the home's city offers it. */
  get upgrade(): string {
    // `form.type` is left alone, so the choice returns along with a city that offers it.
    return this.upgrades.includes(this.form.type) ? this.form.type : NO_UPGRADE;
  }

  get upgrades(): string[] {
    return upgradesIn(this.form);
  }

  change(value: string, field: FormField<EntrustField>): void {
    const form = { ...this.form };
    onChangeForm(value, field, form);
    this.form = form;
    this.keepDraft();
  }

  toggleCitySelect(): void {
    this.showCitySelect = !this.showCitySelect;
  }

  chooseCity(city: ChosenCity): void {
    this.takeCity(city);
    this.showCitySelect = false;
    this.keepDraft();
  }

  toggleAgree(): void {
    this.isAgree = !this.isAgree;
    this.keepDraft();
  }

  openAgreement(): void {
    const url = URL.URL + Constants.CITY_SALE_ACTIVITY_AGREEMENT + getCompanyConfig().suffixUrl;
    push('myWebView', { title: '协议详情', url, scrollEnabled: true });
  }

  submit(): Promise<void> {
    return this.visit.once('submit', async () => {
      // This has to come first: `isComplete` and `demand` both depend on `upgrade`, which reads
      // the services of the city.
      await knowServicesOf(this.form);
      if (!this.isComplete()) return;
      const demand = this.demand();
      // A failure ends here and leaves the draft for another try.
      if (!(await submit('加载中...', this.list(demand), { visit: this.visit, failSeconds: 1.5 }))) return;
      this.draft.discard();
      // The type that was sent decides, not the form, which may have changed during the wait.
      // Types 2 and 11 go to the success page; a good house or a let gets a message and the form
      // closes.
      if (demand.type !== DEMAND.goodHouse && !this.isRent)
        return void this.visit.whenInFront(() => push('releaseSuccess'));
      await celebrate(this.visit, '收到您的委托，经纪人稍后将与您联系。', 2);
      this.visit.close();
    });
  }

  /** A form without a word in it is no draft, and opens in the chosen city again. */
  private keepDraft(): void {
    const { phone: _own, ...typed } = this.form;
    // The city, the upgrade or the consent alone does not make a draft. The phone is left out, so
    // it is taken from the current user each time.
    const isTouched = typed.estateName || typed.address || typed.price || typed.name;
    this.draft.save(isTouched ? { ...typed, isAgree: this.isAgree } : undefined);
  }

  private restore({ isAgree = false, ...typed }: Typed): void {
    this.isAgree = isAgree;
    this.form = { ...this.form, ...typed };
  }

  /**
   * Saving is left to the caller: the constructor uses this too, and opening the form should not
   * write a draft.
   */
  private takeCity({ city_code: cityCode, city: cityName = '' }: ChosenCity): void {
    this.form = { ...this.form, cityCode, cityName };
  }

  private isComplete(): boolean {
    const { estateName, address, price, name } = this.form;
    // The order of the keys is the order of the checks: with price and name both empty on a let,
    // the message names 租价.
    const labelled = { 小区名称: estateName, 门牌号: address, [this.isRent ? '租价' : '售价']: price, 姓名: name };
    const filledIn = Object.entries(labelled).map(([label, value]): Check => [value !== '', `请完善${label}`]);
    return passes([...filledIn, [!this.offersAgreement || this.isAgree, '请先同意《全城联卖协议》']], 1.5);
  }

  /**
   * A let sends the price as typed, in yuan a month, while a sale is typed in units of ten
   * thousand: `80.07` goes out as `80.07` for a let and as 800700 for a sale.
   */
  private demand() {
    const { cityName, cityCode, estateName, address, price, name, phone, rentType } = this.form;
    const common = { cityName, cityCode, regionName: `${estateName}-${address}`, customerName: name, mobile: phone };
    if (this.isRent) {
      return {
        ...common,
        totalPrice: price,
        tradeType: RENT,
        type: DEMAND.rent,
        rentType: rentType === '整租' ? 1 : 2,
      };
    }
    const saleType = this.offersAgreement ? DEMAND.jointSale : DEMAND.sale;
    return {
      ...common,
      totalPrice: wanToYuan(price),
      tradeType: SALE,
      type: this.upgrade === GOOD_HOUSE ? DEMAND.goodHouse : saleType,
    };
  }
}

/**
 * No upgrade must stay first, since the form's starting value takes index 1 as the first real
 * upgrade.
 */
function upgradesIn(city: Located): string[] {
  const { goodRoomSwitch, unitedSell } = servicesOf(city);
  return [NO_UPGRADE, ...(goodRoomSwitch ? [GOOD_HOUSE] : []), ...(unitedSell ? [JOINT_SALE] : [])];
}
