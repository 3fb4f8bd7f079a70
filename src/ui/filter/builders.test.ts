/*
 * Runs the builders against a scripted server that answers with the small `offer`, then checks the
 * filters they make and the query that the writers make of those filters. Queries go through a
 * real `ListFilter`, so building, choosing and writing are tested as one path. The rows of the two
 * tables name a list, and `lists` turns that name into a builder and its matching writer.
 */
import { ScreenVisit } from '#/core/screen';
import { Constants } from '#/core/settings/Constants';
import { HttpConfig } from '#/core/settings/HttpConfig';
import { scriptServer } from '#test/scriptedServer';
import { getEstateParams, getNewEstateParams, getSellParams, getSellSearchParams, getShopParams } from './builders';
import { type FilterItem, optionsOf } from './filterItem';
import { ListFilter } from './ListFilter';
import { offer } from './offer.fixture';
import { findFilter, presetOption, presetSort } from './presets';
import {
  createEstateSearchObject,
  createNewEstateSearch,
  createSearchObject,
  createShopSearchParam,
  type QueryWriter,
} from './writers';

const PATHS = [HttpConfig.HOUSE_PARAMETER_GET_V2, HttpConfig.ESTATE_PARAMETER_GET, HttpConfig.NEW_ESTATE_PARAMS];

/**
 * Every path gets the same answer, so a test need not know which one its builder asks. The server
 * is returned for tests that look at the requests.
 */
function serve(data: object | null) {
  const server = scriptServer();
  for (const path of PATHS) server.answer(path, data);
  return server;
}

/**
 * The builders are wrapped or passed uncalled, because a request may only start once `beforeEach`
 * has set up the server. The empty city code makes them fall back to the default city. The shop
 * list passes `true` because its tags exist only when they are shown.
 */
const lists = {
  sale: { build: () => getSellParams('', 2), write: createSearchObject },
  rent: { build: () => getSellParams('', 1), write: createSearchObject },
  estate: { build: getEstateParams, write: createEstateSearchObject },
  shop: { build: () => getShopParams('', 2, true), write: createShopSearchParam },
  newHome: { build: () => getNewEstateParams(''), write: createNewEstateSearch },
};
type Kind = keyof typeof lists;

beforeEach(() => serve(offer));

test.each<[Kind, string]>([
  ['sale', 'city price room area decorate existVideo houseType tags sort'],
  ['rent', 'city rentprice room area decorate rentLeaseTerms existVideo houseType tags sort'],
  ['estate', 'region houseEstatePrice houseEstateAge sort'],
  ['shop', 'city price area decorate sort houseTags'],
  ['newHome', 'region price room area propertyType tag sort'],
])('a %s list has the filters that the server offers, in order', async (kind, keys) => {
  // Lists that the fixture lacks, such as `floor`, give no key here. The rent list still ends in
  // `sort` although the fixture has no `rentSort`, since `houseFilters` falls back to an empty
  // list there.
  expect((await lists[kind].build()).map(({ key }) => key).join(' ')).toBe(keys);
});

test('without a chosen city the default one is asked about, and an empty answer is a failure', async () => {
  const server = serve(null);
  await expect(getSellSearchParams()).rejects.toEqual({ code: 500, msg: '暂无筛选条件' });
  // The whole request is searched as text, so the test does not depend on where the city code
  // stands in it.
  expect(JSON.stringify(server.requests[0])).toContain(Constants.DEFAULT_CITY_CODE);
});

test('unit prices are named in 万 and sent in yuan', async () => {
  const price = findFilter(await getNewEstateParams(''), 'price') as FilterItem;
  // Index 1 is the unit price tab, behind the total price. The fixture's names 低, 高 and 最高 are
  // replaced, while 不限 stays because it comes first.
  expect(optionsOf(price)[1]?.children).toEqual([
    { name: '不限', value: '0-99999' },
    { name: '0.8万以下', value: '0-8000' },
    { name: '0.8-1万', value: '8000-10000' },
    { name: '1万以上', value: '10000-99999' },
  ]);
});

