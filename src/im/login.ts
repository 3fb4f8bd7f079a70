import { log } from '#/core/log';
import { forceLogout } from '#/core/session/logout';
import { SessionStorage } from '#/core/session/SessionStorage';
import { getCompanyConfig } from '#/core/settings/editions';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { to } from '#/core/to';
import { showFail, showInfo } from '#/platform/dialogs';
import { network } from '#/platform/network';
import { reloadOrders } from '#/services/pay';
import { oncall, oncallopt, repeatHangUp } from './call/calls';
import type { IMSDK } from './client/IMSDK';
import type { ClientCallbacks } from './client/SocketClient';
import { FULL_RETRY_NUMBER, imStore } from './imStore';
import { onReadStatusMsg } from './messages/receipts';
import { onmsg } from './messages/receiving';
import { resendLatest } from './messages/sending';
import { reloadAgentsIfFailed } from './sessions/agentSessions';
import { myAccountGuid } from './sessions/askServer';
import { isChatOnScreen, loadMissed } from './sessions/currentSession';
import { _clearUnread, loadUnread } from './sessions/unread';

/*
 * The states of the connection, as `imStore` shows them, and what ends each:
 *
 *                             the line drops    loginIM            logout
 *   down        neither mark  stays down        to logging in      the checks end
 *   logging in  `logining`    to down           is ignored         the checks end; the answer no longer counts
 *   logged in   `loginStaus`  to down           is ignored         the checks end; the server is told
 *
 * From a customer's login to the logout a check runs every three seconds, and logs in whenever the state is "down".
 */

const CHECK_EVERY_MS = 3000;
const LOGIN_LIMIT_MS = 12_000;
const INVALID_TOKEN = 400;

/** One try to connect and log in. Each has a client of its own. */
interface Attempt {
  token: string;
  accountGuid: string;
  onLoggedIn?: (loggedIn: true) => void;
  limit: ReturnType<typeof setTimeout>;
  client?: IMSDK;
}

interface Checks {
  timer?: ReturnType<typeof setTimeout>;
}

let lastAttempt: Attempt | undefined;
/** Kept beside `imObject`, because a reset of the store drops the client without closing it. */
let lastClient: IMSDK | undefined;
/** The running chain of checks. `_st` cannot tell: it is emptied while the chain goes on. */
let checks: Checks | undefined;
let hasToldOfError = false;

export async function loginIM(token: string, accountGuid: string, onLoggedIn?: Attempt['onLoggedIn']): Promise<void> {
  checkConnection();
  if (imStore.loginStaus || imStore.logining) return;
  imStore.update({ logining: true });
  const isSameCustomer = imStore.watchCustomer();
  const isWanted = () => isSameCustomer() && lastAttempt === attempt;
  const giveUp = () => isWanted() && imStore.update({ logining: false });

  clearTimeout(lastAttempt?.limit);
  const attempt: Attempt = { token, accountGuid, onLoggedIn, limit: setTimeout(giveUp, LOGIN_LIMIT_MS) };
  lastAttempt = attempt;

  try {
    // A visitor who never logs in never loads the client and its codec.
    const { IMSDK } = await import('./client/IMSDK');
    if (!isWanted()) return;
    const previous = lastClient;
    attempt.client = new IMSDK(HttpConfig.CORVELIM, callbacksOf(attempt));
    lastClient = attempt.client;
    imStore.update({ imObject: attempt.client, logining: true });
    previous?.dispose();
    previous?.clientStater.disconnect();
  } catch {
    if (!isWanted()) return;
    goDown(attempt);
    tellOfError();
  }
}

/** Logs in with the saved login, if there is one. Tells whether there was. */
export async function loginWithSavedToken(): Promise<boolean> {
  const chain = checks;
  const [, token] = await to(SessionStorage.getAccessToken());
  // After a logout the token is still saved for a moment.
  if (!token || !myAccountGuid() || !chain || chain !== checks) return false;
  void loginIM(token, myAccountGuid());
  return true;
}

/** The reconnect bar was tapped. */
export async function reLogin(): Promise<void> {
  hasToldOfError = false;
  if (await network.isConnected()) await loginWithSavedToken();
  else showFail('网络连接失败，请稍后再试');
}

