/*
 * Tests of web pages shown in iframes inside the app, and of the messages between the two. Most
 * start from a page of links in the examples scene, follow one, and then work in the frame of the
 * screen that opens. Assertions look both inside the frame and at the app around it, since a click
 * in one can change the other. The last test concerns the map and has no frame.
 */
import type { AppDriver } from '../support/AppDriver';
import { expect, test } from '../support/test';

/** Follows a link of the brokerage's page of links, and gives the page that it opens. */
async function follow(app: AppDriver, link: string, screen = 'myWebView') {
  await app.open('examples', { page: 'web' });
  await app.screen('examples').frameLocator('iframe').getByRole('button', { name: link, exact: true }).click();
  // This is the frame of the newly opened screen, no longer that of the page of links.
  return app.screen(screen).frameLocator('iframe');
}

test('an article opens a house through the bridge, and its agent can be followed', async ({ app }) => {
  await app.start({ loggedIn: { mobile: '13900001111' } });
  const article = await follow(app, '文章', 'articleView');
  // This button is looked up in the app's page, outside the article's frame.
  await app.page.getByRole('button', { name: '+ 关注经纪人' }).click();
  await expect(app.page.getByRole('button', { name: '- 取消关注' })).toBeVisible();
  await article.getByRole('button').first().click();
  await expect.poll(() => app.currentScene()).toBe('houseDetail');
});

test('a foreign page in the bridge opens nothing', async ({ app }) => {
  await app.page.route('https://foreign.example/', (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: `<script>parent.postMessage('{"command":"push_home_page"}', '*')</script>posted`,
    }),
  );
  await app.start();
  await app.open('examples', { page: 'web' });
  const frame = app.screen('examples').frameLocator('iframe');
  // The callback runs inside the frame, so it is the frame that navigates and not the app.
  await frame.getByRole('button', { name: '回到首页' }).evaluate(() => location.assign('https://foreign.example/'));
  await expect(frame.getByText('posted')).toBeVisible();
  // Leaves time for a reaction to the message; without it the next check could pass too early.
  await app.settle();
  await expect(app.screen('examples')).toBeVisible();
});

test('the mortgage calculator calculates both ways of repaying', async ({ app }) => {
  await app.start();
  const page = await follow(app, '房贷计算');
  const monthly = page.getByLabel('月供');
  await page.getByLabel('商贷年利率').fill('4.9');
  // The figure fits 700,000 borrowed over 360 months at 4.9 percent. With equal principal the
  // first month is 1,944.44 plus 2,858.33 of interest, which gives the 4,802.78 below.
  await expect(monthly).toHaveText('3,715.09');
  await page.getByText('等额本金').click();
  await expect(monthly).toHaveText('4,802.78');
  // Text that is no number has to give a dash instead of an amount.
  await page.getByLabel('房屋总价').fill('很多');
  await expect(monthly).toHaveText('--');
  await app.page.getByRole('button', { name: '关闭' }).click();
  await expect(app.screen('examples')).toBeVisible();
});

test('a VR tour turns when it is dragged', async ({ app }) => {
  await app.start();
  const tour = await follow(app, 'VR看房');
  await expect(app.page.getByTestId('web-page-cover')).toBeVisible();
  await expect(tour.getByText('拖动画面')).toBeVisible();
  const stage = tour.locator('canvas');
  // The drag has to wait for this, as the cover lies over the page while it loads.
  await expect(app.page.getByTestId('web-page-cover')).toBeHidden();
  // Encodes the canvas as a string, so two views can be compared with a plain equality.
  const picture = () => stage.evaluate((canvas: HTMLCanvasElement) => canvas.toDataURL());
  const before = await picture();
  await stage.dragTo(stage, { targetPosition: { x: 40, y: 400 } });
  await expect.poll(async () => (await picture()) === before).toBe(false);
});

test('a marker flies the map to itself and stays the same element; the preview opens the map around', async ({
  app,
}) => {
  await app.start();
  await app.open('examples', { page: 'map' });
  // A handle stays bound to this one DOM element, whereas a locator would search again and accept
  // a replacement of the same name.
  const marker = await app.page.getByRole('button', { name: /均价/ }).elementHandle();
  await marker?.click();
  await expect(app.page.getByText('缩放 17')).toBeVisible();
  expect(await marker?.isVisible()).toBe(true);

  await app.page.getByRole('button', { name: '查看嘉州长卷周边地图' }).click();
  await expect.poll(() => app.currentScene()).toBe('houseMapAround');
});
