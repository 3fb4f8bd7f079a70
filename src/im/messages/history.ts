import { emit } from '#/core/events';
import { log } from '#/core/log';
import { to } from '#/core/to';
import type { ChatMessage, MessageRecord } from '../chatRecords';
import type { IMSDK } from '../client/IMSDK';
import { imStore } from '../imStore';
import { EnumMessageSendType } from '../messageKinds';
import { askServer } from '../sessions/askServer';
import { queryHistoryFromRealm, queryImMsgByGuid } from '../tables/localTables';
import { changeMessages, takeIn } from './conversation';
import { isAnsweredCallRequest, type MessageList, merge } from './messageList';
import { _sendMsgReadStatus, getMsgReadStatus } from './receipts';

const LOCAL_PAGE = 10;
const ACTION = EnumMessageSendType().actions.value;

/**
 * Loads the page before `beforeGuid`: from the phone, and from the server when the phone has none. With `perMessage`
 * only from the server, whose messages it is handed newest first. Without a client nothing happens, not even `done`.
 */
export async function getHistory(
  me: string,
  peer: string,
  beforeGuid: string,
  done?: () => void,
  perMessage?: (message: ChatMessage) => void,
): Promise<void> {
  if (!imStore.imObject) return;
  const isSameCustomer = imStore.watchCustomer();
  const [, rows] = perMessage ? [] : await to(queryHistoryFromRealm(peer, me, beforeGuid, LOCAL_PAGE));

  if (isSameCustomer()) {
    if (rows) {
      changeMessages(peer, (list) => merge(list, rows));
      void _sendMsgReadStatus(peer, rows);
    } else {
      if (!perMessage) log.debug('[im]本地没有消息拉取---');
      await _getHistory(me, peer, beforeGuid, perMessage);
    }
  }
  done?.();
}

/** One page from the server, which the customer is about to see. */
export async function _getHistory(
  me: string,
  peer: string,
  lastGuid: string,
  perMessage?: (message: ChatMessage) => void,
) {
  const page = await pullHistoryPage(me, peer, lastGuid);
  if (!page) return;
  for (const message of [...page].reverse()) perMessage?.(message);
  void _sendMsgReadStatus(peer, page);
}

/** Takes a page in without a receipt and gives it, oldest first; nothing when the pull fails. */
export async function pullHistoryPage(me: string, peer: string, lastGuid: string): Promise<MessageList | undefined> {
  const records = await pull((client) => client.getHistoryMsg(me, peer, lastGuid));
  return records?.length ? takeIn(peer, records) : records;
}

/** Fetches what the peer wrote while the line was down, without a receipt, and tells whether that worked. */
export async function _getOfflineMsg(me: string, peer: string): Promise<boolean> {
  const records = await pull((client) => client.getOfflineMsg(me, peer));
  if (!records) return false;
  if (records.length > 0) takeIn(peer, records);
  void getMsgReadStatus(peer);
  emit('CharRerfsh', true);
  return true;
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
