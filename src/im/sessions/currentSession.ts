import { imStore } from '../imStore';
import { messagesOf } from '../messages/conversation';
import { _getOfflineMsg, joinHistory, showStored } from '../messages/history';
import { isUnconfirmed, repeatAndSort } from '../messages/messageList';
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
  if (imStore.currentSessionList.every(isUnconfirmed)) void showStored(me, peer);
  void loadMissed(peer);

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

/**
 * Fills the chat on the screen from the server, behind what the phone has. A receipt covers a whole range, so none is
 * sent before all of it is there. Tells whether it is.
 */
export async function loadMissed(peer: string): Promise<boolean> {
  const me = myAccountGuid();
  const { pulloffMsgStates } = imStore;
  const isOfflinePullDue = pulloffMsgStates.get(peer);
  pulloffMsgStates.set(peer, false);
  const [hasPulled, isWhole] = await Promise.all([
    !isOfflinePullDue || _getOfflineMsg(me, peer),
    joinHistory(me, peer),
  ]);
  // When it fails, the next opening tries again.
  if (!hasPulled) pulloffMsgStates.set(peer, true);
  if (!hasPulled || !isWhole) return false;
  imStore.update({ wholeChats: new Set(imStore.wholeChats).add(peer) });
  if (isChatOnScreen(peer)) void _sendMsgReadStatus(peer, messagesOf(peer));
  return true;
}

function makeCurrent(peer: string, { unseen }: { unseen: boolean }): void {
  const list = repeatAndSort(messagesOf(peer));
  if (imStore.sessionMap.has(peer)) imStore.sessionMap.set(peer, list);
  imStore.update({ currentSessionCustomerGuid: peer, currentSessionList: list, currentSessionUnseen: unseen });
}
