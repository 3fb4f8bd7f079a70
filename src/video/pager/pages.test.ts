/*
 * Sends each drag through `pageAfter` and `pagesAround` together, on five pages 800 points high. A
 * quarter is 200 there, so -200 in 300 ms stays on page 2 and -201 turns to page 3.
 */
import { pageAfter, pagesAround } from './pages';

test.each([
  ['the least flick up', 2, -6, 100, [2, 3, 4]],
  ['a flick down of 20 points', 2, 20, 100, [1, 2, 3]],
  ['a longer flick down', 2, 21, 100, [0, 1, 2]],
  ['a slow drag of a quarter', 2, -200, 300, [1, 2, 3]],
  ['a slow drag beyond a quarter', 2, -201, 900, [2, 3, 4]],
  ['a drag that ends where it began', 2, 0, 100, [1, 2, 3]],
  ['down on the first page', 0, 400, 100, [0, 1]],
  ['up on the last page', 4, -400, 100, [3, 4]],
])('%s leaves the players on the right pages', (_, page, dy, ms, players) => {
  expect(pagesAround(pageAfter({ dy, ms }, page, 5, 800), 5)).toEqual(players);
});
