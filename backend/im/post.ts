import type { Brokerage } from '../brokerage';
import { archiveOf, conversationOf, type Message, markRead, nextGuid, open, store } from './archive';
import type { Content } from './contents';
import { switchboardOf } from './switchboard';

/** An agent or a system account writes to a customer, on all of whose devices it arrives. Both are account guids. */
export function post(brokerage: Brokerage, peer: string, customer: string, ...contents: Content[]): Message[] {
  const archive = archiveOf(brokerage);
  const switchboard = switchboardOf(brokerage);
  const conversation = open(archive, customer, peer);
  const messages = contents.map((content) => {
    const time = brokerage.now();
    const message = { ...content, guid: nextGuid(archive, time), fromGuid: peer, targetGuid: customer, time };
    store(conversation, message);
    return message;
  });
  for (const line of switchboard.linesOf(customer)) line.send('MSG', { data: line.recordsOf(messages) });
  switchboard.saveSoon();
  return messages;
}

/** An agent reads all that the customer has written so far. */
export function readAsAgent(brokerage: Brokerage, agent: string, customer: string) {
  const switchboard = switchboardOf(brokerage);
  const conversation = conversationOf(brokerage, customer, agent);
  const read = markRead(conversation, customer, '', conversation.messages.at(-1)?.guid ?? '');
  if (read.length === 0) return;
  const receipt = { fromGuid: agent, targetGuid: customer, startMsgGuid: read[0]?.guid, endMsgGuid: read.at(-1)?.guid };
  for (const line of switchboard.linesOf(customer)) line.send('MSG_READ_STATUS', receipt);
  switchboard.saveSoon();
}
