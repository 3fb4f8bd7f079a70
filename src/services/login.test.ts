/*
 * Runs completeLogin and loginByWechat against a scripted server, with the push and WeChat modules
 * mocked. The messaging hooks, the alias mock and the callbacks all write into `happened`, so one
 * array shows both which steps ran and in what order. Replies that are held back let a test close
 * the screen or change the customer while a login waits. Stores, loading state, listeners and the
 * saved phone are set anew before each test, as the tests share them.
 */
import { on, removeAllListeners } from '#/core/events';
import { pop, push } from '#/core/navigation';
import { isLoggedIn, nimStore } from '#/core/nimStore';
import { signUpMessaging } from '#/core/session/messaging';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { storage } from '#/core/storage';
import { removeLoading } from '#/platform/dialogs';
import { push as pushService } from '#/platform/push';
import { wechat } from '#/platform/wechat';
import { toasts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { AccountService } from './api/AccountService';
import { completeLogin, type LoginSteps, loginByWechat, WECHAT_MISSING } from './login';

jest.mock('#/platform/push');
jest.mock('#/platform/wechat');

/**
 * One entry of a reply's `data` array. completeLogin reads only the first entry, and goes on only
 * if it has both an access token and a customer.
 */
const LOGIN = {
  accessToken: 'new-token',
  account: { guid: 'account' },
  customer: { guid: 'customer', accountGuid: 'im-1', phone: '13800138000' },
};

let server: ReturnType<typeof scriptServer>;
let happened: string[];
const note = (what: string) => void happened.push(what);

beforeEach(async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  server = scriptServer();
  happened = [];
  nimStore.reset();
  removeLoading();
  removeAllListeners();
  // A value from before the login. It shows whether saveLogin wrote the phone or left it alone.
  await storage.save({ key: 'phone', data: 'earlier', expires: null });
  signUpMessaging({
    login: (token, accountGuid) => note(`chat ${token} ${accountGuid}`),
    // Asks isLoggedIn() at the moment of the call, so loading the sessions ahead of fillStores
    // would leave a different note.
    loadAgentSessions: () => note(isLoggedIn() ? 'agents after stores' : 'agents before stores'),
    end: (accountGuid) => note(`end chat ${accountGuid}`),
  });
  jest.mocked(pushService.setAlias).mockImplementation(({ sequence, alias }) => note(`alias ${sequence} ${alias}`));
  jest.mocked(wechat.isInstalled).mockResolvedValue(true);
  jest.mocked(wechat.authorise).mockResolvedValue({ code: 'wx-code' });
});

