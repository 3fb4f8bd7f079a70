// What `import()` is compiled to: Expo's own, after the shared pieces that the module needs (see sharedChunks.js).
const expoAsyncRequire = require('expo/internal/async-require-module');

function asyncRequire(id, paths, name) {
  const shared = globalThis.__sharedChunks;
  const pieces = shared?.needs[id]?.map((index) => shared.files[index]);
  if (!pieces) return expoAsyncRequire(id, paths, name);

  const load = globalThis[`${globalThis.__METRO_GLOBAL_PREFIX__ ?? ''}__loadBundleAsync`];
  const files = [paths?.[id], ...pieces].filter(Boolean);
  return Promise.all(files.map((file) => load(file))).then(() => expoAsyncRequire(id, paths, name));
}

module.exports = Object.assign(asyncRequire, expoAsyncRequire);
