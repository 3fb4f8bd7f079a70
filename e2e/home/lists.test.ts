/*
 * Exercises the house and estate lists: filters, search with its history, the city that each
 * screen belongs to, and paging. The helpers work on a screen or a part of it, and tests chain
 * them: a filter is set, then the whole list is read until its rows agree. Several tests keep one
 * screen open beneath another and return to it, so the order in which screens are opened decides
 * where the back button leads.
 */
import type { Locator } from '@playwright/test';
import type { AppDriver } from '../support/AppDriver';
import { expect, test } from '../support/test';

const button = (within: Locator, name: string | RegExp) => within.getByRole('button', { name });
/**
 * Sale prices such as 85万 and rents such as 1500元/月 both match, so the same locator serves both
 * kinds of list.
 */
const houses = (screen: Locator) => button(screen, /\d(万|元\/月)/);

/** Waits until there are houses, and all of them read so. */
async function expectOnly(screen: Locator, text: string | RegExp) {
  await expect(async () => {
    const texts = await houses(screen).allTextContents();
    // An empty list would pass the loop below without a single check, so it counts as not ready
    // yet.
    expect(texts).not.toEqual([]);
    for (const each of texts) expect(each).toMatch(text);
  }).toPass({ timeout: 20_000 });
}

async function filterBy(app: AppDriver, bar: Locator, entry: string, option: string) {
  await bar.getByRole('button', { name: entry, exact: true }).click();
  // The panel is looked up on the page and not in the bar, so the helper also works when the bar
  // is only a pinned header.
  const panel = app.page.getByRole('dialog', { name: '筛选' });
  await panel.getByText(option, { exact: true }).click();
  await button(panel, '确定').click();
  // Waiting for the panel to go keeps the next step from acting on a screen that it still covers.
  await expect(panel).toBeHidden();
}

async function moveTo(app: AppDriver, screen: Locator, city: string) {
  await button(screen, '切换城市').click();
  await app.screen('location').getByRole('button', { name: city, exact: true }).last().click();
  // The new name in the label shows that the change has reached this screen; until then its rows
  // may belong to the old city.
  await expect(button(screen, `切换城市，当前${city}`)).toBeVisible();
}

test('from the first start to a filtered list of houses for sale', async ({ app }) => {
  await app.start();
  await app.screen('homePage').getByRole('button', { name: '二手房', exact: true }).click();
  const list = app.screen('sellHouseList');
  await expect(button(list, '推荐加盟')).toBeVisible();
  await expect(houses(list).first()).toBeVisible();

  await filterBy(app, list, '户型', '三室');
  await expectOnly(list, '3室');
  await expect(list.getByText('全部二手房源')).not.toBeInViewport();
  await expect(button(list, '更多')).toBeInViewport();

  // Holding the reply back for three seconds makes the gap observable: the old rows must go at
  // once, not stay until the new ones come.
  await app.control('delay', { path: '/realhouse/page/v2', ms: 3000 });
  await filterBy(app, list, '区域', '沙湾区');
  await expect(houses(list)).toHaveCount(0);
  // Both the district and the three rooms are required, so the second filter must not replace the
  // first.
  await expectOnly(list, /沙湾区.*3室/);
});

test('an estate is found by its name, and remembered', async ({ app, page }) => {
  await app.start();
  await button(app.screen('homePage'), '请输入小区或商圈名').click();
  const search = app.screen('searchPage');
  await search.getByRole('textbox').fill('海棠名');
  await button(search, /海棠名苑.*套在售/).click();
  await expectOnly(app.screen('sellHouseList'), '海棠名苑');

  await page.reload();
  await button(app.screen('homePage'), '请输入小区或商圈名').click();
  // Newest first: the estate that was tapped, then the words that were typed. The array also fixes
  // the number of buttons.
  await expect(search.getByTestId('history').getByRole('button')).toHaveText(['海棠名苑', '海棠名', '展开']);
  await search.getByRole('tab', { name: '租房' }).click();
  await expect(search.getByText('试试搜索小区，楼盘等名称去寻找心仪房源吧')).toBeVisible();

  await app.open('estateList');
  const estates = app.screen('estateList');
  await estates.getByRole('textbox').fill('海棠名');
  await estates.getByRole('textbox').press('Enter');
  // An array of one pattern demands exactly one row as well as its name.
  await expect(button(estates, '热度值')).toHaveText([/海棠名苑/]);
});

