/*
 * Tests the model of the sale list against a scripted server, without drawing anything. Each test
 * opens the page through one helper, waits until the work has settled, and then compares the
 * queries the server received and the names of the rows. The server is made anew before each test,
 * so answers changed, held or dropped in one do not reach the next.
 */
import { nimStore } from '#/core/nimStore';
import type { RouteParams } from '#/core/routes';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { findFilter } from '#/ui/filter/presets';
import { openScreens } from '#test/screens';
import { settle } from '#test/scriptedServer';
import {
  bodiesTo,
  choose,
  LESHAN,
  logIn,
  moveToChengdu,
  rowNames,
  type Server,
  startInLeshan,
} from '../lists/lists.fixture';
import { SellHouseListModel } from './SellHouseList.model';

let server: Server;

beforeEach(async () => {
  // Pages hold 10 houses, so 29 make two full pages and a last one of 9, by which the list can
  // tell that it has ended.
  server = await startInLeshan(29);
  server.answer(Path.ESTATE_GET_BYUD, { name: '海棠名苑' });
});

async function open(params: RouteParams['sellHouseList'] = {}) {
  const page = new SellHouseListModel(openScreens().visit('sellHouseList'), params);
  await settle();
  return page;
}

// Only the first case opens without any narrowing, and only there the pinned houses lead. A tag, a
// search text, an estate or a preset sort makes the list begin with the ordinary house 1.
test.each<[RouteParams['sellHouseList'], object, string]>([
  [{ defaultTags: [] }, { tradeType: 2, cityCode: LESHAN, sort: 0, tags: [], estateName: '' }, 'top1'],
  [{ defaultTags: ['VR'] }, { tags: ['VR'] }, '1'],
  [{ searchKey: '肖坝' }, { estateName: '肖坝' }, '1'],
  [{ estateGuid: 'estate' }, { estateName: '海棠名苑' }, '1'],
  [{ defaultSort: 1, defaultPropertyType: 2 }, { sort: 1, houseType: 2 }, '1'],
])('opened with %j it asks for %j and begins with %s', async (params, query, firstRow) => {
  const { list } = await open(params);
  // The array has one element, so this also checks that opening sends no second query.
  expect(bodiesTo(server)).toEqual([expect.objectContaining(query)]);
  expect(rowNames(list)[0]).toBe(firstRow);
});

test('the agent leads, and her company is the one asked for houses', async () => {
  await logIn(server);
  const { list } = await open();
  expect(rowNames(list).slice(0, 4)).toEqual(['agent', 'top1', 'top2', '1']);
  expect(bodiesTo(server)[0]).toMatchObject({ companyGuid: 'hers' });
});

test('page 2 begins with the live viewings until a house has been opened', async () => {
  const page = await open();
  const { list } = page;
  await settle(list.paging.loadMore);
  // Two pinned houses and houses 1 to 10 fill the indexes 0 to 11; the live row therefore stands
  // at 12, before house 11.
  expect(rowNames(list).slice(11, 14)).toEqual(['10', 'live', '11']);

  // The choice of an empty filter starts the list again. Its 31 rows are 2 pinned and 29 ordinary
  // houses, which leaves no room for a live row.
  page.handleHouseItem();
  await choose(list.filter, {});
  await settle(list.paging.loadMore);
  await settle(list.paging.loadMore);
  expect(rowNames(list)).toHaveLength(31);
  expect(list.paging.noMore).toBe(true);
});

test('a filter and a pull keep the presets, the estate and the order', async () => {
  const page = await open({ estateGuid: 'estate', defaultSort: 1, defaultPropertyType: 2 });
  await choose(page.list.filter, { room: [1] });
  await settle(page.refresh);
  const kept = { estateName: '海棠名苑', houseType: [2], room: [1] };
  // The opening query is cut off; what remains is one query for the filter and one for the pull.
  expect(bodiesTo(server).slice(1)).toMatchObject([
    { ...kept, sort: 1 },
    { ...kept, sort: 1 },
  ]);
  expect(findFilter(page.list.filter.items, 'sort')?.value).toMatchObject({ name: '最新发布' });
});

test('a filter chosen while the pinned houses are on their way is the only query sent', async () => {
  // Holding this answer keeps the opening waiting, so the filter overtakes it. The late answer
  // must then neither send the opening query nor put top1 before the results.
  const pinned = server.hold(Path.HOUSE_TOP_LIST);
  const { list } = await open();
  await choose(list.filter, { room: [2] });
  await pinned[0]?.answer([{ guid: 'top1' }]);
  expect(bodiesTo(server)).toMatchObject([{ room: [2] }]);
  expect(rowNames(list)[0]).toBe('1');
});

test('after another city is chosen it stays with its city and company, and leaves the app in the new one', async () => {
  await logIn(server);
  const page = await open();
  await moveToChengdu();
  await settle(page.refresh);
  const scope = { companyGuid: 'leshan', headCompanyGuid: 'head', parentCompanyGuid: 'head' };
  // The page goes on asking for the city it was opened in, while the shared store below already
  // holds the new company.
  expect(bodiesTo(server)[1]).toMatchObject({ cityCode: LESHAN, ...scope });
  expect(nimStore.cityCompany.companyGuid).toBe('chengdu');
});

test('the houses come although everything around them fails', async () => {
  await logIn(server);
  // With the pinned houses, the agent and the filter options gone, the first page of 10 ordinary
  // houses is all that is left.
  for (const path of [Path.HOUSE_TOP_LIST, Path.GET_AGENT_INFO, Path.HOUSE_PARAMETER_GET_V2]) server.drop(path);
  const page = await open();
  expect(rowNames(page.list)).toHaveLength(10);
  expect(page).toMatchObject({ ads: [], leagueArticle: undefined });
});

test('the houses that lead the list are as new as its page', async () => {
  const page = await open();
  // Changed after the opening, so top2 can lead alone only if the pull asks for the pinned houses
  // again.
  server.answer(Path.HOUSE_TOP_LIST, [{ guid: 'top2' }]);
  await settle(page.refresh);
  expect(rowNames(page.list).slice(0, 2)).toEqual(['top2', '1']);
});
