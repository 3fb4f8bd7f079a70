// Expo puts whatever two screens share into one file that the page loads before anything is drawn, so every new
// screen would slow down the start. This cuts that file into pieces that come with the screens that need them,
// and leaves in its place only the list of who needs what, which asyncRequire.js reads.
const { createHash } = require('node:crypto');

/** More pieces mean less code that a screen does not need, but more requests before it opens. */
const MOST_PIECES = 40;

/** Wraps Expo's serializer. Bundles without a shared file (phones, development) pass through. */
function withSharedChunks(serialize) {
  return Object.assign(async (entry, preModules, graph, options) => {
    const result = await serialize(entry, preModules, graph, options);
    const common = result.artifacts?.find(({ type, filename }) => type === 'js' && filename.includes('/__common-'));
    if (!common) return result;

    const context = { platform: graph.transformOptions.platform, environment: 'client' };
    return {
      ...result,
      artifacts: cutUp(common, result.artifacts, graph, (path) => options.createModuleId(path, context)),
    };
  }, serialize);
}

function cutUp(common, artifacts, graph, idOf) {
  const codeOf = codeByPath(common, idOf);
  const groups = groupByUsers(codeOf, graph.dependencies);
  const named = (source, name) => common.filename.replace(/__common-\w+/, `${name}-${hashOf(source)}`);

  const pieces = mergeCheapest(groups, MOST_PIECES).map(({ users, paths }) => {
    const source = paths.map((path) => codeOf.get(path)).join('');
    const metadata = { isAsync: true, requires: [], modulePaths: paths };
    return { users, artifact: { ...common, filename: named(source, 'shared'), source, metadata } };
  });

  const needs = {};
  pieces.forEach(({ users }, index) => {
    for (const user of users) needs[idOf(user)] = [...(needs[idOf(user)] ?? []), index];
  });
  const files = pieces.map(({ artifact }) => `/${artifact.filename}`);
  const source = `globalThis.__sharedChunks=${JSON.stringify({ files, needs })};`;
  const list = { ...common, filename: named(source, '__common'), source };

  for (const { metadata } of artifacts) {
    metadata.requires &&= metadata.requires.map((file) => (file === common.filename ? list.filename : file));
  }
  return [
    ...artifacts.map((artifact) => (artifact === common ? list : artifact)),
    ...pieces.map(({ artifact }) => artifact),
  ];
}

/** A chunk is its modules' definitions one after the other, in the order of their ids. */
function codeByPath({ source, metadata }, idOf) {
  const definitions = source.replace(/^\/\/# .*$/gm, '').split(/^(?=__d\()/m);
  const pathOf = new Map(metadata.modulePaths.map((path) => [String(idOf(path)), path]));
  return new Map(
    definitions.map((code) => {
      const path = pathOf.get(code.match(/\},"?([^,"{}]+)"?,(?:\[[^[\]]*\]|\{"[^()]*\})\);\s*$/)?.[1]);
      if (!path) throw new Error(`The shared file holds a module of unknown form: …${code.slice(-120)}`);
      return [path, `${code.trimEnd()}\n`];
    }),
  );
}

/** The shared modules, grouped by which of the modules behind an `import()` need them. */
function groupByUsers(codeOf, modules) {
  const importsOf = (path) => [...(modules.get(path)?.dependencies.values() ?? [])].filter((it) => it.absolutePath);
  const loadedLater = [...modules.keys()].flatMap(importsOf).filter(({ data }) => data.data.asyncType === 'async');

  const usersOf = new Map([...codeOf.keys()].map((path) => [path, []]));
  for (const user of new Set(loadedLater.map(({ absolutePath }) => absolutePath).sort())) {
    const needed = new Set([user]);
    for (const path of needed) {
      usersOf.get(path)?.push(user);
      for (const { absolutePath, data } of importsOf(path)) if (!data.data.asyncType) needed.add(absolutePath);
    }
  }

  const groups = new Map();
  for (const [path, users] of usersOf) {
    const group = groups.get(users.join()) ?? { users: new Set(users), paths: [], size: 0 };
    group.paths.push(path);
    group.size += codeOf.get(path).length;
    groups.set(users.join(), group);
  }
  return [...groups.values()];
}

/** Joins, again and again, the two groups whose users would load the least code that they do not need. */
function mergeCheapest(groups, most) {
  const strangers = (from, to) => [...from.users].filter((user) => !to.users.has(user)).length;
  const pair = (one, other) => ({
    one,
    other,
    waste: one.size * strangers(other, one) + other.size * strangers(one, other),
  });
  let left = groups;
  let pairs = groups.flatMap((one, index) => groups.slice(0, index).map((other) => pair(one, other)));

  while (left.length > most) {
    const { one, other } = pairs.reduce((best, next) => (next.waste < best.waste ? next : best));
    const joined = {
      users: new Set([...one.users, ...other.users]),
      paths: [...one.paths, ...other.paths],
      size: one.size + other.size,
    };
    const stays = (group) => group !== one && group !== other;
    left = left.filter(stays);
    pairs = [...pairs.filter((it) => stays(it.one) && stays(it.other)), ...left.map((group) => pair(joined, group))];
    left.push(joined);
  }
  return left;
}

const hashOf = (text) => createHash('md5').update(text).digest('hex');

module.exports = { withSharedChunks };
