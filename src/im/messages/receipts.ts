import { to } from '#/core/to';
import { type ChatMessage, ReadStatus } from '../chatRecords';
import type { ReadRange } from '../client/SocketClient';
import { imStore } from '../imStore';
import { EnumMessageType } from '../messageKinds';
import { askServer, myAccountGuid } from '../sessions/askServer';
import { checkRobot } from '../sessions/systemAccounts';
import { IMSESSIONTABLENAME, queryP2PMsgByStartEndGuid, writeToRealmFromTable } from '../tables/localTables';
import { changeMessages } from './conversation';
import { findByGuid, type MessageList, replaceMessages } from './messageList';

const P2P = EnumMessageType().p2p.value;

/** Tells the peer that its messages among these have been read. A system account is told nothing. */
export async function _sendMsgReadStatus(peer: string, seen: MessageList): Promise<void> {
  if (checkRobot(peer)) return;
  // The range is one of guids; the peer's clock may order the messages otherwise.
  let start = '';
  let end = '';
  for (const { guid, fromGuid, sessionType, readStatus } of seen) {
    if (fromGuid !== peer || sessionType !== P2P || readStatus === ReadStatus.read) continue;
    if (!start || guid < start) start = guid;
    if (guid > end) end = guid;
  }
  if (!start) return;

  const me = myAccountGuid();
  if (await askServer((client) => client.sendMsgReadStatus(me, peer, start, end))) {
    await replaceMsgReadStatus(peer, me, start, end);
  }
}

/** The peer has read the customer's messages in this range. */
export function onReadStatusMsg(peer: string, { startMsgGuid, endMsgGuid }: ReadRange): Promise<void> {
  return replaceMsgReadStatus(myAccountGuid(), peer, startMsgGuid, endMsgGuid);
}

/** Asks what the peer has read while the customer was away. */
export async function getMsgReadStatus(peer: string): Promise<void> {
  const range = await askServer((client) => client.pullReadStatusMsg(myAccountGuid(), peer));
  if (range) await onReadStatusMsg(peer, range.msg);
}

/** Marks a range as read, in the table and in memory. Only what the table holds turns read. */
async function replaceMsgReadStatus(from: string, target: string, start: string, end: string): Promise<void> {
  if (!from || !target || !start || !end) return;
  const isSameCustomer = imStore.watchCustomer();
  const [, rows] = await to(queryP2PMsgByStartEndGuid(from, target, start, end));
  if (!rows || !isSameCustomer()) return;

  const readStatus = ReadStatus.read;
  for (const { guid } of rows) void to(writeToRealmFromTable({ guid, readStatus }, IMSESSIONTABLENAME));
  const peer = target === myAccountGuid() ? from : target;
  if (!imStore.sessionMap.has(peer)) return;
  changeMessages(peer, (list) => {
    const held = rows.flatMap(({ guid }) => findByGuid(list, guid) ?? []).filter(({ provisional }) => !provisional);
    return replaceMessages(
      list,
      held.map((message): [ChatMessage, ChatMessage] => [message, { ...message, readStatus }]),
    );
  });
}
