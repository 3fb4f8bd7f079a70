/*
 * Measures two things on the map: how smoothly it pans under many markers, and how soon markers
 * appear after a district is tapped. Panning is compared between the app's example page and a
 * plain Leaflet page built here from the same markers, centre and zoom. The district trial runs in
 * the app alone and is held against the duration of its own network request. In both, the machine
 * and the line are slowed only once the map is ready.
 */
import type { Page } from '@playwright/test';
import type * as Leaflet from 'leaflet';
import { CROWDED_MARKERS, CROWDED_START } from '../../src/app/examples/crowdedMarkers';
import { MAP_CSS } from '../../src/ui/map/canvas/mapCss';
import type { Bench, Trial } from '../Bench';
import type { Figure } from '../figure';
import { shareOfSlowFrames } from '../frames';
import { lookAround, lookOutFor } from '../moments';

/**
 * Exists only in the page, once the script tag has been added, so it can be used only inside
 * functions that the page evaluates.
 */
declare const L: typeof Leaflet;

/** Panning a crowded map, and how long the map search takes to show the estates it has asked for. */
export async function map(bench: Bench): Promise<Figure[]> {
  const panning = await bench.compare(panCrowdedMap);
  // One trial yields both numbers: the bare value is the request's duration, not a run of another
  // app.
  const loading = await bench.time(enterDistrict);
  return [
    { name: 'slow frames, panning over 300 markers', unit: '%', ...panning('slowFrames'), atMostTimes: 1.2, below: 1 },
    {
      name: 'markers shown, against their request alone',
      unit: 'ms',
      ...loading('shown'),
      bare: loading('request').value,
      atMostTimes: 1.2,
    },
  ];
}

async function panCrowdedMap({ subject, app, slowMachine, slowLine }: Trial) {
  const { page } = app;
  if (subject === 'app') {
    await app.start();
    await app.open('examples', { page: 'crowdedMap' });
  } else {
    await openBareMap(page, app.origin);
  }
  // Markers may lie outside the view, so it is enough that the last one is in the document.
  await page.locator('.marker').last().waitFor({ state: 'attached' });
  await lookAround(app);
  await Promise.all([slowMachine(), slowLine()]);

  const slowFrames = await shareOfSlowFrames(page, async () => {
    // The directions add up to nought, so the drags cancel out and the map ends about where it
    // began. Direction 1 goes from x 75 to 315 and y 450 to 530, in 40 steps of 6 points across.
    for (const direction of [1, -1, -1, 1]) {
      await page.mouse.move(195 - 120 * direction, 450);
      await page.mouse.down();
      await page.mouse.move(195 + 120 * direction, 450 + 80 * direction, { steps: 40 });
      await page.mouse.up();
    }
  });
  return { slowFrames };
}

/** Leaflet alone, with the same tiles and labels that look the same. */
async function openBareMap(page: Page, origin: string) {
  const body = `<style>${MAP_CSS}</style><div id="map" style="position: absolute; inset: 51px 0 0"></div>`;
  // Answered under the app's own origin, so that the relative tile address below leads to the same
  // server as the app's.
  await page.route('**/bare-map', (route) => route.fulfill({ contentType: 'text/html; charset=utf-8', body }));
  await page.goto(`${origin}/bare-map`);
  await page.unroute('**/bare-map');
  await page.addScriptTag({ path: require.resolve('leaflet') });
  await page.evaluate(
    ({ markers, target, zoom }) => {
      const bare = L.map('map', { center: target, zoom, zoomControl: false, attributionControl: false });
      L.tileLayer('/map/tiles/{z}/{x}/{y}.png').addTo(bare);
      for (const { at, text } of markers) {
        const parts = `<span class="ground"><span class="text">${text}</span></span><span class="arrow"></span>`;
        const html = `<button class="marker look-pill">${parts}</button>`;
        L.marker(at, { icon: L.divIcon({ html, className: '', iconSize: [0, 0] }), keyboard: false }).addTo(bare);
      }
    },
    { markers: CROWDED_MARKERS, ...CROWDED_START },
  );
}

async function enterDistrict({ app, slowMachine, slowLine }: Trial) {
  const { page } = app;
  await app.start();
  await app.open('mapHouse');
  await app.screen('mapHouse').getByRole('button', { name: '乐山', exact: true }).click();
  // Forgets the requests made so far, so that the search below finds the one caused by the tap on
  // the district.
  await page.evaluate(() => performance.clearResourceTimings());
  await lookAround(app);
  await Promise.all([slowMachine(), slowLine()]);

  // Set before the tap, and while no such label is shown, or it would throw.
  const drawnAt = await lookOutFor(page, { within: 'button.look-pill', text: '套' });
  await app
    .screen('mapHouse')
    .getByRole('button', { name: /市中区/ })
    .click();
  const shownAt = await drawnAt();
  // The moment of drawing and the request's start are both on the page's clock, so they can be
  // subtracted. A request from 5,000 that lasts 400 ms, with markers drawn at 5,460, gives 460
  // against 400, or 1.15 times.
  return page.evaluate((shownAt) => {
    const request = performance.getEntriesByType('resource').find(({ name }) => name.includes('/map/findEstate?'));
    if (!request) throw new Error('The map asked for no estates');
    return { request: request.duration, shown: shownAt - request.startTime };
  }, shownAt);
}
