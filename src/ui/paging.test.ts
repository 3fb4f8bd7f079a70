/*
 * Runs `Paging` against a server that holds its answers back until the test gives them, so that
 * answers, failures and the customer's actions can come in any order. A scenario is a string of
 * steps, which `play` carries out one after the other, waiting for each. `outcome` then sums up
 * which pages were asked for, which rows stand and whether the list has ended. The table compares
 * just these three; the tests after it add what needs navigation, events, the clock or a view.
 */
import { emit } from '#/core/events';
import { pop, push } from '#/core/navigation';
import { type PageData, rowsOf } from '#/core/rows';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { RealHouseService } from '#/services/api/RealHouseService';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { Paging, type PagingOptions } from './paging';

type House = { guid?: string };

/** A list of two rows a page. Requests are numbered from 0; a row is named by one letter. */
function openList(options: Partial<PagingOptions<House>> = {}) {
  // Grows by one entry with each request, so the number in a step is an index into it.
  const held = scriptServer().hold(HttpConfig.REALHOUSE_GET_V2);
  const visit = openScreens().visit('sellHouseList');
  const request: PagingOptions<House>['request'] = (page) => RealHouseService.listRealHouseV2({ ...page });
  // The empty `onFailure` takes the place of the log entry that a failed page would otherwise
  // write.
  const paging = new Paging<House>(visit, { request, itemsPerPage: 2, onFailure: () => {}, ...options });

  /** "refresh", "reload", "pull" (which empties the list), "restart", "more", "retry", "close"; "-a" removes a row, "1=ab" answers request 1 with two, "1!" drops it. */
  async function play(steps: string) {
    const actions = {
      refresh: paging.refresh,
      reload: paging.reload,
      pull: paging.pullEmptied,
      restart: paging.restart,
      more: paging.loadMore,
      retry: paging.retry,
      close: () => visit.close(),
    };
    for (const step of steps.split(' ')) {
      // `1=ab` gives number 1, outcome `=` and letters `ab`. A word such as `more` does not match,
      // leaves `outcome` undefined and falls through to the last branches. The pattern takes one
      // digit, so only requests 0 to 9 can be answered. A number without a request is passed over
      // in silence; it is `asked` that shows the gap.
      const [, number, outcome, letters = ''] = /^(\d)([=!])(.*)/.exec(step) ?? [];
      if (outcome === '=') await held[Number(number)]?.answer({ records: [...letters].map((guid) => ({ guid })) });
      else if (outcome === '!') await held[Number(number)]?.drop();
      else if (step.startsWith('-')) await settle(() => paging.remove(({ guid }) => guid === step[1]));
      else await settle(actions[step as keyof typeof actions]);
    }
  }
  // `asked` strings the page numbers together in the order of the requests: `1213` is page 1, page
  // 2, page 1 again, then page 3.
  const outcome = () => ({
    asked: held.map(({ body }) => (body as { page: number }).page).join(''),
    rows: paging.rows.map(({ guid }) => guid).join(''),
    noMore: paging.noMore,
  });
  return { paging, play, outcome };
}

// `setSystemTime` below works only with fake timers.
beforeEach(() => jest.useFakeTimers());

// Each row holds a name, the steps, then `asked`, `rows` and `noMore`. Take the removed row: after
// `ab` and `cd` the next load is page 3. Removing b moves it up to position (3 - 1) * 2 - 1 = 3,
// which is page 2 with 1 record known. The answer `de` therefore adds only e, and page 3 follows.
// With two pulls, the second finds the list already empty, so the rows that come back are those
// the first one kept.
test.each([
  ['a short page ends the list', 'refresh 0=ab more 1=c more', '12', 'abc', true],
  ['one load runs at a time', 'refresh more 0=ab more more 1=cd', '12', 'abcd', false],
  ['nothing is asked before the first page', 'more', '', '', false],
  ['a refresh keeps the rows meanwhile', 'refresh 0=ab refresh', '11', 'ab', false],
  ['a refresh replaces the load under way', 'refresh 0=ab more refresh 2=xy 1=c more', '1212', 'xy', false],
  ['a filter drops the late answer', 'refresh restart 0=ab', '11', '', false],
  ['a filter drops the late failure', 'refresh restart 1=xy 0! more', '112', 'xy', false],
  ['a filter reopens an ended list', 'refresh 0=a restart 1=xy more', '112', 'xy', false],
  ['a failed page is asked for again at the next end', 'refresh 0=ab more 1! more 2=cd', '122', 'abcd', false],
  ['a failed page is asked for again by a tap', 'refresh 0=ab more 1! retry 2=cd', '122', 'abcd', false],
  ['a failed first page is asked for again', 'refresh 0! more 1=ab', '11', 'ab', false],
  ['a failed pull keeps rows and place', 'refresh 0=ab more 1=cd refresh 2! more 3=ef', '1213', 'abcdef', false],
  ['a failed pull does not reopen an ended list', 'refresh 0=a refresh 1! more', '11', 'a', true],
  ['so does one that had emptied the list', 'refresh 0=ab more 1=cd pull pull 3! more 4=ef', '12113', 'abcdef', false],
  ['the row behind a removed one is not missed', 'refresh 0=ab more 1=cd -b more 2=de more 3=f', '1223', 'acdef', true],
  ['a page cut while a row was removed is asked for again', 'refresh 0=ab more -a 1=de 2=bc', '121', 'bc', false],
  ['a list emptied by the customer goes on', 'refresh 0=ab -a -b 1=cd', '11', 'cd', false],
  ['a reload keeps the place', 'refresh 0=ab more 1=cd reload 3=cd 2=ax more', '12123', 'axcd', false],
  ['so does a failed one', 'refresh 0=ab more 1=cd reload 2=ax 3! more', '12123', 'abcd', false],
  ['a filter drops the late reload', 'refresh 0=ab more 1=cd reload restart 4=xy 2=ab 3=cd', '12121', 'xy', false],
  ['a closed screen takes no answer', 'refresh close 0=ab', '1', '', false],
] as const)('%s', async (_name, steps, asked, rows, noMore) => {
  const list = openList();
  await list.play(steps);
  expect(list.outcome()).toEqual({ asked, rows, noMore });
});

