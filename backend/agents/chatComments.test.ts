/*
 * Rates an agent after a chat and follows the rating into her public comments and her score,
 * including the refusals for a stranger and for a second rating.
 */
import type { Agent, AgentServiceComment } from '#/core/records/agent';
import { localBrokerage } from '#test/localBrokerage';
import type { Page } from '../api/paging';
import { marketOf } from '../market';

const { guest, logIn, brokerage } = localBrokerage();
const PATH = '/auth/customer/chat/comment';
const remark = '回复很慢，问了三次都没有答';

test("a chat's rating becomes the agent's newest comment and moves the score, once a day", async () => {
  const [{ guid, accountGuid, score = 0 }] = marketOf(brokerage()).agents as unknown as [Agent];
  const rating = { agentGuid: guid, remark, score: 0 };
  const [customer, stranger] = [await logIn(), await logIn('13900139000')];
  // This customer has had no chat with the agent, while the one logged in by default has.
  expect((await stranger.post(PATH, rating)).message).toBe('请先与经纪人沟通后再评价');
  expect((await customer.post(PATH, rating)).data).toBe(true);
  expect((await customer.post(PATH, rating)).message).toBe('请勿重复评价');

  const comments = await guest.get<Page<AgentServiceComment>>('/wechat/serviceComment/agent/page', { accountGuid });
  const { records, total } = comments.data;
  expect(records[0]).toMatchObject({ content: remark, levelContent: '很差', customerMobile: '138****8000' });
  const agent = await guest.get<Agent>(`/auth/realhouse/agent/${guid}`);
  // The lowest rating, 0, weighs as 1 in the average, and total already includes it. A score of
  // 4.8 with a total of 10 becomes (4.8 × 9 + 1) / 10 = 4.42.
  expect(agent.data.score).toBeCloseTo((score * (total - 1) + 1) / total, 1);
  // With many comments the change could vanish in the tolerance above, so the drop is checked on
  // its own.
  expect(agent.data.score).toBeLessThan(score);
});
