import { nimStore } from '#/core/nimStore';
import { messaging } from '#/core/session/messaging';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { storage } from '#/core/storage';
import { removeItem } from '#/core/storedItems';
import type { MessageRecord } from '#/im/chatRecords';
import { imStore } from '#/im/imStore';
import { connectMessaging } from '#/im/messaging';
import { clearAllFromRealm, IMSESSIONTABLENAME } from '#/im/tables/localTables';
import { removeLoading } from '#/platform/dialogs';
import { openScreens } from './screens';
import { scriptServer, settle } from './scriptedServer';
import { messageGuid, scriptSocket } from './scriptedSocket';

export const NOW = 1_700_000_000_750;

/** The agent whose account is `account`. */
export const agentOf = (account: string) => ({
  guid: `agent-${account}`,
  accountGuid: account,
  name: `经纪人${account}`,
});

/** A customer with the account "me" who knows the agents "a" and "b", before scripted servers and on a fake clock. */
export async function messagingScene() {
  jest.useRealTimers();
  messaging.end(undefined);
  await clearAllFromRealm(IMSESSIONTABLENAME);
  removeLoading();
  await removeItem('DRAFTS');
  jest.useFakeTimers({ now: NOW });
  connectMessaging();

  const api = scriptServer();
  const socket = scriptSocket();
  const screens = openScreens();
  const known = ['a', 'b'].map((account) => ({ agentAccountGuid: account, agentGuid: `agent-${account}` }));
  api.answer(HttpConfig.CUSTOMER_AGENT_SHIP, { records: known });
  api.answer(HttpConfig.GET_AGENT_DETAIL, ({ path }) => agentOf(path.split('agent-').at(-1) ?? ''));
  api.answer(HttpConfig.ADD_AGENT_CUSTOMER, true);
  api.answer(HttpConfig.AND_AGENT_CUSTOMER, true);
  api.answer(HttpConfig.GET_AGENT_BYACCOUNTGUID, ({ url }) => agentOf(url.at(-1) ?? ''));

  async function logIn(accountGuid = 'me') {
    await storage.save({ key: 'token', data: `token-${accountGuid}` });
    nimStore.update({
      resetLogin: false,
      currentUserInfo: { guid: `customer-${accountGuid}`, accountGuid, name: '小林' },
    });
    messaging.login(`token-${accountGuid}`, accountGuid);
    messaging.loadAgentSessions('login');
    await pass(200);
  }
  return { api, socket, screens, logIn };
}

export type MessagingScene = Awaited<ReturnType<typeof messagingScene>>;

export async function pass(ms: number): Promise<void> {
  await settle();
  await jest.advanceTimersByTimeAsync(ms);
  await settle();
}

/** A text to the customer, as the server delivers it. Its number gives guid, text and time. */
export function messageFrom(fromGuid: string, number: number, fields: Partial<MessageRecord> = {}): MessageRecord {
  const kind = { sessionType: 1, contentType: 1, extension: '', actions: '', readStatus: 0 };
  const time = NOW - 100_000 + number;
  return { guid: messageGuid(number), fromGuid, targetGuid: 'me', time, data: `${number}`, ...kind, ...fields };
}

/** A conversation in short: each message's text, with its state when it was written here. */
export function conversation(peer: string): string[] {
  return (imStore.sessionMap.get(peer) ?? []).map(({ data, status }) => (status ? `${data}: ${status}` : data));
}

/** The same without the states. */
export function sentTo(peer: string): string[] {
  return (imStore.sessionMap.get(peer) ?? []).map(({ data }) => data);
}
