import { log } from '#/core/log';
import { to } from '#/core/to';
import { showInfo } from '#/platform/dialogs';
import { type ChatMessage, type PendingPicture, ReadStatus, type VoiceContent } from '../chatRecords';
import type { IMSDK } from '../client/IMSDK';
import { imStore } from '../imStore';
import { EnumMessageSendType, EnumMessageType } from '../messageKinds';
import { askServer } from '../sessions/askServer';
import { setMassMsgCurrentSession } from '../sessions/currentSession';
import { updateFriendToFirst, updateLastMsg } from '../sessions/sessionList';
import { changeMessages, keep, messagesOf } from './conversation';
import { pullHistoryPage } from './history';
import { findByGuid, historyCursor, merge, provisionalGuid, provisionalTime, replaceMessages } from './messageList';

/** How each kind is sent, and when it is refused, besides having no client, no sender or no receiver. */
const KINDS = {
  text: { operation: 'sendTextMsg' },
  acc: { operation: 'sendAccMsg', needsLogin: true },
  image: { operation: 'sendImageMsg', needsLogin: true, leavesCurrentSession: true },
  house: { operation: 'sendHouseMsg', needsFreeLine: true },
  cardText: { operation: 'sendCardTextMsg', needsFreeLine: true },
  actions: { operation: 'sendActionMsg' },
} satisfies Record<string, Rules>;

interface Rules {
  operation: Extract<keyof IMSDK, `send${string}Msg`>;
  needsLogin?: true;
  /** No other message may be waiting for its guid. */
  needsFreeLine?: true;
  leavesCurrentSession?: true;
}

interface Draft extends Pick<ChatMessage, 'fromGuid' | 'targetGuid' | 'data'> {
  extension?: string;
  /** Gives the content that is really sent, once the message has its guid. */
  upload?(): Promise<string>;
}

/** While a picture uploads, cards and questions wait behind it in every chat, but no longer than this. */
const LONGEST_HOLD_MS = 30_000;

let draftCount = 0;

// Each of these tells at once whether the message was taken; how it fares shows in its record.

export function sendTextMsg(fromGuid: string, targetGuid: string, text: string): boolean {
  return send('text', { fromGuid, targetGuid, data: text });
}

export function sendAudioMsg(fromGuid: string, targetGuid: string, voice: VoiceContent): boolean {
  return send('acc', { fromGuid, targetGuid, data: JSON.stringify(voice) });
}

export function sendImageMsg(picture: { fromGuid: string; targetGuid: string; msgData: PendingPicture }): boolean {
  const { fromGuid, targetGuid, msgData } = picture;
  const upload = async () => {
    // Signing an upload takes much code, which the start of the app can do without.
    const { doImImageUploadQiQiu } = await import('#/services/upload');
    const { serverPath } = await doImImageUploadQiQiu(msgData.fileName, msgData.base64Image);
    return JSON.stringify({ url: serverPath, width: msgData.width, height: msgData.height });
  };
  return send('image', { fromGuid, targetGuid, data: JSON.stringify(msgData), upload });
}

export function sendHouseMsg(fromGuid: string, targetGuid: string, cardJson: string): boolean {
  return send('house', { fromGuid, targetGuid, data: cardJson });
}

export function sendHouseCardText(fromGuid: string, targetGuid: string, cardJson: string): boolean {
  return send('cardText', { fromGuid, targetGuid, data: cardJson });
}

export function sendActionMsg(fromGuid: string, targetGuid: string, text: string, extension: string): boolean {
  return send('actions', { fromGuid, targetGuid, data: text, extension });
}

/**
 * A message whose confirmation was lost with the line may have arrived all the same. It is never sent again: after a
 * login the server's pages decide, back to the oldest such message.
 */
export async function settleUnconfirmed(me: string): Promise<void> {
  const { unconfirmed } = imStore;
  const settle = async ([peer, guids]: [string, string[]]) => {
    let cursor = '';
    do {
      const page = await pullHistoryPage(me, peer, cursor);
      if (!page) return;
      cursor = historyCursor(page);
    } while (guids.some((guid) => guid < cursor && findByGuid(messagesOf(peer), guid)?.status === 'fail'));
    if (unconfirmed.get(peer) === guids) unconfirmed.delete(peer);
  };
  await Promise.all([...unconfirmed].map(settle));
}

