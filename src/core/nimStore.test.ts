/*
 * Collects what a MobX reaction sees of the current city code while a fake clock runs.
 */
import { reaction } from 'mobx';
import { nimStore } from './nimStore';

jest.useFakeTimers();

test('another city comes after half a second without one; the same city, or none, changes nothing', () => {
  const seen: unknown[] = [];
  // The effect skips the value held at the start, so `seen` lists changes alone.
  reaction(
    () => nimStore.currentCityCode,
    (code) => seen.push(code),
  );

  for (const code of [String(nimStore.currentCityCode), '', '156510100']) nimStore.changeCurrentCityCode(code);
  jest.advanceTimersByTime(499);
  expect(seen).toEqual([0]);
  jest.advanceTimersByTime(1);
  expect(seen).toEqual([0, '156510100']);
});
