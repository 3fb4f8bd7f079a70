/*
 * Pairs each address with what should go out: blanks at the ends go, valid escapes stay, and a
 * file address passes untouched.
 */
import { legalAddress } from './legalAddress';

test.each([
  ['https://a/房 1%20b.jpg?a|b=100%', 'https://a/%E6%88%BF%201%20b.jpg?a%7Cb=100%25'],
  ['https://a/?to=https%3A%2F%2Fb&x=[1]#/c', 'https://a/?to=https%3A%2F%2Fb&x=%5B1%5D#/c'],
  [' https://a/b.jpg\n', 'https://a/b.jpg'],
  ['https://a/\uD83D.jpg', 'https://a/%EF%BF%BD.jpg'],
  ['file:///我的 face.png', 'file:///我的 face.png'],
])('%s goes out as %s', (address, legal) => {
  expect(legalAddress(address)).toBe(legal);
});
