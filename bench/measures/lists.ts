/*
 * Measures the list of houses for sale in two separate trials, one that opens and filters it and
 * one that scrolls a list made long by a substituted answer. Each trial starts the app, lets it
 * come to rest and returns named numbers, which the exported function turns into figures. The
 * machine is slowed only after the preparations, so that these don't count. The watches for a
 * sight have to be set before the action that brings it.
 */
import type { RealHouse } from '#/core/records/house';
import type { Bench, Trial } from '../Bench';
import type { Figure } from '../figure';
import { shareOfSlowFrames } from '../frames';
import { lookAround, lookOutFor, type Sight, timeOpening, timeTap } from '../moments';

const SALE_LIST = '[data-testid="screen-sellHouseList"]';
const HOUSES = '/api/real/customer/realhouse/page/v2';
const LONG_LIST = 1000;

const firstRow = (text: string): Sight => ({ within: `${SALE_LIST} [data-row="0"]`, text });

/** The list of houses for sale on a slow machine: opening, filtering and scrolling it. */
export async function lists(bench: Bench): Promise<Figure[]> {
  // Each comparison gives a function that looks up a figure by the name under which the trial
  // returned it.
  const taps = await bench.compare(openAndFilter);
  const scrolling = await bench.compare(scrollLongList);
  return [
    { name: 'tap to the first house of a list, slow line', unit: 'ms', ...taps('firstHouse'), atMostTimes: 1.2 },
    { name: '  of it: until its screen stands', unit: 'ms', ...taps('screen') },
    { name: 'filter to its first result, slow line', unit: 'ms', ...taps('result'), atMostTimes: 1.2 },
    { name: 'opening the filter panel', unit: 'ms', value: taps('panel').value, below: 100 },
    {
      name: 'slow frames, scrolling in 1,000 houses',
      unit: '%',
      ...scrolling('slowFrames'),
      atMostTimes: 1.2,
      below: 1,
    },
  ];
}

async function openAndFilter({ subject, app, slowMachine, slowLine }: Trial) {
  const { page } = app;
  await app.start();
  await lookAround(app);
  await Promise.all([slowMachine(), slowLine()]);

  // Both watches must stand before the list opens, since a sight that is already there makes them
  // throw.
  const houseDrawnAt = await lookOutFor(page, firstRow('室'));
  const screenDrawnAt = await lookOutFor(page, { within: `${SALE_LIST} [data-testid="list"]`, text: '' });
  const firstHouse = await timeOpening(page, 'sellHouseList', {}, firstRow('室'));
  // The watches share the page's clock, so their difference is the wait between screen and house.
  // With the house at 5,900, the screen at 5,300 and 900 ms to the house, the screen took 300 ms.
  const screen = firstHouse - ((await houseDrawnAt()) - (await screenDrawnAt()));
  await app.settle();

  // Stays NaN unless the subject is the app, as only there is a panel opened and an option picked
  // before the confirming tap. This is why its figure takes the value alone.
  let panel = Number.NaN;
  if (subject === 'app') {
    panel = await timeTap(app.button('sellHouseList', '户型'), { within: '[role="dialog"]', text: '一室' });
    await page.getByRole('dialog').getByText('一室').click();
    await app.settle();
  }
  const result = await timeTap(page.getByRole('button', { name: '确定' }), firstRow('1室'));
  return { firstHouse, screen, panel, result };
}

/** A brisk scroll in the middle of the list, past pictures that the browser has not seen yet. */
async function scrollLongList({ app, devtools, slowMachine }: Trial) {
  const { page } = app;
  await app.start();
  await lookAround(app);

  const records = await manyHouses(app.origin);
  // Whichever page is asked for, the answer holds all 1,000 records. The route is lifted once the
  // first house is drawn.
  await page.route(`**${HOUSES}`, (route) => route.fulfill({ json: { code: 0, data: { records } } }));
  await timeOpening(page, 'sellHouseList', {}, firstRow('室'));
  await page.unroute(`**${HOUSES}`);
  const list = page.locator(`${SALE_LIST} [data-testid="list"]`);
  const from = await list.evaluate((list) => {
    list.scrollTop = list.scrollHeight / 2;
    return list.scrollTop;
  });
  // The jump to the middle causes work of its own, which has to end before frames are counted.
  await app.settle();
  await slowMachine();

  const gesture = { x: 195, y: 700, yDistance: -6000, speed: 1500, gestureSourceType: 'mouse' } as const;
  const slowFrames = await shareOfSlowFrames(page, () => devtools.send('Input.synthesizeScrollGesture', gesture));
  const scrolled = (await list.evaluate((list) => list.scrollTop)) - from;
  // A list that stood still would have hardly any slow frames and look excellent, so less than
  // 3,000 of the 6,000 points fails the trial.
  if (scrolled < -gesture.yDistance / 2) throw new Error(`The list has moved by ${scrolled} points only`);
  return { slowFrames };
}

/** The market holds fewer, so they repeat. */
async function manyHouses(origin: string): Promise<RealHouse[]> {
  const body = JSON.stringify({ cityCode: '156511100', tradeType: 2, page: 1, itemsPerPage: LONG_LIST });
  const answer = await fetch(origin + HOUSES, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body,
  });
  const houses: RealHouse[] = (await answer.json()).data.records;
  // The new guid comes after the spread and so replaces the copied one, keeping repeated rows
  // distinct. With 300 houses, place 300 copies house 0 as "house-300". With none, the records
  // would hold a guid only.
  return Array.from({ length: LONG_LIST }, (_, place) => ({
    ...houses[place % houses.length],
    guid: `house-${place}`,
  }));
}