function send(kind: keyof typeof KINDS, draft: Draft): boolean {
  const rules: Rules = KINDS[kind];
  if (rules.needsLogin && !imStore.loginStaus) {
    showInfo('尚未登录');
    return false;
  }
  if (!imStore.imObject || !draft.fromGuid || !draft.targetGuid) return false;
  if (rules.needsFreeLine && imStore.tempMsg) return false;

  if (!rules.leavesCurrentSession) setMassMsgCurrentSession(draft.targetGuid);
  void deliver(appendTempSessionMsg(draft, EnumMessageSendType()[kind].value), draft, rules);
  return true;
}

/** Shows the message at once, as "sending" and under a made-up guid. */
function appendTempSessionMsg({ fromGuid, targetGuid, data, extension = '' }: Draft, contentType: number) {
  draftCount += 1;
  const message: ChatMessage = {
    guid: provisionalGuid(messagesOf(targetGuid)),
    fromGuid,
    targetGuid,
    time: provisionalTime(messagesOf(targetGuid)),
    data,
    sessionType: EnumMessageType().p2p.value,
    contentType,
    extension,
    actions: '',
    readStatus: ReadStatus.received,
    status: 'sending',
    localKey: `draft-${draftCount}`,
    provisional: true,
  };
  if (!imStore.tempMsg) imStore.update({ tempMsg: message });
  changeMessages(targetGuid, (list) => merge(list, [message]));
  updateLastMsg(targetGuid, message);
  updateFriendToFirst([targetGuid]);
  return message;
}

/** Guid, upload, frame, confirmation. A logout ends it after any of them. */
async function deliver(message: ChatMessage, { extension, upload }: Draft, { operation }: Rules): Promise<void> {
  const { fromGuid, targetGuid } = message;
  const isSameCustomer = imStore.watchCustomer();

  const guid = await askServer(
    (client) => client.newGuid(),
    () => log.debug('[im]guid获取失败'),
  );
  const limit = setTimeout(letOthersPast, LONGEST_HOLD_MS, message);
  const [, data] = guid && upload ? await to(upload()) : [null, message.data];
  clearTimeout(limit);
  if (!isSameCustomer()) return;
  if (guid) replaceTempSessionMsgMsg(message, guid, data);
  letOthersPast(message);
  if (!guid || data === undefined) {
    replaceSessionMsg(message, { status: 'fail' });
    return;
  }

  const confirmation = await askServer(
    (client) => client[operation]({ guid, fromGuid, targetGuid, data, extension }),
    (refusal) => log.debug(`发送失败==${JSON.stringify(refusal)}`),
  );
  if (!isSameCustomer()) return;
  if (confirmation) {
    const sent = replaceSessionMsg(message, { status: 'success', readStatus: ReadStatus.sent });
    if (sent) keep(sent);
  } else if (replaceSessionMsg(message, { status: 'fail' })) {
    imStore.unconfirmed.set(targetGuid, [...(imStore.unconfirmed.get(targetGuid) ?? []), guid]);
  }
}

function letOthersPast(message: ChatMessage): void {
  if (imStore.tempMsg === message) imStore.update({ tempMsg: '' });
}

/** Gives the message the server's guid, and an uploaded picture its final content. */
function replaceTempSessionMsgMsg(message: ChatMessage, guid: string, data = message.data): void {
  replaceSessionMsg(message, { guid, provisional: false, data });
}

/** Changes the message in its own peer's list, unless the server's copy has already settled it. */
function replaceSessionMsg({ targetGuid, localKey }: ChatMessage, changes: Partial<ChatMessage>) {
  const held = messagesOf(targetGuid).findLast((message) => message.localKey === localKey);
  if (held?.status !== 'sending') return undefined;
  const revised: ChatMessage = { ...held, ...changes };
  changeMessages(targetGuid, (list) => replaceMessages(list, [[held, revised]]));
  return revised;
}
