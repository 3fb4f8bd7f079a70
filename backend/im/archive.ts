import { MsgData_SessionType as SessionType } from '#/im/wire/im_pb';
import { type Brokerage, lastingState } from '../brokerage';
import type { Content } from './contents';
import { pastMessages } from './past/conversations';

const HISTORY_PAGE = 20;

export interface Message extends Content {
  guid: string;
  fromGuid: string;
  targetGuid: string;
  time: number;
  /** Its receiver has sent a receipt for it. */
  read?: boolean;
}

/** Between a customer and an agent or system account. */
export interface Conversation {
  customer: string;
  peer: string;
  /** In the order of their guids. */
  messages: Message[];
  /** How many of the peer's messages have come since the customer last cleared the count. */
  unread: number;
}

export interface Archive {
  lastNumber: number;
  /** To whom each guid was given that no message carries yet. */
  issued: Record<string, string>;
  /** By the customer's account. */
  conversations: Record<string, Conversation[]>;
}

export const archiveOf = lastingState('messages', (brokerage) => {
  const archive: Archive = { lastNumber: 0, issued: {}, conversations: {} };
  for (const { customer, peer, isOwn, time, content, isUnread } of pastMessages(brokerage)) {
    const conversation = open(archive, customer, peer);
    const [fromGuid, targetGuid] = isOwn ? [customer, peer] : [peer, customer];
    store(conversation, { ...content, guid: nextGuid(archive, time), fromGuid, targetGuid, time, read: !isUnread });
    if (!isUnread) conversation.unread = 0;
  }
  return archive;
});

/** Guids follow the clock and never go back, so as texts they sort in the order in which they were made. */
export function nextGuid(archive: Archive, now: number): string {
  archive.lastNumber = Math.max(archive.lastNumber + 1, Math.trunc(now));
  return `CVMSG${String(archive.lastNumber).padStart(13, '0')}`;
}

export function conversationsOf(brokerage: Brokerage, customer: string): Conversation[] {
  return archiveOf(brokerage).conversations[customer] ?? [];
}

/** For reading: a conversation that has not begun is empty, and is not kept. */
export function conversationOf(brokerage: Brokerage, customer: string, peer: string): Conversation {
  const begun = conversationsOf(brokerage, customer).find((conversation) => conversation.peer === peer);
  return begun ?? { customer, peer, messages: [], unread: 0 };
}

export function forgetConversations(brokerage: Brokerage, customer: string) {
  delete archiveOf(brokerage).conversations[customer];
}

export function open({ conversations }: Archive, customer: string, peer: string): Conversation {
  conversations[customer] ??= [];
  let conversation = conversations[customer].find((begun) => begun.peer === peer);
  if (!conversation) {
    conversation = { customer, peer, messages: [], unread: 0 };
    conversations[customer].push(conversation);
  }
  return conversation;
}

/** A guid is issued before its message is written, so a message may have been overtaken by later ones. */
export function store(conversation: Conversation, message: Message) {
  conversation.messages.splice(placeOf(conversation, message.guid), 0, message);
  if (message.fromGuid === conversation.peer) conversation.unread += 1;
}

export function holds(conversation: Conversation, guid: string): boolean {
  return conversation.messages[placeOf(conversation, guid)]?.guid === guid;
}

/** The messages just before the cursor; the newest without one. */
export function historyPage(conversation: Conversation, cursor: string): Message[] {
  const end = cursor ? placeOf(conversation, cursor) : conversation.messages.length;
  return conversation.messages.slice(Math.max(end - HISTORY_PAGE, 0), end);
}

/** What the customer may not have seen. A system account gets no receipts, so there the unread count decides. */
export function offlineMessages({ messages, peer, unread }: Conversation): Message[] {
  const peers = messages.filter(({ fromGuid }) => fromGuid === peer);
  return isSystemAccount(peer) ? peers.slice(peers.length - unread) : peers.filter(({ read }) => !read);
}

/** Marks a range of the sender's messages as read, and gives those that were not before. */
export function markRead(conversation: Conversation, sender: string, first: string, last: string): Message[] {
  const range = conversation.messages.slice(placeOf(conversation, first));
  const newlyRead = range.filter(({ guid, fromGuid, read }) => guid <= last && fromGuid === sender && !read);
  for (const message of newlyRead) message.read = true;
  return newlyRead;
}

export function isSystemAccount(account: string): boolean {
  return account.includes('corvel');
}

/** A message as the customer's app reads it. */
export function recordFor(customer: string, { read, extension = '', actions = '', ...message }: Message) {
  const unreadStatus = message.fromGuid === customer ? 1 : 0;
  const sessionType = isSystemAccount(message.fromGuid) ? SessionType.SYSTEM : SessionType.P2P;
  return { ...message, extension, actions, sessionType, readStatus: read ? 2 : unreadStatus };
}

/** Where the message of this guid stands, or would. */
function placeOf({ messages }: Conversation, guid: string): number {
  return messages.findLastIndex((message) => message.guid < guid) + 1;
}
