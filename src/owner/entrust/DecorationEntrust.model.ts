/*
 * Holds the form with which an owner lists a home to be decorated and sold, together with the
 * agents for the chosen city. On opening, the saved draft and the chosen city are read, and the
 * city then sets off the loading of agents. Later edits are written back to the draft, which is
 * discarded once a submission succeeds.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { Agent } from '#/core/records/agent';
import type { ChosenCity } from '#/core/records/city';
import { SALE } from '#/core/records/house';
import type { ScreenVisit } from '#/core/screen';
import { Draft } from '#/core/session/drafts';
import type { Failure } from '#/core/to';
import { showInfo } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { HerAgents } from '#/services/herAgents';
import { wanToYuan } from '#/services/money';
import { isPhone } from '#/services/text/inputChecks';
import type { Check } from '#/ui/form/checks';
import { submit } from '#/ui/form/submit';
import { homeLister } from './listHome';

const DECORATE_AND_SELL = 10;

interface DecorationEntrustForm {
  cityCode: string;
  cityName: string;
  estateName: string;
  address: string;
  /** The number 0 until it is touched, which passes and is sent so. */
  area: string | 0;
  price: string;
  name: string;
  phone: string;
}

export type DecorationField = keyof DecorationEntrustForm;

export class DecorationEntrustModel {
  data: DecorationEntrustForm = {
    cityCode: '',
    cityName: '',
    estateName: '',
    address: '',
    area: 0,
    price: '',
    name: '',
    phone: '',
  };
  showAlertModal = false;
  readonly agents: Loader<Agent[]>;
  private readonly hers: HerAgents;
  private readonly list = homeLister();
  private readonly draft = new Draft<DecorationEntrustForm>('entrust/decoration');

  /**
   * The agents wait, being lazy, until a city code is known. Draft and city are awaited together,
   * because begin has to weigh one against the other.
   */
  constructor(private readonly visit: ScreenVisit) {
    this.hers = new HerAgents(visit, null);
    this.agents = new Loader(visit, () => this.requestAgents(), { lazy: true });
    makeModel(this);
    Promise.all([this.draft.read(), getChooseCityInfo()]).then(([typed, city]) => this.begin(typed, city));
  }

  change(field: DecorationField, text: string): void {
    this.data = { ...this.data, [field]: text };
    this.keepDraft();
  }

  toggleCitySelect(): void {
    this.showAlertModal = !this.showAlertModal;
  }

  /**
   * Saves the draft itself, since takeCity does not: the city filled in on opening is no edit of
   * the owner's.
   */
  chooseCity(city: ChosenCity): void {
    this.showAlertModal = false;
    this.takeCity(city);
    this.keepDraft();
  }

  submit(): Promise<void> {
    return this.visit.once('submit', async () => {
      // The first check that fails is the one told, so the order in checksOf is the order of the
      // messages.
      const failed = checksOf(this.data).find(([holds]) => !holds);
      if (failed) return void showInfo(failed[1], 1);

      const { cityName, cityCode, estateName, address, area, price, name, phone } = this.data;
      const request = this.list({
        cityName,
        cityCode,
        regionName: `${estateName}-${address}`,
        houseArea: area,
        totalPrice: wanToYuan(price),
        customerName: name,
        mobile: phone,
        tradeType: SALE,
        type: DECORATE_AND_SELL,
      });
      const onRefused = ({ msg }: Failure) => showInfo(`提交失败！${msg}`);
      // A refusal ends here, with the form and its draft kept for another try.
      if (!(await submit('加载中...', request, { visit: this.visit, onRefused }))) return;
      this.draft.discard();
      this.visit.replace('main');
      showInfo('发布成功,经纪人会在稍后联系您！', 3);
    });
  }

  /**
   * The city in a draft wins over the one chosen in the app. Without a draft the spread adds
   * nothing.
   */
  private begin(typed: DecorationEntrustForm | undefined, chosenCity: ChosenCity): void {
    this.data = { ...this.data, ...typed };
    if (this.data.cityCode) this.agents.reload();
    else this.takeCity(chosenCity);
  }

  /**
   * The city alone is not worth a draft. Choosing one on an untouched form saves undefined, as the
   * area 0 and the empty texts are falsy; one letter of the address saves the whole form, city
   * included.
   */
  private keepDraft(): void {
    const { cityCode: _code, cityName: _name, ...typed } = this.data;
    this.draft.save(Object.values(typed).some(Boolean) ? this.data : undefined);
  }

  private takeCity({ city_code: cityCode, city: cityName = '' }: ChosenCity): void {
    this.data = { ...this.data, cityCode, cityName };
    if (cityCode) this.agents.reload();
  }

  private async requestAgents() {
    const { cityCode } = this.data;
    const own = await this.hers.findOwn({ cityCode });
    // An agent of the customer's own is wrapped in data, to match the answer of the service.
    return own ? { data: [own] } : RealHouseService.loadHouseCardAgent({ cityCode, region: '' });
  }
}

function checksOf({
  cityCode,
  cityName,
  estateName,
  address,
  area,
  price,
  name,
  phone,
}: DecorationEntrustForm): Check[] {
  // "12", "12.5" and the untouched 0 pass; "", "12." and "-3" do not. An area that was typed and
  // then cleared is therefore refused.
  const isAmount = (value: string | number) => /^\d+(\.\d+)?$/.test(String(value));
  return [
    [!!(cityCode || cityName), '请选择城市!'],
    [!!estateName, '请输入小区名称!'],
    [!!address, '请输入房源具体地址!'],
    [isAmount(price), '请输入正确的房源价格!'],
    [!!name, '请输入您的姓名!'],
    [isPhone(phone), '请输入正确手机号'],
    [isAmount(area), '请输入正确的面积!'],
  ];
}
