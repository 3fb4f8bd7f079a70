/*
 * Answers the calls by which someone without a login gets one: picture codes, SMS codes, login by
 * password or code, registration and password reset. An SMS goes out only against a solved
 * picture, and its code is tied to a number and a purpose. The helpers return what was asked for
 * or refuse, which throws and ends the call, so accounts change only after the checks have passed.
 */
import { agentOfCode, bindAgent } from '../agents/bindings';
import { refuse } from '../api/envelope';
import type { Input } from '../api/input';
import { type Call, forAnyone } from '../api/operation';
import { acceptInvitation, inviterOfCode } from '../coins/invitations';
import { type Account, accountOfMobile, hashPassword, hasPassword, openAccount } from './accounts';
import { drawPictureCode, redeemPictureCode } from './pictureCodes';
import { type Purpose, redeemSmsCode, sendSmsCode } from './smsCodes';
import { endLogins, logIn } from './tokens';

export const loginOperations = [
  forAnyone.get('/wechat/captcha/image', ({ brokerage }) => drawPictureCode(brokerage)),

  sendsCode('appClientLogin', 'login'),
  sendsCode('appClientRegistV2', 'register', refuseKnownMobile),
  sendsCode('appClientResetPassword', 'resetPassword', requireAccount),
  sendsCode('appClientBinding', 'bindMobile'),

  forAnyone.post('/auth/appClientAuthorization/accesstoken/appClient', (call) =>
    logIn(call.brokerage, call.input.text('password') ? byPassword(call) : bySmsCode(call), call.mode),
  ),

  forAnyone.post('/auth/appClientAuthorization/accesstoken/appClientRegist', (call) => {
    const { brokerage, input } = call;
    refuseKnownMobile(call);
    const password = newPassword(input);
    const invitedCode = input.text('invitedCode');
    const inviter = inviterOfCode(brokerage, invitedCode);
    // A customer's code is tried first. Only a code that no customer has is looked up among the
    // agents, so at most one of the two is set.
    const agent = invitedCode && !inviter ? agentOfCode(call, invitedCode) : undefined;
    // Redeemed after the other checks, because a code serves once: a mistyped password or
    // invitation code does not cost the customer a new SMS.
    redeemSmsCode(brokerage, input.mobile(), 'register', input.text('vaildCode'));
    const customer = Object.assign(openAccount(brokerage, input.mobile()), { password });
    if (agent) bindAgent({ brokerage, customer }, agent);
    if (inviter) acceptInvitation({ brokerage, customer }, inviter);
    return true;
  }),

  forAnyone.post('/auth/appClientAuthorization/resetPassword', (call) => {
    const { brokerage, input } = call;
    const account = requireAccount(call);
    const password = newPassword(input);
    redeemSmsCode(brokerage, account.phone, 'resetPassword', input.text('vaildCode'));
    account.password = password;
    // Whoever was logged in under the old password has to log in again.
    endLogins(brokerage, account);
    return true;
  }),
];

/**
 * Has to stay a function declaration, since the list above calls it while the module loads. The
 * picture is spent before the check runs, so each question whether a number is registered costs a
 * new picture.
 */
function sendsCode(name: string, purpose: Purpose, check?: (call: Call) => void) {
  return forAnyone.post(`/wechat/vaild/code/send/${name}`, (call) => {
    const mobile = call.input.mobile();
    redeemPictureCode(call);
    check?.(call);
    sendSmsCode(call.brokerage, mobile, purpose);
    return true;
  });
}

function byPassword({ brokerage, input }: Call): Account {
  const account = accountOfMobile(brokerage, input.mobile());
  // An unknown number, an account without a password and a wrong password all get the same answer.
  return account && hasPassword(account, input.requiredText('password')) ? account : refuse('手机号或密码错误');
}

/** Whoever proves a number that is new here has an account from now on. */
function bySmsCode({ brokerage, input }: Call): Account {
  const mobile = input.mobile();
  redeemSmsCode(brokerage, mobile, 'login', input.text('vaildCode'));
  return accountOfMobile(brokerage, mobile) ?? openAccount(brokerage, mobile);
}

function requireAccount({ brokerage, input }: Call): Account {
  return accountOfMobile(brokerage, input.mobile()) ?? refuse('该手机号尚未注册');
}

export function refuseKnownMobile({ brokerage, input }: Call) {
  if (accountOfMobile(brokerage, input.mobile())) refuse('该手机号已注册');
}

function newPassword(input: Input): string {
  const password = input.requiredText('password', '请输入密码');
  // Gives back the hash, so the plain password goes no further: abc12345 is hashed, while abc12
  // with its five characters is refused.
  return /^[0-9A-Za-z]{6,18}$/.test(password) ? hashPassword(password) : refuse('密码须为6-18位数字或字母');
}
