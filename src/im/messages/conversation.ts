import type { ChatMessage } from '../chatRecords';
import { imStore } from '../imStore';
import { IMSESSIONTABLENAME, writeToRealmFromTable } from '../tables/localTables';
import { findByGuid, type MessageList, merge, repeatAndSort } from './messageList';

export function messagesOf(peer: string): MessageList {
  return imStore.sessionMap.get(peer) ?? [];
}

/** The one way to change a peer's messages: while that peer is current, the open list changes with them. */
export function changeMessages(peer: string, change: (list: MessageList) => MessageList): void {
  const isCurrent = peer === imStore.currentSessionCustomerGuid;
  const changed = change(messagesOf(peer));
  const list = isCurrent ? repeatAndSort(changed) : changed;
  imStore.sessionMap.set(peer, list);
  if (isCurrent) imStore.update({ currentSessionList: list });
}

/** Merges the server's records into a conversation and the local table. Gives them as they are now held. */
export function takeIn(peer: string, records: MessageList) {
  changeMessages(peer, (list) => merge(list, records));
  const held = records.map((record) => findByGuid(messagesOf(peer), record.guid) ?? record);
  held.forEach(keep);
  return held;
}

/** Nobody waits for the table: a message that could not be written is still shown from memory. */
export function keep(message: ChatMessage): void {
  writeToRealmFromTable(message, IMSESSIONTABLENAME).catch(() => undefined);
}
