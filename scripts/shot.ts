/*
 * Takes a picture of one screen and prints the path of the file. The command line is read and
 * checked first. With `--phone` the screen then opens on an Android or iOS phone, where the steps
 * run in the given order before the shot; without it, the web app opens in a browser page together
 * with a brokerage. Both ways name the file after the route key unless `--out` is given.
 */
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { withApp } from '../e2e/support/withApp';
import { screens } from '../src/app/screens';
import { isRecord } from '../src/core/isRecord';
import { readJson } from '../src/core/readJson';
import type { RouteKey } from '../src/core/routes';
import { allOpenings } from '../test/openings/all';
import { editionSettings } from './editions';
import { Phone } from './phone/Phone';
import { BUILD_FOLDER, command } from './tools';

const USAGE = `npm run shot -- <route key> ['{"guid":"…"}'] [--logged-in] [--size 360x640] [--edition Dalvy] [--out file.png]
npm run shot -- <route key> ['{"guid":"…"}'] --phone <android|ios> [step…] [--logged-in] [--size 360x640] [--out file.png]
Without parameters a screen opens as in the tests, which log in for most of them.
Steps on a phone: tap=确定  type=最小=100  scrollTo=推荐  keyboard=up  keyboard=down  back`;

type Step = (phone: Phone, value: string, text: string) => Promise<void>;

/**
 * Each step gets both values but takes what it needs, so `back` ignores them and any direction but
 * `up` puts the keyboard down.
 */
const STEPS: Record<string, Step> = {
  tap: (phone, name) => phone.tap(name),
  type: (phone, field, text) => phone.type(field, text),
  scrollTo: (phone, name) => phone.scrollTo(name),
  keyboard: (phone, direction) => phone.keyboard(direction === 'up'),
  back: (phone) => phone.back(),
};

command(async () => {
  const { values, positionals } = parseArgs({
    allowPositionals: true,
    options: {
      'logged-in': { type: 'boolean' },
      size: { type: 'string', default: '390x844' },
      edition: { type: 'string' },
      phone: { type: 'string' },
      out: { type: 'string' },
    },
  });
  const [key = '', ...words] = positionals;
  // Parameters count only as the first word after the key, and are taken off so that the rest are
  // steps.
  const paramsText = words[0]?.startsWith('{') ? words.shift() : undefined;
  const params = readJson(paramsText ?? '{}');
  const [width, height] = values.size.split('x').map(Number);
  const { phone: system, 'logged-in': loggedIn = false } = values;
  // `examples` may be opened though it is no entry of `screens`.
  if (key !== 'examples' && !Object.hasOwn(screens, key)) throw new Error(`There is no screen "${key}".\n${USAGE}`);
  if (!isRecord(params)) throw new Error(`The parameters must be a JSON record.\n${USAGE}`);
  // "390" leaves the height undefined, and "axb" makes both NaN; these fail here, as does a zero.
  if (!width || !height) throw new Error(`The size is width x height.\n${USAGE}`);
  // Read before a phone starts, so a misspelled step fails at once.
  const steps = words.map(stepOf);

  if (system) {
    if (system !== 'android' && system !== 'ios') throw new Error(`There is no phone "${system}".\n${USAGE}`);
    const path = values.out ?? join(BUILD_FOLDER, 'shots', `${key}-${system}.png`);
    const phone = await Phone.start(system, { width, height, loggedIn });
    await phone.open(key, paramsText ? params : undefined);
    for (const step of steps) await step(phone);
    await phone.shot(path);
    console.log(path);
    for (const fault of phone.takeFaults()) console.error(`  ${fault}`);
    await phone.close();
    // The app's timers would go on.
    process.exit();
  }

  const path = values.out ?? join(BUILD_FOLDER, 'shots', `${key}.png`);
  await withApp(
    async (app, brokerage) => {
      await app.start({ loggedIn });
      await app.settle();
      // Given parameters win, even an empty `{}`; otherwise the second item of the key's test
      // opening is used.
      await app.open(key, paramsText ? params : allOpenings(brokerage)[key as RouteKey]?.[1]);
      await app.settle();
      await app.page.screenshot({ path });
    },
    { viewport: { width, height }, settings: editionSettings(values.edition) },
  );
  console.log(path);
});

function stepOf(word: string) {
  // `type=最小=100` becomes the step `type` with the value `最小` and the text `100`. Whatever follows
  // a third "=" is dropped.
  const [name = '', value = '', text = ''] = word.split('=');
  const step = STEPS[name];
  if (!step) throw new Error(`"${word}" is no step.\n${USAGE}`);
  return (phone: Phone) => step(phone, value, text);
}
