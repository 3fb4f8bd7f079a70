/*
 * Sends the requests for logging in, registering, managing the account and paying, together with
 * the agent, chat, layout and activity calls around them. Members made with `post`, `get`, `put`
 * or `del` are built once at module load and take the query or body as one object; the arrow
 * functions and `checkAccountBinding` use `call` directly to shape their arguments first.
 * `checkAccountBinding` yields the same record type that the two `wxLoginRegist` calls take as
 * their body, and these end in a `LoginResult` like the mobile login. `pay`, `payV2` and
 * `payForOrder` each resolve to the parameters for a WeChat payment.
 */
import type { Agent } from '#/core/records/agent';
import type { AppConfigFields, CityConfig, CompanyBrandConfig } from '#/core/records/city';
import type { CustomerRegisterVo, LoginResult, QuickPhrase } from '#/core/records/customer';
import type { LayoutBlock } from '#/core/records/layout';
import type { ActivityPayment, DepositPayment, WechatPayParams } from '#/core/records/order';
import type { PagedRecords, PageQuery } from '#/core/records/paging';
import type { CashHelpRecord, CashPayoutRecord, CashRewardActivity } from '#/core/records/rewards';
import { getCompanyConfig } from '#/core/settings/editions';
import { call, del, get, post, put } from '../call';
import type { AnyFields, ByGuid, InCity, OfAgent, OfOrder, Value } from './params';

/** `vaildCode` is the SMS code. */
type Credentials = { mobile?: string; vaildCode?: string; password?: string };
/**
 * Body of `registerCorvel`. The fields declared here are optional, so the compiler accepts an
 * incomplete registration and the caller has to check it before sending.
 */
type ReferralAgent = InCity & {
  mobile?: string;
  password?: string;
  departmentGuid?: string;
  /** The agent who referred. */
  parentGuid?: string;
  trueName?: string;
};

