import { emit } from '#/core/events';
import { push, watchFrontScreen } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { requestPermission } from '#/core/permission';
import type { CustomerLogin, CustomerRegisterVo, LoginResult } from '#/core/records/customer';
import { giveWayTo } from '#/core/session/logout';
import { messaging } from '#/core/session/messaging';
import { setPushAlias } from '#/core/session/pushAlias';
import { PUSH_APP_KEY } from '#/core/settings/config';
import { storage } from '#/core/storage';
import { to } from '#/core/to';
import { withLoading } from '#/core/withLoading';
import { showFail } from '#/platform/dialogs';
import { CANCELLED, REFUSED, wechat } from '#/platform/wechat';
import { AccountService } from './api/AccountService';
import { getRecommedAgent } from './scope';
import { userInfo } from './userInfo';

export interface LoginReply {
  data?: LoginResult | null;
}

/** What differs between the ways to log in. A step that is not named is left out. */
export interface LoginSteps {
  /** Saved under `phone`. */
  phone?: string;
  /** When the customer's agents become chat sessions. */
  loadAgents?: 'afterStores' | 'last';
  /** "alongside" only asks for it. With a city code the former agent goes at once, and `finish` waits for the new. */
  recommendedAgent?: 'alongside' | { cityCode: string | undefined };
  /** The way's events and its resume step, in its own order. */
  finish?: () => unknown;
  /** Says nothing about a reply that holds no login. */
  quiet?: boolean;
}

/** Where a WeChat account leads. Neither runs when the server refuses; the customer has been told then. */
interface WechatOutcomes {
  /** Tells whether the customer is in. */
  onLogin(reply: LoginReply): Promise<boolean>;
  /** The account has no mobile number yet; the binding page takes the record. */
  onUnbound(customerRegisterVo: CustomerRegisterVo): unknown;
  /** The operation that logs a bound account in. */
  logIn?(customerRegisterVo: CustomerRegisterVo): Promise<LoginReply>;
}

export const WECHAT_AUTHORISATION = { scope: 'snsapi_userinfo', state: 'gqrxrn_rch_egb_dfpcnzyxydcs' };
export const WECHAT_MISSING = '没有安装微信请先安装微信客户端在进行登录';

/**
 * Makes the reply's customer the one who is logged in, and tells whether it did. Give it the request itself, not its
 * result: a login that is given up while it waits is dropped. No reply means that the customer has been told why.
 */
export async function completeLogin(
  request: LoginReply | Promise<LoginReply | undefined>,
  steps: LoginSteps,
): Promise<boolean> {
  const reply = await unlessGivenUp(request);
  if (!reply) return false;
  const login = reply.data?.[0];
  if (!login?.accessToken || !login.customer) {
    if (!steps.quiet) showFail('登录失败');
    return false;
  }
  const former = nimStore.currentUserInfo.accountGuid;
  if (former && former !== login.customer.accountGuid) {
    takeOver(login, steps.phone);
    return true;
  }

  const loadAgentsAt = (moment: LoginSteps['loadAgents']) => {
    if (steps.loadAgents === moment) messaging.loadAgentSessions('login');
  };

  saveLogin(login, steps.phone);
  connect(login);
  fillStores(login);
  loadAgentsAt('afterStores');

  if (steps.recommendedAgent === 'alongside') {
    void to(getRecommedAgent());
  } else if (steps.recommendedAgent) {
    userInfo.setRecommedAgent(undefined);
    await to(withLoading('登录中···', getRecommedAgent(steps.recommendedAgent)));
  }

  steps.finish?.();
  loadAgentsAt('last');
  return true;
}

/** The code by which WeChat vouches for whoever uses the phone. Nothing when she has called it off, or has been told why it failed. */
export async function authoriseWechat(): Promise<string | undefined> {
  const [failure, authorisation] = (await unlessGivenUp(to(wechat.authorise(WECHAT_AUTHORISATION)))) ?? [];
  if (failure && failure.code !== CANCELLED && failure.code !== REFUSED) showFail(failure);
  return authorisation?.code;
}

