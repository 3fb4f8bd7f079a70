import { defineConfig } from '@playwright/test';
import { PHONE } from './e2e/support/AppDriver';
import { launchOptions } from './scripts/browser';

// The workers inherit it, so runs side by side keep their traces apart.
process.env.E2E_RUN ??= String(process.pid);

const phones = ['android', 'ios'].flatMap((system) =>
  ['390x844', '360x640'].map((size) => ({
    name: `${system} ${size}`,
    testDir: 'test/phones',
    // Every phone is started once, for all screens.
    fullyParallel: false,
  })),
);

export default defineConfig({
  projects: [{ name: 'browser', testDir: 'e2e' }, ...phones],
  testMatch: '**/*.test.ts',
  outputDir: `.build/e2e/${process.env.E2E_RUN}`,
  globalSetup: './e2e/support/prepare.ts',
  fullyParallel: true,
  forbidOnly: Boolean(process.env.CI),
  // These tests run on real timers. One that passes only the second time is reported as flaky, by its name.
  retries: process.env.CI ? 1 : 0,
  reporter: 'list',
  timeout: 90_000,
  expect: { timeout: 15_000 },
  use: { ...PHONE, launchOptions: launchOptions(), screenshot: 'only-on-failure', actionTimeout: 20_000 },
});
