/*
 * Checks as a guest that the answers for the map agree with the lists and the seed. Counts per
 * region are compared with the lists of the same region, each estate is looked up again at its own
 * position, and facilities are measured from the place asked for.
 */
import type { Estate, PublicFacility, RegionCount } from '#/core/records/estate';
import { localBrokerage } from '#test/localBrokerage';
import { CITIES, LESHAN } from '../seed/geography';
import { metresBetween } from '../seed/places';
import { onMap } from './positions';

type Page<Row> = { records: Row[] };

const { guest } = localBrokerage();
/**
 * One page stands for the whole list as long as that has no more than a thousand rows.
 */
const ALL = { page: 1, itemsPerPage: 1000 };

test.each(CITIES)('the counts on the map of $name are the lengths of its lists', async ({ code: cityCode }) => {
  const { data: counts } = await guest.get<RegionCount[]>('/real/estate/customer/map/findEstateArea', { cityCode });
  // Without a region that has all three kinds, the comparisons below could pass on zeros alone.
  expect(counts.some(({ saleCount, rentCount, newEstateCount }) => saleCount && rentCount && newEstateCount)).toBe(
    true,
  );

  for (const { value: region, ...count } of counts) {
    const houses = async (tradeType: number) =>
      (await guest.post<{ total: number }>('/real/customer/realhouse/page/v2', { cityCode, region, tradeType })).data
        .total;
    const projects = await guest.post<unknown[]>('/real/estate/customer/page/v2', { ...ALL, cityCode, area2: region });
    // `region` was taken out of `count` above; fields beyond these three are ignored.
    expect(count).toMatchObject({
      saleCount: await houses(2),
      rentCount: await houses(1),
      newEstateCount: projects.data.length,
    });
  }
});

test('every estate is the first one found at its own place on the map', async () => {
  const find = async (query: object) =>
    (await guest.get<Page<Estate>>('/house/customer/house/estate/map/findEstate', { cityCode: LESHAN.code, ...query }))
      .data.records;
  for (const { guid, lng = 0, lat = 0 } of await find(ALL)) {
    // Estates come back in the seed's coordinates, but a search expects the map's, hence `onMap`.
    expect((await find({ ...onMap([lng, lat]), distant: 3 }))[0]?.guid).toBe(guid);
  }
});

test('public facilities lie around the place asked for, and need one', async () => {
  const ask = (query: object) => guest.get<Page<PublicFacility>>('/house/customer/publicsupport', { ...ALL, ...query });
  const { records } = (await ask(onMap(LESHAN.centre))).data;
  expect(records.length).toBeGreaterThan(10);
  // The reach is 1500 m; ten more allow for rounding and for converting the centre there and back.
  for (const { lng = 0, lat = 0 } of records) expect(metresBetween(LESHAN.centre, [lng, lat])).toBeLessThan(1510);
  expect((await ask({})).message).toBe('缺少位置信息');
});
