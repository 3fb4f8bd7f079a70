import { to } from '#/core/to';
import { appFrames } from '../wire/codec';
import {
  MsgData_ContentType as ContentType,
  LoginMsg_Role,
  LoginOutMsg_Role,
  PullRequest_PullType as PullType,
  RequestMsg_RequestType as RequestType,
} from '../wire/im_pb';
import { EventBus, NO_ANSWER, OK } from './EventBus';
import { ImRequests } from './ImRequests';
import { MsgSender, type OutgoingMessage } from './MsgSender';
import { ReadStatusSender } from './ReadStatusSender';
import { type ClientCallbacks, SocketClient } from './SocketClient';

const HEARTBEAT_PAUSE_MS = 15_000;

type RoleName = keyof typeof LoginMsg_Role;

/**
 * `stopped`: before the login, during a call, after a logout, a drop or a disposal.
 * `asking`: a heartbeat is out. Code 200 leads to `resting`, no answer closes the connection, any other code stops.
 * `resting`: the next one goes out 15 s after the last answer.
 */
type Heartbeat =
  { state: 'stopped' } | { state: 'asking' } | { state: 'resting'; heartTimer: ReturnType<typeof setTimeout> };

/**
 * One connection to the messaging server. It connects at once and never again: after a drop its owner disposes of
 * it and makes a new one. An operation rejects when its frame cannot go out or its answer's code is not 200.
 */
export class IMSDK {
  readonly clientStater: SocketClient;
  private heartbeat: Heartbeat = { state: 'stopped' };

  constructor(
    url: string,
    private readonly callbacks: ClientCallbacks,
  ) {
    this.clientStater = new SocketClient(url, callbacks, { disconnectEvent: () => this.clearTime() });
  }

  async login(token: string, accountGuid: string, role: RoleName) {
    this.clearTime();
    const stopped = this.heartbeat;
    const result = await ImRequests.doLogin(this.clientStater, token, accountGuid, LoginMsg_Role[role]);
    // Stopped once more since: a logout or a drop has overtaken the answer.
    if (this.heartbeat !== stopped) throw { code: NO_ANSWER };
    this.startTimerHeart(accountGuid);
    return result;
  }

  /** Gets no answer: the server closes the connection. Every edition logs out in the main edition's role. */
  async loginout(fromGuid: string): Promise<void> {
    this.clearTime();
    this.clientStater.send(
      appFrames.encode('LOGINOUT', { version: 1, fromGuid, role: LoginOutMsg_Role.CUSTOMER_CLIENT }),
    );
  }

  /** Fails whatever still waits. The socket stays as it is. */
  dispose(): void {
    this.clearTime();
    EventBus.clear();
  }

  /** Does nothing while the heartbeat runs. */
  startTimerHeart(accountGuid: string): void {
    if (this.heartbeat.state === 'stopped') this.beat(accountGuid);
  }

  clearTime(): void {
    if (this.heartbeat.state === 'resting') clearTimeout(this.heartbeat.heartTimer);
    this.heartbeat = { state: 'stopped' };
  }

  /** The line is silent: its owner connects anew. */
  giveUp(): void {
    this.clientStater.disconnect();
    this.callbacks.heartbeatdisconnect();
  }

  async newGuid(): Promise<string> {
    return (await ImRequests.doGuidRquest(this.clientStater)).msg;
  }

  readonly sendTextMsg = this.senderOf(ContentType.TEXT);
  readonly sendImageMsg = this.senderOf(ContentType.IMAGE);
  readonly sendAccMsg = this.senderOf(ContentType.ACC);
  readonly sendHouseMsg = this.senderOf(ContentType.HOUSE);
  readonly sendArticleMsg = this.senderOf(ContentType.ARTICLE);
  readonly sendActionMsg = this.senderOf(ContentType.ACTIONS);
  readonly sendCardMsg = this.senderOf(ContentType.CARD);
  readonly sendCardTextMsg = this.senderOf(ContentType.CARDTEXT);

  pullLastMsg(fromGuid: string, friends: readonly string[]) {
    return ImRequests.doPullLastMsg(this.clientStater, fromGuid, friends);
  }

  getUnread(fromGuid: string, friends: readonly string[]) {
    return ImRequests.msgOperate(this.clientStater, { fromGuid, requestType: RequestType.UNREAD, friends });
  }

  clearUnread(fromGuid: string, friends: readonly string[]) {
    return ImRequests.msgOperate(this.clientStater, { fromGuid, requestType: RequestType.CLEAR_UNREAD, friends });
  }

  syncFriends(fromGuid: string) {
    return ImRequests.msgOperate(this.clientStater, { fromGuid, requestType: RequestType.SYNC_FRIENDS });
  }

  getOfflineMsg(fromGuid: string, targetGuid: string) {
    return ImRequests.pullResponseOperate(this.clientStater, { fromGuid, targetGuid, pullType: PullType.OFFLINE });
  }

  /** The page before `lastMsgGuid`, oldest first; the newest page when that is empty. */
  getHistoryMsg(fromGuid: string, targetGuid: string, lastMsgGuid: string) {
    const pullType = PullType.HISTORY;
    return ImRequests.pullResponseOperate(this.clientStater, { fromGuid, targetGuid, lastMsgGuid, pullType });
  }

  sendMsgReadStatus(fromGuid: string, targetGuid: string, startMsgGuid: string, endMsgGuid: string) {
    return ReadStatusSender.sendMsgReadStatus(this.clientStater, fromGuid, targetGuid, startMsgGuid, endMsgGuid);
  }

  pullReadStatusMsg(fromGuid: string, targetGuid: string) {
    return ReadStatusSender.pullReadStatusMsg(this.clientStater, fromGuid, targetGuid);
  }

  /** The answer's `msg` is the guid of the new call. */
  callUser(fromGuid: string, toGuid: string, houseGuid: string, nextAccountGuids: string, callType = 1) {
    this.clearTime();
    return ImRequests.sendCallEvent(this.clientStater, { fromGuid, toGuid, houseGuid, nextAccountGuids, callType });
  }

  /** Accepts a call, or refuses or ends it. */
  callOpt(callGuid: string, allow: boolean) {
    this.clearTime();
    return this.sendCallEventOpt(callGuid, allow);
  }

  /** As `callOpt`, but the heartbeat goes on. */
  sendCallEventOpt(refGuid: string, allow: boolean) {
    return ImRequests.sendCallEventOpt(this.clientStater, { refGuid, flag: true, allow, text: '' });
  }

  private senderOf(contentType: ContentType) {
    return (message: OutgoingMessage) => MsgSender.sendP2PMsg(this.clientStater, contentType, message);
  }

  private async beat(accountGuid: string): Promise<void> {
    const asking: Heartbeat = { state: 'asking' };
    this.heartbeat = asking;
    const [, answer] = await to(ImRequests.sendHeart(this.clientStater, accountGuid));
    // Stopped meanwhile: the answer must neither start it again nor close a connection that is logging in anew.
    if (this.heartbeat !== asking) return;

    if (answer?.code === OK) {
      this.heartbeat = { state: 'resting', heartTimer: setTimeout(() => this.beat(accountGuid), HEARTBEAT_PAUSE_MS) };
      return;
    }
    this.clearTime();
    if (answer?.code === NO_ANSWER) this.giveUp();
  }
}
