/*
 * Lets tests steer the messaging side by hand: speak or call as an agent, act for the customer,
 * and break frames, logins or connections. Commands turn their input into accounts and calls
 * through customerOf, peerOf and callOf, which refuse what they cannot find. They then work on the
 * same archive, calls and switchboard as the rest of the backend, so their effects outlast the
 * request; mend lifts the faults.
 */
import { accountOfMobile } from '../accounts/accounts';
import { refuse } from '../api/envelope';
import type { Input } from '../api/input';
import type { Brokerage } from '../brokerage';
import { cutMedia, packetsFrom } from '../calls/mediaServer';
import { mediaOf } from '../calls/Session';
import { requireAgent } from '../market';
import { DEMO_CUSTOMER } from '../seed/customers';
import { archiveOf, conversationsOf, isSystemAccount, markRead, nextGuid, open, store } from './archive';
import { acceptCall, callsOf, endCall, ring } from './calls';
import { action, text } from './contents';
import { DIRECTIONS, frameFaultsOf, MISHAPS } from './frameFaults';
import { demoAgents } from './past/conversations';
import { post, readAsAgent } from './post';
import { switchboardOf } from './switchboard';

/** `POST /test/im/<name>`. The README says what each takes. */
export const messagingControls: Record<string, (brokerage: Brokerage, input: Input) => unknown> = {
  state(brokerage, input) {
    const customer = customerOf(brokerage, input);
    const switchboard = switchboardOf(brokerage);
    return {
      devices: switchboard.linesOf(customer).length,
      droppedFrames: switchboard.droppedFrames,
      conversations: conversationsOf(brokerage, customer),
      call: callsOf(brokerage).get(customer),
      packets: packetsFrom(brokerage, customer),
    };
  },

  agents(brokerage, input) {
    switchboardOf(brokerage).agentsAnswer = input.flag('answer');
  },

  say(brokerage, input) {
    const { extension } = input.all();
    const said = input.requiredText('text');
    const content = extension ? action(said, extension, input.text('actions')) : text(said);
    const contentType = input.number('contentType') ?? content.contentType;
    // With times 3, one post carries three equal contents, and the answer is the last of what post
    // returns.
    const contents = Array.from({ length: input.number('times') ?? 1 }, () => ({ ...content, contentType }));
    return post(brokerage, peerOf(brokerage, input), customerOf(brokerage, input), ...contents).at(-1);
  },

  elsewhere(brokerage, input) {
    const archive = archiveOf(brokerage);
    const [customer, peer] = [customerOf(brokerage, input), peerOf(brokerage, input)];
    const conversation = open(archive, customer, peer);
    markRead(conversation, peer, '', conversation.messages.at(-1)?.guid ?? '');
    // markRead sets the flags on the messages but leaves this count alone. Both matter, because
    // offlineMessages goes by the count for system accounts and by the flags for agents.
    conversation.unread = 0;
    const said = input.text('text');
    const time = brokerage.now();
    const [fromGuid, targetGuid] = [customer, peer];
    // Stored as the customer's own message, so the count stays at 0. The guid is made only when
    // there is a text, since nextGuid moves the archive's number on.
    if (said) store(conversation, { ...text(said), guid: nextGuid(archive, time), fromGuid, targetGuid, time });
  },

  read: (brokerage, input) => readAsAgent(brokerage, peerOf(brokerage, input), customerOf(brokerage, input)),

  ring(brokerage, input) {
    // Values left undefined here take the defaults of ring: no house, and call type 1.
    const about = { houseGuid: input.text('houseGuid'), callType: input.number('callType') };
    const call = ring(brokerage, peerOf(brokerage, input), customerOf(brokerage, input), about);
    // By now ring has already tried to leave a missed-call card in the chat.
    return call ?? refuse('The customer is busy');
  },

  accept(brokerage, input) {
    const call = callOf(brokerage, input);
    // Without a sender, the first of the ringing accounts picks up, which is the customer when an
    // agent calls.
    const [callee = ''] = input.text('from') ? [peerOf(brokerage, input)] : call.ringing;
    if (!acceptCall(brokerage, call, callee)) refuse('The call does not ring there');
  },

  // Does not say who hung up, so an agent's call that nobody has accepted counts as missed.
  hangUp: (brokerage, input) => endCall(brokerage, callOf(brokerage, input)),

  frames(brokerage, input) {
    // A negative number makes the fault last until mend, as Infinity less 1 is still Infinity; 0
    // adds a fault that never strikes.
    const times = input.number('times') ?? 1;
    frameFaultsOf(brokerage).push({
      mishap: oneOf(MISHAPS, input.text('do')),
      direction: oneOf(DIRECTIONS, input.text('direction') ?? 'toApp'),
      type: input.text('type'),
      share: input.number('share') ?? 1,
      ms: input.number('ms') ?? 1000,
      timesLeft: times < 0 ? Infinity : times,
    });
  },

  refuseLogin(brokerage, input) {
    const codes = Array.from({ length: input.number('times') ?? 1 }, () => input.number('code') ?? 500);
    switchboardOf(brokerage).loginRefusals.push(...codes);
  },

  mend(brokerage) {
    // Emptied in place, because the state keeps this very array. Frames already delayed still wait
    // out their time.
    frameFaultsOf(brokerage).splice(0);
    switchboardOf(brokerage).loginRefusals.splice(0);
    mediaOf(brokerage).isDown = false;
  },

  cut(brokerage, input) {
    for (const line of switchboardOf(brokerage).linesOf(customerOf(brokerage, input))) line.cut();
  },

  cutMedia(brokerage, input) {
    // Set before the cut, so that a connection made right after it meets the new setting.
    mediaOf(brokerage).isDown = input.flag('forGood');
    cutMedia(brokerage);
  },

  restart(brokerage, input) {
    switchboardOf(brokerage).shutDown();
    for (const call of callsOf(brokerage).values()) endCall(brokerage, call);
    // Comes after the calls have ended, since endCall may post a missed-call card that would
    // otherwise land in the emptied archive. lastNumber stays, so new guids keep rising above the
    // forgotten ones.
    if (input.flag('forget')) Object.assign(archiveOf(brokerage), { issued: {}, conversations: {} });
  },
};

function customerOf(brokerage: Brokerage, input: Input): string {
  const account = accountOfMobile(brokerage, input.text('mobile') ?? DEMO_CUSTOMER.phone);
  return account?.accountGuid ?? refuse('No customer has this number');
}

function peerOf(brokerage: Brokerage, input: Input): string {
  const from = input.text('from') ?? demoAgents(brokerage)[0]?.guid;
  // System accounts are not looked up among the agents but taken as given.
  return from && isSystemAccount(from) ? from : requireAgent(brokerage, from).accountGuid;
}

function callOf(brokerage: Brokerage, input: Input) {
  return callsOf(brokerage).get(customerOf(brokerage, input)) ?? refuse('The customer is in no call');
}

function oneOf<Word extends string>(words: readonly Word[], given: string | undefined): Word {
  return words.find((word) => word === given) ?? refuse(`Expected one of ${words.join(', ')}`);
}
