import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import type { Agent } from '#/core/records/agent';
import type { Located } from '#/core/records/city';
import type { Estate } from '#/core/records/estate';
import type { RealHouse } from '#/core/records/house';
import type { ScreenVisit } from '#/core/screen';
import { EARNEST_FOR, payEarnestMoney, payMiddle } from './earnestPayment';

export const SECOND_HAND = 1;

export interface DownPaymentProps {
  show: boolean;
  /** A house, or a house type with the name and guid of its project. */
  data: Pick<RealHouse, 'guid' | 'estateName' | 'estateGuid' | 'onlineOrderConfigVo'> & Located;
  /** 1 a second-hand house, 2 a house type. */
  orderType?: number;
  updateState: (state: { showActivityHouse: boolean }) => void;
  cityCode?: string;
  agent?: Agent | null;
  estateInfo?: Estate | null;
}

/**
 * Lives as long as the page: remark and consent are still there after a look at the rules or a login, and the remark
 * until it has been sent.
 */
export class DownPaymentModel {
  isAgreed = false;
  remark = '';

  constructor(private readonly visit: ScreenVisit) {
    makeModel(this);
  }

  toggleConsent(): void {
    this.isAgreed = !this.isAgreed;
  }

  setRemark(text: string): void {
    this.remark = text;
  }

  close({ updateState }: DownPaymentProps): void {
    this.isAgreed = false;
    updateState({ showActivityHouse: false });
  }

  async submit(props: DownPaymentProps): Promise<void> {
    if (!this.isAgreed) return;
    const { data, orderType = SECOND_HAND, cityCode, agent } = props;
    await payEarnestMoney(this.visit, async (payment) => {
      await payMiddle(payment, data.cityCode ? data : { cityCode }, {
        customerRemark: this.remark.trim(),
        orderType: orderType === SECOND_HAND ? EARNEST_FOR.house : EARNEST_FOR.houseType,
        agentGuid: agent?.guid,
        houseGuid: data.guid,
        estateName: data.estateName,
        estateGuid: data.estateGuid,
        productGuid: data.onlineOrderConfigVo?.productGuid,
      }).finally(() => this.close(props));
      this.setRemark('');
      push('payOk');
    });
  }
}
