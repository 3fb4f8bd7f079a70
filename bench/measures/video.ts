import type { Page } from '@playwright/test';
import { flick } from '../../e2e/video/films';
import type { Bench, Trial } from '../Bench';
import type { Figure } from '../figure';
import { median } from '../median';
import { lookAround } from '../moments';

const TIMED_SWIPES = 5;
/** Nobody swipes on sooner. The film after the next loads meanwhile. */
const WATCHING_MS = 1000;
const WARM_UP_FILMS = 20;
const FILMS = 200;
/** The city has fewer than 200 films, so the swipes turn round after so many. */
const TURN_ROUND_AFTER = 55;

/** From the end of a swipe to the next film's first moving picture on a slow machine, and what 200 films leave behind. */
export async function video(bench: Bench): Promise<Figure[]> {
  const swiping = await bench.time(timeSwipes);
  const { growth } = await bench.once(watchManyFilms);
  return [
    { name: 'a swipe until the next film moves', unit: 'ms', ...swiping('moves'), below: 200 },
    { name: `memory gained over ${FILMS} films`, unit: 'MB', value: growth, below: 5 },
  ];
}

async function openFeed({ app }: Trial): Promise<Page> {
  await app.start();
  await lookAround(app);
  // A browser plays no sound before the first tap.
  await app.tab('首页').tap();
  await app.open('videoList');
  await app.screen('videoList').getByTestId('house-teaser').waitFor();
  await app.settle();
  return app.page;
}

async function timeSwipes(trial: Trial) {
  const page = await openFeed(trial);
  await trial.slowMachine();
  const times: number[] = [];
  while (times.length < TIMED_SWIPES) {
    await page.waitForTimeout(WATCHING_MS);
    const watch = await page.evaluateHandle(watchNextFilm);
    await flick(page);
    times.push(await watch.evaluate(({ ms }) => ms));
  }
  return { moves: median(times) };
}

/** Runs in the page: the time from the lifting of the finger until the last of the films shows a frame after its first. */
function watchNextFilm() {
  const next = [...document.querySelectorAll('video')].at(-1);
  let liftedAt = Number.NaN;
  addEventListener('pointerup', ({ timeStamp }) => (liftedAt = timeStamp), { once: true, capture: true });
  const ms = new Promise<number>((resolve) => {
    const look: VideoFrameRequestCallback = (_, { mediaTime, presentationTime }) =>
      mediaTime > 0 ? resolve(presentationTime - liftedAt) : next?.requestVideoFrameCallback(look);
    next?.requestVideoFrameCallback(look);
  });
  return { ms };
}

async function watchManyFilms(trial: Trial) {
  const page = await openFeed(trial);
  const heap = async () => {
    await trial.devtools.send('HeapProfiler.collectGarbage');
    return (await trial.devtools.send('Runtime.getHeapUsage')).usedSize / 1e6;
  };
  let before = 0;
  for (let film = 0; film < WARM_UP_FILMS + FILMS; film++) {
    if (film === WARM_UP_FILMS) before = await heap();
    const shown = await page.getByTestId('house-teaser').textContent();
    await page.keyboard.press(Math.floor(film / TURN_ROUND_AFTER) % 2 ? 'ArrowUp' : 'ArrowDown');
    await page.waitForFunction(
      (shown) =>
        document.querySelector('[data-testid="house-teaser"]')?.textContent !== shown &&
        [...document.querySelectorAll('video')].some((video) => !video.paused && video.currentTime > 0),
      shown,
    );
  }
  return { growth: (await heap()) - before };
}
