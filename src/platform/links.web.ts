import { showAlert } from './dialogs';
import type { links as phoneLinks } from './links';

const PAGE = /^https?:\/\//i;
const PHONE = /^tel:/i;
const OTHER_APP = /^(sms|mailto):/i;

export const links: typeof phoneLinks = {
  canOpen: async (address) => [PAGE, PHONE, OTHER_APP].some((kind) => kind.test(address)),

  async open(address) {
    if (address === 'app-settings:') return;
    if (PAGE.test(address)) openPage(address);
    else if (PHONE.test(address)) dial(address);
    else if (OTHER_APP.test(address)) window.open(address, '_self');
    else throw new Error('无法打开该链接');
  },
};

/** A computer may have nothing to call with, and says nothing then. So the number is shown first, as by a dialler. */
function dial(address: string): void {
  showAlert('拨打电话', address.replace(PHONE, ''), [
    { text: '取消', style: 'cancel' },
    { text: '呼叫', onPress: () => window.open(address, '_self') },
  ]);
}

/** Some seconds after a tap the browser blocks a new page: then the customer is asked for another tap. */
function openPage(address: string): void {
  // Not with `noopener`, which hides whether the page opened.
  const page = window.open(address, '_blank');
  if (page) page.opener = null;
  else {
    showAlert('温馨提示', '即将在新页面中继续', [
      { text: '取消', style: 'cancel' },
      { text: '打开', onPress: () => window.open(address, '_blank', 'noopener') },
    ]);
  }
}
