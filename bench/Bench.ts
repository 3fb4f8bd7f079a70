import { type Browser, type CDPSession, chromium } from '@playwright/test';
import { startBrokerage } from '../backend/server';
import { AppDriver, PHONE } from '../e2e/support/AppDriver';
import { ensureBrowser, launchOptions } from '../scripts/browser';
import { serveBuild } from '../scripts/serveApp';
import { buildWeb } from '../scripts/webBuild';
import { median } from './median';

const RUNS = 5;

/** The app, or the bare app of the same tools that it is measured against. */
export type Subject = 'app' | 'bare';

export interface Trial {
  subject: Subject;
  app: AppDriver;
  devtools: CDPSession;
  /** From now on the processor is four times slower. */
  slowMachine(): Promise<void>;
  /** From now on the line carries 1.6 Mbit/s with 150 ms delay. */
  slowLine(): Promise<void>;
}

interface Stage {
  browser: Browser;
  servers: Record<Subject, { origin: string; close(): Promise<void> }>;
}

/** Both apps, each with a brokerage of the same seed, and the browser that opens them. They wait for the first measure. */
export class Bench {
  private stage?: Promise<Stage>;

  /** The medians of what `measure` gives for each of the two. They take turns, so that both meet the same noise. */
  async compare<Name extends string>(measure: (trial: Trial) => Promise<Record<Name, number>>) {
    const results = await this.repeat(['app', 'bare'], measure);
    return (name: Name) => ({ value: medianOf(results.app, name), bare: medianOf(results.bare, name) });
  }

  /** The medians of what `measure` gives for the app alone. */
  async time<Name extends string>(measure: (trial: Trial) => Promise<Record<Name, number>>) {
    const results = await this.repeat(['app'], measure);
    return (name: Name) => ({ value: medianOf(results.app, name) });
  }

  /** One run of the app, for what takes long and does not vary with the machine. */
  once<Result>(measure: (trial: Trial) => Promise<Result>): Promise<Result> {
    return this.inNewPage('app', measure);
  }

  async close(): Promise<void> {
    const stage = await this.stage;
    if (stage) await Promise.all([stage.browser.close(), stage.servers.app.close(), stage.servers.bare.close()]);
  }

  private async repeat<Result>(subjects: Subject[], measure: (trial: Trial) => Promise<Result>) {
    const results: Record<Subject, Result[]> = { app: [], bare: [] };
    // The first round only warms the servers' caches.
    for (let round = 0; round <= RUNS; round++) {
      for (const subject of subjects) {
        const result = await this.inNewPage(subject, measure);
        if (round > 0) results[subject].push(result);
      }
    }
    return results;
  }

  private async inNewPage<Result>(subject: Subject, measure: (trial: Trial) => Promise<Result>): Promise<Result> {
    this.stage ??= openStage();
    const { browser, servers } = await this.stage;
    const context = await browser.newContext(PHONE);
    try {
      const page = await context.newPage();
      // tsx names functions through this helper, also those that are sent into the page.
      await page.addInitScript('globalThis.__name = (it) => it');
      const devtools = await context.newCDPSession(page);
      const line = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 94_000 };
      return await measure({
        subject,
        app: new AppDriver(page, servers[subject].origin),
        devtools,
        slowMachine: async () => void (await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })),
        slowLine: async () => {
          await devtools.send('Network.enable');
          await devtools.send('Network.emulateNetworkConditions', line);
        },
      });
    } finally {
      await context.close();
    }
  }
}

async function openStage(): Promise<Stage> {
  console.log('  Building the app and the bare app…');
  const serve = async (settings: Record<string, string>) =>
    startBrokerage({ quiet: true, app: serveBuild(await buildWeb(settings)) });
  const [app, bare] = await Promise.all([serve({}), serve({ CORVEL_BARE: '1' }), ensureBrowser()]);
  return { browser: await chromium.launch(launchOptions()), servers: { app, bare } };
}

function medianOf<Name extends string>(results: Record<Name, number>[], name: Name): number {
  return median(results.map((result) => result[name]));
}
