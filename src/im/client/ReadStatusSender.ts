import { appFrames, type Outgoing } from '../wire/codec';
import { type MsgReadStatusMsg, PullRequest_PullType } from '../wire/im_pb';
import { GuidUtil, ImRequests, wholeAnswer } from './ImRequests';
import type { ServerAnswer, SocketClient } from './SocketClient';

type Receipt = Outgoing<MsgReadStatusMsg>;

/** Read receipts in both directions. Each rejects when the answer's code is not 200. */
export const ReadStatusSender = {
  /** Tells the peer that the reader has read its messages from one guid to another. */
  sendMsgReadStatus(socket: SocketClient, reader: string, peer: string, start: string, end: string) {
    const guid = GuidUtil.nextId();
    return sendMsg(socket, buildMsg(guid, reader, peer, start, end), guid);
  },

  /** Asks for the range of the customer's messages that the peer has read. */
  pullReadStatusMsg(socket: SocketClient, fromGuid: string, targetGuid: string) {
    const pullType = PullRequest_PullType.MSG_READ_STATUS;
    return ImRequests.pullResponseOperate(socket, { fromGuid, targetGuid, pullType });
  },
};

function sendMsg(socket: SocketClient, receipt: Receipt, guid: string) {
  return socket.exchange(guid, [encodeMsg(receipt)]).then(wholeAnswer<ServerAnswer>);
}

function buildMsg(guid: string, fromGuid: string, targetGuid: string, start: string, end: string): Receipt {
  return { version: 0, guid, fromGuid, targetGuid, msgGuid: [], startMsgGuid: start, endMsgGuid: end };
}

function encodeMsg(receipt: Receipt) {
  return appFrames.encode('MSG_READ_STATUS', receipt);
}
