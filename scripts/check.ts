import { ensureBrowser } from './browser';
import { checkReleaseBuild } from './releaseBuild';
import { command, runTool } from './tools';
import { buildWeb } from './webBuild';

/** Of a failed check so many of the last lines are shown. */
const CAUSE_LINES = 150;

const failures: string[] = [];

command(async () => {
  const [, , , , canRunInBrowser] = await Promise.all([
    check('types', () => runTool('tsc', ['--noEmit'])),
    check('lint and format', () => runTool('biome', ['ci', '--error-on-warnings', '--colors=off'])),
    check('unit tests', () => runTool('jest', ['--maxWorkers=50%'])),
    check('released bundles: Android, iOS, web', checkReleaseBuild),
    check('local web bundle and a browser', () => Promise.all([buildWeb(), ensureBrowser()]).then(() => '')),
  ]);
  // Alone, since these tests wait for real timers and a busy machine would make them lie.
  if (canRunInBrowser) await check('the app in a browser', () => runTool('playwright', ['test'], { APP_BUNDLER: '' }));

  if (failures.length > 0) throw new Error(failures.join('\n\n'));
  console.log('\nAll checks pass.');
});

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
    const cause = (error as Error).message.split('\n').filter((line) => !/^(PASS |\s+✓ )/.test(line));
    failures.push(`${cause.slice(-CAUSE_LINES).join('\n')}\n✗ Failed: ${name}`);
    return false;
  }
}
