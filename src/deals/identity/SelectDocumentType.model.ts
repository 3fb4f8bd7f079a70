/*
 * Turns a two-part choice of identity document into a request for a verification address. The
 * loaded options supply the defaults and taps override them; the screen and the request both read
 * the result through `chosen`. The first answer decides which second question is asked and which
 * fields are sent. The last step opens the returned address outside, stores a status and closes
 * the visit.
 */
import { Loader } from '#/core/loader';
import { makeModel } from '#/core/model';
import type { RealNameChoice, RealNameOptions } from '#/core/records/deal';
import type { ScreenVisit } from '#/core/screen';
import { setPersonalItem } from '#/core/session/personalItems';
import { Constants } from '#/core/settings/Constants';

import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { type Message, showFail } from '#/platform/dialogs';
import { DealContractService } from '#/services/api/DealContractService';
import { openOutside } from '../openOutside';

export type Question = keyof RealNameOptions;
type Option = NonNullable<RealNameOptions[Question]>[number];

const IDENTITY_CARD = '0';
/** An option that only the holder of an identity card may choose. */
const FOR_IDENTITY_CARD = '3';

export class SelectDocumentTypeModel {
  readonly options: Loader<RealNameOptions>;
  private tapped: Partial<Record<Question, Option>> = {};

  constructor(private readonly visit: ScreenVisit) {
    const request = () => withLoading('加载中...', DealContractService.getAllDocumentType(), { seconds: 9, visit });
    this.options = new Loader(visit, request, { required: true });
    makeModel(this);
  }

  /** Asked under the identity type, whose name it bears. */
  get secondQuestion(): Question {
    return this.hasIdentityCard ? 'idPhotoOptional' : 'certType';
  }

  private get hasIdentityCard(): boolean {
    // While the options are still loading nothing is chosen, and the fallback counts as an
    // identity card. String() lets a numeric 0 match too.
    return String(this.chosen('customerIdentType')?.value ?? IDENTITY_CARD) === IDENTITY_CARD;
  }

  /** What is shown is what is sent. */
  private get choice(): RealNameChoice {
    const answer = (question: Question) => this.chosen(question)?.value ?? '0';
    // With an identity card both fields go out and certType is fixed at '0'; otherwise
    // idPhotoOptional is left out.
    const proof = this.hasIdentityCard
      ? { idPhotoOptional: answer('idPhotoOptional'), certType: '0' }
      : { certType: answer('certType') };
    return { customerIdentType: answer('customerIdentType'), ...proof, verifyedWay: '1' };
  }

  chosen(question: Question): Option | undefined {
    // Without a tap the first loaded option stands.
    return this.tapped[question] ?? this.options.value?.[question]?.[0];
  }

  choose(question: Question, option: Option): void {
    if (option === this.chosen(question)) return;
    if (String(option.value) === FOR_IDENTITY_CARD && !this.hasIdentityCard) return;
    // A new identity type drops the second answer, because spreading false adds nothing; an answer
    // to the second question keeps the first.
    this.tapped = { ...(question !== 'customerIdentType' && this.tapped), [question]: option };
  }

  nextStep(): Promise<void> {
    return this.visit.onceForGood('next', async () => {
      const [failure, reply] = await to(DealContractService.getPersonVerifyUrl(this.choice));
      if (failure) this.giveUp(failure.msg, 1.5);
      // Returning false leaves the step open for another try.
      if (!reply?.data || !this.visit.isFront) return false;
      openOutside(reply.data);
      setPersonalItem(Constants.REAL_NAME_STATUS, { key: 1 });
      this.visit.close();
      return true;
    });
  }

  private giveUp(reason: Message, seconds: number): void {
    showFail(reason, seconds);
    this.visit.after(seconds * 1000, () => this.visit.close());
  }
}
