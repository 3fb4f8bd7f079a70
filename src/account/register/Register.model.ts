import { makeModel } from '#/core/model';
import type { ScreenVisit } from '#/core/screen';
import { showFail, showInfo, showMessage } from '#/platform/dialogs';
import { keyboard } from '#/platform/keyboard';
import { AccountService } from '#/services/api/AccountService';
import { CommonService } from '#/services/api/CommonService';
import { type Check, hasOnlyDigitsAndLetters, hasPasswordLength, isMobile, passes } from '#/ui/form/checks';
import { CheckCodeModel } from '#/ui/form/sms/RenderVerify.model';
import { SmsCode } from '#/ui/form/sms/SmsCode';
import { submit, succeed } from '#/ui/form/submit';

export class RegisterModel {
  password = '';
  invitedCode = '';
  chooseAgreement = false;
  readonly sms: SmsCode;
  readonly picture: CheckCodeModel;

  constructor(private readonly visit: ScreenVisit) {
    this.picture = new CheckCodeModel(visit);
    this.sms = new SmsCode(visit, {
      send: CommonService.sendRegisteCode,
      checks: (sms) => [...firstChecks(sms), sms.notTooSoon],
      explain: showMessage,
      picture: this.picture,
    });
    makeModel(this);
  }

  typePassword(text: string): void {
    this.password = text;
  }

  typeInvitedCode(text: string): void {
    this.invitedCode = text;
  }

  toggleAgreement(): void {
    this.chooseAgreement = !this.chooseAgreement;
  }

  register(): Promise<void> {
    const { sms, password, invitedCode } = this;
    return this.visit.onceForGood('register', async () => {
      if (!this.isComplete()) return false;
      const reply = await submit('注册中···', AccountService.register({ ...sms.proof, password, invitedCode }), {
        onRefused: (failure) => {
          this.picture.loadPicture();
          showFail(failure);
        },
      });
      if (reply) succeed(this.visit, '注册成功，请登录');
      return !!reply;
    });
  }

  private isComplete(): boolean {
    const { sms, password } = this;
    if (!this.chooseAgreement) {
      // Its row may lie under the keyboard.
      keyboard.close();
      showInfo('请确认已阅读相关协议，并勾选！');
      return false;
    }
    const isPassword = hasPasswordLength(password) && hasOnlyDigitsAndLetters(password);
    return passes([...firstChecks(sms), sms.hasCode, [isPassword, '密码长度为6-18位且只能位数字和字母']], 2);
  }
}

function firstChecks(sms: SmsCode): Check[] {
  return [isMobile(sms.mobile, 2), sms.hasPictureCode];
}