/** Starts the reconnect checks, unless they run. They go on until `loginOut`. */
export function checkConnection(): void {
  if (checks) return;
  const chain: Checks = {};
  const arm = () => {
    chain.timer = setTimeout(check, CHECK_EVERY_MS);
    imStore.update({ _st: chain.timer });
  };
  const check = async () => {
    arm();
    if (imStore.loginStaus) return;
    const isConnected = await network.isConnected();
    if (chain !== checks || imStore.loginStaus) return;
    if (!isConnected) imStore.update({ retryNumber: -1 });
    else if (await loginWithSavedToken()) imStore.update({ retryNumber: imStore.retryNumber - 1 });
  };
  checks = chain;
  arm();
}

export function loginOut(accountGuid: string | undefined): void {
  clearTimeout(checks?.timer);
  clearTimeout(lastAttempt?.limit);
  checks = undefined;
  hasToldOfError = false;
  sendLogout(accountGuid ?? '', 'loginOut退出');
}

/** Gives up the connection, not the login: the checks go on. */
function exit(accountGuid: string): void {
  imStore.update({ _st: '' });
  sendLogout(accountGuid, 'exit退出');
}

/** The server answers by closing the connection. */
function sendLogout(accountGuid: string, reason: string): void {
  const client = imStore.imObject;
  if (!client) return;
  log.debug(reason);
  client.loginout(accountGuid).catch(() => client === imStore.imObject && imStore.update({ loginStaus: false }));
}

function isCurrent({ client }: Attempt): boolean {
  return client === imStore.imObject;
}

/** A client that has been replaced or dropped may still speak. Nothing it says counts. */
function callbacksOf(attempt: Attempt): ClientCallbacks {
  const whileCurrent =
    <Arguments extends unknown[]>(handle: (...values: Arguments) => unknown) =>
    (...values: Arguments) => {
      if (isCurrent(attempt)) handle(...values);
    };

  return {
    onconnect: whileCurrent(() => logIn(attempt)),
    ondisconnect: whileCurrent(() => {
      goDown(attempt);
      imStore.update({ retryNumber: imStore.retryNumber - 1 });
    }),
    heartbeatdisconnect: whileCurrent(() => {
      log.debug('心跳未收到断开');
      exit(attempt.accountGuid);
      goDown(attempt);
    }),
    onerror: whileCurrent(() => {
      goDown(attempt);
      tellOfError();
    }),
    onmsg: whileCurrent(({ data }) => onmsg(data)),
    onReadStatusMsg: whileCurrent(({ data }) => onReadStatusMsg(data.fromGuid, data)),
    oncall: whileCurrent(({ data }) => oncall(data)),
    oncallopt: whileCurrent(({ data }) => oncallopt(data)),
  };
}

async function logIn(attempt: Attempt): Promise<void> {
  const { client, token, accountGuid } = attempt;
  const isConnected = await network.isConnected();
  if (!client || !isCurrent(attempt)) return;
  if (!isConnected) {
    goDown(attempt);
    showInfo('当前设备网络不佳,请稍后再试');
    return;
  }

  const [refusal] = await to(client.login(token, accountGuid, getCompanyConfig().keyMode));
  if (!isCurrent(attempt)) return;
  if (refusal) {
    goDown(attempt);
    if (refusal.code === INVALID_TOKEN) await forceLogout();
    return;
  }

  clearTimeout(attempt.limit);
  hasToldOfError = false;
  imStore.update({ loginStaus: true, inited: true, logining: false, retryNumber: FULL_RETRY_NUMBER });
  void catchUp(accountGuid);
  attempt.onLoggedIn?.(true);
}

/** Follows every login, whoever asked for it. */
async function catchUp(me: string): Promise<void> {
  void repeatHangUp();
  reloadAgentsIfFailed();
  resendLatest();
  // Without sessions there is nothing to count yet; the counts follow the sessions.
  if (imStore.sessionList.length === 0) return;
  // Nobody has told the open pages what has happened to her orders meanwhile.
  reloadOrders('news');
  const isSameCustomer = imStore.watchCustomer();
  const peer = imStore.currentSessionCustomerGuid;
  if (isChatOnScreen(peer) && (await loadMissed(peer))) await _clearUnread(me, peer);
  if (isSameCustomer()) await loadUnread();
}

function goDown(attempt: Attempt): void {
  clearTimeout(attempt.limit);
  imStore.update({ logining: false, loginStaus: false, _st: '' });
  for (const { agentAccountGuid } of imStore.sessionList) imStore.pulloffMsgStates.set(agentAccountGuid, true);
}

/** Once, not at every check while the server is down. */
function tellOfError(): void {
  if (!hasToldOfError) showInfo('[连接服务器失败]');
  hasToldOfError = true;
}
