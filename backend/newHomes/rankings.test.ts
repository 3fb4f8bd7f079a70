/*
 * Checks that the boards are really in order and that the agents' chat cards agree with them. The
 * first test asks each board for one district and compares the figures with a sorted copy of
 * themselves. The second builds a card straight from the brokerage, then asks the board behind it
 * through the operation and expects the same leader.
 */
import { localBrokerage } from '#test/localBrokerage';
import { accountOfMobile } from '../accounts/accounts';
import { CARDS } from '../im/cards/cards';
import { marketOf } from '../market';
import { DEMO_CUSTOMER } from '../seed/customers';
import { LESHAN } from '../seed/geography';

const { brokerage, guest } = localBrokerage();
const HOUSES = '/real/customer/realhouse';
const ESTATES = '/house/customer/house/estate';
/**
 * Factors for the comparison below: 1 puts the larger figure first, -1 the smaller.
 */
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
  // The district is asked for by its code, while the rows carry its name in `area2`.
  const query = { ...fields, cityCode: LESHAN.code, area2: LESHAN.districts[0]?.code };
  const { data } = await ask<Row[] | { records: Row[] }>(path, query);
  // Some boards answer with bare rows and others with a page that holds them in `records`.
  const rows = Array.isArray(data) ? data : data.records;
  const figures = rows.map((row) => row[metric] ?? Number.NaN);

  expect(rows.map(({ area2 }) => area2)).toEqual(Array(10).fill('市中区'));
  // Equal figures are in order whichever way they are sorted, and a metric missing from each row
  // would give nothing but NaN. Two different values rule out both.
  expect(new Set(figures).size).toBeGreaterThan(1);
  // Compares with `<` and `>` because a figure may be text, where subtraction would fail. For 5
  // and 8 with HIGHEST the result is 1, so 8 goes first.
  expect(figures).toEqual(figures.toSorted((a, b) => first * (Number(a < b) - Number(a > b))));
});

test.each([
  ['新上榜', `${HOUSES}/page/v2`, { days: 7, tradeType: 2 }],
  ['看房报告', `${HOUSES}/takeLook/rank`, {}],
  ['成交榜', `${ESTATES}/page/v3`, { sort: 3 }],
] as const)("the agents' card %s names who leads the board behind it", async (name, path, fields) => {
  const customer = accountOfMobile(brokerage(), DEMO_CUSTOMER.phone);
  const agent = marketOf(brokerage()).agents.find(({ cityCode }) => cityCode === LESHAN.code);
  if (!customer || !agent) throw new Error('The seed lacks somebody');
  const card = CARDS[name]({ brokerage: brokerage(), customer, agent, time: brokerage().now() });
  const { cityCode, companyGuid } = agent;
  // The agent's own city and company are sent, so that the board covers the same houses as the
  // card.
  const { data } = await guest.post<{ records: Row[] }>(path, { ...fields, cityCode, companyGuid });
  // The cover image is set aside and not compared. The row may have more fields than the card,
  // which `toMatchObject` allows.
  const [{ coverImage, ...first }] = JSON.parse(card?.extension ?? '').houseData;
  expect(data.records[0]).toMatchObject(first);
});
