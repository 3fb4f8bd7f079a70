/*
 * Lets a customer rate a chat with an agent as good or bad, and tells the app beforehand whether a
 * rating would be accepted. Both operations go through the same check, so the button and the form
 * agree. An accepted rating becomes a new chat service in the customer's own list, which is also
 * where the check finds it the next time.
 */
import { refuse } from '../api/envelope';
import { type CustomerCall, forAnyone, forCustomer, orForGuest } from '../api/operation';
import { newGuid } from '../guid';
import { requireAgent } from '../market';
import { CHAT } from '../seed/agents/services';
import { DAY } from '../time';
import { contactsOf } from './contacts';
import { rateService, servicesOf } from './serviceComments';

const [SHORTEST_REMARK, LONGEST_REMARK] = [10, 150];

/** The level of a service's rating for each score that a chat can get. */
const LEVELS: Record<number, number> = { 0: 1, 5: 5 };

export const chatCommentOperations = [
  forAnyone.get(
    '/auth/customer/chat/comment',
    orForGuest(false, (call) => !whyNotRatable(call)),
  ),

  forCustomer.post('/auth/customer/chat/comment', (call) => {
    const { brokerage, customer, input } = call;
    const reason = whyNotRatable(call);
    if (reason) refuse(reason);
    // Scores 0 and 5 have a level; a 3 finds none and is refused.
    const level = LEVELS[input.requiredNumber('score')] ?? refuse('请选择好评或差评');
    const content = input.text('remark') ?? '';
    if (content.length < SHORTEST_REMARK || content.length > LONGEST_REMARK) {
      refuse(`评价应为${SHORTEST_REMARK}到${LONGEST_REMARK}个字`);
    }

    const agentGuid = requireAgent(brokerage, input.text('agentGuid')).guid;
    const service = { guid: newGuid(), agentGuid, typeCode: CHAT, at: brokerage.now(), customerMobile: customer.phone };
    // Put in front, because the check below takes the first chat service it finds for the latest
    // one.
    servicesOf(call).unshift(service);
    rateService(brokerage, service, { level, content, tags: [] });
    return true;
  }),
];

/** A customer rates an agent she has talked to, once a day. */
function whyNotRatable(call: CustomerCall): string | undefined {
  const { brokerage, input } = call;
  const { guid } = requireAgent(brokerage, input.text('agentGuid'));
  if (!contactsOf(call).includes(guid)) return '请先与经纪人沟通后再评价';
  const last = servicesOf(call).find(({ agentGuid, typeCode }) => agentGuid === guid && typeCode === CHAT);
  // The day runs from the last rating, not from midnight.
  return last && brokerage.now() - last.at < DAY ? '请勿重复评价' : undefined;
}
