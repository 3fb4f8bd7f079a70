import { showAlert } from '#/platform/dialogs';
import { loginByWechat } from '#/services/login';

/** Cash is paid out through WeChat, so the account must be bound to it first. */
export function askToBindWechat(onBound: () => void, cash = '领取的红包'): void {
  showAlert('绑定提示', `${cash}通过微信转账，是否允许绑定微信？`, [
    { text: '取消', style: 'cancel' },
    { text: '确定', onPress: () => loginByWechat(onBound) },
  ]);
}
