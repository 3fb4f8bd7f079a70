import { command } from '../scripts/tools';
import { Bench } from './Bench';
import { describe, type Figure } from './figure';
import { calls } from './measures/calls';
import { chat } from './measures/chat';
import { comparison } from './measures/comparison';
import { computing } from './measures/computing';
import { house } from './measures/house';
import { lists } from './measures/lists';
import { map } from './measures/map';
import { messages } from './measures/messages';
import { project } from './measures/project';
import { start } from './measures/start';
import { video } from './measures/video';

/** `npm run bench` takes all of them, `npm run bench -- start` the named ones. */
const MEASURES: Record<string, (bench: Bench) => Promise<Figure[]>> = {
  start,
  lists,
  computing,
  house,
  project,
  messages,
  chat,
  calls,
  map,
  comparison,
  video,
};

command(async () => {
  const names = process.argv.length > 2 ? process.argv.slice(2) : Object.keys(MEASURES);
  const unknown = names.find((name) => !MEASURES[name]);
  if (unknown) throw new Error(`There is no measure "${unknown}". There are: ${Object.keys(MEASURES).join(', ')}.`);

  console.log('Building the app and the bare app…');
  const bench = await Bench.open();
  try {
    for (const name of names) {
      console.log(`\n${name}`);
      for (const figure of (await MEASURES[name]?.(bench)) ?? []) console.log(`  ${describe(figure)}`);
    }
  } finally {
    await bench.close();
  }
});
