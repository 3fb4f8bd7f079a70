/*
 * Takes a customer's answers to a viewing order: which offered homes to see, that the viewing took
 * place, and how the service was. The routes that read or confirm a booking load it through
 * `requireCurrent` and change that stored object in place. A proposal becomes `booked` through
 * `addHouseList`, and `finish` then takes a booked or shown order to `finished`. Scoring works on
 * the service record of the order instead and can be done once.
 */
import { readJson } from '#/core/readJson';
import { RATING_LEVELS } from '#/core/records/ratings';
import { rateService, serviceOfViewing } from '../agents/serviceComments';
import { refuse } from '../api/envelope';
import { type CustomerCall, forCustomer } from '../api/operation';
import { DAY, dateText } from '../time';
import { requireOnOffer } from './bookings';
import { itemRecords, orderRecord, stopGuid } from './records';
import { type Booking, markFinished, requireBooking, settleBooking } from './store';
import { hasPassed } from './times';

const CODE_LASTS = 7 * DAY;
const LONGEST_REMARK = 100;

export const confirmationOperations = [
  forCustomer.get('/real/house/order/customer/houseConfirmInfo/orderItem', (call) =>
    orderRecord(call.brokerage, requireCurrent(call, 'orderItemNo')),
  ),

  forCustomer.get('/real/house/order/customer/getItemByGuid', (call) =>
    itemRecords(call.brokerage, requireCurrent(call, 'orderGuid')),
  ),

  forCustomer.post('/real/house/order/customer/addHouseList', (call) => {
    const booking = requireCurrent(call, 'orderItemNo');
    requireOwnNumber(call);
    if (booking.stage !== 'proposed') refuse('该预约已确认，如需调整请联系经纪人');
    if (hasPassed(booking, call.brokerage.now())) refuse('该看房时间已过，请联系经纪人重新安排');
    const chosen = housesAmong(booking, chosenStops(call));
    // These checks come before the booking is touched, so a refusal leaves the proposal as it was.
    // Orders of projects skip them.
    if (!booking.ofProjects) for (const guid of chosen) requireOnOffer(call.brokerage, guid);
    // The stored object itself must be changed and passed on: `settleBooking` skips it by
    // identity, and a copy would make it strip the houses from this very booking. Homes that were
    // offered but not chosen drop out of the order here.
    settleBooking(call, Object.assign(booking, { houseGuids: chosen, stage: 'booked' as const }));
    return true;
  }),

  forCustomer.post('/real/house/order/customer/directTakeLook', (call) => {
    const booking = requireCurrent(call, 'orderItemNo');
    requireOwnNumber(call);
    finish(call, booking, chosenStops(call));
    return { orderGuid: booking.guid };
  }),

  forCustomer.post('/real/house/order/customer/finish', (call) => {
    finish(call, requireCurrent(call, 'value'), call.input.texts('itemGuid'));
    return true;
  }),

  forCustomer.post('/real/house/order/customer/scoring', (call) => {
    const { input } = call;
    const service = serviceOfViewing(call, input.text('orderGuid'));
    if (service.rating) refuse('您已评价过本次服务');
    const { level } = RATING_LEVELS.find(({ level }) => level === input.number('score')) ?? refuse('请选择分数');
    const content = input.text('remark') ?? '';
    // The length counts UTF-16 units, so most emoji take two of the hundred.
    if (content.length > LONGEST_REMARK) refuse(`评价不能超过${LONGEST_REMARK}个字`);
    const tags = readJson(input.text('marks') ?? '[]');
    if (!Array.isArray(tags) || tags.some((tag) => typeof tag !== 'string')) return refuse('评价标签有误');
    rateService(call.brokerage, service, { level, content, tags });
    return true;
  }),
];

/** The card or code of a viewing that nobody has confirmed is good for a week. */
function requireCurrent(call: CustomerCall, field: string): Booking {
  const booking = requireBooking(call, call.input.text(field));
  // Text is compared, and a longer text sorts after its own beginning. On 8 May the limit is
  // "2024-05-01": a viewing at "2024-05-01 09:00" still passes, one at "2024-04-30 18:00" does
  // not. A finished order stays readable at any age.
  const isOld = booking.appointStartDate < dateText(call.brokerage.now() - CODE_LASTS);
  return isOld && booking.stage !== 'finished' ? refuse('该带看已过期，请联系经纪人重新发起') : booking;
}

function requireOwnNumber({ input, customer }: CustomerCall) {
  if (input.text('mobile') !== customer.phone) refuse('号码不一致，请使用预约时的手机号确认');
}

function chosenStops({ input }: CustomerCall) {
  return input.records('chooseHouseVos').map((stop) => stop.text('guid'));
}

function housesAmong(booking: Booking, stopGuids: (string | undefined)[]): string[] {
  const houses = booking.houseGuids.filter((guid) => stopGuids.includes(stopGuid(booking, guid)));
  // The sizes must agree, so one foreign or missing guid refuses the whole choice instead of being
  // dropped. With stops a and b, [a, a] gives one house, while [a, x] finds one house for two
  // guids and is refused, as is an empty list.
  return houses.length > 0 && houses.length === new Set(stopGuids).size ? houses : refuse('请选择本次带看中的房源');
}

function finish(call: CustomerCall, booking: Booking, stopGuids: (string | undefined)[]) {
  if (booking.stage === 'finished') refuse('该带看已完成');
  if (booking.stage === 'proposed') refuse('请先确认预约');
  // Set before `markFinished`, which reads `viewedGuids` to decide on the coins.
  booking.viewedGuids = housesAmong(booking, stopGuids);
  markFinished(call, booking, call.brokerage.now());
  serviceOfViewing(call, booking.guid);
}
