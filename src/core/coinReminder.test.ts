import { keyValueStore } from '#/platform/keyValueStore';
import { dismissCoinReminder, initCorvelCoinType } from './coinReminder';
import { nimStore } from './nimStore';
import { currenrDate } from './onceADay';

jest.useFakeTimers();

beforeEach(async () => {
  nimStore.reset();
  await keyValueStore.removeItem('CORVEL_COIN');
});

test.each<[string, () => Promise<string | null>, number]>([
  ['never dismissed', async () => null, 1],
  ['dismissed on another day', async () => '2020-01-01', 1],
  ['dismissed today', async () => currenrDate, 0],
  ['an unreadable store', () => Promise.reject(new Error('disk')), 0],
])('%s', async (_name, read, afterHalfAMinute) => {
  jest.spyOn(keyValueStore, 'getItem').mockImplementationOnce(read);
  await initCorvelCoinType();

  jest.advanceTimersByTime(29_999);
  dismissCoinReminder();
  expect(nimStore.corvelCoinType).toBe(0);
  jest.advanceTimersByTime(1);
  expect(nimStore.corvelCoinType).toBe(afterHalfAMinute);
});

test('once dismissed, neither a timer that was already running nor a later call brings it back', async () => {
  await initCorvelCoinType();
  jest.advanceTimersByTime(5000);
  await initCorvelCoinType();
  jest.advanceTimersByTime(25_000);
  expect(nimStore.corvelCoinType).toBe(1);

  dismissCoinReminder();
  await initCorvelCoinType();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(nimStore.corvelCoinType).toBe(0);
  expect(await keyValueStore.getItem('CORVEL_COIN')).toBe(currenrDate);
});
