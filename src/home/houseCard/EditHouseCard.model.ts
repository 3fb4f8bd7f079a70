import { when } from 'mobx';
import { nimStore } from '#/core/nimStore';
import type { HouseHuntingCard } from '#/core/records/demand';
import { SALE } from '#/core/records/house';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { PayType } from '#/home/demand/budgets';
import { announceCardChange, askForCard, DemandFormModel } from '#/home/demand/DemandForm.model';
import { imSdk } from '#/im/imSdk';
import { showToast } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { submit } from '#/ui/form/submit';

/** Changes the card for buying. Opened from a chat, it also sends the saved card to the agent. */
export class EditHouseCardModel {
  readonly demand: DemandFormModel;
  /** The server has given the card, or said that there is none. Until then a save would wipe out what it holds. */
  private isCardKnown = false;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['editHouseCard'],
  ) {
    this.demand = new DemandFormModel(visit, { ...formOf({}), cityCode: '', cityName: '' });
    this.start();
  }

  get buttonText(): string {
    return this.recipient ? '保存并发送' : '保存找房卡';
  }

  doSubmit(): Promise<void> {
    return this.visit.onceForGood('save', async () => {
      if (!(await submit('保存中...', this.save(), { visit: this.visit }))) return false;
      showToast('找房卡修改成功！');
      announceCardChange();
      if (this.recipient) this.sendSavedCard(this.recipient);
      this.visit.close();
      return true;
    });
  }

  private async save() {
    if (!(await this.loadData())) throw { msg: '您的找房卡未能加载，请稍后再试' };
    return RealHouseService.submitHouseCardForm(this.demand.record());
  }

  /** `from` only says that a message is wanted: any web page can set it. */
  private get recipient(): string | undefined {
    return this.params.from ? this.params.target : undefined;
  }

  private async start(): Promise<void> {
    const chosen = await getChooseCityInfo();
    const { cityCode = chosen.city_code } = this.params;
    this.demand.prefill({ cityCode, cityName: cityCode === chosen.city_code ? chosen.city : '' });
    this.demand.loadRegion(cityCode);
    this.demand.options.reload();
    this.visit.onEnd(
      when(
        () => !!this.demand.options.value,
        () => void this.loadData(),
      ),
    );
  }

  /** Tells whether the card is known now. */
  private async loadData(): Promise<boolean> {
    if (this.isCardKnown) return true;
    const card = await this.storedCard();
    if (card === undefined || this.isCardKnown) return this.isCardKnown;
    if (card) this.demand.prefill(formOf(card));
    this.isCardKnown = true;
    return true;
  }

  /** The agent gets the card as the server has it, with the texts of its choices. It outlasts the screen. */
  private async sendSavedCard(target: string): Promise<void> {
    const { accountGuid = '' } = nimStore.currentUserInfo;
    const card = await this.storedCard();
    if (card) imSdk.sendHouseCardText(accountGuid, target, JSON.stringify(card));
  }

  private storedCard() {
    const { houseType = '', cityCode = '' } = this.params;
    return askForCard({ houseType, cityCode });
  }
}

function formOf(card: HouseHuntingCard): HouseHuntingCard {
  return {
    tradeType: SALE,
    payType: PayType.totalPrice,
    budget: '',
    totalPrice: '',
    buyTime: card.buyTime || 1,
    minBudget: card.minBudget || '',
    maxBudget: card.maxBudget || '',
    houseType: card.houseType || '',
    houseRoom: card.houseRoom ?? [],
    cityCode: card.cityCode || Constants.DEFAULT_CITY_CODE,
    cityName: card.cityName || Constants.DEFAULT_CITY_NAME,
    regionCode: card.regionCode ?? '',
    regionName: card.regionName ?? '',
    destination: card.destination ?? '',
    area: card.areas ?? [],
    orientation: card.orientation ?? [],
    floor: card.floor ?? [],
    houseAge: card.houseAge ?? [],
    otherDemand: card.otherDemand ?? '',
  };
}
