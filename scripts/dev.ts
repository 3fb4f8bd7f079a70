import { networkInterfaces } from 'node:os';
import { parseArgs } from 'node:util';
import { startBrokerage } from '../backend/server';
import { editionSettings } from './editions';
import { brokeragePlace, freePort } from './ports';
import { command, startTool } from './tools';
import { welcome } from './welcome';

const PHONES = ['android', 'ios'];

command(async () => {
  const { values } = parseArgs({ options: { edition: { type: 'string' }, phone: { type: 'string' } } });
  const { edition, phone } = values;
  const settings = editionSettings(edition);
  if (phone !== undefined && !PHONES.includes(phone)) throw new Error(`--phone takes ${PHONES.join(' or ')}.`);

  const place = await brokeragePlace(phone ? '0.0.0.0' : '127.0.0.1');
  await startBrokerage(place);
  const brokerage = `http://${phone ? addressInLocalNetwork() : 'localhost'}:${place.port}`;

  const port = String(await freePort(8081));
  welcome(`${phone ? '' : `The app runs at http://localhost:${port}. `}The brokerage runs at ${brokerage}`);
  // A debug build looks for its bundler at the port that it was built with, so one command does both.
  const task = phone ? [`run:${phone}`, '--device'] : ['start', '--localhost'];
  const bundler = startTool('expo', [...task, '--port', port], {
    stdio: 'inherit',
    env: { ...process.env, ...settings, EXPO_PUBLIC_LOCAL_BROKERAGE: brokerage },
  });
  bundler.on('exit', (status) => process.exit(status ?? 0));
  process.on('SIGTERM', () => bundler.kill());
});

function addressInLocalNetwork(): string {
  const found = Object.values(networkInterfaces())
    .flat()
    .find((link) => link?.family === 'IPv4' && !link.internal);
  if (!found) throw new Error('This machine is in no network that a phone could join.');
  return found.address;
}
