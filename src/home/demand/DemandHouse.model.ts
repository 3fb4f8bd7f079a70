/*
 * Leads the customer through the pages and posts the answers at the end. The answers live in
 * DemandFormModel; this model adds the page number, the checks for leaving a page, and the budget
 * that suits the trade and pay type. The chosen city feeds the form and its districts, and a
 * successful post is announced before the screen closes.
 */
import { makeModel } from '#/core/model';
import type { ChosenCity } from '#/core/records/city';
import type { HouseHuntingCard } from '#/core/records/demand';
import { RENT, SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { showInfo } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { submit } from '#/ui/form/submit';
import { followChosenCity } from '#/ui/useChosenCity';
import { budgetAt, budgetScale, PayType } from './budgets';
import { announceCardChange, CardKind, DemandFormModel, NO_WISHES } from './DemandForm.model';

const QUESTION_PAGES = 3;

/**
 * Choosing a trade applies its whole entry, so no house type or pay type of the other trade is
 * left behind.
 */
const TRADES: Record<typeof RENT | typeof SALE, HouseHuntingCard> = {
  [SALE]: { tradeType: SALE, houseType: CardKind.secondHand, payType: PayType.downPayment, buyTime: 1 },
  [RENT]: { tradeType: RENT, houseType: CardKind.rent, payType: PayType.none, buyTime: 0 },
};

/** Three pages of questions and a closing one. They make the customer's card, or a demand to buy or to rent. */
export class DemandHouseModel {
  step = 1;
  readonly demand: DemandFormModel;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['demandHouse'],
  ) {
    this.demand = new DemandFormModel(visit, startForm(params));
    makeModel(this);
    // The first city has no predecessor and clears nothing. On a later change the old district is
    // dropped before the new list is requested, so a choice from the old city cannot be posted
    // with the new one.
    const take = ({ city_code, city }: ChosenCity, previous?: ChosenCity) => {
      this.demand.updateFrom({ cityCode: city_code, cityName: city });
      if (previous) this.demand.forgetRegion();
      this.demand.loadRegion(city_code);
    };
    followChosenCity(visit, take, params.city);
    this.demand.options.reload();
    // Returning false on page 1 leaves the key unhandled here; on later pages it goes back one
    // page.
    visit.onBackKey(() => {
      if (this.step === 1) return false;
      this.back();
      return true;
    });
  }

  get makesCard(): boolean {
    return Boolean(this.params.fromIM);
  }

  get buttonText(): string {
    if (this.step <= QUESTION_PAGES) return `下一步 (${this.step}/${QUESTION_PAGES})`;
    return this.makesCard ? '生成找房卡' : '提交找房需求';
  }

  chooseTrade(tradeType: keyof typeof TRADES): void {
    // NO_WISHES resets the later answers too, while the city and the phone number stay in the
    // form.
    this.startBudgetAnew({ ...NO_WISHES, ...TRADES[tradeType] });
    this.demand.options.reload();
    this.demand.loadRegion(this.demand.form.cityCode);
  }

  choosePayType(payType: number): void {
    this.startBudgetAnew({ payType, ...(payType === PayType.totalPrice && { buyTime: 0 }) });
  }

  moveHandles(handles: [number, number]): void {
    this.demand.updateFrom(budgetAt(budgetScale(this.demand.form), handles));
  }

  /**
   * Pages 1 and 2 need an answer, and either of the two fields checked is enough. Page 3 is
   * optional. From page 4 the step no longer grows, and the tap submits.
   */
  next(): void {
    const { minBudget, maxBudget, regionCode, regionName } = this.demand.form;
    if (this.step === 1 && !minBudget && !maxBudget) showInfo('请完善找房卡价格信息');
    else if (this.step === 2 && !regionCode && !regionName) showInfo('请完善找房卡区域信息');
    else if (this.step <= QUESTION_PAGES) this.step++;
    else this.visit.onceForGood('submit', this.submit);
  }

  back(): void {
    if (this.step > 1) this.step--;
    else this.visit.close();
  }

  /**
   * The new answers are merged in before the scale is picked; otherwise a switch to rent would
   * keep the purchase scale. For rent the result is 1000 to 10,000 yuan with a total price of 0.
   */
  private startBudgetAnew(answers: HouseHuntingCard): void {
    this.demand.updateFrom({ ...answers, ...budgetAt(budgetScale({ ...this.demand.form, ...answers })) });
  }

  private async submit(): Promise<boolean> {
    const { submitHouseCardForm, submitDemandHouseForm } = RealHouseService;
    const request = (this.makesCard ? submitHouseCardForm : submitDemandHouseForm)(this.demand.record());
    // Returning false lets the customer submit again, while true settles it for good.
    if (!(await submit('提交中...', request, { visit: this.visit }))) return false;
    showInfo(this.makesCard ? '找房卡添加成功！' : '提交成功！', 2, () => {
      const { tradeType } = this.demand.form;
      announceCardChange({ tradeType, sparesCardPage: !this.makesCard && !this.params.rent });
      this.visit.close();
    });
    return true;
  }
}

/**
 * A card starts without a budget, so page 1 has to be answered; a demand starts with the ends of
 * its slider filled in. The later spreads win: even a wizard opened to rent starts with the down
 * payment type and a buyTime of 1, unlike one switched by chooseTrade.
 */
function startForm({ fromIM, rent, houseType }: RouteParams['demandHouse']): HouseHuntingCard {
  const trade = TRADES[rent ? RENT : SALE];
  const budget: HouseHuntingCard = fromIM
    ? { payType: PayType.totalPrice, budget: '', totalPrice: '', maxBudget: '' }
    : { payType: PayType.downPayment, ...budgetAt(budgetScale(trade)) };
  return { ...trade, ...budget, buyTime: 1, houseType: houseType || trade.houseType };
}
