/*
 * Serves the web app of the chosen edition and its brokerage from one origin, then tells the
 * developer where.
 */
import { parseArgs } from 'node:util';
import { startBrokerage } from '../backend/server';
import { editionSettings } from './editions';
import { brokeragePlace } from './ports';
import { serveBuild } from './serveApp';
import { command } from './tools';
import { buildWeb } from './webBuild';
import { welcome } from './welcome';

command(async () => {
  const { values } = parseArgs({ options: { edition: { type: 'string' } } });
  // The message shows only when a build is made; a finished one of the same sources and settings
  // is reused.
  const build = await buildWeb(editionSettings(values.edition), () => console.log('Building the app…'));
  const { origin } = await startBrokerage({ ...(await brokeragePlace()), app: serveBuild(build) });
  welcome(`The app and its brokerage run at ${origin}`);
});
