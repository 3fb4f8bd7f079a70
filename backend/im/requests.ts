/*
 * Carries out the frames that arrive on a customer's line and answers them. `hear` is the way in:
 * a LOGIN goes to `logIn`, which notes the account on the line, and other frames must pass `admit`
 * before `serve` hands them to their handler. A handler returns its answer or throws through
 * `refuse`, and `hear` turns the refusal into an answer with its code. A message that is taken
 * gets an ACK instead of an answer.
 */
import type { AppFrame, Outgoing, Received } from '#/im/wire/codec';
import {
  AckMsg_MsgAckType as AckType,
  type AnswerMsg,
  type CallEventMsg,
  type CallEventOptMsg,
  type LoginMsg,
  type MsgData,
  type PullRequest,
  PullRequest_PullType as PullType,
  type RequestMsg,
  RequestMsg_RequestType as RequestType,
} from '#/im/wire/im_pb';
import { accountOfToken } from '../accounts/tokens';
import { Refusal, refuse } from '../api/envelope';
import type { Brokerage } from '../brokerage';
import { findAgent } from '../market';
import { answerCall, answerMessage } from './agents/answering';
import {
  archiveOf,
  conversationOf,
  conversationsOf,
  historyPage,
  holds,
  isSystemAccount,
  markRead,
  nextGuid,
  offlineMessages,
  open,
  store,
} from './archive';
import { acceptCall, beginCall, callsOf, endCall } from './calls';
import type { Line } from './Line';
import { switchboardOf } from './switchboard';

type Answer = Outgoing<AnswerMsg>;

/** A frame's surroundings, once it is known to come from the customer `me`. */
interface Asker {
  brokerage: Brokerage;
  line: Line;
  /**
   * Taken from the line's login, not from the frame, so handlers should use this and not the
   * frame's sender.
   */
  me: string;
}

/** Does what a frame of the app asks, and answers it under its guid. */
export function hear(brokerage: Brokerage, line: Line, frame: AppFrame) {
  // The answer's own fields come last, so the code of a refusal replaces the 200. ACK and LOGINOUT
  // have no answer type and stay unanswered even when refused.
  const reply = (answer: Answer) => {
    const type = answerTypeOf(frame);
    if (type) line.send(type, { guid: frame.payload.guid, version: 1, code: 200, ...answer });
  };
  try {
    const answer =
      frame.type === 'LOGIN' ? logIn(brokerage, line, frame.payload) : serve(admit(brokerage, line, frame), frame);
    if (answer) reply(answer);
  } catch (error) {
    // A refusal is an ordinary outcome and is not logged. Other errors are logged and answered
    // with 500, so a failing frame does not throw into the caller.
    if (!(error instanceof Refusal)) console.error(`Messaging failed at a frame ${frame.type}:`, error);
    reply(error instanceof Refusal ? { code: error.code, msg: error.message } : { code: 500, msg: '服务器开小差了' });
  }
}

function answerTypeOf({ type, payload }: AppFrame) {
  if (type === 'ACK' || type === 'LOGINOUT') return undefined;
  if (type === 'LOGIN' || type === 'HEARBEAT') return type;
  if (type === 'PULL') return 'PULLRESPONSE';
  // Whatever is left, such as MSG and the call frames, is answered as REQUEST. For MSG that
  // happens only when it fails.
  return type === 'REQUEST' && payload.requestType === RequestType.PULL_LASTMSG ? 'FRIENDLAST' : 'REQUEST';
}

function logIn(brokerage: Brokerage, line: Line, { token, fromGuid }: Received<LoginMsg>): Answer {
  // Cleared before any check, so a failed login on a line that was logged in leaves it logged out.
  line.login = undefined;
  // A queue of codes ordered in advance: each login takes one off, and with an empty queue the
  // login goes on to the token.
  const orderedCode = switchboardOf(brokerage).loginRefusals.shift();
  if (orderedCode) refuse('登录失败', orderedCode);
  // Code 400 throws the customer out of the app, so nothing but a bad token gets it.
  const { accountGuid } = accountOfToken(brokerage, token) ?? refuse('登录已过期，请重新登录', 400);
  if (fromGuid !== accountGuid) refuse('不能以他人的身份登录', 403);
  line.login = { account: accountGuid, token };
  return { msg: '登录成功' };
}

