/*
 * Holds the text of a counter-offer and posts it as a demand form. `type` lets in decimal text
 * only, `send` puts the login before the request, and `submit` converts the price, then closes the
 * form and empties the field on success.
 */
import { makeModel } from '#/core/model';
import type { Agent } from '#/core/records/agent';
import { type RealHouse, SALE } from '#/core/records/house';
import type { ScreenVisit } from '#/core/screen';
import { showFail, showSuccess } from '#/platform/dialogs';
import { RealHouseService } from '#/services/api/RealHouseService';
import { afterLogin } from '#/services/loginGuard';
import { wanToYuan } from '#/services/money';
import { submit } from '#/ui/form/submit';
import { acceptsAsDecimal } from '../bidding/typedNumbers';

const COUNTER_OFFER = 3;

export interface OldModalBiddingProps {
  houseInfo: Pick<RealHouse, 'price' | 'companyGuid' | 'houseNo'>;
  updateState: (state: { showBidding: boolean }) => void;
  agent?: Agent | null;
  cityCode?: string;
}

export class OldModalBiddingModel {
  /** In 万, as typed. */
  offer = '';

  constructor(private readonly visit: ScreenVisit) {
    makeModel(this);
  }

  type(text: string): void {
    if (acceptsAsDecimal(text)) this.offer = text;
  }

  /**
   * An empty offer ends here without a login. The text is read when `submit` runs, not at the tap.
   */
  send(props: OldModalBiddingProps): void {
    if (this.offer) afterLogin(() => this.submit(props));
  }

  private async submit({ houseInfo, agent, cityCode, updateState }: OldModalBiddingProps): Promise<void> {
    // The key holds back a second send while one is under way, as a double tap would cause.
    await this.visit.once('offer', async () => {
      const demand = RealHouseService.submitDemandHouseForm({
        companyGuid: houseInfo.companyGuid,
        departmentGuid: agent?.departmentGuid ?? '',
        type: COUNTER_OFFER,
        tradeType: SALE,
        houseNo: houseInfo.houseNo,
        totalPrice: wanToYuan(this.offer),
        cityCode,
      });
      // A refusal keeps the form open and the text in place for another try.
      if (!(await submit('提交中...', demand, { onRefused: (failure) => showFail(failure) }))) return;
      updateState({ showBidding: false });
      showSuccess('提交成功！');
      this.type('');
    });
  }
}
