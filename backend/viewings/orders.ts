/*
 * Serves the customer's viewing orders as a paged list, as a single order record and as the houses
 * of one order. The bookings come from the store, whose lookups first finish any shown viewing
 * with a later signed entrust, so even these reads can change a stage. Stops and wording are
 * worked out in the records module.
 */
import type { ListViewingDetail, ViewingSummary } from '#/core/records/viewing';
import { type CustomerCall, forCustomer } from '../api/operation';
import { pageOf } from '../api/paging';
import { inEdition } from '../api/scope';
import { findHouse, requireAgent } from '../market';
import type { Belonging } from '../seed/companies';
import { signedEntrustAddress } from './entrusts';
import { appointDateOf, openStopsOf, orderRecord, orderTypeOf, stateOf, statusOf, stopsOf } from './records';
import { type Booking, bookingsOf, requireBooking } from './store';

/** The `status` by which the list is filtered; any other means all. */
const [TO_COME, DONE] = [1, 2];

export const orderOperations = [
  forCustomer.get('/real/house/order/customer/getCustomerOrderByGuid', (call) => {
    const { input } = call;
    // Gives the one filter value that would hide this booking: a finished one is hidden by
    // `TO_COME`, any other by `DONE`.
    const unwanted = (booking: Booking) => (booking.stage === 'finished' ? TO_COME : DONE);
    const summaries = bookingsOf(call)
      .filter((booking) => orderTypeOf(booking) === (input.number('orderType') ?? 1))
      .filter((booking) => input.number('status') !== unwanted(booking))
      .flatMap((booking) => summaryOf(call, booking) ?? []);
    // `inEdition` runs first, so that the pages are cut from the list it returns.
    return pageOf(inEdition(summaries, call), input);
  }),

  forCustomer.get('/real/house/order/customer/getItemByGuid/v2', (call) =>
    orderRecord(call.brokerage, requireBooking(call, call.input.text('orderGuid'))),
  ),

  forCustomer.get('/real/house/order/customer/getOrderDetail', (call): ListViewingDetail => {
    const booking = requireBooking(call, call.input.text('orderGuid'));
    return {
      realHouseVos: booking.houseGuids.flatMap((guid) => findHouse(call.brokerage, guid) ?? []),
      realHouseOrderVo: { statusCode: stateOf(booking).statusCode },
    };
  }),
];

/** An order under the face of its first stop. */
function summaryOf(call: CustomerCall, booking: Booking): (ViewingSummary & Belonging) | undefined {
  const stops = stopsOf(call.brokerage, booking);
  // An order with no stop that can still be found has no face to show, and the caller's `flatMap`
  // drops it.
  if (!stops[0]) return undefined;
  // Of three stops with one traded, the count is 2. If all three are gone before the viewing, it
  // falls back to 3 and the status says they are sold.
  const open = openStopsOf(call.brokerage, booking);
  const entrustUrl = signedEntrustAddress(call, booking);
  // The stop is spread first because it has a `guid` of its own; the order's must replace it, as
  // the other routes look bookings up by that.
  return {
    ...stops[0],
    guid: booking.guid,
    prpCount: open.length || stops.length,
    status: statusOf(call.brokerage, booking),
    appointStartDate: appointDateOf(booking),
    agentName: requireAgent(call.brokerage, booking.agentGuid).name,
    isEntrust: Boolean(entrustUrl),
    entrustUrl,
  };
}
