/*
 * Checks how daily marks outlive a failed write and a change of date.
 */
import { keyValueStore } from '#/platform/keyValueStore';
import { settle } from '#test/scriptedServer';
import { isDue, markDone, marks } from './onceADay';

jest.useFakeTimers({ now: Date.now() });

test('a mark that could not be written counts for this run', async () => {
  // The mark then stays in `unwritten`, where `isDue` looks before it reads the store.
  jest.spyOn(keyValueStore, 'setItem').mockRejectedValueOnce(new Error('full'));
  await settle(() => markDone(marks.tip('TAKE')));
  expect([await isDue(marks.tip('TAKE')), await isDue(marks.tip('QUESTION'))]).toEqual([false, true]);
});

test('after midnight only the consult reminder falls due again', async () => {
  // Built anew on each call: after midnight `consultReminder` gets a new value from `today()`,
  // while the others keep the start day's `currenrDate`.
  const all = () => [marks.tip('SHAER'), marks.agentTip(), marks.consultCard('RENT_HOUSE'), marks.consultReminder('a')];
  await settle(() => all().forEach(markDone));
  jest.advanceTimersByTime(25 * 60 * 60 * 1000);
  expect(await Promise.all(all().map(isDue))).toEqual([false, false, false, true]);
});
