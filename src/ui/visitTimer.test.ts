/*
 * Runs trackVisit on a fake clock against a scripted server and compares the requests that create
 * a visit with those that report its time. The stored visit outlives a page within one test, which
 * is how a reopened page can resume. Time passes in two ways: advancing the timers fires the
 * reports that are due, while stayAway moves the clock alone.
 */
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { storage } from '#/core/storage';
import { openScreens } from '#test/screens';
import { scriptServer, settle } from '#test/scriptedServer';
import { TYPE_HOSUE, trackVisit } from './visitTimer';

const MINUTE = 60_000;
const KEY = 'sessionTimehouse';
const CITY = '156510100';
let server: ReturnType<typeof scriptServer>;

const created = () => server.requestsTo(HttpConfig.CUSTOMER_VISIT).map(({ body }) => body);
/**
 * Guid and seconds in one string let a test check order, visit and total together.
 */
const reports = () =>
  server.requestsTo(HttpConfig.UPDATE_VISIT_TIME).map(({ body }) => {
    const { guid, totalTime } = body as { guid: string; totalTime: number };
    return `${guid} ${totalTime}s`;
  });

/**
 * Settling lets the stored visit be read and the new one created before the clock moves, so the
 * first report is due exactly 4 s later.
 */
async function openPage(record = {}) {
  const visit = openScreens().visit('houseDetail', {});
  trackVisit(visit, 'house', record, TYPE_HOSUE, { location: { lat: 29.5, lng: 103.7 }, name: '乐山' });
  await settle();
  return visit;
}

/** A phone holds its timers in the background: only the clock moves. */
const stayAway = (ms: number) => jest.setSystemTime(Date.now() + ms);

// The stored visit is removed because it would be resumed by the next test. Guids count the
// creations, so a second one shows up as visit2.
beforeEach(async () => {
  jest.useFakeTimers();
  await storage.remove({ key: KEY });
  server = scriptServer();
  server.answer(HttpConfig.CUSTOMER_VISIT, () => `visit${created().length}`);
  server.answer(HttpConfig.UPDATE_VISIT_TIME, ({ body }) => (body as { guid: string }).guid);
});
afterEach(() => jest.useRealTimers());

// The record is frozen, so the timer must fill in a copy. Its own lat of 30 wins over 29.5, while
// the missing lng is taken from the location. Closing at 9 s leaves the reports of 4 s and 8 s and
// sends no last one.
test('a visit is created in the city of the house and reported every four seconds until the page closes', async () => {
  const record = Object.freeze({ actionType: 5, lat: 30, cityCode: CITY });
  const visit = await openPage(record);
  await jest.advanceTimersByTimeAsync(9000);
  visit.close();
  await jest.advanceTimersByTimeAsync(MINUTE);

  expect(created()).toMatchObject([{ actionType: 5, lat: 30, lng: 103.7, locationCity: '乐山', cityCode: CITY }]);
  expect(reports()).toEqual(['visit1 4s', 'visit1 8s']);
});

// A resumed visit reports at once and then after 4 s: 8 s carried over give 8 and 12. Six minutes
// exceed the five allowed, so visit2 is created and counts from zero. After a stay of 1 s no total
// is stored yet, hence the 0.
test.each([
  ['2 minutes later goes on', 8000, 2 * MINUTE, ['visit1 4s', 'visit1 8s', 'visit1 8s', 'visit1 12s']],
  ['6 minutes later begins anew', 8000, 6 * MINUTE, ['visit1 4s', 'visit1 8s', 'visit2 4s']],
  ['before any report counts from nothing', 1000, MINUTE, ['visit1 0s', 'visit1 4s']],
])('a page reopened %s', async (_case, stay, away, expected) => {
  const first = await openPage();
  await jest.advanceTimersByTimeAsync(stay);
  first.close();
  stayAway(away);
  await openPage();
  await jest.advanceTimersByTimeAsync(4000);
  expect(reports()).toEqual(expected);
});

// With 2 minutes away the next report falls at 4 + 120 + 4 = 128 s. With 6, that cycle creates
// visit2 instead of reporting, and the one after it sends 4 + 360 + 8 = 372 s.
test.each([
  [2, ['visit1 4s', 'visit1 128s', 'visit1 132s']],
  [6, ['visit1 4s', 'visit2 372s']],
])('after %d minutes in the background the total still counts from the opening', async (minutes, expected) => {
  await openPage();
  await jest.advanceTimersByTimeAsync(4000);
  stayAway(minutes * MINUTE);
  await jest.advanceTimersByTimeAsync(8000);
  expect(reports()).toEqual(expected);
});

// The report sent at 4 s is answered at 7 s, so the next leaves at 11 s. Its refusal ends the
// cycle without creating another visit.
test('the four seconds begin when a report is answered, and a refused one is the last', async () => {
  const held = server.hold(HttpConfig.UPDATE_VISIT_TIME);
  await openPage();
  await jest.advanceTimersByTimeAsync(7000);
  await held[0]?.answer('visit1');
  await jest.advanceTimersByTimeAsync(4000);
  await held[1]?.refuse();
  await jest.advanceTimersByTimeAsync(10 * MINUTE);
  expect(reports()).toEqual(['visit1 4s', 'visit1 11s']);
  expect(created()).toHaveLength(1);
});

test('a page closed before its visit is created reports nothing', async () => {
  const held = server.hold(HttpConfig.CUSTOMER_VISIT);
  (await openPage()).close();
  await held[0]?.answer('late');
  await jest.advanceTimersByTimeAsync(MINUTE);
  expect(reports()).toEqual([]);
});

// The cases are text that does not parse, JSON that is no record, and a time that is no number.
test.each(['{broken', 'null', '{"updateTime":"soon"}'])('a stored %s gives way to a new visit', async (data) => {
  await storage.save({ key: KEY, data });
  await openPage();
  expect(JSON.parse(await storage.load({ key: KEY }))).toEqual({ updateTime: Date.now(), logGuid: 'visit1' });
});

test("the next customer does not go on with the former one's visit", async () => {
  for (const accountGuid of ['ann', 'bob']) {
    nimStore.update({ currentUserInfo: { accountGuid } });
    (await openPage()).close();
  }
  expect(created()).toHaveLength(2);
});
