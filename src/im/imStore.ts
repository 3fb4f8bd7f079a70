import { action, makeObservable, observableRef } from 'mobx';
import type { ChatMessage, ChatSession } from './chatRecords';
import type { IMSDK } from './client/IMSDK';
import { ObjectMap } from './sessions/ObjectMap';

export const CallStatus = { idle: -1, ringing: 0, connected: 1 } as const;
export const CallType = { voice: 1, video: 2 } as const;
export type CallStatus = (typeof CallStatus)[keyof typeof CallStatus];
export type CallType = (typeof CallType)[keyof typeof CallType];

export const FULL_RETRY_NUMBER = 5;

/** What belongs to the customer who is logged in, and goes with the logout. */
class CustomerState {
  /** The sessions, top first. */
  sessionList: readonly ChatSession[] = [];
  /** The messages in memory, by peer. */
  sessionMap = new ObjectMap<readonly ChatMessage[]>();
  /** True for a peer who may have written while the line was down. */
  pulloffMsgStates = new Map<string, boolean>();
  /** The peers of whom nothing is missing: their messages in memory have no end that has yet to come. */
  wholeChats: ReadonlySet<string> = new Set();
  friendsGuid: readonly string[] = [];
  globalUnread = 0;
  /** The customer's agents could not be loaded; the next login, or a look at the message list, asks again. */
  agentsFailed = false;

  /** The peer of the current session, and its messages in order. */
  currentSessionCustomerGuid = '';
  currentSessionList: readonly ChatMessage[] = [];
  /** Nobody sees the current session: only a send made it current, or another screen covers its chat. */
  currentSessionUnseen = false;
  /** The text that still waits for its guid. */
  tempMsg: ChatMessage | '' = '';
  /** The guids of messages that follow the one above them: the server has shown that nothing lies between. */
  joined = new Set<string>();
  cloudMsgList: readonly ChatMessage[] = [];

  imObject: IMSDK | null = null;
  /** True from the first successful login on. */
  inited = false;
  loginStaus = false;
  logining = false;
  /** The pending reconnect check. */
  _st: ReturnType<typeof setTimeout> | '' = '';
  /** The reconnect bar shows at 0 or less; -1 says that the device is offline. It never stops the checks. */
  retryNumber = FULL_RETRY_NUMBER;
}

/** The state of messaging. Every field is observed by reference: lists and messages are replaced, never changed. */
class ImStore extends CustomerState {
  callStatus: CallStatus = CallStatus.idle;
  callVersion?: CallType;
  callGuid = '';
  callFromGuid = '';
  callToGuid = '';
  callHouseGuid = '';
  /** The address of the tour that goes with the call, when it is not that of a house. */
  callTour = '';
  callStartTime: Date | null = null;
  callShowFloat = true;
  showPinduoduo = true;

  private resets = 0;

  constructor() {
    super();
    const fields = Object.fromEntries(Object.keys(this).map((name) => [name, observableRef]));
    makeObservable<ImStore>(this, { ...fields, update: action, reset: action });
  }

  update(fields: Partial<ImStore>): void {
    Object.assign(this, fields);
  }

  changeShowPinduoduo(show: boolean): void {
    this.update({ showPinduoduo: show });
  }

  /** Forgets the customer. */
  reset(): void {
    Object.assign(this, new CustomerState());
    this.resets += 1;
  }

  /** Taken before a wait and asked after it: what was begun for one customer must not reach the next. */
  watchCustomer(): () => boolean {
    const resets = this.resets;
    return () => resets === this.resets;
  }
}

export const imStore = new ImStore();
