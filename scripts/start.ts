import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { startBrokerage } from '../backend/server';
import { editionSettings } from './editions';
import { freePort } from './ports';
import { serveBuild } from './serveApp';
import { BUILD_FOLDER, command } from './tools';
import { buildWeb } from './webBuild';

command(async () => {
  const { values } = parseArgs({ options: { edition: { type: 'string' } } });
  const build = await buildWeb(editionSettings(values.edition), () => console.log('Building the app…'));
  const port = await freePort(4600, '127.0.0.1');
  const memoryFile = join(BUILD_FOLDER, `brokerage-${port}.json`);
  const { origin } = await startBrokerage({ port, memoryFile, app: serveBuild(build) });
  console.log(`\n  The app and its brokerage run at ${origin}\n  Verification codes appear here. Ctrl+C stops.\n`);
});
