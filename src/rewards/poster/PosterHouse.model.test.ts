/*
 * Checks the model of the poster pages against a scripted server: which page a type selects, what
 * a missing configuration does, and where inviting, sending a code and opening the tasks lead.
 * Each test starts from a new scene with the main screen at the bottom, and builds its model
 * through one helper that waits for the first replies.
 */
import { push } from '#/core/navigation';
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { wechat } from '#/platform/wechat';
import { answerAlert, toasts } from '#test/dialogs';
import { settle, wait } from '#test/scriptedServer';
import { type RewardsScene, rewardsScene } from '../rewards.fixture';
import { PosterHouseModel } from './PosterHouse.model';

let scene: RewardsScene;
// An empty configuration still counts as one, so tests about other things do not meet the alert
// that closes the page.
beforeEach(() => {
  scene = rewardsScene();
  scene.server.answer(HttpConfig.WELFARE_ALLOWANCE_POSTER_CONFIG, { welfarePosterConfig: {} });
});

async function open(type: number | string) {
  const page = new PosterHouseModel(scene.screens.visit('posterHouse', { type }), { type });
  await settle();
  return page;
}

// Text is read as a number, 7 lies beyond the four kinds, and 'length' would find a property of
// the array if it were used as an index unread.
test.each([
  ['2', 'friendsCode'],
  [7, 'activity'],
  ['length', 'activity'],
])('the type %p shows the page %s', async (type, kind) => {
  expect((await open(type)).kind).toBe(kind);
});

test('a city without posters closes the page', async () => {
  scene.server.answer(HttpConfig.WELFARE_ALLOWANCE_POSTER_CONFIG, {});
  await open(1);
  await answerAlert('知道了');
  expect(scene.screens.keys()).toEqual(['main']);
});

// The wait of 500 equals the model's delay before it returns to the tasks.
test.each([
  [true, 'welfareAllowance'],
  [false, 'posterHouse'],
])('with the task flag %p an invitation ends on %s', async (isEnterWelfareAllowanceForInviteFriend, front) => {
  const share = jest.spyOn(wechat, 'shareToChat').mockResolvedValue(true);
  nimStore.update({ appExtention: { isEnterWelfareAllowanceForInviteFriend } });
  await (await open(1)).invite();
  await wait(500);
  expect(share.mock.calls[0]?.[0].webpageUrl).toMatch(/#\/toApp\/posterHouse\?num=12345678$/);
  expect(scene.screens.front().key).toBe(front);
});

// The empty first try must leave the lock open. The two calls at once and the one after success
// must then add no second POST.
test("a friend's code is sent once, and leads to the home tab", async () => {
  scene.server.answer(HttpConfig.AGENT_PROMO_CODE, {});
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  const page = await open(2);
  await page.submitCode();
  page.typeCode('87654321');
  await Promise.all([page.submitCode(), page.submitCode()]);
  await page.submitCode();
  expect(toasts()).toEqual(['请输入推广码', '推广成功!']);
  const sent = scene.server.requestsTo(HttpConfig.AGENT_PROMO_CODE).filter(({ method }) => method === 'POST');
  expect(sent).toHaveLength(1);
  await wait(1500);
  expect(scene.screens.keys()).toEqual(['main']);
});

// With a centre already below, the stack must not end up with two, and the one left must carry the
// new parameters.
test.each([true, false])('the guide gives way to one new coin centre (opened from one: %p)', async (fromCentre) => {
  if (fromCentre) push('welfareAllowance');
  (await open(3)).openTasks();
  expect(scene.screens.keys()).toEqual(['main', 'welfareAllowance']);
  expect(scene.screens.front().params).toEqual({ isShowTask: true });
});