function admit(brokerage: Brokerage, line: Line, { type, payload }: AppFrame): Asker {
  const me = line.login?.account ?? refuse('请先登录', 401);
  // These two may come without a sender. If they do name one, it must still be the customer
  // herself.
  const needsNoSender = type === 'CALLEVENTOPT' || (type === 'REQUEST' && payload.requestType === RequestType.GUID);
  if (payload.fromGuid !== me && !(needsNoSender && !payload.fromGuid)) refuse('不能以他人的身份发送', 403);
  return { brokerage, line, me };
}

function serve(asker: Asker, { type, payload }: Exclude<AppFrame, { type: 'LOGIN' }>): Answer | undefined {
  const { brokerage, line, me } = asker;
  switch (type) {
    case 'HEARBEAT':
      return {};
    case 'REQUEST':
      return request(asker, payload);
    case 'PULL':
      return pull(asker, payload);
    case 'CALLEVENT':
      return placeCall(asker, payload);
    case 'CALLEVENTOPT':
      return decideCall(asker, payload);
    case 'MSG_READ_STATUS': {
      const { targetGuid: peer, startMsgGuid, endMsgGuid } = payload;
      markRead(conversationOf(brokerage, me, peer), peer, startMsgGuid, endMsgGuid);
      switchboardOf(brokerage).saveSoon();
      return {};
    }
    case 'MSG':
      takeMessage(asker, payload);
      return undefined;
    case 'LOGINOUT':
      line.close();
      return undefined;
    case 'ACK':
      // It only says that its message has been sent, which the message itself has shown.
      return undefined;
  }
}

function takeMessage({ brokerage, line, me }: Asker, { guid, targetGuid, ...content }: Received<MsgData>) {
  // A guid that is already held means that the frame was repeated: nothing is stored or answered
  // by the agent again, but the ACK below goes out once more.
  if (!holds(conversationOf(brokerage, me, targetGuid), guid)) {
    const archive = archiveOf(brokerage);
    // Compared with the sender, not just looked up, so a guid issued to somebody else fails, and
    // so does an inherited property name such as `__proto__`.
    if (archive.issued[guid] !== me) refuse('消息编号无效', 403);
    const agent = agentOf(brokerage, targetGuid);
    if (!agent && !isSystemAccount(targetGuid)) refuse('对方不存在', 404);
    // Used up only after both checks, so a message refused for its unknown receiver leaves its
    // guid valid for another try.
    delete archive.issued[guid];

    const conversation = open(archive, me, targetGuid);
    // `time` is the moment of arrival, while the guid was issued earlier. A message that took long
    // to upload can thus stand before others by guid and after them by time.
    const message = {
      guid,
      fromGuid: me,
      targetGuid,
      time: brokerage.now(),
      contentType: content.contentType,
      data: line.forKeeping(content.data),
      extension: line.forKeeping(content.extension),
    };
    store(conversation, message);
    switchboardOf(brokerage).saveSoon();
    if (agent) answerMessage(brokerage, agent, conversation, message);
  }
  const ackState = AckType.SERVER_SEND_OK;
  // Sent in a later turn of the event loop, after `hear` has returned. A refusal above throws
  // before this line, so it brings an answer with a code and no ACK.
  setImmediate(() => line.send('ACK', { guid, version: 1, refGuid: guid, fromGuid: me, targetGuid, ackState }));
}

