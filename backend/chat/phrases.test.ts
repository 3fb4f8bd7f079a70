/*
 * Checks a customer's quick phrases through the HTTP paths: where pinning, editing, adding and
 * deleting leave each phrase, and that a refused request leaves the list as it was. Both tests
 * compare against the list read at the start, so they do not depend on the wording of the first
 * phrases.
 */
import type { QuickPhrase } from '#/core/records/customer';
import { type Caller, localBrokerage } from '../../test/localBrokerage';
import type { Page } from '../api/paging';

const PHRASES = '/real/customer/phrase';
const { logIn } = localBrokerage();

const listOf = async (customer: Caller) =>
  (await customer.get<Page<QuickPhrase>>(PHRASES, { type: 3, page: 1, itemsPerPage: 99 })).data.records;

test('the newest pin stands first and the last unpinned at the end', async () => {
  const customer = await logIn();
  const [first, second, third, ...rest] = await listOf(customer);

  await customer.put(`${PHRASES}/top`, { value: second?.guid });
  await customer.post(PHRASES, { guid: third?.guid, content: ' 改过 ', type: 3, top: true });
  await customer.post(PHRASES, { content: '', type: 3, top: true });
  // The second call unpins the phrase, which then goes to the very end and not back to its old
  // second place.
  await customer.put(`${PHRASES}/top`, { value: second?.guid });
  await customer.delete(`${PHRASES}?guid=${first?.guid}`);

  expect(await listOf(customer)).toMatchObject([
    { content: '', top: true },
    { guid: third?.guid, content: ' 改过 ', top: true },
    ...rest,
    second,
  ]);
});

test("a text that is too long and another customer's phrase are refused, and nothing changes", async () => {
  const [customer, other] = [await logIn(), await logIn('13900139000')];
  const before = await listOf(customer);
  const guid = before[0]?.guid;

  // One character over the limit of 200.
  expect((await customer.post(PHRASES, { guid, content: '长'.repeat(201) })).code).toBe(400);
  expect((await other.delete(`${PHRASES}?guid=${guid}`)).code).toBe(404);
  expect(await listOf(customer)).toEqual(before);
});
