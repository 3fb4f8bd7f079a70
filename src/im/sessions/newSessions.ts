import { log } from '#/core/log';
import { nimStore } from '#/core/nimStore';
import type { Agent } from '#/core/records/agent';
import { to } from '#/core/to';
import { AgentCustomerService } from '#/services/api/AgentCustomerService';
import { CustomerService } from '#/services/api/CustomerService';
import type { ChatSession } from '../chatRecords';
import { imStore } from '../imStore';
import { formerName, rememberNames } from './formerNames';
import { listedSession, selectCustomer, sessionWith } from './sessionList';
import { buildSysAccount, checkRobot } from './systemAccounts';

/** How the caller knows the agent: a page has the record, the chat screen one guid or both. */
type Acquaintance = { agent: Agent } | { agentGuid?: string; agentAccountGuid?: string };

/** Sessions that are being made, so that the same agent is bound once however many ask. */
const underWay = new Map<string, Promise<ChatSession | undefined>>();

/**
 * The session with an agent. When there is none, agent and customer are bound: behind her back when the record is
 * known, so that she can write without a line; else first, and nothing comes of it when that fails.
 */
export async function ensureSession(known: Acquaintance): Promise<ChatSession | undefined> {
  const session = findSession(known);
  if (session) return session;
  if ('agent' in known) {
    if (known.agent.guid) void to(addFriends(known.agent.guid));
    return addSession(known.agent, 'end');
  }

  const { agentGuid, agentAccountGuid } = known;
  // A notification has opened the app with this chat: the list is still to come.
  const notices = buildSysAccount().find((account) => account.agentAccountGuid === agentAccountGuid);
  if (notices) return listedSession(notices);
  if (agentAccountGuid && !agentGuid) {
    const isSameCustomer = imStore.watchCustomer();
    const known = await formerName(agentAccountGuid);
    if (!isSameCustomer()) return undefined;
    return known ? addSession({ accountGuid: agentAccountGuid, ...known }, 'end') : _addSessionList(agentAccountGuid);
  }
  if (!agentGuid) return undefined;
  return makeOnce(agentGuid, 'end', async (isSameCustomer) => {
    await addFriends(agentGuid);
    return isSameCustomer() ? (await CustomerService.getAgentDetialByGuid({ agentGuid })).data : undefined;
  });
}

/** The session that `ensureSession` would give without asking the server. */
export function findSession(known: Acquaintance): ChatSession | undefined {
  if ('agent' in known) return sessionWith(known.agent.accountGuid) ?? selectCustomer(known.agent.guid);
  return known.agentAccountGuid ? sessionWith(known.agentAccountGuid) : selectCustomer(known.agentGuid);
}

/** Gives each peer who has written and has no session one, on top. Tells who was new, found or not. */
export async function _processNewFriends(peers: readonly string[]): Promise<string[]> {
  const newPeers = [...new Set(peers)].filter(isNew);
  await Promise.all(newPeers.map(_addSessionList));
  return newPeers;
}

function isNew(peer: string): boolean {
  if (!imStore.sessionMap.has(peer)) return true;
  return imStore.sessionList.length > 0 && !checkRobot(peer) && !sessionWith(peer);
}

function _addSessionList(agentAccountGuid: string): Promise<ChatSession | undefined> {
  log.debug(`来新好友--${agentAccountGuid}`);
  return makeOnce(agentAccountGuid, 'top', async (isSameCustomer) => {
    await andAgentCustomer(agentAccountGuid);
    if (!isSameCustomer()) return undefined;
    const [failure, reply] = await to(CustomerService.getAgentByAccountGuid({ agentAccountGuid }));
    if (failure?.isUnanswered) return undefined;
    // An agent who has left keeps his conversation: what he wrote is counted, and must be there to read.
    return reply?.data ?? { accountGuid: agentAccountGuid, name: '经纪人', ...(await formerName(agentAccountGuid)) };
  });
}

function addFriends(agentGuid: string) {
  return AgentCustomerService.addAgentCustomer({ agentGuid, customerGuid: customerGuid() });
}

/** Binds a peer who has written to the customer. The session does not depend on it. */
async function andAgentCustomer(peer: string): Promise<void> {
  await to(CustomerService.andAgentCustomer(customerGuid(), peer));
}

function makeOnce(
  guid: string,
  place: 'top' | 'end',
  loadAgent: (isSameCustomer: () => boolean) => Promise<Agent | null | undefined>,
): Promise<ChatSession | undefined> {
  const key = `${customerGuid()} ${guid}`;
  const isSameCustomer = imStore.watchCustomer();
  const making =
    underWay.get(key) ??
    to(loadAgent(isSameCustomer)).then(([, agent]) => {
      underWay.delete(key);
      return agent && isSameCustomer() ? addSession(agent, place) : undefined;
    });
  underWay.set(key, making);
  return making;
}

/** A session or messages that have come meanwhile stay as they are. */
function addSession(agent: Agent, place: 'top' | 'end'): ChatSession | undefined {
  const peer = agent.accountGuid;
  const existing = sessionWith(peer);
  if (existing || !peer) return existing;

  const name = agent.name || agent.trueName || '';
  const session = listedSession({
    agentAvatar: agent.avatar ?? '',
    agentAccountGuid: peer,
    agentName: name,
    nickName: name,
    agentMobile: agent.mobile,
    agentGuid: agent.guid ?? '',
  });
  const { sessionList, sessionMap, friendsGuid, pulloffMsgStates } = imStore;
  if (!sessionMap.has(peer)) sessionMap.set(peer, []);
  // Who comes on top has written first, and perhaps more than has arrived here.
  pulloffMsgStates.set(peer, place === 'top');
  imStore.update({
    sessionList: place === 'top' ? [session, ...sessionList] : [...sessionList, session],
    friendsGuid: [...new Set([...friendsGuid, peer])],
  });
  rememberNames([session]);
  return session;
}

function customerGuid(): string {
  return nimStore.currentUserInfo.guid ?? '';
}
