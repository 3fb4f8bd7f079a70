/*
 * Runs the project's checks and gathers their failures into one error at the end, so that one
 * failure does not hide the others. What can share the machine runs at once; the runs that a busy
 * machine would disturb come afterwards. The checks go through one wrapper, which times them,
 * prints a mark and answers with true or false, and the browser tests start only if the local
 * bundles and a browser are ready.
 */
import { screensByRoom } from '../src/app/screens';
import { ensureBrowser } from './browser';
import { checkNativeProjects } from './nativeProjects';
import { buildScript } from './phone/bundle';
import { checkReleaseBuild } from './releaseBuild';
import { foldersOf } from './rooms';
import { command, runTool } from './tools';
import { buildWeb } from './webBuild';

/** Of a failed check so many of the last lines are shown. */
const CAUSE_LINES = 150;

const failures: string[] = [];

/** `npm test` checks everything, `npm test -- orders` one folder of the app. */
command(async () => {
  const [folder] = process.argv.slice(2);
  await (folder ? checkFolder(folder) : checkAll());

  if (failures.length > 0) throw new Error(failures.join('\n\n'));
  console.log('\nAll checks pass.');
});

async function checkAll(): Promise<void> {
  // Only the first answer is needed here; the others have already left their causes in the shared
  // list.
  const [canRunInBrowser] = await Promise.all([
    checkLocalBuilds(),
    checkTypes(),
    checkLint([]),
    check('nothing unused', () => runTool('knip', ['--no-progress', '--include=files,exports,types'])),
    check('unit tests', () => runTool('jest', ['--maxWorkers=50%', '--silent'])),
    check('released bundles: Android, iOS, web', checkReleaseBuild),
    check('native projects of every edition', checkNativeProjects),
  ]);
  await checkSoaks();
  if (canRunInBrowser) await checkRunning('the app in a browser, on Android and on iOS', []);
}

async function checkFolder(name: string): Promise<void> {
  const { code, browserTests } = foldersOf(name);
  // A folder without browser tests builds nothing, and the false in this place also ends the
  // function below.
  const [canRunInBrowser] = await Promise.all([
    browserTests.length > 0 && checkLocalBuilds(),
    checkTypes(),
    checkLint([...code, ...browserTests]),
    check('unit tests', () => runTool('jest', ['--maxWorkers=2', '--silent', ...code])),
  ]);
  if (!canRunInBrowser) return;
  await checkRunning('its tests in a browser', browserTests);
  if (name in screensByRoom) {
    // For a folder named orders, the pattern picks the titles that hold "screen of orders ",
    // "screens of orders " or "room orders:".
    const everyScreen = ['e2e/app/', 'test/phones/', '--grep', `screens? of ${name} |room ${name}:`];
    await checkRunning('each of its screens, in a browser, on Android and on iOS', everyScreen);
  }
}

function checkTypes(): Promise<boolean> {
  return check('types', () => runTool('tsc', ['--noEmit']));
}

function checkLint(paths: string[]): Promise<boolean> {
  return check('lint and format', () => runTool('biome', ['ci', '--error-on-warnings', '--colors=off', ...paths]));
}

function checkLocalBuilds(): Promise<boolean> {
  const builds = [buildWeb(), buildScript('android'), buildScript('ios')];
  // The builds are already running at this point. Their results are dropped for an empty text,
  // since the wrapper searches a string for totals.
  return check('local bundles and a browser', () => Promise.all([...builds, ensureBrowser()]).then(() => ''));
}

/** Run it alone: these tests wait for real timers, and a busy machine would make them lie. */
function checkRunning(name: string, tests: string[]): Promise<boolean> {
  return check(name, () => runTool('playwright', ['test', ...tests], { APP_BUNDLER: '' }));
}

/** Short runs of `npm run soak` and `npm run soak:pay`. On a busy machine they would lie, too. */
function checkSoaks(): Promise<unknown> {
  return Promise.all([
    check('messages over bad lines', () => runTool('tsx', ['bench/soak/main.ts', '200'])),
    check('payments over bad lines', () => runTool('tsx', ['bench/payments/main.ts', '200', 'check'])),
  ]);
}

/**
 * Turns a failure of run into false and an entry in the list instead of a rejection, so
 * Promise.all in the callers waits for the other checks.
 */
async function check(name: string, run: () => Promise<string>): Promise<boolean> {
  const startedAt = Date.now();
  const report = (mark: string) => console.log(`${mark} ${name} (${Math.round((Date.now() - startedAt) / 1000)} s)`);
  try {
    const output = await run();
    report('✓');
    for (const total of output.match(/^(Tests: .*|\s*\d+ (passed|flaky).*|\s*✘ .*)$/gm) ?? [])
      console.log(`    ${total.trim()}`);
    return true;
  } catch (error) {
    report('✗');
    // Lines about passed tests are dropped first, so that the last 150 lines are spent on the
    // failures.
    const cause = (error as Error).message.split('\n').filter((line) => !/^(PASS |\s+✓ )/.test(line));
    failures.push(`${cause.slice(-CAUSE_LINES).join('\n')}\n✗ Failed: ${name}`);
    return false;
  }
}
