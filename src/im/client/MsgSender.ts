import { appFrames } from '../wire/codec';
import { Constant } from '../wire/header';
import { AckMsg_MsgAckType, MsgData_Sender, MsgData_SessionType } from '../wire/im_pb';
import { type Ack, AckStateStore } from './AckStateStore';
import { NO_ANSWER, OK } from './EventBus';
import type { Confirmation, SocketClient } from './SocketClient';

const CHECK_EVERY_MS = 3000;

export interface OutgoingMessage {
  /** Issued by the server. */
  guid: string;
  fromGuid: string;
  targetGuid: string;
  contentType: number;
  data: string;
  /** Only action messages have one. */
  extension?: string;
}

export const MsgSender = {
  /**
   * Sends a message, exactly once, with its acknowledgement behind it. Resolves with the server's confirmation;
   * rejects with any other answer, or with code 502 when the last check finds none.
   */
  async sendP2PMsg(socket: SocketClient, message: OutgoingMessage): Promise<Confirmation> {
    const { guid, fromGuid, targetGuid } = message;
    const ackState = AckMsg_MsgAckType.CLIENT_SEND_OK;
    const ack: Ack = { version: 1, fromGuid, targetGuid, refGuid: guid, guid, ackState };
    const messageFrame = appFrames.encode('MSG', {
      ...message,
      version: 0,
      time: Date.now(),
      sessionType: MsgData_SessionType.P2P,
      sender: MsgData_Sender.TO_AGENT,
    });

    AckStateStore.createOrUpdate(ack);
    checkLater(socket, guid, Constant.ACKTimes.ACK_TIMES);
    const answer = await socket.exchange(guid, [messageFrame, appFrames.encode('ACK', ack)]);
    if (answer.code !== OK) throw answer;
    return answer as Confirmation;
  },
};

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
  if (!isConfirmed) socket.dispatch(guid, { code: NO_ANSWER, data: `消息发送超时${JSON.stringify(ack)}` });
  AckStateStore.remove(guid);
}
