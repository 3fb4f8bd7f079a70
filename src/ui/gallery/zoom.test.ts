/*
 * Checks the zoom arithmetic with points counted from the frame's middle.
 */
import { keptInFrame, WHOLE, zoomed } from './zoom';

test('the spot between the fingers stays between them', () => {
  expect(zoomed(WHOLE, { x: 50, y: 0 }, { x: 60, y: 10 }, 3)).toEqual({ scale: 3, x: -90, y: 10 });
});

// The fit is min(400/1200, 800/900) = 1/3, doubled to 2/3. The picture is then 800 by 600, which
// leaves (800 - 400) / 2 = 200 sideways and nothing upright.
test('a wide picture in an upright frame moves only as far as it reaches over the edges', () => {
  const pulled = { scale: 2, x: 999, y: 999 };
  expect(keptInFrame(pulled, { width: 400, height: 800 }, { width: 1200, height: 900 })).toEqual({
    scale: 2,
    x: 200,
    y: 0,
  });
});
