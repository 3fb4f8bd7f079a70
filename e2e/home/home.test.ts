/*
 * Drives the home tab through a real page: what a start shows, how the feed grows as it is
 * scrolled, and what a change of city, a login or a lost server does to it. The small locator
 * helpers keep lookups inside the home screen, and the tests combine them with wheel scrolling.
 * Each test starts the app itself, so failures, routed replies and request listeners can be in
 * place before the first request goes out.
 */
import type { AppDriver } from '../support/AppDriver';
import { logInByCode } from '../support/logIn';
import { expect, test } from '../support/test';

const home = (app: AppDriver) => app.screen('homePage');
const cards = (app: AppDriver, price: RegExp) => home(app).getByRole('button', { name: price });
/**
 * The label carries the current city, so finding this button also proves which city is chosen.
 */
const cityButton = (app: AppDriver, city: string) => home(app).getByRole('button', { name: `切换城市，当前${city}` });

async function scrollUntil(app: AppDriver, text: string) {
  // The wheel acts on whatever lies under the pointer, so the pointer has to be over the feed
  // before the first turn.
  await app.page.mouse.move(200, 500);
  await expect(async () => {
    // Each retry scrolls another 600 pixels and then gives the text 300 ms to come into view,
    // which lets further pages load on the way down.
    await app.page.mouse.wheel(0, 600);
    await expect(home(app).getByText(text)).toBeInViewport({ timeout: 300 });
  }).toPass();
}

test('a first start fills the home tab, and each feed shows its own kind to the end', async ({ app }) => {
  await app.start();
  await expect(cityButton(app, '乐山')).toBeVisible();
  // The first digit must be 1 to 9, so a line with 0 viewers does not pass.
  await expect(home(app).getByText(/^[1-9]\d*人观看$/)).toBeVisible();
  await expect(home(app).getByText('登录后享受专属经纪人服务')).toBeVisible();
  await expect(cards(app, /二手.*\d\s*万/).first()).toBeVisible();

  await home(app).getByRole('tab', { name: '租房' }).click();
  // A count of zero also holds while the feed is empty; the monthly rent asked for next is what
  // proves that the new feed has arrived.
  await expect(cards(app, /元\/平/)).toHaveCount(0);
  await expect(cards(app, /元\/月/).first()).toBeVisible();

  await home(app).getByRole('tab', { name: '新房' }).click();
  await expect(cards(app, /三江云著/)).toBeVisible();
  await scrollUntil(app, '- 我是有底线的 -');
  await expect(cards(app, /九峰雅苑/)).toBeVisible();

  const floatingHeader = home(app).getByTestId('floating-header');
  await expect(floatingHeader.getByRole('tab', { name: '新房', selected: true })).toBeVisible();
  await expect(app.page.getByTestId('home-to-top')).toBeVisible();
  await app.tab('首页').click();
  await expect(floatingHeader).toBeHidden();
});

test('the feed comes without the layout, and a pull brings the search header', async ({ app }) => {
  await app.control('fail', { path: '/wechat/layout/category/item' });
  await app.start();
  await expect(cards(app, /\d\s*万/).first()).toBeVisible();
  await expect(cityButton(app, '乐山')).toBeHidden();

  // Nothing lifts the failure before this second load, so the layout has to come on the next
  // request. Enter on the button takes the place of the pulling gesture.
  await home(app).getByRole('button', { name: '刷新' }).press('Enter');
  await expect(cityButton(app, '乐山')).toBeVisible();
  await expect(cards(app, /\d\s*万/).first()).toBeVisible();
});

test('another city brings its own homes and switches, and is kept for the next start', async ({ app, page }) => {
  await app.start();
  await expect(cards(app, /市中区/).first()).toBeVisible();
  await expect(home(app).getByRole('button', { name: '活动房源' })).toBeVisible();

  await cityButton(app, '乐山').click();
  // The picker can hold a city twice, among the popular ones and under its letter, hence the last
  // of the equal buttons.
  await app.screen('location').getByRole('button', { name: '峨眉山', exact: true }).last().click();
  await expect(cityButton(app, '峨眉山')).toBeVisible();
  await expect(cards(app, /\d\s*万/).first()).toBeVisible();
  await expect(cards(app, /市中区/)).toHaveCount(0);
  await expect(home(app).getByRole('button', { name: '活动房源' })).toBeHidden();
  await home(app).getByText('直播买房').click();
  await expect(page.getByRole('alert').filter({ hasText: '当前城市暂未启用该功能!' })).toBeVisible();

  await page.reload();
  await expect(cityButton(app, '峨眉山')).toBeVisible();
});

