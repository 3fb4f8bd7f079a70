/*
 * Takes the login form's model through SMS code, password and WeChat, and watches requests, toasts
 * and the stack of screens. Opening the form puts it above a house page, ticks the agreement and
 * lets pending work settle, so a test begins just before the login. Some replies are held back to
 * look at the state between a request and its answer.
 */
import { on } from '#/core/events';
import { pop } from '#/core/navigation';
import { isLoggedIn } from '#/core/nimStore';
import type { RouteParams } from '#/core/routes';
import { logout } from '#/core/session/logout';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { statusStore } from '#/core/statusStore';
import { wechat } from '#/platform/wechat';
import { WECHAT_MISSING } from '#/services/login';
import { toasts } from '#test/dialogs';
import { settle } from '#test/scriptedServer';
import { accountScene, fillIn, LOGIN, MOBILE } from '../account.fixture';
import { OtherMobileLoginModel } from './OtherMobileLogin.model';

jest.mock('#/platform/push');
jest.mock('#/platform/wechat');

let scene: ReturnType<typeof accountScene>;
/**
 * Read anew at each call, so it follows the scene of the running test.
 */
const logins = () => scene.server.requestsTo(HttpConfig.AUTH_ACCESSTOKEN_GET).map(({ body }) => body);

async function open(params: RouteParams['otherMobileLogin'] = {}) {
  // Gives the form a screen to go back to.
  scene.screens.visit('houseDetail', { guid: 'house' });
  const login = new OtherMobileLoginModel(scene.screens.visit('otherMobileLogin', params), params);
  // The tick lives in a shared store, not in the model, so it can be set from outside and
  // showOtherWays can take it away again.
  statusStore.setChooseAgreement(true);
  // The constructor asks for WeChat without waiting; this lets the answer arrive.
  await settle();
  return login;
}

beforeEach(() => {
  scene = accountScene();
  scene.server.answer(HttpConfig.AUTH_ACCESSTOKEN_GET, LOGIN);
  jest.mocked(wechat.isInstalled).mockResolvedValue(true);
  // The reset drops what an earlier test left behind, such as a promise that never settles.
  jest.mocked(wechat.authorise).mockReset().mockResolvedValue({ code: 'wx-code' });
});

test('nothing is sent without the tick, which "其他方式登录" takes away', async () => {
  const login = await open();
  login.showOtherWays();
  // With the form filled, only the missing tick can be what stops the login.
  fillIn(login.sms);
  await login.logIn();
  await login.logInByWechat();
  expect(toasts()).toEqual(Array(2).fill('请确认已阅读底部相关协议，并勾选！'));
  expect(logins()).toEqual([]);
  expect(wechat.authorise).not.toHaveBeenCalled();
});

test('the next customer agrees for herself', async () => {
  await open();
  await logout();
  expect(statusStore.chooseAgreement).toBe(false);
});

test('a refused login keeps what was typed and may be tried again, without the secret of the other mode', async () => {
  scene.server.refuse(HttpConfig.AUTH_ACCESSTOKEN_GET, 400, '验证码错误');
  const login = await open();
  fillIn(login.sms);
  await login.logIn();
  expect([toasts(), login.canSubmit]).toEqual([['验证码错误'], true]);

  login.switchMode();
  // The mobile is still there, but the switch cleared the code and no password has been typed yet.
  expect(login.canSubmit).toBe(false);
  login.typePassword('secret1');
  await login.logIn();
  login.switchMode();
  login.sms.typeCode('5678');
  await login.logIn();
  // Each request carries one secret and an empty string for the other: the code 1234, then the
  // password, then the code 5678 after switching back.
  expect(logins()).toEqual([
    { mobile: MOBILE, vaildCode: '1234', password: '' },
    { mobile: MOBILE, vaildCode: '', password: 'secret1' },
    { mobile: MOBILE, vaildCode: '5678', password: '' },
  ]);
});

