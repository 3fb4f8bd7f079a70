/*
 * Logs a customer in through WeChat in two steps. The binding check turns an authorisation code
 * into an openId and keeps it under a fresh ticket, and a login operation then trades that ticket
 * for an access token. Both login operations run through logInByTicket and differ only in the
 * callback that finds the account: one accepts only an openId that is already bound, the other can
 * also bind it to a mobile number, opening an account if the number has none.
 */
import type { CustomerRegisterVo } from '#/core/records/customer';
import { refuse } from '../api/envelope';
import { type Call, forAnyone } from '../api/operation';
import { type Brokerage, state } from '../brokerage';
import { payCash } from '../coins/cash';
import { newGuid } from '../guid';
import { DEMO_CUSTOMER, OTHER_CUSTOMER } from '../seed/customers';
import { MINUTE } from '../time';
import { type Account, accountOfMobile, accountsOf, openAccount } from './accounts';
import { redeemSmsCode } from './smsCodes';
import { logIn } from './tokens';

const AUTHORISATION_LASTS = 15 * MINUTE;

/** By the ticket that the binding check gave out. Only a ticket logs in: the rest of the record proves nothing. */
const authorisationsOf = state(() => new Map<string, { openId: string; endsAt: number }>());

export const wechatLoginOperations = [
  forAnyone.get('/wechat/wx/authorization/checkAccountBinding', ({ brokerage, input }): CustomerRegisterVo => {
    const openId = openIdOf(input.requiredText('code'));
    const ticket = newGuid();
    authorisationsOf(brokerage).set(ticket, { openId, endsAt: brokerage.now() + AUTHORISATION_LASTS });
    const account = accountOfWechat(brokerage, openId);
    return { ticket, nickName: account?.name ?? '微信用户', mobile: account?.phone };
  }),

  forAnyone.post('/auth/appClientAuthorization/accesstoken/app/appClientWxLogin', (call) =>
    logInByTicket(call, (openId) => accountOfWechat(call.brokerage, openId) ?? refuse('该微信尚未绑定手机号')),
  ),

  forAnyone.post('/auth/appClientAuthorization/accesstoken/appClientWxLogin', (call) =>
    logInByTicket(call, (openId) => {
      const { brokerage, input } = call;
      const mobile = input.mobile();
      const former = accountOfWechat(brokerage, openId);
      // The one-tap page sends a bound account back as it got it, without a code.
      if (former?.phone === mobile) return former;
      // Throws on a wrong or expired code, so no account is opened or bound below until the
      // customer has proved that the number is hers.
      redeemSmsCode(brokerage, mobile, 'bindMobile', input.text('vaildCode'));
      if (former) refuse('该微信已绑定其他手机号');
      // An account that the number already has is taken over, so somebody who registered by phone
      // keeps it when she first comes through WeChat.
      const account = accountOfMobile(brokerage, mobile) ?? openAccount(brokerage, mobile);
      account.wechatOpenId = openId;
      payCash({ brokerage, customer: account });
      return account;
    }),
  ),
];

/** No WeChat can be asked from here, so the codes of the app's stand-in say whose WeChat it is. */
function openIdOf(code: string): string {
  if (/^(bound|own)/.test(code)) return DEMO_CUSTOMER.wechatOpenId;
  if (code.startsWith('other')) return OTHER_CUSTOMER.wechatOpenId;
  // The same code gives the same openId each time: 'new-7' becomes 'wechat-new-7', so a later
  // login with it finds the account that the first one bound.
  return /^(new|unbound)/.test(code) ? `wechat-${code}` : refuse('微信授权码无效');
}

function accountOfWechat(brokerage: Brokerage, openId: string): Account | undefined {
  return accountsOf(brokerage).find((account) => account.wechatOpenId === openId);
}

function logInByTicket({ brokerage, input, mode }: Call, accountOf: (openId: string) => Account) {
  const ticket = input.text('ticket') ?? '';
  const authorisation = authorisationsOf(brokerage).get(ticket);
  if (!authorisation || authorisation.endsAt < brokerage.now()) refuse('微信授权已失效，请重新授权');
  const account = accountOf(authorisation.openId);
  // Spent only once an account is found. A refusal in accountOf leaves the ticket in place, so
  // after a mistyped SMS code the customer can try again until it ends.
  authorisationsOf(brokerage).delete(ticket);
  return logIn(brokerage, account, mode);
}
