import { isRecord } from '#/core/isRecord';
import { readJson } from '#/core/readJson';
import { eachOnce } from '#/core/rows';
import { type ChatMessage, ReadStatus } from '../chatRecords';

/** The messages of one conversation. A list never changes; each function here gives a new one. */
export type MessageList = readonly ChatMessage[];

/** What is known about a list, so that a new message needs neither a search nor a sort. It moves on with each change. */
interface Index {
  byGuid: Map<string, ChatMessage>;
  /** Ascending by time, each guid once. */
  readonly isOrdered: boolean;
}

const indexes = new WeakMap<MessageList, Index>();

/** Ascending by time, equal times as they stand, and of each guid only the first. */
export function repeatAndSort(list: MessageList): MessageList {
  if (indexOf(list).isOrdered) return list;
  const ordered = [...list].sort((a, b) => a.time - b.time);
  return eachOnce(ordered, ({ guid }) => guid);
}

export function findByGuid(list: MessageList, guid: string): ChatMessage | undefined {
  return indexOf(list).byGuid.get(guid);
}

/** Adds messages by their time, and those of one moment in the order in which the server took them. */
export function merge(list: MessageList, messages: MessageList): MessageList {
  return edit(repeatAndSort(list), (draft, index) => {
    for (const message of messages) {
      vacate(draft, index, message.guid);
      const held = index.byGuid.get(message.guid);
      if (held) {
        swap(draft, index, held, reconcile(held, message));
      } else {
        const added = inTurn(message, draft);
        draft.splice(placeOf(added, draft), 0, added);
        index.byGuid.set(added.guid, added);
      }
    }
  });
}

/** Puts changed records in the places of held ones. They keep their times; their guids may be new. */
export function replaceMessages(list: MessageList, changes: [held: ChatMessage, changed: ChatMessage][]): MessageList {
  return edit(list, (draft, index) => {
    for (const [held, changed] of changes) {
      if (changed.guid !== held.guid) vacate(draft, index, changed.guid);
      swap(draft, index, held, changed);
    }
  });
}

/** Puts a record in the place of the one with its guid, and orders the list. */
export function repeatSpliceAndSort(list: MessageList, record: ChatMessage): MessageList {
  const held = findByGuid(list, record.guid);
  return repeatAndSort(held ? replaceMessages(list, [[held, record]]) : list);
}

/** The time of a message written now: the whole second, but not before what stands there, whatever the phone's clock says. */
export function provisionalTime(list: MessageList): number {
  const second = Math.floor(Date.now() / 1000) * 1000;
  return Math.max(second, repeatAndSort(list).at(-1)?.time ?? 0);
}

/** A guid for a message that has none from the server yet: the next free one after the list's last. */
export function provisionalGuid(list: MessageList): string {
  const last = list.at(-1);
  return last ? nextFreeGuid(indexOf(list), last.guid) : '1';
}

/** The guid after one of the server's form: five characters and thirteen digits. */
export function preLastGuid(guid: string): string {
  const number = Number(/^\d+/.exec(guid.slice(5, 19))?.[0] ?? 0);
  return `${guid.slice(0, 5)}${String(number + 1).padStart(13, '0')}`.slice(0, 19);
}

/** Where paging back goes on: the smallest of the server's guids. Two clocks may have put another message on top. */
export function historyCursor(list: MessageList): string {
  let cursor = '';
  for (const message of list) {
    if (!isUnconfirmed(message) && (!cursor || message.guid < cursor)) cursor = message.guid;
  }
  return cursor;
}

/** Whether the customer has answered this call request. The answer exists only on this device. */
export function isAnsweredCallRequest({ extension }: Pick<ChatMessage, 'extension'>): boolean {
  const fields = readJson(extension);
  return isRecord(fields) && fields.authorization === true;
}

/** Her phone's clock may be fast: an answer never comes before its question, whatever the server's clock says. */
function inTurn(message: ChatMessage, draft: MessageList): ChatMessage {
  const last = draft.findLast((held) => !isUnconfirmed(held));
  const isNewest = last && last.guid < message.guid && !isUnconfirmed(message);
  return isNewest && last.time > message.time ? { ...message, time: last.time } : message;
}

function placeOf(message: ChatMessage, draft: MessageList): number {
  const start = draft.findLastIndex(({ time }) => time < message.time) + 1;
  const next = draft.slice(start).findIndex((held) => held.time > message.time || wasTakenLater(held, message));
  return next < 0 ? draft.length : start + next;
}

/** What is unconfirmed has no place in the server's order yet. */
function wasTakenLater(held: ChatMessage, message: ChatMessage): boolean {
  return held.guid > message.guid && !isUnconfirmed(held) && !isUnconfirmed(message);
}

/** A message has come a second time. What the server has is sent, whatever was thought of it here. */
function reconcile(held: ChatMessage, copy: ChatMessage): ChatMessage {
  if (isUnconfirmed(held)) {
    const readStatus = Math.max(copy.readStatus, ReadStatus.sent);
    return { ...copy, readStatus, time: held.time, localKey: held.localKey, status: 'success' };
  }
  const extension = isAnsweredCallRequest(held) ? held.extension : copy.extension;
  const readStatus = Math.max(held.readStatus, copy.readStatus);
  return extension === held.extension && readStatus === held.readStatus ? held : { ...held, extension, readStatus };
}

/** A made-up guid gives way when the server turns out to have issued it for another message. */
function vacate(draft: ChatMessage[], index: Index, guid: string): void {
  const held = index.byGuid.get(guid);
  if (held?.provisional) swap(draft, index, held, { ...held, guid: nextFreeGuid(index, guid) });
}

function swap(draft: ChatMessage[], index: Index, held: ChatMessage, changed: ChatMessage): void {
  const position = draft.lastIndexOf(held);
  if (position < 0) return;
  draft[position] = changed;
  index.byGuid.delete(held.guid);
  index.byGuid.set(changed.guid, changed);
}

function nextFreeGuid({ byGuid }: Index, after: string): string {
  let guid = after;
  do guid = /^\d{1,9}$/.test(guid) ? String(Number(guid) + 1) : preLastGuid(guid);
  while (byGuid.has(guid));
  return guid;
}

/** Written here, and not known to have arrived. */
export function isUnconfirmed({ status }: ChatMessage): boolean {
  return status === 'sending' || status === 'fail';
}

function edit(list: MessageList, change: (draft: ChatMessage[], index: Index) => void): MessageList {
  const index = indexOf(list);
  const draft = list.slice();
  indexes.delete(list);
  change(draft, index);
  indexes.set(draft, index);
  return draft;
}

function indexOf(list: MessageList): Index {
  let index = indexes.get(list);
  if (!index) {
    const byGuid = new Map<string, ChatMessage>();
    let ascends = true;
    let lastTime = 0;
    for (const message of list) {
      byGuid.set(message.guid, message);
      ascends &&= message.time >= lastTime;
      lastTime = message.time;
    }
    index = { byGuid, isOrdered: ascends && byGuid.size === list.length };
    indexes.set(list, index);
  }
  return index;
}
