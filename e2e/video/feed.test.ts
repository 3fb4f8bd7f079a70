/*
 * Tests of the video feed, the pager of recommended houses and the single player. They move by
 * flicks, wheel and keys, and read the teaser text to tell which house is showing. The number of
 * playing videos in the whole document serves as a second check, so a film left running behind
 * another screen would be noticed. Failures are brought about by aborting film requests in the
 * browser or by telling the server to drop answers.
 */
import { allOpenings } from '../../test/openings/all';
import { found } from '../../test/openings/scene';
import type { AppDriver } from '../support/AppDriver';
import { logInByCode } from '../support/logIn';
import { expect, test } from '../support/test';
import { flick, playing } from './films';

/**
 * Reaches the feed the way a user does, through the tab and a house in the finder. The returned
 * locator is looked up afresh at each use, so it follows the house on display.
 */
async function openFromTab(app: AppDriver) {
  await app.tab('看点').click();
  await app.screen('finder').getByRole('tab', { name: '直播' }).click();
  await app.button('finder', /\d室/).click();
  const teaser = app.screen('videoList').getByTestId('house-teaser');
  await expect(teaser).toBeVisible();
  await app.settle();
  return teaser;
}

test('ten swipes, a look at the house, and the same film plays on', async ({ app, page }) => {
  await app.start();
  const teaser = await openFromTab(app);
  const seen = new Set<string>();
  for (let swipe = 0; swipe < 10; swipe++) {
    // The text is noted before the flick. Waiting for one that is not in the set therefore proves
    // both that the feed has moved and that no earlier house has come back.
    seen.add(await teaser.innerText());
    await flick(page);
    await expect.poll(async () => seen.has(await teaser.innerText())).toBe(false);
    await expect.poll(() => playing(page)).toBe(1);
    await expect(teaser).toBeInViewport({ ratio: 1 });
  }
  // After ten swipes the document still holds three video elements, so they are not piling up with
  // the houses passed.
  await expect(page.locator('video')).toHaveCount(3);

  await teaser.click();
  await expect(
    app
      .screen('houseDetail')
      .getByText(/挂牌价|租金/)
      .first(),
  ).toBeVisible();
  // The feed has to pause while the house page lies over it, and to resume on the way back.
  expect(await playing(page)).toBe(0);
  const house = await page.getByTestId('house-teaser').textContent();
  await app.button('houseDetail', '返回').click();
  await expect(teaser).toHaveText(house ?? '');
  await expect.poll(() => playing(page)).toBe(1);

  await page.keyboard.press('ArrowUp');
  await expect(teaser).not.toHaveText(house ?? '');
  // A sideways flick to the right changes the tab and not the film.
  await flick(page, { dx: 150, dy: 0 });
  await expect(app.screen('videoList').getByRole('tab', { name: '周边' })).toHaveAttribute('aria-selected', 'true');
});

test('a guest logs in to comment, follows the house and sends it to its agent', async ({ app, page }) => {
  await app.start();
  await openFromTab(app);
  await app.button('videoList', '本可爱有话要说').click();
  // The comments have to open after the login without a second click on the button.
  await logInByCode(app, '13900139000');
  const comments = page.getByRole('dialog', { name: '评论' });
  await comments.getByRole('textbox').fill('采光真好');
  await comments.getByRole('textbox').press('Enter');
  await expect(comments.getByTestId('list').getByText('采光真好')).toBeVisible();
  await comments.getByRole('button', { name: '关闭' }).click();

  await app.button('videoList', '关注房源').click();
  await expect(app.button('videoList', '取消关注房源')).toBeVisible();
  await app.button('videoList', '咨询').click();
  await expect(app.screen('msgChat').getByTestId('own-message')).toContainText(/\d室/);
  await app.button('msgChat', '返回').click();
  await expect.poll(() => playing(page)).toBe(1);
});

test('a film that does not load says so, and plays at the next try', async ({ app, page }) => {
  await app.start();
  // Must be set before the feed opens, so that no film gets through.
  await page.route('**/*.mp4', (route) => route.abort());
  await openFromTab(app);
  await flick(page);
  // Lifted before the retry, which would otherwise be aborted as well.
  await page.unroute('**/*.mp4');
  await app.button('videoList', '视频播放失败，点击重试').click();
  // A digit other than 0 in the slider's value shows that the film has moved on from its
  // beginning.
  await expect(app.screen('videoList').getByRole('slider')).toHaveAttribute('aria-valuenow', /[1-9]/);
});

test('a feed that did not load begins with the house it was opened for, at the next try', async ({ app, server }) => {
  const [title, params] = found(allOpenings(server).videoList);
  await app.start();
  await app.control('drop', { path: '/realhouse/', times: -1 });
  await app.open('videoList', params);
  const retry = app.button('videoList', '加载失败，点击重试');
  await expect(retry).toBeVisible();
  // The requests have to work again before the retry is clicked.
  await app.control('mend');
  await retry.click();
  // The title of the house asked for has to show, so the retry must have kept the opening
  // parameters.
  await expect(app.screen('videoList')).toContainText(title);
});

test('the pager of recommended houses turns by wheel and keys, and its pictures by a sideways swipe', async ({
  app,
  page,
}) => {
  await app.start();
  await app.open('swiperPage');
  const pager = app.screen('swiperPage');
  const teaser = pager.getByTestId('house-teaser');
  const first = await teaser.innerText();
  // The wheel event goes to where the mouse is, so the pointer is first put over the pager.
  await page.mouse.move(200, 300);
  await page.mouse.wheel(0, 120);
  await expect.poll(() => teaser.innerText()).not.toBe(first);
  await pager.getByRole('tab', { name: '图片' }).click();
  await expect(teaser).toBeInViewport({ ratio: 1 });
  await flick(page, { dx: -170, dy: 0 });
  await expect(pager.getByText(/^2\/\d+$/)).toBeInViewport();
  // While pictures are shown no film may run in the background.
  expect(await playing(page)).toBe(0);

  await pager.getByRole('tab', { name: '图片' }).focus();
  // Going up one house undoes the wheel turn above, so the first teaser text returns.
  await page.keyboard.press('ArrowUp');
  await expect.poll(() => teaser.innerText()).toBe(first);
});

test('the player goes where its slider is set, and waits at the beginning after the end', async ({ app, page }) => {
  await app.start();
  await app.tab('首页').click();
  await app.open('videoPlayScreen', { url: `${app.origin}/files/films/film-1.mp4` });
  await expect.poll(() => playing(page)).toBe(1);
  await app.button('videoPlayScreen', '显示控制条').click();
  const slider = app.screen('videoPlayScreen').getByRole('slider');
  await expect(slider).toHaveAttribute('aria-valuemax', '12');
  // A click 20 px from the right edge lands near the end of the 12 seconds.
  await slider.click({ position: { x: ((await slider.boundingBox())?.width ?? 0) - 20, y: 18 } });
  // The play button is expected once the rest of the film has run out, hence the longer timeout.
  await app.button('videoPlayScreen', '播放').click({ timeout: 6000 });
  await expect.poll(() => playing(page)).toBe(1);
  // Playing on from near the end would give a time close to 12, so a value below 8 shows a start
  // from the beginning.
  expect(await page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime)).toBeLessThan(8);
});