test('far down the feed both columns have cards, and another city begins with its first page', async ({
  app,
  page,
}) => {
  const pages: number[] = [];
  // Listening begins before the start so that page 1 is recorded too.
  page.on('request', (request) => request.url().includes('/page/v2') && pages.push(request.postDataJSON()?.page));
  await app.start();
  await expect(cards(app, /二手.*\d\s*万/).first()).toBeVisible();
  await page.mouse.move(200, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 900);
    expect(pages).toContain(9);
  }).toPass({ intervals: [100] });
  await app.settle();
  // Keeps the left edge of each card that reaches below 100 and begins above 700. A card from 650
  // to 900 counts, one that ends at 90 does not; two different edges mean that both columns are
  // filled.
  const columnsInSight = await cards(app, /万|元/).evaluateAll((all) =>
    all.map((card) => card.getBoundingClientRect()).flatMap(({ x, y, bottom }) => (bottom > 100 && y < 700 ? [x] : [])),
  );
  expect(new Set(columnsInSight).size).toBe(2);

  // Empties the very array that the listener pushes to, so only requests for the new city are left
  // in it.
  pages.length = 0;
  await app.open('location');
  await app.button('location', /^成都/).click();
  await expect(cityButton(app, '成都')).toBeInViewport();
  await app.settle();
  // As a set, [1, 1] passes and [1, 2] fails: the first page may be asked for again, but no later
  // one.
  expect(new Set(pages)).toEqual(new Set([1]));
});

test('a guest who logs in far down the feed reads on there', async ({ app, page }) => {
  await app.start();
  await expect(cards(app, /二手.*\d\s*万/).first()).toBeVisible();
  await page.mouse.move(200, 500);
  for (let turn = 0; turn < 5; turn++) {
    await page.mouse.wheel(0, 700);
    await app.settle();
  }
  // Under the question for a friend's code, which a new customer gets.
  const inTheMiddle = () =>
    page.evaluate(() => {
      const card = document.elementsFromPoint(100, 400).find((element) => element.matches('[data-row]'));
      return card && [card.textContent, card.getBoundingClientRect().top];
    });
  const before = await inTheMiddle();
  // Without this, finding no card before and after the login would compare undefined with
  // undefined and pass.
  expect(before).toBeTruthy();
  await home(app).getByRole('button', { name: '立即登录' }).click();
  await logInByCode(app, '13712345678');
  await app.settle();
  expect(await inTheMiddle()).toEqual(before);
});

test('after a start without server one pull brings the whole tab', async ({ app, page }) => {
  // Only the API calls are cut, so the page itself still loads.
  await page.route('**/api/**', (route) => route.abort());
  await app.start();
  await expect(home(app).getByRole('button', { name: '加载失败，点击重试' })).toBeVisible();

  await page.unroute('**/api/**');
  await home(app).getByRole('button', { name: '刷新' }).press('Enter');
  await expect(cityButton(app, '乐山')).toBeVisible();
  await expect(home(app).getByText(/^[1-9]\d*人观看$/)).toBeVisible();
  await expect(home(app).getByRole('button', { name: '活动房源' })).toBeVisible();
  await expect(cards(app, /\d\s*万/).first()).toBeVisible();
});

test('earned coins are announced, and the announcement leads to them', async ({ app, page }) => {
  await page.route('**/welfareAllowance/unreadTask*', (route) => route.fulfill({ json: { code: 0, data: 20 } }));
  await app.start({ loggedIn: true });
  await expect(page.getByText('津贴+20')).toBeVisible();
  await page.getByRole('button', { name: '查看福利津贴' }).click({ position: { x: 195, y: 100 } });
  await expect(page.getByText('津贴+20')).toBeHidden();
  await expect.poll(() => app.currentScene()).toBe('welfareAllowance');
});

test("a letter of the picker's index brings its cities to the top", async ({ app, page }) => {
  const cityTree = [...'ABCDEFGH'].map((pinYin) => ({
    pinYin,
    cities: [1, 2, 3, 4, 5].map((place) => ({ cityCode: pinYin + place, city: `${pinYin}市${place}` })),
  }));
  const data = { cityTree, popularCityTree: cityTree[0]?.cities };
  await page.route('**/allCity/tree*', (route) => route.fulfill({ json: { code: 0, data } }));
  await app.start();
  await app.open('location');

  const picker = app.screen('location');
  // A button without a box counts as 0, which is 90 away from the expected place, so the poll goes
  // on.
  const topOf = async (name: string) => (await picker.getByRole('button', { name }).last().boundingBox())?.y ?? 0;
  await picker.getByRole('button', { name: 'D', exact: true }).click();
  // Under the header of 50 and the letter's row of 40.
  await expect.poll(async () => Math.abs((await topOf('D市1')) - 90)).toBeLessThan(2);
  await picker.getByRole('button', { name: '#' }).click();
  await expect(picker.getByText('GPS定位')).toBeInViewport();
});
