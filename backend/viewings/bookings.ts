/*
 * Makes and changes the viewings that a customer books. The client first fetches an order number
 * and then sends it with the wishes; book checks everything before it changes anything, and either
 * updates the booking that has this number or uses the number up for a new one. Bookings that an
 * agent makes in a conversation skip book and enter through addBooking. Both ways end in
 * settleBooking.
 */
import { randomInt } from 'node:crypto';
import { customerState, type Owner } from '../accounts/customerState';
import { addContact } from '../agents/contacts';
import { refuse } from '../api/envelope';
import { type CustomerCall, forCustomer } from '../api/operation';
import type { Brokerage } from '../brokerage';
import { newGuid } from '../guid';
import { noteInterest } from '../houses/interest';
import { marketOf, requireAgent, requireHouse } from '../market';
import { DAY, dateText } from '../time';
import { type Booking, bookingsOf, keepBooking, requireBooking, settleBooking } from './store';
import { TO_BE_AGREED } from './times';

const MOST_HOUSES = 5;
/** The `type` of a booking whose time is still to be agreed. */
const WITHOUT_TIME = 1;

/**
 * Numbers handed to a customer and not yet used. A number leaves the list when a booking is made
 * with it.
 */
const unusedNumbersOf = customerState('bookingNumbers', (): string[] => []);

export const bookingOperations = [
  forCustomer.get('/real/house/order/customer/orderItemNo', (call) => {
    const number = newOrderNumber(call.brokerage);
    unusedNumbersOf(call).push(number);
    return number;
  }),

  forCustomer.post('/real/house/order/customer/addOrUpdate', (call) => book(call, [call.input.text('houseGuid')]).guid),

  forCustomer.post('/real/house/order/customer/addListOrder', (call) => {
    // The set drops houses chosen twice, so the limit counts different houses.
    const houseGuids = new Set(call.input.records('chooseHouseVos').map((house) => house.text('guid')));
    if (houseGuids.size === 0) refuse('请选择预约房源');
    if (houseGuids.size > MOST_HOUSES) refuse(`一次最多预约${MOST_HOUSES}套`);
    return book(call, [...houseGuids]).guid;
  }),

  forCustomer.post('/real/house/order/agent/customer', (call) => {
    // The booking is looked up before the mobile number is read, so an unknown booking is what
    // gets reported first.
    requireBooking(call, call.input.text('realHouseOrderGuid')).contactMobile = call.input.mobile('customerMobile');
    return true;
  }),
];

export function newOrderNumber(brokerage: Brokerage): string {
  // The date without dashes, then six digits from 100000 to 999999, as the upper bound of
  // randomInt is exclusive.
  return `DK${dateText(brokerage.now()).replaceAll('-', '')}${randomInt(100_000, 1_000_000)}`;
}

/** Of several houses, the customer must learn which one has gone. */
export function requireOnOffer(brokerage: Brokerage, guid: string | undefined): string {
  // Withdrawn houses are searched first, because requireHouse could not name the house in its
  // refusal.
  const gone = marketOf(brokerage).withdrawn.find((house) => house.guid === guid);
  if (gone) refuse(`“${gone.title}”已成交或下架，请选择其他房源`, 404);
  return requireHouse(brokerage, guid).guid;
}

/** A number stands for one booking: sent again, it changes that booking and makes no second one. */
function book(call: CustomerCall, houseGuids: (string | undefined)[]): Booking {
  const { brokerage, input } = call;
  const orderItemNo = input.requiredText('orderItemNo', '缺少预约单号');
  const agent = requireAgent(brokerage, input.text('agentGuid'));
  const appointStartDate = input.requiredText('appointStartDate', '请选择看房时间');
  // Only the start is checked, so a time of day may follow. The form matters because the next
  // check compares dates as text: on 10 May, 9 May at any hour passes and 8 May is refused.
  if (!/^\d{4}-\d\d-\d\d/.test(appointStartDate)) refuse('看房时间格式不正确');
  // A day's grace, for a phone in another time zone.
  if (appointStartDate < dateText(brokerage.now() - DAY)) refuse('看房时间已过，请重新选择');
  // All houses are checked while the wishes are put together, so one that has gone stops the order
  // before any booking is touched.
  const wishes = {
    agentGuid: agent.guid,
    houseGuids: houseGuids.map((guid) => requireOnOffer(brokerage, guid)),
    appointStartDate,
    slot: input.number('type') === WITHOUT_TIME ? TO_BE_AGREED : input.text('openDayInterva'),
  };

  // This search must come before the check of unused numbers: the number of an existing booking is
  // already used up, and a repeated order would be refused.
  const booking = bookingsOf(call).find((one) => one.orderItemNo === orderItemNo);
  if (booking && booking.stage !== 'booked') refuse('该预约已不能修改');
  if (booking) {
    // The booking is changed in place and keeps its guid, so links to it stay valid.
    settleBooking(call, Object.assign(booking, wishes));
    return booking;
  }

  const unused = unusedNumbersOf(call);
  if (!unused.includes(orderItemNo)) refuse('预约单号无效，请重试');
  // The number is used up only now, after every refusal, so a customer can correct a refused order
  // and send it with the same number.
  unused.splice(unused.indexOf(orderItemNo), 1);
  addContact(call, agent);
  return addBooking(call, { orderItemNo, ...wishes });
}

/**
 * Callers leave out guid, stage and viewedGuids, which are set here: a new booking starts as
 * booked with nothing viewed. It is kept first and then settled, and interest is noted for each of
 * its homes.
 */
export function addBooking(owner: Owner, wishes: Omit<Booking, 'guid' | 'stage' | 'viewedGuids'>): Booking {
  const booked = keepBooking(owner, { guid: newGuid(), stage: 'booked', viewedGuids: [], ...wishes });
  settleBooking(owner, booked);
  for (const guid of booked.houseGuids) noteInterest(owner.brokerage, guid, 'takeLook');
  return booked;
}
