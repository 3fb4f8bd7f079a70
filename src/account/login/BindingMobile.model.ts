/*
 * Turns a WeChat record and an SMS code into a logged-in customer. The constructor sets up the
 * code form and the login guard on the same screen visit. Binding then checks the form, sends the
 * record together with the proof, and leaves the pending reply to completeLogin, whose finish step
 * leads away from the screen.
 */
import { emit } from '#/core/events';
import { nimStore } from '#/core/nimStore';
import type { CustomerRegisterVo } from '#/core/records/customer';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { AccountService } from '#/services/api/AccountService';
import { CommonService } from '#/services/api/CommonService';
import { completeLogin } from '#/services/login';
import { passes } from '#/ui/form/checks';
import { SmsCode, usualChecks } from '#/ui/form/sms/SmsCode';
import { submit } from '#/ui/form/submit';
import { LoginVisit } from './LoginVisit';

/**
 * A WeChat account without a mobile number gets one; the same request logs its customer in. Whoever is logged in
 * already binds it to her own number: with another one she would become somebody else.
 */
export class BindingMobileModel {
  readonly ownMobile = nimStore.currentUserInfo.phone;
  readonly sms: SmsCode;
  readonly wechatCustomer: CustomerRegisterVo;
  private readonly login: LoginVisit;

  constructor(visit: ScreenVisit, params: RouteParams['bindingMobile']) {
    this.wechatCustomer = params.customerRegisterVo ?? {};
    this.login = new LoginVisit(visit, params);
    const isAuthorised = Object.keys(this.wechatCustomer).length > 0;
    this.sms = new SmsCode(visit, {
      mobile: this.ownMobile,
      send: CommonService.sendBindNewMobileCode,
      // An opener that passes no record leaves {}, which makes this first check false.
      checks: (sms) => [[isAuthorised, '微信登录失败，请使用手机号登录'], ...usualChecks(sms)],
    });
  }

  bind(): Promise<void> {
    const { proof, proofChecks } = this.sms;
    return this.login.attempt(async () => {
      // False keeps the login open for another try; a success would bar every later one.
      if (!passes(proofChecks)) return false;
      // The proof is spread last, so its mobile and code win over fields of the same name in the
      // record.
      const request = AccountService.wxLoginRegist({ ...this.wechatCustomer, ...proof });
      return completeLogin(submit('登录中···', request), {
        phone: proof.mobile,
        loadAgents: 'last',
        // Resuming comes first, so the home tab hears of the login when the errand's screen is
        // already in front.
        finish: () => {
          this.login.resume();
          emit('refrenshHomeList', '');
        },
      });
    });
  }
}
