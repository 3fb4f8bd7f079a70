/*
 * Runs the home model against a scripted server and a controlled clock, without rendering
 * anything. Each test sets the answers first, then opens the page, because the constructor already
 * sends requests. Later answers take effect with the next reload. What is checked is the model's
 * public state, the dialogs and toasts, and the requests sent.
 */
import { nimStore } from '#/core/nimStore';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { openDialogs } from '#/platform/dialogs';
import { wechat } from '#/platform/wechat';
import { toasts } from '#test/dialogs';
import { settle, wait } from '#test/scriptedServer';
import { type RewardsScene, rewardsScene } from '../rewards.fixture';
import { gainLabel } from './cashTexts';
import { PinDuoDuoHomeModel } from './PinDuoDuoHome.model';

let scene: RewardsScene;
beforeEach(() => {
  scene = rewardsScene();
});

/**
 * Settles before returning, so that the loads begun by the constructor are done and tests start
 * from a filled model.
 */
async function open() {
  const page = new PinDuoDuoHomeModel(scene.screens.visit('pinDuoDuoHome'));
  await settle();
  return page;
}

test('a round ends with its countdown, and a failed reload begins no other', async () => {
  // The expected status of two seconds means that the scene's clock stands at midnight of that
  // day.
  scene.server.answer(HttpConfig.PIN_ACTIVITY_PRICE, { expireTime: '2024-02-10 00:00:02' });
  const page = await open();
  expect(page.status).toBe('00天00时00分02秒 后现金失效');
  // This reload fails, yet the old expiry time must go on counting, so the round is over after the
  // five seconds below.
  scene.server.drop(HttpConfig.PIN_ACTIVITY_PRICE);
  await page.loadData();
  await wait(5000);
  // Opened after the end on purpose: the next tick, within a second, has to close the sheet again.
  page.setShowsShare(true);
  await wait(1000);
  expect([page.status, page.showsShare]).toEqual(['本轮已结束，现金已失效', false]);
  scene.server.answer(HttpConfig.PIN_ACTIVITY_PRICE, { expireTime: '2024-02-13 00:00:00' });
  await page.loadData();
  // No wait is needed, because loadData ticks by itself once the activity has arrived.
  expect(page.hasEnded).toBe(false);
});

test('cash is collected only once it can be paid: WeChat is bound first, and a full sum asks for nothing else', async () => {
  scene.server.answer(HttpConfig.PIN_ACTIVITY_PRICE, { currentAmount: 65, expireTime: '2024-02-13 00:00:00' });
  const page = await open();
  page.offerShare();
  expect([openDialogs.alerts.at(-1)?.message, page.showsShare]).toEqual([
    '现金红包通过微信转账，是否允许绑定微信？',
    false,
  ]);
  // With the full sum and no WeChat, the status asks for the binding instead of counting down.
  scene.server.answer(HttpConfig.PIN_ACTIVITY_PRICE, { currentAmount: 100 });
  await page.loadData();
  expect(page.status).toBe('已攒满100元，绑定微信后即可到账');
  // The model reads the store at the moment of the tap, so the sheet opens without another reload.
  nimStore.update({ account: { appOpenId: 'bound' } });
  page.offerShare();
  expect(page.showsShare).toBe(true);
});

test('her opening sum is her own gain, with and without the help of friends', () => {
  nimStore.update({ currentUserInfo: { name: '晓雨' } });
  const opening = { identifyName: '晓雨', amount: 65 };
  expect([gainLabel(opening, 65), gainLabel(opening, 70)]).toEqual(['已获得', '已获得']);
  expect(gainLabel({ identifyName: '老周', amount: 5 }, 70)).toBe('帮你获得');
});

// A 404 passes on the server's message as the status. A 500 leaves it undefined, which is what
// lets the card offer a retry.
test.each([
  [404, '本期已结束'],
  [500, undefined],
])('a refusal with %d reads %s, and the payouts load all the same', async (code, status) => {
  scene.server.refuse(HttpConfig.PIN_ACTIVITY_PRICE, code, '本期已结束');
  scene.server.answer(HttpConfig.PIN_SHOW_LIST, { records: [{}] });
  const page = await open();
  expect([page.status, page.payouts.value?.records?.length]).toEqual([status, 1]);
});

test('each tap asks once for a missing code, and shares once there is one', async () => {
  const share = jest.spyOn(wechat, 'shareToChat').mockResolvedValue(true);
  scene.server.answer(HttpConfig.PIN_ACTIVITY_CODE, {});
  const page = await open();
  await page.shareWechat();
  expect(toasts()).toEqual(['暂时无法分享，请稍后再试']);
  // One request when the page opened and one from the tap, since no code had come yet.
  expect(scene.server.requestsTo(HttpConfig.PIN_ACTIVITY_CODE)).toHaveLength(2);

  scene.server.answer(HttpConfig.PIN_ACTIVITY_CODE, { code: 'C1', content: '帮我' });
  await page.shareWechat();
  const description = `帮我${HttpConfig.CORVEL_TO_WEIXIN}/#/realHouseActivity/1/C1?companyGuid=`;
  // The single call proves that the first tap, which ended in the toast, shared nothing.
  expect(share.mock.calls).toEqual([[expect.objectContaining({ type: 'text', description })]]);
});