test('the rent list and the search page follow another city, the sale list stays in its own', async ({ app }) => {
  await app.start({ loggedIn: true });
  await app.settle();
  await app.open('sellHouseList');
  const sale = app.screen('sellHouseList');
  await expect(houses(sale).first()).toBeVisible();
  await button(sale, '输入小区或商圈名').click();
  const search = app.screen('searchPage');
  await expect(button(search, '嘉州长卷').first()).toBeVisible();

  await app.open('rentHouseList');
  const rent = app.screen('rentHouseList');
  await filterBy(app, rent, '区域', '沙湾区');
  await expectOnly(rent, '沙湾区');
  await moveTo(app, rent, '成都');
  // The lookahead rejects a row that has either district of the old city anywhere in its text.
  await expectOnly(rent, /^(?!.*(沙湾区|市中区))/);
  await expect(button(rent, '区域')).toBeVisible();

  await button(rent, '返回').click();
  await expect(button(search, '切换城市，当前成都')).toBeVisible();
  await expect(button(search, '嘉州长卷')).toHaveCount(0);

  await button(search, '取消').click();
  // This district belongs to the first city, so finding it here shows that the sale list did not
  // follow the change made above it.
  await filterBy(app, sale, '区域', '沙湾区');
  await expectOnly(sale, '沙湾区');
});

test('the rent-house home counts, opens its choice, and filters from the pinned header', async ({ app, page }) => {
  await app.start();
  await app.screen('homePage').getByRole('button', { name: '租房', exact: true }).click();
  const home = app.screen('rentHouseListNew');
  const count = button(home, /查看\d+套房源/);
  // Remembered to show that the number changes with the tab, whatever the seeded numbers are.
  const wholeRentals = await count.innerText();
  await home.getByRole('tab', { name: '合租' }).click();
  await expect(count).not.toHaveText(wholeRentals);
  await count.click();
  await expectOnly(app.screen('rentHouseList'), '合租');
  await button(app.screen('rentHouseList'), '返回').click();

  await button(home, '附近').click();
  await expect(page.getByRole('alert').filter({ hasText: '已为您找到最近的商圈' })).toBeVisible();

  const pinned = home.getByTestId('pinned-header');
  await expect(async () => {
    // Pointer and wheel are both repeated in each try, since one turn of 700 pixels may come
    // before the page is long enough to scroll.
    await page.mouse.move(200, 600);
    await page.mouse.wheel(0, 700);
    await expect(pinned.getByText('直播买房')).toBeVisible({ timeout: 500 });
  }).toPass();
  await filterBy(app, pinned, '区域', '沙湾区');
  await expectOnly(home, /沙湾区/);
  await expect(home.getByRole('button', { name: '沙湾区', exact: true })).toBeInViewport();
});

test('a list that begins with a low row asks for no second page before it is scrolled', async ({ app }) => {
  await app.start();
  await app.settle();
  const pages: number[] = [];
  // Attached after the home tab has settled and before the list opens, so the list's first request
  // is caught.
  app.page.on('request', (request) => {
    if (request.url().includes('/estate/page/v3')) pages.push(request.postDataJSON().page);
  });
  await app.open('estateList');
  await expect(button(app.screen('estateList'), '热度值').first()).toBeVisible();
  await app.settle();
  // The exact array also rules out a repeated request for page 1, and settling first gives an
  // unwanted page 2 time to show up.
  expect(pages).toEqual([1]);
});
