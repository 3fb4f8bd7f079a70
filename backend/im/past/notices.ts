/*
 * Keeps the system accounts' past notices in a table by sender and flattens it into one list of
 * sender, age and card. The cards stay functions until `pastMessages` calls them.
 */
import { DAY, MINUTE } from '../../time';
import { CARDS } from '../cards/cards';
import type { Card } from '../cards/matter';
import { text } from '../contents';

const welcome: Card = () => text('欢迎您！关注的房源有变动、预约有进展时，我们会在这里通知您。');

/** By system account, what it has written to the demo customer and how many days ago. */
const WRITTEN: Record<string, [days: number, card: Card][]> = {
  corvelhouseaction: [
    [9, CARDS.成交榜],
    [7, CARDS.看房报告],
    [5, CARDS.新上榜],
  ],
  corvelrobot: [
    [70, welcome],
    [13, CARDS.新房订单],
    [12, CARDS.订单],
  ],
  corvelestatedynamic: [[6, CARDS.活动]],
  corvelestateaction: [
    [20, CARDS.售罄],
    [15, CARDS.涨价],
    [10, CARDS.新房周报],
    [8, CARDS.降价],
  ],
  corvelsigningrobot: [
    [60, CARDS.租约],
    [2, CARDS.合同],
  ],
  corvelproprietorrobot: [
    [24, CARDS.验真],
    [23, CARDS.产权证],
    [21, CARDS.钥匙],
    [18, CARDS.VR],
    [11, CARDS.带看反馈],
  ],
  corvelservicerobot: [
    [64, CARDS.过期需求],
    [16, CARDS.需求],
    [14, CARDS.金币],
    [7, CARDS.津贴],
  ],
};

/**
 * The minutes added stay below five hours and depend on the days alone: 7 days add 679 % 300 = 79
 * minutes, so two notices of equal days have equal ages.
 */
export const NOTICES = Object.entries(WRITTEN).flatMap(([from, notices]) =>
  notices.map(([days, card]) => ({ from, age: days * DAY + ((days * 97) % 300) * MINUTE, card })),
);
