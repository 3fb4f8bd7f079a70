/*
 * Two scenarios put homes side by side: houses starting from one given house, and estates that a
 * guest gathers in a list after logging in. Both end on a screen with a strip of cards and a
 * table, whose columns must stand under their cards while either is scrolled. The scroll helper
 * moves one of the two and waits for the other to follow before it measures.
 */
import type { Locator } from '@playwright/test';
import { logInByCode } from '../support/logIn';
import { expect, test } from '../support/test';

const FOR_SALE = '48f559b3179c30b63e45ab1ecb98edac';

const button = (within: Locator, name: string) => within.getByRole('button', { name });
const leftEdges = (views: Locator) =>
  views.evaluateAll((all) => all.map((one) => Math.round(one.getBoundingClientRect().x)));

/** Scrolls one strip and waits until every column stands under its card again. */
async function scrollSideways(screen: Locator, strip: 'cards' | 'table', x: number) {
  // The browser clamps scrollLeft to the width there is, so x must lie within the strip's range; a
  // larger one would never equal x in the check that follows.
  await screen.getByTestId(`${strip}-strip`).evaluate((view, left) => (view.scrollLeft = left), x);
  await expect(screen.getByTestId(strip === 'cards' ? 'table-strip' : 'cards-strip')).toHaveJSProperty('scrollLeft', x);
  // Both lists of edges are read once, without a retry, so the wait for the other strip has to
  // come before.
  expect(await leftEdges(screen.getByTestId('column'))).toEqual(await leftEdges(screen.getByTestId('card')));
}

test('three houses are compared, and one is pinned and unpinned', async ({ app }) => {
  await app.start({ loggedIn: true });
  await app.open('compareHouse', { houseGuid: FOR_SALE, tradeType: 2 });
  const comparison = app.screen('compareHouse');
  const picker = app.screen('compareHouseSelect');
  const columns = comparison.getByTestId('column');

  await button(comparison, '添加房源').click();
  // A ticked box drops out of the unchecked ones, so first() finds another box the second time.
  for (const _ of [1, 2]) await picker.getByRole('checkbox', { checked: false }).first().click();
  await button(picker, '开始对比').click();
  await expect(columns).toHaveCount(3);
  const texts = await columns.allInnerTexts();
  // Each column's text has to begin with its price, because parseFloat reads only the leading
  // number.
  const cheapest = Math.min(...texts.map(Number.parseFloat));
  await expect(comparison.getByTestId('best').filter({ hasText: '万' }).first()).toHaveText(`${cheapest}万`);

  await button(comparison, '钉在左侧').nth(1).click();
  await expect(button(comparison, '删除房源')).toHaveCount(2);
  // Pinning the second column turns a, b, c into b, a, c.
  expect(await columns.allInnerTexts()).toEqual([texts[1], texts[0], texts[2]]);
  await scrollSideways(comparison, 'table', 120);
  // After 120 pixels of scrolling, the pinned column still begins at x 80.
  expect((await leftEdges(columns))[0]).toBe(80);

  await button(comparison, '已钉住').click();
  await expect.poll(() => columns.allInnerTexts()).toEqual(texts);
  await comparison.getByRole('checkbox', { name: '标记最优' }).click();
  await expect(comparison.getByTestId('best')).toHaveCount(0);
});

test('a guest logs in, adds followed estates and compares them', async ({ app }) => {
  await app.start();
  await app.open('estateComparison');
  const list = app.screen('estateComparison');
  const picker = app.screen('addEstateList');
  const comparison = app.screen('estateComparisonInfo');

  await button(list, '添加楼盘').click();
  await logInByCode(app);
  for (const name of ['青江樾', '锦江春晓', '翠湖天宸', '凌云台']) await picker.getByRole('checkbox', { name }).click();
  await button(picker, '添加楼盘').click();
  await button(list, '更多操作').first().click();
  await button(list, '删除').click();
  // Four estates were added and one deleted, which leaves the three that the button counts.
  await expect(list.getByRole('checkbox')).toHaveCount(3);
  for (const row of [0, 1, 2]) await list.getByRole('checkbox').nth(row).click();
  await button(list, '开始对比(3)').click();

  await expect(comparison.getByText('民水')).toHaveCount(3);
  await scrollSideways(comparison, 'cards', 40);
  await comparison.getByRole('switch').click();
  await expect(comparison.getByText('供水类型')).toHaveCount(0);
  await button(comparison, '价格信息').click();
  await comparison.getByRole('menuitem', { name: '更多信息' }).click();
  await expect(comparison.getByText('楼盘别名')).toBeInViewport();
  // The button is now named after the section jumped to, where it said 价格信息 before.
  await expect(button(comparison, '更多信息')).toBeVisible();
});
