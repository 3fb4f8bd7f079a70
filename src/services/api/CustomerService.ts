/*
 * Reads and updates the customer's own record, checks the app version, turns a position into an
 * address, and links the customer with agents. Most members are typed wrappers around one
 * endpoint; a few rename keys or fill gaps before they call it.
 */
import type { Agent, AgentContact } from '#/core/records/agent';
import type { CompanyScope } from '#/core/records/city';
import type { Customer, CustomerCounters } from '#/core/records/customer';
import type { PagedRecords, PageQuery } from '#/core/records/paging';
import type { AppVersion } from '#/core/records/version';
import { getCompanyConfig } from '#/core/settings/editions';
import { call, get, put } from '../call';
import type { InCity, OfAgent, Value } from './params';

/** `sex` is 1 for "男", else 2. */
type Profile = { avatar?: string; sex?: number; phone?: string; name?: string };
/** With a `type` it is an agent's promotion code. */
type AgentCode = Value & InCity & CompanyScope & { invitedCode?: string; type?: number; onlyAgent?: boolean };

/** The customer's own record, counters and agents. */
export const CustomerService = {
  /** `type` is 1 for iOS, 2 for Android. */
  getVersion: (type: number, versionKey: string) =>
    call<AppVersion>('GET', 'VERSION_CHECK', { versionKey, type }, { base: 'WECHATURL', fields: ['type'] }),
  // The explicit `undefined` stands for the absent query, because the options are the fourth
  // argument of `call`.
  getCustomerDetail: () => call<Customer>('GET', 'CUSTOMER_DETAIL', undefined, { base: 'AGENTAPIURL' }),
  updateCustomerInfo: put<Profile>('CUSTOMER_INFO_UPDATE', { base: 'AGENTAPIURL' }),
  getCustomerStatis: () => call<CustomerCounters>('GET', 'GET_CUSTOMER_STATIS'),
  /** `location` is the whole address of the reverse geocoder; `result` is its reply as JSON text. */
  getLocalByCoordinate: get<{ location: string }, { result?: string }>('GETLOCALBYCOORDINATE', {
    fields: ['location'],
  }),

  getCustomerAgents: get<PageQuery & { status?: number | string }, PagedRecords<AgentContact>>('CUSTOMER_AGENT_SHIP', {
    defaults: { status: 2 },
    fields: ['status', 'page', 'itemsPerPage'],
  }),
  getAgentByAccountGuid: get<{ agentAccountGuid?: string }, Agent>('GET_AGENT_BYACCOUNTGUID'),
  // Renames `agentGuid` to the `guid` that the endpoint takes. The argument is destructured at
  // once, so calling it with nothing throws before a request is made.
  getAgentDetialByGuid: ({ agentGuid }: OfAgent) => call<Agent>('GET', 'GET_AGENT_BYGUID', { guid: agentGuid }),
  // An undefined or empty guid becomes an explicit null, so both keys hold a defined value in the
  // query object.
  andAgentCustomer: (customerGuid?: string, agentAccountGuid?: string) =>
    call('GET', 'AND_AGENT_CUSTOMER', {
      customerGuid: customerGuid || null,
      agentAccountGuid: agentAccountGuid || null,
    }),
  // Reads from the same endpoint name to which `addRecommendAgent` posts when it has a `type`.
  getAgentPromoCode: () =>
    call<{ registryTimeout?: boolean; bindPromoCode?: boolean }>('GET', 'AGENT_PROMO_CODE', {}, { scope: true }),
  // `type` picks the endpoint and is then left out of the body: `{ type: 1, invitedCode: 'A' }`
  // goes to `AGENT_PROMO_CODE` without the 1, while a missing or zero `type` goes to
  // `ADD_AGENT_CODE`. `uniqueApp` comes after the spread, so the edition's value replaces one
  // given by the caller.
  addRecommendAgent({ type, ...code }: AgentCode) {
    const endpoint = type ? 'AGENT_PROMO_CODE' : 'ADD_AGENT_CODE';
    return call('POST', endpoint, { ...code, uniqueApp: getCompanyConfig().uniqueApp }, { scope: true });
  },
};
