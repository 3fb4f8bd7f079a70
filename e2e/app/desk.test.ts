/*
 * Uses the app as at a desk, with mouse, wheel and keyboard and without touch, and checks
 * dragging, scrolling, focus, pulling to refresh, the back button and overlapping parts. Positions
 * and scroll offsets are measured in the page, and requests are counted to tell whether a gesture
 * had an effect. Many steps wait for the app to settle first, because a measurement taken during
 * an animation or a load would be worthless.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, test } from '../support/test';

/**
 * Two tests open this house, so it has to exist in the served data and offer both a VR tour and a
 * phone call.
 */
const FOR_SALE = '48f559b3179c30b63e45ab1ecb98edac';

// Holds for the whole file; tests that need a phone-sized window set their own viewport.
test.use({ hasTouch: false, viewport: { width: 1280, height: 720 }, deviceScaleFactor: 1 });

/**
 * boundingBox gives null for a view that is not visible. The rejection turns that into a clear
 * error and lets callers rely on a box.
 */
const boxOf = async (view: Locator) => (await view.boundingBox()) ?? Promise.reject(new Error('Not on the screen'));
const offsetOf = (view: Locator) => view.evaluate(({ scrollTop }) => scrollTop);

async function drag(page: Page, view: Locator, across: number, down: number) {
  // Hovering scrolls the view into sight and puts the pointer on its centre, so the box is
  // measured only afterwards and the drag starts from that centre.
  await view.hover();
  const { x, y, width, height } = await boxOf(view);
  await page.mouse.down();
  await page.mouse.move(x + width / 2 + across, y + height / 2 + down, { steps: 8 });
  await page.mouse.up();
}

test('the mouse drags a strip without pressing or selecting anything', async ({ app, page }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await app.start();
  await app.open('rentHouseList', { tradeType: 2 });
  const chip = app.screen('rentHouseList').getByText('急售', { exact: true }).first();
  await chip.hover();
  await app.settle();
  // Measured after the hover, which may itself have scrolled the strip.
  const { x } = await boxOf(chip);
  const searches: string[] = [];
  // Listening starts once the list has loaded, so the array stays empty until something is
  // pressed.
  page.on('request', (request) => request.method() === 'POST' && searches.push(request.url()));

  await drag(page, chip, -60, 0);
  await app.settle();
  // A precision of -1 allows a difference of less than 5 px: a chip that stood at 200 has to end
  // between 135 and 145.
  expect((await boxOf(chip)).x).toBeCloseTo(x - 60, -1);
  expect(await page.evaluate(() => String(getSelection()))).toBe('');
  expect(searches).toEqual([]);
  // A plain click on the same chip does search, which shows that the silence after the drag was no
  // accident.
  await chip.click();
  await expect.poll(() => searches).not.toEqual([]);
});

test('the wheel beside the column or over a pinned header, and the page keys, scroll only what is in front', async ({
  app,
  page,
}) => {
  await app.start();
  await app.open('sellHouseList', {});
  const list = app.screen('sellHouseList').getByTestId('list');
  await expect(list).toContainText('元/平');
  // In a window 1280 px wide this point lies beside the column, yet the list has to follow the
  // wheel.
  await page.mouse.move(100, 300);
  await page.mouse.wheel(0, 200);
  await expect.poll(() => offsetOf(list)).toBe(200);
  // Hovering only places the pointer on the pinned header. The second turn adds to the first, 200
  // + 200 = 400.
  await app.button('sellHouseList', '返回').hover();
  await page.mouse.wheel(0, 200);
  await expect.poll(() => offsetOf(list)).toBe(400);
  await page.keyboard.press('PageDown');
  // How far the key scrolls depends on the height of the list, so only a move of more than 300 px
  // from 400 is asked for.
  await expect.poll(() => offsetOf(list)).toBeGreaterThan(700);
  await app.settle();
  await page.keyboard.press('Home');
  await expect.poll(() => offsetOf(list)).toBe(0);

  await app.screen('sellHouseList').getByText('户型', { exact: true }).first().click();
  await app.settle();
  // Read with the sheet already open, so that only an effect of the wheel could change it.
  const underSheet = await offsetOf(list);
  await page.mouse.move(100, 300);
  await page.mouse.wheel(0, 200);
  await app.settle();
  expect(await offsetOf(list)).toBe(underSheet);
});

