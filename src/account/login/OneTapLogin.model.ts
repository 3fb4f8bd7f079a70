/*
 * Leads on from the login page as a guest, to the form for another number, or through WeChat. The
 * WeChat way first gets an authorisation code and only then enters the guarded login, where the
 * code is redeemed. The outcome either completes the login or sends the customer to the binding
 * page.
 */
import { emit } from '#/core/events';
import type { RouteParams } from '#/core/routes';
import type { ScreenVisit } from '#/core/screen';
import { to } from '#/core/to';
import { showAlert } from '#/platform/dialogs';
import { wechat } from '#/platform/wechat';
import { AccountService } from '#/services/api/AccountService';
import { completeLogin, type LoginReply, redeemWechatCode, WECHAT_AUTHORISATION } from '#/services/login';
import { LoginVisit } from './LoginVisit';

const AUTHORISATION = { ...WECHAT_AUTHORISATION, state: 'wechat_sdk_abcs' };

export class OneTapLoginModel {
  private readonly login: LoginVisit;

  constructor(
    private readonly visit: ScreenVisit,
    params: RouteParams['login'],
  ) {
    this.login = new LoginVisit(visit, params);
  }

  /** No carrier vouches for the number shown, so the customer goes on as a guest. */
  takeOwnNumber(): void {
    this.visit.replace('main');
  }

  takeOtherNumber(): void {
    // The errand goes along, so a login on the next screen still resumes what the opener asked
    // for.
    this.visit.replace('otherMobileLogin', this.login.errand);
  }

  async logInByWechat(): Promise<void> {
    if (!(await wechat.isInstalled())) return void showAlert('没有安装微信', '请先安装微信客户端在进行登录');
    // The authorisation stays outside attempt: a refusal ends here, before a login has begun, and
    // the next tap starts afresh.
    const [refused, authorisation] = await to(wechat.authorise(AUTHORISATION));
    if (refused) return void showAlert('登录授权发生错误：', refused);

    await this.login.attempt(() =>
      redeemWechatCode(authorisation.code, {
        logIn: AccountService.wxLoginRegist,
        onLogin: (reply) => this.complete(reply),
        onUnbound: (record) => this.login.askForMobile(record),
      }),
    );
  }

  private complete(reply: LoginReply): Promise<boolean> {
    // Nothing is typed on this page, so the phone comes from the reply; without a customer in it
    // the phone is undefined.
    return completeLogin(reply, {
      phone: reply.data?.[0]?.customer?.phone,
      loadAgents: 'afterStores',
      finish: () => {
        emit('refrenshHomeList', '');
        this.login.resume();
      },
    });
  }
}
