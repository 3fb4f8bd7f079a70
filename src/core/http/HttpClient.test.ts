import { openDialogs, removeLoading, showAlert, showFail, showInfo } from '#/platform/dialogs';
import { network } from '#/platform/network';
import { toasts } from '#test/dialogs';
import { pass, scriptServer, settle } from '#test/scriptedServer';
import { SessionStorage } from '../session/SessionStorage';
import { TencentMapConfig } from '../settings/config';
import { HttpConfig } from '../settings/HttpConfig';
import { storage } from '../storage';
import { to } from '../to';
import { fillPath, obj2Map } from './address';
import { HttpClient } from './HttpClient';

jest.mock('../session/logout');

const { BASEURL } = HttpConfig;
const { doRequest } = HttpClient;
const OTHERWISE = { keepsEmpty: true, readsAnyStatus: true } as const;

const sleep = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

let server: ReturnType<typeof scriptServer>;

beforeEach(async () => {
  server = scriptServer();
  await SessionStorage.clearInfo();
});
afterEach(() => {
  jest.useRealTimers();
  removeLoading();
  jest.restoreAllMocks();
});

describe('what goes out', () => {
  beforeEach(() => server.answer('/x', []));

  const query = { page: 1, city: null, tags: ['a', 'b'], name: 'A&B #1+5%\uD83C' };

  test.each<[string, () => Promise<unknown>, string, string, unknown]>([
    [
      'a GET leaves out empty entries',
      () => doRequest(BASEURL, '/x', 'Get', obj2Map(query)),
      'GET',
      '/x?page=1&tags=a,b&name=A%26B%20%231%2B5%25%EF%BF%BD',
      undefined,
    ],
    ['no lone "?"', () => doRequest(BASEURL, '/x', 'GET', obj2Map({ a: undefined })), 'GET', '/x', undefined],
    ['an empty record is a body', () => doRequest(BASEURL, '/x', 'Post', {}), 'POST', '/x', {}],
    ['the empty text is none', () => doRequest(BASEURL, '/x', 'put', ''), 'PUT', '/x', undefined],
    [
      'a GET keeps them where its server wants them',
      () => doRequest(BASEURL, '/x', 'GET', query, OTHERWISE),
      'GET',
      '/x?page=1&city=&tags=a,b&name=A%26B%20%231%2B5%25%EF%BF%BD',
      undefined,
    ],
  ])('%s', async (_name, call, method, address, body) => {
    await call();
    expect(server.requests).toEqual([expect.objectContaining({ method, url: BASEURL + address, body })]);
  });

  test('the token of a login goes with the very next request, but never to the map service', async () => {
    await doRequest(BASEURL, '/x', 'GET');
    storage.save({ key: 'token', data: 'secret' });
    await doRequest(BASEURL, '/x', 'GET');
    await doRequest(TencentMapConfig.BASE_URL, '/x', 'GET', obj2Map({ keyword: '医', filter: 'category=医' }));

    expect(server.requests.map(({ headers }) => headers.Authorization)).toEqual(['', 'secret', undefined]);
    expect(Object.entries(server.requests[1]?.headers ?? {})).toEqual([
      ['Accept', 'application/json'],
      ['Authorization', 'secret'],
      ['UniqueApp', 'false'],
      ['Content-Type', 'application/json;charset=UTF-8'],
      ['USER-MODE', 'app_client'],
    ]);
    expect(server.requests[2]?.url).toMatch(/keyword=%E5%8C%BB&filter=category=%E5%8C%BB$/);
  });

  test('a device without a network is told so, and the request goes out all the same', async () => {
    jest.spyOn(network, 'isConnected').mockResolvedValueOnce(false);
    await doRequest(BASEURL, '/x', 'GET');
    expect(toasts()).toEqual(['当前设备无网络！']);
    expect(server.requests).toHaveLength(1);
  });

  test('no value of a placeholder leads to another address', () => {
    expect(fillPath('/house/{guid}', { guid: '../a\\b?c#d&%2e$&' })).toBe('/house/..%2Fa%5Cb%3Fc%23d%26%252e$%26');
    for (const guid of ['.', '..', '.\t.']) expect(() => fillPath('/house/{guid}', { guid })).toThrow();
  });
});

