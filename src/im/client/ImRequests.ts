/*
 * Builds the client's requests and turns their answers into results or rejections. A request gets
 * a fresh guid, which goes into its frame and is also the key under which the socket's exchange
 * waits in EventBus. The answer then passes through itsText or wholeAnswer, which throw unless the
 * code is 200; the heartbeat skips that step, so that its caller can judge the code. A request
 * without a limit waits until it is answered or the table is cleared.
 */
import { appFrames, type Outgoing } from '../wire/codec';
import {
  type CallEventMsg,
  type CallEventOptMsg,
  HeartbeatMsg_HeartbeatType,
  type LoginMsg_Role,
  type PullRequest,
  type RequestMsg,
  RequestMsg_RequestType,
} from '../wire/im_pb';
import { type Answer, EventBus, OK } from './EventBus';
import type { FrameBytes, PullAnswer, ServerAnswer, SocketClient } from './SocketClient';

const GUID_LIMIT_MS = 10_000;
const HEARTBEAT_LIMIT_MS = 12_000;
/** No heartbeat watches the line during a call. */
const CALL_LIMIT_MS = 12_000;
/** The agent's phone rings until the server has heard it. */
const HANG_UP_LIMIT_MS = 4000;

let requestCount = 0;

export const GuidUtil = {
  /** Requests and messages wait in one table; the hyphen keeps their guids apart. */
  nextId(): string {
    // Two requests in the same millisecond share the time part, and only the count tells them
    // apart, as in a pair ending in -7 and -8.
    requestCount += 1;
    return `request-${Date.now().toString(36)}-${requestCount}`;
  },
};

interface Result<Content> {
  code: number;
  msg: Content;
}

/** The frames that expect an answer. Unless it says otherwise, each rejects its result when the code is not 200. */
export const ImRequests = {
  /** Whatever still waits belongs to the time before this login. */
  doLogin(socket: SocketClient, token: string, fromGuid: string, role: LoginMsg_Role): Promise<Result<string>> {
    // Must run before ask registers this login's own wait, which would otherwise be answered with
    // 502 at once.
    EventBus.clear();
    return ask(socket, ({ guid }) => buildLoginBody(guid, token, fromGuid, role)).then(itsText);
  },

  doGuidRquest(socket: SocketClient): Promise<Result<string>> {
    return ask(socket, ({ guid }) => buildGuidRequestBody(guid), GUID_LIMIT_MS).then(itsText);
  },

  /** Gives the answer whatever its code. */
  sendHeart(socket: SocketClient, fromGuid: string): Promise<Answer> {
    const heartbeatType = HeartbeatMsg_HeartbeatType.KEEPALIVE;
    return ask(
      socket,
      (head) => appFrames.encode('HEARBEAT', { ...head, fromGuid, heartbeatType }),
      HEARTBEAT_LIMIT_MS,
    );
  },

  doPullLastMsg(socket: SocketClient, fromGuid: string, friends: readonly string[]): Promise<Result<ServerAnswer>> {
    return ImRequests.msgOperate(socket, { fromGuid, requestType: RequestMsg_RequestType.PULL_LASTMSG, friends });
  },

  msgOperate(socket: SocketClient, request: Outgoing<RequestMsg>): Promise<Result<ServerAnswer>> {
    // The request is spread last, so it must not bring a guid of its own: that would replace the
    // one under which ask waits.
    return ask(socket, (head) => appFrames.encode('REQUEST', { ...head, ...request })).then(wholeAnswer<ServerAnswer>);
  },

  pullResponseOperate(socket: SocketClient, pull: Outgoing<PullRequest>): Promise<Result<PullAnswer>> {
    return ask(socket, (head) => appFrames.encode('PULL', { ...head, ...pull })).then(wholeAnswer<PullAnswer>);
  },

  sendCallEvent(socket: SocketClient, call: Outgoing<CallEventMsg>): Promise<Result<string>> {
    return ask(socket, (head) => appFrames.encode('CALLEVENT', { ...head, ...call }), CALL_LIMIT_MS).then(itsText);
  },

  sendCallEventOpt(socket: SocketClient, opt: Outgoing<CallEventOptMsg>): Promise<Result<string>> {
    // Refusing and hanging up both come with allow false and so give up after 4 s instead of 12.
    const limit = opt.allow ? CALL_LIMIT_MS : HANG_UP_LIMIT_MS;
    return ask(socket, (head) => appFrames.encode('CALLEVENTOPT', { ...head, ...opt }), limit).then(itsText);
  },
};

function buildLoginBody(guid: string, token: string, fromGuid: string, role: LoginMsg_Role): FrameBytes {
  return appFrames.encode('LOGIN', { guid, version: 1, fromGuid, role, token });
}

function buildGuidRequestBody(guid: string): FrameBytes {
  return appFrames.encode('REQUEST', { guid, version: 1, requestType: RequestMsg_RequestType.GUID });
}

/**
 * Takes a function instead of a finished frame, because the guid is made here and must be the same
 * in the frame and in the table.
 */
function ask(socket: SocketClient, frame: (head: { guid: string; version: 1 }) => FrameBytes, limit?: number) {
  const guid = GuidUtil.nextId();
  return socket.exchange(guid, [frame({ guid, version: 1 })], limit);
}

function itsText(answer: Answer): Result<string> {
  // The client's own 502 carries no text, so msg is undefined in that rejection.
  return accepted({ code: answer.code, msg: (answer as ServerAnswer).msg });
}

export function wholeAnswer<Content extends Answer>(answer: Answer): Result<Content> {
  return accepted({ code: answer.code, msg: answer as Content });
}

function accepted<Content>(result: Result<Content>): Result<Content> {
  if (result.code !== OK) throw result;
  return result;
}
