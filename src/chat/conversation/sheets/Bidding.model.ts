/*
 * Holds the state of the offer form and submits the offer. open sets the house, type filters the
 * input, and doBiddingPrice sends both and closes the form on success. A failed offer leaves house
 * and price in place, so she can try again.
 */
import { makeModel } from '#/core/model';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showInfo } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { wanToYuan, yuanToWan } from '#/services/money';
import { houseOf } from '#/services/orderedHouse';
import { placeOf } from '#/services/place';
import type { SentHouse } from '../../bubbles/contents';

const OFFER = 3;

/** The customer's offer on a house of the conversation. */
export class BiddingModel {
  /** The modal is open while there is a house. */
  houseData?: SentHouse;
  /** In 万, as typed. */
  biddingPrice = '';

  /** `awaitAnswer` runs once an offer has gone out: the agent answers in the chat. */
  constructor(
    private readonly visit: ScreenVisit,
    private readonly awaitAnswer?: () => unknown,
  ) {
    makeModel(this);
  }

  /** In 万. */
  get ownersPrice(): number {
    // A missing or unusable price counts as 0.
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
    // Half-typed numbers must pass: '120', '120.' and '120.5' are taken, as is an emptied field.
    // '.5' and '1.2.3' are refused, and the price before them stays.
    if (/^(\d+\.?\d*)?$/.test(text)) this.biddingPrice = text;
    else showInfo('请输入正确的数字', 1);
  }

  async doBiddingPrice(): Promise<void> {
    // Taken before the wait, so that the offer goes out with the house and price of the moment of
    // the tap.
    const { houseData: card, biddingPrice } = this;
    if (!card || !biddingPrice) return;
    await this.visit.once('offer', async () => {
      const [error] = await to(withLoading('提交中...', submitOffer(card, biddingPrice)));
      if (error) return void showInfo(error.msg || '提交失败！');
      showInfo('提交成功！');
      // If another house has been opened in the meantime, its form stays open with what was typed.
      if (this.houseData === card) this.close();
      this.awaitAnswer?.();
    });
  }
}

async function submitOffer(card: SentHouse, wan: string) {
  // The city of the offer comes from the place of the house, which has to be looked up first. If
  // that fails, the caller reports it like a failed submission.
  const { cityCode } = await placeOf(await houseOf({ houseGuid: card.guid, cityCode: card.cityCode }));
  const { companyGuid, tradeType, houseNo } = card;
  const departmentGuid = card.agent?.departmentGuid ?? '';
  const totalPrice = wanToYuan(wan);
  const offer = { companyGuid, departmentGuid, type: OFFER, tradeType, houseNo, totalPrice, cityCode };
  return RealHouseService.submitDemandHouseForm(offer);
}
