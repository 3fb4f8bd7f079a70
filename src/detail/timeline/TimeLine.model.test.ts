/*
 * Checks that loading more asks for the next page of ten until a page comes back short.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { loadTimeLine } from './TimeLine.model';

test('a short page is the last', async () => {
  const asked = scriptServer().hold(HttpConfig.GET_HOUSE_TIMELINE);
  const events = loadTimeLine(openScreens().visit('timeLine'), { houseNo: 'LS1', companyGuid: 'company' });
  await settle();
  await asked[0]?.answer(Array(10).fill({}));
  await settle(events.loadMore);
  await asked[1]?.answer(Array(3).fill({}));
  // This call must send nothing: the second page brought 3 rows where 10 were asked for, so 13
  // rows and two requests remain.
  await settle(events.loadMore);

  expect(events.rows).toHaveLength(13);
  expect(asked.map(({ query }) => query)).toEqual(
    ['1', '2'].map((page) => ({ page, itemsPerPage: '10', houseNo: 'LS1', companyGuid: 'company' })),
  );
});
