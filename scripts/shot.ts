import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { withApp } from '../e2e/support/withApp';
import { isRecord } from '../src/core/isRecord';
import { readJson } from '../src/core/readJson';
import { isRouteKey } from '../src/core/routes';
import { editionSettings } from './editions';
import { BUILD_FOLDER, command } from './tools';

const USAGE = `npm run shot -- <route key> ['{"guid":"…"}'] [--logged-in] [--size 360x640] [--edition Dalvy] [--out file.png]`;

command(async () => {
  const { values, positionals } = parseArgs({
    allowPositionals: true,
    options: {
      'logged-in': { type: 'boolean' },
      size: { type: 'string', default: '390x844' },
      edition: { type: 'string' },
      out: { type: 'string' },
    },
  });
  const [key, paramsText = '{}'] = positionals;
  const params = readJson(paramsText);
  const [width, height] = values.size.split('x').map(Number);
  if (key !== 'examples' && !isRouteKey(key)) throw new Error(`There is no screen "${key ?? ''}".\n${USAGE}`);
  if (!isRecord(params)) throw new Error(`The parameters must be a JSON record.\n${USAGE}`);
  if (!width || !height) throw new Error(`The size is width x height.\n${USAGE}`);

  const path = values.out ?? join(BUILD_FOLDER, 'shots', `${key}.png`);
  await withApp(
    async (app) => {
      await app.start({ loggedIn: values['logged-in'] });
      await app.settle();
      await app.open(key, params);
      await app.settle();
      await app.page.screenshot({ path });
    },
    { viewport: { width, height }, settings: editionSettings(values.edition) },
  );
  console.log(path);
});
