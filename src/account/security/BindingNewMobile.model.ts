import { nimStore } from '#/core/nimStore';
import type { ScreenVisit } from '#/core/screen';
import { logout } from '#/core/session/logout';
import { to } from '#/core/to';
import { showSuccess } from '#/platform/dialogs';
import { AccountService } from '#/services/api/AccountService';
import { CommonService } from '#/services/api/CommonService';
import { passes } from '#/ui/form/checks';
import { SmsCode } from '#/ui/form/sms/SmsCode';
import { submit } from '#/ui/form/submit';
import { sendEndingDeed } from './endingDeed';

const BOUND = '绑定成功，请使用新手机号重新登录';

/** The second half of a change of number. It ends the login: the customer comes back with the new number. */
export class BindingNewMobileModel {
  readonly sms: SmsCode;

  constructor(private readonly visit: ScreenVisit) {
    this.sms = new SmsCode(visit, { send: CommonService.sendBindNewMobileCode });
  }

  bind(): Promise<void> {
    return this.visit.onceForGood('bind', async () => {
      if (!passes(this.sms.proofChecks)) return false;
      const { proof } = this.sms;
      const formerMobile = nimStore.currentUserInfo.phone;
      const binding = sendEndingDeed(AccountService.bindingNewMobile(proof), {
        explanation: BOUND,
        // Her present number is refused, and has changed nothing.
        stands: ({ phone }) => phone === proof.mobile && phone !== formerMobile,
      });
      if (!(await submit('绑定中···', binding))) return false;

      showSuccess(BOUND, 3);
      await to(logout());
      return true;
    });
  }
}
