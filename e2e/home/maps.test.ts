/*
 * Walks through the map screens: from city to district to estate, an estate found by name, commute
 * routes, and the surroundings of a house. A hook starts the app before each test, so a test that
 * needs a fresh load starts it once more. Markers live on the map's screen while the sheet with an
 * estate's houses is a dialog of the page, and the tests go back and forth between the two.
 */
import type { Locator } from '@playwright/test';
import type { AppDriver } from '../support/AppDriver';
import { expect, test } from '../support/test';

const RENT_HOUSE = '9eb50a1d3d1d1d9dd222ca8959c359af';

/** Where a marker stands once the camera has come to rest. */
async function restingPlace(marker: Locator) {
  // Hovering waits until the marker has stopped moving between frames, so the box read next is not
  // one from the middle of a camera move.
  await marker.hover();
  return marker.boundingBox();
}

function sheetOf(app: AppDriver) {
  return app.page.getByRole('dialog', { name: '小区房源' });
}

test.beforeEach(({ app }) => app.start());

test('from the map to a house, and back to the same place on the map', async ({ app }) => {
  const map = app.screen('mapHouse');
  await app.screen('homePage').getByRole('button', { name: '地图找房' }).first().click();
  await map.getByRole('button', { name: '乐山', exact: true }).click();
  await map.getByRole('button', { name: /^市中区\s*\d+套$/ }).click();

  // The pattern asks for name, average price and count, as markers show them for sales; the rent
  // map further down has no price in them.
  const estate = map.getByRole('button', { name: /^天星国际\s+均价\d+元 \d+套$/ });
  // Those that the camera has not come near follow a moment later.
  await expect(map.getByRole('button', { name: /均价/, includeHidden: true }).nth(20)).toBeAttached();
  await estate.click();
  await expect(sheetOf(app).getByText(/I 在售\d+套 均价\d+元\/平/)).toBeVisible();
  await sheetOf(app).getByRole('button', { name: '关闭' }).click();
  // Taken after the sheet is closed, so that it can be compared with the place after the trip to
  // the house.
  const place = await restingPlace(estate);

  await map.getByRole('button', { name: '房源', exact: true }).click();
  await sheetOf(app).getByRole('button', { name: /\d室/ }).first().click();
  await app.screen('houseDetail').getByRole('button', { name: '返回' }).first().click();
  // The next house is one tap away.
  await expect(sheetOf(app).getByRole('button', { name: /\d室/ }).first()).toBeVisible();
  await sheetOf(app).getByRole('button', { name: '关闭' }).click();
  expect(await restingPlace(estate)).toEqual(place);
});

test('an estate found by name is shown on the map with its houses, and remembered', async ({ app }) => {
  const map = app.screen('mapHouse');
  const search = app.screen('newSearchPage');
  await app.open('mapHouse');
  await map.getByRole('tab', { name: '租房' }).click();
  await map.getByRole('button', { name: '搜索' }).click();
  // A search without result comes first, so the next words also have to replace the empty state.
  await search.getByRole('textbox').fill('没有这个小区');
  await expect(search.getByText('无相关房源')).toBeVisible();
  await search.getByRole('textbox').fill('天星');
  await search.getByRole('button', { name: /天星国际.*在租\d+套/ }).click();

  await expect(
    sheetOf(app)
      .getByRole('button', { name: /元\/月/ })
      .first(),
  ).toBeVisible();
  await sheetOf(app).getByRole('button', { name: '关闭' }).click();
  // In view together with its neighbour below, so the map has moved to the place and loaded more
  // than the estate that was searched for.
  await expect(map.getByRole('button', { name: /^天星国际\s+\d+套$/ })).toBeInViewport();
  await expect(map.getByRole('button', { name: /^天星苑\s+\d+套$/ })).toBeInViewport();

  await map.getByRole('button', { name: '搜索' }).click();
  await expect(search.getByRole('button', { name: '天星国际', exact: true })).toBeVisible();
});

