/*
 * Keeps for each customer the agents she talks with, those she has entrusted, those who may phone
 * her and the calls she has made. The first three are lists of agent guids, filled without
 * duplicates and turned back into agents when they are read. Entrusting an agent also makes him a
 * contact, and being a contact is what permits a chat rating. Agents are looked up before they are
 * entered, so the lists take the guid from the market's record and not from the request.
 */
import { customerState, type Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { type Call, type CustomerCall, forAnyone, forCustomer, orForGuest } from '../api/operation';
import { pageOf } from '../api/paging';
import { inEdition } from '../api/scope';
import { noteInterest } from '../houses/interest';
import { findAgent, marketOf, requireAgent } from '../market';
import type { StaffAgent } from '../seed/agents/agents';
import { isDemo } from '../seed/customers';

/** The agents with whom the customer has a conversation. */
export const contactsOf = customerState('contacts', ({ brokerage, customer }) =>
  marketOf(brokerage)
    .agents.slice(0, isDemo(customer) ? 3 : 0)
    .map((agent) => agent.guid),
);

/**
 * Empty for the demo customer too, so the contacts she starts with have still to be entrusted.
 */
const entrustedAgentsOf = customerState('entrustedAgents', (): string[] => []);

/** The agents who may phone the customer. */
const allowedCallersOf = customerState('allowedCallers', (): string[] => []);
const phoneCallsOf = customerState('phoneCalls', (): { agentGuid: string; about?: string; at: number }[] => []);

export const contactOperations = [
  forCustomer.get('/auth/customer/agent', (call) => {
    // A guid whose agent is no longer found becomes an empty list, which flatMap drops, so the
    // page shows one row fewer instead of failing.
    const agents = contactsOf(call).flatMap((guid) => findAgent(call.brokerage, guid) ?? []);
    return pageOf(inEdition(agents, call).map(asContact), call.input);
  }),
  forAnyone.get('/auth/customer/agent/agent/:accountGuid', ({ brokerage, input }) =>
    asContact(requireAgent(brokerage, input.text('accountGuid'))),
  ),

  forCustomer.get('/auth/agent/customer', (call) => introduce(call, 'agentGuid')),
  forCustomer.get('/auth/agent/customer/customerAccount', (call) => introduce(call, 'agentAccountGuid')),

  // True while the offer is still to be made.
  forAnyone.get(
    '/wechat/im/isDirectEntrust',
    orForGuest(false, (call) => !entrustedAgentsOf(call).includes(call.input.requiredText('agentGuid'))),
  ),
  forCustomer.post('/wechat/im/directEntrust', (call) => {
    const agent = requireAgent(call.brokerage, call.input.text('agentGuid'));
    // Asked before admitAgent enters the guid; afterwards the answer would always be no and the
    // event would never be sent.
    const isFirst = !entrustedAgentsOf(call).includes(agent.guid);
    addContact(call, agent);
    if (isFirst) call.brokerage.emit('agentEntrusted', agent, call.customer);
    return admitAgent(call, entrustedAgentsOf(call));
  }),
  forCustomer.post('/wechat/im/toCallAuth', (call) => admitAgent(call, allowedCallersOf(call))),

  forAnyone.post(
    '/auth/call',
    orForGuest(true, (call) => {
      const { brokerage, input } = call;
      // Unlike the other lists, this one takes a new entry for each call, also to the same agent.
      // A call about a house is noted under the house, and otherwise under the estate if one is
      // named.
      phoneCallsOf(call).push({
        agentGuid: requireAgent(brokerage, input.text('agentGuid')).guid,
        about: input.text('realHouseGuid') ?? input.text('realHouseEstateGuid'),
        at: brokerage.now(),
      });
      noteInterest(brokerage, input.text('realHouseGuid'), 'exposure');
      return true;
    }),
  ),
];

/**
 * Adds the agent at the end of the contacts unless he is there already, so calling it twice does
 * no harm. It needs just an owner, not a whole request.
 */
export function addContact(owner: Owner, agent: StaffAgent) {
  if (!contactsOf(owner).includes(agent.guid)) contactsOf(owner).push(agent.guid);
}

/**
 * Works for both permissions: the caller passes the customer's stored list, which is changed in
 * place. Passing a copy would lose the entry. Admitting an agent a second time also answers true.
 */
function admitAgent({ brokerage, input }: Call, admitted: string[]) {
  const { guid } = requireAgent(brokerage, input.text('agentGuid'));
  if (!admitted.includes(guid)) admitted.push(guid);
  return true;
}

function introduce(call: CustomerCall, agentField: string) {
  const { brokerage, customer, input } = call;
  // A request without a customer means the one who is logged in. She may be named by either of her
  // two guids; another customer's is refused before a contact is added.
  const named = input.text('customerGuid') ?? customer.guid;
  if (named !== customer.guid && named !== customer.accountGuid) refuse('不能替其他客户添加经纪人', 403);
  addContact(call, requireAgent(brokerage, input.text(agentField)));
  return true;
}

/** The app makes a conversation of it. */
function asContact(agent: StaffAgent) {
  // The agent's own fields stay, and some are repeated under the names used for a conversation;
  // the name goes out three times.
  return {
    ...agent,
    agentGuid: agent.guid,
    agentAccountGuid: agent.accountGuid,
    agentName: agent.name,
    nickName: agent.name,
    agentAvatar: agent.avatar,
    agentMobile: agent.mobile,
  };
}
