import { join } from 'node:path';
import { build } from 'esbuild';
import { houseFilterOptions } from '../../backend/houses/filterOptions';
import { HALVERN } from '../../backend/seed/companies';
import type { Bench } from '../Bench';
import type { Figure } from '../figure';
import { lookAround } from '../moments';
import type { timeJobs } from './computingInPage';

const FRAME = 16;

/** The app's longest computations, on a slow machine. None may cost a frame. */
export async function computing(bench: Bench): Promise<Figure[]> {
  const { outputFiles } = await build({
    entryPoints: [join(__dirname, 'computingInPage.ts')],
    bundle: true,
    globalName: 'jobs',
    write: false,
  });
  const took = await bench.time(async ({ app, slowMachine }) => {
    // In the running app, once it is at rest: a page that has just been opened is still busy coming to life.
    await app.start();
    await lookAround(app);
    await app.page.addScriptTag({ content: outputFiles[0]?.text });
    await slowMachine();
    return app.page.evaluate<ReturnType<typeof timeJobs>>(
      `jobs.timeJobs(${JSON.stringify(houseFilterOptions(HALVERN))})`,
    );
  });
  return [
    { name: 'a route of 5,000 points decoded', unit: 'ms', ...took('route'), below: FRAME },
    { name: '10,000 positions converted', unit: 'ms', ...took('positions'), below: FRAME },
    { name: "a sale list's filters built from the options", unit: 'ms', ...took('filters'), below: FRAME },
    { name: 'a query written from them', unit: 'ms', ...took('query'), below: FRAME },
  ];
}
