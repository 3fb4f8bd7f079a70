import { networkInterfaces } from 'node:os';
import { parseArgs } from 'node:util';
import { startBrokerage } from '../backend/server';
import { editionSettings } from './editions';
import { brokeragePlace, freePort } from './ports';
import { command, startTool } from './tools';

command(async () => {
  const { values } = parseArgs({ options: { edition: { type: 'string' }, phone: { type: 'boolean' } } });
  const host = values.phone ? '0.0.0.0' : '127.0.0.1';
  const name = values.phone ? addressInLocalNetwork() : 'localhost';

  const place = await brokeragePlace(host);
  await startBrokerage(place);
  const brokerage = `http://${name}:${place.port}`;

  const bundlerPort = await freePort(8081);
  console.log(`\n  The app runs at http://${name}:${bundlerPort}, its brokerage at ${brokerage}\n`);
  const bundler = startTool('expo', ['start', '--port', String(bundlerPort), values.phone ? '--lan' : '--localhost'], {
    stdio: 'inherit',
    env: { ...process.env, ...editionSettings(values.edition), EXPO_PUBLIC_LOCAL_BROKERAGE: brokerage },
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