function request({ brokerage, line, me }: Asker, { requestType, friends }: Received<RequestMsg>): Answer {
  const asked = friends.map((peer) => conversationOf(brokerage, me, peer));
  switch (requestType) {
    case RequestType.GUID: {
      const archive = archiveOf(brokerage);
      const guid = nextGuid(archive, brokerage.now());
      archive.issued[guid] = me;
      return { msg: guid };
    }
    case RequestType.UNREAD:
      // The total covers all her conversations, the entries just the friends asked about, so the
      // entries need not add up to it.
      return {
        GlobalUnread: conversationsOf(brokerage, me).reduce((total, { unread }) => total + unread, 0),
        data: asked.map(({ peer, unread }) => JSON.stringify({ fromGuid: peer, unReadCount: unread })),
      };
    case RequestType.CLEAR_UNREAD:
      for (const conversation of asked) conversation.unread = 0;
      switchboardOf(brokerage).saveSoon();
      return {};
    case RequestType.PULL_LASTMSG: {
      // A conversation without messages adds nothing here, so the answer can be shorter than the
      // list of friends.
      const lastMessages = line.recordsOf(asked.flatMap(({ messages }) => messages.slice(-1)));
      return { data: lastMessages.map((record) => JSON.stringify(record)) };
    }
    case RequestType.SYNC_FRIENDS:
      return { data: conversationsOf(brokerage, me).map(({ peer }) => peer) };
    default:
      return refuse('未知的请求', 404);
  }
}

function pull({ brokerage, line, me }: Asker, { pullType, targetGuid, lastMsgGuid }: Received<PullRequest>): Answer {
  const conversation = conversationOf(brokerage, me, targetGuid);
  switch (pullType) {
    case PullType.HISTORY:
      return { records: line.recordsOf(historyPage(conversation, lastMsgGuid)) };
    case PullType.OFFLINE:
      return { records: line.recordsOf(offlineMessages(conversation)) };
    case PullType.MSGBUFFER: {
      // Collected conversation by conversation, hence the sorting by guid across all of them. It
      // sorts the new array, not the stored messages.
      const fromEverybody = conversationsOf(brokerage, me).flatMap(offlineMessages);
      return { records: line.recordsOf(fromEverybody.sort((a, b) => (a.guid < b.guid ? -1 : 1))) };
    }
    case PullType.MSG_READ_STATUS: {
      // The range runs from the first to the last of her own messages that has been read. If none
      // has, both ends are undefined.
      const read = conversation.messages.filter((message) => message.fromGuid === me && message.read);
      return { startMsgGuid: read[0]?.guid, endMsgGuid: read.at(-1)?.guid };
    }
    default:
      return refuse('未知的请求', 404);
  }
}

function placeCall({ brokerage, me }: Asker, { toGuid, nextAccountGuids }: Received<CallEventMsg>): Answer {
  // Each agent rings once, in the order given: `a` followed by `b,a` gives a, b. Accounts that
  // belong to no agent are dropped, and the call is refused only if nobody is left.
  const agents = [...new Set([toGuid, ...nextAccountGuids.split(',')])].flatMap((to) => agentOf(brokerage, to) ?? []);
  if (agents.length === 0) refuse('对方不存在', 404);
  const call = beginCall(brokerage, { customer: me, caller: me, ringing: agents.map((agent) => agent.accountGuid) });
  answerCall(brokerage, agents, call);
  return { msg: call.guid };
}

function decideCall({ brokerage, me }: Asker, { refGuid, allow }: Received<CallEventOptMsg>): Answer {
  const call = callsOf(brokerage).get(me);
  // Calls are kept by customer, so an answer to an earlier call, or to another customer's, does
  // not match and changes nothing.
  if (call?.guid !== refGuid) refuse('通话已结束', 404);
  if (!allow) endCall(brokerage, call, me);
  else if (!acceptCall(brokerage, call, me) && call.acceptedBy !== me) refuse('无法接听该通话', 403);
  return { msg: allow ? '已接听' : '已挂断' };
}

function agentOf(brokerage: Brokerage, account: string) {
  const agent = findAgent(brokerage, account);
  // An agent counts only under the exact account guid. A match by anything else is treated as
  // nobody, which keeps a conversation from being opened under a second key.
  return agent?.accountGuid === account ? agent : undefined;
}
