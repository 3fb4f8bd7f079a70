/*
 * Tests the board list model against a scripted server, looking at the requests it sends and the
 * state it ends in. Each test starts from a fresh guest session, opens a board through open(), and
 * lets pending work settle before it checks. The cases cover the query of every board, what a
 * change of board keeps and drops, the shared card, and the wording of metrics.
 */
import type { RouteParams } from '#/core/routes';
import { HttpConfig as Path } from '#/core/settings/HttpConfig';
import { shareMiniToWeChat } from '#/services/share';
import { settle } from '#test/scriptedServer';
import { type Scene, search, startAsGuest } from '../newhome.fixture';
import { BARGAINS, BOARDS, type Board } from './boards';
import { HouseNewListModel } from './HouseNewList.model';

// Stands in for the real share, so that the arguments can be checked and the call resolves to
// true.
jest.mock('#/services/share', () => ({ shareMiniToWeChat: jest.fn(async () => true) }));

const CHOICES = {
  city: { value: { name: '市中区', value: 'centre' }, values: ['xiaoba'] },
  price: { value: { value: '50-80' } },
  room: { value: [1, 2] },
};

/**
 * The empty object only lets the names be declared here; beforeEach fills them before a test reads
 * them.
 */
let { server, screens, sent } = {} as Scene;
beforeEach(async () => {
  ({ server, screens, sent } = await startAsGuest());
});

/**
 * Takes unknown because route values are not always strings: one case passes the number 1 and
 * still expects board '1'.
 */
async function open(value: unknown, more: RouteParams['houseNewList'] = {}) {
  const chooseTab = { name: '榜', value: value as string };
  const page = new HouseNewListModel(screens.visit('houseNewList'), { chooseTab, ...more });
  await settle();
  return page;
}

/**
 * House boards take all choices, estate boards only the area. The bargains board differs again:
 * its lists arrive joined, as '1,2', and its price split into minPrice and maxPrice.
 */
const ofHouses = { area2: 'centre', area3: ['xiaoba'], price: ['50-80'], room: [1, 2] };
const ofEstates = { area2: 'centre', area3: ['xiaoba'] };

test.each<[unknown, string, object]>([
  ['unknown', Path.LIST_MISS, { area2: 'centre', area3: 'xiaoba', minPrice: '50', maxPrice: '80', room: '1,2' }],
  [1, Path.REALHOUSE_GET_V2, { ...ofHouses, sort: 8, tradeType: 2 }],
  ['2', Path.TAKE_LOOK_RANK, ofHouses],
  ['3', Path.REALHOUSE_GET_V2, { ...ofHouses, days: 7, tradeType: 2 }],
  ['4', Path.POPULAR_RANK, ofEstates],
  ['5', Path.ESTATE_LIST_PAGE_V3, { ...ofEstates, sort: 3 }],
  ['6', Path.HOT_RANK, ofEstates],
  ['7', Path.ESTATE_LIST_PAGE_V3, { ...ofEstates, sort: 5 }],
  ['8', Path.ESTATE_LIST_PAGE_V3, { ...ofEstates, tradeType: 6 }],
])('board %j, narrowed, requests %s with %j', async (value, path, query) => {
  const page = await open(value);
  await search(page.filter, CHOICES);
  // Opening has already sent a request without choices, so the last one is the narrowed one.
  expect(sent(path).at(-1)).toMatchObject(query);
  expect(page.region).toBe('市中区');
});

test('another tab keeps city and company, and forgets every choice, also when the options do not come', async () => {
  const page = await open('2', {
    location: { city: '成都', city_code: 'chengdu' },
    company: { companyGuid: 'theirs' },
  });
  expect(sent(Path.TAKE_LOOK_RANK)).toMatchObject([{ cityCode: 'chengdu', companyGuid: 'theirs' }]);
  await search(page.filter, CHOICES);
  // Dropped before the change of board, so the cleared filters must come from the options already
  // held.
  server.drop(Path.HOUSE_PARAMETER_GET_V2);
  await settle(() => page.choose(BOARDS[6] as Board));

  expect(sent(Path.HOT_RANK)).toMatchObject([{ cityCode: 'chengdu', companyGuid: 'theirs' }]);
  // toMatchObject ignores extra keys, so the absence of the old area needs its own check.
  expect(sent(Path.HOT_RANK)[0]).not.toHaveProperty('area2');
  expect([page.title, page.region]).toEqual(['热搜小区榜单', undefined]);
  expect(page.filter.items.map(({ canEdit, value }) => [canEdit, value])).toEqual([
    [true, {}],
    [false, {}],
    [false, []],
  ]);
});

test('a share names board and city', async () => {
  await (await open('4')).share();
  const path =
    '/pages/estate/houseNewList?options={"name":"榜","value":"4","choose":true,"cityCode":"156511100","city":"乐山"}';
  expect(shareMiniToWeChat).toHaveBeenCalledWith(expect.objectContaining({ path, title: '乐山榜' }));
});

test('a metric without its figure is left out', () => {
  expect(BOARDS.map((board) => board.metric?.({}) ?? '').join('')).toBe('');
  expect(BARGAINS.metric?.({ percent: -12 })).toBe('低于同小区同户型12%');
});
