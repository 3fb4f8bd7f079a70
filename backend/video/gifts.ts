/*
 * Lists the gifts of a live broadcast, counts how long a customer has watched and lets them send a
 * gift. Reports of watching add to one total per customer, which sending compares with the minutes
 * that the gift needs. The total is not kept per room and is not spent by a gift. A sent gift
 * becomes a line in the chat of the room.
 */
import { customerState } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { forAnyone, forCustomer, orForGuest } from '../api/operation';
import { type Tint, tileIcon } from '../files/addresses';
import { seededGuid } from '../seed/chance';
import { MINUTE } from '../time';
import { ON_AIR, requireRoom, statusOf } from './lives';

/** The app reports so often that the customer is still watching. */
const REPORT_EVERY = 5200;

const gift = (name: string, glyph: string, tint: Tint, minutes = 0) => ({
  guid: seededGuid('gift', name),
  name,
  image: tileIcon(glyph, tint),
  type: minutes ? `观看${minutes}分钟` : '免费',
  /** Watching so long unlocks it. */
  minutes,
});

const GIFTS = [
  gift('点赞', 'thumb-up-2', 'blue'),
  gift('爱心', 'heart', 'red'),
  gift('鲜花', 'flower-2', 'pink'),
  gift('礼盒', 'gift', 'orange'),
  gift('烟花', 'firework', 'purple', 1),
  gift('奖杯', 'trophy', 'gold', 3),
  gift('钻石', 'diamond-2', 'teal', 5),
  gift('火箭', 'rocket', 'night', 10),
];

const watchingOf = customerState('liveWatching', () => ({ ms: 0 }));

export const giftOperations = [
  forAnyone.get('/wechat/live/allGoods', () => GIFTS),

  forAnyone.post(
    '/wechat/live/updateWatchDuration',
    orForGuest(true, (call) => {
      // Reports outside the broadcast are still answered with true, but add nothing.
      if (statusOf(requireRoom(call), call.brokerage) === ON_AIR) watchingOf(call).ms += REPORT_EVERY;
      return true;
    }),
  ),

  forCustomer.post('/wechat/live/sendRewardMsg', (call) => {
    const room = requireRoom(call);
    const { name, minutes } = GIFTS.find(({ guid }) => guid === call.input.text('goodsGuid')) ?? refuse('没有这件礼物');
    if (statusOf(room, call.brokerage) !== ON_AIR) refuse('主播不在直播间，暂时不能送礼物');
    // After 12 reports, 62,400 ms, a gift of 5 minutes still lacks 3.96, shown as 4. A gift of 0
    // minutes is never held back.
    const missing = Math.ceil(minutes - watchingOf(call).ms / MINUTE);
    if (missing > 0) refuse(`再观看${missing}分钟即可解锁${name}`);
    room.chat.push({ nickname: call.customer.name, content: `送出了${name}` });
    return true;
  }),
];
