import { showAlert } from './dialogs';
import type { links as phoneLinks } from './links';

const PAGE = /^https?:\/\//i;
const OTHER_APP = /^(tel|sms|mailto):/i;

export const links: typeof phoneLinks = {
  canOpen: async (address) => PAGE.test(address) || OTHER_APP.test(address),

  async open(address) {
    if (address === 'app-settings:') return;
    if (PAGE.test(address)) openPage(address);
    else if (OTHER_APP.test(address)) window.open(address, '_self');
    else throw new Error('无法打开该链接');
  },
};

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
