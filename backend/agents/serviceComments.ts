import type { AgentServiceComment } from '#/core/records/agent';
import { customerState } from '../accounts/customerState';
import { forCustomer } from '../api/operation';
import { seededGuid } from '../seed/chance';
import { isDemo } from '../seed/customers';
import { DAY, timeText } from '../time';
import { boundAgents } from './bindings';

const OPEN = 0;

/** The services that agents have given the customer, newest first. */
export const servicesOf = customerState('services', (owner): AgentServiceComment[] =>
  (isDemo(owner.customer) ? boundAgents(owner).slice(0, 1) : []).map((agent) => ({
    guid: seededGuid('service', agent.guid),
    status: OPEN,
    type: '带看',
    date: timeText(owner.brokerage.now() - DAY),
    agentName: agent.name,
    agentAvatar: agent.avatar,
    departmentName: agent.departmentName,
  })),
);

export const serviceCommentOperations = [
  forCustomer.get('/wechat/serviceComment/customer/lastSerivceCommnet', (call) =>
    servicesOf(call).find(({ status }) => status === OPEN),
  ),
];
