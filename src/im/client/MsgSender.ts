/*
 * Sends a chat message and watches for its confirmation. Message and acknowledgement go out
 * together under the message's guid, and the promise settles on the server's ACK or on a 502 that
 * the repeated check dispatches itself. The two sides meet in AckStateStore: an ACK raises the
 * state there, and the check reads it every 3 s.
 */
import { appFrames, type Outgoing } from '../wire/codec';
import { Constant } from '../wire/header';
import {
  AckMsg_MsgAckType,
  type MsgData,
  type MsgData_ContentType,
  MsgData_Sender,
  MsgData_SessionType,
} from '../wire/im_pb';
import { type Ack, AckStateStore } from './AckStateStore';
import { NO_ANSWER, OK } from './EventBus';
import type { Confirmation, SocketClient } from './SocketClient';

const CHECK_EVERY_MS = 3000;

export interface OutgoingMessage {
  /** Issued by the server. */
  guid: string;
  fromGuid: string;
  targetGuid: string;
  data: string;
  /** Only action messages have one. */
  extension?: string;
}

export const MsgSender = {
  /**
   * Sends a message, exactly once, with its acknowledgement behind it. Resolves with the server's confirmation;
   * rejects with any other answer, or with code 502 when the last check finds none.
   */
  sendP2PMsg(socket: SocketClient, contentType: MsgData_ContentType, message: OutgoingMessage): Promise<Confirmation> {
    return sendMsg(socket, buildMsg(contentType, message), buildAck(message));
  },
};

async function sendMsg(socket: SocketClient, message: Outgoing<MsgData>, ack: Ack): Promise<Confirmation> {
  // The entry has to exist before the frames go out, because raise ignores a guid it does not
  // know.
  AckStateStore.createOrUpdate(ack);
  // The exchange below has no limit, so these checks are the only clock. A count of n allows n + 1
  // checks: with 3, the 502 would come after 12 s.
  checkLater(socket, ack.guid, Constant.ACKTimes.ACK_TIMES);
  const answer = await socket.exchange(ack.guid, [encodeMsg(message), encodeAck(ack)]);
  if (answer.code !== OK) throw answer;
  return answer as Confirmation;
}

function buildMsg(contentType: MsgData_ContentType, message: OutgoingMessage): Outgoing<MsgData> {
  const route = { sessionType: MsgData_SessionType.P2P, sender: MsgData_Sender.TO_AGENT };
  return { ...message, ...route, version: 0, time: Date.now(), contentType };
}

function buildAck({ guid, fromGuid, targetGuid }: OutgoingMessage): Ack {
  // The ACK that comes back is matched by its refGuid, hence the message's guid here.
  return { version: 1, fromGuid, targetGuid, refGuid: guid, guid, ackState: AckMsg_MsgAckType.CLIENT_SEND_OK };
}

const encodeMsg = (message: Outgoing<MsgData>) => appFrames.encode('MSG', message);
const encodeAck = (ack: Ack) => appFrames.encode('ACK', ack);

function checkLater(socket: SocketClient, guid: string, checksLeft: number): void {
  setTimeout(() => retryMsg(socket, guid, checksLeft), CHECK_EVERY_MS);
}

function retryMsg(socket: SocketClient, guid: string, checksLeft: number): void {
  const ack = AckStateStore.get(guid);
  if (!ack) return;
  const isConfirmed = ack.ackState > AckMsg_MsgAckType.CLIENT_SEND_OK;
  if (!isConfirmed && checksLeft > 0) {
    checkLater(socket, guid, checksLeft - 1);
    return;
  }
  // If the exchange has already failed, nobody waits under the guid any more and this does
  // nothing.
  if (!isConfirmed) socket.dispatch(guid, { code: NO_ANSWER, data: `消息发送超时${JSON.stringify(ack)}` });
  AckStateStore.remove(guid);
}