describe('what comes back', () => {
  test('what a screen tells of a login that has ended does not stay over the login page', async () => {
    server.respond('/x', 401);
    // As slow as a phone's.
    jest.spyOn(SessionStorage, 'getAccessToken').mockImplementation(() => sleep(5).then(() => 'ended'));
    showInfo('已保存');
    const [failure] = await to(doRequest(BASEURL, '/x', 'POST', {}));
    showFail(failure);
    showAlert('温馨提示', failure);
    await sleep(0);
    expect([toasts(), openDialogs.alerts]).toEqual([['已保存'], []]);
  });

  const SUCCESS = undefined;
  const lost = { isUnanswered: true };
  const failed = (code: number) => ({ code, msg: '请求错误', ...(code >= 500 && lost) });

  test.each<[status: number, body: unknown, failure: unknown, readingAnyStatus: unknown]>([
    [200, { code: 0 }, SUCCESS, SUCCESS],
    [200, { code: 1001, message: 'x' }, { code: 1001, msg: 'x' }, { code: 1001, msg: 'x' }],
    [200, { code: '0' }, { code: '0', msg: '网络错误' }, { code: '0', msg: '网络错误' }],
    [200, {}, { code: 500, msg: '网络错误' }, { code: 500, msg: '网络错误' }],
    [200, 'null', { code: 500, msg: '网络错误' }, { code: 500, msg: '网络错误' }],
    [200, '<html>', failed(500), failed(500)],
    [201, { code: 0 }, failed(201), SUCCESS],
    [502, { code: 7, message: 'x' }, failed(502), { code: 7, msg: 'x', ...lost }],
    [401, '', failed(401), failed(401)],
    [0, 'no connection', failed(500), failed(500)],
  ])('status %d with %j', async (status, body, failure, readingAnyStatus) => {
    if (status) server.respond('/x', status, body);
    else server.drop('/x');

    const outcome = (expected: unknown) => (expected ? [expected, undefined] : [null, body]);
    expect(await to(doRequest(BASEURL, '/x', 'GET'))).toEqual(outcome(failure));
    expect(await to(doRequest(BASEURL, '/x', 'GET', '', OTHERWISE))).toEqual(outcome(readingAnyStatus));
  });

  test('a server that says nothing, or stops in the middle of its answer, has not answered after a minute', async () => {
    jest.useFakeTimers();
    server.hold('/silent');
    server.respond('/half', 200, new Promise(() => {}));
    const replies = ['/silent', '/half'].map((path) => to(doRequest(BASEURL, path, 'GET')));
    await pass(59_000);
    expect(await Promise.race([...replies, 'they wait'])).toBe('they wait');
    await pass(1000);
    for (const reply of replies) expect(await reply).toEqual([failed(500), undefined]);
  });

  test('nothing is null, however deep it lies, but for a gap in a row of figures; no count is a record', async () => {
    server.answer('/x', {
      records: [null, { tags: ['VR', null], agent: null, viewCount: {}, account: {} }],
      prices: [9000, null, 9100],
    });
    const data = { records: [{ tags: ['VR'], account: {} }], prices: [9000, null, 9100] };
    expect((await doRequest(BASEURL, '/x', 'GET')).data).toEqual(data);
  });

  test('a refusal rejects, but the map service may answer anything', async () => {
    server.respond('/x', 200, { status: 311 });
    await expect(doRequest(BASEURL, '/x', 'GET')).rejects.toEqual({ code: 500, msg: '网络错误' });
    await expect(doRequest(TencentMapConfig.BASE_URL, '/x', 'GET')).resolves.toEqual({ status: 311 });
  });
});

describe("the developer's log", () => {
  beforeEach(() => storage.save({ key: 'account', data: { devLogIP: '10.0.0.2:3000/log' } }));

  test('gets an answered request, with the parameters of a GET as a record', async () => {
    server.answer('/x', [1]);
    server.drop('/log');
    await doRequest(BASEURL, '/x', 'Get', obj2Map({ page: 1 }));

    expect(server.requests[1]?.url).toBe('http://10.0.0.2:3000/log');
    expect(server.requests[1]?.body).toEqual({
      url: `${BASEURL}/x?page=1`,
      method: 'Get',
      params: { page: 1 },
      response: { code: 0, data: [1] },
      plat: '找房APP',
    });
  });

  test.each<[base: string, path: string, method: string, params: object, data: unknown]>([
    [BASEURL, '/login', 'POST', { password: 'SECRET', vaildCode: 'SECRET' }, [{ accessToken: 'SECRET' }]],
    [BASEURL, HttpConfig.QINIU_CONFI, 'GET', {}, { AccessKey: 'SECRET', SecretKey: 'SECRET' }],
    [BASEURL, HttpConfig.QR_CODE_INFO, 'GET', {}, 'SECRET'],
    [BASEURL, HttpConfig.CHECK_ACCOUNT_BINDING, 'GET', { code: 'SECRET' }, { unionId: 'SECRET' }],
    [BASEURL, HttpConfig.WX_LOGIN_REGIST, 'POST', { unionId: 'SECRET' }, []],
    [BASEURL, HttpConfig.WX_LOGIN_REGIST_NOVAILD, 'POST', { unionId: 'SECRET' }, []],
    [HttpConfig.AGENTAPIURL, HttpConfig.CANCEL_ACCOUNT, 'POST', { value: 'SECRET' }, true],
    [BASEURL, HttpConfig.UPLOAD_SIGN_IMAGE, 'POST', { value: 'SECRET' }, true],
    [HttpConfig.AGENTAPIURL, HttpConfig.FADADA_VERIFY_URL, 'GET', {}, 'https://SECRET'],
    [BASEURL, '/fund/detail', 'GET', {}, { MyContract: { SignUrl: 'SECRET' }, Buyer: { BankAccount: 'SECRET' } }],
    [TencentMapConfig.BASE_URL, '/place', 'GET', { key: 'SECRET' }, []],
  ])('gets no secret of %s%s', async (base, path, method, params, data) => {
    server.answer(path, () => data);
    const reply = await doRequest(base, path, method, params);
    await settle();

    expect(reply.data).toEqual(data);
    expect(server.requests[1]?.body).toMatchObject({ response: { code: 0 } });
    expect(JSON.stringify(server.requests[1])).not.toContain('SECRET');
  });
});
