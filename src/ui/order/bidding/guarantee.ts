import { push } from '#/core/navigation';
import { isMainEdition } from '#/core/nimStore';
import type { WechatPayParams } from '#/core/records/order';
import type { RouteParams } from '#/core/routes';
import { showModal } from '#/platform/dialogs';
import type { Payment } from '#/services/pay';
import { openWechatPay } from '../earnestPayment';
import type { BiddingProps } from './biddingProps';

export const WAITING = '加载中~';
/** The dialog or the next screen is given this long before WeChat opens. */
const BEFORE_WECHAT_MS = 200;

/** The last question before the money of an online order is paid. */
export async function confirmsGuarantee(payment: Payment): Promise<boolean> {
  const buttons = { cancelButton: '取消支付', confirmButton: '确认支付', otherButton: '关 闭' };
  const question = isMainEdition()
    ? showModal('本定金由Halvern集团和Ostrel科技共同监管，保障你的资金权益', 3, '交易保障', buttons)
    : showModal('是否确认支付？', 3, '温馨提示', buttons);
  const [, isConfirmed = false] = await payment.waitFor(question);
  return isConfirmed;
}

/** From the page of a house she is led to her order, where she sees what has become of it. */
export function openOrderCentre({ visit, fromDetail }: BiddingProps, which?: RouteParams['onlineOrderHouse']): void {
  if (fromDetail && visit.isFront) push('onlineOrderHouse', which);
}

export async function payInWechat(payment: Payment, prepayment: WechatPayParams): Promise<void> {
  await payment.pause(BEFORE_WECHAT_MS);
  await openWechatPay(payment, prepayment);
}
