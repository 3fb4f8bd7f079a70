import type { Failure } from './to';

/** What a refusal means to the app. The servers tell these apart only by their words, so other servers change this table. */
const WORDS = {
  /** She has an offer for this home already. */
  offerExists: /存在下定/,
  /** The same for a lease: one that is paid, or one that waits for its payment. */
  leaseExists: /已存在订单/,
  unpaidLeaseExists: /存在未支付的订单/,
  /** The landlord has changed his terms since she has seen them. */
  leaseTermsChanged: /租金信息已变化/,
  /** The order or viewing has been cancelled, has lapsed or is over: nothing can be done under its number any more. */
  orderIsClosed: /已(关闭|取消|失效|过期|不能修改)/,
  /** This home has been listed before. */
  homeIsListed: /已委托/,
  interviewIsRated: /已评价/,
  /** Nobody has drawn up the contract yet. */
  contractIsMissing: /未生成/,
  /** The other party of a lease has not passed the real-name check. */
  otherLacksRealName: /实名未通过/,
};

export function means(failure: Failure | null | undefined, meaning: keyof typeof WORDS): boolean {
  return WORDS[meaning].test(failure?.msg ?? '');
}
