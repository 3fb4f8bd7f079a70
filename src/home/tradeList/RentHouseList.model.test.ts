/*
 * Checks what the list of houses for rent asks the server for and which rows it puts first. `open`
 * builds the model from route params and waits for the first load; the tests then choose in the
 * filter, load more pages or move to another city. The bodies of the house requests are compared
 * in order, so a superfluous request fails a test just as a wrong one does. A server and a city
 * are set up afresh before each test.
 */
import type { RouteParams } from '#/core/routes';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { findFilter } from '#/ui/filter/presets';
import { openScreens } from '#test/screens';
import { settle } from '#test/scriptedServer';
import {
  bodiesTo,
  CHENGDU,
  choose,
  logIn,
  moveToChengdu,
  rowNames,
  type Server,
  startInLeshan,
} from '../lists/lists.fixture';
import { RentHouseListModel } from './RentHouseList.model';

type Params = RouteParams['rentHouseList'];

let server: Server;

beforeEach(async () => {
  server = await startInLeshan();
});

async function open(params: Params = {}) {
  const page = new RentHouseListModel(openScreens().visit('rentHouseList'), params);
  await settle();
  return page;
}

// Each case gives the route params, then what the first request must contain, then what the one
// after a search in the bar must. In the last case the single house type 2 comes back from the
// filter as the list [2].
test.each<[Params, first: object, afterSearch: object]>([
  [{}, { tradeType: 1, sort: 0 }, { tradeType: 1, sort: 0 }],
  [
    { rentType: 2, room: [1, 2] },
    { rentType: 2, room: [1, 2] },
    { rentType: 2, room: [1, 2] },
  ],
  [
    { defaultSort: 1, houseType: [3, 6] },
    { sort: 1, houseType: [3, 6] },
    { sort: 1, houseType: [3, 6] },
  ],
  [{ rentLeaseTerms: [0, 1] }, { rentLeaseTerms: [0, 1] }, { rentLeaseTerms: [0, 1] }],
  [{ tradeType: 2, defaultTags: ['VR'] }, { tags: ['VR'] }, { tags: ['VR'] }],
  [{ title: '整租', defaultTags: ['VR'] }, { tags: ['VR'] }, { tags: ['VR'] }],
  [
    { tradeType: 2, defaultPropertyType: 2, level: 3 },
    { houseType: 2, level: 3 },
    { houseType: [2], level: 3 },
  ],
])('the presets %j are asked for, and survive a search in the bar', async (params, first, afterSearch) => {
  // Coordinates of 0 stand for no position here, so they must not be sent.
  const { list } = await open({ ...params, lat: 0, lng: 0 });
  // An empty choice changes no filter but triggers the second request, which shows whether the
  // presets were kept by the filter or lost after the first load.
  await choose(list.filter, {});
  expect(bodiesTo(server)).toMatchObject([first, afterSearch]);
  expect(bodiesTo(server)[0]).not.toHaveProperty('lat');
});

test('more tags than may be chosen are what the list is about, and a choice narrows them', async () => {
  const promotions = ['礼包房源', '特惠好房', '店长推荐', '必看好房'];
  const { list } = await open({ tradeType: 2, defaultTags: promotions });
  // The four tags are not shown as chosen in the filter, although the requests carry them.
  expect(findFilter(list.filter.items, 'tags')?.value).toEqual([]);
  // A tag from outside the four is added to them. One of the four, as in the next choice, takes
  // the place of the whole set, and choosing none brings all four back.
  await choose(list.filter, { tags: ['VR'] });
  await choose(list.filter, { tags: ['特惠好房', 'VR'] });
  await choose(list.filter, { tags: [] });
  const asked = bodiesTo(server).map(({ tags }) => tags);
  expect(asked).toEqual([promotions, [...promotions, 'VR'], ['特惠好房', 'VR'], promotions]);
  expect(rowNames(list)[0]).toBe('1');
});

// Both trades start with the two pinned houses and know the recommended agent, but only under
// trade 2 does the agent take the third row; under trade 1 the first house follows directly.
test.each([
  [1, ['top1', 'top2', '1']],
  [2, ['top1', 'top2', 'agent']],
])('trade %i begins with %j', async (tradeType, rows) => {
  await logIn(server);
  const { list } = await open({ tradeType });
  expect(rowNames(list).slice(0, 3)).toEqual(rows);
  expect(list.recommendAgent?.guid).toBe('agent');
});

test('the houses wait for the name of the estate, which the bar shows', async () => {
  // Held back so that the list has to wait. The single request found at the end already has the
  // name, which proves that none went out before the lookup was answered.
  const lookups = server.hold(Path.ESTATE_GET_BYUD);
  const page = await open({ estateGuid: 'estate' });
  await lookups[0]?.answer({ name: '海棠名苑' });
  expect(page.list.filter.barProps.searchKey).toBe('海棠名苑');
  expect(bodiesTo(server)).toMatchObject([{ estateName: '海棠名苑' }]);
});

test('the consult card shows from page 2 to page 4, on the first opening of the day only', async () => {
  const shownOnPages = async () => {
    const { list, consult } = await open();
    const pages = [];
    // The list opens with page 1, so the first `loadMore` brings page 2 and the last page 5, where
    // the card must be gone.
    for (const page of [2, 3, 4, 5]) {
      await settle(list.paging.loadMore);
      if (consult.isShowConsult) pages.push(page);
    }
    return pages;
  };
  expect(await shownOnPages()).toEqual([2, 3, 4]);
  // A new model in the same test: that the card was shown is remembered outside the page.
  expect(await shownOnPages()).toEqual([]);
});

test('another city takes district, position and company with it, and leaves the other choices', async () => {
  const page = await open({ lat: 29.5, lng: 103.7 });
  const { filter } = page.list;
  // The district is chosen together with a room count, so one request can show that the first is
  // dropped and the second kept.
  await choose(filter, { city: { name: '沙湾区', value: 'shawan' }, room: [2] });
  await moveToChengdu();

  const query = bodiesTo(server).at(-1) ?? {};
  expect(query).toMatchObject({ page: 1, cityCode: CHENGDU, companyGuid: 'chengdu', room: [2] });
  // Collects those of the fields that are still in the request; looking for the key also catches
  // one sent with an empty value.
  expect(['region', 'area2', 'area3', 'lat', 'lng'].filter((field) => field in query)).toEqual([]);
  expect(filter.items[0]).toMatchObject({ key: 'city', selectedData: { name: '成都' } });
  expect(findFilter(filter.items, 'room')?.value).toEqual([2]);
  expect(page.title).toBe('成都-租房');
});

test.each([{ estateGuid: 'e1' }, { searchKey: '江山里' }])(
  'opened with %j, it shows no pinned houses',
  async (params) => {
    const { list } = await open(params);
    // The pinned houses are not merely hidden: the server is never asked for them.
    expect([rowNames(list)[0], server.requestsTo(Path.HOUSE_TOP_LIST)]).toEqual(['1', []]);
  },
);

test('before any search, another city brings its own pinned houses', async () => {
  const { list } = await open();
  // Set after the page has opened, so it answers the reload alone. Each pinned house bears the
  // city code it was asked with, which shows in the first row that the old ones were replaced.
  server.answer(Path.HOUSE_TOP_LIST, ({ query }) => [{ guid: query.cityCode }]);
  await moveToChengdu();
  expect(rowNames(list).slice(0, 2)).toEqual([CHENGDU, '1']);
});
