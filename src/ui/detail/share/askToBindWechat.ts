import { showAlert } from '#/platform/dialogs';
import { loginByWechat } from '#/services/login';

/** A red envelope is paid out through WeChat, so the account must be bound to it first. */
export function askToBindWechat(onBound: () => void): void {
  showAlert('绑定提示', '领取的红包通过微信转账，是否允许绑定微信？', [
    { text: '取消', style: 'cancel' },
    { text: '确定', onPress: () => loginByWechat(onBound) },
  ]);
}
