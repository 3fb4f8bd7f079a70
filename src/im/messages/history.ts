import { to } from '#/core/to';
import type { ChatMessage, MessageRecord } from '../chatRecords';
import type { IMSDK } from '../client/IMSDK';
import { imStore } from '../imStore';
import { EnumMessageSendType } from '../messageKinds';
import { askServer } from '../sessions/askServer';
import { queryHistoryFromRealm, queryImMsgByGuid } from '../tables/localTables';
import { changeMessages, messagesOf, takeIn } from './conversation';
import { historyCursor, isAnsweredCallRequest, isUnconfirmed, type MessageList, merge } from './messageList';
import { _sendMsgReadStatus, getMsgReadStatus } from './receipts';

const LOCAL_PAGE = 10;
/** A slow server does not keep her from what the phone has. */
const PATIENCE_MS = 3000;
const LONGEST_WAIT_MS = 10_000;
const ACTION = EnumMessageSendType().actions.value;

/**
 * Loads the page before `beforeGuid`. The server is asked, since the phone cannot know what was written on another
 * one; its rows stand in while the server is out of reach. With `perMessage` only the server counts, whose messages
 * are handed over newest first. Tells whether a page has come.
 */
export async function getHistory(
  me: string,
  peer: string,
  beforeGuid: string,
  perMessage?: (message: ChatMessage) => void,
): Promise<boolean> {
  const limit = new Promise<undefined>((resolve) => {
    setTimeout(resolve, perMessage ? LONGEST_WAIT_MS : PATIENCE_MS);
  });
  const page = await Promise.race([pullHistoryPage(me, peer, beforeGuid), limit]);
  if (perMessage || page?.length) {
    for (const message of [...(page ?? [])].reverse()) perMessage?.(message);
    void _sendMsgReadStatus(peer, page ?? []);
    return Boolean(page);
  }
  // A server that has nothing more may have forgotten what the phone still has.
  const hasMore = await showStored(me, peer, beforeGuid);
  if (hasMore && !page) void joinHistory(me, peer);
  return hasMore || Boolean(page);
}

/** What the phone has of a conversation, at once. */
export async function showStored(me: string, peer: string, beforeGuid = ''): Promise<boolean> {
  const isSameCustomer = imStore.watchCustomer();
  const [, rows] = await to(queryHistoryFromRealm(peer, me, beforeGuid, LOCAL_PAGE));
  if (!rows || !isSameCustomer()) return false;
  changeMessages(peer, (list) => merge(list, rows));
  return true;
}

/**
 * Loads the newest page, and every page that is missing between the messages held: what was read or written on another
 * phone has never come to this one. Tells whether nothing is missing any more.
 */
export async function joinHistory(me: string, peer: string): Promise<boolean> {
  let cursor: string | undefined = '';
  while (cursor !== undefined) {
    const page = await pullHistoryPage(me, peer, cursor);
    if (!page) return false;
    cursor = page.length > 0 ? gapIn(messagesOf(peer)) : undefined;
  }
  return true;
}

/** Takes a page in without a receipt and gives it, oldest first; nothing when the pull fails. */
export async function pullHistoryPage(me: string, peer: string, lastGuid: string): Promise<MessageList | undefined> {
  const records = await pull((client) => client.getHistoryMsg(me, peer, lastGuid));
  if (!records) return undefined;
  const { joined } = imStore;
  for (const { guid } of records.slice(1)) joined.add(guid);
  if (lastGuid) joined.add(lastGuid);
  return records.length > 0 ? takeIn(peer, records) : records;
}

/** Fetches what the peer wrote while the line was down, without a receipt, and tells whether that worked. */
export async function _getOfflineMsg(me: string, peer: string): Promise<boolean> {
  const records = await pull((client) => client.getOfflineMsg(me, peer));
  if (!records) return false;
  if (records.length > 0) takeIn(peer, records);
  void getMsgReadStatus(peer);
  return true;
}

/** The newest message of which nobody knows whether it follows the one above it. */
function gapIn(list: MessageList): string | undefined {
  const oldest = historyCursor(list);
  return list.findLast((held) => held.guid > oldest && !isUnconfirmed(held) && !imStore.joined.has(held.guid))?.guid;
}

async function pull(request: (client: IMSDK) => ReturnType<IMSDK['getOfflineMsg']>) {
  const isSameCustomer = imStore.watchCustomer();
  const answer = await askServer(request);
  const pulled = answer?.msg?.msg;
  const records = Array.isArray(pulled) ? await Promise.all(pulled.map(withStoredAnswer)) : undefined;
  return isSameCustomer() ? records : undefined;
}

/** The server never learns the customer's answer to a call request, so its copy must not wipe that out. */
async function withStoredAnswer(record: MessageRecord): Promise<MessageRecord> {
  if (record.contentType !== ACTION) return record;
  const [, stored] = await to(queryImMsgByGuid(record.guid));
  return stored && isAnsweredCallRequest(stored) ? { ...record, extension: stored.extension } : record;
}
