/*
 * Gives a script the driver that the tests use, without the test runner: it obtains the app,
 * serves it from a brokerage, opens a page with phone settings on it and hands driver and
 * brokerage to the callback. Both are closed however the callback ends.
 */
import { chromium } from '@playwright/test';
import { type RunningBrokerage, startBrokerage } from '../../backend/server';
import { ensureBrowser, launchOptions } from '../../scripts/browser';
import { currentApp } from '../../scripts/serveApp';
import { AppDriver, PHONE } from './AppDriver';

interface Options {
  viewport?: { width: number; height: number };
  settings?: Record<string, string>;
}

/** For scripts: a browser and a fresh brokerage while `run` lasts. What the page complains of is printed. */
export async function withApp(
  run: (app: AppDriver, brokerage: RunningBrokerage) => Promise<void>,
  { viewport, settings }: Options = {},
) {
  await ensureBrowser();
  const served = await currentApp(settings, () => console.log('Building the app…'));
  const brokerage = await startBrokerage({ app: served });
  const browser = await chromium.launch(launchOptions());
  // `viewport` stands after the spread, so a caller's size replaces the one in PHONE while the
  // other settings stay.
  const page = await browser.newPage({ ...PHONE, viewport: viewport ?? PHONE.viewport });
  const app = new AppDriver(page, brokerage.origin, settings?.EXPO_PUBLIC_EDITION);
  page.on('console', (message) => {
    const isBundlersReload = /WebSocket connection to .*\/(hot|message)'/.test(message.text());
    if (message.type() === 'error' && !isBundlersReload) console.error(`page: ${message.text().slice(0, 800)}`);
  });

  try {
    await run(app, brokerage);
  } finally {
    // Faults are only printed, so they don't make a script fail; an error from `run` still reaches
    // the caller after the closing.
    for (const fault of app.faults) console.error(`page: ${fault.slice(0, 800)}`);
    await browser.close();
    await brokerage.close();
  }
}
