import { TencentMapConfig } from '../settings/config';
import { obj2Map, type Query, queryText } from './address';
import { exchange, failureOf, isGet, refusalIn, type ServiceResponse, unansweredBy, warnWhenOffline } from './exchange';

export type { ServiceResponse };
export { obj2Map };

/** An ordered map for a GET, the JSON body for other methods, or the empty text for none. */
type RequestParams = Query | object | '';

/** What some parts of the API have otherwise. */
export interface Manner {
  /** The query names an entry without a value, too. */
  keepsEmpty?: true;
  /** An envelope counts with any status, so the text of a refusal arrives. Otherwise only 200 brings one. */
  readsAnyStatus?: true;
}

export const HttpClient = { doRequest, obj2Map };

/** The one way to the servers. Resolves with the whole envelope, or rejects with a `RequestFailure`. */
async function doRequest<T = unknown>(
  base: string,
  path: string,
  method: string,
  params: RequestParams = '',
  { keepsEmpty, readsAnyStatus }: Manner = {},
): Promise<ServiceResponse<T>> {
  warnWhenOffline();
  const isMapService = base === TencentMapConfig.BASE_URL;
  const entries = params instanceof Map ? params : obj2Map(params || {});
  const query = isGet(method) ? queryText(entries, keepsEmpty) : '';

  const { status, read } = await exchange({
    url: base + path + query,
    method,
    params: params instanceof Map ? Object.fromEntries(params) : params,
    isMapService,
  }).catch(() => fail(500));
  if (status === 401 || (status !== 200 && !readsAnyStatus)) fail(status);

  const body = await read().catch(() => fail(500));
  // The map service has a status field of its own, which its client reads.
  const refusal = isMapService ? undefined : refusalIn(body);
  if (refusal) throw { ...refusal, ...unansweredBy(status) };
  return body as ServiceResponse<T>;
}

function fail(status: number): never {
  throw failureOf(status);
}
