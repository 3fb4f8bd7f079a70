import { test as base, expect } from '@playwright/test';
import type { FastifyPluginAsync } from 'fastify';
import { type RunningBrokerage, startBrokerage } from '../../backend/server';
import { currentApp } from '../../scripts/serveApp';
import { AppDriver } from './AppDriver';

/** Every test gets a brokerage of its own, and fails when the app threw an error, missed a picture or called an unknown operation. */
export const test = base.extend<{ app: AppDriver; server: RunningBrokerage }, { servedApp: FastifyPluginAsync }>({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads from this pattern which fixtures are needed
  servedApp: [async ({}, use) => use(await currentApp()), { scope: 'worker' }],

  server: async ({ servedApp }, use) => {
    const server = await startBrokerage({ quiet: true, app: servedApp });
    await use(server);
    await server.close();
  },

  app: async ({ page, server }, use) => {
    const app = new AppDriver(page, server.origin);
    server.brokerage.on('unknownOperation', (call) => app.faults.push(`No such operation: ${call}`));
    await use(app);
    await page.close();
    expect(app.faults).toEqual([]);
  },
});

export { expect };
