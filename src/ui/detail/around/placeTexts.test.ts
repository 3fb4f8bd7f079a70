/*
 * Pins the wording of distances and bracketed addresses: 1250 metres round to 13 hundreds and read
 * 1.3 km, while a title of 18 letters leaves two characters.
 */
import { addressText, distanceText } from './placeTexts';

test.each([
  [30, '直线 0.1 km'],
  [1240, '直线 1.2 km'],
  [1250, '直线 1.3 km'],
  [1450, '直线 1.5 km'],
  [undefined, ''],
])('%s metres', (_distance, text) => expect(distanceText({ _distance })).toBe(text));

test.each([
  [4, '柏杨路1号', '(柏杨路1号)'],
  [18, '柏杨路1号', '(柏'],
  [22, '柏杨路1号', ''],
  [4, undefined, ''],
])('a title of %i letters and the address %s', (letters, address, text) => {
  expect(addressText({ title: '站'.repeat(letters), address })).toBe(text);
});
