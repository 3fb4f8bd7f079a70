/*
 * Plays one customer who reports the first house on the market, then checks that this house is
 * closed to a second report and that the complaint heads her open ones.
 */
import type { HouseComplaint } from '#/core/records/house';
import { localBrokerage } from '#test/localBrokerage';
import type { Page } from '../api/paging';
import { marketOf } from '../market';

const { brokerage, logIn } = localBrokerage();

test('a complaint joins the open ones, and its house cannot be reported again meanwhile', async () => {
  const customer = await logIn();
  const houseGuid = marketOf(brokerage()).houses[0]?.guid;
  const complaint = { houseGuid, tag: ['房源不存在'], remark: '查无此房', name: '林', idCard: '1', bankCard: '6' };
  // A pending complaint is answered with a refusal and not with false, so the code is compared
  // here and not the data.
  const mayReport = async () => (await customer.get('/real/report/auth', { guid: houseGuid })).code === 0;

  expect(await mayReport()).toBe(true);
  await customer.post('/real/report/add', complaint);
  expect(await mayReport()).toBe(false);
  const { data } = await customer.post<Page<HouseComplaint>>('/real/report/list/person', { status: 0 });
  expect(data.records[0]).toMatchObject(complaint);
});
