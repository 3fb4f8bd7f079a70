/*
 * Tests of lists that load page by page while they are scrolled. A shared opener starts the app,
 * records the page requests of one list and hands back locators together with a scrolling helper.
 * Tests then scroll until a condition holds and compare the recorded page numbers with those
 * expected. The rest covers the keyboard: moving by Tab through reused rows, and the focus inside
 * a filter panel.
 */
import type { AppDriver } from '../support/AppDriver';
import { expect, test } from '../support/test';

/**
 * The path picks out the requests to record, and the row pattern picks out the buttons that count
 * as rows.
 */
const HOUSES = { key: 'sellHouseList', path: '/realhouse/page/v2', row: /\d室/ };
const ESTATES = { key: 'estateList', path: '/house/estate/page/v3', row: /热度值/ };

async function openList(app: AppDriver, { key, path, row } = HOUSES) {
  await app.start();
  // The home tab asks the same path, and must have done so before the counting begins.
  await expect(app.button('homePage', /\d室/)).toBeAttached();
  await app.settle();
  // The listener goes on filling this same array after the function has returned, so a test sees
  // later requests in it too.
  const queries: { page: number; room?: unknown[] }[] = [];
  // Must be in place before the list opens, or page 1 would be missing from the record.
  app.page.on('request', (request) => request.url().includes(path) && queries.push(request.postDataJSON()));
  await app.open(key);

  const screen = app.screen(key);
  const list = screen.getByTestId('list');
  const rows = list.getByRole('button', { name: row });
  await expect(rows.first()).toBeVisible();

  const scrollUntil = (isDone: () => boolean | Promise<boolean>) =>
    expect(async () => {
      // The wheel acts on what lies under the mouse, so the pointer is put back over the list at
      // each try.
      await list.hover();
      await app.page.mouse.wheel(0, 700);
      expect(await isDone()).toBe(true);
    }).toPass({ intervals: [200] });
  return { screen, list, rows, queries, scrollUntil };
}

test('a filtered list pages on, and is at the same place after a look at a house', async ({ app }) => {
  const { screen, list, queries, scrollUntil } = await openList(app);
  await screen.getByRole('button', { name: '户型', exact: true }).click();
  const panel = app.page.getByRole('dialog', { name: '筛选' });
  await panel.getByRole('checkbox', { name: '三室' }).click();
  await panel.getByRole('button', { name: '确定' }).click();

  // One scroll may not reach page 3, so this goes on until its request has been recorded.
  await scrollUntil(() => queries.some(({ page }) => page === 3));
  await app.settle();
  // Drops the requests sent without a choice of rooms, such as the one from opening the list. The
  // numbering has to begin again at 1 under the filter.
  const filtered = queries.filter(({ room }) => room?.length === 1);
  expect(filtered.map(({ page }) => page).slice(0, 3)).toEqual([1, 2, 3]);
  await expect(list.getByText(/[124]室\d厅/)).toHaveCount(0);
  await expect(screen.getByRole('button', { name: '更多' })).toBeInViewport();

  // Gives the text and the top offset of the row at a fixed point. Comparing both afterwards
  // proves the same house at the same pixel, not just the same list.
  const houseInTheMiddle = () =>
    app.page.evaluate(() => {
      const row = document.elementFromPoint(100, 450)?.closest('button');
      return row && { text: row.textContent, top: row.getBoundingClientRect().top };
    });
  const before = await houseInTheMiddle();
  expect(before?.text).toContain('3室');
  await app.page.mouse.click(100, 450);
  await expect.poll(() => app.currentScene()).toBe('houseDetail');
  await app.settle();
  await app.page.goBack();
  await expect.poll(houseInTheMiddle).toEqual(before);
});

test('a failed page is asked for again, so that no row is missing', async ({ app }) => {
  const { screen, queries, scrollUntil } = await openList(app, ESTATES);
  // Set after page 1 has loaded, so the one failure falls on page 2. The record then reads 1, 2,
  // 2, 3: the retry repeats the failed page and does not skip to 3.
  await app.control('fail', { path: ESTATES.path, times: 1 });
  const retry = screen.getByRole('button', { name: '加载失败，点击重试' });
  await scrollUntil(() => retry.isVisible());
  await retry.click();
  await expect(retry).toBeHidden();
  await scrollUntil(() => queries.length > 3);
  expect(queries.map(({ page }) => page).slice(0, 4)).toEqual([1, 2, 2, 3]);
});

test('a list that begins anew far down loads no more than its window holds', async ({ app }) => {
  await app.start();
  await app.open('activityOrder');
  const offers = app.screen('activityOrder');
  await offers.getByRole('tab', { name: '新房' }).click();
  await expect(offers.getByRole('button', { name: /住宅/ }).first()).toBeVisible();
  await expect(async () => {
    await app.page.mouse.wheel(0, 700);
    // The short timeout lets a try fail quickly, so that the next one can scroll further.
    await expect(offers.getByText('- 我是有底线的 -')).toBeInViewport({ timeout: 300 });
  }).toPass();

  // Recording starts at the bottom of the first list, just before the switch. A list that kept the
  // old scroll position would ask for page after page to fill the distance.
  const pages: number[] = [];
  app.page.on('request', (request) => {
    if (request.url().includes('/secondHandHouse/list')) pages.push(request.postDataJSON().page);
  });
  await offers.getByRole('tab', { name: '二手房' }).last().click();
  // Gives late requests time to arrive before they are counted.
  await app.settle();
  expect(pages.length).toBeLessThan(3);
});

test('Tab goes from house to house, also once the list reuses its rows', async ({ app }) => {
  const { list, rows } = await openList(app);
  const focusedRow = () => list.locator('[data-row]:focus-within');
  await rows.first().focus();
  for (let row = 1; row <= 18; row++) {
    // The next row has to be in the DOM before Tab is pressed, as focus can't move to a row that
    // has not been rendered.
    await expect(list.locator(`[data-row="${row}"]`)).toBeAttached();
    await app.page.keyboard.press('Tab');
    await expect(focusedRow()).toHaveAttribute('data-row', String(row));
    // Scrolling the focused row to the centre makes the list render further rows below it, which
    // the next rounds need.
    await focusedRow().evaluate((element) => element.scrollIntoView({ block: 'center' }));
  }
});

test('a panel keeps the keyboard to itself and closes on Escape', async ({ app }) => {
  const { screen } = await openList(app);
  const entry = screen.getByRole('button', { name: '区域' });
  await entry.press('Enter');
  const panel = app.page.getByRole('dialog', { name: '筛选' });
  // Tab on the confirming button has to wrap round to 区域 inside the panel, not move on to the page
  // behind it.
  await panel.getByRole('button', { name: '确定' }).press('Tab');
  await expect(panel.getByRole('button', { name: '区域' })).toBeFocused();

  await app.page.keyboard.press('Escape');
  await expect(panel).toBeHidden();
  // Closing gives the focus back to the button that opened the panel.
  await expect(entry).toBeFocused();
});
