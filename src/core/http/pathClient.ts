import { HttpConfig } from '../settings/HttpConfig';
import type { Pair } from '../to';
import { getParams, obj2Map } from './address';
import {
  exchange,
  isGet,
  REQUEST_FAILED,
  refusalIn,
  type ServiceResponse,
  UNANSWERED,
  warnWhenOffline,
} from './exchange';

/** Calls a literal path under the API root. It never rejects, and a refusal's text stands under `message`. */
export async function request<T = unknown>(
  method: string,
  path: string,
  params?: object | null,
): Promise<Pair<ServiceResponse<T>>> {
  await warnWhenOffline();
  const query = isGet(method) ? getParams(obj2Map(params)) : '';
  try {
    const answer = await exchange({ url: HttpConfig.BASEURL + path + query, method, params });
    if (answer.status === 401) return [{ code: 401, msg: REQUEST_FAILED }, undefined];

    const body = await answer.read();
    const refusal = refusalIn(body);
    if (!refusal) return [undefined, body as ServiceResponse<T>];
    return [{ ...refusal, ...(answer.status >= 500 && UNANSWERED) }, undefined];
  } catch (cause) {
    return [Object.assign(new Error(REQUEST_FAILED, { cause }), UNANSWERED), undefined];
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
