import type { Page } from '@playwright/test';
import type { Bench, Trial } from '../Bench';
import type { Figure } from '../figure';

const A_HOUSE = /\d室/;
/** The home tab with its entries, which answer taps from the frame in which they are drawn; the bare app's list. */
const USABLE = { app: /二手房.*地图找房/, bare: A_HOUSE };

/** From opening the page until it can be used and until the first house is drawn, and what that costs. */
export async function start(bench: Bench): Promise<Figure[]> {
  const fast = await bench.compare(open);
  const slow = await bench.compare(async (trial) => {
    await Promise.all([trial.slowMachine(), trial.slowLine()]);
    return open(trial);
  });
  return [
    { name: 'first usable screen', unit: 'ms', ...fast('usable'), atMostTimes: 1.3 },
    { name: 'the same, slow machine and line', unit: 'ms', ...slow('usable'), atMostTimes: 1.3 },
    { name: 'first house row, slow machine and line', unit: 'ms', ...slow('firstHouse'), atMostTimes: 1.3 },
    { name: '  of it: company, city, top houses, pause', unit: 'ms', value: slow('preparation').value },
    { name: 'first bundle, compressed', unit: 'kB', ...fast('scripts'), atMostTimes: 1.5 },
    { name: 'memory', unit: 'MB', ...fast('memory') },
  ];
}

async function open({ subject, app: { page, origin }, devtools }: Trial) {
  await page.goto(origin, { waitUntil: 'commit' });
  const [usable, firstHouse] = await Promise.all([drawnAt(page, USABLE[subject]), drawnAt(page, A_HOUSE)]);

  const loads = await page.evaluate(() =>
    performance.getEntriesByType('resource').map((load): PerformanceResourceTiming => load.toJSON()),
  );
  const askedAt = (path: string) => loads.find(({ name }) => name.includes(path))?.startTime ?? Number.NaN;
  // Whatever has come before the screen stands, asked for by the page or by its scripts.
  const scripts = loads.filter(({ name, responseEnd }) => name.endsWith('.js') && responseEnd <= usable);

  await devtools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await devtools.send('Runtime.getHeapUsage');
  return {
    usable,
    firstHouse,
    preparation: askedAt('/realhouse/page/v2') - askedAt('/company/config'),
    scripts: scripts.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0) / 1000,
    memory: usedSize / 1e6,
  };
}

/** When the first frame with such a text had been drawn and the page was free again, by the page's clock. */
async function drawnAt(page: Page, text: RegExp): Promise<number> {
  const moment = await page.waitForFunction(
    (text) =>
      text.test(document.getElementById('root')?.textContent ?? '') &&
      new Promise((resolve) => setTimeout(() => resolve(performance.now()))),
    text,
  );
  return Number(await moment.jsonValue());
}
