import { on } from '#/core/events';
import type { WechatPayParams } from '#/core/records/order';
import { type Pair, to } from '#/core/to';
import { CANCELLED, type PayReply, wechat } from '#/platform/wechat';

let paymentUnderWay: symbol | undefined;

/** Runs a payment from the tap to WeChat's answer. Meanwhile every other tap on "pay" in the app does nothing. */
export async function onePayment(pay: () => Promise<unknown>): Promise<void> {
  if (paymentUnderWay) return;
  const payment = Symbol('payment');
  paymentUnderWay = payment;
  try {
    await pay();
  } finally {
    if (paymentUnderWay === payment) paymentUnderWay = undefined;
  }
}

/** Hands the server's prepayment to WeChat, for callers that have their own words for the outcome. */
async function requestPayment(params: WechatPayParams): Promise<Pair<PayReply>> {
  // A customer who leaves WeChat by the app switcher brings no answer back, and must be able to pay again.
  const stopListening = on('APP_ACTIVE', () => {
    paymentUnderWay = undefined;
  });
  const outcome = await to(
    wechat.pay({
      partnerId: params.partnerid ?? '',
      prepayId: params.prepayid ?? '',
      nonceStr: params.noncestr ?? '',
      timeStamp: Number.parseInt(String(params.timestamp), 10),
      package: 'Sign=WXPay',
      sign: String(params.sign ?? ''),
    }),
  );
  stopListening();
  return outcome;
}

/** Resolves with the pair [null, reply] when paid; else rejects, also with a pair: [{ msg }, undefined]. */
export async function wxPay(params: WechatPayParams): Promise<[null, PayReply]> {
  const [error, reply] = await requestPayment(params);
  if (error) throw [{ msg: error.code === CANCELLED ? '您已取消支付' : '支付失败' }, undefined];
  if (reply.errCode !== 0) throw [{ msg: '其他错误，支付失败~' }, undefined];
  return [null, reply];
}
