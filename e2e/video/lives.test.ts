/*
 * Tests of live broadcasts and their replays for a logged-in customer, starting from the list of
 * lives. The server's clock is moved forward by a control call, so reminder, start and end come
 * without real waiting. What the app receives is then checked in the chat, in the player and in
 * the player's iframe.
 */
import { expect, test } from '../support/test';
import { playing } from './films';

/**
 * In milliseconds, the unit in which the clock is advanced.
 */
const MINUTE = 60_000;

test.beforeEach(async ({ app }) => {
  await app.start({ loggedIn: { mobile: '13900139000' } });
  await app.open('liveList');
});

test('a booked live reminds, is entered from there, takes a gift while it runs, and says when it has ended', async ({
  app,
  page,
}) => {
  await app.button('liveList', /预约中 午间快看/).click();
  await app.button('liveOrder', '预约提醒').click();
  await expect(app.toast('您已预约成功')).toBeVisible();
  await app.button('liveOrder', '返回').click();

  await app.control('time', { advance: 9 * MINUTE });
  // Polled on the server first, so the message centre is opened after the reminder has been
  // stored.
  await expect.poll(async () => JSON.stringify(await app.conversations('13900139000'))).toContain('马上开始');
  await app.open('message');
  await app.button('message', /通知中心/).click();
  await app.button('msgChat', '[立即查看]').click();
  await app.button('livePlayer', '礼物').click();
  await page.getByRole('button', { name: /鲜花/ }).click();
  // The gift is chosen in the app but announced inside the frame, so this also covers the way
  // between them.
  const watchPage = app.screen('livePlayer').frameLocator('iframe');
  await expect(watchPage.getByText('送出了鲜花')).toBeVisible();

  // Comes on top of the 9 minutes, 69 in all, by which time the live has to be over.
  await app.control('time', { advance: 60 * MINUTE });
  await expect(watchPage.getByRole('heading', { name: '直播已结束' })).toBeVisible();
  await app.button('livePlayer', '退出直播').click();
  await expect(page.getByRole('alertdialog')).toContainText('关注主播不迷路');
  await page.getByRole('button', { name: '确定' }).click();
  await expect.poll(() => app.currentScene()).toBe('msgChat');
});

test('a question under a replay reaches its agent after the greeting', async ({ app, page }) => {
  await app.screen('liveList').getByRole('tab', { name: '直播回顾' }).click();
  await app.button('liveList', /看回放 改善三房/).click();
  await expect(app.button('playBackVideo', '房源')).toBeVisible();
  const question = app.screen('playBackVideo').getByRole('textbox');
  await question.fill('第二套还在吗');
  await question.press('Enter');

  const own = app.screen('msgChat').getByTestId('own-message');
  // The list reuses its rows, so only their places tell their order.
  const topOf = async (hasText: string) => (await own.filter({ hasText }).boundingBox())?.y ?? Number.NaN;
  // Subtracts the tops: a greeting at 300 and a question at 380 give 80, which passes. A message
  // not yet rendered gives NaN, which is not greater than 0, so the poll goes on.
  await expect
    .poll(async () => (await topOf('第二套还在吗')) - (await topOf('我正在观看回播《改善三房专场》')))
    .toBeGreaterThan(0);
  expect(await playing(page)).toBe(0);
  await app.button('msgChat', '返回').click();
  // The question has been sent, so it must not be waiting in the field for a second sending.
  await expect(question).toHaveValue('');
});
