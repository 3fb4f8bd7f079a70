import { TencentMapConfig } from '../settings/config';
import { type Pair, to } from '../to';
import { obj2Map, type Query, queryText } from './address';
import {
  exchange,
  failureOf,
  isGet,
  type RequestFailure,
  refusalIn,
  type ServiceResponse,
  warnWhenOffline,
} from './exchange';

export type { ServiceResponse };
export { obj2Map };

/** An ordered map for a GET, the JSON body for other methods, or the empty text for none. */
type RequestParams = Query | object | '';

export const HttpClient = { doRequest, obj2Map };

/** Resolves with the whole envelope, or rejects with a `RequestFailure`. With `tuple` it gives a pair instead. */
function doRequest<T = unknown>(
  base: string,
  path: string,
  method: string,
  params?: RequestParams,
  tuple?: false,
): Promise<ServiceResponse<T>>;
function doRequest<T = unknown>(
  base: string,
  path: string,
  method: string,
  params: RequestParams | undefined,
  tuple: true,
): Promise<Pair<ServiceResponse<T>, RequestFailure>>;
function doRequest(base: string, path: string, method: string, params: RequestParams = '', tuple = false): unknown {
  const reply = ask(base, path, method, params);
  return tuple ? to(reply) : reply;
}

async function ask(base: string, path: string, method: string, params: RequestParams): Promise<unknown> {
  warnWhenOffline();
  const isMapService = base === TencentMapConfig.BASE_URL;
  const entries = params instanceof Map ? params : obj2Map(params || {});
  const query = isGet(method) ? queryText(entries) : '';

  const answer = await exchange({
    url: base + path + query,
    method,
    params: params instanceof Map ? Object.fromEntries(params) : params,
    isMapService,
  }).catch(() => fail(500));
  if (answer.status !== 200) fail(answer.status);

  const body = await answer.read().catch(() => fail(500));
  // The map service has a status field of its own, which its client reads.
  const refusal = isMapService ? undefined : refusalIn(body);
  if (refusal) throw refusal;
  return body;
}

function fail(status: number): never {
  throw failureOf(status);
}
