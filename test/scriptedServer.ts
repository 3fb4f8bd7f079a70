import { readJson } from '#/core/readJson';

export interface RecordedRequest {
  method: string;
  url: string;
  /** The address without origin and query. */
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  /** The body, read as JSON when it is JSON. */
  body: unknown;
}

/** A request that waits until the test answers it. */
export interface HeldRequest extends RecordedRequest {
  answer(data?: unknown): Promise<void>;
  refuse(code?: number, message?: string): Promise<void>;
  drop(): Promise<void>;
}

interface Reply {
  status: number;
  body: unknown;
}

type Script = (request: RecordedRequest) => Reply | Promise<Reply>;

const success = (data: unknown): Reply => ({ status: 200, body: { code: 0, data } });
const refusal = (code = 500, message = '服务器开小差了'): Reply => ({ status: 200, body: { code, message } });
const noConnection = () => new TypeError('Network request failed');

/**
 * Puts a server in place of `fetch` that records every request and answers as the test says. Paths are those of
 * `HttpConfig`, placeholders and all; the newest script for a path counts, and a path without one gets a 404.
 */
export function scriptServer() {
  const requests: RecordedRequest[] = [];
  const scripts: [pattern: RegExp, script: Script][] = [];
  const script = (path: string, run: Script) => void scripts.unshift([patternOf(path), run]);

  globalThis.fetch = (async (url: string, init: RequestInit = {}) => {
    const request = record(String(url), init);
    requests.push(request);
    const run = scripts.find(([pattern]) => pattern.test(request.path))?.[1];
    const { status, body } = (await run?.(request)) ?? { status: 404, body: '' };
    const text = async () => (typeof body === 'string' ? body : JSON.stringify(await body));
    return { status, ok: status < 300, text, json: async () => JSON.parse(await text()) };
  }) as typeof fetch;

  return {
    requests,
    requestsTo: (path: string) => requests.filter((request) => patternOf(path).test(request.path)),
    /** Answers with `data` in a good envelope; a function is asked for each request. */
    answer: (
      path: string,
      data?: ((request: RecordedRequest) => unknown) | object | string | number | boolean | null,
    ) => script(path, (request) => success(typeof data === 'function' ? data(request) : data)),
    refuse: (path: string, code?: number, message?: string) => script(path, () => refusal(code, message)),
    /** Answers with any status and body; a text goes out as it is, and a promise keeps the rest of the answer back. */
    respond: (path: string, status: number, body: unknown = '') => script(path, () => ({ status, body })),
    drop: (path: string) => script(path, () => Promise.reject(noConnection())),
    /** Leaves requests waiting; the returned list fills as they come. */
    hold(path: string): HeldRequest[] {
      const held: HeldRequest[] = [];
      script(
        path,
        (request) =>
          new Promise((resolve, reject) => {
            held.push({
              ...request,
              answer: (data) => settle(() => resolve(success(data))),
              refuse: (code, message) => settle(() => resolve(refusal(code, message))),
              drop: () => settle(() => reject(noConnection())),
            });
          }),
      );
      return held;
    },
  };
}

/** Lets every chain of promises run to its end, without moving the clock. */
export async function settle(first?: () => void): Promise<void> {
  first?.();
  for (let step = 0; step < 300; step++) await Promise.resolve();
}

/** Moves the fake clock in one go, then lets the promises settle. */
export const wait = (ms: number) => settle(() => jest.advanceTimersByTime(ms));

/** The same, but promises also settle between the timers: a timer that is set after a reply fires too. */
export const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms).then(() => settle());

function patternOf(path: string): RegExp {
  const [withoutQuery = ''] = path.split('?');
  return new RegExp(`${withoutQuery.replace(/\{\w+\}/g, '[^/]*')}$`);
}

function record(url: string, { method = 'GET', headers = {}, body }: RequestInit): RecordedRequest {
  const [address = '', search = ''] = url.split(/\?(.*)/s);
  return {
    method,
    url,
    path: address.replace(/^\w+:\/\/[^/]*/, ''),
    query: Object.fromEntries(new URLSearchParams(search)),
    headers: headers as Record<string, string>,
    body: readJson(body) ?? body,
  };
}
