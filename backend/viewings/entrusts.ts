/*
 * Connects a booking with the entrust paper that the customer signs for it. The routes find the
 * booking by its contract guid among the customer's own, so a guid from anyone else's order ends
 * in a 404. `paperOf` fills the paper from the booking, and `signedEntrustAddress` gives the order
 * list a link once the customer has signed.
 */
import type { Owner } from '../accounts/customerState';
import { legalNameOf, requireRealName } from '../accounts/realName';
import { refuse } from '../api/envelope';
import { forCustomer } from '../api/operation';
import { documentAddress, findPaper, hasSigned, openPaper, signingAddress } from '../deals/signing/papers';
import { requireAgent } from '../market';
import { VIEWING_ENTRUST } from '../seed/content/agreements';
import { appointDateOf, stopsOf } from './records';
import { type Booking, bookingsOf } from './store';

export const entrustOperations = [
  forCustomer.get('/real/takeLookContract/customer/getContractByGuid', (call) => ({
    orderGuid: requireEntrusted(call, call.input.text('contractGuid')).guid,
  })),

  forCustomer.get('/real/takeLookContract/customerToSign', (call) => {
    const booking = requireEntrusted(call, call.input.text('guid'));
    // Comes before `paperOf`, which writes the customer's legal name into the paper.
    requireRealName(call);
    return signingAddress(paperOf(call, booking), call.customer);
  }),
];

/** Where the customer reads the entrust, once they have signed it. */
export function signedEntrustAddress(owner: Owner, booking: Booking): string | undefined {
  if (!booking.contractGuid) return undefined;
  // For an unfinished order the paper is only looked up, so showing the list opens none.
  const paper = booking.finishedAt ? paperOf(owner, booking) : findPaper(owner.brokerage, booking.contractGuid);
  return paper && hasSigned(paper, owner.customer) ? documentAddress(paper, owner.customer) : undefined;
}

function requireEntrusted(owner: Owner, guid: string | undefined): Booking {
  // Without the check on `guid`, a request that names none would match the first booking that has
  // no `contractGuid`, as both are undefined.
  return bookingsOf(owner).find(({ contractGuid }) => guid && contractGuid === guid) ?? refuse('未找到该带看委托', 404);
}

/** Laid out when it is first needed. That of a viewing which has long been finished was signed then. */
function paperOf(owner: Owner, booking: Booking) {
  const { brokerage, customer } = owner;
  const agent = requireAgent(brokerage, booking.agentGuid);
  // A viewing confirmed by a later signature has a `finishedAt` greater than its `shownAt`, so it
  // does not count as signed here. Where both are missing, the result is undefined too.
  const signedAt = booking.finishedAt === booking.shownAt ? booking.finishedAt : undefined;
  const titles = stopsOf(brokerage, booking).map(({ title }) => title);
  return openPaper(brokerage, booking.contractGuid ?? booking.guid, {
    agreement: VIEWING_ENTRUST,
    createdAt: signedAt,
    facts: [
      ['带看单号', booking.orderItemNo],
      ['看房时间', appointDateOf(booking)],
      ['所看房屋', titles.join('；')],
    ],
    parties: [
      { role: '委托人', name: legalNameOf(owner), customerGuid: customer.guid, signedAt },
      { role: '经纪人', name: agent.name, signedAt },
    ],
  });
}
