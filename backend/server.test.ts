/*
 * Drives the running server over HTTP: refusals, odd input, logins, the test controls, ordered
 * faults, cross-origin calls, notifications and restarts. Most tests talk to the brokerage of
 * `localBrokerage` as a guest or a logged-in customer, and steer its clock and faults through the
 * `/test` paths. The tests of who may use those controls build a bare server and inject requests,
 * and the last test starts and restarts a brokerage of its own on a temporary file.
 */
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import fastify from 'fastify';
import type { LoginResult } from '#/core/records/customer';
import { caller, localBrokerage } from '#test/localBrokerage';
import { Brokerage } from './brokerage';
import { controls } from './controls/controls';
import { operations } from './operations';
import { DEMO_CUSTOMER } from './seed/customers';
import { startBrokerage } from './server';

const { guest, logIn, origin } = localBrokerage();
const ME = '/auth/appClientCustomer/me';
const CITIES = '/wechat/location/allCity/tree';

// With its quotes the second body is 2 ** 20 + 2 bytes, just over one mebibyte.
test.each([
  ['a body that is no JSON', '/api/real/customer/realhouse/page/v2', '{"page":', 400],
  ['a body that is too large', '/api/real/customer/realhouse/page/v2', `"${'x'.repeat(2 ** 20)}"`, 413],
  ['a body nested without end', '/api/real/customer/buyHouse', `${'['.repeat(1e5)}${']'.repeat(1e5)}`, 400],
  ['a broken escape in the path', '/api/real/%zz', '{}', 400],
  ['an unknown operation', '/api/real/nothing', '{}', 501],
])('%s is refused in the envelope', async (_, path, body, code) => {
  const response = await fetch(origin() + path, { method: 'POST', body });
  // The code is read from the envelope, not from the HTTP status, and the message must hold at
  // least one Chinese character.
  expect(await response.json()).toEqual({ code, message: expect.stringMatching(/\p{Script=Han}/u), data: null });
});

// Each value aims at a different slip. Turning `{ toString: 1 }` into text throws a TypeError, and
// 'constructor' finds an inherited member when it is used as a key into a plain object.
test.each([
  ['nothing', () => undefined],
  ['null', () => null],
  ['a record', () => ({ toString: 1 })],
  ['an absurd number', () => -1e308],
  ['a name that every object has', () => 'constructor'],
])('no operation breaks down when its fields hold %s', async (_, value) => {
  const fields = ['guid', 'page', 'itemsPerPage', 'cityCode', 'type', 'tags', 'price', 'mobile', 'lat', 'lng', 'sort'];
  const body = Object.fromEntries(fields.map((name) => [name, value()]));
  // Null and records have no plain form in a query string, and `typeof null` is 'object' too, so
  // in these two cases GET calls go without fields.
  const query = typeof value() === 'object' ? {} : body;
  const customer = await logIn();
  // Collected rather than asserted one by one, so that a failure lists all the broken operations
  // at once.
  const broken: string[] = [];
  for (const { method, path } of operations) {
    const ask = customer[method.toLowerCase() as Lowercase<typeof method>];
    // Path parameters get a value that should match no record: `/a/:guid` becomes `/a/x`.
    const { code } = await ask(path.replace(/:\w+/g, 'x'), method === 'GET' ? query : body);
    if (code === 500) broken.push(`${method} ${path}`);
  }
  expect(broken).toEqual([]);
});

test('HTTP 401 is for a dead token anywhere, and for a guest only behind the login', async () => {
  const customer = await logIn();
  expect((await customer.get(ME)).data).toMatchObject({ phone: DEMO_CUSTOMER.phone });
  expect((await guest.get(ME)).status).toBe(401);
  // The same guest who is turned away from the profile may call an operation that needs no login.
  expect(await guest.post('/auth/customer/updateCity', { cityCode: '156511100' })).toMatchObject({
    status: 200,
    code: 0,
  });

  await guest.post('/test/expire');
  // Guests may read this list, yet a token that has expired is still answered with 401 rather than
  // treated as a guest.
  expect((await customer.get(CITIES)).status).toBe(401);
});

test.each([
  ['127.0.0.1', 200],
  ['::1', 200],
  ['::ffff:127.0.0.1', 200],
  ['192.168.1.127', 403],
  ['::ffff:10.127.0.1', 403],
  ['fe80::1', 403],
])('the test controls answer a caller at %s with %i, whatever it claims to be', async (remoteAddress, status) => {
  // Injection lets the test choose the remote address, which a real connection from this machine
  // could not.
  const server = fastify().register(controls, { prefix: '/test', brokerage: new Brokerage({ quiet: true }) });
  // Both headers claim a local caller and must not sway the answer.
  const headers = { 'x-forwarded-for': '127.0.0.1', host: 'localhost' };
  const answer = await server.inject({ method: 'POST', url: '/test/login', remoteAddress, headers });
  expect(answer.statusCode).toBe(status);
  expect(answer.body.includes('accessToken')).toBe(status === 200);
});

