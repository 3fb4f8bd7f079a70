import type { Page } from '@playwright/test';
import type { AppDriver } from '../../e2e/support/AppDriver';
import type { Bench, Trial } from '../Bench';
import type { Figure } from '../figure';
import { shareOfSlowFrames } from '../frames';

const ESTATES = 5;
/** Down the whole table, to its last column, and back. */
const SWIPES = [{ yDistance: -1500 }, { xDistance: -280, x: 370 }, { yDistance: 1500 }, { xDistance: 280, x: 90 }];

interface Cell {
  text: string;
  width: number;
  height: number;
}

/** A comparison of five estates is scrolled on a slow machine. */
export async function comparison(bench: Bench): Promise<Figure[]> {
  // The app goes first in every round, so the bare table can have its very cells.
  let columns: Cell[][] = [];
  const scrolling = await bench.compare(async (trial) => {
    if (trial.subject === 'app') columns = await openComparison(trial.app);
    else await openBareTable(trial.app.page, columns);
    return scroll(trial);
  });
  return [
    { name: 'slow frames, scrolling five estates', unit: '%', ...scrolling('slowFrames'), atMostTimes: 1.2, below: 1 },
  ];
}

async function openComparison(app: AppDriver): Promise<Cell[][]> {
  const answer = await fetch(`${app.origin}/api/real/estate/customer/page/v2`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ cityCode: '156511100', page: 1, itemsPerPage: ESTATES }),
  });
  const { data } = await answer.json();
  await app.start();
  await app.open('estateComparisonInfo', { chooseEstateList: data });
  const columns = app.screen('estateComparisonInfo').getByTestId('column');
  await columns.nth(ESTATES - 1).waitFor();
  await app.settle();
  return columns.evaluateAll((all) =>
    all.map(({ children }) =>
      [...children].map((cell) => ({ text: cell.textContent, width: cell.clientWidth, height: cell.clientHeight })),
    ),
  );
}

/** A table of the browser's own, with a column for the labels, in a box as high as the app's. */
async function openBareTable(page: Page, columns: Cell[][]) {
  await page.goto('about:blank');
  await page.setContent(`
    <div style="position: absolute; inset: 295px 0 0; overflow: auto">
      <table border="1" style="width: max-content; border-collapse: collapse; font-size: 12px"></table>
    </div>`);
  await page.locator('table').evaluate((table: HTMLTableElement, columns) => {
    for (const [index, { height }] of columns[0]?.entries() ?? []) {
      const row = table.insertRow();
      for (const cell of [{ text: '参数', width: 80 }, ...columns.map((column) => column[index])]) {
        Object.assign(row.insertCell(), { textContent: cell?.text, width: cell?.width, height });
      }
    }
  }, columns);
}

async function scroll({ app: { page }, devtools, slowMachine }: Trial) {
  await slowMachine();
  // A browser without a screen does not scroll for a made-up finger.
  const gesture = { x: 200, y: 560, speed: 1000, gestureSourceType: 'mouse' } as const;
  const slowFrames = await shareOfSlowFrames(page, async () => {
    for (const swipe of SWIPES) {
      await devtools.send('Input.synthesizeScrollGesture', { ...gesture, ...swipe });
    }
  });
  return { slowFrames };
}
