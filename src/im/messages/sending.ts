import { runInAction, when } from 'mobx';
import { log } from '#/core/log';
import { type Failure, to } from '#/core/to';
import { type ChatMessage, type PendingPicture, ReadStatus, type VoiceContent } from '../chatRecords';
import { isRefusal } from '../client/EventBus';
import type { IMSDK } from '../client/IMSDK';
import { imStore } from '../imStore';
import { EnumMessageSendType, EnumMessageType } from '../messageKinds';
import { askServer, myAccountGuid } from '../sessions/askServer';
import { setMassMsgCurrentSession } from '../sessions/currentSession';
import { updateFriendToFirst, updateLastMsg } from '../sessions/sessionList';
import { changeMessages, keep, messagesOf } from './conversation';
import { pullHistoryPage } from './history';
import { historyCursor, merge, provisionalGuid, provisionalTime, replaceMessages } from './messageList';
import { keepUnsent } from './unsent';
import { uploaded } from './uploads';

const { text, acc, image, house, cardText, actions } = EnumMessageSendType();

const OPERATIONS = new Map<number, Extract<keyof IMSDK, `send${string}Msg`>>([
  [text.value, 'sendTextMsg'],
  [acc.value, 'sendAccMsg'],
  [image.value, 'sendImageMsg'],
  [house.value, 'sendHouseMsg'],
  [cardText.value, 'sendCardTextMsg'],
  [actions.value, 'sendActionMsg'],
]);

/** What she wrote longer ago is sent only when she asks for it: it may be true no more. */
const GOES_BY_ITSELF_MS = 60_000;
/** No login takes longer. */
const LOGIN_LIMIT_MS = 12_000;

/** What waits for the end of a login, in the order in which she wrote it. */
const waiting = new Set<ChatMessage>();

// Each of these puts its message into the conversation at once, whether there is a line or not. How it fares shows in
// its record; the promise tells whether this try has brought it to the server.

export function sendTextMsg(fromGuid: string, targetGuid: string, words: string): Promise<boolean> {
  return send(text, fromGuid, targetGuid, words);
}

/** `url` may still be the path of the recording. */
export function sendAudioMsg(fromGuid: string, targetGuid: string, voice: VoiceContent): Promise<boolean> {
  return send(acc, fromGuid, targetGuid, JSON.stringify(voice));
}

export function sendImageMsg(picture: {
  fromGuid: string;
  targetGuid: string;
  msgData: PendingPicture;
}): Promise<boolean> {
  return send(image, picture.fromGuid, picture.targetGuid, JSON.stringify(picture.msgData));
}

export function sendHouseMsg(fromGuid: string, targetGuid: string, cardJson: string): Promise<boolean> {
  return send(house, fromGuid, targetGuid, cardJson);
}

export function sendHouseCardText(fromGuid: string, targetGuid: string, cardJson: string): Promise<boolean> {
  return send(cardText, fromGuid, targetGuid, cardJson);
}

export function sendActionMsg(
  fromGuid: string,
  targetGuid: string,
  words: string,
  extension: string,
): Promise<boolean> {
  return send(actions, fromGuid, targetGuid, words, extension);
}

/** Another try of a message that has failed. One that never had its place in the server's order comes last now. */
export async function resend(message: ChatMessage): Promise<boolean> {
  const failed = heldAs('fail', message);
  if (!failed) return false;
  const again: ChatMessage = { ...failed, status: 'sending' };
  changeMessages(message.targetGuid, (list) => replaceMessages(list, [[failed, again]]));
  takePlace(again);
  return deliver(again);
}

/** What has no guid from the server yet goes out after all that stands there, and so it comes last. */
function takePlace(message: ChatMessage): void {
  const held = heldAs('sending', message);
  if (!held?.provisional) return;
  changeMessages(message.targetGuid, (list) => {
    const others = list.filter((other) => other !== held);
    return merge(others, [{ ...held, time: provisionalTime(list) }]);
  });
}

/** Messaging is back: what failed a moment ago goes out by itself, in its order, and before what waits for the login. */
export function resendLatest(): void {
  const since = Date.now() - GOES_BY_ITSELF_MS;
  // In one step: the open list runs to its end whenever another message that is being sent comes last.
  runInAction(() => {
    for (const message of imStore.sessionMap.values().flat()) {
      if (message.status === 'fail' && message.time > since) void resend(message);
    }
    waiting.forEach(takePlace);
  });
}

