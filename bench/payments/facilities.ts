import type { AlertButton } from '#/platform/dialogs';

/** Handed to each copy of the bundle: the customer who holds this phone. */
declare const holder: import('./phone').Holder;

const ask = (buttons: AlertButton[]) => holder.sees(buttons);

// What paying needs of `src/platform` beyond what texting does.
module.exports = {
  ...require('../soak/facilities'),
  CANCELLED: -2,
  wechat: { pay: holder.paysInWechat },
  systemLog: { ...console, debug: () => undefined, info: () => undefined },
  showLoading: () => 0,
  removeLoading: () => undefined,
  showInfo: (_text: unknown, seconds = 2, onClose?: () => unknown) => onClose && setTimeout(onClose, seconds * 1000),
  showAlert: (_title: string, _message: unknown, buttons: AlertButton[]) => ask(buttons),
  showModal: () =>
    new Promise((resolve) =>
      ask([
        { text: '取消', style: 'cancel', onPress: () => resolve([true]) },
        { text: '确认', onPress: () => resolve([undefined, true]) },
      ]),
    ),
  confirmsDeed: (deed: string) =>
    new Promise((resolve) =>
      ask([
        { text: '再想想', style: 'cancel', onPress: () => resolve(false) },
        { text: deed, onPress: () => resolve(true) },
      ]),
    ),
};
