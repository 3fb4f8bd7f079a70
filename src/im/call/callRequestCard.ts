import type { ChatMessage } from '../chatRecords';
import { changeMessages, keep, messagesOf } from '../messages/conversation';
import { findByGuid, repeatSpliceAndSort } from '../messages/messageList';

/** Keeps the customer's answer to an agent's request to call, which the card has written into `extension`. */
export function replaceCallApplyForSessionMsg({ guid, fromGuid, extension }: ChatMessage): void {
  const held = findByGuid(messagesOf(fromGuid), guid);
  if (!held) return;
  const answered = { ...held, extension };
  changeMessages(fromGuid, (list) => repeatSpliceAndSort(list, answered));
  keep(answered);
}
