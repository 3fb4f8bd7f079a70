/*
 * Logs a customer in by SMS code, password or WeChat, all ending in the same completion step. One
 * guard lets a single login through; the agreement must be ticked before anything is sent. The
 * WeChat authorisation runs ahead of that guard behind a flag of its own, so a silent WeChat
 * cannot block the typed ways.
 */
import { runInAction } from 'mobx';
import { emit } from '#/core/events';
import { makeModel } from '#/core/model';
import { standsAlone } from '#/core/navigation';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { statusStore } from '#/core/statusStore';
import { showFail, showInfo } from '#/platform/dialogs';
import { keyboard } from '#/platform/keyboard';
import { wechat } from '#/platform/wechat';
import { AccountService } from '#/services/api/AccountService';
import { CommonService } from '#/services/api/CommonService';
import { authoriseWechat, completeLogin, type LoginReply, redeemWechatCode, WECHAT_MISSING } from '#/services/login';
import { mobileChecks, passes } from '#/ui/form/checks';
import { SmsCode } from '#/ui/form/sms/SmsCode';
import { submit } from '#/ui/form/submit';
import { type FollowedCity, followChosenCity } from '#/ui/useChosenCity';
import { LoginVisit } from './LoginVisit';

/** WeChat may never answer, so a tap bars the next one by the clock. */
const WECHAT_PAUSE_MS = 3000;

export class OtherMobileLoginModel {
  loginViewType: 'wechat' | 'input' = 'wechat';
  passwordLogin: boolean;
  password = '';
  /**
   * False until the platform has answered, so the button appears late instead of vanishing.
   */
  haveWeChat = false;
  /** Whether the foot of the input view shows: not beside the keyboard. */
  show = true;
  readonly sms: SmsCode;
  /**
   * False while a WeChat tap bars the next one.
   */
  private loginByWechatState = true;
  private readonly login: LoginVisit;
  private readonly location: FollowedCity;

  constructor(
    private readonly visit: ScreenVisit,
    private readonly params: RouteParams['otherMobileLogin'],
  ) {
    this.passwordLogin = Boolean(params.passwordLogin);
    this.sms = new SmsCode(visit, { send: CommonService.sendLoginCode });
    this.login = new LoginVisit(visit, params);
    this.location = followChosenCity(visit);
    // Must come before the methods are handed out: here and in the screen they are passed without
    // their object and rely on being bound.
    makeModel(this);

    visit.onEnd(keyboard.listen(this.setKeyboardShown));
    this.lookForWechat();
  }

  /**
   * Either secret will do, as switchMode leaves only one filled. A mobile with neither code nor
   * password gives false.
   */
  get canSubmit(): boolean {
    return this.sms.mobile !== '' && (this.sms.vaildCode !== '' || this.password !== '');
  }

  /**
   * A page that stands alone closes at once, even from the input view; otherwise the input view
   * first gives way to the WeChat view.
   */
  goBack(): void {
    if (standsAlone()) this.visit.close();
    else if (this.loginViewType === 'input') this.loginViewType = 'wechat';
    else this.visit.close();
  }

  showOtherWays(): void {
    // The tick belongs to the view that is left, so the customer has to set it again.
    statusStore.setChooseAgreement(false);
    this.loginViewType = 'input';
  }

  /** Between SMS code and password. The secret of the way that is left must not go out with the other. */
  switchMode(): void {
    this.sms.typeCode('');
    this.password = '';
    this.passwordLogin = !this.passwordLogin;
  }

  typePassword(text: string): void {
    this.password = text;
  }

  logIn(): Promise<void> {
    const { sms, password } = this;
    return this.login.attempt(async () => {
      if (!hasAgreed()) return false;
      // The mobile is checked in both modes, the secret only for the mode in use.
      if (!passes([...mobileChecks(sms.mobile), this.passwordLogin ? [password !== '', '请输入密码'] : sms.hasCode])) {
        return false;
      }
      // The pending request is handed on without waiting; the unused secret goes out as an empty
      // string.
      return this.complete(submit('登录中···', AccountService.loginByMobileOrCode({ ...sms.proof, password })));
    });
  }

  async logInByWechat(): Promise<void> {
    if (!this.loginByWechatState || !hasAgreed()) return;
    // Set before the first await, or a second tap could slip in while the platform is still being
    // asked.
    this.loginByWechatState = false;
    if (!(await wechat.isInstalled())) {
      this.allowWechat();
      return void showFail(WECHAT_MISSING, 1);
    }
    // Lifts the bar after 3000 ms if WeChat stays silent.
    const stopPause = this.visit.after(WECHAT_PAUSE_MS, this.allowWechat);

    const code = await authoriseWechat();
    // The timer has to stop as well, or it could lift the bar of a later tap too early.
    if (!code) {
      stopPause();
      return this.allowWechat();
    }
    await this.login.attempt(() =>
      redeemWechatCode(code, {
        onLogin: this.complete,
        onUnbound: (record) => this.login.askForMobile(record),
      }),
    );
  }

  /**
   * Takes a reply that is already there, from WeChat, or one still pending, from the form.
   */
  private complete(request: LoginReply | Promise<LoginReply | undefined>): Promise<boolean> {
    return completeLogin(request, {
      phone: this.sms.mobile,
      loadAgents: 'afterStores',
      recommendedAgent: { cityCode: this.location.city?.city_code },
      finish: () => {
        // A missing isHomePage becomes false, so listeners get a real boolean.
        emit('refrenshHomeList', { loadAgentPromoCode: Boolean(this.params.isHomePage) });
        this.login.resume();
      },
    });
  }

  private async lookForWechat(): Promise<void> {
    const isInstalled = await wechat.isInstalled();
    // After an await the code is no longer inside a MobX action, so the change needs one of its
    // own.
    runInAction(() => {
      this.haveWeChat = isInstalled;
    });
  }

  private allowWechat(): void {
    this.loginByWechatState = true;
  }

  private setKeyboardShown(isShown: boolean): void {
    this.show = !isShown;
  }
}

/**
 * A question with an effect: when it answers false, the customer has already been told why, and
 * the caller just stops.
 */
function hasAgreed(): boolean {
  if (statusStore.chooseAgreement) return true;
  // Its row shows only without the keyboard.
  keyboard.close();
  showInfo('请确认已阅读底部相关协议，并勾选！');
  return false;
}
