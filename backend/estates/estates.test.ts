/*
 * Tests the estate endpoints against the seeded market itself: the expected lists are computed
 * from the same data that the API searches, so they follow when the seed changes. Everything is
 * asked within one company's city, on a single page, unless a test names another scope.
 */
import type { RegionCount } from '#/core/records/estate';
import { localBrokerage } from '#test/localBrokerage';
import type { Page } from '../api/paging';
import { sum } from '../lists';
import { marketOf, takeOffMarket } from '../market';
import { DALVY, HALVERN } from '../seed/companies';
import type { ListedEstate } from '../seed/estates';
import { metresBetween } from '../seed/places';

const { guest, brokerage } = localBrokerage();
const ESTATES = '/house/customer/house/estate';
/**
 * An `itemsPerPage` of -1 asks for everything at once; with pages, the comparisons with the whole
 * seed would fail.
 */
const IN_CITY = { cityCode: HALVERN.city.code, companyGuid: HALVERN.guid, itemsPerPage: -1 };

const list = async (query: object) =>
  (await guest.post<Page<ListedEstate>>(`${ESTATES}/page/v3`, { ...IN_CITY, ...query })).data.records;
/**
 * Read from the market at each call, since the brokerage is only at hand through a function.
 */
const seeded = () => marketOf(brokerage()).estates.filter(({ cityCode }) => cityCode === IN_CITY.cityCode);
const guids = (estates: ListedEstate[]) => estates.map(({ guid }) => guid);

// The first row sends its filters empty or at their widest, as an untouched form would, and must
// lose no estate. In the third, an upper price alone already shuts out estates that have no price.
test.each<[object, (estate: ListedEstate) => boolean]>([
  [{ area2: '', area3: [], sort: '', minPrice: 0, maxPrice: 99999, estateGuids: [] }, () => true],
  [{ minPrice: '5000', maxPrice: '7000' }, ({ price = 0 }) => price >= 5000 && price <= 7000],
  [{ minPrice: '0', maxPrice: '5000' }, ({ price }) => price !== undefined && price <= 5000],
  [{ area2: '156511112' }, ({ area2 }) => area2 === '五通桥区'],
  [{ houseEstateAge: 1 }, ({ completeYear }) => completeYear >= new Date().getFullYear() - 5],
  [{ estateName: '嘉州' }, ({ name, address, area3 }) => `${name}${address}${area3}`.includes('嘉州')],
])('%j finds exactly the estates that fit', async (query, fits) => {
  const expected = guids(seeded().filter(fits));
  // Guards against a row that fits nothing, which would pass with two empty lists.
  expect(expected).not.toEqual([]);
  // The order is compared too, so these searches must keep that of the seed.
  expect(guids(await list(query))).toEqual(expected);
});

test('the recommended estates and the list below them hold every estate once', async () => {
  const recommended = guids((await guest.get<ListedEstate[]>(`${ESTATES}/page/v2`, IN_CITY)).data);
  // The list leaves out the guids it is given, so the two calls together show no estate twice.
  const rest = guids(await list({ estateGuids: recommended }));
  expect(recommended).toHaveLength(3);
  expect([...recommended, ...rest].toSorted()).toEqual(guids(seeded()).toSorted());
});

test('cheapest first puts the estates without a price last', async () => {
  // A missing price stands for the largest number, so an unpriced estate before a priced one
  // breaks the order.
  const prices = (await list({ sort: 1 })).map(({ price }) => price ?? Number.MAX_VALUE);
  expect(prices).toEqual(prices.toSorted((a, b) => a - b));
});

test("an estate's neighbours come nearest first, without itself", async () => {
  // Needs an estate with a position, as not every one is sure to have it.
  const { guid, lng = 0, lat = 0 } = seeded().find((estate) => estate.lat) as ListedEstate;
  const query = { ...IN_CITY, estateGuid: guid, lng, lat };
  const { records } = (await guest.get<Page<ListedEstate>>(`${ESTATES}/recommend/neighborhood`, query)).data;
  const metres = records.map((other) => metresBetween([lng, lat], [other.lng ?? 0, other.lat ?? 0]));
  expect(records.length).toBeGreaterThan(5);
  expect(guids(records)).not.toContain(guid);
  expect(metres).toEqual(metres.toSorted((a, b) => a - b));

  const byPosition = await guest.get<Page<ListedEstate>>(`${ESTATES}/recommend/neighborhood`, {
    ...query,
    estateGuid: '',
  });
  // With no guid sent, the estate can only be recognised by its exact position, and must still be
  // left out.
  expect(guids(byPosition.data.records)).toEqual(guids(records));
});

test("the map's districts add up to the houses of the sale list, also once one is sold", async () => {
  const [sold] = marketOf(brokerage()).houses;
  // The sale changes the market before either count is read, so a district total that was stored
  // and not updated would show up here.
  takeOffMarket(brokerage(), sold?.guid ?? '');
  const { data } = await guest.get<RegionCount[]>('/real/estate/customer/map/findEstateArea', IN_CITY);
  const houses = await guest.post<Page<unknown>>('/real/customer/realhouse/page/v2', { ...IN_CITY, tradeType: 2 });
  expect(sum(data.map(({ saleCount = 0 }) => saleCount))).toBe(houses.data.total);
});

test("another company's scope finds nothing here, and an unknown estate is refused", async () => {
  // A foreign scope gives an empty list and no error, whereas a guid that does not exist gives
  // 404.
  expect(await list({ companyGuid: DALVY.guid })).toEqual([]);
  expect(await guest.get(`${ESTATES}/gone`)).toMatchObject({ code: 404 });
});
