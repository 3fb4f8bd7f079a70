/*
 * Registers customers as referral agents and tells the app which company, agent and back office
 * address belong to the edition it asks for. The agents are kept in one list for the whole
 * brokerage, found by mobile number. Reading and registering both go through accountOf, which lets
 * a customer ask about her own number and no other.
 */
import type { CityConfig } from '#/core/records/city';
import { refuse } from '../api/envelope';
import { type CustomerCall, forAnyone, forCustomer, orForGuest } from '../api/operation';
import { companyAsked } from '../api/scope';
import { lastingState } from '../brokerage';
import { marketOf, requireAgent, requireShop } from '../market';
import { OWN_ORIGIN } from '../origin';
import { BACK_OFFICE } from './backOffice';

const SHORTEST_PASSWORD = 6;

/** Nothing here logs a referral agent in, so the password is not kept. */
interface ReferralAgent {
  mobile: string;
  trueName: string;
  departmentGuid?: string;
  parentGuid?: string;
}

export const REGISTERED_REFERRER: ReferralAgent = { mobile: '13700137000', trueName: '周文清' };

/**
 * Starts with one registered agent, whose number belongs to the seed and so counts as taken.
 */
const referralAgentsOf = lastingState('referralAgents', () => [REGISTERED_REFERRER]);

export const referralOperations = [
  forAnyone.get('/auth/citiesSet/cityCode', (call): CityConfig => {
    const company = companyAsked(call);
    return {
      proxyCompanyGuid: company.guid,
      proxyCompanyName: company.name,
      proxyAgentGuid: marketOf(call.brokerage).agents.find((agent) => agent.companyGuid === company.guid)?.guid,
      erpIp: `${OWN_ORIGIN}${BACK_OFFICE}/${company.city.code}`,
    };
  }),

  forAnyone.get(
    '/auth/agent/mobile/agentAccount',
    orForGuest(null, (call) => {
      // Getting this far means the number is the customer's own, so the 404 says nothing about
      // anyone else.
      const { trueName, mobile } = accountOf(call) ?? refuse('该手机号尚未注册', 404);
      return { trueName, mobile };
    }),
  ),

  forCustomer.post('/auth/account/allAgent/lumsey', (call) => {
    const { brokerage, customer, input } = call;
    // This call also refuses a number that is not hers, so it has to stay ahead of the push, which
    // enters customer.phone without looking at the form again.
    if (accountOf(call)) refuse('该手机号已注册');
    const trueName = input.requiredText('trueName', '请输入姓名');
    // Read from the raw fields, so spaces count towards the length. A number is measured by its
    // digits, and a missing password has length 0.
    if (String(input.all().password ?? '').length < SHORTEST_PASSWORD) refuse('密码至少需要6位');
    const [shop, parent] = [input.text('departmentGuid'), input.text('parentGuid')];
    // The shop and the parent are optional. One that is named is looked up while the entry is
    // being built, so a refusal there leaves the list unchanged.
    referralAgentsOf(brokerage).push({
      mobile: customer.phone,
      trueName,
      departmentGuid: shop && requireShop(brokerage, shop).guid,
      parentGuid: parent && requireAgent(brokerage, parent).guid,
    });
    return true;
  }),
];

/**
 * The number is compared before the list is searched; the other way round, the answer could reveal
 * whether somebody else is registered.
 */
function accountOf({ brokerage, customer, input }: CustomerCall): ReferralAgent | undefined {
  if (input.mobile() !== customer.phone) refuse('只能使用本人的手机号', 403);
  return referralAgentsOf(brokerage).find(({ mobile }) => mobile === customer.phone);
}
