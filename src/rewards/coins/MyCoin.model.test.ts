/*
 * Checks the coin statement against held requests, which the test answers in an order of its
 * choosing, and the list of months that the picker offers.
 */
import { HttpConfig } from '#/core/settings/HttpConfig';
import { settle } from '#test/scriptedServer';
import { rewardsScene } from '../rewards.fixture';
import { MyCoinModel } from './MyCoin.model';
import { monthsUpTo } from './months';

const days = (count: number) => Array.from({ length: count }, (_, day) => ({ date: String(day) }));

test('a month chosen while another loads wins, and only its first page sets the totals', async () => {
  const { server, screens } = rewardsScene();
  const requests = server.hold(HttpConfig.WELFARE_ALLOWANCE_RECORD);
  const statement = new MyCoinModel(screens.visit('myCoin'));
  await settle(() => statement.chooseMonth({ year: 2024, month: 2 }));
  await settle(() => statement.chooseMonth({ year: 2023, month: 2 }));
  // The later choice is answered first, so the late reply for 2024 must change neither the totals
  // nor the ten rows.
  await requests[1]?.answer({ income: 23, list: days(10) });
  await requests[0]?.answer({ income: 24, list: days(1) });
  await settle(statement.days.loadMore);
  await requests[2]?.answer({ income: 0, list: days(2) });

  // February ends on the 29th in 2024, a leap year, and on the 28th in 2023.
  expect(requests.map(({ query }) => [query.page, query.itemsPerPage, query.startDate, query.endDate])).toEqual([
    ['1', '500', '20240201', '20240229'],
    ['1', '500', '20230201', '20230228'],
    ['2', '500', '20230201', '20230228'],
  ]);
  // Ten days and two more make 12 rows. The second page has fewer than ten, which ends the list,
  // and its income of 0 leaves the 23 alone.
  expect([statement.totals?.income, statement.days.rows.length, statement.days.noMore]).toEqual([23, 12, true]);
});

test('the picker offers January 2020 up to the current month', () => {
  const years = monthsUpTo({ year: 2021, month: 3 });
  expect(years.map(({ value, children }) => [value, children?.length])).toEqual([
    [2020, 12],
    [2021, 3],
  ]);
});
