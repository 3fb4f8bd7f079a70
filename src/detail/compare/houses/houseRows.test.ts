/*
 * Checks which values are marked best, when a row counts as the same for all houses, and which
 * texts a rent house shows.
 */
import { allAgree, type ComparedKey, houseRows, isBest } from './houseRows';

// Each case gives the key, one value per house, the indexes of the best and whether all agree.
// With 0, 300 and undefined only index 1 is best, since 0 counts as missing.
test.each<[ComparedKey, unknown[], number[], boolean]>([
  ['price', [300, 280], [1], false],
  ['price', [280, 280], [0, 1], true],
  ['price', [280], [], false],
  ['price', [0, 300, undefined], [1], false],
  ['price', [0, null, undefined], [], true],
  ['mgtPrice', ['10', '9.5', ''], [1], false],
  ['buildingArea', [120, 89, 120], [0, 2], false],
  ['completeYear', ['2009', 2018], [1], false],
  ['onSaleTime', ['2024-10-01 08:00:00', '2024-09-30 08:00:00', undefined], [0], false],
])('%s of %j: the best are %j, the same: %s', (key, values, best, same) => {
  const houses = values.map((value) => ({ [key]: value }));
  expect(houses.flatMap((house, index) => (isBest(key, house, houses) ? index : []))).toEqual(best);
  expect(allAgree(key, houses)).toBe(same);
});

test('the layouts agree only when the halls do, and no hall counts as 0', () => {
  expect(allAgree('room', [{ room: 3, hall: 2 }, { room: 3 }])).toBe(false);
  expect(allAgree('room', [{ room: 3, hall: 0 }, { room: 3 }])).toBe(true);
});

test('a rent house has one price row, and what it lacks stays blank', () => {
  // The sale price of 80 must not show up among the texts.
  const texts = houseRows(1).map((row) => row.text?.({ rentPrice: 1500, price: 80, room: 3 }));
  expect(texts.filter(Boolean)).toEqual(['1500元/月', '3室0厅']);
});
