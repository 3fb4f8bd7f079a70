import { refuse } from '../api/envelope';
import { type Call, forAnyone } from '../api/operation';
import { state } from '../brokerage';
import { rewardOnceSent } from '../coins/shares';
import { newGuid } from '../guid';

interface Entry {
  customerGuid?: string;
  at: number;
  /** As the app sent it. */
  record: Record<string, unknown>;
}

/** Which pages were looked at and for how long, and what was shared; both by guid. */
const visitsOf = state(() => new Map<string, Entry>());
const sharesOf = state(() => new Map<string, Entry>());

export const visitOperations = [
  forAnyone.post('/shop/customer/visit', (call) => note(visitsOf(call.brokerage), call)),

  forAnyone.post('/shop/customer/visit/totalTime', ({ brokerage, customer, input }) => {
    const guid = input.requiredText('guid');
    const visit = visitsOf(brokerage).get(guid);
    // A visit that a guest began goes on after their login.
    if (!visit || (visit.customerGuid && visit.customerGuid !== customer?.guid)) refuse('访问记录不存在', 404);
    visit.record.totalTime = input.requiredNumber('totalTime');
    return guid;
  }),

  forAnyone.post('/shop/share', (call) => {
    const guid = note(sharesOf(call.brokerage), call);
    rewardOnceSent(guid, call);
    return guid;
  }),
  forAnyone.post('/shop/customer/shareforward', (call) => note(sharesOf(call.brokerage), call)),
];

function note(log: Map<string, Entry>, { brokerage, customer, input }: Call): string {
  const guid = newGuid();
  log.set(guid, { customerGuid: customer?.guid, at: brokerage.now(), record: input.all() });
  return guid;
}
