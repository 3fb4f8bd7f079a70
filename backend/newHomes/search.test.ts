/*
 * Checks the project search against the seed itself. The first test states each filter a second
 * time as a plain predicate and expects the same names from both. The second takes the choices
 * that the filter bar offers and sends each one back as a query, so that no choice leads to an
 * empty list and no two orders coincide.
 */
import type { FilterOptions } from '#/core/records/filters';
import { localBrokerage } from '#test/localBrokerage';
import { LESHAN } from '../seed/geography';
import { NEW_HOMES, type NewHome } from '../seed/newHomes/projects';

const { guest } = localBrokerage();
/**
 * The results are compared with everything in the city that fits, so they must not be cut to a
 * page.
 */
const IN_CITY = { cityCode: LESHAN.code, itemsPerPage: -1 };

const search = async (query: object) =>
  (await guest.post<NewHome[]>('/real/estate/customer/page/v2', { ...IN_CITY, ...query })).data;

// The first row also shows that empty lists and an empty tag filter nothing.
test.each<[object, (project: NewHome) => boolean]>([
  [{ sort: 0, price: [], room: [], tag: '', sellState: [1, 2] }, (it) => it.sellStateDesc !== '售罄'],
  [{ sellState: '1', room: [2] }, (it) => it.sellStateDesc === '在售' && it.rooms === '/2/3'],
  [{ avgPrice: ['9000-99999'] }, (it) => it.averagePrice >= 9000],
  [{ price: ['0-80'] }, (it) => it.totalPrices > 0 && it.totalPrices <= 80],
  [{ activityEstate: true }, (it) => it.traits.includes('redEnvelope')],
  [{ activityType: '2' }, (it) => it.traits.includes('groupBuy')],
  [{ firstTime: 3 }, (it) => it.sellStateDesc === '在售' && it.daysOnSale <= 90],
  [{ area: ['140-99999'] }, (it) => it.maxBuildingArea >= 140],
  [{ tag: ['近学校'] }, (it) => it.tags.includes('近学校')],
])('%j finds exactly the projects that fit', async (query, fits) => {
  const expected = NEW_HOMES.filter((it) => it.cityCode === LESHAN.code && fits(it)).map(({ name }) => name);
  // Without this, a filter that finds nothing would agree with a predicate that fits nothing.
  expect(expected).not.toEqual([]);
  // Names are compared in sequence, so without a chosen order the search must keep that of the
  // seed.
  expect((await search(query)).map(({ name }) => name)).toEqual(expected);
});

test('every choice of the filter bar finds something, and every order is another', async () => {
  const { data } = await guest.get<Required<FilterOptions>>('/real/estate/customer/parameter', IN_CITY);
  // A range goes back as its two ends joined, as in 60-80.
  const queries = [
    ...(['price', 'avgPrice', 'area'] as const).flatMap((key) =>
      data[key].map(({ range }) => ({ [key]: [range.map(({ value }) => value).join('-')] })),
    ),
    ...(['room', 'sellState'] as const).flatMap((key) => data[key].map(({ value }) => ({ [key]: [value] }))),
    ...data.houseType.map(({ value }) => ({ propertyType: [value] })),
    ...data.tags.map((tag) => ({ tag: [tag] })),
  ];
  const found = await Promise.all(queries.map(search));
  // Comparing the queries themselves, not a count, makes a failure name the choices that found
  // nothing.
  expect(queries.filter((_, i) => found[i]?.length === 0)).toEqual([]);

  const orders = await Promise.all(data.sort.map(async ({ code }) => JSON.stringify(await search({ sort: code }))));
  // Two codes that gave the same sequence would be one string in the set and make it too small.
  expect(new Set(orders).size).toBe(data.sort.length);
});
