import { closeAlert, openDialogs, removeLoading, showInfo } from '#/platform/dialogs';
import { network } from '#/platform/network';
import { isRecord } from '../isRecord';
import { isLoggedIn } from '../nimStore';
import { showOnItsWay } from '../onItsWay';
import { forceLogout, offerLogin } from '../session/logout';
import { SessionStorage } from '../session/SessionStorage';
import { getCompanyConfig } from '../settings/editions';
import { to } from '../to';
import { fetchText } from './fetchText';
import { requestLog } from './requestLog';

/** The envelope of every answer of the API server. */
export interface ServiceResponse<T = unknown> {
  code: number;
  message?: string;
  data?: T;
}

interface Outgoing {
  url: string;
  /** In any case of letters. */
  method: string;
  /** The body, unless the method is GET: then they stand in `url` already. */
  params: unknown;
  /** The map service is no server of the brokerage: it gets no token, and its 401 says nothing about the login. */
  isMapService?: boolean;
}

interface Incoming {
  status: number;
  /** Rejects when the body is no JSON. */
  read(): Promise<unknown>;
}

/** How a request fails: the code and text of a refused envelope; otherwise the HTTP status, or 500. */
export interface RequestFailure {
  code: number;
  msg: string;
  isUnanswered?: boolean;
}

const COUNT_FIELD = /^(total|count)$|Count$/;

/** One request with the headers of all. Rejects when no answer comes; a 401 ends the login. */
export async function exchange({ url, method, params, isMapService }: Outgoing): Promise<Incoming> {
  const token = await savedToken();
  const [, account] = await to(SessionStorage.getAccount());
  const { uniqueApp, mode } = getCompanyConfig();

  const answer = fetchText(url, {
    method: method.toUpperCase(),
    headers: {
      Accept: 'application/json',
      ...(!isMapService && { Authorization: token }),
      UniqueApp: String(uniqueApp),
      'Content-Type': 'application/json;charset=UTF-8',
      'USER-MODE': mode,
    },
    body: isGet(method) || !params ? undefined : JSON.stringify(params),
  });
  const { status, text } = await (isGet(method) || asksForPage(params) ? answer : showOnItsWay(answer));
  if (status === 401 && !isMapService) {
    await endLoginOf(token);
    takeBackNextMessages();
  }

  return {
    status,
    async read() {
      const response: unknown = JSON.parse(text);
      if (account?.devLogIP) requestLog(account.devLogIP, { url, method, params, response });
      return withoutHoles(response);
    },
  };
}

export function isGet(method: string): boolean {
  return method.toUpperCase() === 'GET';
}

/** Long queries go out as POST, too: they submit nothing. */
function asksForPage(params: unknown): boolean {
  return isRecord(params) && 'itemsPerPage' in params;
}

/** Why the server refused; nothing when the body is an envelope whose `code` is the number 0. */
export function refusalIn(body: unknown): RequestFailure | undefined {
  const { code, message }: Partial<ServiceResponse> = isRecord(body) ? body : {};
  return code === 0 ? undefined : { code: code ?? 500, msg: message || '网络错误' };
}

/** For a response that is no envelope, or none at all. */
export function failureOf(status: number): RequestFailure {
  return { code: status, msg: '请求错误', ...unansweredBy(status) };
}

/** No connection, a broken server or an unreadable response: the request may have been carried out all the same. */
export function unansweredBy(status: number): Pick<RequestFailure, 'isUnanswered'> {
  return status >= 500 ? { isUnanswered: true } : {};
}

/** Only warns: the request goes out all the same. */
export async function warnWhenOffline(): Promise<void> {
  if (!(await network.isConnected())) showInfo('当前设备无网络！', 1.5);
}

/**
 * Servers write `null` into a list for a record that has gone since. No screen can draw that, so it is left out here.
 * A row of figures keeps its gaps, since there the position has a meaning. A field that is `null` is missing, so that its
 * default holds and no screen reads "null"; so is a count that is a record or a list.
 */
function withoutHoles(value: unknown): unknown {
  if (Array.isArray(value)) {
    if (value.some((entry) => typeof entry === 'number')) return value;
    return value.filter((entry) => entry !== null).map(withoutHoles);
  }
  if (!isRecord(value)) return value;
  for (const [field, entry] of Object.entries(value)) {
    if (typeof entry !== 'object') continue;
    value[field] = entry === null || COUNT_FIELD.test(field) ? undefined : withoutHoles(entry);
  }
  return value;
}

/** The login page says enough: what the caller of the request tells of its failure would lie over it. */
function takeBackNextMessages(): void {
  const toasts = [...openDialogs.toasts];
  const alerts = [...openDialogs.alerts];
  setTimeout(() => {
    for (const toast of [...openDialogs.toasts]) if (!toasts.includes(toast)) removeLoading(toast.key);
    for (const alert of [...openDialogs.alerts]) if (!alerts.includes(alert)) closeAlert(alert.key);
  }, 0);
}

async function endLoginOf(refusedToken: string): Promise<void> {
  if (!refusedToken && !isLoggedIn()) return offerLogin();
  // The late answer to a request of an earlier login must not throw out the customer who has logged in since.
  const token = await savedToken();
  if (!token || token === refusedToken) forceLogout();
}

async function savedToken(): Promise<string> {
  const [, token] = await to(SessionStorage.getAccessToken());
  // A damaged token that no header can carry would fail every request, the next login included.
  return typeof token === 'string' && /^[ -~]*$/.test(token) ? token : '';
}
