import { rowsOf } from '#/core/rows';
import { to } from '#/core/to';
import { showToast } from '#/platform/dialogs';
import { CustomerService } from '#/services/api/CustomerService';
import type { ChatSession } from '../chatRecords';
import { imStore } from '../imStore';
import { messagesOf } from '../messages/conversation';
import { queryHistoryFromRealm } from '../tables/localTables';
import { myAccountGuid } from './askServer';
import { formerSessions, rememberNames } from './formerNames';
import { friendsListToSort, listedSession, sessionWith, updateLastMsg } from './sessionList';
import { buildSysAccount } from './systemAccounts';
import { loadUnread } from './unread';

/** Milliseconds from the server's answer to the sessions, and from there to their unread counts. */
const DELAYS = {
  restore: { sessions: 500, unread: 0 },
  login: { sessions: 0, unread: 200 },
};

/** Loads the customer's agents and makes the session list of them. */
export async function loadAgentSessions(after: keyof typeof DELAYS, restored?: Promise<void>): Promise<void> {
  const isSameCustomer = imStore.watchCustomer();
  const later = (ms: number, run: () => unknown) => (ms ? setTimeout(() => isSameCustomer() && run(), ms) : run());
  imStore.update({ agentsFailed: false });
  const shown = imStore.sessionList.length === 0 ? showStoredSessions() : undefined;
  void showUnsentSessions(Promise.all([shown, restored]));
  const [error, reply] = await to(CustomerService.getCustomerAgents({ page: 1, itemsPerPage: -1 }));
  if (!isSameCustomer()) return;
  if (error) {
    imStore.update({ agentsFailed: true });
    showToast(error.msg);
    return;
  }
  later(DELAYS[after].sessions, () => {
    getFriends(rowsOf(reply.data));
    friendsListToSort();
    later(DELAYS[after].unread, () => loadUnread());
  });
}

/** The conversations that lie on the phone, at once: the servers may be slow, or out of reach. */
async function showStoredSessions(): Promise<void> {
  const me = myAccountGuid();
  const isSameCustomer = imStore.watchCustomer();
  const sessions = [...buildSysAccount(), ...(await formerSessions())];
  const newest = await Promise.all(
    sessions.map(({ agentAccountGuid }) => to(queryHistoryFromRealm(agentAccountGuid, me, '', 1))),
  );
  if (!isSameCustomer() || imStore.sessionList.length > 0) return;

  const stored = sessions.filter((_, place) => newest[place]?.[1]);
  if (stored.length === 0) return;
  getFriends(stored);
  for (const [, [message] = []] of newest) {
    if (message) updateLastMsg(message.fromGuid === me ? message.targetGuid : message.fromGuid, message);
  }
  friendsListToSort();
}

/** Whom she has only written to without reception: neither the phone's table nor the servers know of it. */
async function showUnsentSessions(inMemory: Promise<unknown>): Promise<void> {
  const isSameCustomer = imStore.watchCustomer();
  await inMemory;
  const former = await formerSessions();
  const unsent = former.filter(
    ({ agentAccountGuid: peer }) => !sessionWith(peer)?.lastTime && messagesOf(peer).length > 0,
  );
  if (!isSameCustomer() || unsent.length === 0) return;
  // Where the servers' list has named him meanwhile, it knows him better.
  getFriends(unsent.filter(({ agentAccountGuid: peer }) => !sessionWith(peer)));
  for (const { agentAccountGuid: peer } of unsent) {
    const newest = messagesOf(peer).at(-1);
    if (newest) updateLastMsg(peer, newest);
  }
  friendsListToSort();
}

export function reloadAgentsIfFailed(): void {
  if (imStore.agentsFailed) void loadAgentSessions('login');
}

/** Builds the session list anew: the system accounts, the agents, and whom she has written to meanwhile. */
export function getFriends(agents: readonly Partial<ChatSession>[]): void {
  const byPeer = new Map<string, ChatSession>();
  for (const record of [...buildSysAccount(), ...agents, ...imStore.sessionList]) {
    const peer = record.agentAccountGuid;
    if (!peer || byPeer.has(peer)) continue;
    const { agentGuid, agentName, agentAvatar } = record;
    const texts = { agentGuid: agentGuid ?? '', agentName: agentName ?? '', agentAvatar: agentAvatar ?? '' };
    // What was said last stays until the messaging server tells more.
    byPeer.set(peer, listedSession({ ...sessionWith(peer), ...record, ...texts, agentAccountGuid: peer }));
    if (!imStore.sessionMap.has(peer)) imStore.sessionMap.set(peer, []);
    // Also for a peer whose newest message has come before this list: there may be earlier ones.
    if (!imStore.pulloffMsgStates.has(peer)) imStore.pulloffMsgStates.set(peer, true);
  }
  imStore.update({ sessionList: [...byPeer.values()], friendsGuid: [...byPeer.keys()] });
  void rememberNames(imStore.sessionList.filter(({ roles }) => !roles));
}
