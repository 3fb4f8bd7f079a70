import type { Bench, Trial } from '../Bench';
import type { Figure } from '../figure';

/** From opening the page until the first house is drawn, and what that costs. */
export async function start(bench: Bench): Promise<Figure[]> {
  const fast = await bench.compare(openUntilFirstHouse);
  const slow = await bench.compare(async (trial) => {
    await Promise.all([trial.slowMachine(), trial.slowLine()]);
    return openUntilFirstHouse(trial);
  });
  return [
    { name: 'first usable screen', unit: 'ms', ...fast('firstHouse'), atMostTimes: 1.3 },
    { name: 'first house row, slow machine and line', unit: 'ms', ...slow('firstHouse'), atMostTimes: 1.3 },
    { name: 'first bundle, compressed', unit: 'kB', ...fast('bundle'), atMostTimes: 1.5 },
    { name: 'memory', unit: 'MB', ...fast('memory') },
  ];
}

async function openUntilFirstHouse({ app: { page, origin }, devtools }: Trial) {
  await page.goto(origin, { waitUntil: 'commit' });
  const drawn = await page.waitForFunction(() => /\d室/.test(document.body?.textContent ?? '') && performance.now());
  const firstHouse = Number(await drawn.jsonValue());

  const bundle = await page.evaluate(() => {
    const inPage = [...document.querySelectorAll<HTMLScriptElement>('script[defer]')].map(({ src }) => src);
    const loads = inPage.flatMap((src) => performance.getEntriesByName(src) as PerformanceResourceTiming[]);
    return loads.reduce((sum, load) => sum + load.encodedBodySize, 0) / 1000;
  });

  await devtools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await devtools.send('Runtime.getHeapUsage');
  return { firstHouse, bundle, memory: usedSize / 1e6 };
}
