import { isRecord } from '#/core/isRecord';
import { list, text } from '#/core/readers';
import { readJson } from '#/core/readJson';
import { type Failure, to } from '#/core/to';
import { showToast } from '#/platform/dialogs';
import type { MessageRecord } from '../chatRecords';
import { isRefusal } from '../client/EventBus';
import { imStore } from '../imStore';
import { messagesOf } from '../messages/conversation';
import { IMSESSIONTABLENAME, queryImMsgByGuid, writeToRealmFromTable } from '../tables/localTables';
import { askServer, myAccountGuid } from './askServer';
import { _processNewFriends } from './newSessions';
import { friendsListToSort, updateLastMsg, updateSession } from './sessionList';

/** Refreshes last messages and unread counts, orders the list by them, and looks for peers that it lacks. */
export async function loadUnread(peers = imStore.friendsGuid, sync = true): Promise<void> {
  if (!(await resetLastestMsgAndUnread(myAccountGuid(), peers))) return;
  friendsListToSort();
  if (sync) await syncFridends();
}

/** Adds sessions for the peers that the server knows and the list lacks. */
export async function syncFridends(): Promise<void> {
  const isSameCustomer = imStore.watchCustomer();
  const friends = await askServer((client) => client.syncFriends(myAccountGuid()));
  const newPeers = await _processNewFriends(list(text)(friends?.msg?.data)?.filter(Boolean) ?? []);
  if (newPeers.length > 0 && isSameCustomer()) await loadUnread(newPeers, false);
}

/** Asks for the last message, then for the unread count, of each peer. Tells whether both came. */
export async function resetLastestMsgAndUnread(me: string, peers: readonly string[]): Promise<boolean> {
  const lastMessages = await getLastMsg(me, peers);
  if (!lastMessages) return false;
  for (const message of lastMessages) {
    const { guid, fromGuid, targetGuid, time, contentType, data } = message;
    void keepNews(message);
    const peer = String(fromGuid === me ? targetGuid : fromGuid);
    const known = { guid: String(guid ?? ''), time: Number(time) || undefined, contentType, data };
    const newest = messagesOf(peer).at(-1);
    // What she has written since is still on its way. A picture takes long enough for an answer to overtake it.
    const isNewer = newest?.status === 'sending' && (newest.provisional || newest.guid > known.guid);
    updateLastMsg(peer, isNewer ? newest : known);
  }

  const counts = await _resetUnread(me, peers);
  if (!counts) return false;
  for (const { fromGuid, unReadCount } of counts) {
    updateSession(String(fromGuid), { unreadCount: Number(unReadCount) || 0 });
  }
  // The server's own total also counts whom no row shows.
  imStore.update({ globalUnread: imStore.sessionList.reduce((sum, { unreadCount = 0 }) => sum + unreadCount, 0) });
  return true;
}

/** So that the list also shows without a network what she has read in it. What the phone has already, it knows better. */
async function keepNews(message: Partial<MessageRecord>): Promise<void> {
  const [, stored] = await to(queryImMsgByGuid(String(message.guid)));
  if (stored === null) void to(writeToRealmFromTable(message, IMSESSIONTABLENAME));
}

export async function _clearUnread(me: string, peer: string): Promise<boolean> {
  return Boolean(await askServer((client) => client.clearUnread(me, [peer])));
}

async function getLastMsg(me: string, peers: readonly string[]) {
  const answer = await askServer((client) => client.pullLastMsg(me, peers));
  return answer && recordsIn(answer.msg?.data);
}

/** Gives the count of each peer. */
async function _resetUnread(me: string, peers: readonly string[]) {
  const answer = await askServer((client) => client.getUnread(me, peers), showRefusal);
  return answer && recordsIn(answer.msg?.data);
}

function recordsIn(jsonTexts: unknown): Record<string, unknown>[] {
  return (list(text)(jsonTexts) ?? []).map(readJson).filter(isRecord);
}

/** A failure of the line is the reconnect bar's to tell. */
function showRefusal(failure: Failure): void {
  if (isRefusal(failure) && failure.msg) showToast(failure.msg);
}
