/*
 * Keeps the services that agents have given to customers, and the ratings of them. Services are
 * stored with the customer, so her own pages read one list, while an agent's public pages gather
 * the rated ones from all accounts and add the seeded ratings. A finished viewing becomes a
 * service when it is first asked for; a chat is entered by its own operation. Both kinds of rating
 * end in rateService, which stores the rating and moves the agent's score. Status and expiry are
 * worked out against the current time on each reading.
 */
import { readJson } from '#/core/readJson';
import type { AgentServiceComment, ViewingComment } from '#/core/records/agent';
import { RATING_LEVELS, ratingTags, ServiceStatus } from '#/core/records/ratings';
import { accountsOf } from '../accounts/accounts';
import { customerState, type Owner } from '../accounts/customerState';
import { refuse } from '../api/envelope';
import { type Call, type CustomerCall, forAnyone, forCustomer } from '../api/operation';
import { pageOf } from '../api/paging';
import { inEdition } from '../api/scope';
import type { Brokerage } from '../brokerage';
import { newGuid } from '../guid';
import { highestFirst } from '../lists';
import { marketOf, requireAgent, setScore } from '../market';
import type { StaffAgent } from '../seed/agents/agents';
import { demoServices, ratedServices, type Service, serviceRecord, VIEWING } from '../seed/agents/services';
import { isDemo } from '../seed/customers';
import { LESHAN } from '../seed/geography';
import { timeText } from '../time';
import { findBooking } from '../viewings/store';

const LONGEST_COMMENT = 100;

/** The services that agents have given the customer, newest first. */
export const servicesOf = customerState('givenServices', ({ brokerage, customer }): Service[] => {
  // The demo services are drawn from the agents of this one city; other customers start with none.
  const agents = marketOf(brokerage).agents.filter(({ cityCode }) => cityCode === LESHAN.code);
  return isDemo(customer) ? demoServices(customer, agents, brokerage.now()) : [];
});

/**
 * The first operation gives the newest service still open to rating. With none it returns
 * undefined, which the envelope sends as null.
 */
export const serviceCommentOperations = [
  forCustomer.get('/wechat/serviceComment/customer/lastSerivceCommnet', (call) =>
    recordsOf(call, shownServices(call)).find(({ status }) => status === ServiceStatus.open),
  ),

  forCustomer.get('/wechat/serviceComment/page', (call) => {
    // A Set keeps the order of first appearance, so the agent with the newest service leads:
    // services by A, B and A give the groups A and B.
    const groups = [...new Set(shownServices(call).map(({ agentGuid }) => agentGuid))].map((guid) => ({
      agentDto: requireAgent(call.brokerage, guid),
      serviceCommentAgentVos: recordsOf(call, servicesOf(call).filter(givenBy(guid))),
    }));
    // A page counts agents, not services, and its rows go out as `list` here instead of `records`.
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
    return pageOf(recordsOf(call, ratingsOf(brokerage, agent)), input);
  }),

  forAnyone.get('/real/house/order/customer/getOrderByAgentGuid', ({ brokerage, input }) => {
    const ratings = ratingsOf(brokerage, requireAgent(brokerage, input.text('agentGuid')));
    const comments = ratings
      .filter(({ typeCode }) => typeCode === VIEWING)
      .map((service): ViewingComment => {
        const {
          customerMobile: mobile,
          level: score,
          content: remark,
          tag: marks,
        } = serviceRecord(service, brokerage.now());
        return { mobile, score, remark, marks, appointEndDate: timeText(service.at) };
      });
    return pageOf(comments, input);
  }),

  forCustomer.get('/wechat/serviceComment', (call) => recordOf(call, requireService(call))),

  forCustomer.post('/wechat/serviceComment', (call) => {
    const { input } = call;
    const service = requireService(call);
    // A rating is final. This check also protects the score, because rateService would add a
    // second rating to the average without taking out the first.
    if (service.rating) refuse('您已评价过本次服务');
    if (recordOf(call, service).status === ServiceStatus.expired) refuse('已过可评价期');

    // A missing level matches none of the known ones and is refused like a wrong one.
    const { level } = RATING_LEVELS.find(({ level }) => level === input.number('level')) ?? refuse('请选择满意程度');
    const content = input.text('content') ?? '';
    if (content.length > LONGEST_COMMENT) refuse(`评价不能超过${LONGEST_COMMENT}个字`);
    // The tags come as a JSON list inside a text field, and none sent means an empty list. Text
    // that doesn't yield a list is refused below.
    const tags = readJson(input.text('tag') ?? '[]');
    // Which tags may be chosen depends on both the kind of service and the level, so the level has
    // to be settled first.
    const offered = ratingTags(service.typeCode, level);
    if (!Array.isArray(tags) || tags.some((tag) => !offered.includes(tag))) return refuse('评价标签有误');

    rateService(call.brokerage, service, { level, content, tags });
    return true;
  }),
];

