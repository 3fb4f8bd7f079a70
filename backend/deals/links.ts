import type { ScreenLink } from '../pages/html';
import { demoDealGuid } from '../seed/deals/deals';

/** The demo customer's contracts as a page or a code names them. */
export const DEAL_LINKS: ScreenLink[] = [
  ['待签合同', 'contractTransferTemp', { guid: demoDealGuid('toSign') }],
  ['免看视频的合同', 'contractTransferTemp', { guid: demoDealGuid('withoutVideo') }],
  ['已签合同', 'contractTransferTemp', { guid: demoDealGuid('inEscrow') }],
  ['印章上传', 'uploadSignImage', {}],
  ['存管小贴士', 'pricePoster', {}],
];
