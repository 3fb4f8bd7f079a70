/*
 * Proves the present phone number for one of two purposes, chosen in the constructor by
 * isCancellation. That choice picks the SMS options and, in verify, the request: a check that
 * leads on to the new number, or the deletion of the account. The code typed into sms goes out
 * with either request. A deletion passes through sendEndingDeed and then logs out, with a farewell
 * message in between.
 */
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { logout } from '#/core/session/logout';
import { to } from '#/core/to';
import { removeLoading, showFail, showLoading, showMessage, showSuccess } from '#/platform/dialogs';
import { AccountService } from '#/services/api/AccountService';
import { CommonService } from '#/services/api/CommonService';
import { mobileChecks, passes } from '#/ui/form/checks';
import { SmsCode, type SmsCodeOptions } from '#/ui/form/sms/SmsCode';
import { submit } from '#/ui/form/submit';
import { sendEndingDeed } from './endingDeed';

const DELETED = '注销成功';

/** The customer proves their present number: to go on to a new one, or to delete the account. */
export class VerificationMobileModel {
  readonly isCancellation: boolean;
  readonly sms: SmsCode;

  constructor(
    private readonly visit: ScreenVisit,
    params: RouteParams['verificationMobile'],
  ) {
    this.isCancellation = params.isCancellation === true;
    const code = this.isCancellation ? deletionCode() : changeCode();
    this.sms = new SmsCode(visit, { ...code, idleLabel: '获取短信验证码', isDeafWhileCounting: true });
  }

  async verify(): Promise<void> {
    // Failed proof checks end the call here, before a request goes out.
    if (!passes(this.sms.proofChecks)) return;
    // The deletion hands back whether it succeeded: after a failure it can be tried again, after a
    // success a further press sends nothing.
    if (this.isCancellation) await this.visit.onceForGood('verify', () => this.deleteAccount());
    else await this.visit.once('verify', () => this.goOnToNewMobile());
  }

  private async goOnToNewMobile(): Promise<void> {
    const { mobile, vaildCode } = this.sms;
    const reply = await submit('验证中···', AccountService.checkPreviousMobile({ account: mobile, code: vaildCode }));
    // The answer may come after the customer has left, and a push would then lay the next screen
    // over whatever is in front by now.
    if (reply && this.visit.isFront) push('bindingNewMobile');
  }

  private async deleteAccount(): Promise<boolean> {
    const waiting = showLoading('验证中···', 999);
    const farewell = () => {
      removeLoading(waiting);
      // The promise settles when the message closes, so the logout can wait out its 1.5 seconds
      // before the screens go.
      return new Promise<void>((closed) => showSuccess(`${DELETED},即将离开···`, 1.5, closed));
    };

    const deletion = AccountService.cancelAccount({ value: this.sms.vaildCode });
    // No `stands` is given, so no customer record can turn a lost answer into a success here.
    const [refusal] = await to(sendEndingDeed(deletion, { explanation: DELETED }));
    if (!refusal) await to(logout({ farewell }));
    // After a refusal the farewell has not run, so the waiting dialog must also be taken down
    // here.
    removeLoading(waiting);
    if (refusal) showFail(refusal.msg, 1.5);
    return !refusal;
  }
}

function changeCode(): SmsCodeOptions {
  return {
    send: CommonService.sendVerificationCode,
    // The order decides which complaint comes first: the form of the number, then its match with
    // the record, then the picture code.
    checks: ({ mobile, hasPictureCode }) => [
      ...mobileChecks(mobile),
      [mobile === nimStore.currentUserInfo.phone, '输入的手机号不是登录的手机号'],
      hasPictureCode,
    ],
  };
}

function deletionCode(): SmsCodeOptions {
  return {
    mobile: nimStore.currentUserInfo.phone,
    // Only the picture code and its uuid are passed on; the phone number stays out of the request.
    send: ({ code, uuid }) => AccountService.sendDelAccountAuthCode({ code, uuid }),
    checks: (sms) => [sms.hasPictureCode],
    waitingText: '正在获取验证码···',
    explain: showMessage,
  };
}