/** Binds WeChat to the customer who is logged in, or logs a guest in by it. `callback` runs once that is done. */
export async function loginByWechat(callback?: () => unknown): Promise<void> {
  if (!(await wechat.isInstalled())) return void showFail(WECHAT_MISSING);
  const code = await authoriseWechat();
  if (code) await checkAccountBinding(code, callback);
}

export function checkAccountBinding(code: string, callback?: () => unknown): Promise<boolean> {
  return redeemWechatCode(code, {
    logIn: async (wechatCustomer) => {
      if (belongsToAnother(wechatCustomer)) throw { msg: '该微信已绑定其他账号，请更换微信后再试' };
      return AccountService.wxLoginRegistNoVaild(wechatCustomer);
    },
    onLogin: (reply) => loginResolve(reply, callback),
    onUnbound: (customerRegisterVo) => push('bindingMobile', { resume: callback, customerRegisterVo }),
  });
}

/** Logging in with such a WeChat would turn the customer into somebody else. */
function belongsToAnother({ mobile }: CustomerRegisterVo): boolean {
  const { phone } = nimStore.currentUserInfo;
  return Boolean(phone) && phone !== mobile;
}

export function loginResolve(reply: LoginReply, callback?: () => unknown): Promise<boolean> {
  return completeLogin(reply, {
    phone: '',
    loadAgents: 'afterStores',
    recommendedAgent: 'alongside',
    finish() {
      emit('refrenshHomeList', '');
      callback?.();
    },
  });
}

/** Asks the brokerage whose WeChat account gave the code, and for that customer's login. Tells whether they are in. */
export async function redeemWechatCode(
  code: string,
  { onLogin, onUnbound, logIn = AccountService.wxLoginRegistNoVaild }: WechatOutcomes,
): Promise<boolean> {
  const check = await unlessGivenUp(to(withLoading('登录中···', AccountService.checkAccountBinding(code))));
  if (!check) return false;
  const [unchecked, binding] = check;
  if (unchecked) showFail(unchecked);
  else if (!binding.data) showFail('微信一键登录失败，请尝试手机号登录');
  else if (!binding.data.mobile) onUnbound(binding.data);
  else {
    const answer = await unlessGivenUp(to(withLoading('登录中···', logIn(binding.data))));
    if (answer?.[1]) return onLogin(answer[1]);
    if (answer) showFail(answer[0].msg);
  }
  return false;
}

/** Gives nothing when meanwhile the screen of the attempt has closed, or somebody else has logged in or out. */
async function unlessGivenUp<T>(answer: T | Promise<T>): Promise<T | undefined> {
  const isOpen = watchFrontScreen();
  const { accountGuid } = nimStore.currentUserInfo;
  const value = await answer;
  return isOpen() && nimStore.currentUserInfo.accountGuid === accountGuid ? value : undefined;
}

/** Binding WeChat can turn one customer into another. What the first was about to do is not resumed for the second. */
function takeOver(login: CustomerLogin, phone = ''): void {
  giveWayTo(() => {
    saveLogin(login, phone);
    connect(login);
    fillStores(login);
    messaging.loadAgentSessions('login');
  });
}

// Nobody waits for these: `storage` answers from memory, so the next request has the token already.
function saveLogin({ accessToken, account }: CustomerLogin, phone: string | undefined): void {
  storage.save({ key: 'token', data: accessToken, expires: null });
  storage.save({ key: 'account', data: account, expires: null });
  if (phone !== undefined) storage.save({ key: 'phone', data: phone, expires: null });
}

function connect({ accessToken, customer: { accountGuid = '' } }: CustomerLogin): void {
  messaging.login(accessToken, accountGuid);
  setPushAlias(accountGuid);
  // Not at start-up: Android shows one such dialog at a time, and would refuse the home tab's for the position.
  if (PUSH_APP_KEY) void requestPermission('POST_NOTIFICATIONS');
}

function fillStores({ account, customer }: CustomerLogin): void {
  userInfo.updateCurrentAccount(account ?? {});
  userInfo.updateCurrentUserInfo(customer);
  void userInfo.updateCustomerStatis();
}
