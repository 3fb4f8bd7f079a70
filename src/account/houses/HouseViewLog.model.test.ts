/*
 * Checks that day headings stay right when a second page is added to the browsing history.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { accountScene } from '../account.fixture';
import { HouseViewLogModel } from './HouseViewLog.model';

/**
 * All views share the guid 'log', so finding 'a' and 'b' in the rows proves that the house's guid
 * took its place.
 */
const view = (houseGuid: string, day: number) => ({ guid: 'log', houseGuid, updateTime: `2023-05-0${day} 14:05:00` });

test.each([
  ['goes on with the same day', 6, ['a', 'b']],
  ['begins another day', 5, ['a', '2023年05月05日', 'b']],
])('a second page that %s', async (_, day, end) => {
  const { server, screens } = accountScene();
  server.answer(HttpConfig.REALHOUSE_VIEWLOG_GET, ({ query }) => ({
    records: query.page === '1' ? Array(10).fill(view('a', 6)) : [view('b', day)],
  }));
  const history = new HouseViewLogModel(screens.visit('houseViewLog'));
  await jest.advanceTimersByTimeAsync(0);
  await history.paging.loadMore();

  const rows = history.rows.map((row) => (typeof row === 'string' ? row : row.guid));
  // Page one gives ten views of 'a': nine stand here, and the tenth opens each expected ending. On
  // the same day 'b' follows directly; on another day a heading comes between.
  expect(rows).toEqual(['2023年05月06日', ...Array(9).fill('a'), ...end]);
});
