import { test as base, expect } from '@playwright/test';
import type { FastifyPluginAsync } from 'fastify';
import { startBrokerage } from '../../backend/server';
import { currentApp } from '../../scripts/serveApp';
import { AppDriver } from './AppDriver';

/** Every test gets a brokerage of its own, and fails when the app threw an error or missed a picture. */
export const test = base.extend<{ app: AppDriver }, { servedApp: FastifyPluginAsync }>({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads from this pattern which fixtures are needed
  servedApp: [async ({}, use) => use(await currentApp()), { scope: 'worker' }],

  app: async ({ page, servedApp }, use) => {
    const brokerage = await startBrokerage({ quiet: true, app: servedApp });
    const app = new AppDriver(page, brokerage.origin);
    await use(app);
    await page.close();
    await brokerage.close();
    expect(app.faults).toEqual([]);
  },
});

export { expect };
