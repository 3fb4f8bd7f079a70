import { rowsOf } from '#/core/rows';
import { to } from '#/core/to';
import { showToast } from '#/platform/dialogs';
import { CustomerService } from '#/services/api/CustomerService';
import type { ChatSession } from '../chatRecords';
import { imStore } from '../imStore';
import { rememberNames } from './formerNames';
import { listedSession } from './sessionList';
import { buildSysAccount } from './systemAccounts';
import { loadUnread } from './unread';

/** Milliseconds from the server's answer to the sessions, and from there to their unread counts. */
const DELAYS = {
  restore: { sessions: 500, unread: 0 },
  login: { sessions: 0, unread: 200 },
};

/** Loads the customer's agents and makes the session list of them. */
export async function loadAgentSessions(after: keyof typeof DELAYS): Promise<void> {
  const isSameCustomer = imStore.watchCustomer();
  const later = (ms: number, run: () => unknown) => (ms ? setTimeout(() => isSameCustomer() && run(), ms) : run());
  imStore.update({ agentsFailed: false });
  const [error, reply] = await to(CustomerService.getCustomerAgents({ page: 1, itemsPerPage: -1 }));
  if (!isSameCustomer()) return;
  if (error) {
    imStore.update({ agentsFailed: true });
    showToast(error.msg);
    return;
  }
  later(DELAYS[after].sessions, () => {
    getFriends(rowsOf(reply.data));
    later(DELAYS[after].unread, () => loadUnread());
  });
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
    byPeer.set(peer, listedSession({ ...record, ...texts, agentAccountGuid: peer }));
    if (!imStore.sessionMap.has(peer)) imStore.sessionMap.set(peer, []);
    // Also for a peer whose newest message has come before this list: there may be earlier ones.
    if (!imStore.pulloffMsgStates.has(peer)) imStore.pulloffMsgStates.set(peer, true);
  }
  imStore.update({ sessionList: [...byPeer.values()], friendsGuid: [...byPeer.keys()] });
  void rememberNames(imStore.sessionList.filter(({ roles }) => !roles));
}
