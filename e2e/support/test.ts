import { test as base, expect } from '@playwright/test';
import type { FastifyPluginAsync } from 'fastify';
import { type RunningBrokerage, startBrokerage } from '../../backend/server';
import { editionSettings } from '../../scripts/editions';
import { currentApp } from '../../scripts/serveApp';
import { AppDriver } from './AppDriver';

/** Every test gets a brokerage of its own, and fails when the app threw an error, missed a picture or called an unknown operation. */
export const test = base.extend<
  { app: AppDriver; server: RunningBrokerage },
  { edition: string | undefined; servedApp: FastifyPluginAsync }
>({
  /** The main one, unless a test extends this one with another name. */
  edition: [undefined, { scope: 'worker' }],

  servedApp: [
    async ({ edition }, use) => use(await currentApp(edition ? editionSettings(edition) : undefined)),
    { scope: 'worker', timeout: 600_000 },
  ],

  server: async ({ servedApp }, use) => {
    const server = await startBrokerage({ quiet: true, app: servedApp });
    await use(server);
    await server.close();
  },

  app: async ({ page, server, edition }, use) => {
    const app = new AppDriver(page, server.origin, edition);
    server.brokerage.on('unknownOperation', (call) => app.faults.push(`No such operation: ${call}`));
    await use(app);
    await page.close();
    expect(app.faults).toEqual([]);
  },
});

export { expect };
