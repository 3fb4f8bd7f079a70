import { reloadOrders } from '#/services/pay';
import type { MessageRecord } from '../chatRecords';
import { imStore } from '../imStore';
import { isOrderNews } from '../messageKinds';
import { myAccountGuid } from '../sessions/askServer';
import { isChatOnScreen } from '../sessions/currentSession';
import { _processNewFriends } from '../sessions/newSessions';
import { updateFriendToFirst } from '../sessions/sessionList';
import { _clearUnread, resetLastestMsgAndUnread } from '../sessions/unread';
import { takeIn } from './conversation';
import { joinHistory } from './history';
import { _sendMsgReadStatus } from './receipts';

/** Takes in a packet of new messages. Those of the chat on the screen are read at once; all others count as unread. */
export async function onmsg(records: readonly MessageRecord[]): Promise<void> {
  const isSameCustomer = imStore.watchCustomer();
  const senders = [...new Set(records.map(({ fromGuid }) => fromGuid))].filter(Boolean);
  await _processNewFriends(senders);
  if (!isSameCustomer()) return;
  if (records.some(isOrderNews)) reloadOrders('news');

  for (const sender of senders) {
    const own = records.filter(({ fromGuid }) => fromGuid === sender);
    const held = takeIn(sender, own);
    if (!isChatOnScreen(sender)) continue;
    void _sendMsgReadStatus(sender, held);
    // It may answer what she has written on another phone.
    void joinHistory(myAccountGuid(), sender);
    void _clearUnread(myAccountGuid(), sender).then((cleared) => (cleared ? bringToTop([sender]) : undefined));
  }
  const unseen = senders.filter((sender) => !isChatOnScreen(sender));
  if (unseen.length > 0) await bringToTop(unseen);
}

async function bringToTop(peers: string[]): Promise<void> {
  if (await resetLastestMsgAndUnread(myAccountGuid(), peers)) updateFriendToFirst(peers);
}
