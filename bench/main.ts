/*
 * Runs the chosen measures one after another on a single bench and prints their results. Names
 * come from the command line, or from the table's keys if none is given. Each measure gets the
 * bench and returns figures, which describe turns into a line, or strings, which are printed as
 * they are.
 */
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
import { phone } from './measures/phone';
import { project } from './measures/project';
import { start } from './measures/start';
import { video } from './measures/video';

/** `npm run bench` takes all of them, `npm run bench -- start` the named ones. */
const MEASURES: Record<string, (bench: Bench) => Promise<(Figure | string)[]>> = {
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
  phone,
};

command(async () => {
  const names = process.argv.length > 2 ? process.argv.slice(2) : Object.keys(MEASURES);
  // Checked before anything runs, so a mistyped last name does not surface only after the long
  // measures before it.
  const unknown = names.find((name) => !MEASURES[name]);
  if (unknown) throw new Error(`There is no measure "${unknown}". There are: ${Object.keys(MEASURES).join(', ')}.`);

  // Cheap so far: the builds, servers and browser start with the first measure that needs a page.
  const bench = new Bench();
  try {
    for (const name of names) {
      console.log(`\n${name}`);
      for (const line of (await MEASURES[name]?.(bench)) ?? []) {
        console.log(`  ${typeof line === 'string' ? line : describe(line)}`);
      }
    }
  } finally {
    // Also after a measure has failed, or the browser and both servers would be left open.
    await bench.close();
  }
  // The timers of the phone's app would go on.
  process.exit();
});
