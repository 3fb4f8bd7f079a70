import { randomInt } from 'node:crypto';
import { refuse } from '../api/envelope';
import { type Brokerage, state } from '../brokerage';
import { MINUTE } from '../time';

const CODE_LASTS = 5 * MINUTE;
const TRIES = 5;

export type Purpose = 'login' | 'register' | 'resetPassword' | 'verifyMobile' | 'bindMobile' | 'deleteAccount';

interface SmsCode {
  mobile: string;
  purpose: Purpose;
  code: string;
  sentAt: number;
  triesLeft: number;
}

const codesOf = state((): SmsCode[] => []);

/** No text message leaves this machine: the terminal stands in for the customer's phone. */
export function sendSmsCode(brokerage: Brokerage, mobile: string, purpose: Purpose) {
  // Four digits: the registration form takes no more.
  const code = String(randomInt(1000, 10_000));
  codesOf(brokerage).push({ mobile, purpose, code, sentAt: brokerage.now(), triesLeft: TRIES });
  brokerage.log(`SMS to ${mobile}: 您的验证码是 ${code}，5 分钟内有效 (${purpose})`);
}

/** A code serves once, for the number and the purpose it was sent for, and only the newest counts. */
export function redeemSmsCode(brokerage: Brokerage, mobile: string, purpose: Purpose, typed: string | undefined) {
  if (!typed) refuse('请输入验证码');
  const sent = codesOf(brokerage).findLast((sms) => sms.mobile === mobile && sms.purpose === purpose);
  if (!sent) refuse('请先获取验证码');
  if (sent.triesLeft === 0 || brokerage.now() - sent.sentAt > CODE_LASTS) refuse('验证码已失效，请重新获取');
  sent.triesLeft = typed === sent.code ? 0 : sent.triesLeft - 1;
  if (typed !== sent.code) refuse('验证码错误');
}

export function lastSmsCode(brokerage: Brokerage, mobile?: string): SmsCode | undefined {
  return codesOf(brokerage).findLast((sms) => !mobile || sms.mobile === mobile);
}
