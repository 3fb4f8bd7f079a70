import type { WechatPayParams } from '#/core/records/order';
import { showAlert, showLoading } from '#/platform/dialogs';
import { type Payment, reloadOrders } from '#/services/pay';

interface Endings {
  onPaid(): unknown;
  /** Cancelled or failed; the money may have gone all the same. */
  onUnclear(): unknown;
}

/** Opens WeChat and tells the outcome in an alert, whose buttons run the endings. */
export async function payAndTell(payment: Payment, params: WechatPayParams, { onPaid, onUnclear }: Endings) {
  showLoading('提交订单中...', 0.1);
  await payment.pause(100);
  if ((await payment.wxPay(params)) === 'paid') {
    showAlert('提示', '支付成功', [{ text: '确定', onPress: onPaid }]);
  } else {
    reloadOrders();
    showAlert('提示', '完成支付？如果支付遇到问题，请联系客户人员', [
      { text: '已完成', onPress: onUnclear },
      { text: '遇到问题', onPress: onUnclear },
    ]);
  }
}
