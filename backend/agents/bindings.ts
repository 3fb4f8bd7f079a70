/*
 * Keeps the agents whom each customer has bound by promotion code, and answers the app's questions
 * about them. Only guids are stored, and boundAgents turns them back into agents at each reading.
 * Both ways of entering a code end in bindAgent, which alone upholds the limit of one agent a
 * city. One of them first tries the code as another customer's invitation.
 */
import { customerState, type Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { type Call, type CustomerCall, forAnyone, forCustomer, orForGuest } from '../api/operation';
import { pageOf } from '../api/paging';
import { companyOfEdition, inEdition, inScope } from '../api/scope';
import { acceptInvitation, inviterOfCode, isInvited } from '../coins/invitations';
import { removeWhere } from '../lists';
import { findAgent, marketOf, requireAgent } from '../market';
import type { StaffAgent } from '../seed/agents/agents';
import { isDemo } from '../seed/customers';
import { cityOfCode, EMEISHAN, LESHAN } from '../seed/geography';
import { DAY } from '../time';

const NEWCOMER_FOR = 7 * DAY;

/** The agents whose code the customer has entered: at most one in each city. */
const boundAgentsOf = customerState('boundAgents', ({ brokerage, customer }) => {
  const cities = isDemo(customer) ? [LESHAN, EMEISHAN] : [];
  // A city without agents adds nothing to the list, since the empty array disappears in flatMap.
  return cities.flatMap((city) => marketOf(brokerage).agents.find((agent) => agent.cityCode === city.code)?.guid ?? []);
});

export const bindingOperations = [
  forCustomer.post('/auth/agentPromoCode', (call) => {
    const inviter = inviterOfCode(call.brokerage, call.input.text('invitedCode'));
    // An inviter's code is settled here and never reaches the agents' codes, so an invitation
    // binds no agent in this operation.
    if (!inviter) return bindByCode(call, 'invitedCode');
    acceptInvitation(call, inviter);
    return true;
  }),
  forCustomer.post('/auth/customer/addRecommendAgent', (call) => bindByCode(call, 'value')),

  forAnyone.get(
    '/auth/agentPromoCode',
    orForGuest({ registryTimeout: true, bindPromoCode: false }, (call) => ({
      registryTimeout: call.brokerage.now() - call.customer.registeredAt > NEWCOMER_FOR,
      bindPromoCode: isInvited(call) || inScope(boundAgents(call), call).length > 0,
    })),
  ),

  forAnyone.get(
    '/auth/customer/recommendAgentDetail',
    orForGuest(null, (call) => {
      const agents = inScope(boundAgents(call), call);
      // With a scope named, inScope has already narrowed the list and its first agent will do.
      // Without one, a customer bound in both Leshan and Emeishan gets the agent of her own city,
      // or Leshan's if she has none set.
      const namesScope = call.input.text('cityCode') ?? call.input.text('companyGuid') ?? companyOfEdition(call.mode);
      // The app scopes its lists to this agent's company, so an agent of another city must not come unasked.
      return namesScope
        ? agents[0]
        : agents.find((agent) => agent.cityCode === (call.customer.cityCode ?? LESHAN.code));
    }),
  ),

  forCustomer.get('/auth/customer/recommend', (call) => {
    const rows = inEdition(boundAgents(call), call).map((agent) => ({
      ...agent,
      agentGuid: agent.guid,
      agentName: agent.name,
      city: cityOfCode(agent.cityCode)?.name,
    }));
    return pageOf(rows, call.input);
  }),

  forCustomer.post('/auth/customer/removeRecommendAgent', (call) => {
    const agent = requireAgent(call.brokerage, call.input.text('agentGuid'));
    // Finds the agent by identity, which works because both lookups give the market's own object.
    if (!boundAgents(call).includes(agent)) refuse('您尚未绑定该经纪人');
    removeWhere(boundAgentsOf(call), (guid) => guid === agent.guid);
    return true;
  }),
];

function boundAgents(owner: Owner): StaffAgent[] {
  // A guid that no longer leads to an agent is passed over, so it neither shows in the lists nor
  // blocks its city.
  return boundAgentsOf(owner).flatMap((guid) => findAgent(owner.brokerage, guid) ?? []);
}

export function agentOfCode({ brokerage, mode }: Call, code: string): StaffAgent {
  const agent = marketOf(brokerage).agents.find(({ promoCode }) => promoCode === code) ?? refuse('邀请码不存在');
  const company = companyOfEdition(mode);
  // An edition that belongs to one company takes only that company's codes. Where the edition
  // names no company, the code of any agent will do.
  return !company || company.guid === agent.companyGuid ? agent : refuse('该邀请码不属于本公司');
}

export function bindAgent(owner: Owner, agent: StaffAgent) {
  // The refusal throws, so the push below runs only while the city is free.
  if (boundAgents(owner).some(({ cityCode }) => cityCode === agent.cityCode))
    refuse('您在该城市已绑定经纪人，请先解除绑定');
  boundAgentsOf(owner).push(agent.guid);
}

/**
 * The two operations send the code under different names, so the caller says which field to read.
 */
function bindByCode(call: CustomerCall, field: string) {
  bindAgent(call, agentOfCode(call, call.input.requiredText(field, '请输入邀请码')));
  return true;
}