// `localhost.example.com` merely begins like the local name, and 'null' is what a browser sends
// for an opaque origin such as a sandboxed frame.
test.each([
  [{ origin: 'http://localhost:8081' }, 200],
  [{ origin: 'https://localhost.example.com' }, 403],
  [{ origin: 'null' }, 403],
  // A name that leads to this machine makes a foreign page one of the same origin, which need not be named.
  [{ host: 'rebound.example.com:4600' }, 403],
])('the test controls answer a page with %j by %i', async (named, status) => {
  const server = fastify().register(controls, { prefix: '/test', brokerage: new Brokerage({ quiet: true }) });
  // The case is spread last so that its own `host` replaces the local one.
  const headers = { host: '127.0.0.1:4600', ...named };
  expect((await server.inject({ url: '/test/books', headers })).statusCode).toBe(status);
});

test('a login ends by the clock', async () => {
  const customer = await logIn();
  // The clock is moved on by 91 days in milliseconds, so nothing has to wait.
  await guest.post('/test/time', { advance: 91 * 24 * 3_600_000 });
  expect((await customer.get(ME)).status).toBe(401);
});

test('ordered faults befall only the calls they name, as often as ordered', async () => {
  await guest.post('/test/fail', { path: CITIES, code: 7, message: '不行', times: 2 });
  // A call to another path passes while the fault is pending and uses up none of its two times, as
  // the codes below show.
  expect((await guest.get('/auth/company/config')).code).toBe(0);
  const codes = [await guest.get(CITIES), await guest.get(CITIES), await guest.get(CITIES)].map(({ code }) => code);
  expect(codes).toEqual([7, 7, 0]);

  // With -1 the fault does not run out, so it lasts until `/test/mend`. The path also covers those
  // beneath it.
  await guest.post('/test/drop', { path: '/api', times: -1 });
  await expect(guest.get(CITIES)).rejects.toThrow();
  await expect(guest.get(CITIES)).rejects.toThrow();
  await guest.post('/test/mend');

  await guest.post('/test/delay', { path: CITIES, ms: 300 });
  const began = performance.now();
  expect((await guest.get(CITIES)).code).toBe(0);
  // Ten milliseconds of slack allow for timers and clocks that do not agree exactly.
  expect(performance.now() - began).toBeGreaterThan(290);
});

test('a browser on another origin may send the headers of the app', async () => {
  const { headers } = await fetch(`${origin()}/api/auth/appClientCustomer/simple`, {
    method: 'OPTIONS',
    headers: {
      origin: 'http://localhost:8081',
      'access-control-request-method': 'PUT',
      'access-control-request-headers': 'authorization,uniqueapp,user-mode',
    },
  });
  expect(headers.get('access-control-allow-methods')).toContain('PUT');
  // The preflight must name the very headers that were asked for, or the browser would hold back
  // the real request.
  expect(headers.get('access-control-allow-headers')).toBe('authorization,uniqueapp,user-mode');
});

test('a pushed notification reaches the app that listens', async () => {
  const stream = (await fetch(`${origin()}/test/notifications`)).body?.pipeThrough(new TextDecoderStream()).getReader();
  // Takes the chunk that comes on opening, so the next read yields the pushed event.
  await stream?.read();
  await guest.post('/test/push', { extras: { type: 1 } });
  expect((await stream?.read())?.value).toBe('data: {"extras":{"type":1}}\n\n');
  await stream?.cancel();
});

test('a login and a profile outlive a restart on another port, and the file holds no secret', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'brokerage-'));
  const memoryFile = join(folder, 'memory.json');
  // Starts from a file cut off in the middle, which must not keep the brokerage from starting.
  writeFileSync(memoryFile, '{"accounts": [{');

  let running = await startBrokerage({ quiet: true, memoryFile });
  try {
    // The origin is passed as a function because `running` is replaced below and the port may
    // change with it.
    const { data } = await caller(() => running.origin).post<LoginResult>('/test/login');
    const token = data[0]?.accessToken ?? '';
    const customer = caller(() => running.origin, { Authorization: token });
    await customer.put('/auth/appClientCustomer/simple', { name: '小林', avatar: `${running.origin}/files/me.png` });

    await running.close();
    running = await startBrokerage({ quiet: true, memoryFile });
    // The avatar was saved under the first origin but must come back under the new one.
    expect((await customer.get(ME)).data).toMatchObject({
      showName: '小林',
      showAvatar: `${running.origin}/files/me.png`,
    });
    expect(readFileSync(memoryFile, 'utf8')).not.toMatch(new RegExp(`${token}|${DEMO_CUSTOMER.password}`));
  } finally {
    // Closes before the folder goes, since the brokerage keeps its memory file there.
    await running.close();
    rmSync(folder, { recursive: true });
  }
});