describe('completing a login', () => {
  // An empty phone is still saved, because saveLogin leaves out only `undefined`: '' replaces
  // 'earlier', while the row without a phone keeps it. The first two rows differ in whether the
  // sessions load before or after `finish`.
  test.each<[LoginSteps, string[], string]>([
    [{ phone: '', loadAgents: 'afterStores' }, ['agents after stores', 'finish'], ''],
    [{ phone: '139', loadAgents: 'last' }, ['finish', 'agents after stores'], '139'],
    [{}, ['finish'], 'earlier'],
  ])('with %j goes on with %j', async (steps, order, savedPhone) => {
    await completeLogin({ data: [LOGIN] }, { ...steps, finish: () => note('finish') });
    await settle();

    expect(happened).toEqual(['chat new-token im-1', 'alias 6 im-1', ...order]);
    expect(await storage.load({ key: 'phone' })).toBe(savedPhone);
    // saveLogin does not wait for storage, yet the request that follows must carry the new token
    // already. This fails if the token is saved after the stores are filled.
    expect(server.requests.map(({ headers }) => headers.Authorization)).toEqual([expect.stringContaining('new-token')]);
  });

  test("drops the former agent at once and waits for the city's, even if that fails", async () => {
    // Holding the agent request open makes the state between dropping the former agent and getting
    // the new one visible.
    const agentRequests = server.hold(HttpConfig.GET_AGENT_INFO);
    nimStore.update({ recommendAgentInfo: { guid: 'former' } });
    const finish = jest.fn();

    // Not awaited: completeLogin cannot end before the held request does, and that is answered
    // only further down.
    void completeLogin({ data: [LOGIN] }, { recommendedAgent: { cityCode: '156510100' }, finish });
    await settle();
    expect([nimStore.recommendAgentInfo, agentRequests[0]?.query.cityCode]).toEqual([null, '156510100']);
    expect(finish).not.toHaveBeenCalled();

    // The failure is caught by `to`, so `finish` runs although no new agent came.
    await agentRequests[0]?.drop();
    expect(finish).toHaveBeenCalled();
  });

  // With im-0 logged in, the new customer im-1 is somebody else, so the former chat has to end
  // before the new one begins. With im-1 the account is the same and nothing is ended.
  test.each([
    ['im-0', ['end chat im-0', 'chat new-token im-1']],
    ['im-1', ['chat new-token im-1']],
  ])('while %p is logged in does %j', async (accountGuid, chat) => {
    nimStore.update({ currentUserInfo: { accountGuid, phone: '13900139000' } });
    await completeLogin({ data: [LOGIN] }, {});
    expect(happened.filter((step) => step.includes('chat'))).toEqual(chat);
  });

  // Both replies leave `data?.[0]` undefined. The refusal comes before anything is saved or
  // connected, hence no notes and no customer.
  test.each([[{}], [{ data: [] }]])('refuses the reply %j', async (reply) => {
    expect(await completeLogin(reply, { finish: () => note('finish') })).toBe(false);
    expect([toasts(), happened, isLoggedIn()]).toEqual([['登录失败'], [], false]);
  });
});

describe('a login that waits for the server is dropped without a word', () => {
  // Its accountGuid differs from that of LOGIN, and that field is what unlessGivenUp compares
  // before and after the wait.
  const other = { accessToken: 'other-token', account: {}, customer: { accountGuid: 'im-2', phone: '13700137000' } };
  const request = () => AccountService.loginByMobileOrCode({ mobile: '13800138000' });

  // Each row gives the reason, the act that causes it, the request held meanwhile, the login that
  // waits for it and the late reply. In the second row the reply has no mobile number, so without
  // the check it would open the binding page. In the third the screen stays open, and only the
  // changed account can stop the login.
  test.each<[string, () => unknown, string, () => unknown, object]>([
    ['its screen has closed', pop, HttpConfig.AUTH_ACCESSTOKEN_GET, () => completeLogin(request(), {}), [LOGIN]],
    ['its screen has closed', pop, HttpConfig.CHECK_ACCOUNT_BINDING, () => loginByWechat(), { openId: 'o' }],
    [
      'somebody else has logged in',
      () => completeLogin({ data: [other] }, {}),
      HttpConfig.AUTH_ACCESSTOKEN_GET,
      () => completeLogin(request(), {}),
      [LOGIN],
    ],
  ])('when %s (%#)', async (_, giveUp, path, logIn, reply) => {
    const screens = openScreens();
    // Gives `pop` a screen to close, and the login a front screen to watch.
    push('otherMobileLogin');
    const held = server.hold(path);
    await settle(logIn);
    await settle(giveUp);
    // Taken after giving up and again after the late reply. Comparing the two works whether nobody
    // or the other customer is logged in by then.
    const now = () => [nimStore.currentUserInfo, screens.keys(), toasts()];
    const before = now();

    await held[0]?.answer(reply);

    expect(now()).toEqual(before);
  });
});

