/*
 * Runs house searches against a local brokerage and compares them with homes picked straight from
 * its market, or with fixed totals. The helper search lays a query over the defaults in FOR_SALE,
 * so a case names only what differs. The last case calls from other companies' editions to see
 * that scopes stay apart. The totals belong to the seeded houses and change with them.
 */
import type { CompanyBrandConfig } from '#/core/records/city';
import type { FilterOptions } from '#/core/records/filters';
import { caller, localBrokerage } from '#test/localBrokerage';
import type { Page } from '../api/paging';
import { marketOf } from '../market';
import { DALVY, HALVERN, MERROW } from '../seed/companies';
import { LESHAN } from '../seed/geography';
import type { House } from '../seed/houses/house';

const { guest, origin, brokerage } = localBrokerage();
const LIST = '/real/customer/realhouse/page/v2';
/**
 * An itemsPerPage of -1 brings all matches in one answer, which the comparison with the whole
 * market needs.
 */
const FOR_SALE = { cityCode: LESHAN.code, companyGuid: HALVERN.guid, tradeType: 2, itemsPerPage: -1 };

/**
 * The query is spread last, so it can replace a default, as the rental choices do with tradeType
 * 1.
 */
const search = async (query: object) => (await guest.post<Page<House>>(LIST, { ...FOR_SALE, ...query })).data;
/**
 * Both ends count as inside, and a missing value counts as 0.
 */
const between = (value = 0, low: number, high: number) => value >= low && value <= high;

// Each row pairs a query with an independent test of the same wish. The first row sends the empty
// values of an untouched filter bar, which must not narrow anything. Price ranges are alternatives
// with their ends included: for 0-40 and 150-99999, homes at 40 and 150 fit while one at 95 does
// not. Tags must all hold, except that one of several promotions is enough.
test.each<[object, (house: House) => boolean]>([
  [{ sort: 0, price: [], room: [], rentType: 0, tags: [], area3: [], estateName: '', existVideo: '' }, () => true],
  [{ price: ['0-40', '150-99999'] }, (h) => !between(h.price, 40.01, 149.99)],
  [
    { area: ['90-110'], room: [3], decorate: [4] },
    (h) => between(h.buildingArea, 90, 110) && h.room === 3 && h.decorate === '精装',
  ],
  [{ region: '156511112', area2: '156511112' }, (h) => h.area2 === '五通桥区'],
  [{ area2: '156511102', area3: ['156511102001', '156511102003'] }, (h) => ['老城区', '肖坝'].includes(h.area3)],
  [{ tags: ['满两年'] }, (h) => h.tag.includes('满两年') || h.tag.includes('满五年')],
  [{ tags: ['VR', '急售'] }, (h) => !!h.vrUrl && h.tag.includes('急售')],
  [{ tags: ['礼包房源', '特惠好房'] }, (h) => h.weightsType === 4 || h.weightsType === 5],
  [{ existVr: true, existVideo: 1 }, (h) => !!h.vrUrl && !!h.videoUrl],
  [{ elevatorType: [1], floor: [1] }, (h) => h.totalFloor <= 7 && h.currentFloor * 3 <= h.totalFloor],
  [{ estateName: '嘉州长卷' }, (h) => h.estateName === '嘉州长卷'],
  [{ houseType: [2] }, (h) => h.propertyType === '别墅'],
])('%j finds exactly the homes that fit', async (query, fits) => {
  // Restates the defaults of the query on plain fields: the city, a sale price, and rooms, since a
  // search without houseType looks for homes only.
  const homes = marketOf(brokerage()).houses.filter((h) => h.area1 === '乐山' && h.price && h.room > 0);
  const expected = homes.filter(fits).map(({ guid }) => guid);
  // Otherwise a row that fits no home would pass with a search that finds nothing.
  expect(expected).not.toEqual([]);
  // Arrays are compared in order, so a search without a sort must also keep the order of the
  // market.
  expect((await search(query)).records.map(({ guid }) => guid)).toEqual(expected);
});

