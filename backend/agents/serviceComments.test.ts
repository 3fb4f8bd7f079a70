/*
 * Follows one rating from the customer's own page of services to the agent's public page. Each
 * refused attempt must leave the service unrated, since the same one is then rated successfully
 * and refused a second time.
 */
import type { AgentServiceComment, AgentServiceGroup } from '#/core/records/agent';
import { localBrokerage } from '#test/localBrokerage';
import type { Page } from '../api/paging';
import { OTHER_CUSTOMER } from '../seed/customers';

const { guest, logIn } = localBrokerage();
const PATH = '/wechat/serviceComment';

test('a service is rated once, in time and by its own customer, and guests read the rating', async () => {
  const [customer, stranger] = [await logIn(), await logIn(OTHER_CUSTOMER.phone)];
  const [group] = (await customer.get<{ list: AgentServiceGroup[] }>(`${PATH}/page`)).data.list;
  // Picks the first service with the given status: 0 can still be rated, 2 is past its time.
  const rating = (status: number) => ({
    guid: group?.serviceCommentAgentVos?.find((service) => service.status === status)?.guid,
    level: 5,
    content: '很耐心',
    tag: '["真诚不隐瞒"]',
  });

  // The guid is real but is looked for among the stranger's own services, where it is missing.
  expect((await stranger.post(PATH, rating(0))).message).toBe('未找到该服务记录');
  expect((await customer.post(PATH, rating(2))).message).toBe('已过可评价期');
  // The tag is offered for level 5 and not for level 1, so the two don't fit together.
  expect((await customer.post(PATH, { ...rating(0), level: 1 })).message).toBe('评价标签有误');
  expect((await customer.post(PATH, rating(0))).code).toBe(0);
  expect((await customer.post(PATH, rating(0))).message).toBe('您已评价过本次服务');

  const accountGuid = group?.agentDto?.accountGuid;
  const { data } = await guest.get<Page<AgentServiceComment>>(`${PATH}/agent/page`, { accountGuid });
  // Ratings are sorted by the time of the service, so the first record is the agent's latest rated
  // one.
  expect(data.records[0]).toMatchObject({ content: '很耐心', levelContent: '非常满意', customerMobile: '138****8000' });
});
