/*
 * Checks the rows of shop lists and the paging behind them. The rows are rendered and read as
 * plain text; the models run against scripted answers, and each pass(0) lets pending requests
 * settle before the next step.
 */
import { render, screen } from '@testing-library/react-native';
import { emit } from '#/core/events';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { pass } from '#test/messagingScene';
import { agentsScene, rowsNamed } from '../agents.fixture';
import { HouseListByTypeModel } from './HouseListByType.model';
import { ShopHomeModel } from './ShopHome.model';
import { ShopItem } from './ShopItem';

const shop = { title: '旺铺', price: 88, rentPrice: 4200, buildingArea: 60 };

// A missing trade reads as a sale. A price of 0 leaves out the price with its unit, and 未选择 counts
// as no decoration. In the last row the details come first, then the tags, the price and the area.
test.each([
  [1, shop, '旺铺4200 元/月60m²'],
  [2, shop, '旺铺88万60m²'],
  [undefined, shop, '旺铺88万60m²'],
  [2, { ...shop, price: 0, decorateDesc: '未选择' }, '旺铺60m²'],
  [2, { ...shop, decorateDesc: '精装', depth: '9米', tag: ['甲', '乙', '丙'] }, '旺铺精装 进深9米甲乙丙88万60m²'],
])('in a list of trade %s the row of %j reads %s', (tradeType, item, text) => {
  render(<ShopItem item={item} tradeType={tradeType} />);
  expect(screen.getByRole('button')).toHaveTextContent(text);
});

test('a search that fails does not leave the shops of the last one', async () => {
  const { api, screens } = await agentsScene();
  api.answer(Path.HOME_REPORT_SHOP_LIST, { records: rowsNamed('shop', 10) });
  const { filter, paging } = new HouseListByTypeModel(screens.visit('houseListByType'), {});
  await pass(0);
  expect(paging.rows).toHaveLength(10);
  // The ten rows are in place before the connection drops, so an empty list afterwards shows that
  // the new search cleared them.
  api.drop(Path.HOME_REPORT_SHOP_LIST);
  filter.onSearch([], '');
  await pass(0);
  expect([paging.rows, paging.hasFailed]).toEqual([[], true]);
});

test("the home's pages name the opener's city, until the customer picks another", async () => {
  const { api, screens } = await agentsScene();
  api.answer(Path.HOME_REPORT_SHOP_LIST, { records: rowsNamed('shop', 10) });
  const home = new ShopHomeModel(screens.visit('shopHome'), 'opener');
  await pass(0);
  await home.hot.paging.loadMore();
  emit('chooseLocationCall', { city_code: 'picked', city: '成都' });
  await pass(0);
  // The pick starts again at page 1 under the new city.
  expect(api.requests.map(({ query }) => `${query.cityCode} ${query.page}`)).toEqual([
    'opener 1',
    'opener 2',
    'picked 1',
  ]);
  // Ten rows, not thirty: the picked city's page replaces the two loaded for the opener.
  expect([home.chosen.city?.city, home.hot.paging.rows.length]).toEqual(['成都', 10]);
});
