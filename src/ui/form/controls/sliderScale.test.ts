/*
 * Checks that shares and values convert both ways and that a moved handle keeps within its limits.
 */
import { shareOf, valueAt, withHandle } from './sliderScale';

const scale = { stops: [30, 40, 80, 120, 160, 200], step: 1 };

// Six stops make five sections, so 0.1 is half of the first: midway from 30 to 40.
test.each([
  [0, 30],
  [0.1, 35],
  [0.2, 40],
  [0.5, 100],
  [1, 200],
])('at %d of the track a handle means %d, as the labels say', (share, value) => {
  expect(valueAt(share, scale)).toBe(value);
  expect(shareOf(value, scale)).toBeCloseTo(share);
});

test('handles neither leave the track nor meet', () => {
  expect([valueAt(-0.5, scale), valueAt(3, scale)]).toEqual([30, 200]);
  expect([withHandle([50, 90], 0, 120, scale), withHandle([50, 90], 0, -Infinity, scale)]).toEqual([
    [89, 90],
    [30, 90],
  ]);
  expect([withHandle([50, 90], 1, 10, scale), withHandle([50, 90], 1, Infinity, scale)]).toEqual([
    [50, 51],
    [50, 200],
  ]);
});
