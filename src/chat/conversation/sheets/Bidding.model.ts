import { makeModel } from '#/core/model';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showInfo } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { getChooseCityInfo } from '#/services/chosenCity';
import { wanToYuan, yuanToWan } from '#/services/money';
import type { SentHouse } from '../../bubbles/contents';

const OFFER = 3;

/** The customer's offer on a house of the conversation. */
export class BiddingModel {
  /** The modal is open while there is a house. */
  houseData: SentHouse | undefined = undefined;
  /** In 万, as typed. */
  biddingPrice = '';
  private readonly chooseCity = getChooseCityInfo();

  constructor(private readonly visit: ScreenVisit) {
    makeModel(this);
  }

  /** In 万. */
  get ownersPrice(): number {
    return yuanToWan(this.houseData?.price) || 0;
  }

  open(card: SentHouse): void {
    this.houseData = card;
  }

  close(): void {
    this.houseData = undefined;
    this.biddingPrice = '';
  }

  type(text: string): void {
    if (/^(\d+\.?\d*)?$/.test(text)) this.biddingPrice = text;
    else showInfo('请输入正确的数字', 1);
  }

  async doBiddingPrice(): Promise<void> {
    const { houseData: card, biddingPrice } = this;
    if (!card || !biddingPrice) return;
    await this.visit.once('offer', async () => {
      const form = {
        companyGuid: card.companyGuid,
        departmentGuid: card.agent?.departmentGuid ?? '',
        type: OFFER,
        tradeType: card.tradeType,
        houseNo: card.houseNo,
        totalPrice: wanToYuan(biddingPrice),
        cityCode: (await this.chooseCity).city_code,
      };
      const [error] = await to(withLoading('提交中...', RealHouseService.submitDemandHouseForm(form)));
      if (error) return void showInfo(error.msg || '提交失败！');
      showInfo('提交成功！');
      if (this.houseData === card) this.close();
    });
  }
}
