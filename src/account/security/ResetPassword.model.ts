import { makeModel } from '#/core/model';
import { reset } from '#/core/navigation';
import type { ScreenVisit } from '#/core/screen';
import { logout } from '#/core/session/logout';
import { to } from '#/core/to';
import { showInfo } from '#/platform/dialogs';
import { AccountService } from '#/services/api/AccountService';
import { CommonService } from '#/services/api/CommonService';
import { type Check, hasOnlyDigitsAndLetters, hasPasswordLength, passes } from '#/ui/form/checks';
import { SmsCode } from '#/ui/form/sms/SmsCode';
import { submit } from '#/ui/form/submit';
import { sendEndingDeed } from './endingDeed';

const RESET = '重置成功,请用新密码登录';

export class ResetPasswordModel {
  password = '';
  readonly sms: SmsCode;

  constructor(private readonly visit: ScreenVisit) {
    this.sms = new SmsCode(visit, { send: CommonService.sendResetPasswordCode });
    makeModel(this);
  }

  get canSubmit(): boolean {
    return this.sms.isFilled && this.password !== '';
  }

  typePassword(text: string): void {
    this.password = text;
  }

  /** The customer is logged out whichever number's password it was. */
  async resetPassword(): Promise<void> {
    const { sms, password } = this;
    await this.visit.once('reset', async () => {
      if (!passes([...sms.proofChecks, ...passwordChecks(password)])) return;
      const resetting = sendEndingDeed(AccountService.resetPassword({ ...sms.proof, password }), {
        explanation: RESET,
      });
      if (!(await submit('重置中···', resetting))) return;

      showInfo(RESET, 1);
      reset('otherMobileLogin');
      await to(logout({ leave: stay }));
    });
  }
}

const stay = () => {};

function passwordChecks(password: string): Check[] {
  return [
    [hasPasswordLength(password), '密码长度不正确'],
    [hasOnlyDigitsAndLetters(password), '密码只能是数字和字母'],
  ];
}
