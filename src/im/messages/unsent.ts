import { Draft } from '#/core/session/drafts';
import { to } from '#/core/to';
import type { ChatMessage } from '../chatRecords';
import { imStore } from '../imStore';
import { EnumMessageSendType } from '../messageKinds';
import { queryImMsgByGuid } from '../tables/localTables';
import { changeMessages, messagesOf } from './conversation';
import { isUnconfirmed, merge, provisionalGuid } from './messageList';
import { readPending } from './uploads';

/** A browser's picture has no file but its own text, and may be too long for the store. */
const LONGEST_DATA = 1_000_000;

const stored = () => new Draft<ChatMessage[]>('unsentMessages');

/** Notes what the server does not have yet, so that a closed app loses none of it. */
export function keepUnsent(): void {
  const unsent = imStore.sessionMap.values().flat().filter(isUnconfirmed).map(withoutCopyOfFile);
  stored().save(unsent.filter(({ data }) => data.length < LONGEST_DATA));
}

/** Puts back what a closed app had not sent. It counts as failed until it is tried again. */
export async function restoreUnsent(): Promise<void> {
  const isSameCustomer = imStore.watchCustomer();
  for (const message of (await stored().read()) ?? []) {
    const [, arrived] = message.provisional ? [] : await to(queryImMsgByGuid(message.guid));
    if (!isSameCustomer()) return;
    const list = messagesOf(message.targetGuid);
    if (arrived || list.some(({ localKey }) => localKey === message.localKey)) continue;
    const guid = message.provisional ? provisionalGuid(list) : message.guid;
    changeMessages(message.targetGuid, () => merge(list, [{ ...message, guid, status: 'fail' }]));
  }
}

function withoutCopyOfFile(message: ChatMessage): ChatMessage {
  if (message.contentType !== EnumMessageSendType().image.value) return message;
  const picture = readPending(message.data);
  if (!picture?.pendingUrl) return message;
  return { ...message, data: JSON.stringify({ ...picture, pendingUrl: picture.filePath, base64Image: '' }) };
}
