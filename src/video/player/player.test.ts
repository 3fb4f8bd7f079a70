/*
 * Checks how addresses are encoded for playing and when the controls hide themselves.
 */
import { ScreenVisit } from '#/core/screen';
import { encodeVideoURI } from './encodeVideoURI';
import { PlayerModel } from './Player.model';

test.each([
  ['http://host/目录/视频 1.mp4', 'http://host/目录/%E8%A7%86%E9%A2%91%201.mp4'],
  ['http://host/a.mp4?x=1', 'http://host/a.mp4'],
  ['a b', 'a%20b.mp4'],
  ['http://host/视频.webm', 'http://host/%E8%A7%86%E9%A2%91.webm'],
])('%s is played as %s', (address, played) => {
  expect(encodeVideoURI(address)).toBe(played);
});

test('the controls stay for five seconds from their last showing', () => {
  jest.useFakeTimers();
  const player = new PlayerModel(new ScreenVisit(), { controlsMs: 5000 });
  player.toggleControls();
  jest.advanceTimersByTime(4000);
  // Hiding must cancel the first timer. Left running, it would fire at 5000 ms, only 1000 ms after
  // the second showing, and the check at 8999 ms would fail.
  player.toggleControls();
  player.toggleControls();
  jest.advanceTimersByTime(4999);
  expect(player.showVideoControl).toBe(true);
  jest.advanceTimersByTime(1);
  expect(player.showVideoControl).toBe(false);
});
