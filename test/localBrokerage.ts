import type { LoginResult } from '#/core/records/customer';
import { type RunningBrokerage, startBrokerage } from '../backend/server';

interface Answer<T> {
  status: number;
  code: number;
  message: string;
  data: T;
}

/** Calls a brokerage over HTTP as the app does. A path that does not begin with `/test` lies below `/api`. */
export function caller(origin: () => string, headers: Record<string, string> = {}) {
  const by =
    (method: string) =>
    async <T = unknown>(path: string, fields?: object): Promise<Answer<T>> => {
      const query = method === 'GET' && fields ? `?${queryOf(fields)}` : '';
      const response = await fetch(`${origin()}${path.startsWith('/test') ? '' : '/api'}${path}${query}`, {
        method,
        headers: { 'Content-Type': 'application/json;charset=UTF-8', ...headers },
        body: method === 'GET' ? undefined : JSON.stringify(fields),
      });
      return { status: response.status, ...(await response.json()) };
    };
  return { get: by('GET'), post: by('POST'), put: by('PUT'), delete: by('DELETE') };
}

export type Caller = ReturnType<typeof caller>;

/** One brokerage for the tests of a file, back at its seed before each. */
export function localBrokerage() {
  let running: RunningBrokerage;
  beforeAll(async () => {
    running = await startBrokerage({ quiet: true });
  });
  beforeEach(() => running.brokerage.reset());
  afterAll(() => running.close());

  const origin = () => running.origin;
  const guest = caller(origin);
  return {
    origin,
    brokerage: () => running.brokerage,
    guest,
    /** As the browser's stand-in for WeChat reports a card that has gone out. */
    sendInWechat: (link: string) =>
      fetch(`${origin()}/wechatShare/sent`, { method: 'POST', body: JSON.stringify({ link }) }),
    /** The demo customer, or whoever has this number. */
    async logIn(mobile?: string, headers: Record<string, string> = {}) {
      const { data } = await guest.post<LoginResult>('/test/login', { mobile });
      return caller(origin, { ...headers, Authorization: data[0]?.accessToken ?? '' });
    },
  };
}

function queryOf(fields: object) {
  return new URLSearchParams(Object.entries(fields).map(([name, value]) => [name, String(value)]));
}