/** Logging in, the account, and what is set up for it: agent, phrases, layouts, activities, payments. */
export const AccountService = {
  loginByMobileOrCode: post<Credentials, LoginResult>('AUTH_ACCESSTOKEN_GET', { base: 'AGENTAPIURL' }),
  // Logs in with a password against a separate endpoint, with the role fixed to `agent`. The
  // parameter names become the keys of the body through shorthand, so renaming a parameter here
  // also changes the request.
  getAccessToken: (moblie: string, password: string) =>
    call<LoginResult>('POST', 'AUTH_ACCESSTOKEN_GET_DEV', { moblie, password, role: 'agent' }, { base: 'AGENTAPIURL' }),
  register: post<Credentials & { invitedCode?: string }>('AUTH_REGISTER_GET', { base: 'AGENTAPIURL' }),
  // Sends `mode` beside the code when the edition has a `companyGuid`, and the code alone
  // otherwise. The guid merely decides this and is not put in the query here: with a guid set the
  // query is `{ code, mode }`, with an empty or missing one it is `{ code }`.
  checkAccountBinding(code: string) {
    const { companyGuid, mode } = getCompanyConfig();
    return call<CustomerRegisterVo>('GET', 'CHECK_ACCOUNT_BINDING', companyGuid ? { code, mode } : { code });
  },
  wxLoginRegist: post<CustomerRegisterVo, LoginResult>('WX_LOGIN_REGIST'),
  wxLoginRegistNoVaild: post<CustomerRegisterVo, LoginResult>('WX_LOGIN_REGIST_NOVAILD'),

  // Changing and deleting the account
  resetPassword: post<Credentials>('RESET_PASSWORD', { base: 'AGENTAPIURL' }),
  checkPreviousMobile: post<{ account?: string; code?: string }>('CHECK_PREVIOUS_MOBILE', { base: 'WECHATURL' }),
  bindingNewMobile: post<Credentials>('BIND_NEW_MOBILE', {
    base: 'AGENTAPIURL',
    // The company is looked up when `adjust` runs, not when the service is built at module load.
    // `Object.assign` writes into the body it receives and returns that same object, and a
    // `companyGuid` already in it is overwritten.
    adjust: (body) => Object.assign(body, { companyGuid: getCompanyConfig().companyGuid }),
  }),
  sendDelAccountAuthCode: post<{ code?: string; uuid?: string }>('SEND_ACCOUNT_DEL_CODE', { base: 'AGENTAPIURL' }),
  cancelAccount: post<Value>('CANCEL_ACCOUNT', { base: 'AGENTAPIURL' }),

  // Agents
  getRecommedAgent: get<InCity, Agent>('GET_AGENT_INFO', { scope: true }),
  removeRecommendAgent: post<OfAgent>('REMOVE_RECOMMEND_AGENT'),
  // The default covers an omitted or undefined argument; null is not replaced and goes on as the
  // body.
  removeBindBuilding: (body: AnyFields = {}) => call('POST', 'REMOVE_RECOMMEND_BUILD', body),
  // The account's guid travels under the key `guid`. `CustomerService` has a method of the same
  // name with another endpoint, which takes an object with `agentAccountGuid`, so the two can't be
  // swapped.
  getAgentByAccountGuid: (guid?: string) => call<Agent>('GET', 'GET_AGENT_BY_ACCOUNTGUID', { guid }),
  verifyCorvel: get<{ mobile?: string }, Agent>('VERIFY_CORVEL'),
  registerCorvel: post<ReferralAgent>('REGISTER_CORVEL'),

  // Chat
  loadSentences: get<PageQuery & { type?: number }, PagedRecords<QuickPhrase>>('GET_SENTENCES'),
  addAndEditSentences: post<QuickPhrase>('ADD_SENTENCES'),
  setTopSentences: put<Value>('SET_TOP_SENTENCES'),
  delSentences: del<ByGuid>('DEL_SENTENCES'),
  callApplyFor: post<{ agentGuid?: string }>('CALL_APPLY_FOR', { base: 'WECHATURL' }),
  /** Only code 403 refuses the text. */
  canSendTextMsg: post<Value>('/wechat/baidu/contentApproval/textCensorUserDefined'),

  // City and company
  loadLayout: get<InCity & { type?: number | string }, LayoutBlock[]>('LOAD_LAYOUT', { scope: true }),
  loadCityConfig: get<InCity, CityConfig>('CITY_CONFIG'),
  getCompanyConfig: get<InCity, CompanyBrandConfig>('COMPANY_CONFIG', { scope: true }),
  getAppConfig: get<InCity, AppConfigFields>('APP_CONFIG', { scope: true }),
  updateCity: post<InCity>('UPDATE_CITY', { scope: true }),

  // Inviting friends for cash, and the seasonal activities
  /** Code 404: the activity is closed. */
  loadActivityPrice: () => call<CashRewardActivity>('POST', 'PIN_ACTIVITY_PRICE'),
  loadHelpList: get<PageQuery, PagedRecords<CashHelpRecord>>('PIN_HELP_LIST'),
  loadShowList: get<PageQuery, PagedRecords<CashPayoutRecord>>('PIN_SHOW_LIST'),
  // Takes no arguments. Both reply fields are optional, so callers need to handle a reply without
  // a code or without its text.
  loadActivityCode: () => call<{ code?: string; content?: string }>('GET', 'PIN_ACTIVITY_CODE'),
  doActivityHelp: post<AnyFields>('PIN_ACTIVITY_HELP'),
  distributeMoney: post<AnyFields>('PIN_ACTIVITY_OTHER'),
  getMoneyToWeChat: put<AnyFields>('PIN_ACTIVITY_TO_WECHAT'),
  showThree: get<AnyFields>('SHOW_THREE_ACTIVITY'),
  showNewYear: get<AnyFields>('SHOW_NEW_YEAR_ACTIVITY'),
  getNewYearMoney: post<AnyFields>('GET_NEW_YEAR_MONEY'),

  // Paying
  createOrderNo: () => call<string>('PUT', 'SHOP_ORDER_NO_CERATE', {}, { base: 'SHOPURL' }),
  /** Code 104: the order cannot be paid here. */
  pay: put<DepositPayment, WechatPayParams>('SHOP_ORDER_NO_PAY', { base: 'SHOPURL' }),
  payV2: post<ActivityPayment, WechatPayParams>('SHOP_CUSTOMER_PAY', { base: 'SHOPURL' }),
  payForOrder: put<OfOrder & { orderNo?: string }, WechatPayParams>('SHOP_ORDER_PAY_AGAIN'),
  canCelOrder: put<Value>('SHOP_ORDER_CANCEL'),
};
