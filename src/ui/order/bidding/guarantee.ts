import { isMainEdition } from '#/core/nimStore';
import { showModal } from '#/platform/dialogs';
import type { Payment } from '#/services/pay';

export const WAITING = '加载中~';
/** The dialog or the next screen is given this long before WeChat opens. */
export const BEFORE_WECHAT_MS = 200;

/** The last question before the money of an online order is paid. */
export async function confirmsGuarantee(payment: Payment): Promise<boolean> {
  const buttons = { cancelButton: '取消支付', confirmButton: '确认支付', otherButton: '关 闭' };
  const question = isMainEdition()
    ? showModal('本定金由Halvern集团和Ostrel科技共同监管，保障你的资金权益', 3, '交易保障', buttons)
    : showModal('是否确认支付？', 3, '温馨提示', buttons);
  const [, isConfirmed = false] = await payment.waitFor(question);
  return isConfirmed;
}
