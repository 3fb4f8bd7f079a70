/*
 * Finds the browser that the tests drive and, if there is none, tries to install one. Both the
 * launch options and the installer rely on one search over the disk, which is repeated after the
 * attempts, so an installation counts only if its file can be found.
 */
import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { chromium, type LaunchOptions } from '@playwright/test';
import { runTool } from './tools';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const USUAL_PLACES = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
  'C:\\Program Files (x86)\\Google\\Chrome\\Application\\chrome.exe',
];

/** How tests, screenshots and measurements start their browser. The microphone it offers plays a tone. */
export function launchOptions(): LaunchOptions {
  return {
    executablePath: installedBrowser(),
    args: [
      '--disable-quic',
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
      '--allow-loopback-in-peer-connection',
    ],
  };
}

/** Makes sure that there is a browser: an installed one, else the system's package, else Playwright's download. */
export async function ensureBrowser(): Promise<void> {
  if (installedBrowser()) return;
  console.log('Installing a browser…');
  // The package manager needs root, and Windows has no getuid, hence the optional call.
  if (process.getuid?.() === 0) {
    spawnSync('apt-get update && apt-get install -y chromium fonts-noto-cjk', {
      shell: true,
      stdio: 'ignore',
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    });
  }
  // A failed download is swallowed here because the check below ends with a message that says what
  // to do.
  if (!installedBrowser()) await runTool('playwright', ['install', 'chromium']).catch(() => {});
  if (!installedBrowser()) {
    throw new Error(
      'No browser was found and none could be installed. Install Chrome or Chromium, or name one in CHROME_PATH.',
    );
  }
}

function installedBrowser(): string | undefined {
  const onPath = String(process.env.PATH)
    .split(delimiter)
    .flatMap((folder) => NAMES.map((name) => join(folder, name)));
  // The first existing file wins, so CHROME_PATH goes before all else; unset or pointing nowhere,
  // it is passed over.
  const candidates = [process.env.CHROME_PATH, ...onPath, ...USUAL_PLACES, chromium.executablePath()];
  return candidates.find((path) => path && existsSync(path));
}
