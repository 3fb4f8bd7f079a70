/*
 * Sends one request through `exchange` and folds the outcome into a pair, with the failure first
 * or the body second. A 401 is settled before the body is read, then comes a refusal found in the
 * body, and what throws on the way there becomes failure 500. The verb helpers only fix the
 * method.
 */
import { HttpConfig } from '../settings/HttpConfig';
import type { Pair } from '../to';
import { getParams, obj2Map } from './address';
import {
  exchange,
  failureOf,
  isGet,
  type RequestFailure,
  refusalIn,
  type ServiceResponse,
  unansweredBy,
  warnWhenOffline,
} from './exchange';

/** Calls a literal path under the API root. It never rejects. */
export async function request<T = unknown>(
  method: string,
  path: string,
  params?: object | null,
): Promise<Pair<ServiceResponse<T>, RequestFailure>> {
  await warnWhenOffline();
  const query = isGet(method) ? getParams(obj2Map(params)) : '';
  try {
    const answer = await exchange({ url: HttpConfig.BASEURL + path + query, method, params });
    if (answer.status === 401) return [failureOf(401), undefined];

    const body = await answer.read();
    const refusal = refusalIn(body);
    if (!refusal) return [undefined, body as ServiceResponse<T>];
    // Spread last, so a field from `unansweredBy` wins over one of the same name in the refusal.
    return [{ ...refusal, ...unansweredBy(answer.status) }, undefined];
  } catch {
    return [failureOf(500), undefined];
  }
}

const withMethod =
  (method: string) =>
  <T = unknown>(path: string, params?: object | null) =>
    request<T>(method, path, params);

export const GET = withMethod('GET');
export const POST = withMethod('POST');
export const PUT = withMethod('PUT');
export const DELETE = withMethod('DELETE');
export const PATCH = withMethod('PATCH');
