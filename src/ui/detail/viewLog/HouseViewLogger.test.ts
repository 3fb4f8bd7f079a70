/*
 * Drives the view logger against a scripted server and a faked clock, then compares the create and
 * update requests it sent with the customer's view count. The tests share `api`, which is set anew
 * before each of them, and go through `view`, which opens a view, lets time pass and ends it. The
 * table and the store are emptied in between, because a row left by one test could be resumed in
 * the next.
 */
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { clearAllFromRealm, VIEWLOG } from '#/im/tables/localTables';
import { pass } from '#test/messagingScene';
import { scriptServer } from '#test/scriptedServer';
import { HouseViewLogger } from './HouseViewLogger';

let api: ReturnType<typeof scriptServer>;
const created = () => api.requestsTo(HttpConfig.REALHOUSE_VIEWLOG_ADD).map(({ body }) => body);
const reports = () => api.requestsTo(HttpConfig.REALHOUSE_VIEWLOG_UPDATE).map(({ body }) => body);

// The table is emptied on real timers, so that this wait cannot hang on a faked clock.
beforeEach(async () => {
  jest.useRealTimers();
  await clearAllFromRealm(VIEWLOG);
  jest.useFakeTimers();
  nimStore.reset();
  api = scriptServer();
  api.answer(HttpConfig.REALHOUSE_VIEWLOG_ADD, () => `log${created().length}`);
  api.answer(HttpConfig.REALHOUSE_VIEWLOG_UPDATE, true);
});

/**
 * The pass of 0 ms lets the log be found or created first, so that the five-second interval counts
 * from the start of `ms`.
 */
async function view(ms: number, { customer = 'me', tradeType = 2 } = {}) {
  const house = { guid: 'h', houseNumber: 'LS1', tag: ['VR', '满五'] };
  const logger = new HouseViewLogger(house, { guid: 'e' }, { guid: customer }, { guid: 'agent' }, tradeType);
  await pass(0);
  await pass(ms);
  logger.clear();
}

test('a view is counted, and reported every five seconds until it ends', async () => {
  await view(12_000);
  await pass(60_000);
  expect(created()).toMatchObject([{ houseNo: 'LS1', tag: 'VR,满五', customerGuid: 'me', cityCode: '156511100' }]);
  expect(reports()).toEqual([5, 10].map((totalTime) => ({ guid: 'log1', totalTime })));
  expect(nimStore.customerStatis.viewCount).toBe(1);
});

// The total runs from the first opening: 240 s closed and 5 s open give 245. Exactly 300,000 ms
// still resumes, one more does not.
test.each([
  ['after four minutes', 240_000, {}, 'log1', 245],
  ['after exactly five', 300_000, {}, 'log1', 305],
  ['a moment later', 300_001, {}, 'log2', 5],
  ['for the other trade', 1000, { tradeType: 1 }, 'log2', 5],
  ['by the next customer', 1000, { customer: 'other' }, 'log2', 5],
])('opened again %s', async (_, pause, viewer, guid, totalTime) => {
  // A view of 0 ms leaves a row but no report, so the one report expected comes from the second
  // view.
  await view(0);
  await pass(pause);
  await view(5000, viewer);
  expect(reports()).toEqual([{ guid, totalTime }]);
});

test('a log that is created after the view has ended counts, but is never reported', async () => {
  const held = api.hold(HttpConfig.REALHOUSE_VIEWLOG_ADD);
  await view(0);
  await held[0]?.answer('late');
  await pass(20_000);
  expect([nimStore.customerStatis.viewCount, reports()]).toEqual([1, []]);
});

test('a log that was refused is neither counted nor reported', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  api.refuse(HttpConfig.REALHOUSE_VIEWLOG_ADD);
  await view(20_000);
  expect([nimStore.customerStatis.viewCount, reports()]).toEqual([0, []]);
});
