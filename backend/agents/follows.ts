/*
 * Lets a customer follow agents, stop following them and page through those she follows. The state
 * is one list of agent guids for each customer, and the agents themselves are looked up when the
 * page is read. Whether an agent is followed is answered as 1 or 0, with 0 for a guest.
 */
import { customerState } from '../accounts/customerState';
import { forAnyone, forCustomer, orForGuest } from '../api/operation';
import { pageOf } from '../api/paging';
import { removeWhere } from '../lists';
import { findAgent, marketOf, requireAgent } from '../market';
import { isDemo } from '../seed/customers';
import { searchAgents } from './agents';

/** The one followed last comes first. */
export const followedAgentsOf = customerState('followedAgents', ({ brokerage, customer }) =>
  isDemo(customer)
    ? marketOf(brokerage)
        .agents.slice(2, 6)
        .map((agent) => agent.guid)
    : [],
);

export const agentFollowOperations = [
  forAnyone.get(
    '/real/agent/attention',
    orForGuest(0, (call) => Number(followedAgentsOf(call).includes(call.input.requiredText('agentGuid')))),
  ),

  forCustomer.post('/real/agent/attention', (call) => {
    const { guid } = requireAgent(call.brokerage, call.input.text('agentGuid'));
    // Following again changes nothing: the guid is not doubled and keeps its place.
    if (!followedAgentsOf(call).includes(guid)) followedAgentsOf(call).unshift(guid);
    return true;
  }),

  forCustomer.post('/real/agent/attention/cancel', (call) => {
    // The agent is not looked up here, so one who has left the market can still be removed.
    // Cancelling what was never followed also answers true.
    const agentGuid = call.input.requiredText('agentGuid');
    removeWhere(followedAgentsOf(call), (guid) => guid === agentGuid);
    return true;
  }),

  forCustomer.get('/real/agent/attention/page', (call) => {
    const agents = followedAgentsOf(call).flatMap((guid) => findAgent(call.brokerage, guid) ?? []);
    return pageOf(searchAgents(agents, call), call.input);
  }),
];
