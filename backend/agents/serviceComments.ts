import { readJson } from '#/core/readJson';
import type { AgentServiceComment } from '#/core/records/agent';
import { RATING_LEVELS, ratingTags, ServiceStatus } from '#/core/records/ratings';
import { accountsOf } from '../accounts/accounts';
import { customerState } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { type Call, type CustomerCall, forAnyone, forCustomer } from '../api/operation';
import { pageOf } from '../api/paging';
import { newGuid } from '../guid';
import { highestFirst } from '../lists';
import { marketOf, requireAgent } from '../market';
import { demoServices, ratedServices, type Service, serviceRecord, VIEWING } from '../seed/agents/services';
import { isDemo } from '../seed/customers';
import { LESHAN } from '../seed/geography';
import { timeText } from '../time';
import { bookingsOf } from '../viewings/bookings';

const LONGEST_COMMENT = 100;

/** The services that agents have given the customer, newest first. */
const servicesOf = customerState('givenServices', ({ brokerage, customer }): Service[] => {
  const agents = marketOf(brokerage).agents.filter(({ cityCode }) => cityCode === LESHAN.code);
  return isDemo(customer) ? demoServices(customer, agents, brokerage.now()) : [];
});

export const serviceCommentOperations = [
  forCustomer.get('/wechat/serviceComment/customer/lastSerivceCommnet', (call) =>
    recordsOf(call, servicesOf(call)).find(({ status }) => status === ServiceStatus.open),
  ),

  forCustomer.get('/wechat/serviceComment/page', (call) => {
    const groups = [...new Set(servicesOf(call).map(({ agentGuid }) => agentGuid))].map((guid) => ({
      agentDto: requireAgent(call.brokerage, guid),
      serviceCommentAgentVos: recordsOf(call, servicesOf(call).filter(givenBy(guid))),
    }));
    const { records, total } = pageOf(groups, call.input);
    return { list: records, total };
  }),

  forCustomer.get('/wechat/serviceComment/customer/page', (call) => {
    const agent = requireAgent(call.brokerage, call.input.text('accountGuid'));
    return pageOf(recordsOf(call, servicesOf(call).filter(givenBy(agent.guid))), call.input);
  }),

  forAnyone.get('/wechat/serviceComment/agent/page', (call) => {
    const { brokerage, input } = call;
    const agent = requireAgent(brokerage, input.text('accountGuid'));
    const ofCustomers = accountsOf(brokerage).flatMap((customer) => servicesOf({ brokerage, customer }));
    const rated = [...ofCustomers.filter(givenBy(agent.guid)), ...ratedServices(agent, brokerage.now())].filter(
      ({ rating }) => rating,
    );
    const newestFirst = highestFirst(rated, ({ at }) => at);
    return pageOf(recordsOf(call, newestFirst), input);
  }),

  forCustomer.get('/wechat/serviceComment', (call) => recordOf(call, requireService(call))),

  forCustomer.post('/wechat/serviceComment', (call) => {
    const { input } = call;
    const service = requireService(call);
    if (service.rating) refuse('您已评价过本次服务');
    if (recordOf(call, service).status === ServiceStatus.expired) refuse('已过可评价期');

    const { level } = RATING_LEVELS.find(({ level }) => level === input.number('level')) ?? refuse('请选择满意程度');
    const content = input.text('content') ?? '';
    if (content.length > LONGEST_COMMENT) refuse(`评价不能超过${LONGEST_COMMENT}个字`);
    const tags = readJson(input.text('tag') ?? '[]');
    const offered = ratingTags(service.typeCode, level);
    if (!Array.isArray(tags) || tags.some((tag) => !offered.includes(tag))) return refuse('评价标签有误');

    service.rating = { level, content, tags };
    return true;
  }),
];

/** By its own guid, or by that of a viewing, whose service is entered when it is first asked for. */
function requireService(call: CustomerCall): Service {
  const { brokerage, customer, input } = call;
  const [guid, refGuid] = [input.text('guid'), input.text('refGuid')];
  const known = servicesOf(call).find((service) => service.guid === guid || (refGuid && service.refGuid === refGuid));
  if (known) return known;

  const { agentGuid } = bookingsOf(call).find((booking) => booking.guid === refGuid) ?? refuse('未找到该服务记录', 404);
  const customerMobile = customer.phone;
  const service = { guid: newGuid(), agentGuid, refGuid, typeCode: VIEWING, at: brokerage.now(), customerMobile };
  servicesOf(call).unshift(service);
  return service;
}

function givenBy(agentGuid: string) {
  return (service: Service) => service.agentGuid === agentGuid;
}

function recordsOf(call: Call, services: Service[]): AgentServiceComment[] {
  return services.map((service) => recordOf(call, service));
}

function recordOf({ brokerage }: Call, service: Service): AgentServiceComment {
  const { name, avatar, departmentName } = requireAgent(brokerage, service.agentGuid);
  return {
    ...serviceRecord(service, brokerage.now()),
    date: timeText(service.at).slice(0, -3),
    agentName: name,
    agentAvatar: avatar,
    departmentName,
  };
}
