/*
 * Checks where rows stand in two columns, which rows a stretch touches, and that measuring far
 * down leaves the rows in sight alone.
 */
import { RowPlaces } from './RowPlaces';

function placesOf(heights: number[], { count = heights.length, masonry = true } = {}) {
  const places = new RowPlaces();
  places.arrange({ count, columns: 2, masonry });
  places.measure([...heights.entries()]);
  return places;
}

// With masonry row 4 stands right under row 2, at 100 + 100. Level lines put rows 2 and 3 below
// the taller of the first two, at 300, and row 4 at 400.
test.each([
  [true, [0, 0, 100, 300, 200], 400],
  [false, [0, 0, 300, 300, 400], 500],
])('masonry %s: rows are dealt left, right, left', (masonry, tops, height) => {
  const places = placesOf([100, 300, 100, 100, 100], { masonry });
  expect(tops.map((_, index) => places.topOf(index))).toEqual(tops);
  expect(places.height).toBe(height);
});

// From 210 to 250 only rows 1 and 4 are in sight, but a span is unbroken and so takes in 2 and 3.
test.each([
  ['the top', 0, 50, 0, 1],
  ['a stretch where one column lags behind', 210, 250, 1, 4],
  ['a stretch above all rows', -900, -100, 0, 0],
  ['a stretch below all rows', 900, 1000, 4, 4],
])('the rows of %s', (_, from, to, first, last) => {
  expect(placesOf([100, 300, 100, 100, 100]).between(from, to)).toEqual({ first, last });
});

// Row 500 has 250 rows above it in its column, each measured or guessed at 100. Row 0 is not in
// the second measuring, so the guess stays 100 and only the rows below row 500 move.
test('after a jump, measuring the rows there does not move them', () => {
  const places = placesOf([100, 100], { count: 1000 });
  expect(places.topOf(500)).toBe(25_000);
  places.measure([[500, 340]]);
  expect([places.topOf(500), places.topOf(502)]).toEqual([25_000, 25_340]);
});
