import { CallEventOptMsg_Opt as Opt } from '#/im/wire/im_pb';
import { accountsOf } from '../accounts/accounts';
import { type Brokerage, state } from '../brokerage';
import { newGuid } from '../guid';
import { findAgent } from '../market';
import { SECOND } from '../time';
import { missedCall } from './cards/personal';
import { post } from './post';
import { switchboardOf } from './switchboard';

const RINGS_FOR = 30 * SECOND;

/** Between a customer and an agent, whichever of them placed it. All are account guids. */
export interface Call {
  guid: string;
  customer: string;
  caller: string;
  /** Whose phones ring, the callee first. */
  ringing: string[];
  acceptedBy?: string;
}

/** The calls that ring or are being talked on, by their customer: each has one at a time. */
export const callsOf = state(() => new Map<string, Call>());

export function beginCall(brokerage: Brokerage, parties: Pick<Call, 'customer' | 'caller' | 'ringing'>): Call {
  const forgotten = callsOf(brokerage).get(parties.customer);
  if (forgotten) endCall(brokerage, forgotten);
  const call: Call = { ...parties, guid: newGuid() };
  callsOf(brokerage).set(call.customer, call);
  switchboardOf(brokerage).later(RINGS_FOR, () => call.acceptedBy || endCall(brokerage, call));
  return call;
}

/** An agent calls a customer. Whoever is in a call is not disturbed by another: the agent hears that she is busy. */
export function ring(brokerage: Brokerage, agent: string, customer: string, { houseGuid = '', callType = 1 } = {}) {
  if (callsOf(brokerage).has(customer) && switchboardOf(brokerage).linesOf(customer).length > 0) {
    leaveCard(brokerage, agent, customer);
    return undefined;
  }
  const call = beginCall(brokerage, { customer, caller: agent, ringing: [customer] });
  for (const line of switchboardOf(brokerage).linesOf(customer)) {
    line.send('CALLEVENT', { guid: call.guid, fromGuid: agent, toGuid: customer, houseGuid, callType });
  }
  return call;
}

/** The first to accept has the call. Tells whether this was the first. */
export function acceptCall(brokerage: Brokerage, call: Call, account: string): boolean {
  if (!isRinging(brokerage, call) || !call.ringing.includes(account)) return false;
  call.acceptedBy = account;
  tell(brokerage, call, Opt.ACCEPTED);
  return true;
}

/** Refusing and hanging up are the same. Whoever did it is told too: the app ends a call only on this word. */
export function endCall(brokerage: Brokerage, call: Call, endedBy?: string) {
  if (callsOf(brokerage).get(call.customer) !== call) return;
  callsOf(brokerage).delete(call.customer);
  tell(brokerage, call, Opt.ENDED);
  brokerage.emit('callEnded', call.guid);
  const isMissed = call.caller !== call.customer && !call.acceptedBy && endedBy !== call.customer;
  if (isMissed) leaveCard(brokerage, call.caller, call.customer);
}

/** "未接来电" in the chat with the agent who has called in vain. */
function leaveCard(brokerage: Brokerage, caller: string, account: string) {
  const agent = findAgent(brokerage, caller);
  const customer = accountsOf(brokerage).find(({ accountGuid }) => accountGuid === account);
  const card = agent && customer && missedCall({ brokerage, customer, agent, time: brokerage.now() });
  if (card) post(brokerage, caller, account, card);
}

export function isRinging(brokerage: Brokerage, call: Call): boolean {
  return callsOf(brokerage).get(call.customer) === call && !call.acceptedBy;
}

/** A customer who has vanished without hanging up keeps nobody busy. */
export function isTalking(brokerage: Brokerage, agent: string): boolean {
  return [...callsOf(brokerage).values()].some(
    ({ customer, caller, acceptedBy }) =>
      acceptedBy && [caller, acceptedBy].includes(agent) && switchboardOf(brokerage).linesOf(customer).length > 0,
  );
}

function tell(brokerage: Brokerage, { guid, customer, caller, ringing, acceptedBy }: Call, opt: Opt) {
  for (const line of switchboardOf(brokerage).linesOf(customer)) {
    line.send('CALLEVENTOPT', { refGuid: guid, opt, fromGuid: caller, toGuid: acceptedBy ?? ringing[0] });
  }
}
