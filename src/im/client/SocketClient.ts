/*
 * Connects one WebSocket with the rest of the client. On the way out, exchange registers a wait
 * under a guid and then sends its frames. On the way in, a decoded frame goes either to a
 * callback, when the server speaks unasked, or through EventBus to the wait under its guid. Waits
 * and acknowledgement states live in module-wide tables, not in the instance, so a closed socket
 * does not by itself end the waits; IMSDK.dispose does that.
 */
import { openSocket, type Socket } from '#/platform/socket';
import type { MessageRecord } from '../chatRecords';
import { type Received, type ServerFrame, serverFrames } from '../wire/codec';
import type { AnswerMsg, MsgData } from '../wire/im_pb';
import { AckStateStore } from './AckStateStore';
import { type Answer, EventBus, OK } from './EventBus';

export interface ClientCallbacks {
  onconnect(): void;
  ondisconnect(): void;
  /** The client has closed the connection, because a heartbeat went unanswered. */
  heartbeatdisconnect(): void;
  onerror(error: unknown): void;
  onmsg(packet: { data: MessageRecord[] }): void;
  onReadStatusMsg(packet: { code: number; data: ReadRange & { fromGuid: string } }): void;
  oncall(event: { data: IncomingCall }): void;
  oncallopt(event: { data: CallAnswer }): void;
}

export interface ReadRange {
  startMsgGuid: string;
  endMsgGuid: string;
}

export interface IncomingCall {
  /**
   * The guid of the call itself, which callOpt needs to accept or refuse it.
   */
  refGuid: string;
  fromGuid: string;
  toGuid: string;
  houseGuid: string;
  callType: number;
}

export interface CallAnswer {
  refGuid: string;
  /** 1 is refused or hung up, anything else accepted. */
  opt: number;
  fromGuid: string;
  toGuid: string;
}

export type ServerAnswer = Received<AnswerMsg>;
export type PullAnswer = Omit<ServerAnswer, 'msg'> & { msg: MessageRecord[] };
export type Confirmation = Answer & { data: Pick<MessageRecord, 'guid' | 'fromGuid' | 'targetGuid'> };
export type FrameBytes = Uint8Array<ArrayBuffer>;

/** Holds the WebSocket, and hands each of the server's frames to whoever waits for it. */
export class SocketClient {
  /** Frames that could not be read. */
  droppedFrames = 0;
  private readonly socket: Socket;

  constructor(
    url: string,
    private readonly callbacks: ClientCallbacks,
    { disconnectEvent }: { disconnectEvent(): void },
  ) {
    this.socket = openSocket(url, {
      open: () => callbacks.onconnect(),
      message: (bytes) => {
        // An unreadable frame is only counted; the connection and the waits go on.
        const frame = serverFrames.decode(bytes);
        if (frame) this.deliver(frame);
        else this.droppedFrames += 1;
      },
      error: (error) => {
        // The heartbeat stops before the owner hears of the trouble, so that nothing the owner
        // starts in its callback is stopped afterwards. The same order holds on close.
        disconnectEvent();
        callbacks.onerror(error);
      },
      close: () => {
        disconnectEvent();
        callbacks.ondisconnect();
      },
    });
  }

  /** Throws unless the connection is open. */
  send(frame: FrameBytes): void {
    this.socket.send(frame);
  }

  /** Sends the frames and gives the first answer under the guid, whatever its code. Rejects when they can't go out. */
  exchange(guid: string, frames: FrameBytes[], timeout?: number): Promise<Answer> {
    // The wait is registered before the first frame leaves, so no answer can come too early. A
    // throw from send inside this executor becomes a rejection, and the finally removes wait and
    // timer however it ends.
    return new Promise<Answer>((resolve) => {
      this.onevent(guid, resolve, { timeout });
      for (const frame of frames) this.send(frame);
    }).finally(() => EventBus.remove(guid));
  }

  onevent(guid: string, callback: (answer: Answer) => void, options?: { timeout?: number }): void {
    EventBus.on(guid, callback, options);
  }

  dispatch<Result extends Answer>(guid: string, answer: Result): void {
    EventBus.notify(guid, answer);
  }

  disconnect(): void {
    this.socket.close();
  }

  private deliver({ type, payload }: ServerFrame): void {
    switch (type) {
      case 'MSG':
        this.callbacks.onmsg({ data: payload.data.map(messageRecord) });
        break;
      case 'ACK': {
        const { refGuid: guid, fromGuid, targetGuid, ackState } = payload;
        // Dispatching settles the sender's promise, but only the raised state tells MsgSender's
        // repeated check that it can stop.
        AckStateStore.raise(guid, ackState);
        this.dispatch<Confirmation>(guid, { code: OK, data: { guid, fromGuid, targetGuid } });
        break;
      }
      case 'MSG_READ_STATUS': {
        const { fromGuid, startMsgGuid, endMsgGuid } = payload;
        this.callbacks.onReadStatusMsg({ code: OK, data: { fromGuid, startMsgGuid, endMsgGuid } });
        break;
      }
      case 'CALLEVENT': {
        const { guid: refGuid, fromGuid, toGuid, houseGuid, callType } = payload;
        this.callbacks.oncall({ data: { refGuid, fromGuid, toGuid, houseGuid, callType } });
        break;
      }
      case 'CALLEVENTOPT': {
        const { refGuid, opt, fromGuid, toGuid } = payload;
        this.callbacks.oncallopt({ data: { refGuid, opt, fromGuid, toGuid } });
        break;
      }
      case 'PULLRESPONSE':
        // Records are turned into msg only for code 200. Any other answer passes unchanged, since
        // wholeAnswer will throw it for its code.
        this.dispatch(
          payload.guid,
          payload.code === OK ? { ...payload, msg: payload.records.map(messageRecord) } : payload,
        );
        break;
      // Whatever is left counts as an answer under its own guid; if nobody waits for it, notify
      // drops it silently.
      default:
        this.dispatch(payload.guid, payload);
    }
  }
}

/**
 * Leaves out the two wire fields that MessageRecord does not have.
 */
function messageRecord({ version: _version, sender: _sender, ...record }: Received<MsgData>): MessageRecord {
  return record;
}
