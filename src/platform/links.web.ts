import type { links as phoneLinks } from './links';

const PAGE = /^https?:\/\//i;
const OTHER_APP = /^(tel|sms|mailto):/i;

export const links: typeof phoneLinks = {
  canOpen: async (address) => PAGE.test(address) || OTHER_APP.test(address),

  async open(address) {
    if (address === 'app-settings:') return;
    if (PAGE.test(address)) window.open(address, '_blank', 'noopener');
    else if (OTHER_APP.test(address)) window.open(address, '_self');
    else throw new Error('无法打开该链接');
  },
};
