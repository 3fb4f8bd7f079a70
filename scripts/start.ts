import { parseArgs } from 'node:util';
import { DEMO_CUSTOMER } from '../backend/seed/customers';
import { startBrokerage } from '../backend/server';
import { editionSettings } from './editions';
import { brokeragePlace } from './ports';
import { serveBuild } from './serveApp';
import { command } from './tools';
import { buildWeb } from './webBuild';

command(async () => {
  const { values } = parseArgs({ options: { edition: { type: 'string' } } });
  const build = await buildWeb(editionSettings(values.edition), () => console.log('Building the app…'));
  const { origin } = await startBrokerage({ ...(await brokeragePlace()), app: serveBuild(build) });
  // A password of one's own stays off the terminal.
  const password = process.env.DEMO_PASSWORD ? 'in DEMO_PASSWORD' : DEMO_CUSTOMER.password;
  console.log(`
  The app and its brokerage run at ${origin}
  Log in as ${DEMO_CUSTOMER.phone} with the password ${password}, or with any number: its code appears here.
  The home tab's second banner, "页面导航", leads to the screens that no button opens. Ctrl+C stops.
`);
});
