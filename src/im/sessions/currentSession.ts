import { imStore } from '../imStore';
import { messagesOf } from '../messages/conversation';
import { _getHistory, _getOfflineMsg } from '../messages/history';
import { repeatAndSort } from '../messages/messageList';
import { _sendMsgReadStatus } from '../messages/receipts';
import { myAccountGuid } from './askServer';
import { _clearUnread, resetLastestMsgAndUnread } from './unread';

const CLEAR_UNREAD_AFTER_MS = 123;

/** Whether the customer is looking at the chat with this peer; without a peer, at any chat. */
export function isChatOnScreen(peer = imStore.currentSessionCustomerGuid): boolean {
  return peer !== '' && peer === imStore.currentSessionCustomerGuid && !imStore.currentSessionUnseen;
}

/** A chat has come to the front: what it lacks is loaded, and what it shows counts as read. */
export function setCurrentSession(peer: string | undefined): void {
  if (!peer || isChatOnScreen(peer)) return;
  const me = myAccountGuid();
  const isSameCustomer = imStore.watchCustomer();
  makeCurrent(peer, { unseen: false });
  const held = imStore.currentSessionList;

  if (held.length === 0) void _getHistory(me, peer, '');
  // A receipt covers a whole range. Sent before the pull, it would mark as read what was missed in between.
  if (imStore.pulloffMsgStates.get(peer)) void pullMissedMessages(peer);
  else void _sendMsgReadStatus(peer, held);

  setTimeout(async () => {
    if (isSameCustomer() && (await _clearUnread(me, peer))) await resetLastestMsgAndUnread(me, [peer]);
  }, CLEAR_UNREAD_AFTER_MS);
}

/** Makes the receiver of a send current, without loading or reading anything. A chat on the screen stays. */
export function setMassMsgCurrentSession(peer: string | undefined): void {
  if (peer && peer !== imStore.currentSessionCustomerGuid && !isChatOnScreen()) makeCurrent(peer, { unseen: true });
}

/** Another screen covers this peer's chat: its list stays, but what arrives now counts as unread. */
export function coverCurrentSession(peer: string | undefined): void {
  if (peer === imStore.currentSessionCustomerGuid) imStore.update({ currentSessionUnseen: true });
}

export function clearCurrentSession(): void {
  imStore.update({ currentSessionCustomerGuid: '', currentSessionList: [], currentSessionUnseen: false });
}

/** The offline pull of a chat on the screen, all of which is read then. When it fails, the next opening tries again. */
export async function pullMissedMessages(peer: string): Promise<boolean> {
  const { pulloffMsgStates } = imStore;
  pulloffMsgStates.set(peer, false);
  const pulled = await _getOfflineMsg(myAccountGuid(), peer);
  if (!pulled) pulloffMsgStates.set(peer, true);
  else if (isChatOnScreen(peer)) void _sendMsgReadStatus(peer, messagesOf(peer));
  return pulled;
}

function makeCurrent(peer: string, { unseen }: { unseen: boolean }): void {
  const list = repeatAndSort(messagesOf(peer));
  if (imStore.sessionMap.has(peer)) imStore.sessionMap.set(peer, list);
  imStore.update({ currentSessionCustomerGuid: peer, currentSessionList: list, currentSessionUnseen: unseen });
}