test('however often the button is tapped, one login resumes once, after the recommended agent has answered', async () => {
  const agents = scene.server.hold(HttpConfig.GET_AGENT_INFO);
  const resume = jest.fn();
  const homeReloads = jest.fn();
  on('refrenshHomeList', homeReloads);
  const login = await open({ resume, isHomePage: true });
  fillIn(login.sms);
  // Awaiting the login itself would hang here, as it waits for the held agent request.
  await settle(login.logIn);
  await settle(login.logIn);
  // The customer already counts as logged in while the errand is still waiting.
  expect([isLoggedIn(), agents[0]?.query.cityCode]).toEqual([true, '156511100']);
  expect(toasts()).toEqual(['登录中···']);
  expect(resume).not.toHaveBeenCalled();

  // A refusal is an answer too: the login finishes without the agent.
  await agents[0]?.refuse();
  await login.logIn();
  // The third tap came after the success and still sent nothing.
  expect(logins()).toHaveLength(1);
  expect(resume).toHaveBeenCalledTimes(1);
  expect(homeReloads.mock.calls).toEqual([[{ loadAgentPromoCode: true }]]);
});

test('who goes back before the server has answered stays a guest', async () => {
  const held = scene.server.hold(HttpConfig.AUTH_ACCESSTOKEN_GET);
  const login = await open();
  fillIn(login.sms);
  await settle(login.logIn);
  // Going back ends the visit while the request is on its way, so the late answer logs nobody in.
  pop();
  await held[0]?.answer(LOGIN);
  expect([isLoggedIn(), scene.screens.keys()]).toEqual([false, ['main', 'houseDetail']]);
});

test('the back arrow leads from the input view to the other ways, and from there to the page', async () => {
  const login = await open();
  login.showOtherWays();
  // The first step back only changes the view, which is why the stack stays the same.
  login.goBack();
  expect(scene.screens.keys()).toEqual(['main', 'houseDetail', 'otherMobileLogin']);
  login.goBack();
  expect(scene.screens.keys()).toEqual(['main', 'houseDetail']);
});

describe('WeChat', () => {
  test('an authorisation that never answers bars WeChat for three seconds, and the other ways not at all', async () => {
    jest.mocked(wechat.authorise).mockReturnValue(new Promise(() => {}));
    const login = await open();
    await settle(login.logInByWechat);
    // At 2999 ms the pause is 1 ms short and the second tap is ignored; one more reaches 3000, and
    // the third tap asks WeChat again.
    jest.advanceTimersByTime(2999);
    await settle(login.logInByWechat);
    expect(wechat.authorise).toHaveBeenCalledTimes(1);
    jest.advanceTimersByTime(1);
    await settle(login.logInByWechat);
    expect(wechat.authorise).toHaveBeenCalledTimes(2);

    // The silent authorisation never entered the guarded login, so the SMS way is still free.
    fillIn(login.sms);
    await login.logIn();
    expect(isLoggedIn()).toBe(true);
  });

  test('whoever cancels in WeChat may try again at once', async () => {
    // Only the first call rejects. The clock does not move between the taps, so the bar must have
    // been lifted by the cancelling itself.
    jest.mocked(wechat.authorise).mockRejectedValueOnce({ code: -2 });
    const login = await open();
    await login.logInByWechat();
    await login.logInByWechat();
    expect(wechat.authorise).toHaveBeenCalledTimes(2);
  });

  test('without WeChat every tap says so', async () => {
    jest.mocked(wechat.isInstalled).mockResolvedValue(false);
    const login = await open();
    await login.logInByWechat();
    await login.logInByWechat();
    expect([login.haveWeChat, toasts()]).toEqual([false, [WECHAT_MISSING, WECHAT_MISSING]]);
  });

  test('an account without a number hands the errand on to the binding page', async () => {
    // The record has no mobile, so the customer is sent to bind one instead of being logged in.
    scene.server.answer(HttpConfig.CHECK_ACCOUNT_BINDING, { nickName: '小雨' });
    const errand = { resume: jest.fn() };
    await (await open(errand)).logInByWechat();
    expect(scene.screens.keys()).toEqual(['main', 'houseDetail', 'bindingMobile']);
    expect(scene.screens.front().params).toEqual({ ...errand, customerRegisterVo: { nickName: '小雨' } });
  });
});
