/*
 * Lets customers book a broadcast and reminds them by message shortly before it begins. A booking
 * is kept in the room's `bookedBy`, then a check renews itself each second until the time has
 * come.
 */
import { refuse } from '../api/envelope';
import { type CustomerCall, forAnyone, forCustomer, orForGuest } from '../api/operation';
import { action } from '../im/contents';
import { post } from '../im/post';
import { switchboardOf } from '../im/switchboard';
import { MINUTE, SECOND } from '../time';
import { ENDED, type Room, requireRoom, statusOf } from './lives';

const REMINDER_BEFORE = 5 * MINUTE;
const SERVICE_ACCOUNT = 'corvelrobot';

export const bookingOperations = [
  forAnyone.get(
    '/wechat/live/order/me',
    orForGuest(false, (call) => requireRoom(call).bookedBy.has(call.customer.guid)),
  ),

  forCustomer.post('/wechat/live/order/add', (call) => {
    const room = requireRoom(call);
    // Both refusals come before anything is stored, so a refused call leaves neither a booking nor
    // a second reminder.
    if (statusOf(room, call.brokerage) === ENDED) refuse('直播已结束，可以观看回放');
    if (room.bookedBy.has(call.customer.guid)) refuse('您已预约过这场直播');
    room.bookedBy.add(call.customer.guid);
    remindInTime(call, room);
    return true;
  }),
];

/** It looks at the brokerage's clock again and again, since a test may move that. */
function remindInTime(call: CustomerCall, room: Room): void {
  const { brokerage, customer } = call;
  switchboardOf(brokerage).later(SECOND, () => {
    // For a beginning at 20:00 the message goes out at the first check from 19:55 on; whoever
    // books later than that gets it after about a second.
    if (brokerage.now() < room.beginsAt - REMINDER_BEFORE) return remindInTime(call, room);
    const words = `您预约的直播《${room.name}》马上开始，主播${room.agent.name}在直播间等您。`;
    const reminder = action(words, { action: 'liveOrder', guid: room.channelId, headerAction: '直播提醒' });
    post(brokerage, SERVICE_ACCOUNT, customer.accountGuid, reminder);
  });
}
