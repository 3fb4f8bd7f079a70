/*
 * Pins the display texts at their limits and for missing values.
 */
import { formatIntAddDesc, getFloorHeight, intToFloat, replaceMobile } from './texts';

// Of 18 floors, 6 is still low as 6 × 3 = 18; 7 × 3 = 21 stays within 36, and 13 × 3 = 39 exceeds
// it.
test.each([
  [6, 18, '低层(共18层)'],
  [7, 18, '中层(共18层)'],
  ['12', '18', '中层(共18层)'],
  [13, 18, '高层(共18层)'],
  [5, null, '楼层未知'],
])('floor %p of %p is %p', (floor, total, text) => {
  expect(getFloorHeight(floor, total)).toBe(text);
});

test('a score below 10 is cut to one decimal', () => {
  // 4.56 becomes "4.56.0" and keeps three characters.
  expect([4, 4.56, 0, 10, undefined].map(intToFloat)).toEqual(['4.0', '4.5', 0, 10, undefined]);
});

test('only a number of eleven digits is masked', () => {
  expect(['13800138000', '138001380001', undefined].map(replaceMobile)).toEqual(['138****8000', '138001380001', '']);
});

test('a missing count never reads "undefined"', () => {
  expect([3, 0, undefined].map((count) => formatIntAddDesc(count, '室'))).toEqual(['3室', '室', '']);
});
