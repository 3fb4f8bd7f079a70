/*
 * Follows a guest from the list of articles to each single article and on to the agent who signs
 * it, and checks the refusal of an unknown guid.
 */
import type { Agent } from '#/core/records/agent';
import type { Article } from '#/core/records/article';
import { localValues } from '#/core/settings/localValues';
import { localBrokerage } from '#test/localBrokerage';
import type { Page } from '../api/paging';
import { DALVY } from '../seed/companies';

const { guest } = localBrokerage();

test("the articles of the home tab can be opened, and are signed by the city's own agents", async () => {
  const categoryGuid = localValues.homeArticleCategoryGuid;
  // A size of -1 asks for all rows, so the loop below sees more than the first ten.
  const query = { categoryGuid, cityCode: DALVY.city.code, itemsPerPage: -1 };
  const { records } = (await guest.get<Page<Article>>('/article/customer/article', query)).data;
  expect(records.length).toBeGreaterThan(1);

  for (const { guid, title, agentGuid } of records) {
    expect((await guest.get(`/article/article/${guid}`)).data).toMatchObject({ title, categoryGuid });
    // The city code alone must have led to Dalvy, since the query names no company.
    expect((await guest.get<Agent>(`/auth/agent/${agentGuid}`)).data.companyGuid).toBe(DALVY.guid);
  }
});

test('an unknown article is refused', async () => {
  expect(await guest.get('/article/article/gone')).toMatchObject({ code: 404 });
});