test('a commute place is saved once, seen on a rent house, and its routes are drawn', async ({ app }) => {
  const house = app.screen('houseDetail');
  const search = app.screen('mapSearchPlace');
  await app.open('houseDetail', { guid: RENT_HOUSE, tradeType: 1 });
  await house.getByRole('button', { name: /设置通勤地/ }).click();
  await search.getByRole('textbox').fill('乐山一中');
  await search.getByRole('textbox').press('Enter');
  await search.getByRole('button', { name: /^乐山一中\s*设为常用地址$/ }).click();
  await expect(house.getByText(/去往乐山一中.*公共交通\d+分钟/)).toBeVisible();

  await app.start();
  const routes = app.screen('mapToSetAdressLine');
  // Leaflet draws a route as an SVG path in its overlay pane. The checks on it need exactly one
  // such path.
  const line = routes.locator('.leaflet-overlay-pane path');
  // Only the starting point is handed over. The destination shown next has to come from the place
  // saved before the second start.
  await app.open('mapToSetAdressLine', { lng: '103.753', lat: '29.593', estateName: '嘉州长卷' });
  await expect(routes.getByText('终点：乐山一中')).toBeVisible();
  await expect(routes.getByRole('button', { name: /方案1.*站预估/ })).toBeVisible();
  // An L in the path data is a line segment, so its presence means that a route is really drawn.
  await expect(line).toHaveAttribute('d', /L/);
  await routes.getByRole('tab', { name: '驾车' }).click();
  await expect(routes.getByRole('button', { name: /方案1.*公里/ })).toBeVisible();

  await app.control('drop', { path: '/direction', times: -1 });
  await routes.getByRole('tab', { name: '步行' }).click();
  await expect(routes.getByText('暂无可用路线')).toBeVisible();
  // Leaflet keeps the path element when it has no points, so the test looks for missing segments
  // and not for a missing element. The line of the driving route must not stay behind.
  await expect(line).not.toHaveAttribute('d', /L/);
});

test('the map also stands in the web view of an old phone', async ({ app, page }) => {
  // An init script acts only on pages loaded after it, which is why the app is started again. The
  // function is sent as source text, so it must not use anything from outside its own body.
  await page.addInitScript(forgetNewerFeatures);
  await app.start();
  await app.open('mapHouse');
  await expect(app.screen('mapHouse').getByRole('button', { name: '乐山', exact: true })).toBeInViewport();
});

/** Those that the map's page has used and Chrome 74 lacks. */
function forgetNewerFeatures() {
  Reflect.deleteProperty(Element.prototype, 'replaceChildren');
  const { get } = Object.getOwnPropertyDescriptor(HTMLElement.prototype, 'style') ?? {};
  const forgetful: ProxyHandler<CSSStyleDeclaration> = {
    get(style, name) {
      const value = Reflect.get(style, name);
      // Built-in methods of a style refuse a proxy as their receiver, so they are bound to the
      // real object.
      return typeof value === 'function' ? value.bind(style) : value;
    },
    // Claims success for inset without storing it, so the assignment has no effect but does not
    // throw in strict mode either.
    set: (style, name, value) => name === 'inset' || Reflect.set(style, name, value),
  };
  // Only the getter is given, so the property keeps the setter it already has.
  Object.defineProperty(HTMLElement.prototype, 'style', {
    get() {
      return new Proxy(get?.call(this), forgetful);
    },
  });
}

test('the surroundings of a house: schools with their distances, and the estates next door', async ({ app }) => {
  const around = app.screen('houseMapAround');
  await app.open('houseMapAround', { longitude: 103.753, latitude: 29.593, estateName: '嘉州长卷', position: 1 });
  // Waits for at least one distance such as 直线 1.2 km, however many there are.
  await expect(around.getByText(/^直线 \d\.\d km$/)).not.toHaveCount(0);
  await expect(around.getByRole('application').getByText(/学|幼儿园/)).not.toHaveCount(0);

  await around.getByRole('tab', { name: '附近小区' }).click();
  await around
    .getByRole('button', { name: /套在售/ })
    .first()
    .click();
  await expect(app.screen('estateDetail')).toBeVisible();
});