test('every choice of the filter bar finds something, and not everything', async () => {
  const { data } = await guest.get<FilterOptions>('/real/customer/realhouse/parameter/v2', { cityCode: LESHAN.code });
  const plain = ['room', 'decorate', 'elevatorType', 'floor', 'houseType', 'estateAge'] as const;
  // Writes each range as the query expects it, with its bounds joined by a hyphen, such as 0-40.
  const spans = (ranges: FilterOptions['price'] = []) =>
    ranges.map(({ range }) => range.map(({ value }) => value).join('-'));
  const queries = [
    ...plain.flatMap((key) => (data[key] ?? []).map(({ value }) => ({ [key]: [value] }))),
    ...spans(data.price).map((span) => ({ price: [span] })),
    ...spans(data.area).map((span) => ({ area: [span] })),
    ...spans(data.rentPrice).map((span) => ({ tradeType: 1, price: [span] })),
    ...(data.houseTags ?? []).map(({ value }) => ({ tags: [value] })),
    ...(data.rentHouseTags ?? []).map(({ value }) => ({ tradeType: 1, tags: [value] })),
    ...(data.rentType ?? []).map(({ value }) => ({ tradeType: 1, rentType: value })),
    ...(data.region?.[0]?.children ?? []).flatMap(({ children = [] }) =>
      children.map(({ value }) => ({ area3: [value] })),
    ),
  ];
  const totals = await Promise.all(queries.map(async (query) => (await search({ ...query, itemsPerPage: 1 })).total));
  // Missing options fall back to empty lists above, so without this check a bare filter bar would
  // pass.
  expect(queries.length).toBeGreaterThan(60);
  // An unfiltered sale search finds 636 homes, so a sale choice that was ignored would exceed 599.
  // Comparing the failing queries with an empty list makes a failure show which ones they are.
  expect(queries.filter((_, i) => !between(totals[i], 1, 599))).toEqual([]);
});

test('the pages of a sorted list follow each other without gap or repeat', async () => {
  const pages = await Promise.all([1, 2, 3, 4].map((page) => search({ sort: 6, page, itemsPerPage: 250 })));
  const houses = pages.flatMap(({ records }) => records);
  const prices = houses.map(({ price = 0 }) => price);
  // 636 homes in pages of 250 make 250, 250 and 136; the fourth page lies past the end and is
  // empty.
  expect(pages.map(({ records }) => records.length)).toEqual([250, 250, 136, 0]);
  // As many different guids as records, so no home stands on two pages.
  expect(new Set(houses.map(({ guid }) => guid)).size).toBe(636);
  expect(prices).toEqual(prices.toSorted((a, b) => a - b));
});

test('shops are found by a query whose bounds mean "none"', async () => {
  const query = { ...FOR_SALE, houseType: 10, tradeType: 1, minPrice: 0, maxPrice: 99999, minArea: 0, maxArea: 99999 };
  const { records } = (await guest.get<Page<House>>('/real/customer/realhouse/page', query)).data;
  // Comparing sets also fails on an empty answer, not just on a home among the shops.
  expect(new Set(records.map(({ propertyType }) => propertyType))).toEqual(new Set(['商铺']));
});

test.each([DALVY, MERROW])("$brand.0 finds houses in its own city, and never another company's", async (company) => {
  const edition = caller(origin, { 'USER-MODE': company.ownEdition ?? '' });
  const { citys = '' } = (await edition.get<CompanyBrandConfig>('/auth/company/config')).data;
  const [{ cityCode }] = JSON.parse(citys);
  const total = async (query: object) => (await edition.post<Page<House>>(LIST, query)).data.total;

  expect(await total({ cityCode, companyGuid: company.guid, tradeType: 2 })).toBeGreaterThan(10);
  // Within the company's edition, asking for Halvern's houses by guid must find none.
  expect(await total(FOR_SALE)).toBe(0);
  expect((await search({ companyGuid: company.guid })).total).toBe(0);
  expect((await guest.get('/auth/company/config', { companyGuid: company.guid })).data).not.toHaveProperty('citys');
});
