/*
 * Calls the navigation functions on a stack that starts with `main` and compares the keys that are
 * left, bottom first. The tree and the last push are state of the module, so a test calls
 * `openScreens` to get a stack of its own. The clock is faked, which lets a test decide whether a
 * second tap still falls within the opening time.
 */
import { answerAlert, toasts } from '#test/dialogs';
import { openScreens } from '#test/screens';
import { attachScreenTree, jump, openFromOutside, pop, push, replace, reset, returnTo } from './navigation';
import { withLoading } from './withLoading';

beforeEach(() => jest.useFakeTimers());

test('a second tap does not open the same screen again while it is opening, a later or different one does', () => {
  const screens = openScreens();
  push('agentDetail', { guid: 'a' });
  push('agentDetail', { guid: 'a' });
  expect(screens.keys()).toEqual(['main', 'agentDetail']);

  push('agentDetail', { guid: 'b' });
  // Longer than the 700 ms of `OPENING_MS`, so the same key and parameters open once more: `main`,
  // one `a` and two `b`.
  jest.advanceTimersByTime(1000);
  push('agentDetail', { guid: 'b' });
  expect(screens.keys()).toHaveLength(4);
});

test.each([
  ['replace', () => replace('main'), 'homePage'],
  ['reset', () => reset('main'), 'homePage'],
  ['jump', () => jump('setting'), 'setting'],
])('%s leaves exactly one main, also when a forced logout had replaced it', (_, goHome, tab) => {
  // After `push` the old `main` still lies at the bottom; after `replace` there is none, and
  // `jump` has to make one.
  for (const leave of [() => push('aboutUs'), () => replace('aboutUs')]) {
    const screens = openScreens();
    leave();
    push('feedback');
    goHome();
    expect(screens.keys()).toEqual(['main']);
    expect(screens.front().key).toBe(tab);
  }
});

// The first key stands at index 1, so only `main` is kept below the new screen. The second is not
// open, so the whole stack stays and it goes on top.
test.each([
  ['welfareAllowance', ['main', 'welfareAllowance']],
  ['myCoin', ['main', 'welfareAllowance', 'setMoreService', 'imageList', 'myCoin']],
] as const)('the way back to %s leaves one of it, and nothing above', (key, left) => {
  const screens = openScreens();
  push('welfareAllowance');
  push('setMoreService');
  push('imageList');
  returnTo(key);
  expect(screens.keys()).toEqual(left);
});

test('closing the only screen leads to the tabs, and the tabs never close', () => {
  const screens = openScreens();
  replace('aboutUs');
  pop();
  pop();
  expect(screens.keys()).toEqual(['main']);
});

const EMPTY_TREE = { routeKeys: [], screens: () => [], show() {} };

test('what is opened before the tree exists opens when it does', () => {
  // Attached and detached at once, so that no tree is left from an earlier test and `push` has to
  // queue its change.
  attachScreenTree(EMPTY_TREE)();
  push('aboutUs');
  expect(openScreens().keys()).toEqual(['main', 'aboutUs']);
});

test('a tree that ends late leaves the next one in its place', () => {
  const detach = attachScreenTree(EMPTY_TREE);
  const screens = openScreens();
  // The newer tree is attached by now, so this must not clear it.
  detach();
  push('aboutUs');
  expect(screens.keys()).toEqual(['main', 'aboutUs']);
});

test.each([
  ['an unknown key', 'erpProcessCenter', {}],
  ['a name that every object has', 'constructor', {}],
  ['the example pages', 'examples', {}],
  ['a screen that changes the account', 'bindingNewMobile', {}],
  ['parameters that are no record', 'houseDetail', ['guid']],
])('from outside, %s opens nothing', (_, key, params) => {
  const screens = openScreens();
  expect(openFromOutside(key, params)).toBe(false);
  expect(screens.keys()).toEqual(['main']);
});

test.each<[string, object, object]>([
  ['otherMobileLogin', { resume: 'toUpdateEmit', isHomePage: true }, { isHomePage: true }],
  ['otherMobileLogin', { more: { resume: 'toUpdateEmit', text: 'a' } }, { more: { text: 'a' } }],
])('from outside, %s never acts for the customer: %j', (key, given, params) => {
  const screens = openScreens();
  expect(openFromOutside(key, given)).toBe(true);
  expect(screens.front()).toEqual({ key, params });
});

test('from outside, a call is placed only after the customer has agreed', async () => {
  const screens = openScreens();
  // The text 'true' counts as `load` too, since any truthy value leads to the question.
  openFromOutside('talkingAgentVideo', { load: 'true', toAccountGuid: 'a' });
  expect(screens.keys()).toEqual(['main']);
  await answerAlert('呼叫');
  expect(screens.front().key).toBe('talkingAgentVideo');
});

test('a waiting toast goes with the screen that was in front, not with one above it', () => {
  openScreens();
  push('aboutUs');
  // The promise never settles, so only the closing of `aboutUs` can take the toast away here.
  void withLoading('提交中...', new Promise(() => {}), { seconds: 999 });
  push('feedback');
  pop();
  expect(toasts()).toEqual(['提交中...']);
  pop();
  expect(toasts()).toEqual([]);
});
