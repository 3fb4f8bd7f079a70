import { makeModel } from '#/core/model';
import { push } from '#/core/navigation';
import { getInitRandom } from '#/services/guid';
import { getAppConfig } from '#/services/text/companyTexts';

/** The floating button of a list, which stands for one of the city's activities, drawn by lot. */
export class RedEnvelope {
  randomNum = drawActivity();
  isShowRedEnvelope = true;

  constructor() {
    makeModel(this);
  }

  /** `<RedEnvelopeFloat {...redEnvelope.floatProps} />` */
  get floatProps() {
    const { randomNum: index, isShowRedEnvelope } = this;
    return { index, isShowRedEnvelope, callback: this.open, updateState: this.close };
  }

  /** Draws again. A button that the customer has closed stays closed. */
  renew(): void {
    this.randomNum = drawActivity();
  }

  open(): void {
    push('activityHouse', { ...getAppConfig()?.[this.randomNum]?.params, index: this.randomNum });
  }

  close(): void {
    this.isShowRedEnvelope = false;
  }
}

function drawActivity(): number {
  return getInitRandom(0, getAppConfig()?.length || 1);
}
