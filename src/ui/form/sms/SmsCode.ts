import { makeModel } from '#/core/model';
import type { ScreenVisit } from '#/core/screen';
import { type Failure, to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { type Message, showFail } from '#/platform/dialogs';
import type { SmsCodeRequest } from '#/services/api/CommonService';
import { formatString } from '#/services/text/texts';
import { type Check, mobileChecks, passes } from '../checks';
import type { RenderVerifyHandle } from './RenderVerify';
import type { CheckCodeModel } from './RenderVerify.model';

/** The countdown rests at this number. */
const IDLE = 60;

interface PictureAnswer {
  code: string;
  uuid: string;
}

export interface SmsCodeOptions {
  send(request: Required<SmsCodeRequest>): Promise<unknown>;
  /** What must hold before a code is asked for. */
  checks?(sms: SmsCode): Check[];
  /** A tap during the countdown is ignored; otherwise `notTooSoon` belongs among the checks. */
  isDeafWhileCounting?: boolean;
  mobile?: string;
  idleLabel?: string;
  waitingText?: string;
  explain?(failure: Failure): Message;
  /** A picture code that the screen holds itself, in place of `RenderVerify`. It keeps its text after a failure. */
  picture?: CheckCodeModel;
}

export const usualChecks = (sms: SmsCode): Check[] => [sms.notTooSoon, ...mobileChecks(sms.mobile), sms.hasPictureCode];

/** Proving a mobile number: the number, the picture code that guards the SMS, the countdown and the code typed in. */
export class SmsCode {
  mobile: string;
  vaildCode = '';
  codeSec = IDLE;
  /** As last typed: a new picture empties the field, but not this. */
  sendCodeData: PictureAnswer = { code: '', uuid: '' };
  readonly pictureField: { current: RenderVerifyHandle | null } = { current: null };

  constructor(
    private readonly visit: ScreenVisit,
    readonly options: SmsCodeOptions,
  ) {
    this.mobile = options.mobile ?? '';
    makeModel(this);
  }

  get isCounting(): boolean {
    return this.codeSec !== IDLE;
  }

  get codeTextShow(): string {
    return this.isCounting ? `(${this.codeSec}s)重新获取` : (this.options.idleLabel ?? '获取验证码');
  }

  get isFilled(): boolean {
    return this.mobile !== '' && this.vaildCode !== '';
  }

  get notTooSoon(): Check {
    return [!this.isCounting, `${this.codeSec}秒后再试`];
  }

  get hasPictureCode(): Check {
    return [this.pictureAnswer.code !== '', '请输入校验码', 2];
  }

  get hasCode(): Check {
    return [this.vaildCode !== '', '请输入验证码'];
  }

  /** What must hold before number and code are sent in. */
  get proofChecks(): Check[] {
    return [...mobileChecks(this.mobile), this.hasCode];
  }

  /** Number and code as the server takes them. */
  get proof() {
    return { mobile: this.mobile, vaildCode: this.vaildCode };
  }

  typeMobile(text: string): void {
    this.mobile = formatString(text);
  }

  typeCode(text: string): void {
    this.vaildCode = text;
  }

  answerPicture(answer: PictureAnswer): void {
    this.sendCodeData = answer;
  }

  /** A tap during a request does nothing: the picture code is used up, and its refusal would hide a success. */
  async request(): Promise<void> {
    const { send, checks = usualChecks, waitingText = '正在获取验证码', explain, picture } = this.options;
    await this.visit.once('smsCode', async () => {
      if (this.isCounting && this.options.isDeafWhileCounting) return;
      if (!passes(checks(this))) return;

      const { code, uuid } = this.pictureAnswer;
      const [failure] = await to(withLoading(waitingText, send({ code, uuid, mobile: this.mobile })));
      if (!failure) return this.countDown();

      if (picture) picture.loadPicture();
      else this.pictureField.current?.onRefresh();
      showFail(explain ? explain(failure) : failure.msg);
    });
  }

  private get pictureAnswer(): PictureAnswer {
    return this.options.picture ?? this.sendCodeData;
  }

  private countDown(): void {
    this.codeSec = this.codeSec > 0 ? this.codeSec - 1 : IDLE;
    if (this.isCounting) this.visit.after(1000, this.countDown);
  }
}
