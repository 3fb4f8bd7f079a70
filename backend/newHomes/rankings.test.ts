import { localBrokerage } from '#test/localBrokerage';
import { LESHAN } from '../seed/geography';

const { guest } = localBrokerage();
const HOUSES = '/real/customer/realhouse';
const ESTATES = '/house/customer/house/estate';
const [HIGHEST, LOWEST] = [1, -1];

type Row = Record<string, number | string>;

test.each([
  [`${HOUSES}/pickup`, {}, 'percent', LOWEST],
  [`${HOUSES}/page/v2`, { sort: 8, tradeType: 2 }, 'hotCount', HIGHEST],
  [`${HOUSES}/takeLook/rank`, {}, 'takeLookCount', HIGHEST],
  [`${HOUSES}/page/v2`, { days: 7, tradeType: 2 }, 'onSaleTime', HIGHEST],
  [`${ESTATES}/popular/rank`, {}, 'visitCount', HIGHEST],
  [`${ESTATES}/page/v3`, { sort: 3 }, 'dealCount', HIGHEST],
  [`${ESTATES}/hot/rank`, {}, 'percent', HIGHEST],
  [`${ESTATES}/page/v3`, { sort: 5 }, 'turnoverRate', HIGHEST],
  [`${ESTATES}/page/v3`, { tradeType: 6 }, 'sellWellRate', LOWEST],
])('the board %s %j of a district is ordered by %s', async (path, fields, metric, first) => {
  const ask = path.endsWith('pickup') ? guest.get : guest.post;
  const query = { ...fields, cityCode: LESHAN.code, area2: LESHAN.districts[0]?.code };
  const { data } = await ask<Row[] | { records: Row[] }>(path, query);
  const rows = Array.isArray(data) ? data : data.records;
  const figures = rows.map((row) => row[metric] ?? Number.NaN);

  expect(rows.map(({ area2 }) => area2)).toEqual(Array(10).fill('市中区'));
  expect(new Set(figures).size).toBeGreaterThan(1);
  expect(figures).toEqual(figures.toSorted((a, b) => first * (Number(a < b) - Number(a > b))));
});
