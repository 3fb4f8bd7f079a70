/*
 * Tests the local tables on an in-memory database that takes the place of the platform's. Each
 * test loads the modules anew, because the connection and the queue of turns live in module
 * variables. Many writes are not awaited: a later query waits for its turn and sees them.
 */
import type { Database } from '#/platform/database';
import { openDatabase as openInMemory } from '#test/memoryDatabase';

/**
 * Jest lifts jest.mock above the imports and lets its factory refer only to outer variables whose
 * names begin with "mock".
 */
const mockOpen = jest.fn<Promise<Database>, []>();
jest.mock('#/platform/database', () => ({ openDatabase: mockOpen }));

let file: Database;
let tables: typeof import('./localTables');

function startApp() {
  // A new module registry acts as a restart: the queue and connection start over, while the mock
  // still hands out the same file.
  jest.isolateModules(() => {
    tables = require('./localTables');
  });
}

beforeEach(async () => {
  file = await openInMemory('test');
  mockOpen.mockResolvedValue(file);
  startApp();
});

/**
 * Guids compare as text, so the padding matters: 'm10' would sort before 'm2'.
 */
const guid = (number: number) => `m${String(number).padStart(2, '0')}`;
const guids = (rows: { guid: string }[]) => rows.map((row) => row.guid);

function write(number: number, fields = {}) {
  const kind = { sessionType: 1, contentType: 1, extension: '', actions: '', readStatus: 0 };
  const message = { guid: guid(number), fromGuid: 'a', targetGuid: 'me', time: number, data: '', ...kind, ...fields };
  return tables.writeToRealmFromTable(message, 'session');
}

test('a write changes the fields that it names; a new row must be complete and of the right types', async () => {
  void write(1, { data: "'); DROP TABLE session; --", status: 'ignored' });
  void tables.writeToRealmFromTable({ guid: guid(1), readStatus: 2 }, 'session');
  // No row 2 exists to update, and the insert lacks columns that are NOT NULL.
  await expect(tables.writeToRealmFromTable({ guid: guid(2), readStatus: 2 }, 'session')).rejects.toBeDefined();
  await expect(write(3, { time: 'now' })).rejects.toBeDefined();
  expect(await file.all('SELECT guid, data, readStatus FROM session')).toEqual([
    { guid: guid(1), data: "'); DROP TABLE session; --", readStatus: 2 },
  ]);
});

test('history pages through both directions of one conversation, newest first', async () => {
  for (const number of [1, 2, 3, 4, 5]) void write(number, number % 2 ? {} : { fromGuid: 'me', targetGuid: 'a' });
  void write(6, { targetGuid: 'somebody else' });
  expect(guids(await tables.queryHistoryFromRealm('a', 'me', '', 3))).toEqual([5, 4, 3].map(guid));
  expect(guids(await tables.queryHistoryFromRealm('a', 'me', guid(3), 3))).toEqual([2, 1].map(guid));
  // An empty array means the conversation has ended; false means there is none.
  await expect(tables.queryHistoryFromRealm('a', 'me', guid(1), 3)).rejects.toEqual([]);
  await expect(tables.queryHistoryFromRealm('b', 'me', '', 3)).rejects.toBe(false);
});

test('a range gives its unread messages, ends included', async () => {
  const range = (from: string, start: number, end: number) =>
    tables.queryP2PMsgByStartEndGuid(from, 'me', guid(start), guid(end));
  await expect(range('a', 1, 3)).rejects.toEqual({ code: 500 });
  for (const number of [1, 2, 3, 4]) void write(number, number === 2 ? { readStatus: 2 } : {});
  expect(guids(await range('a', 1, 3))).toEqual([3, 1].map(guid));
  // 2 is already read, but a has other unread messages, hence false and not 404.
  await expect(range('a', 2, 2)).rejects.toBe(false);
  await expect(range('b', 1, 3)).rejects.toEqual({ code: 404 });
});

test('the latest visit of a house is found, and a found row can be deleted', async () => {
  // The index serves as the time: 0 and 1 have trade type 2, and 2 has type 1, so the latest of
  // type 2 is 1.
  for (const [time, tradeType] of [2, 2, 1].entries()) {
    const visit = { guid: guid(time), logGuid: 'log', houseGuid: 'h', totalTime: 0, tradeType, time };
    void tables.writeToRealmFromTable(visit, 'viewlog');
  }
  const latest = await tables.queryViewLog('h', 2);
  expect(latest.time).toBe(1);
  await tables.clearObjFromRealm(latest);
  expect((await tables.queryViewLog('h', 2)).time).toBe(0);
});

test('rows outlive a restart, but not a changed definition', async () => {
  // Awaited, since the restarted modules have a queue of their own and would not wait for this
  // write.
  await write(1);
  startApp();
  expect(await tables.queryImMsgByGuid(guid(1))).not.toBeNull();
  // Alters the SQL that the database stores for viewlog. One mismatch makes the next start
  // recreate every table, so the session row goes too.
  await file.run('ALTER TABLE viewlog ADD COLUMN cityCode TEXT');
  startApp();
  expect(await tables.queryImMsgByGuid(guid(1))).toBeNull();
});

test('a file that another tab holds reads as empty', async () => {
  // Still in time, as the database opens only at the first use.
  mockOpen.mockRejectedValue(new Error('locked'));
  await expect(write(1)).rejects.toThrow('locked');
  await expect(tables.queryHistoryFromRealm('a', 'me', '', 10)).rejects.toBe(false);
});