test('a list that the server leaves out costs only its own filter or tab', async () => {
  // Overrides two lists with undefined: the rent tags are a filter of their own, but the unit
  // prices are just a tab inside `price`, which keeps its other tab.
  serve({ ...offer, rentHouseTags: undefined, avgPrice: undefined });
  expect(findFilter(await getSellParams('', 1), 'tags')).toBeUndefined();
  expect(findFilter(await getNewEstateParams(''), 'price')?.data).toHaveLength(1);
});

test('presets choose what exists and leave the rest as built', async () => {
  // The calls with 9 match no option and must leave the earlier choice alone. The texts '1' and
  // '2' find numbered options, and the query carries the numbers 1 and 2.
  const items = await getSellParams('', 2, true, ['VR']);
  presetSort(items, '1');
  presetSort(items, 9);
  presetOption(items, 'houseType', '2');
  presetOption(items, 'decorate', 9);
  expect(queryOf(items, createSearchObject)).toMatchObject({ sort: 1, houseType: [2], tags: ['VR'] });
});

/** As a list about `opening` makes its query of these filters. */
function queryOf(items: FilterItem[], write: QueryWriter, opening = {}) {
  // Only the query is wanted, so `restart` does nothing and no name field is given. The filters
  // are set directly instead of being loaded.
  const filter = new ListFilter(new ScreenVisit(), { subject: () => opening, write, nameField: null, restart() {} });
  filter.items = items;
  return filter.query;
}

const typed = (minVal: string, maxVal: string) => ({ inputData: { minVal, maxVal } });

// The list is about `before`; a field expected as undefined must not be sent.
test.each<[Kind, Record<string, Partial<FilterItem>>, object, Record<string, unknown>]>([
  [
    'sale',
    {},
    { region: 'x', existVr: true },
    { region: 'x', existVr: true, area3: undefined, price: undefined, rentType: undefined },
  ],
  ['sale', { price: { value: ['50-80'], ...typed('', '100') } }, {}, { price: ['50-80', '0-100'] }],
  ['sale', { price: typed('30', '') }, {}, { price: ['30-99999'] }],
  ['rent', { rentprice: { value: { value: '1000-2000' } } }, {}, { price: ['1000-2000'], rentType: undefined }],
  ['estate', { houseEstatePrice: { value: { value: '6000-8000' } } }, {}, { minPrice: '6000', maxPrice: '8000' }],
  ['estate', { houseEstateAge: { value: { value: 0 } } }, {}, { houseEstateAge: undefined }],
  ['estate', { houseEstateAge: { value: { value: '1' } } }, {}, { houseEstateAge: '1' }],
  ['shop', {}, { region: 'x', decorate: 1 }, { region: 'x', decorate: 1, minArea: undefined }],
  ['shop', { price: { value: { value: '50-80' }, ...typed('', '100') } }, {}, { minPrice: 0, maxPrice: '100' }],
  ['shop', { houseTags: { value: ['isKey'] } }, { existVr: true }, { isKey: true, existVr: undefined }],
  ['newHome', {}, { sellState: [1, 2] }, { sellState: [1, 2], area2: undefined }],
  [
    'newHome',
    { price: { currentKey: 'avgPrice', value: ['0-8000'] } },
    { price: ['0-50'] },
    { price: ['0-50'], avgPrice: ['0-8000'] },
  ],
])('a %s list writes %j into %j', async (kind, choices, before, expected) => {
  const items = await lists[kind].build();
  // Choices are laid over the built filters by key. A filter without an entry stays as built,
  // since `Object.assign` ignores undefined.
  for (const item of items) Object.assign(item, choices[item.key]);
  const query = queryOf(items, lists[kind].write, before);
  // Only the fields named in `expected` are compared, so a row can keep to what it is about. A
  // field missing from the query reads as undefined here.
  expect(Object.fromEntries(Object.keys(expected).map((field) => [field, query[field]]))).toEqual(expected);
});