test('only a gap in the list is called a failure, and it closes when the screen comes back', async () => {
  const { paging, play, outcome } = openList();
  // The failed refresh leaves a and b standing, so no row is missing. Page 2 below is another
  // matter: without it the list breaks off.
  await play('refresh 0=ab refresh 1!');
  expect(paging.hasFailed).toBe(false);
  await play('more 2!');
  expect(paging.hasFailed).toBe(true);

  // Coming back to the screen repeats the failed load without a tap; that is request 3, for page 2
  // again.
  push('aboutUs');
  await settle(pop);
  await play('3=c');
  expect(outcome()).toEqual({ asked: '1122', rows: 'abc', noMore: true });
  expect(paging.hasFailed).toBe(false);
});

test("a list that she comes back to the next day is today's, at the place that she has left", async () => {
  const { play, outcome } = openList();
  await play('refresh 0=ab more 1=cd');
  jest.setSystemTime(Date.now() + 24 * 3600_000);
  // Two pages had come, so the late return asks for both at once, as requests 2 and 3.
  await settle(() => emit('APP_ACTIVE', {}));
  await play('2=ab 3=de');
  expect(outcome()).toEqual({ asked: '1212', rows: 'abde', noMore: false });
});

test('a list that could not be loaded again does so when the line is back', async () => {
  const { play, outcome } = openList();
  await play('refresh 0=ab more 1=cd reload 2! 3!');
  // What is repeated is the whole reload and not one page of it, hence two new requests.
  await settle(() => emit('tryAgain'));
  await play('4=ax 5=cd');
  expect(outcome()).toEqual({ asked: '121212', rows: 'axcd', noMore: false });
});

test('rows that the screen adds do not count for the last page', async () => {
  const list = openList({ arrange: (records, page) => [{ guid: String(page) }, ...records] });
  // Page 2 brings one record and gets one added row. Two rows would look like a full page, but the
  // one record is what counts, so the list ends.
  await list.play('refresh 0=ab more 1=c');
  expect(list.outcome()).toEqual({ asked: '12', rows: '1ab2c', noMore: true });
});

test('skeleton and refresh sign go after a failure too, also on a list that is drawn late', async () => {
  const newView = () => ({ setRefreshing: jest.fn(), setRefreshDone: jest.fn(), doLoad: jest.fn(), reInit: jest.fn() });
  const [early, late] = [newView(), newView()];
  const { paging, play } = openList();
  paging.attach(early);
  await play('refresh');
  expect(early.doLoad).not.toHaveBeenCalled();

  await play('0!');
  // `late` missed the moment when the load finished, so it has to be told on attaching that the
  // first load is over.
  paging.attach(late);
  expect(early.setRefreshDone).toHaveBeenCalled();
  expect(early.doLoad).toHaveBeenCalled();
  expect(late.doLoad).toHaveBeenCalled();
});

// `records` wins where both keys are filled, `list` steps in when it is null, and an answer
// without either gives no rows.
test.each<[PageData<number>, number[]]>([
  [[1], [1]],
  [{ records: [1], list: [2] }, [1]],
  [{ records: null, list: [2] }, [2]],
  [{}, []],
  [null, []],
])('the rows of %j are %j', (data, rows) => {
  expect(rowsOf(data)).toEqual(rows);
});