/** Enters a customer's rating, which moves the agent's score: the average of all their stars. */
export function rateService(brokerage: Brokerage, service: Service, rating: NonNullable<Service['rating']>): void {
  const agent = requireAgent(brokerage, service.agentGuid);
  // Counted before the rating is stored, or the new one would be counted among the earlier ones.
  const earlier = ratingsOf(brokerage, agent).length;
  service.rating = rating;
  // The old score stands for all earlier ratings. With 4.8 from 4 ratings, a new 1 gives (4.8 × 4
  // + 1) / 5 = 4.04. With no earlier ratings the score becomes the new level. The result is
  // rounded to two decimals, and the next rating starts from that rounded value.
  setScore(brokerage, agent, Math.round(((agent.score * earlier + rating.level) / (earlier + 1)) * 100) / 100);
}

/** The services of an agent that have been rated, newest first. */
/** An edition of one company knows what its own agents have done. */
function shownServices(call: CustomerCall): Service[] {
  // Services of agents outside the edition stay in the customer's list and are merely left out of
  // the answer.
  const agents = inEdition(marketOf(call.brokerage).agents, call);
  return servicesOf(call).filter(({ agentGuid }) => agents.some(({ guid }) => guid === agentGuid));
}

/**
 * Goes through the services of every account, because they are stored by customer and not by
 * agent. Unrated ones are dropped, so the length of the result is also the number of ratings
 * behind the agent's score.
 */
function ratingsOf(brokerage: Brokerage, agent: StaffAgent): Service[] {
  const ofCustomers = accountsOf(brokerage).flatMap((customer) => servicesOf({ brokerage, customer }));
  const services = [...ofCustomers.filter(givenBy(agent.guid)), ...ratedServices(agent, brokerage.now())];
  return highestFirst(
    services.filter(({ rating }) => rating),
    ({ at }) => at,
  );
}

/** By its own guid, or by what it was given for and whom. */
function requireService(call: CustomerCall): Service {
  const [guid, refGuid] = [call.input.text('guid'), call.input.text('refGuid')];
  // Whoever names a service by what it was given for must also name herself as the critic.
  if (refGuid && call.input.text('criticsGuid') !== call.customer.accountGuid) refuse('未找到该服务记录', 404);
  // Without the test for an empty refGuid, a request that lacks one would match the first service
  // that has none either, such as a chat.
  const known = servicesOf(call).find((service) => service.guid === guid || (refGuid && service.refGuid === refGuid));
  // Not in the list yet, it may still be a finished viewing, which is entered now; otherwise this
  // refuses.
  return known ?? serviceOfViewing(call, refGuid);
}

/** The service of a finished viewing, named by its guid or its number. It is entered when first asked for. */
export function serviceOfViewing(owner: Owner, orderKey: string | undefined): Service {
  const booking = findBooking(owner, orderKey);
  if (!booking?.finishedAt) return refuse('未找到该服务记录', 404);
  // Compared with the booking's guid and not with orderKey, which may be the booking's number.
  const known = servicesOf(owner).find(({ refGuid }) => refGuid === booking.guid);
  if (known) return known;

  const { guid: refGuid, agentGuid, finishedAt: at } = booking;
  // The service dates from the end of the viewing, not from this request, so asking late doesn't
  // make it any newer.
  const service = { guid: newGuid(), agentGuid, refGuid, typeCode: VIEWING, at, customerMobile: owner.customer.phone };
  // Entering it keeps its guid the same from one request to the next. A fresh service each time
  // would come back unrated and could be rated again.
  servicesOf(owner).unshift(service);
  return service;
}

function givenBy(agentGuid: string) {
  return (service: Service) => service.agentGuid === agentGuid;
}

function recordsOf(call: Call, services: Service[]): AgentServiceComment[] {
  return services.map((service) => recordOf(call, service));
}

/**
 * Adds to the seeded form of a service what the app shows of the agent, looked up now, so a
 * changed name or shop appears on old ratings too. The date loses the last three characters of the
 * time text.
 */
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
