/*
 * Checks how a compressed line becomes points, including lines too short or cut off.
 */
import { decodePolyline } from './routeLine';

test('each point is a step from the one before, and the line can be decoded again', () => {
  // 250000 is 0.25 degrees, so 29.5 becomes 29.75. Freezing makes any write to the line throw.
  const line = Object.freeze([29.5, 103.75, 250000, -500000, -125000, 0]);

  expect(decodePolyline(line)).toEqual([
    { lat: 29.5, lng: 103.75 },
    { lat: 29.75, lng: 103.25 },
    { lat: 29.625, lng: 103.25 },
  ]);
});

test.each([
  [undefined, 0],
  [[], 0],
  [[29.5], 0],
  [[29.5, 103.75], 1],
  [[29.5, 103.75, 10], 1],
])('%j holds %i whole points', (line, count) => {
  expect(decodePolyline(line)).toHaveLength(count);
});