test('Tab reaches nothing that is covered, and the list beneath a screen stays at its place', async ({ app, page }) => {
  await app.start({ loggedIn: true });
  await app.settle();
  // The height shows whether the covered screen keeps its layout. If it collapsed while covered,
  // its list could lose its scroll position.
  const heightOfHome = () => page.getByTestId('screen-homePage').evaluate((screen) => screen.clientHeight);
  const before = await heightOfHome();
  await app.open('feedback');
  await app.settle();
  const feedback = app.screen('feedback');
  // Enough presses to run past the last button and round again, so that a way into the covered
  // screen would show.
  for (let press = 0; press < 25; press++) {
    await page.keyboard.press('Tab');
    // After the last button it is the browser's turn.
    const isOutside = await page.evaluate(() => document.activeElement === document.body);
    if (!isOutside) await expect(feedback.locator(':focus')).toHaveCount(1);
  }
  expect(await heightOfHome()).toBe(before);

  await app.open('houseDetail', { guid: FOR_SALE, tradeType: 2 });
  await expect(app.button('houseDetail', '进入VR看房')).toBeEnabled();
  await expect(app.button('houseDetail', /^查看大图/)).toBeDisabled();
});

test('a list at its top is pulled by mouse or wheel; scrolling up to the top is no pull', async ({ app, page }) => {
  await app.start();
  const entry = app.screen('homePage').getByText('二手房').first();
  await entry.hover();
  await app.settle();
  let refreshes = 0;
  // Adds 1 for a request of the articles and 0 for any other. The first load is over by now, so
  // each count stands for a refresh.
  page.on('request', (request) => (refreshes += Number(request.url().includes('/article/customer/article'))));
  const turnWheel = (deltaY: number) =>
    entry.evaluate((view, deltaY) => {
      for (let notch = 0; notch < 4; notch++) view.dispatchEvent(new WheelEvent('wheel', { deltaY, bubbles: true }));
    }, deltaY);

  await drag(page, entry, 0, 160);
  await expect.poll(() => refreshes).toBe(1);
  await app.settle();
  // The drag began on an entry, and letting go must not open it.
  expect(await app.currentScene()).toBe('homePage');
  await turnWheel(-100);
  await expect.poll(() => refreshes).toBe(2);

  await app.settle();
  const list = app.screen('homePage').getByTestId('list');
  // Off the top, the same turn is ordinary scrolling. Dispatched events do not move the list
  // themselves, so its arrival at the top is set by hand below, and the count has to stay at 2.
  await list.evaluate((view) => (view.scrollTop = 50));
  await turnWheel(-100);
  await list.evaluate((view) => (view.scrollTop = 0));
  await app.settle();
  expect(refreshes).toBe(2);
});

test('a call shows the number', async ({ app, page }) => {
  await app.start({ loggedIn: true });
  await app.open('houseDetail', { guid: FOR_SALE, tradeType: 2 });
  await app.button('houseDetail', '电话联系').click();
  await expect(page.getByRole('alertdialog', { name: '拨打电话' })).toContainText(/\d{7}/);
});

test('a banner leads to the page of links, and no link followed in a page costs a press of back', async ({
  app,
  page,
}) => {
  await app.start();
  await app
    .screen('homePage')
    .getByRole('group', { name: /轮播，第1页，共\d\d页/ })
    .press('ArrowLeft');
  await app.button('homePage', '页面导航').click();
  await app.screen('onlineSign').frameLocator('iframe').getByRole('button', { name: '用户协议' }).click();
  const agreement = app.screen('myWebView').frameLocator('iframe').locator('body');
  await expect(agreement).toContainText('协议');
  for (const [path, text] of [
    ['/h5/dynamicLaw', '购房指南'],
    ['/h5/mortgageCalculator', '月供'],
  ] as const) {
    // Runs in the document of the iframe, so the frame moves on and not the app. The first
    // argument is the element, which is not needed.
    await agreement.evaluate((_, path) => location.assign(path), path);
    await expect(agreement).toContainText(text);
    await app.settle();
  }

  const pressBack = () => page.evaluate(() => history.back());
  // Three documents were shown in the frame, yet one press has to leave it for the page of links
  // and the next for the home page.
  for (const screen of ['onlineSign', 'homePage']) {
    await pressBack();
    await expect(app.screen(screen)).toBeVisible();
  }
  await pressBack();
  // The blank page came before the app, so this press leaves it with no entry left over.
  await expect(page).toHaveURL('about:blank');
});

test('on a small phone nothing floats on the login bar or the sort button', async ({ app, page }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  // The clock has to be in place before the app starts, so that the app's timers run on it and 31
  // seconds can be skipped.
  await page.clock.install();
  await app.start();
  await app.settle();
  await page.clock.fastForward(31_000);
  await expect(page.getByText('邀您参加福利津贴活动')).toBeVisible();
  const isUncovered = (view: Locator) =>
    view.evaluate((one) => {
      const { x, y, width, height } = one.getBoundingClientRect();
      // Asks what lies topmost at the centre of the button. The button itself or something inside
      // it is fine; anything else covers it.
      return one.contains(document.elementFromPoint(x + width / 2, y + height / 2));
    });
  expect(await isUncovered(app.button('homePage', '立即登录'))).toBe(true);

  await app.open('sellHouseList', {});
  await expect(app.button('sellHouseList', '活动房源')).toBeVisible();
  await app.settle();
  expect(await isUncovered(app.button('sellHouseList', /排序/))).toBe(true);
});
