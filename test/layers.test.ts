/*
 * Walks the TypeScript sources under `src`, reads the local paths each one imports, and compares
 * the top folder on both sides. A file may import from its own folder or from a lower level.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative, sep } from 'node:path';

const SRC = join(__dirname, '../src');

/** From the bottom up. Every other folder is a room of the business: above these, and below `app`. */
const FOUNDATIONS = ['platform', 'core', 'services', 'im', 'ui'];

/**
 * `platform` is 0 and `ui` is 4; any folder not listed is 5, and `app` is 6. Business rooms thus
 * share one level, and the `>=` test below bars them from each other.
 */
function level(room: string): number {
  if (FOUNDATIONS.includes(room)) return FOUNDATIONS.indexOf(room);
  return FOUNDATIONS.length + (room === 'app' ? 1 : 0);
}

const roomOf = (path: string) => relative(SRC, path).split(sep)[0] as string;

function importsOf(file: string): string[] {
  // Only single-quoted paths that begin with `#/` or a dot match, so packages are left out.
  const names = readFileSync(file, 'utf8').matchAll(/(?:from |import\(|require\()'((?:#\/|\.)[^']*)'/g);
  return [...names].map(([, name = '']) =>
    name.startsWith('#/') ? join(SRC, name.slice(2)) : join(dirname(file), name),
  );
}

test('imports go down the house, and rooms of the business never import each other', () => {
  const sources = readdirSync(SRC, { recursive: true, encoding: 'utf8' })
    .filter((name) => /(?<!\.test)\.tsx?$/.test(name))
    .map((name) => join(SRC, name));

  const breaches = sources.flatMap((file) =>
    importsOf(file)
      .filter((target) => target.startsWith(SRC))
      .filter((target) => roomOf(target) !== roomOf(file) && level(roomOf(target)) >= level(roomOf(file)))
      .map((target) => `${relative(SRC, file)} imports ${relative(SRC, target)}`),
  );

  // Without this, an empty file list would pass.
  expect(sources.length).toBeGreaterThan(0);
  expect(breaches).toEqual([]);
});
