/*
 * Tests the cutting of the shared file without a real bundler: a small table of imports is turned
 * into the graph and artifacts that a serializer would give, and the cut result is read back. The
 * list of needs is executed as a page would do it, so the tests can ask which modules arrive with
 * a screen, not how the pieces are named or numbered.
 */
import { runInNewContext } from 'node:vm';

const { withSharedChunks } = require('./sharedChunks');

/** What each module imports; `import(x)` loads x later. The start loads every module named `screen…` later. */
type Imports = Record<string, string[]>;

/** Cuts the shared file of such an app. Gives its pieces, and the shared modules that come with a screen. */
async function bundle(imports: Imports, shared: string[], codeOf = (id: string) => `__d(function(){},"${id}",[]);`) {
  const start = Object.keys(imports).flatMap((name) => (name.startsWith('screen') ? `import(${name})` : []));
  // A name such as import(map) becomes an edge to map marked async; a bare map is an edge that
  // loads together with its importer.
  const edge = (name: string) => {
    const later = /^import\((.*)\)$/.exec(name)?.[1];
    return [name, { absolutePath: later ?? name, data: { data: { asyncType: later ? 'async' : null } } }] as const;
  };
  const modules = Object.entries({ start, ...imports }).map(
    ([name, names]) => [name, { dependencies: new Map(names.map(edge)) }] as const,
  );
  const common = 'js/__common-1.js';
  const made = [
    { type: 'js', filename: 'js/index-1.js', source: '', metadata: { requires: [common] } },
    { type: 'js', filename: common, source: shared.map(codeOf).join('\n'), metadata: { modulePaths: shared } },
  ];

  const graph = { dependencies: new Map(modules), transformOptions: { platform: 'web' } };
  const serialize = withSharedChunks(async () => ({ artifacts: made }));
  const { artifacts } = await serialize('start', [], graph, { createModuleId: (name: string) => name });
  const [first, list, ...pieces] = artifacts as typeof made;
  // The list assigns to globalThis, so in a fresh context the last expression hands the value back
  // without touching the test's own globals.
  const { files, needs } = runInNewContext(`${list?.source}__sharedChunks`);
  const modulesIn = (index: number) =>
    pieces.find(({ filename }) => `/${filename}` === files[index])?.source.match(/(?<=")\w+(?=")/g);
  const comesWith = (screen: string): string[] => [...(needs[screen] ?? [])].flatMap((index) => modulesIn(index) ?? []);
  return { first, list, pieces, comesWith };
}

test('a screen comes with the shared code that it needs, however deep, and the start with none', async () => {
  const { first, list, comesWith } = await bundle(
    {
      screenList: ['row', 'import(calendar)'],
      screenHouse: ['row', 'map'],
      screenAround: ['map'],
      screenForm: ['wheel'],
      calendar: ['wheel'],
      row: ['price'],
      price: ['row'],
    },
    ['row', 'price', 'map', 'wheel'],
  );

  // Row and price import each other, so this also proves that the walk ends. The wheel is missing
  // because only the calendar, itself loaded later, needs it here.
  expect(comesWith('screenList')).toEqual(['row', 'price']);
  expect(comesWith('screenHouse')).toEqual(['row', 'price', 'map']);
  expect(comesWith('screenAround')).toEqual(['map']);
  expect(comesWith('calendar')).toEqual(['wheel']);
  expect(first?.metadata.requires).toEqual([list?.filename]);
  expect(list?.source).not.toContain('__d(');
});

test('of too many pieces the small ones are joined: no screen lacks a module or gets a large one in vain', async () => {
  const small = Array.from({ length: 60 }, (_, place) => `small${place}`);
  // Neighbours overlap: screen3 needs small3 and small4. Each small module thus has its own set of
  // users, and with the large one there are 61 groups to bring down to 40.
  const imports = Object.fromEntries(small.map((_, place) => [`screen${place}`, small.slice(place, place + 2)]));
  const { pieces, comesWith } = await bundle(
    { ...imports, screenMap: ['large'], screenRoute: ['large'] },
    [...small, 'large'],
    (id) => `__d(function(){${id === 'large' ? ';'.repeat(5000) : ''}},"${id}",[]);`,
  );

  expect(pieces).toHaveLength(40);
  expect(pieces.flatMap(({ metadata }) => metadata.modulePaths).sort()).toEqual([...small, 'large'].sort());
  for (const [screen, needed] of Object.entries(imports)) {
    expect(comesWith(screen)).toEqual(expect.arrayContaining(needed));
    expect(comesWith(screen)).not.toContain('large');
  }
});

test('a module in a form that cannot be read fails the build instead of getting lost', async () => {
  // This definition has no id at its end, so it cannot be matched to a path.
  await expect(bundle({ screenList: ['row'] }, ['row'], () => '__d(row);')).rejects.toThrow('unknown form');
});