async function send(
  { value: contentType }: { value: number },
  fromGuid: string,
  targetGuid: string,
  data: string,
  extension = '',
): Promise<boolean> {
  if (!fromGuid || !targetGuid) return false;
  setMassMsgCurrentSession(targetGuid);
  return deliver(appendTempSessionMsg({ fromGuid, targetGuid, data, extension, contentType }));
}

type Draft = Pick<ChatMessage, 'fromGuid' | 'targetGuid' | 'data' | 'extension' | 'contentType'>;

/** Shows the message at once, as "sending" and under a made-up guid. */
function appendTempSessionMsg(draft: Draft): ChatMessage {
  const list = messagesOf(draft.targetGuid);
  const guid = provisionalGuid(list);
  const message: ChatMessage = {
    ...draft,
    guid,
    time: provisionalTime(list),
    sessionType: EnumMessageType().p2p.value,
    actions: '',
    readStatus: ReadStatus.received,
    status: 'sending',
    localKey: `${Date.now()}-${guid}`,
    provisional: true,
  };
  // A text waits for the text before it. Nothing waits for a picture.
  if (draft.contentType === text.value && !imStore.tempMsg) imStore.update({ tempMsg: message });
  changeMessages(draft.targetGuid, (held) => merge(held, [message]));
  updateLastMsg(draft.targetGuid, message);
  updateFriendToFirst([draft.targetGuid]);
  keepUnsent();
  return message;
}

/** Guid, upload, frame, confirmation. A logout ends it after any of them. */
async function deliver(message: ChatMessage): Promise<boolean> {
  const isSameCustomer = imStore.watchCustomer();
  const operation = OPERATIONS.get(message.contentType);
  const fail = (changes: Partial<ChatMessage> = {}) => {
    if (isSameCustomer()) replaceSessionMsg(message, { status: 'fail', ...changes });
    return false;
  };
  if (imStore.logining) {
    waiting.add(message);
    await to(when(() => !imStore.logining, { timeout: LOGIN_LIMIT_MS }));
    waiting.delete(message);
  }

  // With a guid it has been sent before, and may have arrived all the same.
  const arrived = message.provisional ? false : await hasArrived(message);
  if (arrived) return true;
  const guid = message.provisional ? await newGuid() : arrived === false && message.guid;
  if (imStore.tempMsg === message) imStore.update({ tempMsg: '' });
  if (!guid || !operation) return fail();
  if (!isSameCustomer()) return false;
  replaceSessionMsg(message, { guid, provisional: false });

  const [, data] = await to(uploaded(message));
  if (data === undefined) return fail();
  if (!isSameCustomer()) return false;
  replaceSessionMsg(message, { data });

  const { fromGuid, targetGuid, extension } = message;
  let refusal: Failure | undefined;
  const confirmation = await askServer(
    (client) => client[operation]({ guid, fromGuid, targetGuid, data, extension: extension || undefined }),
    (failure) => {
      refusal = failure;
      log.debug(`发送失败==${JSON.stringify(failure)}`);
    },
  );
  // A guid that the server has refused is worth nothing in the next try.
  if (!confirmation) return fail({ provisional: refusal && isRefusal(refusal) });
  if (!isSameCustomer()) return false;
  const sent = replaceSessionMsg(message, { status: 'success', readStatus: ReadStatus.sent });
  if (sent) keep(sent);
  return true;
}

function newGuid(): Promise<string | undefined> {
  return askServer(
    (client) => client.newGuid(),
    () => log.debug('[im]guid获取失败'),
  );
}

/** Looks through the server's pages, which also settle the message. Gives nothing when they can't be had. */
async function hasArrived({ targetGuid, guid }: ChatMessage): Promise<boolean | undefined> {
  let cursor = '';
  do {
    const page = await pullHistoryPage(myAccountGuid(), targetGuid, cursor);
    if (!page) return undefined;
    if (page.some((held) => held.guid === guid)) return true;
    cursor = historyCursor(page);
  } while (guid < cursor);
  return false;
}

/** Changes the message in its own peer's list, unless the server's copy has already settled it. */
function replaceSessionMsg(message: ChatMessage, changes: Partial<ChatMessage>) {
  const held = heldAs('sending', message);
  if (!held) return undefined;
  const revised: ChatMessage = { ...held, ...changes };
  changeMessages(message.targetGuid, (list) => replaceMessages(list, [[held, revised]]));
  if (changes.status || changes.guid) keepUnsent();
  return revised;
}

/** The message as its conversation holds it now. Nothing when it is in another state, such as settled by the server's copy. */
function heldAs(status: ChatMessage['status'], { targetGuid, localKey }: ChatMessage): ChatMessage | undefined {
  return messagesOf(targetGuid).findLast((held) => held.localKey === localKey && held.status === status);
}