describe('the WeChat login', () => {
  test('logs a bound account in, without waiting for its agent', async () => {
    server.answer(HttpConfig.CHECK_ACCOUNT_BINDING, { mobile: '13800138000', openId: 'o' });
    server.answer(HttpConfig.WX_LOGIN_REGIST_NOVAILD, [LOGIN]);
    // Never answered. The test can only end because loginResolve asks for the agent alongside
    // instead of waiting for it.
    server.hold(HttpConfig.GET_AGENT_INFO);
    on('refrenshHomeList', () => note('refrenshHomeList'));

    await loginByWechat(() => note('callback'));

    expect(server.requestsTo(HttpConfig.WX_LOGIN_REGIST_NOVAILD)[0]?.body).toEqual({
      mobile: '13800138000',
      openId: 'o',
    });
    // The first two notes are the chat and the alias. The event comes before the callback, so the
    // home list is told before the interrupted action resumes.
    expect(happened.slice(2)).toEqual(['agents after stores', 'refrenshHomeList', 'callback']);
    expect(toasts()).toEqual([]);
  });

  // Without a mobile number there is nothing to log in with yet. The callback travels on as
  // `resume`, together with the record that the check returned.
  test('leads an account without a number to the binding page', async () => {
    const screens = openScreens();
    const callback = jest.fn();
    server.answer(HttpConfig.CHECK_ACCOUNT_BINDING, { openId: 'o' });

    await loginByWechat(callback);

    expect(screens.front()).toEqual({
      key: 'bindingMobile',
      params: { resume: callback, customerRegisterVo: { openId: 'o' } },
    });
  });

  // Each row breaks one step of a login that would otherwise succeed. Codes -2 and -4 are the
  // customer's own choice and show nothing, while -1 shows WeChat's message.
  test.each<[string, () => unknown, string[]]>([
    ['WeChat is missing', () => jest.mocked(wechat.isInstalled).mockResolvedValue(false), [WECHAT_MISSING]],
    ['the customer calls it off', () => jest.mocked(wechat.authorise).mockRejectedValue({ code: -2 }), []],
    ['the customer refuses', () => jest.mocked(wechat.authorise).mockRejectedValue({ code: -4 }), []],
    [
      'WeChat fails',
      () => jest.mocked(wechat.authorise).mockRejectedValue({ code: -1, message: '出错了' }),
      ['出错了'],
    ],
    ['the check fails', () => server.refuse(HttpConfig.CHECK_ACCOUNT_BINDING), ['服务器开小差了']],
    [
      'the check is empty',
      () => server.answer(HttpConfig.CHECK_ACCOUNT_BINDING),
      ['微信一键登录失败，请尝试手机号登录'],
    ],
    [
      'the login is refused',
      () => server.refuse(HttpConfig.WX_LOGIN_REGIST_NOVAILD, 500, '账号已停用'),
      ['账号已停用'],
    ],
  ])('ends when %s', async (_, arrange, shown) => {
    server.answer(HttpConfig.CHECK_ACCOUNT_BINDING, { mobile: '13800138000' });
    server.answer(HttpConfig.WX_LOGIN_REGIST_NOVAILD, [LOGIN]);
    // Has to follow the two answers above, since some rows replace one of them.
    arrange();

    await loginByWechat(() => note('callback'));

    expect([toasts(), happened]).toEqual([shown, []]);
  });

  // The customer logged in has the number 13800138000. The same number goes through to the login
  // request and the callback; 13900139000 is turned down before that request is sent.
  test.each([
    ['13800138000', [], ['callback']],
    ['13900139000', ['该微信已绑定其他账号，请更换微信后再试'], []],
  ])('of the number %s never changes who is logged in', async (mobile, shown, resumed) => {
    nimStore.update({ currentUserInfo: LOGIN.customer });
    server.answer(HttpConfig.CHECK_ACCOUNT_BINDING, { mobile });
    server.answer(HttpConfig.WX_LOGIN_REGIST_NOVAILD, [LOGIN]);

    await loginByWechat(() => note('callback'));

    expect([toasts(), happened.slice(-1), nimStore.currentUserInfo]).toEqual([shown, resumed, LOGIN.customer]);
    // The length of `resumed` doubles as the expected count: one request where the callback ran,
    // none where the account was refused.
    expect(server.requestsTo(HttpConfig.WX_LOGIN_REGIST_NOVAILD)).toHaveLength(resumed.length);
  });
});
