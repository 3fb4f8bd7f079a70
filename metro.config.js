const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const { withSharedChunks } = require('./scripts/bundling/sharedChunks');

const config = getDefaultConfig(__dirname);

// SQLite runs in the browser as WebAssembly.
config.resolver.assetExts.push('wasm');
config.resolver.blockList = [config.resolver.blockList, /[\\/]\.build[\\/]/].flat();

config.serializer.customSerializer = withSharedChunks(config.serializer.customSerializer);
config.transformer.asyncRequireModulePath = './scripts/bundling/asyncRequire.js';

config.resolver.resolveRequest = (context, name, platform) =>
  platform === 'web' && isUnused(name)
    ? { type: 'empty' }
    : context.resolveRequest(context, standInFor(name, context.originModulePath, platform) ?? name, platform);

/** The browser's `Animated` would bring the framework's two long lists into the first bundle. Nothing animates those. */
const isUnused = (name) => /^\.\/components\/Animated(Flat|Section)List$/.test(name);

function standInFor(name, importer, platform) {
  // The yardstick of `npm run bench` is built by the very same tools, with another root.
  if (process.env.CORVEL_BARE && name === '#/app/App') return join(__dirname, 'bench/bare/BareApp');

  // In the browser, our own code draws with lighter versions of the framework's commonest elements.
  const light = join(__dirname, 'src/platform/light');
  const element = name.match(/^react-native-web\/dist\/exports\/(View|Text|Pressable)$/)?.[1];
  if (element && !importer.includes('node_modules') && !importer.startsWith(light)) return join(light, element);

  const isPortal = /@ant-design.react-native.es.portal/.test(importer);
  if (platform === 'web' && isPortal && /^react-native(-web\/dist\/index)?$/.test(name))
    return join(light, 'forPortal');
}

// All checkouts of a machine share one cache. The settings are compiled into the files, and so is the full path of a
// 'use dom' component: what was compiled with other settings or in another folder must not be reused.
const settings = Object.entries(process.env).filter(([name]) => /^(EXPO_PUBLIC_|CORVEL_RELEASE$)/.test(name));
config.cacheVersion = JSON.stringify([__dirname, settings.sort()]);

module.exports = config;
