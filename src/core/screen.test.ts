/*
 * Checks what a visit still does once its screen is covered, closed or back in front. Each test
 * opens a screen through `openScreens`, keeps the visit and drives it by navigation, events or
 * promises. Results show in recorded calls, resolved values or the stack of `keys()`, and timers
 * run on Jest's fake clock.
 */
import { openScreens } from '#test/screens';
import { emit } from './events';
import { jump, pop, push } from './navigation';
import { nextTick } from './nextTick';

beforeEach(() => jest.useFakeTimers());

test('timers and listeners end with the screen, and none starts afterwards', () => {
  const visit = openScreens().visit('aboutUs');
  const run = jest.fn();
  const startAll = () => [visit.after(10, run), visit.every(10, run), visit.listen('homePageScrollEmit', run)];
  startAll();
  pop();
  // The visit has ended by now, so `onEnd` runs each stop at once, before the 100 ms pass.
  startAll();
  jest.advanceTimersByTime(100);
  emit('homePageScrollEmit', 1);
  expect(run).not.toHaveBeenCalled();
});

test('only the screen opened last hears on top, and the one below again when it has closed', () => {
  const screens = openScreens();
  const heard: string[] = [];
  screens.visit('aboutUs').listenOnTop('homePageScrollEmit', () => heard.push('below'));
  screens.visit('feedback').listenOnTop('homePageScrollEmit', () => {
    // `pop` ends this visit while the event is still being handed out; the first event must not
    // reach the lower screen as well.
    heard.push('above');
    pop();
  });
  emit('homePageScrollEmit', 1);
  emit('homePageScrollEmit', 2);
  expect(heard).toEqual(['above', 'below']);
});

test('an answer counts only for the newest question of an open screen', async () => {
  const visit = openScreens().visit('aboutUs');
  // Losing its place to `newest` turns this rejection into undefined; rethrown, it would fail the
  // whole `Promise.all`.
  const overtaken = visit.latest('houses', Promise.reject(new Error('late')));
  const other = visit.latest('agents', Promise.resolve('agents'));
  const newest = visit.latest('houses', Promise.resolve('houses'));
  expect(await Promise.all([overtaken, other, newest])).toEqual([undefined, 'agents', 'houses']);

  const afterClosing = visit.latest('houses', Promise.resolve('houses'));
  pop();
  expect(await afterClosing).toBeUndefined();
});

test('an action runs once at a time, and again after it failed', async () => {
  const visit = openScreens().visit('feedback');
  const submit = jest.fn().mockRejectedValueOnce(new Error('refused')).mockResolvedValue('sent');
  const first = visit.once('submit', submit);
  // `first` is still running, so this call returns without reaching `submit`, which is why three
  // calls count as two.
  expect(await visit.once('submit', submit)).toBeUndefined();
  await expect(first).rejects.toThrow('refused');
  expect(await visit.once('submit', submit)).toBe('sent');
  expect(submit).toHaveBeenCalledTimes(2);
});

test('a covered screen leads on once it is back in front, by the last way that was asked for', async () => {
  const screens = openScreens();
  const visit = screens.visit('feedback');
  push('aboutUs');
  visit.close();
  visit.replace('settingView');
  expect(screens.keys()).toEqual(['main', 'feedback', 'aboutUs']);

  pop();
  // Leaving waits one tick after the return to the front, so the stack is read only after that.
  await nextTick(() => {});
  expect(screens.keys()).toEqual(['main', 'settingView']);
});

test('a screen that is covered again at once goes on waiting, and one that has closed leads nowhere', async () => {
  const screens = openScreens();
  const visit = screens.visit('feedback');
  push('aboutUs');
  visit.close();
  // Back in front for less than a tick: the delayed check finds the screen covered and waits anew.
  pop();
  push('settingView');
  await nextTick(() => {});
  expect(screens.keys()).toEqual(['main', 'feedback', 'settingView']);

  jump('homePage');
  // A leftover `pop` from the closed visit would take this screen away.
  push('aboutUs');
  await nextTick(() => {});
  expect(screens.keys()).toEqual(['main', 'aboutUs']);
});

test('a tab learns when it is covered by a screen or another tab, and when it is back', () => {
  const visit = openScreens().visit('setting');
  const changes: string[] = [];
  visit.onCovered(() => changes.push('covered'));
  visit.onFront(() => changes.push('front'));
  push('aboutUs');
  // Already covered, so this second push adds no entry.
  push('feedback');
  jump('setting');
  jump('homePage');
  expect(changes).toEqual(['covered', 'front', 'covered']);
});
