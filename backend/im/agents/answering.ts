import { MsgData_ContentType as ContentType } from '#/im/wire/im_pb';
import { type Brokerage, state } from '../../brokerage';
import { noteInterest } from '../../houses/interest';
import type { StaffAgent } from '../../seed/agents/agents';
import { SECOND } from '../../time';
import type { Conversation, Message } from '../archive';
import { acceptCall, type Call, endCall, isRinging, isTalking, ring } from '../calls';
import { type Content, text } from '../contents';
import { post, readAsAgent } from '../post';
import { switchboardOf } from '../switchboard';
import { CALL_ME, repliesTo } from './replies';
import { READS_AFTER, talkOf } from './talk';

const PICKS_UP_AFTER = 3 * SECOND;
const DECLINES_AFTER = 5 * SECOND;
/** Just behind the answer that tells the app the call's guid. */
const AT_ONCE = 100;

/** Until when the agent is typing in each conversation, so that answers come in the order of their questions. */
const typingOf = state(() => new WeakMap<Conversation, number>());

/** The agent reads the message after a moment, and then types one reply after the other. */
export function answerMessage(brokerage: Brokerage, agent: StaffAgent, conversation: Conversation, message: Message) {
  const switchboard = switchboardOf(brokerage);
  if (!switchboard.agentsAnswer) return;
  const { customer, peer } = conversation;
  switchboard.later(READS_AFTER, () => readAsAgent(brokerage, peer, customer));
  // Several pages send the question first and its house a moment later, so a text is answered once it has been read.
  if (message.contentType !== ContentType.TEXT) reply(brokerage, agent, conversation, message, READS_AFTER);
  else switchboard.later(READS_AFTER, () => reply(brokerage, agent, conversation, message, 0));
}

function reply(brokerage: Brokerage, agent: StaffAgent, conversation: Conversation, message: Message, pause: number) {
  const switchboard = switchboardOf(brokerage);
  const { customer, peer } = conversation;
  const now = performance.now();
  const isTyping = (typingOf(brokerage).get(conversation) ?? 0) > now;
  let wait = Math.max(pause, (typingOf(brokerage).get(conversation) ?? 0) - now);
  const talk = talkOf(brokerage, agent, customer, conversation.messages);
  if (message.contentType === ContentType.HOUSE) noteInterest(brokerage, talk.house?.guid, 'exposure');
  for (const content of repliesTo(message, { ...talk, hasGreeted: talk.hasGreeted || isTyping })) {
    wait += typingTime(content);
    switchboard.later(wait, () => post(brokerage, peer, customer, content));
  }
  typingOf(brokerage).set(conversation, now + wait);
  if (CALL_ME.test(message.data)) switchboard.later(wait + PICKS_UP_AFTER, () => ring(brokerage, peer, customer));
}

/** The first of the agents who is free picks up. When none is, the call ends; one who is out writes why. */
export function answerCall(brokerage: Brokerage, agents: StaffAgent[], call: Call) {
  const switchboard = switchboardOf(brokerage);
  if (!switchboard.agentsAnswer) return;
  const idle = agents.filter(({ accountGuid }) => !isTalking(brokerage, accountGuid));
  const agent = idle.find((agent) => !isOutViewing(agent)) ?? idle[0];

  if (!agent) switchboard.later(AT_ONCE, () => endCall(brokerage, call));
  else if (isOutViewing(agent)) switchboard.later(DECLINES_AFTER, () => decline(brokerage, agent, call));
  else switchboard.later(PICKS_UP_AFTER, () => acceptCall(brokerage, call, agent.accountGuid));
}

/** Every fifth agent declines calls. */
function isOutViewing({ agentId }: StaffAgent): boolean {
  return agentId % 5 === 0;
}

function decline(brokerage: Brokerage, agent: StaffAgent, call: Call) {
  if (!isRinging(brokerage, call)) return;
  endCall(brokerage, call);
  post(
    brokerage,
    agent.accountGuid,
    call.customer,
    text('不好意思，正在带客户看房，不方便接听。您打字给我，我看到马上回。'),
  );
}

function typingTime({ data }: Content): number {
  return 500 + Math.min(data.length * 25, 1500);
}
